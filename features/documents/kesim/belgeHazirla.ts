import {
  belgeAlanlari,
  belgeIcerigi,
  type StokKaydi,
  stoktaBul,
  type Taslak,
  type TradeDocPayload,
} from '@/domain'
import { stoguOku } from '@/features/devices'
import { belgeMuhurle } from '@/features/keys'
import type { AcikKanal } from '@/features/records'
import { type DosyaYukleyici, fotolariYukle } from './dosyalar'
import type { OrtakGirdi } from './kesici'

type SecilenKayit = Pick<Taslak, 'stok' | 'kapaliKayit'>

/** What the shop has, where phones are traded that nobody has chosen from it. */
export const eldekilerGerekirse = async (
  kanal: AcikKanal,
  taslaklar: readonly SecilenKayit[],
): Promise<StokKaydi[]> =>
  taslaklar.every(({ stok, kapaliKayit }) => stok ?? kapaliKayit) ? [] : stoguOku(kanal)

interface Telefon {
  sorguId: string
  payload: TradeDocPayload
  eldekiler: readonly StokKaydi[]
}

/** Seals a phone's document, and what the shop keeps of person and phone apart from it. */
export function telefonMuhurle(
  { anahtarlik, isletmeId }: AcikKanal,
  { tur, stok, kapaliKayit }: Pick<Taslak, 'tur'> & SecilenKayit,
  { sorguId, payload, eldekiler }: Telefon,
) {
  const { device } = payload
  const eldeki = stok ?? kapaliKayit ?? stoktaBul(eldekiler, device)?.s
  // The server knows a phone by its first number. The shop may have entered it by the other one.
  const { imeiBidx = anahtarlik.imeiIndeks(device.imei1) } = eldeki ?? {}
  // A phone from stock has its record already. Unless the sale names that, it would stay there.
  const satilan = tur === 'sale' ? eldeki : undefined
  const belge = { payload, imeiBidx, cihazKaydi: !satilan }
  return {
    imeiBidx,
    deviceId: satilan?.id,
    ...belgeMuhurle(anahtarlik, isletmeId, sorguId, belge),
  }
}

/**
 * Makes a finished draft ready to be issued: stores its files and seals what names somebody. `govde` is all
 * that the server wants to have, for a document of its own or for one half of a trade-in.
 */
export async function belgeHazirla(
  kanal: AcikKanal,
  taslak: Taslak,
  { bugun, staffName, usdTry, legal }: OrtakGirdi,
  yukle: DosyaYukleyici['yukle'],
) {
  const { imza, kimlikFoto } = taslak
  const alanlar = belgeAlanlari(taslak, bugun, { usdTry, legal })
  const icerik = belgeIcerigi(taslak, bugun, staffName)
  if (!imza) throw new Error('taslak_eksik')
  const { lookupId: sorguId, idPhotoConsent } = alanlar
  const eldekiler = await eldekilerGerekirse(kanal, [taslak])

  // First, as it fails on a phone that may not write: nothing has gone up in vain then.
  const muhurlu = {
    keyVersion: kanal.anahtarlik.surum,
    ...telefonMuhurle(kanal, taslak, { sorguId, payload: icerik, eldekiler }),
  }

  const signatureFileId = await yukle(kanal, { sorguId, tur: 'imza', adres: imza })
  const idPhotoFileId =
    idPhotoConsent && kimlikFoto
      ? await yukle(kanal, { sorguId, tur: 'kimlik', adres: kimlikFoto })
      : undefined
  const photoFileIds = await fotolariYukle(kanal, taslak, sorguId, yukle)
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
