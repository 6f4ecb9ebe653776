import { istanbulda, type Zaman } from '../temel/istanbul'
import { tekBosluk } from '../temel/metin'
import { suAn } from '../temel/suAn'

// Opening hours: as an owner types them, in one line for the week, and at this moment.

/** Keys of a place's opening hours. */
export const CALISMA_GUNLERI = [
  'Pazartesi',
  'Salı',
  'Çarşamba',
  'Perşembe',
  'Cuma',
  'Cumartesi',
  'Pazar',
] as const
export type CalismaGunu = (typeof CALISMA_GUNLERI)[number]

const KISA_GUNLER = ['Pzt', 'Sal', 'Çar', 'Per', 'Cum', 'Cmt', 'Paz'] as const

/** A day that is missing or has no text is unknown. Outside records write theirs in words of their own. */
export type CalismaSaatleri = Partial<Record<CalismaGunu, string[]>>

const KAPALI = /kapal/i
const BASTA_KAPALI = /^kapal/i
const HEP_ACIK = /24 saat/i
const ARALIK = /(\d{1,2})[:.](\d{2})\s*[-–—]\s*(\d{1,2})[:.](\d{2})/
const YALNIZ_ARALIK = new RegExp(`^${ARALIK.source}$`)

const EN_COK_ARALIK = 3

/** What an owner typed for a day: null when nothing, "hata" when it can't be read. */
export function saatOku(yazilan: string): string[] | null | 'hata' {
  const metin = yazilan.trim()
  if (!metin) return null
  if (BASTA_KAPALI.test(metin)) return ['Kapalı']
  if (metin.startsWith('24')) return ['24 saat açık']
  const araliklar = metin
    .split(',')
    .map((parca) => parca.trim())
    .filter(Boolean)
    .map(aralikOku)
  const okunan = araliklar.filter((aralik) => aralik !== null)
  const hepsiTamam = okunan.length > 0 && okunan.length === araliklar.length
  return hepsiTamam && okunan.length <= EN_COK_ARALIK ? okunan : 'hata'
}

function aralikOku(yazilan: string): string | null {
  const [, acilis = '', acilisDk = '', kapanis = '', kapanisDk = ''] =
    YALNIZ_ARALIK.exec(yazilan) ?? []
  const olabilir =
    acilis && Number(acilis) <= 23 && Number(kapanis) <= 24 && acilisDk < '60' && kapanisDk < '60'
  if (!olabilir) return null
  return `${acilis.padStart(2, '0')}:${acilisDk}–${kapanis.padStart(2, '0')}:${kapanisDk}`
}

/** "Pzt–Cum 09:00–19:00 · Cmt 10:00–18:00 · Paz kapalı" */
export function saatOzeti(saatler: CalismaSaatleri | null): string | null {
  const gruplar: { ilk: number; son: number; deger: string }[] = []
  CALISMA_GUNLERI.forEach((gun, sira) => {
    const yazilan = tekBosluk((saatler?.[gun] ?? []).join(', '))
    if (!yazilan) return
    const deger = BASTA_KAPALI.test(yazilan) ? 'kapalı' : yazilan
    const onceki = gruplar.at(-1)
    if (onceki?.son === sira - 1 && onceki.deger === deger) onceki.son = sira
    else gruplar.push({ ilk: sira, son: sira, deger })
  })
  return gruplar.map(({ ilk, son, deger }) => `${gunler(ilk, son)} ${deger}`).join(' · ') || null
}

function gunler(ilk: number, son: number): string {
  if (ilk === son) return `${KISA_GUNLER[ilk]}`
  return `${KISA_GUNLER[ilk]}${son - ilk === 1 ? ', ' : '–'}${KISA_GUNLER[son]}`
}

// --- At this moment

const GUN_DK = 24 * 60

function haftaSaati(simdi: Zaman) {
  const yerel = istanbulda(simdi)
  return {
    gun: (yerel.getUTCDay() + 6) % 7,
    dakika: yerel.getUTCHours() * 60 + yerel.getUTCMinutes(),
  }
}

/** Today among `CALISMA_GUNLERI`, in Turkey. */
export const bugununAdi = (simdi: Zaman = suAn()): CalismaGunu =>
  CALISMA_GUNLERI[haftaSaati(simdi).gun] ?? 'Pazartesi'

interface Aralik {
  bas: number
  /** Above a day's minutes when it runs past midnight. */
  son: number
}

type GunHali = 'acik' | 'kapali' | Aralik[] | null

function gunuOku(yazilanlar: readonly string[] = []): GunHali {
  if (yazilanlar.length === 0) return null
  if (yazilanlar.some((yazilan) => HEP_ACIK.test(yazilan))) return 'acik'
  if (yazilanlar.every((yazilan) => KAPALI.test(yazilan))) return 'kapali'
  const araliklar = yazilanlar.flatMap((yazilan) => yazilan.split(',')).flatMap(araligiBul)
  return araliklar.length > 0 ? araliklar : null
}

function araligiBul(yazilan: string): Aralik[] {
  const bulunan = ARALIK.exec(yazilan)
  if (!bulunan) return []
  const [acilis = 0, acilisDk = 0, kapanis = 0, kapanisDk = 0] = bulunan.slice(1).map(Number)
  const bas = acilis * 60 + acilisDk
  const son = kapanis * 60 + kapanisDk
  return [{ bas, son: son > bas ? son : son + GUN_DK }]
}

const saatYaz = (dakika: number) =>
  [Math.floor(dakika / 60) % 24, dakika % 60].map((sayi) => `${sayi}`.padStart(2, '0')).join(':')

interface AcikMi {
  acik: boolean
  metin: string
}

const acikKapanis = ({ son }: Aralik): AcikMi => ({
  acik: true,
  metin: `Açık · kapanış ${saatYaz(son)}`,
})

/** Whether a place is open, and until when or from when on. Null when its hours don't tell. */
export function calismaDurumu(
  saatler: CalismaSaatleri | null,
  simdi: Zaman = suAn(),
): AcikMi | null {
  if (!saatler) return null
  const { gun, dakika } = haftaSaati(simdi)
  const gunHali = (sira: number) => gunuOku(saatler[CALISMA_GUNLERI[sira] ?? 'Pazartesi'])

  const dun = gunHali((gun + 6) % 7)
  const gecedenKalan = Array.isArray(dun) && dun.find(({ son }) => dakika < son - GUN_DK)
  if (gecedenKalan) return acikKapanis(gecedenKalan)

  const bugun = gunHali(gun)
  if (!bugun) return null
  if (bugun === 'acik') return { acik: true, metin: '24 saat açık' }
  if (bugun === 'kapali') return { acik: false, metin: 'Bugün kapalı' }
  const suren = bugun.find(({ bas, son }) => bas <= dakika && dakika < son)
  if (suren) return acikKapanis(suren)
  const acilislar = bugun.map(({ bas }) => bas).filter((bas) => bas > dakika)
  if (acilislar.length === 0) return { acik: false, metin: 'Kapalı' }
  return { acik: false, metin: `Kapalı · açılış ${saatYaz(Math.min(...acilislar))}` }
}
