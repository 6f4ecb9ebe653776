import { belgeAdlari, belgeSil, belgeTasi, belgeYaz } from '@/platform/dosya'

// The files of waiting records: a body each, and its attachments. A write lays all of them down under
// passing names; then the new body gets a name that says so, and with it the record is saved. Whoever
// looks after the record next finishes the moves, so none is ever half old and half new.

const GECICI = '.gecici'
const TAMAM = '.tamam'

export const govdeAdi = (id: string) => `${id}.kayit.bin`
export const ekAdi = (id: string, ad: string) => `${id}.ek-${ad}.bin`

/** An attachment of a record. */
export interface Ek {
  /** Asked for when its turn comes: all of them together may be more than a phone can hold. */
  oku: () => Promise<Uint8Array>
  /** No other content ever has its name. So where it lies already, it stays. */
  degismez?: boolean
}

const kayitNo = (dosya: string) => dosya.split('.', 1)[0] ?? ''

/** The ids of all records that have a file in the folder, whole or not. */
export async function kayitNolari(klasor: string): Promise<string[]> {
  return [...new Set((await belgeAdlari(klasor)).map(kayitNo))]
}

async function dosyalari(klasor: string, id: string): Promise<string[]> {
  return (await belgeAdlari(klasor)).filter((ad) => kayitNo(ad) === id)
}

/** Finishes a write that was cut short, or takes it back. Gives the record's files. */
export async function toparla(klasor: string, id: string): Promise<string[]> {
  const adlar = await dosyalari(klasor, id)
  const tamam = govdeAdi(id) + TAMAM
  const saklandi = adlar.includes(tamam)
  const geciciler = adlar.filter((ad) => ad.endsWith(GECICI))
  for (const ad of geciciler) {
    if (saklandi) await belgeTasi(klasor, ad, ad.slice(0, -GECICI.length))
    else await belgeSil(klasor, ad)
  }
  if (saklandi) await belgeTasi(klasor, tamam, govdeAdi(id))
  return saklandi || geciciler.length > 0 ? dosyalari(klasor, id) : adlar
}

/** Saves a record in place of an earlier one of that id. When this fails, the earlier one stands. */
export async function kayitYaz(
  klasor: string,
  id: string,
  govde: Uint8Array,
  ekler: readonly (Ek & { ad: string })[],
): Promise<void> {
  const yatanlar = await toparla(klasor, id)
  const gecici = govdeAdi(id) + GECICI
  try {
    for (const { ad, oku, degismez } of ekler) {
      if (degismez && yatanlar.includes(ekAdi(id, ad))) continue
      await belgeYaz(klasor, ekAdi(id, ad) + GECICI, await oku())
    }
    await belgeYaz(klasor, gecici, govde)
    await belgeTasi(klasor, gecici, govdeAdi(id) + TAMAM)
  } catch (hata) {
    // A full disk needs the room.
    await toparla(klasor, id).catch(() => {})
    throw hata
  }
  // The record is saved. What fails from here on is made up for later.
  const ekAdlari = ekler.map(({ ad }) => ad)
  await toparla(klasor, id)
    .then((adlar) => fazlalariSil(klasor, id, adlar, ekAdlari))
    .catch(() => {})
}

/** Of the record's files, deletes those that its body doesn't name. */
export async function fazlalariSil(
  klasor: string,
  id: string,
  adlar: readonly string[],
  ekler: readonly string[],
): Promise<void> {
  const kalacaklar = [govdeAdi(id), ...ekler.map((ad) => ekAdi(id, ad))]
  for (const ad of adlar) if (!kalacaklar.includes(ad)) await belgeSil(klasor, ad)
}

export async function kayitSil(klasor: string, id: string): Promise<void> {
  const adlar = await dosyalari(klasor, id)
  // The newer body last: until then the record stands whole.
  const govdeler = [govdeAdi(id), govdeAdi(id) + TAMAM].filter((ad) => adlar.includes(ad))
  for (const ad of govdeler) await belgeSil(klasor, ad)
  // Without a body there is no record, and a listing takes what can't be deleted now.
  const kalanlar = adlar.filter((ad) => !govdeler.includes(ad))
  for (const ad of kalanlar) await belgeSil(klasor, ad).catch(() => {})
}
