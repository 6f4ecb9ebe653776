/** Commas and semicolons part cells, even within one file: programs save lists with either. */
export function csvSatirlari(metin: string): string[][] {
  const satirlar: string[][] = []
  let satir: string[] = []
  let hucre = ''
  const hucreyiBitir = () => {
    satir.push(hucre)
    hucre = ''
  }
  const satiriBitir = () => {
    hucreyiBitir()
    satirlar.push(satir)
    satir = []
  }

  const bomsuz = metin.replace(/^\uFEFF/, '')
  const parcalar = bomsuz.matchAll(/"([^"]*(?:""[^"]*)*)"?|([,;])|(\r\n?|\n)|[^",;\r\n]+/g)
  for (const [parca, tirnakli, ayirac, satirSonu] of parcalar) {
    if (ayirac) hucreyiBitir()
    else if (satirSonu) satiriBitir()
    else hucre += tirnakli?.replaceAll('""', '"') ?? parca
  }
  if (hucre || satir.length) satiriBitir()
  return satirlar
}

export function csvYaz(satirlar: readonly (readonly (string | number)[])[]): string {
  return satirlar.map((satir) => `${satir.map(alan).join(',')}\r\n`).join('')
}

function alan(deger: string | number): string {
  const metin = String(deger)
  return /[",;\r\n]/.test(metin) ? `"${metin.replaceAll('"', '""')}"` : metin
}
