import type { TradeDocRow } from '@/domain'
import type { Anahtarlik } from '@/features/keys'
import type { Anahtarla } from '@/features/records'
import { aralikli } from '@/session'
import { OKUMA_BOYU } from '../kagitlar'
import type { ListedekiBelge } from './listedekiBelge'

/** The list ends after so many. Searching people needs them all on the phone. */
export const EN_COK_BELGE = 5000

export interface BelgeDokumu {
  /** The newest first. */
  belgeler: readonly ListedekiBelge[]
  /** False while older ones still have to be read. */
  tamam: boolean
}

interface Secenekler {
  /** Reads the page of those that are older than this moment. */
  oku: (before: string | null) => Promise<TradeDocRow[]>
  anahtarla: Anahtarla
  ac: (anahtarlik: Anahtarlik, satir: TradeDocRow) => ListedekiBelge
  /** What was read before. Only what is newer or missing is read again. */
  bilinen?: BelgeDokumu
  /** Gets what is there so far. */
  goster: (dokum: BelgeDokumu) => void
  /** Whether anybody still waits for the rest. */
  beklenir: () => boolean
}

/** Reads the shop's documents page by page. While one is being opened, the next is already on its way. */
export async function belgeleriTopla({
  oku,
  anahtarla,
  ac,
  bilinen = { belgeler: [], tamam: false },
  goster,
  beklenir,
}: Secenekler): Promise<BelgeDokumu> {
  const ilkSayfa = oku(null)
  // The keys may fail first.
  ilkSayfa.catch(() => {})
  return anahtarla(async (anahtarlik): Promise<BelgeDokumu> => {
    let eskiler = bilinen
    let belgeler: readonly ListedekiBelge[] = []
    let sayfa: Promise<TradeDocRow[]> | null = ilkSayfa
    while (sayfa) {
      const satirlar: TradeDocRow[] = await sayfa
      const sonuncu = satirlar.at(-1)
      const bulusma = eskiler.belgeler.findIndex(({ id }) => id === sonuncu?.id)
      const devami = bulusma < 0 ? [] : eskiler.belgeler.slice(bulusma + 1)
      const adet = belgeler.length + satirlar.length + devami.length
      const tamam =
        satirlar.length < OKUMA_BOYU || adet >= EN_COK_BELGE || (bulusma >= 0 && eskiler.tamam)
      const sonraki = (devami.at(-1) ?? sonuncu)?.createdAt
      sayfa = tamam || !sonraki || !beklenir() ? null : oku(sonraki)
      sayfa?.catch(() => {})

      const acilanlar = await aralikli(satirlar, (satir) => ac(anahtarlik, satir))
      belgeler = [...belgeler, ...acilanlar, ...devami]
      if (bulusma >= 0) eskiler = { belgeler: [], tamam: false }
      if (!sayfa) return { belgeler, tamam }
      goster({ belgeler, tamam })
    }
    return { belgeler, tamam: true }
  })
}
