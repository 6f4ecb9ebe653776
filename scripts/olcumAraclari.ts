import type { Browser } from '@playwright/test'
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
