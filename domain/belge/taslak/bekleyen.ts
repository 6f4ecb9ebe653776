import { adimlar, SORGU_OMRU_MS } from './adimlar'
import type { Taslak } from './taslak'

// A draft that waits on the phone until it can be issued. Its pictures lie beside it, each a file.

export const KIMLIK_EKI = 'kimlik'
export const fotoEki = (sira: number) => `foto${sira}`

/** Takes the pictures out of a draft: their addresses, each under the name of its file. */
export function taslakAyir(taslak: Taslak): { taslak: Taslak; dosyalar: Record<string, string> } {
  const resimler = [
    ...taslak.fotolar.map((foto, sira) => [fotoEki(sira), foto] as const),
    [KIMLIK_EKI, taslak.kimlikFoto] as const,
  ]
  return {
    taslak: { ...taslak, fotolar: taslak.fotolar.map(() => null), kimlikFoto: null },
    dosyalar: Object.fromEntries(resimler.flatMap(([ad, adres]) => (adres ? [[ad, adres]] : []))),
  }
}

export function taslakBirlestir(
  taslak: Taslak,
  dosyalar: Readonly<Record<string, string | undefined>>,
): Taslak {
  return {
    ...taslak,
    fotolar: taslak.fotolar.map((_, sira) => dosyalar[fotoEki(sira)] ?? null),
    kimlikFoto: dosyalar[KIMLIK_EKI] ?? null,
  }
}

/**
 * The same for a record of several drafts. `adlandir` names each picture's file; the name stays in its
 * place.
 */
export function resimleriAyir<Kayit extends object>(
  kayit: Kayit,
  adlandir: (adres: string) => string,
): { kayit: Kayit; dosyalar: Record<string, string> } {
  const dosyalar: Record<string, string> = {}
  const kalan = resimleriDegistir(kayit, (adres) => {
    const ad = adlandir(adres)
    dosyalar[ad] = adres
    return ad
  })
  return { kayit: kalan, dosyalar }
}

export function resimleriBirlestir<Kayit extends object>(
  kayit: Kayit,
  dosyalar: Readonly<Record<string, string | undefined>>,
): Kayit {
  return resimleriDegistir(kayit, (ad) => dosyalar[ad] ?? null)
}

/** Puts something else in the place of every picture, in however many drafts there are. */
function resimleriDegistir<Kayit extends object>(
  kayit: Kayit,
  yerine: (resim: string) => string | null,
): Kayit {
  const degis = (resim: string | null) => resim && yerine(resim)
  const json = JSON.stringify(kayit, (alan, deger) => {
    if (alan === 'kimlikFoto') return degis(deger)
    return alan === 'fotolar' ? deger.map(degis) : deger
  })
  return JSON.parse(json)
}

/** Where a draft goes on: at its end, or at the IMEI step once the lookup is too old to issue it. */
export function devamNoktasi(
  taslak: Taslak,
  simdi: number,
): { taslak: Taslak; adim: number; imeiOnceden: boolean } {
  const sira = adimlar(taslak)
  const yas = taslak.imei && simdi - taslak.imei.zaman
  if (yas !== null && yas >= 0 && yas <= SORGU_OMRU_MS) {
    return { taslak, adim: sira.length - 1, imeiOnceden: true }
  }
  return { taslak: { ...taslak, imei: null }, adim: sira.indexOf('imei'), imeiOnceden: false }
}

/** Whether the server refused a document over its IMEI lookup, which is too old or has issued another. */
export function sorguYenilenmeli(kod: string): boolean {
  return kod === 'imei_sorgusu_eski' || kod === 'imei_sorgusu_kullanildi'
}
