import {
  type BelgeDosyaTuru,
  belgeAlanlari,
  belgeIcerigi,
  type MetinSurumleri,
  type Taslak,
  type TopluDosyaTuru,
} from '@/domain'
import { baytOku, belgeMuhurle, sifreliYukle, topluSifreliYukle } from '@/features/keys'
import type { KesimOrtami } from './hat'

export interface KesimGirdisi {
  taslak: Taslak
  /** The day in Istanbul, as "2026-03-17". */
  bugun: string
  usdTry: string
  /** The versions of the legal texts that the person was shown. */
  legal: MetinSurumleri
  staffName: string | null
}

/** A file is sealed for its document, which is known by its lookup, or for a whole batch. */
type Dosya = { adres: string } & (
  | {
      sorguId: string
      tur: BelgeDosyaTuru /** Its place among others of its kind. */
      yer?: number
    }
  | { batchId: string; tur: TopluDosyaTuru }
)

/** Stores files sealed and gives their ids. What went up once doesn't go up again. */
export function dosyaYukleyici() {
  const yuklenenler = new Map<string, string>()
  return async ({ api, anahtarlik, isletmeId }: KesimOrtami, dosya: Dosya): Promise<string> => {
    const ayniDosya = JSON.stringify(dosya)
    const eski = yuklenenler.get(ayniDosya)
    if (eski) return eski
    const bayt = await baytOku(dosya.adres)
    const id =
      'batchId' in dosya
        ? await topluSifreliYukle(api, anahtarlik, isletmeId, dosya.batchId, dosya.tur, bayt)
        : await sifreliYukle(api, anahtarlik, isletmeId, dosya.sorguId, dosya.tur, bayt)
    yuklenenler.set(ayniDosya, id)
    return id
  }
}

type DosyaYukle = ReturnType<typeof dosyaYukleyici>

/**
 * Makes a finished draft ready to be issued: stores its files and seals what names somebody. `govde` is all
 * that the server wants to have, for a document of its own or for one half of a trade-in.
 */
export async function belgeHazirla(
  ortam: KesimOrtami,
  { taslak, bugun, staffName, usdTry, legal }: KesimGirdisi,
  yukle: DosyaYukle,
) {
  const { anahtarlik, isletmeId } = ortam
  const { imza, kimlikFoto, fotolar, stok } = taslak
  const alanlar = belgeAlanlari(taslak, bugun, { usdTry, legal })
  const icerik = belgeIcerigi(taslak, bugun, staffName)
  if (!imza) throw new Error('taslak_eksik')
  const { lookupId: sorguId, idPhotoConsent } = alanlar

  // First, as it fails on a phone that may not write: nothing has gone up in vain then.
  const imeiBidx = stok?.imeiBidx ?? anahtarlik.imeiIndeks(icerik.device.imei1)
  const muhurlu = {
    keyVersion: anahtarlik.surum,
    imeiBidx,
    ...belgeMuhurle(anahtarlik, isletmeId, sorguId, {
      payload: icerik,
      imeiBidx,
      cihazKaydi: !stok,
    }),
  }

  const signatureFileId = await yukle(ortam, { sorguId, tur: 'imza', adres: imza })
  const idPhotoFileId =
    idPhotoConsent && kimlikFoto
      ? await yukle(ortam, { sorguId, tur: 'kimlik', adres: kimlikFoto })
      : undefined
  const photoFileIds: string[] = []
  for (const [yer, adres] of fotolar.entries()) {
    if (adres) photoFileIds.push(await yukle(ortam, { sorguId, tur: 'foto', yer, adres }))
  }
  return {
    govde: {
      ...alanlar,
      ...muhurlu,
      signatureFileId,
      ...(idPhotoFileId && { idPhotoFileId }),
      photoFileIds,
    },
    icerik,
  }
}
