import type { Page } from '@playwright/test'
import bwipjs, { type RenderOptions } from 'bwip-js/node'

/** What an encoder draws: its name for the kind of code, and the text. */
type Kod = Pick<RenderOptions, 'bcid' | 'text'>

/** Puts a camera into the phone that sees whatever is held before it. Called before the app starts. */
export async function kameraTak(page: Page) {
  await page.addInitScript(() => {
    const tuval = Object.assign(document.createElement('canvas'), { width: 640, height: 480 })
    const cizim = tuval.getContext('2d')
    const resim = new Image()
    setInterval(() => {
      if (!cizim) return
      cizim.fillStyle = '#d8d8d8'
      cizim.fillRect(0, 0, tuval.width, tuval.height)
      if (resim.width) cizim.drawImage(resim, 320 - resim.width / 2, 240 - resim.height / 2)
    }, 50)
    navigator.mediaDevices.getUserMedia = async () => tuval.captureStream(20)
    Object.assign(globalThis, {
      kamerayaTut: (adres: string) => {
        resim.src = adres
      },
    })
  })
}

/** Holds a printed code before the camera. */
export async function kamerayaTut(page: Page, kod: Kod) {
  const resim = await bwipjs.toBuffer({ ...kod, scale: 2, padding: 10, backgroundcolor: 'FFFFFF' })
  await page.evaluate(
    (adres) => {
      const { kamerayaTut } = globalThis as unknown as { kamerayaTut: (adres: string) => void }
      kamerayaTut(adres)
    },
    `data:image/png;base64,${resim.toString('base64')}`,
  )
}

/** Reads the security code in a site's picture, as a person does. */
export async function resimdekiKod(page: Page, testID: string): Promise<string> {
  const adres = (await page.getByTestId(testID).locator('img').getAttribute('src')) ?? ''
  const svg = Buffer.from(adres.slice(adres.indexOf(',') + 1), 'base64').toString()
  return Array.from(svg.matchAll(/>(\w)<\/text>/g), ([, harf]) => harf).join('')
}
