// Cuts the icon font down to the glyphs that the icon table names: npx tsx scripts/simge-yazitipi.ts
import { readFile, writeFile } from 'node:fs/promises'
// @ts-expect-error The package has no types.
import subsetFont from 'subset-font'
import { DOLU_SIMGELER, SIMGELER } from '@/design'

const paketler = new URL('../node_modules/', import.meta.url)
const hedef = new URL('../assets/simgeler/', import.meta.url)

const tumKodlar: Record<string, number> = JSON.parse(
  await readFile(new URL('expo-symbols/build/android/symbols.json', paketler), 'utf8'),
)

const kodlar = Object.fromEntries(
  [...new Set(Object.values(SIMGELER))].sort().map((ad) => {
    const kod = tumKodlar[ad]
    if (kod === undefined) throw new Error(`Yazı tipinde böyle bir simge yok: ${ad}`)
    return [ad, kod]
  }),
)

async function kes(kalinlik: string, harfler: number[], dosya: string): Promise<number> {
  const yol = `@expo-google-fonts/material-symbols/${kalinlik}/MaterialSymbols_${kalinlik}.ttf`
  const yazitipi = await readFile(new URL(yol, paketler))
  const kesilmis = await subsetFont(yazitipi, String.fromCodePoint(...harfler), {
    targetFormat: 'truetype',
    noLayoutClosure: true,
    dropTables: ['GSUB', 'GPOS', 'GDEF'],
  })
  await writeFile(new URL(dosya, hedef), kesilmis)
  return kesilmis.length
}

const dolular = DOLU_SIMGELER.map((ad) => kodlar[SIMGELER[ad]] as number)
const boy = await kes('400Regular', Object.values(kodlar), 'simgeler.ttf')
const doluBoyu = await kes('400Regular_Filled', dolular, 'simgeler-dolu.ttf')
await writeFile(new URL('kodlar.json', hedef), `${JSON.stringify(kodlar, null, 2)}\n`)
console.log(`${Object.keys(kodlar).length} simge, ${boy} + ${doluBoyu} bayt`)
