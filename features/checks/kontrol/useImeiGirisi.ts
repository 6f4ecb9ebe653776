import { useEffect, useEffectEvent, useState } from 'react'
import { Keyboard } from 'react-native'
import { type CihazImeileri, type ImeiReading, imeiFromScanner } from '@/domain'
import { useKonusuzIs } from '@/ui'
import { fotografSec, goruntudenImei } from '../tarayici/fotograf'
import { alanlariDenetle, type ImeiAlanlari, type ImeiYuvasi, okunaniYaz } from './imeiAlanlari'
import type { ImeiKontrolu } from './useImeiKontrol'

export interface GirisAyari {
  /** The numbers of a known phone: nothing is to be typed. */
  sabit?: CihazImeileri
  /** The numbers to begin with, which may be corrected. */
  ilk?: CihazImeileri
  /** Hears the numbers as they are typed, null while they aren't right. Then only the button asks. */
  girdi?: (imeiler: CihazImeileri | null) => void
  hemenSorgula: boolean
}

const EN_COK_ADAY = 2

/** The ways to a phone's IMEIs: typed, scanned, from a photo, or from a hand-held reader. */
export function useImeiGirisi(
  { sabit, ilk = sabit, girdi, hemenSorgula }: GirisAyari,
  kontrol: Pick<ImeiKontrolu, 'sonuc' | 'sorgula' | 'birak'>,
) {
  const [alanlar, setAlanlar] = useState<ImeiAlanlari>(ilk ?? { imei1: '', imei2: null })
  const [hatalar, setHatalar] = useState<Partial<Record<ImeiYuvasi, string>>>({})
  const [adaylar, setAdaylar] = useState<readonly string[]>([])
  /** The field that was last read for. A choice among several numbers belongs there too. */
  const [taranan, setTaranan] = useState<ImeiYuvasi>('imei1')
  const [kamera, setKamera] = useState(false)
  const foto = useKonusuzIs(fotografiOku)

  function degistir(yeni: ImeiAlanlari) {
    setAlanlar(yeni)
    setHatalar({})
    setAdaylar([])
    foto.reset()
    kontrol.birak()
  }

  function sorgula(sorulan = alanlar) {
    const denetim = alanlariDenetle(sorulan)
    setHatalar(denetim.hatalar)
    if (!denetim.cift) return
    // The answer would come up behind it.
    Keyboard.dismiss()
    kontrol.sorgula(denetim.cift)
  }

  function okundu(okunan: ImeiReading, yuva = taranan) {
    setKamera(false)
    foto.reset()
    if (okunan.candidates.length > EN_COK_ADAY) {
      setAdaylar(okunan.candidates)
      return
    }
    const yeni = okunaniYaz(alanlar, okunan, yuva)
    degistir(yeni)
    if (!girdi && alanlariDenetle({ ...yeni, imei2: null }).cift) sorgula(yeni)
  }

  /** Enter, which hand-held readers press as well after typing a whole label. */
  function girildi(yuva: ImeiYuvasi, yazilan: string) {
    const okunan = imeiFromScanner(yazilan)
    if (okunan.ok && okunan.read.imei1 !== yazilan.trim()) okundu(okunan.read, yuva)
    else if (!girdi) sorgula({ ...alanlar, [yuva]: yazilan })
  }

  const basla = useEffectEvent(() => {
    if (ilk && hemenSorgula && !kontrol.sonuc) sorgula()
  })
  useEffect(() => basla(), [])

  const { cift } = alanlariDenetle(alanlar)
  const bildir = useEffectEvent((imei1?: string, imei2?: string | null) =>
    girdi?.(imei1 ? { imei1, imei2: imei2 ?? null } : null),
  )
  useEffect(() => bildir(cift?.imei1, cift?.imei2), [cift?.imei1, cift?.imei2])

  return {
    alanlar,
    hatalar,
    adaylar,
    kamera,
    foto,
    degistir,
    ikinciyiAc: () => setAlanlar({ ...alanlar, imei2: '' }),
    sorgula: () => sorgula(),
    okundu,
    girildi,
    tara(yuva: ImeiYuvasi) {
      setTaranan(yuva)
      setKamera(true)
    },
    kameraKapat: () => setKamera(false),
    fotograftanOku: () =>
      foto.mutate(undefined, { onSuccess: (okunan) => okunan && okundu(okunan) }),
  }
}

/** Null when no photo was picked; fails when there is no IMEI in it. */
async function fotografiOku(): Promise<ImeiReading | null> {
  const adres = await fotografSec()
  if (!adres) return null
  const okunan = await goruntudenImei(adres)
  if (!okunan.imei1) throw new Error('The photo shows no IMEI')
  return okunan
}
