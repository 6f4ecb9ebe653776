import type { Ref } from 'react'
import { ActivityIndicator, Image, type TextInputInstance, View } from 'react-native'
import { radius, space } from '@/design'
import { Alan, Dugme, Metin, useTema } from '@/ui'

type Props = {
  /** Before the test ids of the picture and the buttons. */
  onEk: string
  alanID: string
  alan?: Ref<TextInputInstance>
  /** The picture as a data address; null when it couldn't be had. */
  resim: string | null
  resimAdi: string
  yukleniyor?: boolean
  yenile: () => void
  kod: string
  kodDegisti: (kod: string) => void
  gonder: () => void
  dugme: { baslik: string; devreDisi: boolean; mesgul?: boolean; neden?: string }
}

const EN_UZUN_KOD = 8

/** A site's picture with a code that only a person can read, and the field for it. */
export function GuvenlikKodu({
  onEk,
  alanID,
  alan,
  resim,
  resimAdi,
  yukleniyor = false,
  yenile,
  kod,
  kodDegisti,
  gonder,
  dugme,
}: Props) {
  const { renk } = useTema()
  return (
    <View style={{ gap: space[3] }}>
      <View style={[KUTU, { borderColor: renk.separator }]} testID={`${onEk}-kutu`}>
        {yukleniyor ? (
          <ActivityIndicator accessibilityLabel="Yükleniyor" color={GRI} />
        ) : resim ? (
          <Image
            accessibilityLabel={resimAdi}
            accessible
            resizeMode="contain"
            source={{ uri: resim }}
            style={{ height: '100%', width: '100%' }}
            testID={`${onEk}-resim`}
          />
        ) : (
          <Metin style={{ color: GRI }}>Kod alınamadı</Metin>
        )}
      </View>
      <Dugme
        baslik="Yeni kod"
        devreDisi={yukleniyor}
        onPress={yenile}
        simge="arrow.clockwise"
        testID={`${onEk}-yenile`}
        tur="sade"
      />
      <Alan
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        etiket="Güvenlik kodu"
        onChangeText={(yazilan) => kodDegisti(yazilan.replace(/\s/g, '').slice(0, EN_UZUN_KOD))}
        onSubmitEditing={gonder}
        ref={alan}
        returnKeyType="send"
        spellCheck={false}
        testID={alanID}
        value={kod}
      />
      <Dugme {...dugme} onPress={gonder} simge="checkmark.shield" testID={`${onEk}-gonder`} />
    </View>
  )
}

// The pictures are drawn for white paper, so the box is white in dark mode too.
const GRI = '#5f6368'

const KUTU = {
  alignItems: 'center',
  backgroundColor: '#ffffff',
  borderRadius: radius.control,
  borderWidth: 1,
  height: 72,
  justifyContent: 'center',
  overflow: 'hidden',
  padding: space[1],
} as const
