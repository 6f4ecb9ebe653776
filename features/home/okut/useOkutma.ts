import { useFocusEffect } from 'expo-router'
import { useCallback, useRef, useState } from 'react'
import {
  type OkutKarari,
  type OkuyucuKarari,
  okutKarari,
  okuyucuKipi,
  type ServisListesi,
} from '@/domain'
import { aktar } from '@/features/checks'
import { useIsletme, useOturum, yol } from '@/session'
import { type EkranYolu, type Hedef, useAcikYol, useGit } from '@/shell'
import { useKonusuzIs } from '@/ui'
import { OKUNANLAR, type Okunan } from './kisayollar'

/** Opens the job that each code is for, however it was read. */
export function useOkutma() {
  const git = useGit()
  const acikYol = useAcikYol()
  const okunur = (tur: Okunan) => acikYol(OKUNANLAR[tur].yol)
  const kamera = useKendiAcilanKamera(Object.values(OKUNANLAR).some((tur) => acikYol(tur.yol)))
  const [uyari, setUyari] = useState<string>()
  const servis = useServisBul()

  /** Goes to a job. Who comes back from it finds the camera closed. */
  function ac(hedef: EkranYolu | Hedef) {
    kamera.ayril()
    setUyari(undefined)
    git(hedef)
  }

  function servisAc(kod: string) {
    kamera.ayril()
    setUyari(undefined)
    const kal = (neden: string) => {
      kamera.kal()
      setUyari(neden)
    }
    servis.mutate(kod, {
      onError: () => kal('Servis kaydı aranamadı. Bağlantıyı kontrol edip yeniden okutun.'),
      onSuccess: (id) => {
        if (id) git({ pathname: '/servis/kayit', params: { id } })
        else kal('Bu fiş işletmenizin servis kaydına ait değil.')
      },
    })
  }

  /** False for a code with which this member can do nothing here. */
  function isle(karar: OkutKarari): boolean {
    if (karar.tur === 'imeisiz' || karar.tur === 'yok') return false
    if (!okunur(karar.tur)) {
      if (karar.tur === 'imei') setUyari('IMEI sorgusu bu hesapta açık değil.')
      return false
    }
    if (karar.tur === 'imei') {
      const { imei1, imei2 } = karar.sonuc
      if (imei1) {
        ac({ pathname: '/okut/cihaz', params: { imei: imei1, imei2: imei2 ?? undefined } })
      }
    } else if (karar.tur === 'fatura') {
      aktar.faturaKoy(karar.fatura)
      ac({ pathname: '/belge/fatura' })
    } else if (karar.tur === 'servis') {
      servisAc(karar.kod)
    } else {
      // There is one counter: the sale that is open there goes on.
      aktar.barkodKoy(karar.kod)
      ac('/satis')
    }
    return true
  }

  return {
    okunur,
    isle,
    /** What a hand-held reader has typed. */
    okuyucu(metin: string): OkuyucuKarari | null {
      if (!metin.trim()) return null
      return isle(okutKarari([metin], okuyucuKipi(metin)))
        ? { ok: true, mesaj: 'Okundu.' }
        : { ok: false, mesaj: 'Bu kod tanınmadı.' }
    },
    ac,
    uyari,
    araniyor: servis.isPending,
    kamera: {
      ...kamera,
      ac() {
        setUyari(undefined)
        kamera.ac()
      },
    },
  }
}

/** A camera that opens with its page, but not for who comes back from what was read. */
function useKendiAcilanKamera(okur: boolean) {
  const [acik, setAcik] = useState(false)
  const [donus, setDonus] = useState(0)
  const ayrildi = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (ayrildi.current) setDonus((onceki) => onceki + 1)
      else if (okur) setAcik(true)
      ayrildi.current = false
      return () => setAcik(false)
    }, [okur]),
  )
  return {
    acik,
    /** How often the user has come back. */
    donus,
    ac: () => setAcik(true),
    kapat: () => setAcik(false),
    ayril() {
      ayrildi.current = true
      setAcik(false)
    },
    /** Nothing was opened after all. */
    kal() {
      ayrildi.current = false
    },
  }
}

/** Finds the shop's repair with a tracking code; null when it is another shop's. */
function useServisBul() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useKonusuzIs(async (kod: string): Promise<string | null> => {
    const adres = yol`/shops/${id}/servis?q=${kod}&limit=5`
    const { tickets } = await api.get<ServisListesi>(adres)
    return tickets.find(({ code }) => code === kod)?.id ?? null
  })
}
