import { type Anahtarlik, anahtarla } from '@/features/keys'
import { ApiHatasi, aralikli, useIsletme, useOturum } from '@/session'

/** Runs work with the keys of the chosen shop. */
export type Anahtarla = <Sonuc>(is: (anahtarlik: Anahtarlik) => Sonuc) => Promise<Sonuc>

export function useAnahtarla(): Anahtarla {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  return (is) => anahtarla(api, kullanici?.id ?? '', id, is)
}

/** What a record's body carries besides the plain fields; nothing for a record without content. */
export async function icerikMuhurle(
  anahtarla: Anahtarla,
  aad: string,
  icerik: object | null,
): Promise<{ keyVersion?: number; enc?: string }> {
  if (!icerik) return {}
  return anahtarla((anahtarlik) => ({
    keyVersion: anahtarlik.surum,
    enc: anahtarlik.muhurle(aad, icerik),
  }))
}

/**
 * Opens the content of every row of a list in one keyring call. What doesn't open is null: no list is
 * lost over it. But on a bad line nobody knows yet whether it does, and this fails. Without `anahtarla`
 * this phone may not open any.
 */
export async function icerikleriAc<Icerik, Satir extends { enc?: string | null }>(
  anahtarla: Anahtarla | null,
  satirlar: readonly Satir[],
  aad: (satir: Satir) => string,
): Promise<(Satir & { ic: Icerik | null })[]> {
  const hepsi = (anahtarlik?: Anahtarlik) =>
    aralikli(satirlar, (satir) => ({
      ...satir,
      ic: ac<Icerik>(anahtarlik, satir.enc, () => aad(satir)),
    }))

  if (!anahtarla || !satirlar.some(({ enc }) => enc)) return hepsi()
  return anahtarla(hepsi).catch((hata) => {
    if (hata instanceof ApiHatasi) throw hata
    return hepsi()
  })
}

function ac<Icerik>(
  anahtarlik: Anahtarlik | undefined,
  enc: string | null | undefined,
  aad: () => string,
): Icerik | null {
  if (!anahtarlik || !enc) return null
  try {
    return anahtarlik.ac<Icerik>(aad(), enc)
  } catch {
    return null
  }
}
