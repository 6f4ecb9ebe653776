import { useState } from 'react'
import {
  type BildirimFormu,
  bildirimFormuDenetle,
  bugun,
  formatDateTr,
  parseDateTr,
  tarihMaskesi,
} from '@/domain'
import { useIsletme } from '@/session'
import { useAlanSirasi, useFormHatalari } from '@/ui'
import type { Kanit } from '../kanit'

/** The text fields from top to bottom. */
const YAZI_ALANLARI = [
  'imei1',
  'imei2',
  'marka',
  'model',
  'renk',
  'tarih',
  'il',
  'ilce',
  'belgeNo',
  'magdurAd',
  'magdurTel',
] as const
type YaziAlani = (typeof YAZI_ALANLARI)[number]

/** Errors bear the server's names. */
const HATA_ADLARI: Partial<Record<YaziAlani, string>> = {
  marka: 'brand',
  renk: 'color',
  tarih: 'incidentDate',
  il: 'city',
  ilce: 'district',
  belgeNo: 'evidenceRef',
}
const hataAdi = (ad: YaziAlani) => HATA_ADLARI[ad] ?? ad

/** The day is kept as it was typed. */
type Form = Omit<BildirimFormu, 'tarih' | 'kanitVar'> & { tarih: string }

/** A new report while it is filled in. Enter in its last field does `bitir`. */
export function useKayipFormu(sunucuHatasi: unknown, bitir: () => void) {
  const { city } = useIsletme()
  const [form, setForm] = useState<Form>(() => ({
    ...BOS_FORM,
    tarih: formatDateTr(bugun()),
    il: city,
  }))
  const [kanit, setKanit] = useState<Kanit>()
  const gorunenler = YAZI_ALANLARI.filter((ad) => gorunur(ad, form))
  const hatalar = [...gorunenler.map(hataAdi), ...(form.belge === 'none' ? [] : ['kanit'])]
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari(hatalar, sunucuHatasi)
  const sira = useAlanSirasi(gorunenler.length, bitir)

  /** Gives what is to be sent, or shows what is wrong. */
  function denetle() {
    const tarih = parseDateTr(form.tarih)
    const denetim = bildirimFormuDenetle({ ...form, tarih, kanitVar: Boolean(kanit) }, bugun())
    if (denetim.ok) {
      goster({})
      return { ...denetim, kanit: form.belge === 'none' ? undefined : kanit }
    }
    const bulunan: Partial<Record<string, string>> = { ...denetim.hatalar }
    if (!tarih) bulunan.incidentDate = 'Tarihi gg.aa.yyyy biçiminde yazın.'
    goster(bulunan)
    return null
  }

  return {
    form,
    denetle,
    formHatasi,
    /** Something is wrong with what was entered, and the field in question says what. */
    eksik: hatalar.some((ad) => hatasi(ad)),
    /** For what is chosen, not typed. */
    degistir(degisen: Partial<Form>) {
      setForm((onceki) => ({ ...onceki, ...degisen }))
      degisti(...Object.keys(degisen))
    },
    alan: (ad: YaziAlani) => ({
      ...sira.alan(gorunenler.indexOf(ad)),
      hata: hatasi(hataAdi(ad)),
      onChangeText(yazilan: string) {
        const yeni = ad === 'tarih' ? tarihMaskesi(yazilan, form.tarih) : yazilan
        setForm((onceki) => ({ ...onceki, [ad]: yeni }))
        degisti(hataAdi(ad))
      },
      value: form[ad],
    }),
    kanit: {
      kanit,
      hata: hatasi('kanit'),
      degisti(yeni: Kanit | undefined) {
        setKanit(yeni)
        degisti('kanit')
      },
    },
  }
}

export type KayipTaslagi = ReturnType<typeof useKayipFormu>

function gorunur(ad: YaziAlani, { belge, magdurAdina }: Form): boolean {
  if (ad === 'belgeNo') return belge !== 'none'
  return magdurAdina || (ad !== 'magdurAd' && ad !== 'magdurTel')
}

const BOS_FORM: Omit<Form, 'tarih' | 'il'> = {
  magdurAdina: false,
  imei1: '',
  imei2: '',
  marka: '',
  model: '',
  renk: '',
  olay: 'shop_theft',
  ilce: '',
  belge: 'karakol_tutanagi',
  belgeNo: '',
  magdurAd: '',
  magdurTel: '',
  ihbar: false,
}
