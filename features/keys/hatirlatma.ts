/** The reminder to check the recovery phrase, and how often it may be put off. */
import { suAn } from '@/domain'
import { gizli } from '@/session'

/** One due date put off. */
type Erteleme = {
  /** The due date as the server sent it. */
  vade: string
  sayi: number
  /** The reminder stays hidden until then. */
  kadar: number
}

const ERTELEME_SURESI_MS = 86_400_000
/** After this many the reminder stays. */
const KALICI_ESIK = 3

type Hatirlatma = { goster: false } | { goster: true; kalici: boolean }

export function hatirlatma(
  vade: string | null,
  erteleme: Erteleme | null,
  simdi: number,
): Hatirlatma {
  if (!vade || Date.parse(vade) > simdi) return { goster: false }
  const gecerli = erteleme?.vade === vade ? erteleme : null
  const kalici = gecerli !== null && gecerli.sayi >= KALICI_ESIK
  if (gecerli && !kalici && gecerli.kadar > simdi) return { goster: false }
  return { goster: true, kalici }
}

export function ertele(vade: string, onceki: Erteleme | null, simdi: number): Erteleme {
  const sayi = onceki?.vade === vade ? onceki.sayi + 1 : 1
  return { vade, sayi, kadar: simdi + ERTELEME_SURESI_MS }
}

const kayitAdi = (kullaniciId: string, isletmeId: string) =>
  `vr.erteleme.${kullaniciId}.${isletmeId}`

/** Null also when it can't be read: the reminder then shows once too often. */
export async function ertelemeOku(
  kullaniciId: string,
  isletmeId: string,
): Promise<Erteleme | null> {
  try {
    return JSON.parse((await gizli.oku(kayitAdi(kullaniciId, isletmeId))) ?? 'null')
  } catch {
    return null
  }
}

export async function ertelemeYaz(
  kullaniciId: string,
  isletmeId: string,
  vade: string,
): Promise<Erteleme> {
  const yeni = ertele(vade, await ertelemeOku(kullaniciId, isletmeId), suAn())
  await gizli.yaz(kayitAdi(kullaniciId, isletmeId), JSON.stringify(yeni))
  return yeni
}

export function ertelemeyiSil(kullaniciId: string, isletmeId: string): Promise<void> {
  return gizli.sil(kayitAdi(kullaniciId, isletmeId))
}
