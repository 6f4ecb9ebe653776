import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { type EkranYolu, ISLETME_DOSYALARI, MISAFIR_DOSYALARI, ROTALAR, rota } from './rotalar'

const KOK = new URL('../routes', import.meta.url).pathname
const DISINDAKILER = new Set(['baglanti.tsx', '+not-found.tsx', '+native-intent.ts'])

function yolu(dosya: string): string {
  const parcalar = dosya.replace(/\.tsx$/, '').split('/')
  return `/${parcalar.filter((parca) => parca !== 'index' && !parca.startsWith('(')).join('/')}`
}

it('has one route file for every row, which gives the gate its own path', () => {
  const dosyalar = readdirSync(KOK, { recursive: true, encoding: 'utf8' }).filter(
    (dosya) => /\.tsx?$/.test(dosya) && !dosya.endsWith('_layout.tsx') && !DISINDAKILER.has(dosya),
  )
  expect(dosyalar.map(yolu).sort()).toEqual(ROTALAR.map(({ yol }) => yol).sort())
  for (const dosya of dosyalar) {
    expect(readFileSync(`${KOK}/${dosya}`, 'utf8')).toContain(`<EkranKapisi yol="${yolu(dosya)}">`)
  }
  const bolumunki = (bolum: RegExp) =>
    dosyalar.filter((dosya) => bolum.test(dosya)).map((dosya) => `./${dosya}`)
  expect([...ISLETME_DOSYALARI].sort()).toEqual(bolumunki(/^\(sekmeler\)/).sort())
  expect([...MISAFIR_DOSYALARI].sort()).toEqual(bolumunki(/^\((hesap|misafir)\)\/(?!bul\/)/).sort())
})

it('refuses a path that is not in the table', () => {
  expect(rota('/kasa').izin).toEqual(['stock.sell'])
  expect(() => rota('/kasa/' as EkranYolu)).toThrow('Haritada olmayan yol: /kasa/')
})
