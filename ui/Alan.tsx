import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { font, hitTarget, radius, space } from '@/design'
import { HataSatiri } from './HataSatiri'
import { Metin } from './Metin'
import { useTema } from './Tema'
import { TextInput } from './yazi'
import { YAZI_SINIRI } from './yaziSiniri'

type Props = ComponentProps<typeof TextInput> & {
  etiket: string
  hata?: string
  ipucu?: string
}

/** A labelled text field with its error or hint; other properties go to the text input. */
export function Alan({ etiket, hata, ipucu, style, ...girdi }: Props) {
  const { renk, koyu } = useTema()
  return (
    <View style={{ gap: 6 }}>
      <Metin style={{ color: renk.text, fontWeight: font.weight.medium }} tur="dipnot">
        {etiket}
      </Metin>
      <TextInput
        aria-label={etiket}
        keyboardAppearance={koyu ? 'dark' : 'light'}
        maxFontSizeMultiplier={YAZI_SINIRI.govde}
        placeholderTextColor={renk.textTertiary}
        {...girdi}
        style={[
          {
            backgroundColor: renk.surfaceAlt,
            borderColor: hata ? renk.danger : 'transparent',
            borderRadius: radius.control,
            borderWidth: 1,
            color: renk.text,
            fontSize: font.size.bodyMobile,
            minHeight: hitTarget + 4,
            paddingHorizontal: space[3],
          },
          girdi.multiline && { paddingVertical: space[3], verticalAlign: 'top' },
          style,
        ]}
      />
      {hata ? <HataSatiri>{hata}</HataSatiri> : ipucu && <Metin tur="dipnot">{ipucu}</Metin>}
    </View>
  )
}
