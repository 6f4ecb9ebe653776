import { dosyaOku, secimiSil } from '@/platform/dosya'
import { resmiKucult } from '@/platform/resim'

/** More than papers print, also on the best of printers. */
export const LOGO_BOYU = { enUzun: 800, kalite: 0.85 }

const pngMi = ([ilk, ikinci]: Uint8Array) => ilk === 0x89 && ikinci === 0x50

/** A picked picture as it is sent: small, and with its clear parts still clear. */
export async function logoBaytlari(secilen: string): Promise<Uint8Array> {
  let kucuk: string | undefined
  try {
    const bayt = await dosyaOku(secilen)
    // What can't be read here is for the server to judge.
    kucuk = await resmiKucult(secilen, LOGO_BOYU, pngMi(bayt)).catch(() => undefined)
    return kucuk ? await dosyaOku(kucuk) : bayt
  } finally {
    // Both copies have served their purpose.
    for (const adres of [secilen, kucuk]) if (adres) void secimiSil(adres).catch(() => {})
  }
}
