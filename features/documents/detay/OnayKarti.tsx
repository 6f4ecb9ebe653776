import { type PropsWithChildren, useState } from 'react'
import { Dugme, FormHatasi, Kart, Metin } from '@/ui'

type Props = PropsWithChildren<{
  /** Opens the card. */
  ac: { baslik: string; testID: string; tur: 'sade' | 'yikici' }
  baslik: string
  /** What will have happened afterwards. */
  aciklama: string
  onay: { baslik: string; testID: string; devreDisi?: boolean; onPress: () => void }
  is: { isPending: boolean; error: unknown }
  testID?: string
}>

/** Something that can't be undone: it is explained first, then done. */
export function OnayKarti({ ac, baslik, aciklama, onay, is, testID, children }: Props) {
  const [acik, setAcik] = useState(false)
  if (!acik) return <Dugme {...ac} onPress={() => setAcik(true)} />
  return (
    <Kart testID={testID}>
      <Metin role="heading" tur="baslik">
        {baslik}
      </Metin>
      <Metin tur="dipnot">{aciklama}</Metin>
      {children}
      <FormHatasi hata={is.error} />
      <Dugme {...onay} mesgul={is.isPending} tur="yikici" />
      <Dugme baslik="Vazgeç" devreDisi={is.isPending} onPress={() => setAcik(false)} tur="sade" />
    </Kart>
  )
}
