import type { ComponentProps } from 'react'
import { font, type RenkAdi } from '@/design'
import { useTema } from '../tema/Tema'
import { dizgi, dizgiSiniri } from './dizgi'
import { Text } from './yazi'
import { YAZI_SINIRI } from './yaziSiniri'

type Tur = 'govde' | 'ikincil' | 'dipnot' | 'baslik' | 'buyuk' | 'hata'

type Bicim = {
  boy: number
  kalinlik: 400 | 600 | 700
  renk: RenkAdi
  sinir: number
}

const { size, weight } = font
const { govde, baslik, buyuk } = YAZI_SINIRI

const BICIMLER: Record<Tur, Bicim> = {
  govde: { boy: size.bodyMobile, kalinlik: weight.regular, renk: 'text', sinir: govde },
  ikincil: { boy: 15, kalinlik: weight.regular, renk: 'textSecondary', sinir: govde },
  dipnot: { boy: size.footnote, kalinlik: weight.regular, renk: 'textSecondary', sinir: govde },
  baslik: { boy: size.headline, kalinlik: weight.semibold, renk: 'text', sinir: baslik },
  buyuk: { boy: size.title2, kalinlik: weight.bold, renk: 'text', sinir: buyuk },
  hata: { boy: size.footnote, kalinlik: weight.regular, renk: 'danger', sinir: govde },
}

type Props = Omit<ComponentProps<typeof Text>, 'onLongPress' | 'onPress'> & {
  tur?: Tur
  /** Digits of equal width, so that amounts line up. */
  sayi?: boolean
}

export function Metin({ tur = 'govde', sayi = false, style, children, ...props }: Props) {
  const { renk } = useTema()
  const bicim = BICIMLER[tur]
  const yazi = dizgi(children, props.selectable ?? false)
  return (
    <Text
      maxFontSizeMultiplier={dizgiSiniri(yazi, bicim.sinir)}
      {...props}
      style={[
        { fontSize: bicim.boy, fontWeight: bicim.kalinlik, color: renk[bicim.renk] },
        sayi && { fontVariant: ['tabular-nums'] },
        style,
      ]}
    >
      {yazi}
    </Text>
  )
}
