/** Files on their way: between the phone and the server always sealed, out of the app as they are. */
import { type AadParts, b64, buildAad } from '@/crypto'
import {
  type BelgeDosyaTuru,
  batchFileAad,
  docFileAad,
  type Kimlik,
  type TopluDosyaTuru,
} from '@/domain'
import { dosyaOku, dosyaSil, paylasilanlariSil, paylasilanYaz } from '@/platform/dosya'
import { ortuKalkinca } from '@/platform/ortu'
import { KAPANINCA_OKUNMUS } from '@/platform/paylasim'
import { birKez, type Istemci, yol } from '@/session'
import type { Anahtarlik } from './anahtarlik'
import { belgeAc } from './belgeMuhru'
import { Disari } from './kilit/disari'

const VERI_ISARETI = 'base64,'

/** An address that holds the bytes itself, to show an opened image. */
export function veriAdresi(mime: string, bayt: Uint8Array): string {
  return `data:${mime};${VERI_ISARETI}${b64.enc(bayt)}`
}

function veriAdresindenBayt(adres: string): Uint8Array {
  const isaret = adres.indexOf(VERI_ISARETI)
  if (isaret < 0) throw new Error('veri_adresi')
  return b64.dec(adres.slice(isaret + VERI_ISARETI.length))
}

/** Reads what a picked photo, a camera file or a data address holds. */
export async function baytOku(adres: string): Promise<Uint8Array> {
  return adres.startsWith('data:') ? veriAdresindenBayt(adres) : dosyaOku(adres)
}

/** Apple names file types in its own way. */
const TIP_KIMLIKLERI: Record<string, string> = {
  'application/pdf': 'com.adobe.pdf',
  'text/csv': 'public.comma-separated-values-text',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet':
    'org.openxmlformats.spreadsheetml.sheet',
}

let sira: Promise<unknown> = Promise.resolve()

/**
 * Hands bytes over to another app as a file of that name; ends when the share sheet closes. Phones show one
 * sheet at a time, so another file waits until then.
 */
export function paylas(ad: string, bayt: Uint8Array, mime: string): Promise<void> {
  // Beneath the app lock nothing readable is written yet.
  const paylasim = sira.then(() => ortuKalkinca(() => dosyaVer(ad, bayt, mime)))
  sira = paylasim.catch(() => {})
  return paylasim
}

async function dosyaVer(ad: string, bayt: Uint8Array, mime: string): Promise<void> {
  await paylasilanlariSil().catch(() => {})
  // Record numbers may hold a separator, which would name a folder.
  const baslik = ad.replace(/[/\\]/g, '-')
  const adres = await paylasilanYaz(baslik, bayt)
  try {
    await Disari.dosyaPaylas(adres, { mime, tipKimligi: TIP_KIMLIKLERI[mime], baslik })
  } catch (hata) {
    await dosyaSil(adres)
    throw hata
  }
  if (KAPANINCA_OKUNMUS) await dosyaSil(adres)
}

/** Seals a document's file and stores it. Gives the id that the document's body then names. */
export async function sifreliYukle(
  api: Istemci,
  anahtarlik: Anahtarlik,
  isletmeId: string,
  sorguId: string,
  tur: BelgeDosyaTuru,
  bayt: Uint8Array,
): Promise<string> {
  return yukle(api, anahtarlik, isletmeId, docFileAad(isletmeId, sorguId, tur), bayt, tur)
}

export async function topluSifreliYukle(
  api: Istemci,
  anahtarlik: Anahtarlik,
  isletmeId: string,
  topluId: string,
  tur: TopluDosyaTuru,
  bayt: Uint8Array,
): Promise<string> {
  return yukle(api, anahtarlik, isletmeId, batchFileAad(isletmeId, topluId, tur), bayt, tur)
}

/** The signature that was sent last, sealed, by its file's id: the page to be printed next needn't fetch it. */
let sonImza: readonly [dosyaId: string, sifreli: Uint8Array] | undefined

async function yukle(
  api: Istemci,
  anahtarlik: Anahtarlik,
  isletmeId: string,
  yer: AadParts,
  bayt: Uint8Array,
  tur: BelgeDosyaTuru | TopluDosyaTuru,
): Promise<string> {
  const sifreli = anahtarlik.dosyaMuhurle(buildAad(yer), bayt)
  const { id } = await birKez(() => api.yukle<Kimlik>(yol`/shops/${isletmeId}/files`, sifreli))
  if (tur === 'imza') sonImza = [id, sifreli]
  return id
}

/** A file as it lies at the server, sealed. */
async function sifreliOku(
  api: Istemci,
  adres: string,
  dosyaId: string,
  birakilir?: AbortSignal,
): Promise<Uint8Array> {
  if (sonImza?.[0] === dosyaId) return sonImza[1]
  return api.get<Uint8Array>(adres, { birakilir })
}

/** A document that the server has emptied keeps no `lookupId`, and its files can't be opened. */
export async function belgeDosyasi(
  api: Istemci,
  anahtarlik: Anahtarlik,
  isletmeId: string,
  belge: { id: string; lookupId?: string | null; encPayload?: string | null },
  dosyaId: string,
  tur: BelgeDosyaTuru,
  birakilir?: AbortSignal,
): Promise<Uint8Array> {
  const { lookupId, encPayload } = belge
  if (!lookupId) throw new Error('belge_imha')
  const { photoLookupId = lookupId } =
    tur === 'foto' && encPayload ? belgeAc(anahtarlik, isletmeId, lookupId, encPayload) : {}
  const adres = yol`/shops/${isletmeId}/documents/${belge.id}/files/${dosyaId}`
  const sifreli = await sifreliOku(api, adres, dosyaId, birakilir)
  return anahtarlik.dosyaAc(buildAad(docFileAad(isletmeId, photoLookupId, tur)), sifreli)
}

/** Device photos of a batch belong to their own line of it. */
type TopluDosya = { tur: TopluDosyaTuru } | { tur: 'foto'; lookupId: string }

export async function topluDosyasi(
  api: Istemci,
  anahtarlik: Anahtarlik,
  isletmeId: string,
  topluId: string,
  dosyaId: string,
  dosya: TopluDosya,
  birakilir?: AbortSignal,
): Promise<Uint8Array> {
  const adres = yol`/shops/${isletmeId}/document-batches/${topluId}/files/${dosyaId}`
  const sifreli = await sifreliOku(api, adres, dosyaId, birakilir)
  const yer =
    dosya.tur === 'foto'
      ? docFileAad(isletmeId, dosya.lookupId, 'foto')
      : batchFileAad(isletmeId, topluId, dosya.tur)
  return anahtarlik.dosyaAc(buildAad(yer), sifreli)
}

/** Stores a document's PDF; gives the document as it then is. */
export async function pdfYukle<Belge>(
  api: Istemci,
  anahtarlik: Anahtarlik,
  isletmeId: string,
  belgeId: string,
  sorguId: string,
  pdf: Uint8Array,
): Promise<Belge> {
  return api.yukle(
    yol`/shops/${isletmeId}/documents/${belgeId}/pdf`,
    anahtarlik.dosyaMuhurle(buildAad(docFileAad(isletmeId, sorguId, 'pdf')), pdf),
  )
}

export async function topluPdfYukle<Toplu>(
  api: Istemci,
  anahtarlik: Anahtarlik,
  isletmeId: string,
  topluId: string,
  pdf: Uint8Array,
): Promise<Toplu> {
  return api.yukle(
    yol`/shops/${isletmeId}/document-batches/${topluId}/pdf`,
    anahtarlik.dosyaMuhurle(buildAad(batchFileAad(isletmeId, topluId, 'pdf')), pdf),
  )
}
