import { useState, useSyncExternalStore } from 'react'
import {
  BOS_SERVIS_FORMU,
  degisenAlanlar,
  gunKaydir,
  haberci,
  type Kur,
  normalizeTrMobile,
  type ServisFormu,
  servisFormuDenetle,
  UCRET_KURSUZ,
  type YeniServis,
} from '@/domain'
import { useAlanSirasi, useBugun, useFormHatalari } from '@/ui'

/** The text fields from top to bottom. */
const YAZI_ALANLARI = [
  'cihaz',
  'ad',
  'telefon',
  'ariza',
  'imei',
  'sifre',
  'aksesuar',
  'halNot',
  'yedekCihaz',
  'tahmini',
  'musteriNotu',
  'not',
] as const
export type YaziAlani = (typeof YAZI_ALANLARI)[number]

/** Errors bear the server's names. */
const HATA_ADLARI: Partial<Record<string, string>> = {
  cihaz: 'deviceLabel',
  tahmini: 'priceEstimateTry',
  musteriNotu: 'publicNote',
}
const hataAdi = (ad: string) => HATA_ADLARI[ad] ?? ad

/** In how many days the phone is promised. */
type SozGunu = 'yok' | '0' | '1' | '3' | '7'

/** The promised day counts from today, and today may end while the form is open: the day on screen is saved. */
type Form = Omit<ServisFormu, 'teslim'> & {
  soz: SozGunu
  /** The phone's second number where both were read. It only helps to find the phone. */
  imei2: string | null
  /** The earlier repair under whose warranty the phone comes back. */
  garantiOf: string | null
}

const sozGunu = (soz: SozGunu, bugun: string) =>
  soz === 'yok' ? '' : gunKaydir(bugun, Number(soz))

/** Holds what is typed outside the screen's own state: a key press redraws one field, not the form. */
function formDeposu() {
  const bos: Form = { ...BOS_SERVIS_FORMU, soz: 'yok', imei2: null, garantiOf: null }
  let form = bos
  const { haberVer, dinle } = haberci()
  return {
    oku: () => form,
    /** Nothing stands in it that wasn't there from the first. */
    bosMu: () => Object.keys(degisenAlanlar(bos, form)).length === 0,
    yaz(degisen: Partial<Form>) {
      form = { ...form, ...degisen }
      haberVer()
    },
    dinle,
  }
}

/** A phone that comes in, while it is written down. */
export function useServisFormu(sunucuHatasi: unknown) {
  const [depo] = useState(formDeposu)
  const bugun = useBugun()
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari<string>(
    YAZI_ALANLARI.map(hataAdi),
    sunucuHatasi,
  )
  const sira = useAlanSirasi(YAZI_ALANLARI.length, () => {})

  function degistir(degisen: Partial<Form>) {
    depo.yaz(degisen)
    const adlar = Object.keys(degisen).map(hataAdi)
    if (formHatasi || adlar.some(hatasi)) degisti(...adlar)
  }

  return {
    depo,
    formHatasi,
    /** Something is wrong with what was entered, and the field in question says what. */
    eksik: YAZI_ALANLARI.some((ad) => hatasi(hataAdi(ad))),
    degistir,
    sozGunu: (soz: SozGunu) => sozGunu(soz, bugun),

    /** Gives what is to be sent, or shows what is wrong. */
    denetle(kur: Kur | null): Omit<YeniServis, 'id'> | null {
      const { soz, imei2: _, garantiOf, ...form } = depo.oku()
      const denetim = servisFormuDenetle({ ...form, teslim: sozGunu(soz, bugun) }, bugun)
      const kursuz = denetim.ok && denetim.tahminiTry && !kur
      const hatalar: Partial<Record<string, string>> = denetim.ok
        ? { ...(kursuz && { tahmini: UCRET_KURSUZ }) }
        : denetim.hatalar
      goster(Object.fromEntries(Object.entries(hatalar).map(([ad, hata]) => [hataAdi(ad), hata])))
      if (!denetim.ok || kursuz) return null
      const { ok, ...servis } = denetim
      return { ...servis, garantiOf, usdTry: (servis.tahminiTry && kur?.usdTry) || null }
    },

    alan(ad: YaziAlani) {
      const yeri = YAZI_ALANLARI.indexOf(ad)
      const { ref, ...enter } = sira.alan(yeri)
      return {
        ref,
        ...(COK_SATIRLI.has(ad) ? { multiline: true } : enter),
        hata: hatasi(hataAdi(ad)),
        onChangeText(yazilan: string) {
          const { telefon, ariza } = depo.oku()
          degistir({ [ad]: yazilan, ...(ad === 'imei' && { imei2: null }) })
          // The keypad for numbers may lack a key that goes on.
          const bitti = ad === 'telefon' && telefonMu(yazilan) && !telefonMu(telefon)
          if (bitti && !ariza) sira.odaklan(yeri + 1)
        },
      }
    },
  }
}

export type ServisTaslagi = ReturnType<typeof useServisFormu>

/** What the form holds now. Whoever asks is drawn again only when that changes. */
export const useFormda = <Deger extends Form[keyof Form] | boolean>(
  { depo }: Pick<ServisTaslagi, 'depo'>,
  sec: (form: Form) => Deger,
) => useSyncExternalStore(depo.dinle, () => sec(depo.oku()))

const COK_SATIRLI: ReadonlySet<YaziAlani> = new Set(['ariza', 'not'])

const telefonMu = (yazilan: string) => normalizeTrMobile(yazilan).ok
