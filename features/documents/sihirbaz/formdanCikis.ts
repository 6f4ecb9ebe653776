/** What `useKesim` tells of a form. */
type Kesim = Readonly<Record<'kaybolur' | 'kesiliyor' | 'birakilir' | 'saklandi', boolean>>

/** How the steps of a form may be left that issues a document with the last of them, `imza`. */
export const formdanCikis = (kesim: Kesim, baslik: string, imza: string) => ({
  birakmaSorusu: kesim.kaybolur
    ? { baslik, metin: 'Girdiğiniz bilgiler kaydedilmez.', eylem: 'Çık', vazgec: 'Kal' }
    : undefined,
  gonderiliyor: kesim.kesiliyor,
  serbest: (adim: string) => kesim.birakilir || (adim === imza && kesim.saklandi),
})
