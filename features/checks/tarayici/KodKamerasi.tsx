import { type PropsWithChildren, type Ref, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { type Fotografci, Kamera, type KodTuru } from '@/platform/kamera'
import { fenerVar } from '@/platform/metinTanima'
import { KameraDugmeleri } from './KameraDugmeleri'
import { KameraAcilamadi } from './KameraYerine'

type Props = PropsWithChildren<{
  kodlar: readonly KodTuru[]
  /** Hears a code as often as the camera sees it. */
  okundu: (metin: string) => void
  fenerli?: boolean
  hazir?: () => void
  fotografci?: Ref<Fotografci>
}>

/** A camera that reads codes, with its torch and whatever lies over the picture. */
export function KodKamerasi({ fenerli = fenerVar, children, ...kamera }: Props) {
  const ust = useSafeAreaInsets().top + space[3]
  const [acilamadi, setAcilamadi] = useState(false)
  const [fener, setFener] = useState(false)
  if (acilamadi) return <KameraAcilamadi />
  return (
    <>
      <Kamera {...kamera} acilamadi={() => setAcilamadi(true)} fener={fener} />
      {children}
      {fenerli && (
        <KameraDugmeleri fener={{ acik: fener, degistir: () => setFener(!fener) }} ust={ust} />
      )}
    </>
  )
}
