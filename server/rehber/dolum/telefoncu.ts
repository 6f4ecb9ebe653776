import { sadeHarfler } from '@/domain'

/** Whether a place of the map service is a phone business, and what tells so. */

interface TuruYazilan {
  name: string
  category: string | null
  categories: readonly string[]
}

interface Karar {
  ok: boolean
  neden: string
}

/** Whole words. */
const kelimeler = (...aranan: string[]) => new RegExp(`\\b(?:${aranan.join('|')})\\b`)

const KURUM = kelimeler(
  'group plc',
  'plc',
  'genel mudurlugu',
  'iletisim kulesi',
  'baz istasyonu',
  'verici',
)

const TELEFONCU_TURLERI = new Set(
  [
    'Cep telefonu mağazası',
    'Cep Telefonu Tamir Atölyesi',
    'Cep Telefonu Aksesuarı Mağazası',
    'Telefon Onarım Hizmeti',
    'Telefon Hizmet Sağlayıcısı',
    'Telekomünikasyon Servis Sağlayıcısı',
    'Cell phone store',
    'Mobile phone repair shop',
    'Cell phone accessory store',
    'Telecommunications service provider',
  ].map(sadeHarfler),
)

const ARAC_ISI = kelimeler(
  'oto',
  'otomotiv',
  'otomobil',
  'arac',
  'motosiklet',
  'motor',
  'taksi',
  'lastik',
  'aku',
  'benzin',
  'petrol',
  'traktor',
  'tuning',
  'garaj',
  'garage',
  'yedek parca',
)

const TELEFONCU_ADI = new RegExp(
  [
    '\\btelefon',
    'cell\\b',
    kelimeler(
      'gsm',
      'iletisim',
      'cep',
      'phone',
      'iphone',
      'turkcell',
      'vodafone',
      'turk telekom',
      'samsung',
      'xiaomi',
      'huawei',
    ).source,
  ].join('|'),
)

export function varnocuMu({ name, category, categories }: TuruYazilan): Karar {
  const ad = sadeHarfler(name)
  const tur = sadeHarfler(category ?? '')
  const gecer = (aranan: RegExp) => aranan.test(tur) || aranan.test(ad)

  if (gecer(KURUM)) return { ok: false, neden: `kurum kaydı ya da verici: ${category ?? name}` }
  if (TELEFONCU_TURLERI.has(tur)) return { ok: true, neden: `tür: ${category}` }
  if (gecer(ARAC_ISI)) return { ok: false, neden: `araç işi: ${category ?? name}` }
  const ikincil = categories.find((aday) => TELEFONCU_TURLERI.has(sadeHarfler(aday)))
  if (ikincil) return { ok: true, neden: `ikincil tür: ${ikincil}` }
  if (TELEFONCU_ADI.test(ad)) return { ok: true, neden: 'adında telefon geçiyor' }
  return { ok: false, neden: `tür: ${category ?? 'yok'}` }
}
