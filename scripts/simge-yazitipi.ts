// Cuts the icon font down to the glyphs that the icon table names: npx tsx scripts/simge-yazitipi.ts
import { readFile, writeFile } from 'node:fs/promises'
// @ts-expect-error The package has no types.
import subsetFont from 'subset-font'
import { SIMGELER } from '@/design'

const paketler = new URL('../node_modules/', import.meta.url)
const hedef = new URL('../assets/simgeler/', import.meta.url)

const yazitipi = await readFile(
  new URL(
    '@expo-google-fonts/material-symbols/400Regular/MaterialSymbols_400Regular.ttf',
    paketler,
  ),
)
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

const kesilmis = await subsetFont(yazitipi, String.fromCodePoint(...Object.values(kodlar)), {
  targetFormat: 'truetype',
  noLayoutClosure: true,
  dropTables: ['GSUB', 'GPOS', 'GDEF'],
})

await writeFile(new URL('simgeler.ttf', hedef), kesilmis)
await writeFile(new URL('kodlar.json', hedef), `${JSON.stringify(kodlar, null, 2)}\n`)
console.log(`${Object.keys(kodlar).length} simge, ${kesilmis.length} bayt`)
