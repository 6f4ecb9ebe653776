import type { Browser, Page } from '@playwright/test'
import { YAKIN_FOTO } from '@/platform/fotoBoyu'
import { oturumAc, type TelefonKaydi, type Veritabani } from '@/server'

// What the measures share.

/** `npm test` only sees that each measure still works. */
export const KISA = process.env.KISA_OLCUM === '1'

export const adet = (tam: number) => (KISA ? Math.ceil(tam / 50) : tam)

/** The app as browsers load it. `ilkEkran` builds it, and the measures after that use what is there. */
export const UYGULAMA = process.env.UYGULAMA ?? 'dist/web'

export const ms = (deger: number) => `${deger.toFixed(deger < 10 ? 2 : 0)} ms`
export const yaz = (ad: string, deger: string) => console.log(`${ad.padEnd(64)} ${deger}`)

/** A phone that has stored this before the app starts. */
export async function telefonAc(tarayici: Browser, depo: Record<string, string>) {
  const telefon = await tarayici.newContext({ viewport: { width: 390, height: 844 } })
  await telefon.addInitScript((kayitlar) => Object.assign(localStorage, kayitlar), {
    'vr.kurulum': '0',
    'vr.tercih.tanitim': '1',
    ...depo,
  })
  return telefon
}

/** A phone whose user is signed in and may open the shop's records. */
export function girisliTelefon(
  tarayici: Browser,
  db: Veritabani,
  userId: string,
  { ad, deger }: TelefonKaydi,
) {
  return telefonAc(tarayici, {
    'vr.tercih.isletmeTanitimi': JSON.stringify([userId]),
    'vr.oturum.yenileme': oturumAc(db, userId, Date.now()).refreshToken,
    'vr.dizin': JSON.stringify([ad]),
    [`kati:${ad}`]: deger,
  })
}

/** A picture as phones send it of an ID card or a device. */
export function fotografYap(sayfa: Page) {
  return sayfa.evaluate(async ({ enUzun, kalite }) => {
    const tuval = new OffscreenCanvas(enUzun, (enUzun * 3) / 4)
    const cizim = tuval.getContext('2d') as OffscreenCanvasRenderingContext2D
    const resim = cizim.createImageData(tuval.width, tuval.height)
    for (let i = 0; i < resim.data.length; i++) {
      resim.data[i] = i % 4 === 3 ? 255 : 128 + 60 * Math.sin(i / 4001) + 40 * Math.random()
    }
    cizim.putImageData(resim, 0, 0)
    const dosya = await tuval.convertToBlob({ type: 'image/jpeg', quality: kalite })
    return [...new Uint8Array(await dosya.arrayBuffer())]
  }, YAKIN_FOTO)
}
