import { expect, type Page } from '@playwright/test'
import { imzala } from './imza'

// Steps that every document's form has.

/** Screens beneath the one in front keep theirs. */
export const gorunen = (page: Page, ad: string | RegExp) =>
  page.getByTestId(ad).filter({ visible: true })

export const dugme = (page: Page, ad: string) => gorunen(page, ad).click()

export async function ileri(page: Page, adim: string) {
  await dugme(page, 'adim-ileri')
  await expect(gorunen(page, 'adim-baslik')).toHaveText(adim)
}

/** Steps back as far as that one, one tap after the other. */
export async function adimaDon(page: Page, adim: string) {
  const baslik = gorunen(page, 'adim-baslik')
  for (let su = await baslik.innerText(); su !== adim; su = await baslik.innerText()) {
    await dugme(page, 'adim-geri')
    await expect(baslik).not.toHaveText(su)
  }
}

/** Somebody who shares neither number nor address, up to the notice that was shown to them. */
export async function kisiyiYaz(page: Page, { ad, telefon }: { ad: string; telefon: string }) {
  await gorunen(page, 'kisi-ad').fill(ad)
  await dugme(page, 'kisi-tc-yok')
  await gorunen(page, 'kisi-dogum').fill('05.03.1990')
  await gorunen(page, 'kisi-tel').fill(telefon)
  await dugme(page, 'kisi-adres-paylasmadi')
  await ileri(page, 'Aydınlatma')
  await dugme(page, 'aydinlatma')
}

/** A phone that the shop takes in, from its lookup up to the step of its invoice. */
export async function alinaniYaz(page: Page, form: 'belge' | 'takas-alim', imei: string) {
  await ileri(page, 'IMEI kontrolü')
  await gorunen(page, `${form}-imei-1`).fill(imei)
  await dugme(page, `${form}-imei-sorgula`)
  await dugme(page, `${form}-edevlet-import_registered`)
  await ileri(page, 'Cihaz bilgileri')
  await dugme(page, 'ekran-9')
  await dugme(page, 'govde-8')
  await ileri(page, 'Kontrol listesi')
  await dugme(page, 'kontrol-account_signed_out')
  await dugme(page, 'kontrol-frp_off')
  await ileri(page, 'Fatura')
}

/** The last step, up to the button that issues the document. */
export async function imzalat(page: Page) {
  await dugme(page, 'beyan')
  await imzala(page)
  await dugme(page, 'personel-onay')
}
