import {
  type ComponentProps,
  type Ref,
  startTransition,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import type { TextInputInstance } from 'react-native'
import { okuyucuKoduMu } from '@/domain'
import { AramaKutusu } from './AramaKutusu'

export interface ListeAramaKutusu {
  /** Puts another text into the box, as if it had been typed. */
  yaz: (metin: string) => void
  odaklan: () => void
}

type Props = Omit<ComponentProps<typeof AramaKutusu>, 'deger' | 'degisti' | 'ref'> & {
  ref?: Ref<ListeAramaKutusu>
  /** What has been typed before. */
  ilk?: string
  ara: (sorgu: string) => void
  /** Enter, which hand-held readers press as well. */
  girildi?: (metin: string) => void
}

/** The search box of a long list. A key press redraws it alone; the rows follow as soon as there is time. */
export function ListeAramasi({ ref, ilk = '', ara, girildi, ...kutu }: Props) {
  const alan = useRef<TextInputInstance>(null)
  const sonKod = useRef('')
  const [deger, setDeger] = useState(ilk)

  function yaz(metin: string) {
    setDeger(metin)
    startTransition(() => ara(metin))
  }
  useImperativeHandle(ref, () => ({ yaz, odaklan: () => alan.current?.focus() }))

  function gir(metin: string) {
    // The last code still stands there when it found nothing, and a reader types behind it.
    const yeni = metin.startsWith(sonKod.current) ? metin.slice(sonKod.current.length) : metin
    const girilen = okuyucuKoduMu(yeni) ? yeni : metin
    if (girilen !== metin) yaz(girilen)
    sonKod.current = okuyucuKoduMu(girilen) ? girilen : ''
    girildi?.(girilen)
  }

  return (
    <AramaKutusu
      {...kutu}
      {...(girildi && {
        onSubmitEditing: ({ nativeEvent }) => gir(nativeEvent.text),
        blurOnSubmit: false,
      })}
      deger={deger}
      degisti={yaz}
      ref={alan}
    />
  )
}
