import { readFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { expect, it } from 'vitest'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { qrSvg } from './karekod'

/** Draws the code's strokes on white paper, a pixel for each unit. */
function kagitta(svg: string): ImageData {
  const KENAR = 8
  const boy = Number(/viewBox="0 0 (\d+)/.exec(svg)?.[1])
  const en = boy + 2 * KENAR
  const data = new Uint8ClampedArray(en * en * 4).fill(255)
  for (const [, x, y, uzunluk] of svg.matchAll(/M(\d+) (\d+)h(\d+)/g)) {
    for (const satir of [Number(y) - 1, Number(y)]) {
      const bas = ((satir + KENAR) * en + Number(x) + KENAR) * 4
      for (let i = 0; i < Number(uzunluk) * 4; i += 4) data.fill(0, bas + i, bas + i + 3)
    }
  }
  return { data, width: en, height: en, colorSpace: 'srgb' } as ImageData
}

it('draws a code that phones read', async () => {
  const cozucu = fileURLToPath(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm'))
  prepareZXingModule({ overrides: { wasmBinary: (await readFile(cozucu)).buffer as ArrayBuffer } })
  const adres = 'https://varnocu.example/sozlesme/id_photo_consent/12'
  const [okunan] = await readBarcodes(kagitta(String(qrSvg(adres))))
  expect(okunan?.text).toBe(adres)
})
