/** Everything that leads out of the app to a page, a call or a message. */
import * as Linking from 'expo-linking'
import * as WebBrowser from 'expo-web-browser'
import { disAdresiDenetle, WEB_ADRESI } from './disAdres'
import { disarida, ortuKalkinca } from './ortu'

type TarayiciSecenekleri = {
  /** As a sheet over the screen and without the reader mode, as forms need it. */
  form?: boolean
}

/** "success" when the provider sent the user back; `url` then holds the return address. */
export type GirisSonucu = { type: 'success'; url: string } | { type: 'cancel' }

/** Opens an address outside the app: a page, a call, a message. Fails when nothing can open it. */
export async function disariAc(adres: string): Promise<void> {
  disAdresiDenetle(adres)
  await ortuKalkinca(() => Linking.openURL(adres))
}

/** The app's own page in the system settings. */
export function ayarlariAc(): Promise<void> {
  return ortuKalkinca(Linking.openSettings)
}

/** Opens a page in the in-app browser; ends when the browser closes. */
export async function tarayiciAc(adres: string, { form }: TarayiciSecenekleri = {}): Promise<void> {
  disAdresiDenetle(adres, WEB_ADRESI)
  await disarida(() =>
    WebBrowser.openBrowserAsync(adres, {
      createTask: false,
      ...(form && {
        readerMode: false,
        presentationStyle: WebBrowser.WebBrowserPresentationStyle.PAGE_SHEET,
      }),
    }),
  )
}

/** Opens a provider's sign-in page and waits until it leads back to the return address. */
export async function girisOturumu(adres: string, donus: string): Promise<GirisSonucu> {
  disAdresiDenetle(adres, WEB_ADRESI)
  const sonuc = await disarida(() =>
    WebBrowser.openAuthSessionAsync(adres, donus, { createTask: false }),
  )
  return 'url' in sonuc ? { type: 'success', url: sonuc.url } : { type: 'cancel' }
}
