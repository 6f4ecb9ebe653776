import { type ComponentProps, useId, useImperativeHandle, useRef } from 'react'
import { Platform, type TextInputInstance, View } from 'react-native'
import { font, hitTarget, space } from '@/design'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { TextInput, useBuyukYazi } from '../yazi/yazi'
import { YAZI_SINIRI, yerTutucuSigar } from '../yazi/yaziSiniri'
import { girdiKutusu } from './girdiKutusu'
import { HataSatiri } from './HataSatiri'
import { useHataYeri } from './hataYeri'
import { useGirilen } from './useGirilen'

type Props = ComponentProps<typeof TextInput> & {
  etiket: string
  hata?: string
  /** Wrong together with another field: what is wrong stands under both. */
  hatali?: boolean
  /** The form can't go on with what stands there, though nothing says so yet. */
  eksik?: boolean
  ipucu?: string
  /** What is stored of it. Forms that stay open once they are saved have to tell. */
  kayitli?: string
  /** Only looks something up. */
  sorgu?: boolean
}

/**
 * Number pads of iPhones lack the return key, and get a bar with an English one where it is set. A name of ours would
 * stay with the field, which later serves as another one, and bring an empty bar there.
 */
const donusTussuz = (klavye: string | undefined) =>
  Platform.OS === 'ios' && klavye?.endsWith('-pad') === true

/** A labelled text field with its error or hint; other properties go to the text input. */
export function Alan({
  etiket,
  hata,
  hatali = Boolean(hata),
  eksik = hatali,
  ipucu,
  kayitli,
  placeholder,
  ref,
  sorgu = false,
  style,
  ...girdi
}: Props) {
  const { renk, koyu } = useTema()
  const aciklama = useId()
  const sinir =
    girdi.maxFontSizeMultiplier ??
    // A phone number has to fit its line.
    (girdi.keyboardType === 'phone-pad' ? YAZI_SINIRI.baslik : YAZI_SINIRI.govde)
  const sigar = !useBuyukYazi() || !placeholder || yerTutucuSigar(placeholder, sinir)
  // What the field would cut off stands under it.
  const altYazi = [!sigar && placeholder, ipucu].filter(Boolean).join('\n')
  const yazildi = useGirilen(girdi.value, sorgu ? girdi.value : kayitli)
  const kutu = useRef<TextInputInstance>(null)
  useImperativeHandle(ref, () => kutu.current as TextInputInstance)
  const yer = useHataYeri({ hata, eksik, odakla: () => kutu.current?.focus() })
  return (
    <View ref={yer} style={{ gap: 6 }}>
      <Metin
        // The field says it.
        accessible={false}
        aria-hidden
        style={{ color: renk.text, fontWeight: font.weight.medium }}
        tur="dipnot"
      >
        {etiket}
      </Metin>
      <TextInput
        // Phones read the hint with the field. Browsers lack it and follow the ids.
        accessibilityHint={hata ?? altYazi}
        aria-describedby={aciklama}
        aria-invalid={hatali}
        aria-label={etiket}
        keyboardAppearance={koyu ? 'dark' : 'light'}
        maxFontSizeMultiplier={sinir}
        placeholder={sigar ? placeholder : undefined}
        placeholderTextColor={renk.textTertiary}
        // An amount is mostly typed over.
        selectTextOnFocus={girdi.keyboardType === 'decimal-pad' && Boolean(girdi.value)}
        {...girdi}
        ref={kutu}
        onChangeText={(metin) => {
          yazildi()
          girdi.onChangeText?.(metin)
        }}
        returnKeyType={donusTussuz(girdi.keyboardType) ? undefined : girdi.returnKeyType}
        style={[
          girdiKutusu(renk),
          hatali && { borderColor: renk.danger },
          {
            color: renk.text,
            fontSize: font.size.bodyMobile,
            minHeight: hitTarget + 4,
            paddingHorizontal: space[3],
          },
          girdi.multiline && { paddingVertical: space[3], verticalAlign: 'top' },
          style,
        ]}
      />
      {hata ? (
        <HataSatiri id={aciklama}>{hata}</HataSatiri>
      ) : (
        altYazi !== '' && (
          <Metin id={aciklama} tur="dipnot">
            {altYazi}
          </Metin>
        )
      )}
    </View>
  )
}
