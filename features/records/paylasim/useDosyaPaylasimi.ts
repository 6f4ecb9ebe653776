import type { QueryKey } from '@tanstack/react-query'
import type { KagitBoyu } from '@/domain'
import { paylas } from '@/features/keys'
import { pdfUret } from '@/platform/yazdir'
import { useKonusuzIs } from '@/ui'

/** A page that is printed into a PDF first, or a file as it is. */
export type Paylasilan = {
  /** The file's name, with its ending. */
  ad: string
} & ({ html: string; boy?: KagitBoyu } | { bayt: Uint8Array; mime: string })

/**
 * Makes a file and hands it to the share sheet. Pressed again while that lasts, the same button does nothing.
 * `hazirla` gives nothing where there is nothing to share, and may take its time. What lies under `anahtar`
 * is read again afterwards.
 */
export function useDosyaPaylasimi<Girdi = void>(
  hazirla: (girdi: Girdi) => Paylasilan | null | undefined | Promise<Paylasilan | null | undefined>,
  anahtar?: QueryKey,
) {
  const { mutate, isPending, variables, error } = useKonusuzIs(async (girdi: Girdi) => {
    const dosya = await hazirla(girdi)
    if (!dosya) return
    if ('bayt' in dosya) await paylas(dosya.ad, dosya.bayt, dosya.mime)
    else await paylas(dosya.ad, await pdfUret(dosya.html, dosya.boy), 'application/pdf')
  }, anahtar)
  return {
    paylas: (girdi: Girdi) => mutate(girdi),
    mesgul: isPending,
    /** Which of several is being made. */
    hazirlanan: isPending ? variables : undefined,
    hata: error,
  }
}
