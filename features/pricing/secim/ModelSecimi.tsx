import { type PropsWithChildren, useState } from 'react'
import type { HafizaliModel, ModelGrubu } from '@/domain'
import { AramaKutusu, Sayfa } from '@/ui'
import { HafizaSec } from './HafizaSec'
import { ModelSatirlari } from './ModelSatirlari'

type Props<Satir extends HafizaliModel> = PropsWithChildren<{
  /** The search box; its placeholder gives an example. */
  kutu: { deger: string; degisti: (metin: string) => void; placeholder: string }
  /** What is searched for, for screen readers. */
  etiket: string
  baslik: string
  /** What the search has found; `children` stand in place of none. */
  modeller: readonly ModelGrubu<Satir>[]
  kimlik: (satir: Satir) => string
  sec: (satir: Satir) => void
  /** Begins all test ids. */
  onek: string
}>

/** The page on which a phone is chosen: first its model, then the storage unless that was typed. */
export function ModelSecimi<Satir extends HafizaliModel>({
  kutu,
  etiket,
  baslik,
  modeller,
  children,
  ...secim
}: Props<Satir>) {
  const [acik, setAcik] = useState<string>()
  const acilan = modeller.find(({ anahtar }) => anahtar === acik)
  if (acilan) {
    return (
      <Sayfa>
        <HafizaSec {...secim} geri={() => setAcik(undefined)} model={acilan} />
      </Sayfa>
    )
  }
  return (
    <Sayfa>
      <AramaKutusu
        {...kutu}
        aria-label={etiket}
        autoFocus
        bulunan={modeller.length}
        testID={`${secim.onek}-ara`}
      />
      {modeller.length > 0 ? (
        <ModelSatirlari
          {...secim}
          ac={setAcik}
          ara={kutu.deger}
          baslik={baslik}
          modeller={modeller}
        />
      ) : (
        children
      )}
    </Sayfa>
  )
}
