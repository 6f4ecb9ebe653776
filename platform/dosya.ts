/** Files of the app: temporary ones, and those that its documents folder keeps. */
import { Directory, File, Paths } from 'expo-file-system'

/** Reads the file at a local address, as pickers and the camera give it. */
export function dosyaOku(adres: string): Promise<Uint8Array> {
  return new File(adres).bytes()
}

/** In bytes. Pickers tell that of the original, whatever they made of it. */
export async function dosyaBoyu(adres: string): Promise<number> {
  return new File(adres).size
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

/** Where the camera, the pickers, changed pictures and the printing of PDFs put their files. */
const GECICI_KLASORLER = ['Camera', 'DocumentPicker', 'ImageManipulator', 'ImagePicker', 'Print']

/**
 * Deletes the files that an earlier run of the app has left behind, photos of ID cards among them. For the
 * start only: an open form still needs its own. A photo that was taken after `fotodanSonra` stays.
 */
export async function kalanSecimleriSil(fotodanSonra?: number): Promise<void> {
  const kalan = fotodanSonra === undefined ? null : sonCekilen(fotodanSonra)
  for (const ad of GECICI_KLASORLER) {
    const klasor = new Directory(Paths.cache, ad)
    if (!klasor.exists) continue
    for (const girdi of klasor.list()) if (girdi.uri !== kalan) girdi.delete()
  }
}

/** The newest photo that the camera has written since then, whether anybody was there to take it or not. */
export function sonCekilen(zamandan: number): string | null {
  const klasor = new Directory(Paths.cache, 'ImagePicker')
  if (!klasor.exists) return null
  const [son] = klasor
    .list()
    .filter((girdi) => girdi instanceof File)
    // The file is there, empty, before the camera opens.
    .filter(({ size, lastModified }) => size > 0 && (lastModified ?? 0) >= zamandan)
    .sort((a, b) => (b.lastModified ?? 0) - (a.lastModified ?? 0))
  return son?.uri ?? null
}

async function yaz(dosya: File, bayt: Uint8Array): Promise<string> {
  try {
    dosya.create({ intermediates: true, overwrite: true })
    await dosya.write(bayt)
    // On a full disk Android writes what fits, and says nothing.
    if (dosya.size !== bayt.length) throw new Error('dosya_yarim')
    return dosya.uri
  } catch (hata) {
    if (dosya.exists) dosya.delete()
    throw hata
  }
}

// --- Files on their way to another app

const paylasilanlar = () => new Directory(Paths.cache, 'paylasilan')

/** What another app hasn't read an hour after it was chosen, it never will. */
const OKUMA_SINIRI_MS = 3_600_000

/** Writes a file of that name for another app to read, and gives its address. */
export function paylasilanYaz(ad: string, bayt: Uint8Array): Promise<string> {
  // Another file of that name may still be on its way.
  return yaz(new File(paylasilanlar(), String(Date.now()), ad), bayt)
}

/** Deletes the files that other apps have had time to read. */
export async function paylasilanlariSil(): Promise<void> {
  const klasor = paylasilanlar()
  if (!klasor.exists) return
  for (const girdi of klasor.list()) {
    if (!(Math.abs(Date.now() - Number(girdi.name)) < OKUMA_SINIRI_MS)) girdi.delete()
  }
}

// --- Documents folder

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

/** When it was written, in milliseconds; now where the phone can't tell. */
export async function belgeZamani(klasor: string, ad: string): Promise<number> {
  return belge(klasor, ad).lastModified ?? Date.now()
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
