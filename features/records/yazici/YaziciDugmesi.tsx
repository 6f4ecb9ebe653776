import type { ComponentProps } from 'react'
import type { FisSatiri } from '@/domain'
import { Dugme, FormHatasi, Metin } from '@/ui'
import { useYazici } from './useYazici'

type Props = Pick<ComponentProps<typeof Dugme>, 'devreDisi' | 'neden'> & {
  /** Gives nothing while something is missing. */
  satirlar: () => readonly FisSatiri[] | null | undefined
  testID: string
}

/** Prints on the receipt printer that this phone has chosen; nothing without one. */
export function YaziciDugmesi({ satirlar, testID, ...dugme }: Props) {
  const { hazir, kayit, gonder } = useYazici()
  if (!hazir) return null
  return (
    <>
      <Dugme
        {...dugme}
        baslik={gonder.isPending ? 'Gönderiliyor' : `Fiş yazıcısına (${kayit.yazici?.ad})`}
        mesgul={gonder.isPending}
        onPress={() => {
          const basilacak = satirlar()
          if (basilacak) gonder.mutate(basilacak)
        }}
        simge="printer"
        testID={testID}
        tur="ikincil"
      />
      {gonder.isSuccess && <Gonderildi testID={`${testID}-tamam`} />}
      <FormHatasi hata={gonder.error} />
    </>
  )
}

export const Gonderildi = ({ testID }: { testID: string }) => (
  <Metin testID={testID} tur="dipnot">
    Yazıcıya gönderildi.
  </Metin>
)
