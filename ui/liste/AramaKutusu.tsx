import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { font, hitTarget, space } from '@/design'
import { Pressable } from '../dugme/Pressable'
import { girdiKutusu } from '../form/girdiKutusu'
import { Simge } from '../simge/Simge'
import { useTema } from '../tema/Tema'
import { useDuyuru } from '../tema/useDuyuru'
import { TextInput, useBuyukYazi } from '../yazi/yazi'
import { aramaYerTutucusu, YAZI_SINIRI } from '../yazi/yaziSiniri'

type Props = Omit<ComponentProps<typeof TextInput>, 'value' | 'onChangeText'> & {
  deger: string
  degisti: (metin: string) => void
  /** How many rows the text has found, for screen readers. */
  bulunan?: number
}

/** A longer hint fits the narrower phones in smaller letters. */
const UZUN_IPUCU = 32

export function AramaKutusu({ deger, degisti, bulunan, placeholder, style, ...girdi }: Props) {
  const arandi = deger.trim() !== '' && bulunan !== undefined
  useDuyuru(arandi ? (bulunan ? `${bulunan} sonuç` : 'Sonuç yok') : '')
  const { renk, koyu } = useTema()
  const buyukYazi = useBuyukYazi()
  const uzun = deger === '' && !buyukYazi && (placeholder?.length ?? 0) > UZUN_IPUCU
  return (
    <View
      accessibilityRole="search"
      style={{
        ...girdiKutusu(renk),
        alignItems: 'center',
        flexDirection: 'row',
        minHeight: hitTarget,
        paddingLeft: space[3],
      }}
    >
      <Simge ad="magnifyingglass" boyut={17} renk={renk.textTertiary} />
      <TextInput
        aria-label={placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        clearButtonMode="never"
        keyboardAppearance={koyu ? 'dark' : 'light'}
        maxFontSizeMultiplier={YAZI_SINIRI.buyuk}
        placeholder={buyukYazi ? aramaYerTutucusu(placeholder) : placeholder}
        placeholderTextColor={renk.textTertiary}
        returnKeyType="search"
        {...girdi}
        onChangeText={degisti}
        style={[
          {
            alignSelf: 'stretch',
            color: renk.text,
            flex: 1,
            fontSize: uzun ? font.size.bodyWeb : font.size.bodyMobile,
            // Or a browser would push the button after it out of the box.
            minWidth: 0,
            paddingHorizontal: space[2],
          },
          style,
        ]}
        value={deger}
      />
      {deger !== '' && (
        <Pressable
          aria-label="Aramayı temizle"
          hitSlop={8}
          onPress={() => degisti('')}
          role="button"
          style={{
            alignItems: 'center',
            height: hitTarget,
            justifyContent: 'center',
            width: hitTarget,
          }}
        >
          <Simge ad="xmark.circle" boyut={18} renk={renk.textTertiary} />
        </Pressable>
      )}
    </View>
  )
}
