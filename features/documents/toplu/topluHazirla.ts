import {
  satirAlanlari,
  satirIcerigi,
  type TopluSatir,
  type TopluTaslak,
  type TradeBatchPayload,
  topluIcerik,
  topluOrtakAlanlar,
} from '@/domain'
import { belgeMuhurle, topluMuhurle } from '@/features/keys'
import { aralikli } from '@/features/records'
import type { dosyaYukleyici, KesimGirdisi } from '../kesim/belgeHazirla'
import type { KesimOrtami } from '../kesim/hat'

export interface TopluGirdisi extends Omit<KesimGirdisi, 'taslak'> {
  toplu: TopluTaslak
}

interface Secenekler {
  batchId: string
  yukle: ReturnType<typeof dosyaYukleyici>
  /** Hears how far it has got. */
  asama: (asama: string) => void
}

export const topluGirdiIcerigi = ({ toplu, bugun, staffName }: TopluGirdisi) =>
  topluIcerik(toplu, bugun, staffName)

/** Seals what names somebody, stores the files, and gives all that the server wants to have. */
export async function topluHazirla(
  ortam: KesimOrtami,
  girdi: TopluGirdisi,
  { batchId, yukle, asama }: Secenekler,
) {
  const { anahtarlik, isletmeId } = ortam
  const { toplu, bugun, usdTry, legal } = girdi
  const { imza, kimlikFoto } = toplu.ortak
  if (!imza) throw new Error('taslak_eksik')
  const { party, ...alanlar } = topluOrtakAlanlar(toplu, bugun, legal)
  const icerik = topluGirdiIcerigi(girdi)

  // First, as it fails on a phone that may not write: nothing has gone up in vain then.
  const muhurlu = {
    keyVersion: anahtarlik.surum,
    batchEnc: topluMuhurle(anahtarlik, isletmeId, batchId, icerik),
  }
  const satirlar = await aralikli(toplu.satirlar, (satir) => ({
    fotolar: satir.t.fotolar,
    duz: satirAlanlari(satir, toplu, bugun, { usdTry, legal }),
    ...satirMuhurle(ortam, satir, icerik),
  }))

  asama('İmza şifreleniyor')
  const signatureFileId = await yukle(ortam, { batchId, tur: 'imza', adres: imza })
  const idPhotoFileId =
    alanlar.idPhotoConsent && kimlikFoto
      ? await yukle(ortam, { batchId, tur: 'kimlik', adres: kimlikFoto })
      : undefined

  const lines = []
  for (const [sira, { fotolar, duz, satir }] of satirlar.entries()) {
    asama(`${sira + 1} / ${satirlar.length} cihaz şifreleniyor`)
    const photoFileIds: string[] = []
    for (const [yer, adres] of fotolar.entries()) {
      const foto = { sorguId: duz.lookupId, tur: 'foto', yer } as const
      if (adres) photoFileIds.push(await yukle(ortam, { ...foto, adres }))
    }
    lines.push({ ...duz, ...satir, photoFileIds })
  }
  return {
    ...alanlar,
    ...muhurlu,
    // Sealed with each line, and the same person every time.
    ...satirlar[0]?.kisi,
    batchId,
    usdTry,
    signatureFileId,
    idPhotoFileId,
    lines,
  }
}

function satirMuhurle(
  { anahtarlik, isletmeId }: KesimOrtami,
  satir: TopluSatir,
  icerik: TradeBatchPayload,
) {
  const { stok, imei } = satir.t
  const payload = satirIcerigi(satir, icerik)
  const imeiBidx = stok?.imeiBidx ?? anahtarlik.imeiIndeks(payload.device.imei1)
  const belge = { payload, imeiBidx, cihazKaydi: !stok }
  const { docEnc, deviceEnc, ...kisi } = belgeMuhurle(
    anahtarlik,
    isletmeId,
    imei?.lookup.lookupId ?? '',
    belge,
  )
  return { satir: { imeiBidx, docEnc, deviceEnc }, kisi }
}
