import { createContext, useEffect } from 'react'
import { type Taslak, taslakAyir } from '@/domain'
import { fotografSec } from '@/features/checks'
import { baytOku, Disari, DocFileTooLarge, dosyaSigmali } from '@/features/keys'
import { beklenenFoto, fotoIste } from '@/platform/beklenenFoto'
import { secimiSil } from '@/platform/dosya'
import { YAKIN_FOTO } from '@/platform/fotoBoyu'
import { hataMetni, useKapanmadi, useKonusuzIs } from '@/ui'

// Photos of a draft. Until the document is issued, they lie in the app's folder unsealed.

/** Takes one photo and gives its address; null without permission or when none was taken. */
async function kameraIle(): Promise<string | null> {
  if (!(await Disari.cekimIzni())) return null
  const { assets } = await Disari.kamera(YAKIN_FOTO)
  return assets?.[0]?.uri ?? null
}

/** Names the form whose photos these are, also after the next start. */
export const FotoSahibi = createContext('')

/** Names the photos of a phone, of which a form may have several. */
export const cihazFotolari = (sahibi: string, { tur }: Pick<Taslak, 'tur'>) =>
  `${sahibi} ${tur} foto`

interface Istek {
  kaynak: 'kamera' | 'galeri'
  /** Which of several photos it is to be. */
  yer: number
  /** It is there already. */
  gelen?: string
}

/**
 * Gets photos for whatever `kime` names. Nobody is told that they left the library without one. Where the phone
 * had closed the app behind the camera, the photo comes as soon as its form is open again.
 */
export function useFotoAl(kime: string, koy: (adres: string, yer: number) => void) {
  const kapanmadi = useKapanmadi()
  const { mutate, data, error, variables } = useKonusuzIs(async ({ kaynak, yer, gelen }: Istek) => {
    const al = () => (kaynak === 'kamera' ? kameraIle() : fotografSec(YAKIN_FOTO))
    const adres =
      gelen ?? (await fotoIste({ kime, yer, boy: YAKIN_FOTO }, al, () => kapanmadi.current))
    if (adres) {
      await sigmazsaSil(adres)
      koy(adres, yer)
    }
    return adres
  })
  useEffect(() => {
    beklenenFoto(kime).then(
      (foto) => foto && mutate({ kaynak: 'kamera', yer: foto.yer, gelen: foto.adres }),
      () => {},
    )
  }, [kime, mutate])
  const kamerasiz = variables?.kaynak === 'kamera' && (data === null || error)
  return {
    fotoAl: (kaynak: Istek['kaynak'], yer = 0) => mutate({ kaynak, yer }),
    hata:
      error instanceof DocFileTooLarge
        ? error.message
        : kamerasiz
          ? 'Kamera izni verilmedi ya da fotoğraf çekilmedi.'
          : error && hataMetni(error),
  }
}

/** The same for phones that no step shows now: the photo goes straight to the one of which it was taken. */
export async function beklenenFotoyuKoy<Biri extends { id: string; t: Taslak }>(
  telefonlar: readonly Biri[],
): Promise<readonly Biri[]> {
  for (const telefon of telefonlar) {
    const { id, t } = telefon
    const gelen = await beklenenFoto(cihazFotolari(id, t)).catch(() => null)
    if (!gelen) continue
    const sigar = await sigmazsaSil(gelen.adres).then(
      () => true,
      () => false,
    )
    if (!sigar) break
    const fotolar = t.fotolar.map((foto, yer) => (yer === gelen.yer ? gelen.adres : foto))
    return telefonlar.map((biri) => (biri === telefon ? { ...biri, t: { ...t, fotolar } } : biri))
  }
  return telefonlar
}

/** The customer is gone by the time the document would refuse it. */
async function sigmazsaSil(adres: string): Promise<void> {
  try {
    dosyaSigmali(await baytOku(adres))
  } catch (hata) {
    fotoSil(adres)
    throw hata
  }
}

/** Deletes the app's copy of a photo that the draft no longer holds. */
export function fotoSil(adres: string | null | undefined): void {
  if (adres) secimiSil(adres).catch(() => {})
}

/** Deletes the app's copies of all photos that these drafts hold. */
export function fotolariSil(taslaklar: readonly Taslak[]): void {
  for (const taslak of taslaklar) Object.values(taslakAyir(taslak).dosyalar).forEach(fotoSil)
}
