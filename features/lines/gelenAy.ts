import type { HatAyi } from '@/domain'

/** Where the whole month comes sooner, showing a part of it first would only flicker. */
const YAKINDA_MS = 200

/**
 * A long month can be looked at while its reply is still coming in: the summary stands before the sales, and
 * the newest of them come first. `goster` gets it once, and not at all when the rest is there at once.
 */
export function gelirkenGoster(goster: (ay: HatAyi) => void): (json: string) => void {
  let baslangic: number | undefined
  let gosterildi = false
  return (json) => {
    baslangic ??= performance.now()
    if (gosterildi || performance.now() - baslangic < YAKINDA_MS) return
    const ay = gelenAy(json)
    if (!ay) return
    gosterildi = true
    goster(ay)
  }
}

/** The month up to the last sale that is whole; undefined before there is any. */
export function gelenAy(json: string): HatAyi | undefined {
  const { summary, sales } = coz(`${json.slice(0, json.lastIndexOf('},{'))}}]}`)
  return summary && sales && { summary, sales }
}

function coz(json: string): Partial<HatAyi> {
  try {
    return JSON.parse(json)
  } catch {
    return {}
  }
}
