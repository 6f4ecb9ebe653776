import {
  type ComponentProps,
  type Ref,
  startTransition,
  useImperativeHandle,
  useState,
} from 'react'
import { AramaKutusu } from './AramaKutusu'

export interface ListeAramaKutusu {
  /** Puts another text into the box, as if it had been typed. */
  yaz: (metin: string) => void
}

type Props = Omit<ComponentProps<typeof AramaKutusu>, 'deger' | 'degisti' | 'ref'> & {
  ref?: Ref<ListeAramaKutusu>
  /** What has been typed before. */
  ilk?: string
  ara: (sorgu: string) => void
  /** Enter. */
  girildi?: (metin: string) => void
}

/** The search box of a long list. A key press redraws it alone; the rows follow as soon as there is time. */
export function ListeAramasi({ ref, ilk = '', ara, girildi, ...kutu }: Props) {
  const [deger, setDeger] = useState(ilk)

  function yaz(metin: string) {
    setDeger(metin)
    startTransition(() => ara(metin))
  }
  useImperativeHandle(ref, () => ({ yaz }))

  return (
    <AramaKutusu
      {...kutu}
      {...(girildi && {
        onSubmitEditing: ({ nativeEvent }) => girildi(nativeEvent.text),
        blurOnSubmit: false,
      })}
      deger={deger}
      degisti={yaz}
    />
  )
}
