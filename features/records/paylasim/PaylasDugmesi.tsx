import type { ComponentProps } from 'react'
import { Dugme, FormHatasi } from '@/ui'
import { useDosyaPaylasimi } from './useDosyaPaylasimi'

type Props = Omit<ComponentProps<typeof Dugme>, 'onPress' | 'mesgul'> & {
  /** Stands on the button while the file is made. */
  hazirlaniyor: string
  /** Gives nothing while something is missing. */
  dosya: Parameters<typeof useDosyaPaylasimi<void>>[0]
}

/** Makes a file and hands it to the share sheet, from where it can be printed too. */
export function PaylasDugmesi({ baslik, hazirlaniyor, dosya, ...dugme }: Props) {
  const { paylas, mesgul, hata } = useDosyaPaylasimi(dosya)
  return (
    <>
      <Dugme
        simge="square.and.arrow.up"
        tur="ikincil"
        {...dugme}
        baslik={mesgul ? hazirlaniyor : baslik}
        mesgul={mesgul}
        onPress={() => paylas()}
      />
      <FormHatasi hata={hata} />
    </>
  )
}
