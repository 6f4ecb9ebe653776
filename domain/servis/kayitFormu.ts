import { IMEI_ERROR_TEXT, validateImei } from '../imei/imei'
import type { TlTutar } from '../temel/bicim'
import { normalizeTrMobile } from '../temel/iletisim'
import { tekBosluk } from '../temel/metin'
import { parsePriceTry } from '../temel/para'
import {
  SERVIS_HALLERI,
  SERVIS_ICERIK_SURUMU,
  type ServisHali,
  type ServisIcerigi,
  type VeriYedegi,
  type YeniServis,
} from './kayit'
import { sozGunuHatasi, sozZamani } from './sozGunu'

// A phone comes in: what is typed at the counter, and what becomes of it.

export const SERVIS_HAL_ADI: Readonly<Record<ServisHali, string>> = {
  ekran_cizik: 'Ekran çizik',
  ekran_kirik: 'Ekran kırık',
  kasa_ezik: 'Kasa ezik / çizik',
  kamera_kirik: 'Kamera camı kırık',
  sivi: 'Sıvı teması var',
  acilmis: 'Daha önce açılmış',
  acilmiyor: 'Açılmıyor',
}

export const VERI_YEDEGI_ADI: Readonly<Record<VeriYedegi, string>> = {
  istedi: 'Yedek alınsın',
  istemedi: 'Yedek istemedi',
}

const VERI_YEDEGI_FIS: Readonly<Record<VeriYedegi, string>> = {
  istedi: 'Müşteri onarım öncesi veri yedeği alınmasını istedi.',
  istemedi: 'Müşteri veri yedeği istemedi; onarımda veri kaybı olabileceği bildirildi.',
}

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

function uzunlukHatalari(metinler: Record<IstegeBagli, string>): ServisFormuHatalari {
  const alanlar = Object.keys(EN_UZUN) as IstegeBagli[]
  const uzunlar = alanlar.filter((alan) => metinler[alan].length > EN_UZUN[alan])
  return Object.fromEntries(uzunlar.map((alan) => [alan, `En çok ${EN_UZUN[alan]} karakter.`]))
}

export function servisFormuDenetle(form: ServisFormu, bugun: string): ServisFormuDenetimi {
  const cihaz = tekBosluk(form.cihaz)
  const ad = tekBosluk(form.ad)
  const ariza = form.ariza.trim()
  const metinler = {
    sifre: form.sifre.trim(),
    aksesuar: tekBosluk(form.aksesuar),
    not: form.not.trim(),
    halNot: form.halNot.trim(),
    yedekCihaz: tekBosluk(form.yedekCihaz),
    musteriNotu: tekBosluk(form.musteriNotu),
  }
  const telefon = normalizeTrMobile(form.telefon)
  const imei = form.imei.trim() ? validateImei(form.imei) : null
  const tahminiTry = form.tahmini.trim() ? parsePriceTry(form.tahmini) : null
  const teslimHatasi = form.teslim && sozGunuHatasi(form.teslim, bugun, 'Geçerli bir gün seçin.')

  const hatalar: ServisFormuHatalari = {
    ...((cihaz.length < 2 || cihaz.length > 120) && { cihaz: 'Cihazın marka ve modelini yazın.' }),
    ...((ad.length < 2 || ad.length > 100) && { ad: 'Müşterinin adını yazın.' }),
    ...(!telefon.ok && {
      telefon:
        telefon.error === 'empty'
          ? 'Müşterinin cep telefonunu yazın.'
          : 'Geçerli bir cep telefonu yazın.',
    }),
    ...(imei?.ok === false && { imei: IMEI_ERROR_TEXT[imei.error] }),
    ...(ariza.length < 2 && { ariza: 'Arızayı kısaca yazın.' }),
    ...(ariza.length > 1000 && { ariza: 'Arıza en çok 1000 karakter.' }),
    ...uzunlukHatalari(metinler),
    ...(form.tahmini.trim() && !tahminiTry && { tahmini: TUTAR_RAKAMLA }),
    ...(teslimHatasi && { teslim: teslimHatasi }),
  }
  if (!telefon.ok || imei?.ok === false || Object.keys(hatalar).length) {
    return { ok: false, hatalar }
  }

  const { sifre, aksesuar, not, halNot, yedekCihaz, musteriNotu } = metinler
  const hal = SERVIS_HALLERI.filter((biri) => form.hal.includes(biri))
  const icerik: ServisIcerigi = {
    v: SERVIS_ICERIK_SURUMU,
    musteri: { ad, telefon: telefon.phone },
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

/** What the server is told of a new repair, and may read. */
interface ServisGovdesi {
  id: string
  deviceLabel: string
  priceEstimateTry?: TlTutar
  usdTry?: string
  promisedAt?: string
  publicNote?: string
  warrantyOf?: string
  keyVersion: number
  enc: string
}

export function servisGovdesi(yeni: YeniServis, keyVersion: number, enc: string): ServisGovdesi {
  const { id, cihaz, tahminiTry, usdTry, teslimAt, musteriNotu, garantiOf } = yeni
  return {
    id,
    deviceLabel: cihaz,
    ...(tahminiTry && usdTry && { priceEstimateTry: tahminiTry, usdTry }),
    ...(teslimAt && { promisedAt: teslimAt }),
    ...(musteriNotu && { publicNote: musteriNotu }),
    ...(garantiOf && { warrantyOf: garantiOf }),
    keyVersion,
    enc,
  }
}

interface GirisSatiri {
  id: 'hal' | 'yedek' | 'veri'
  k: string
  v: string
}

/** What else was noted as the phone came in, as rows for screens and papers. */
export function servisGirisSatirlari({
  hal = [],
  halNot,
  yedekCihaz,
  veriYedegi,
}: ServisIcerigi): GirisSatiri[] {
  const haller = [...hal.map((biri) => SERVIS_HAL_ADI[biri]), halNot].filter(Boolean).join(', ')
  const satirlar: GirisSatiri[] = [
    { id: 'hal', k: 'Cihazın hâli', v: haller },
    { id: 'yedek', k: 'Verilen yedek cihaz', v: yedekCihaz ?? '' },
    { id: 'veri', k: 'Veri yedeği', v: veriYedegi ? VERI_YEDEGI_FIS[veriYedegi] : '' },
  ]
  return satirlar.filter(({ v }) => v)
}
