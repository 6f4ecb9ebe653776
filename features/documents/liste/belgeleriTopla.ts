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
  /** Nobody's data lies open in it. */
  kapali?: boolean
}

interface Secenekler {
  /** Reads the page of those that are older than this moment. */
  oku: (before: string | null) => Promise<TradeDocRow[]>
  anahtarla: Anahtarla
  ac: (anahtarlik: Anahtarlik, satir: TradeDocRow) => ListedekiBelge
  /** What was read before. Only what is newer or missing is read again, and nothing is opened twice. */
  bilinen?: BelgeDokumu
  /** Reads everything again all the same. */
  bastan?: boolean
  /** Gets what is there so far. A list that is whole stays on screen until the new one is. */
  goster: (dokum: BelgeDokumu) => void
  /** Whether anybody still waits for the rest. */
  beklenir: () => boolean
}

const HIC: BelgeDokumu = { belgeler: [], tamam: false }

/** Reads the shop's documents page by page. While one is being opened, the next is already on its way. */
export async function belgeleriTopla({
  oku,
  anahtarla,
  ac,
  bilinen = HIC,
  bastan = false,
  goster,
  beklenir,
}: Secenekler): Promise<BelgeDokumu> {
  // What was read before and only has to be opened comes first; the newest are asked for afterwards.
  const ilkSayfa = bilinen.kapali ? null : oku(null)
  // The keys may fail first.
  ilkSayfa?.catch(() => {})
  return anahtarla(async (anahtarlik): Promise<BelgeDokumu> => {
    const taninanlar = await aralikli(bilinen.belgeler, (belge) =>
      belge.kisi === null ? ac(anahtarlik, belge) : belge,
    )
    if (bilinen.kapali) goster({ belgeler: taninanlar, tamam: bilinen.tamam })
    const acilmislar = new Map(taninanlar.map((belge) => [belge.id, belge]))
    const satirAc = (satir: TradeDocRow): ListedekiBelge => {
      const acilmis = acilmislar.get(satir.id)
      const ayni = acilmis && acilmis.encPayload === satir.encPayload
      return ayni ? { ...acilmis, ...satir } : ac(anahtarlik, satir)
    }

    let eskiler = bastan ? HIC : { ...bilinen, belgeler: taninanlar }
    let belgeler: readonly ListedekiBelge[] = []
    let sayfa: Promise<TradeDocRow[]> | null = ilkSayfa ?? oku(null)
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

      const acilanlar = await aralikli(satirlar, satirAc)
      belgeler = [...belgeler, ...acilanlar, ...devami]
      if (bulusma >= 0) eskiler = HIC
      if (!sayfa) return { belgeler, tamam }
      if (!bilinen.tamam) goster({ belgeler, tamam })
    }
    return { belgeler, tamam: true }
  })
}
