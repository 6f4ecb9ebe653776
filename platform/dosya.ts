/** Files of the app: temporary ones, and those that its documents folder keeps. */
import { Directory, File, Paths } from 'expo-file-system'

/** Reads the file at a local address, as pickers and the camera give it. */
export function dosyaOku(adres: string): Promise<Uint8Array> {
  return new File(adres).bytes()
}

export async function dosyaSil(adres: string): Promise<void> {
  const dosya = new File(adres)
  if (dosya.exists) dosya.delete()
}

/**
 * Deletes the copy that the camera or a picker has left in the cache folder. Anything elsewhere is the
 * user's own.
 */
export async function secimiSil(adres: string): Promise<void> {
  if (adres.startsWith(Paths.cache.uri)) await dosyaSil(adres)
}

async function yaz(dosya: File, bayt: Uint8Array): Promise<string> {
  dosya.create({ intermediates: true, overwrite: true })
  await dosya.write(bayt)
  // On a full disk Android writes what fits, and says nothing.
  if (dosya.size !== bayt.length) throw new Error('dosya_yarim')
  return dosya.uri
}

/** Writes a temporary file of that name and gives its address. */
export function geciciYaz(ad: string, bayt: Uint8Array): Promise<string> {
  // Record numbers may hold a slash, which would name a folder.
  return yaz(new File(Paths.cache, ad.replaceAll('/', '-')), bayt)
}

const belge = (klasor: string, ad: string) => new File(Paths.document, klasor, ad)

/** Names of the files in a folder of the documents folder; none when it doesn't exist. */
export async function belgeAdlari(klasor: string): Promise<string[]> {
  const dizin = new Directory(Paths.document, klasor)
  if (!dizin.exists) return []
  return dizin.list().flatMap((girdi) => (girdi instanceof File ? [girdi.name] : []))
}

export async function belgeOku(klasor: string, ad: string): Promise<Uint8Array | null> {
  const dosya = belge(klasor, ad)
  return dosya.exists ? dosya.bytes() : null
}

export async function belgeYaz(klasor: string, ad: string, bayt: Uint8Array): Promise<void> {
  await yaz(belge(klasor, ad), bayt)
}

export async function belgeSil(klasor: string, ad: string): Promise<void> {
  await dosyaSil(belge(klasor, ad).uri)
}

/**
 * Gives a file another name, in place of the file that has it. Cut short, this may leave no file under
 * that name, but then the old one is still there.
 */
export async function belgeTasi(klasor: string, eski: string, yeni: string): Promise<void> {
  await belge(klasor, eski).move(belge(klasor, yeni), { overwrite: true })
}
