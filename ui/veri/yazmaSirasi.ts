import { replaceEqualDeep } from '@tanstack/react-query'
import { type Istemci, tekrariBitince } from '@/session'

/** What a write is about. */
export interface YazmaKonusu {
  /** Tells apart writes that don't concern one another, and so don't wait for one another. */
  hangi?: unknown
  /** Tells apart the kinds of writes that there are about the same thing. */
  is?: string
  /** The last one counts: an earlier one isn't repeated once another says anew all that it said. */
  sonuncuGecer?: boolean
}

/** What a press of a button has decided. */
interface Karar {
  /** A later one about the same thing counts by now: what this one has begun isn't repeated. */
  gecti: boolean
}

interface Yazi extends YazmaKonusu {
  girdi: unknown
  cevap: Promise<unknown>
  karar: Karar
  suruyor: boolean
  /** No repeat of it is under way any more either. */
  bitti: Promise<unknown>
}

/**
 * Runs writes one after the other. The same one again joins the one that still runs: a button can be
 * pressed twice before it could be drawn busy. Any other waits its turn, and none is dropped.
 */
export function yazmaSirasi() {
  let yazilar: Yazi[] = []
  return {
    /** The newest write of a kind that still runs. */
    suren: (is?: string) => yazilar.filter((yazi) => yazi.suruyor && yazi.is === is).at(-1),

    yaz<Girdi, Cevap>(
      { hangi, is, sonuncuGecer = false }: YazmaKonusu,
      girdi: Girdi,
      yaz: (karar: Karar) => Promise<Cevap>,
    ): Promise<Cevap> {
      const oncekiler = yazilar.filter((yazi) => yazi.hangi === hangi)
      const sonuncu = oncekiler.at(-1)
      const ayni =
        sonuncu?.suruyor &&
        sonuncu.is === is &&
        replaceEqualDeep(sonuncu.girdi, girdi) === sonuncu.girdi
      if (ayni) return sonuncu.cevap as Promise<Cevap>

      if (sonuncuGecer) {
        for (const onceki of oncekiler) {
          onceki.karar.gecti ||= onceki.is === is && yerineGecer(girdi, onceki.girdi)
        }
      }
      const karar: Karar = { gecti: false }
      const cevap = sonuncu ? sonuncu.bitti.then(() => yaz(karar)) : yaz(karar)
      const bu: Yazi = { hangi, is, girdi, cevap, karar, suruyor: true, bitti: cevap }
      const bitir = async (hata?: unknown) => {
        bu.suruyor = false
        if (sonuncuGecer) await tekrariBitince(hata)
        yazilar = yazilar.filter((yazi) => yazi !== bu)
      }
      bu.bitti = cevap.then(() => bitir(), bitir)
      yazilar.push(bu)
      return cevap
    },
  }
}

const yalin = (deger: unknown) => typeof deger !== 'object' || deger === null

/** Lists, and what is made up of parts, may each hold only what was changed. Each picture is one of its own. */
function yerineGecer(yeni: unknown, eski: unknown): boolean {
  if (yalin(yeni) || yalin(eski)) return true
  if (Array.isArray(eski) || ArrayBuffer.isView(eski)) return false
  const alanlar = Object(yeni)
  return Object.entries(Object(eski)).every(([ad, deger]) => ad in alanlar && yalin(deger))
}

type YazmaSirasi = ReturnType<typeof yazmaSirasi>

const oturumlar = new WeakMap<Istemci, Map<string, YazmaSirasi>>()

/** The queue of all writes about one thing in a session, whichever screens they come from. */
export function konununSirasi(oturum: Istemci, konu: string): YazmaSirasi {
  const siralar = oturumlar.get(oturum) ?? new Map<string, YazmaSirasi>()
  oturumlar.set(oturum, siralar)
  const sira = siralar.get(konu) ?? yazmaSirasi()
  siralar.set(konu, sira)
  return sira
}
