import { useEffect, useState } from 'react'
import { Image, View } from 'react-native'
import { useYarimIs } from '@/session'
import { Grup, Satir, useHataYeri } from '@/ui'
import { ImzaPenceresi } from './ImzaPenceresi'

type Props = {
  /** A PNG as a data address. */
  imza: string | null
  /** Hears null as soon as the user wants to sign again. */
  degisti: (imza: string | null) => void
  /** Hears whether the pad is open. */
  imzalaniyor?: (acik: boolean) => void
  /** Who signs: "Satıcı", "Teslim alan". */
  kim: string
  /** The form can't go on without it. */
  eksik?: boolean
  /** What becomes of the signature. */
  not?: string
}

/** A customer's signature, drawn on the phone. */
export function ImzaAlani({
  imza,
  degisti,
  imzalaniyor,
  kim,
  eksik,
  not = "İmza telefonda şifrelenir; belgeye ve PDF'e eklenir.",
}: Props) {
  const [acik, setAcik] = useState(false)
  const baslik = `${kim} imzası`
  const yer = useHataYeri({ eksik })
  useYarimIs(imza !== null)
  useEffect(() => imzalaniyor?.(acik), [imzalaniyor, acik])
  return (
    <View ref={yer}>
      <Grup baslik={baslik} not={not}>
        {imza ? (
          <>
            <View style={KUTU} testID="imza-var">
              <Image
                accessibilityLabel="İmza"
                accessible
                resizeMode="contain"
                source={{ uri: imza }}
                style={{ height: 110, width: '90%' }}
              />
            </View>
            <Satir
              baslik="Yeniden imzalat"
              onPress={() => {
                degisti(null)
                setAcik(true)
              }}
              simge="arrow.counterclockwise"
              son
              testID="imza-yeniden"
            />
          </>
        ) : (
          <Satir
            alt="Telefonu müşteriye verin"
            baslik="İmza al"
            onPress={() => setAcik(true)}
            simge="signature"
            son
            testID="imza-al"
          />
        )}
        <ImzaPenceresi
          acik={acik}
          baslik={baslik}
          imzalandi={(yeni) => {
            degisti(yeni)
            setAcik(false)
          }}
          kapat={() => setAcik(false)}
        />
      </Grup>
    </View>
  )
}

/** White in the dark theme too: the strokes are black. */
const KUTU = {
  alignItems: 'center',
  backgroundColor: '#ffffff',
  height: 120,
  justifyContent: 'center',
} as const
