import { fmtTryKisa } from '../temel/bicim'
import { kayitMi } from '../temel/kayit'
import type { VadeSayilari } from '../temel/vade'

// The late and due work of a shop, as rows on its home and as the text of the morning's push.

/** So many days may a repaired phone wait before it counts as not collected. */
export const HAZIR_BEKLEME_GUNU = 3

/** Counted by the server, which leaves out what the shop doesn't use. */
export interface BugunSayilari {
  service?: { late: number; today: number; outside: number; waiting: number }
  credit?: VadeSayilari
  supplier?: VadeSayilari
  reserve?: { late: number; today: number }
  /** Fixed monthly expenses. */
  recurring?: VadeSayilari
}

const GRUPLAR = {
  servis: 'service',
  veresiye: 'credit',
  toptanci: 'supplier',
  kapora: 'reserve',
  sabit: 'recurring',
} as const

type GrupHedefi = keyof typeof GRUPLAR
export type BugunHedefi = GrupHedefi | 'istek'

/** Which groups the member may see. */
export type BugunAnahtarlari = Record<GrupHedefi, boolean> & {
  /** Customers' requests that a device on hand fits. */
  istekEslesen?: number | null
}

export interface BugunKalemi {
  id: string
  sayi: number
  baslik: string
  alt?: string
  ton: 'danger' | 'warning' | 'accent'
  hedef: BugunHedefi
}

/** Stands for the group's amount in the second line. */
const TUTAR = Symbol('tutar')

type KalemTanimi = [
  id: string,
  hedef: GrupHedefi,
  alan: 'late' | 'today' | 'outside' | 'waiting',
  ton: BugunKalemi['ton'],
  metin: string,
  alt?: string | typeof TUTAR,
]

const KALEMLER: readonly KalemTanimi[] = [
  [
    'servis-gecikti',
    'servis',
    'late',
    'danger',
    'servis kaydı gecikti',
    'Söz verilen gün geçti; müşteriye haber verin',
  ],
  ['veresiye-gecikti', 'veresiye', 'late', 'danger', 'müşterinin veresiye vadesi geçti', TUTAR],
  ['toptanci-gecikti', 'toptanci', 'late', 'danger', 'toptancıya vadesi geçen borç', TUTAR],
  ['sabit-gecikti', 'sabit', 'late', 'danger', 'sabit giderin günü geçti', TUTAR],
  [
    'kapora-gecikti',
    'kapora',
    'late',
    'danger',
    'kaporanın son günü geçti',
    'Satın, iade edin ya da gelir yazın',
  ],
  ['servis-bugun', 'servis', 'today', 'warning', 'servis kaydı bugün teslim'],
  ['veresiye-bugun', 'veresiye', 'today', 'warning', 'müşterinin veresiye vadesi bugün', TUTAR],
  ['toptanci-bugun', 'toptanci', 'today', 'warning', 'toptancıya bugün ödeme', TUTAR],
  ['sabit-bugun', 'sabit', 'today', 'warning', 'sabit giderin günü bugün', TUTAR],
  ['kapora-bugun', 'kapora', 'today', 'warning', 'kaporanın son günü bugün'],
  [
    'servis-dis',
    'servis',
    'outside',
    'warning',
    'cihaz dış servisten dönmedi',
    'Beklenen dönüş günü geçti',
  ],
  [
    'servis-alinmadi',
    'servis',
    'waiting',
    'warning',
    'cihaz hazır, alınmadı',
    `${HAZIR_BEKLEME_GUNU} gün ya da daha uzun süredir hazır`,
  ],
]

function adet(deger: unknown): number {
  return typeof deger === 'number' && Number.isInteger(deger) && deger > 0 ? deger : 0
}

function tutarMetni(deger: unknown): string | undefined {
  const okunur = typeof deger === 'string' && /^\d+(\.\d+)?$/.test(deger)
  return okunur ? fmtTryKisa(deger) : undefined
}

export function bugunOzeti(
  sayilar: BugunSayilari | null | undefined,
  anahtarlar: BugunAnahtarlari,
): BugunKalemi[] {
  const kalemler = KALEMLER.flatMap(([id, hedef, alan, ton, metin, alt]): BugunKalemi[] => {
    const grup: unknown = anahtarlar[hedef] && sayilar?.[GRUPLAR[hedef]]
    const sayi = kayitMi(grup) ? adet(grup[alan]) : 0
    if (!kayitMi(grup) || !sayi) return []
    const altSatir = alt === TUTAR ? (tutarMetni(grup[`${alan}Try`]) ?? '-') : alt
    return [{ id, sayi, baslik: `${sayi} ${metin}`, alt: altSatir, ton, hedef }]
  })
  const eslesen = adet(anahtarlar.istekEslesen)
  if (!eslesen) return kalemler
  return [
    ...kalemler,
    {
      id: 'istek',
      sayi: eslesen,
      baslik: `${eslesen} müşterinin aradığı cihaz elinizde`,
      alt: 'İstek defterinde bekliyor; haber verin',
      ton: 'accent',
      hedef: 'istek',
    },
  ]
}

const PUSH_PARCALARI = [
  ['service', 'late', 'servis kaydı gecikti'],
  ['service', 'today', 'servis kaydı bugün teslim'],
  ['service', 'outside', 'cihaz dış servisten dönmedi'],
  ['service', 'waiting', 'hazır cihaz alınmadı'],
  ['credit', 'late', 'veresiyenin vadesi geçti'],
  ['credit', 'today', 'veresiyenin vadesi bugün'],
  ['supplier', 'late', 'toptancı borcunun vadesi geçti'],
  ['supplier', 'today', 'toptancıya bugün ödeme'],
  ['recurring', 'late', 'sabit giderin günü geçti'],
  ['recurring', 'today', 'sabit giderin günü bugün'],
] as const

/** Deposits have a push of their own. */
export function bugunPushMetni(veri: Readonly<Record<string, unknown>>): {
  title: string
  body: string
} {
  const parcalar = PUSH_PARCALARI.flatMap(([ad, alan, metin]) => {
    const grup = veri[ad]
    const sayi = kayitMi(grup) ? adet(grup[alan]) : 0
    if (!kayitMi(grup) || !sayi) return []
    const tutar = grup[`${alan}_try`]
    const ek = Number(tutar) > 0 && tutarMetni(tutar)
    return `${sayi} ${metin}${ek ? ` (${ek})` : ''}`
  })
  return {
    title: 'Bugün yapılacaklar',
    body: parcalar.length ? `${parcalar.join(', ')}.` : 'Ana sayfadaki Bugün kartına göz atın.',
  }
}
