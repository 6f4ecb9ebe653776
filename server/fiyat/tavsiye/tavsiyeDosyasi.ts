import { Decimal } from 'decimal.js'
import type { USED_BASE_SKIP_TEXT } from '@/contract'
import { type ConditionBody, fmtTry, katla, type TlTutar, tlYaz } from '@/domain'
import { csvSatirlari, csvYaz } from './csv'

// Recommended used prices as CSV files: an administrator's list is read, the finished one written
// in the same columns, so that it can be read again.

/** A line of an administrator's list. */
export interface TabanSatiri {
  /** The record's number in the file; the header is 1. */
  satir: number
  brand: string
  model: string
  storageGb: number
  buyTry: TlTutar
  sellTry: TlTutar
  condition: ConditionBody
}

export interface TavsiyeSatiri extends Omit<TabanSatiri, 'satir'> {
  /** Taken from the administrator's list, or estimated from it. */
  kaynak: 'liste' | 'tahmin'
  /** The lines that the price rests on: "iPhone 13 128". */
  dayanak: string[]
}

interface AtlananSatir {
  satir: number
  model: string
  sebep: keyof typeof USED_BASE_SKIP_TEXT
  /** What couldn't be read. */
  detay?: string
}

const DEGISEN_PARCALAR = [
  { anahtar: 'screen', etiket: 'Ekran', kalip: /ekran/ },
  { anahtar: 'battery', etiket: 'Pil', kalip: /pil|batarya/ },
  { anahtar: 'back_glass', etiket: 'Arka cam', kalip: /arka cam/ },
  { anahtar: 'camera', etiket: 'Kamera', kalip: /kamera/ },
  { anahtar: 'charging_port', etiket: 'Şarj', kalip: /sarj/ },
  { anahtar: 'housing', etiket: 'Kasa', kalip: /kasa/ },
]

const GARANTILER = [
  { anahtar: 'none', etiket: 'Yok', kalip: /^(?:yok)?$/ },
  { anahtar: 'tr_official', etiket: 'Türkiye', kalip: /turkiye/ },
  { anahtar: 'importer', etiket: 'İthalatçı', kalip: /ithalat/ },
  { anahtar: 'shop', etiket: 'Dükkan', kalip: /dukkan/ },
]

// --- Cells

/** The same amount in plain digits with a point; null for what isn't clearly one amount. */
function duzSayi(metin: string): string | null {
  if (/^\d+$/.test(metin)) return metin
  if (/^\d{1,3}([.,])\d{3}(?:\1\d{3})*$/.test(metin)) return metin.replace(/[.,]/g, '')
  if (/^\d{1,3}(?:,\d{3})*\.\d{1,2}$/.test(metin)) return metin.replaceAll(',', '')
  if (!/^\d{1,3}(?:\.\d{3})*,\d{1,2}$/.test(metin)) return null
  return metin.replaceAll('.', '').replace(',', '.')
}

export function listeTl(yazilan: string): TlTutar | null {
  const sayi = duzSayi(yazilan.replace(/₺|\s|tl/gi, ''))
  return sayi && new Decimal(sayi).gt(0) ? tlYaz(sayi) : null
}

const URUN_SOZLERI: Record<string, string> = {
  pro: 'Pro',
  max: 'Max',
  plus: 'Plus',
  mini: 'Mini',
  air: 'Air',
  se: 'SE',
}

/** The model as the catalog writes it: Apple's "13 pro" is "iPhone 13 Pro". */
export function modelAdi(brand: string, model: string): string {
  const ad = model.replace(/\s+/g, ' ').trim()
  const [ilk = ''] = /^[\p{L}\p{N}]*/u.exec(ad) ?? []
  if (katla(ilk) === 'iphone') return `iPhone${ad.slice(ilk.length)}`
  if (katla(brand) !== 'apple') return ad
  return `iPhone ${ad.replace(/[\p{L}\p{N}]+/gu, (soz) => URUN_SOZLERI[katla(soz)] ?? soz)}`
}

function kayit(yazilan: string): ConditionBody['registration'] | null {
  const metin = katla(yazilan)
  if (!metin || metin === 'kayitli') return 'import_registered'
  if (metin.includes('pasaport')) return 'passport_registered'
  if (metin.includes('kayitsiz')) return 'unregistered'
  return /e-?devlet/.test(metin) ? 'import_registered' : null
}

/** "128", "256 GB" or "1 TB"; null for "8/256", which names the working memory too. */
function hafizaOku(yazilan: string): number | null {
  if (/\d\s*[^\d\s.,].*\d/.test(yazilan)) return null
  return Number(yazilan.replace(/\D/g, '')) * (/tb/i.test(yazilan) ? 1024 : 1)
}

/** Null for what is no whole number in the range. */
function sayiOku(yazilan: string, bosken: number, enCok = Number.MAX_SAFE_INTEGER): number | null {
  const sayi = yazilan ? Number(yazilan) : bosken
  return Number.isInteger(sayi) && sayi >= 0 && sayi <= enCok ? sayi : null
}

// --- Reading a list

/** How the folded header of each column begins. */
const SUTUNLAR = {
  marka: /^marka/,
  model: /^model/,
  hafiza: /^hafiza/,
  pil: /^pil/,
  ekran: /^ekran/,
  kasa: /^kasa/,
  parca: /^degisen/,
  ariza: /^ariza/,
  kutu: /^kutu/,
  fatura: /^fatura/,
  garantiAy: /^garanti kalan/,
  garanti: /^garanti(?!.*kalan)/,
  kayit: /^kayit/,
  alis: /^alis/,
  satis: /^satis/,
}
type Hucreler = Record<keyof typeof SUTUNLAR, string>

function sutunOkuyucu(basliklar: readonly string[]): (kayit: readonly string[]) => Hucreler {
  const katliBasliklar = basliklar.map(katla)
  const yerler = Object.entries(SUTUNLAR).map(
    ([ad, kalip]) => [ad, katliBasliklar.findIndex((baslik) => kalip.test(baslik))] as const,
  )
  return (kayit) =>
    Object.fromEntries(yerler.map(([ad, yer]) => [ad, kayit[yer]?.trim() ?? ''])) as Hucreler
}

interface Engel {
  sebep: AtlananSatir['sebep']
  detay?: string
}
const taninmayan = (detay: string): Engel => ({ sebep: 'bilinmeyen_deger', detay })

function durumOku(hucreler: Hucreler): ConditionBody | Engel {
  const registration = kayit(hucreler.kayit)
  if (!registration) return taninmayan(hucreler.kayit)
  if (registration !== 'import_registered') return { sebep: 'yurt_disi' }

  const replacedParts: string[] = []
  for (const yazilan of yoksaBos(hucreler.parca).split(/[,+/]/)) {
    const parca = yazilan.trim()
    const bulunan = DEGISEN_PARCALAR.find(({ kalip }) => kalip.test(parca))
    if (bulunan) replacedParts.push(bulunan.anahtar)
    else if (parca) return taninmayan(parca)
  }

  const ariza = yoksaBos(hucreler.ariza)
  const yuzBozuk = ariza.includes('face')
  if (ariza && !yuzBozuk && !ariza.includes('kamera')) return taninmayan(hucreler.ariza)
  // Only of Apple's phones is it known that they have one.
  const yuzSaglam = katla(hucreler.marka) === 'apple' || null

  const screenScore = sayiOku(hucreler.ekran, 9, 10)
  const bodyScore = sayiOku(hucreler.kasa, 9, 10)
  if (screenScore === null || bodyScore === null) return taninmayan('ekran/kasa')

  const garanti = GARANTILER.find(({ kalip }) => kalip.test(katla(hucreler.garanti)))
  const aylar = sayiOku(hucreler.garantiAy, 0)
  if (!garanti || aylar === null) return taninmayan(hucreler.garanti)

  return {
    batteryHealth: /^\d+$/.test(hucreler.pil) ? sayiOku(hucreler.pil, 0, 100) : null,
    screenScore,
    bodyScore,
    warrantyType: garanti.anahtar,
    warrantyMonthsLeft: garanti.anahtar === 'none' ? 0 : aylar,
    registration,
    hasBox: katla(hucreler.kutu) === 'var',
    hasInvoice: katla(hucreler.fatura) === 'var',
    replacedParts,
    faceIdOk: yuzBozuk ? false : yuzSaglam,
    cameraOk: !ariza || yuzBozuk,
  }
}

function yoksaBos(hucre: string): string {
  const metin = katla(hucre)
  return metin === 'yok' ? '' : metin
}

function standartMi(durum: ConditionBody): boolean {
  const { screenScore = 0, bodyScore = 0, replacedParts, faceIdOk, cameraOk } = durum
  const saglam = faceIdOk !== false && cameraOk && !replacedParts.length
  return saglam && Math.min(screenScore, bodyScore) >= 8 && durum.hasBox && durum.hasInvoice
}

function satirOku(
  hucreler: Hucreler,
  model: string,
  storageGb: number | null,
): Omit<TabanSatiri, 'satir'> | Engel {
  if (!hucreler.marka || !model || storageGb === 0) return { sebep: 'bos' }
  if (storageGb === null) return taninmayan(hucreler.hafiza)
  if (!hucreler.alis || !hucreler.satis) return { sebep: 'fiyat_yok' }

  const buyTry = listeTl(hucreler.alis)
  const sellTry = listeTl(hucreler.satis)
  if (!buyTry || !sellTry || !new Decimal(buyTry).lt(sellTry)) return { sebep: 'fiyat_hatali' }

  const condition = durumOku(hucreler)
  if ('sebep' in condition) return condition
  return { brand: hucreler.marka, model, storageGb, buyTry, sellTry, condition }
}

interface TabanListesi {
  /** One standard row for each phone, which prices may rest on. */
  tabanlar: TabanSatiri[]
  /** All rows that could be read. */
  satirlar: (TabanSatiri & { standart: boolean })[]
  atlanan: AtlananSatir[]
}

export function tabanListesiOku(csv: string): TabanListesi {
  const [basliklar = [], ...kayitlar] = csvSatirlari(csv)
  const oku = sutunOkuyucu(basliklar)
  const liste: TabanListesi = { tabanlar: [], satirlar: [], atlanan: [] }
  const alinan = new Set<string>()

  for (const [sira, hucreler] of kayitlar.map(oku).entries()) {
    if (!hucreler.marka && !hucreler.model) continue
    const satir = sira + 2
    const model = hucreler.model && modelAdi(hucreler.marka, hucreler.model)
    const storageGb = hafizaOku(hucreler.hafiza)
    const atla = (engel: Engel) =>
      liste.atlanan.push({ satir, model: `${model} ${storageGb || ''}`.trim(), ...engel })

    const okunan = satirOku(hucreler, model, storageGb)
    if ('sebep' in okunan) {
      atla(okunan)
      continue
    }
    const taban = { satir, ...okunan }
    const standart = standartMi(taban.condition)
    liste.satirlar.push({ ...taban, standart })

    const telefon = katla(`${taban.brand}|${model}|${storageGb}`)
    if (!standart) atla({ sebep: 'standart_degil' })
    else if (alinan.has(telefon)) atla({ sebep: 'tekrar' })
    else {
      alinan.add(telefon)
      liste.tabanlar.push(taban)
    }
  }
  return liste
}

// --- Writing a list

const etiketi = (tablo: readonly { anahtar: string; etiket: string }[], aranan: string): string =>
  tablo.find(({ anahtar }) => anahtar === aranan)?.etiket ?? aranan

const KAYIT_ETIKETLERI: Record<string, string> = {
  import_registered: 'e-Devlet kayıtlı',
  passport_registered: 'Pasaport kayıtlı',
  unregistered: 'Kayıtsız',
}

const varYok = (olan: boolean) => (olan ? 'Var' : 'Yok')

function tutarYaz(tutar: TlTutar): string {
  return new Decimal(tutar).isInteger()
    ? new Decimal(tutar).toFixed(0)
    : fmtTry(tutar).replace(' ₺', '')
}

function arizaYaz({ faceIdOk, cameraOk }: ConditionBody): string {
  if (faceIdOk === false) return 'Face ID'
  return cameraOk ? 'Yok' : 'Kamera'
}

type YazilanSatir = Omit<TavsiyeSatiri, 'dayanak'>

const YAZILAN_SUTUNLAR: Record<string, (satir: YazilanSatir) => string | number> = {
  Marka: ({ brand }) => brand,
  Model: ({ model }) => model,
  'Hafıza (GB)': ({ storageGb }) => storageGb,
  'Pil sağlığı %': ({ condition }) => condition.batteryHealth ?? '',
  'Ekran (10 üz.)': ({ condition }) => condition.screenScore ?? 9,
  'Kasa (10 üz.)': ({ condition }) => condition.bodyScore ?? 9,
  'Değişen parça': ({ condition }) =>
    condition.replacedParts.map((parca) => etiketi(DEGISEN_PARCALAR, parca)).join(' + ') || 'Yok',
  Arıza: ({ condition }) => arizaYaz(condition),
  Kutu: ({ condition }) => varYok(condition.hasBox),
  Fatura: ({ condition }) => varYok(condition.hasInvoice),
  Garanti: ({ condition }) => etiketi(GARANTILER, condition.warrantyType),
  'Garanti kalan ay': ({ condition }) => condition.warrantyMonthsLeft,
  'Kayıt durumu': ({ condition: { registration } }) =>
    KAYIT_ETIKETLERI[registration] ?? registration,
  'Alış tavsiye ₺': ({ buyTry }) => tutarYaz(buyTry),
  'Satış tavsiye ₺': ({ sellTry }) => tutarYaz(sellTry),
  Kaynak: ({ kaynak }) => kaynak,
}

export function tavsiyeListesiYaz(rows: readonly YazilanSatir[]): string {
  const hucreler = Object.values(YAZILAN_SUTUNLAR)
  return csvYaz([
    Object.keys(YAZILAN_SUTUNLAR),
    ...rows.map((satir) => hucreler.map((hucre) => hucre(satir))),
  ])
}
