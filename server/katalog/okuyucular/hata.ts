type SayfaKaynagi = 'fiyat' | 'vatan' | 'mediamarkt' | 'apple' | 'samsung' | 'gsmarena'

/** A page that doesn't look as its reader knows it. Nothing of such a page is taken. */
export class KaynakBicimHatasi extends Error {
  constructor(
    readonly kaynak: SayfaKaynagi,
    mesaj: string,
  ) {
    super(`${kaynak}: ${mesaj}`)
    this.name = 'KaynakBicimHatasi'
  }
}
