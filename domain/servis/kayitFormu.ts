import { IMEI_ERROR_TEXT, validateImei } from '../imei/imei'
import { kisiOku } from '../temel/kisi'
import { tekBosluk } from '../temel/metin'
import { parsePriceTry } from '../temel/para'
import {
  SERVIS_HALLERI,
  SERVIS_ICERIK_SURUMU,
  type ServisHali,
  type ServisIcerigi,
  type VeriYedegi,
} from './kayit'
import { sozGunuHatasi, sozZamani } from './sozGunu'
import type { YeniServis } from './yeniServis'

// What is typed at the counter when a phone comes in.

/** As typed. */
export interface ServisFormu {
  cihaz: string
  ad: string
  telefon: string
  ariza: string
  imei: string
  sifre: string
  aksesuar: string
  hal: readonly ServisHali[]
  halNot: string
  /** Empty while nobody asked. */
  veriYedegi: VeriYedegi | ''
  yedekCihaz: string
  tahmini: string
  /** The promised day; empty without one. */
  teslim: string
  /** The customer reads it in the app. */
  musteriNotu: string
  not: string
}

export const BOS_SERVIS_FORMU: ServisFormu = {
  cihaz: '',
  ad: '',
  telefon: '',
  ariza: '',
  imei: '',
  sifre: '',
  aksesuar: '',
  hal: [],
  halNot: '',
  veriYedegi: '',
  yedekCihaz: '',
  tahmini: '',
  teslim: '',
  musteriNotu: '',
  not: '',
}

export const TUTAR_RAKAMLA = 'Tutarı rakamla yazın (ör. 1.500 ya da 1.500,50).'
export const UCRET_KURSUZ = 'Döviz kuru alınamadı; ücreti boş bırakın ya da biraz sonra deneyin.'

type ServisFormuHatalari = Partial<Record<keyof ServisFormu, string>>

type ServisFormuDenetimi =
  | ({ ok: true } & Pick<
      YeniServis,
      'cihaz' | 'icerik' | 'tahminiTry' | 'teslimAt' | 'musteriNotu'
    >)
  | { ok: false; hatalar: ServisFormuHatalari }

const EN_UZUN = {
  sifre: 60,
  aksesuar: 200,
  not: 1000,
  halNot: 300,
  yedekCihaz: 120,
  musteriNotu: 200,
} as const
type IstegeBagli = keyof typeof EN_UZUN

/** A repair without a number could never be told to be ready. */
const MUSTERI_KURALI = {
  enUzunAd: 100,
  telefonsuz: 'Müşterinin cep telefonunu yazın.',
  telefonHatasi: 'Geçerli bir cep telefonu yazın.',
} as const

function uzunlukHatalari(metinler: Record<IstegeBagli, string>): ServisFormuHatalari {
  const alanlar = Object.keys(EN_UZUN) as IstegeBagli[]
  const uzunlar = alanlar.filter((alan) => metinler[alan].length > EN_UZUN[alan])
  return Object.fromEntries(uzunlar.map((alan) => [alan, `En çok ${EN_UZUN[alan]} karakter.`]))
}

export function servisFormuDenetle(form: ServisFormu, bugun: string): ServisFormuDenetimi {
  const cihaz = tekBosluk(form.cihaz)
  const musteri = kisiOku({ ad: form.ad, telefon: form.telefon }, MUSTERI_KURALI)
  const ariza = form.ariza.trim()
  const metinler = {
    sifre: form.sifre.trim(),
    aksesuar: tekBosluk(form.aksesuar),
    not: form.not.trim(),
    halNot: form.halNot.trim(),
    yedekCihaz: tekBosluk(form.yedekCihaz),
    musteriNotu: tekBosluk(form.musteriNotu),
  }
  const imei = form.imei.trim() ? validateImei(form.imei) : null
  const tahminiTry = form.tahmini.trim() ? parsePriceTry(form.tahmini) : null
  const teslimHatasi = form.teslim && sozGunuHatasi(form.teslim, bugun, 'Geçerli bir gün seçin.')

  const hatalar: ServisFormuHatalari = {
    ...((cihaz.length < 2 || cihaz.length > 120) && { cihaz: 'Cihazın marka ve modelini yazın.' }),
    ...musteri.hatalar,
    ...(imei?.ok === false && { imei: IMEI_ERROR_TEXT[imei.error] }),
    ...(ariza.length < 2 && { ariza: 'Arızayı kısaca yazın.' }),
    ...(ariza.length > 1000 && { ariza: 'Arıza en çok 1000 karakter.' }),
    ...uzunlukHatalari(metinler),
    ...(form.tahmini.trim() && !tahminiTry && { tahmini: TUTAR_RAKAMLA }),
    ...(teslimHatasi && { teslim: teslimHatasi }),
  }
  if (!musteri.icerik || imei?.ok === false || Object.keys(hatalar).length) {
    return { ok: false, hatalar }
  }

  const { sifre, aksesuar, not, halNot, yedekCihaz, musteriNotu } = metinler
  const { ad, telefon } = musteri.icerik
  const hal = SERVIS_HALLERI.filter((biri) => form.hal.includes(biri))
  const icerik: ServisIcerigi = {
    v: SERVIS_ICERIK_SURUMU,
    musteri: { ad, telefon },
    imei: imei?.imei ?? null,
    ariza,
    sifre: sifre || null,
    aksesuar: aksesuar || null,
    not: not || null,
    ...(hal.length > 0 && { hal }),
    ...(halNot && { halNot }),
    ...(yedekCihaz && { yedekCihaz }),
    ...(form.veriYedegi && { veriYedegi: form.veriYedegi }),
  }
  return {
    ok: true,
    cihaz,
    icerik,
    tahminiTry,
    teslimAt: form.teslim ? sozZamani(form.teslim) : null,
    musteriNotu: musteriNotu || null,
  }
}
