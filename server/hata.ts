export interface AlanHatasi {
  path: string
  message: string
}

/** A refusal as the app reads it: a status, a stable code and a whole sentence for the user. */
export class SunucuHatasi extends Error {
  /** True when the refused request's own writes must stay, e.g. the count of wrong codes. */
  yazilanKalsin = false

  constructor(
    readonly durum: 400 | 401 | 403 | 404 | 409 | 413 | 415 | 429 | 500 | 503,
    readonly kod: string,
    mesaj: string,
    readonly alanlar: AlanHatasi[] = [],
  ) {
    super(mesaj)
    this.name = 'SunucuHatasi'
  }

  yazilanlarla(): this {
    this.yazilanKalsin = true
    return this
  }
}

export const alanHatasi = (path: string, message: string) =>
  new SunucuHatasi(400, 'gecersiz', message, [{ path, message }])

export const bulunamadi = (mesaj = 'Kayıt bulunamadı.') =>
  new SunucuHatasi(404, 'bulunamadi', mesaj)

export const yetkisiz = (mesaj: string) => new SunucuHatasi(403, 'yetki_yok', mesaj)

export const cakisma = (kod: string, mesaj: string) => new SunucuHatasi(409, kod, mesaj)
