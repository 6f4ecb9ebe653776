// Shops pay for being seen, so each run of the app tells once which of them it has shown.

const TOPLAMA_MS = 1500
/** The server takes no more at a time. */
const EN_COK = 50

/** Gathers what is added within a moment. Nothing is sent twice, also when sending has failed. */
export function gorulmeKuyrugu(gonder: (yerIdleri: string[]) => void, bekleme = TOPLAMA_MS) {
  const gorulenler = new Set<string>()
  let bekleyenler: string[] = []

  function bosalt() {
    for (let i = 0; i < bekleyenler.length; i += EN_COK) gonder(bekleyenler.slice(i, i + EN_COK))
    bekleyenler = []
  }

  return (yerId: string) => {
    if (gorulenler.has(yerId)) return
    gorulenler.add(yerId)
    if (bekleyenler.length === 0) setTimeout(bosalt, bekleme)
    bekleyenler.push(yerId)
  }
}
