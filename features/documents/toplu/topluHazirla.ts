import { satirAlanlari, satirIcerigi, topluIcerik, topluOrtakAlanlar } from '@/domain'
import { topluMuhurle } from '@/features/keys'
import type { AcikKanal } from '@/features/records'
import { aralikli } from '@/session'
import { eldekilerGerekirse, telefonMuhurle } from '../kesim/belgeHazirla'
import { fotolariYukle } from '../kesim/dosyalar'
import type { HazirlamaAraci, KesimGirdisi } from '../kesim/kesici'
import type { TopluForm } from './topluTuru'

/** Seals what names somebody, stores the files, and gives all that the server wants to have. */
export async function topluHazirla(
  kanal: AcikKanal,
  { form: { batchId, toplu }, bugun, usdTry, legal, staffName }: KesimGirdisi<TopluForm>,
  { dosyalar: { yukle, fotoSorgusu }, asama }: HazirlamaAraci,
) {
  const { anahtarlik, isletmeId } = kanal
  const { imza, kimlikFoto } = toplu.ortak
  if (!imza) throw new Error('taslak_eksik')
  const { party, ...alanlar } = topluOrtakAlanlar(toplu, bugun, legal)
  const icerik = topluIcerik(toplu, bugun, staffName)

  // First, as it fails on a phone that may not write: nothing has gone up in vain then.
  const muhurlu = {
    keyVersion: anahtarlik.surum,
    batchEnc: topluMuhurle(anahtarlik, isletmeId, batchId, icerik),
  }
  const taslaklar = toplu.satirlar.map(({ t }) => t)
  const eldekiler = await eldekilerGerekirse(kanal, taslaklar)
  const satirlar = await aralikli(toplu.satirlar, (satir) => {
    const duz = satirAlanlari(satir, toplu, bugun, { usdTry, legal })
    const { lookupId: sorguId } = duz
    const photoLookupId = fotoSorgusu(satir.id, sorguId)
    const payload = {
      ...satirIcerigi(satir, icerik),
      ...(photoLookupId !== sorguId && satir.t.fotolar.some(Boolean) && { photoLookupId }),
    }
    const muhurlu = telefonMuhurle(kanal, satir.t, { sorguId, payload, eldekiler })
    const { imeiBidx, deviceId, docEnc, deviceEnc, ...kisi } = muhurlu
    const govde = { ...duz, imeiBidx, deviceId, docEnc, deviceEnc }
    return { t: satir.t, photoLookupId, govde, kisi }
  })

  asama('İmza şifreleniyor')
  const signatureFileId = await yukle(kanal, { batchId, tur: 'imza', adres: imza })
  const idPhotoFileId =
    alanlar.idPhotoConsent && kimlikFoto
      ? await yukle(kanal, { batchId, tur: 'kimlik', adres: kimlikFoto })
      : undefined

  const lines = []
  for (const [sira, { t, photoLookupId, govde }] of satirlar.entries()) {
    asama(`${sira + 1} / ${satirlar.length} cihaz şifreleniyor`)
    lines.push({ ...govde, photoFileIds: await fotolariYukle(kanal, t, photoLookupId, yukle) })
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
