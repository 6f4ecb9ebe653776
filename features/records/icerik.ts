import { eksigiTamamla } from '@/domain'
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

type Acilan<Satir, Icerik> = Satir & { ic: Icerik | null }

/** More than stand on a screen. */
const ILK_SATIRLAR = 50

/**
 * Opens the content of every row of a list in one keyring call. Of rows that are still on their way it takes the
 * promise, so that the keys come beside them. What doesn't open is null: no list is lost over it. But on a bad line
 * nobody knows yet whether it does, and this fails. Without `anahtarla`, or when the server refuses its keys, this
 * phone may not open any. `bos` says what older contents lack. `ilkler` gets the first rows of a long list while the
 * others follow.
 */
export async function icerikleriAc<Icerik, Satir extends { enc?: string | null }>(
  anahtarla: Anahtarla | null,
  gelen: readonly Satir[] | Promise<readonly Satir[]>,
  bos: Icerik,
  aad: (satir: Satir) => string,
  ilkler?: (acilanlar: Acilan<Satir, Icerik>[]) => void,
): Promise<Acilan<Satir, Icerik>[]> {
  async function hepsi(anahtarlik?: Anahtarlik): Promise<Acilan<Satir, Icerik>[]> {
    const satirlar = await gelen
    const satirAc = (satir: Satir) => ({
      ...satir,
      ic: ac(anahtarlik, satir.enc, bos, () => aad(satir)),
    })
    if (!ilkler || satirlar.length <= ILK_SATIRLAR) return aralikli(satirlar, satirAc)
    const ilk = satirlar.slice(0, ILK_SATIRLAR).map(satirAc)
    ilkler(ilk)
    return [...ilk, ...(await aralikli(satirlar.slice(ILK_SATIRLAR), satirAc))]
  }

  const muhurlu = (satirlar: readonly Satir[]) => satirlar.some(({ enc }) => enc)
  const sorulur = gelen instanceof Promise || muhurlu(gelen)
  const acilanlar = sorulur ? anahtarla?.(hepsi) : undefined
  acilanlar?.catch(() => {})
  if (!acilanlar || !muhurlu(await gelen)) return hepsi()
  return acilanlar.catch((hata) => {
    if (hata instanceof ApiHatasi && hata.durum !== 403) throw hata
    return hepsi()
  })
}

function ac<Icerik>(
  anahtarlik: Anahtarlik | undefined,
  enc: string | null | undefined,
  bos: Icerik,
  aad: () => string,
): Icerik | null {
  if (!anahtarlik || !enc) return null
  try {
    return eksigiTamamla(anahtarlik.ac<Icerik>(aad(), enc), bos)
  } catch {
    return null
  }
}
