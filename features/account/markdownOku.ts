// The few marks of Markdown that legal texts use. Whatever isn't one of them stays as it is written:
// a text that people agree to must never lose a word.

export type Parca = { metin: string; kalin?: boolean; adres?: string }

export type Blok =
  | { tur: 'baslik'; duzey: number; parcalar: Parca[] }
  | { tur: 'madde'; isaret: string; parcalar: Parca[] }
  | { tur: 'paragraf'; parcalar: Parca[] }

export function markdownOku(metin: string): Blok[] {
  const bloklar: { isaret: string; satirlar: string[] }[] = []
  let surer = false
  for (const satir of metin.split(/\r?\n/)) {
    const yazi = satir.trim()
    const isaret = /^(?:#{1,6}|[-*+]|\d+[.)])(?=\s)/.exec(yazi)?.[0]
    if (isaret) bloklar.push({ isaret, satirlar: [yazi.slice(isaret.length).trim()] })
    else if (yazi && surer) bloklar.at(-1)?.satirlar.push(yazi)
    else if (yazi) bloklar.push({ isaret: '', satirlar: [yazi] })
    surer = yazi !== '' && !isaret?.startsWith('#')
  }
  return bloklar.map(({ isaret, satirlar }) => {
    const parcalar = parcalaraAyir(satirlar.join(' '))
    if (!isaret) return { tur: 'paragraf', parcalar }
    if (isaret.startsWith('#')) return { tur: 'baslik', duzey: isaret.length, parcalar }
    return { tur: 'madde', isaret: /\d/.test(isaret) ? isaret : '•', parcalar }
  })
}

const KALIN_YA_DA_BAGLANTI = /\*\*(.+?)\*\*|\[([^\]]+)\]\((https?:[^)\s]+)\)/g

function parcalaraAyir(metin: string): Parca[] {
  const parcalar: Parca[] = []
  let son = 0
  for (const bulunan of metin.matchAll(KALIN_YA_DA_BAGLANTI)) {
    const [hepsi, kalin, baglanti, adres] = bulunan
    parcalar.push({ metin: metin.slice(son, bulunan.index) })
    parcalar.push(kalin ? { metin: kalin, kalin: true } : { metin: baglanti ?? '', adres })
    son = bulunan.index + hepsi.length
  }
  parcalar.push({ metin: metin.slice(son) })
  return parcalar.filter((parca) => parca.metin)
}
