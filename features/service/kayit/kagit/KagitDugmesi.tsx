import type { SimgeAdi } from '@/design'
import { paylas, pdfUret } from '@/features/keys'
import { Dugme, FormHatasi, useYazma } from '@/ui'

interface Kagit {
  /** The file's name. */
  ad: string
  html: string
  boy: Parameters<typeof pdfUret>[1]
}

type Props = {
  baslik: string
  /** Stands on the button while the file is made. */
  hazirlaniyor: string
  /** Null while something is missing; the button is disabled then. */
  kagit: () => Kagit | null | undefined
  simge?: SimgeAdi
  devreDisi?: boolean
  neden?: string
  testID: string
}

/** Prints a paper of the repair into a PDF, and hands it to the share sheet. */
export function KagitDugmesi({
  baslik,
  hazirlaniyor,
  kagit,
  simge = 'square.and.arrow.up',
  ...dugme
}: Props) {
  const paylasim = useYazma(async ({ ad, html, boy }: Kagit) => {
    await paylas(ad, await pdfUret(html, boy), 'application/pdf')
  })
  return (
    <>
      <Dugme
        {...dugme}
        baslik={paylasim.isPending ? hazirlaniyor : baslik}
        mesgul={paylasim.isPending}
        onPress={() => {
          const hazir = kagit()
          if (hazir) paylasim.mutate(hazir)
        }}
        simge={simge}
        tur="ikincil"
      />
      <FormHatasi hata={paylasim.error} />
    </>
  )
}
