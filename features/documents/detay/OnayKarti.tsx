import { type PropsWithChildren, useState } from 'react'
import { View } from 'react-native'
import { Dugme, FormHatasi, type Gonderim, Kart, Metin, useUsteGetir } from '@/ui'

type Props = PropsWithChildren<{
  /** Opens the card. */
  ac: { baslik: string; testID: string; tur: 'sade' | 'yikici' }
  baslik: string
  /** What will have happened afterwards. */
  aciklama: string
  onay: { baslik: string; testID: string; devreDisi?: boolean; onPress: () => void }
  is: Gonderim
  /** What a refusal means. */
  olmadi?: string
  testID?: string
}>

/** Something that can't be undone: it is explained first, then done. */
export function OnayKarti({ ac, ...kart }: Props) {
  const [acik, setAcik] = useState(false)
  return acik ? (
    <AcikKart {...kart} vazgec={() => setAcik(false)} />
  ) : (
    <Dugme {...ac} onPress={() => setAcik(true)} />
  )
}

type AcikProps = Omit<Props, 'ac'> & { vazgec: () => void }

function AcikKart({ baslik, aciklama, onay, is, olmadi, testID, vazgec, children }: AcikProps) {
  // The button that opened it stands at the page's end, and most of the card would lie below.
  const yer = useUsteGetir(true)
  return (
    <View ref={yer}>
      <Kart testID={testID}>
        <Metin role="heading" tur="baslik">
          {baslik}
        </Metin>
        <Metin tur="dipnot">{aciklama}</Metin>
        {children}
        <FormHatasi hata={is.error} olmadi={olmadi} />
        <Dugme {...onay} tur="yikici" yazma={is} />
        <Dugme baslik="Vazgeç" devreDisi={is.isPending} onPress={vazgec} tur="sade" />
      </Kart>
    </View>
  )
}
