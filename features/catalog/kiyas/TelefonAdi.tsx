import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { View } from 'react-native'
import { font } from '@/design'
import { hafizaEtiketi, type KiyasTelefonu } from '@/domain'
import { Basilan, Metin, useTema } from '@/ui'
import type { KiyasSutunu } from './duzen'

interface Props {
  telefon: KiyasSutunu
  ac: (telefon: KiyasTelefonu) => void
  foto?: ReactNode
  yazi: number
  /** The name's line limit. */
  satir?: number
  stil?: StyleProp<ViewStyle>
  testID?: string
}

/** A phone's name, which leads to its page. */
export function TelefonAdi({ telefon, ac, foto, yazi, satir, stil, testID }: Props) {
  const { renk } = useTema()
  const { brand, model, storageGb } = telefon
  const hafiza = hafizaEtiketi(storageGb)
  return (
    <Basilan
      aria-label={`${brand} ${model} ${hafiza} sayfası`}
      onPress={() => ac(telefon)}
      role="button"
      stil={(basili) => [stil, { opacity: basili ? 0.6 : 1 }]}
      testID={testID}
    >
      {foto}
      <View style={{ flexShrink: 1 }}>
        <Metin
          numberOfLines={satir}
          style={{ color: renk.accent, fontSize: yazi, fontWeight: font.weight.semibold }}
          tur="ikincil"
        >
          {telefon.ad}
        </Metin>
        <Metin sayi style={{ fontSize: Math.min(yazi, font.size.footnote) }} tur="dipnot">
          {hafiza}
        </Metin>
      </View>
    </Basilan>
  )
}
