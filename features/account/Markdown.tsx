import { View } from 'react-native'
import { font, space } from '@/design'
import { Disari } from '@/features/keys'
import { Metin, useTema } from '@/ui'
import { markdownOku, type Parca } from './markdownOku'

export function Markdown({ metin }: { metin: string }) {
  return (
    <View style={{ gap: space[3] }}>
      {markdownOku(metin).map((blok, sira) => {
        const icerik = <Parcalar parcalar={blok.parcalar} />
        // biome-ignore lint/suspicious/noArrayIndexKey: the text never changes while it is shown.
        const key = sira
        if (blok.tur === 'baslik') {
          return (
            <Metin
              key={key}
              role="heading"
              selectable
              style={{ marginTop: space[2] }}
              tur={blok.duzey === 1 ? 'buyuk' : 'baslik'}
            >
              {icerik}
            </Metin>
          )
        }
        if (blok.tur === 'paragraf') {
          return (
            <Metin key={key} selectable>
              {icerik}
            </Metin>
          )
        }
        return (
          <View key={key} style={{ flexDirection: 'row', gap: space[2] }}>
            <Metin>{blok.isaret}</Metin>
            <Metin selectable style={{ flex: 1 }}>
              {icerik}
            </Metin>
          </View>
        )
      })}
    </View>
  )
}

function Parcalar({ parcalar }: { parcalar: Parca[] }) {
  const { renk } = useTema()
  return parcalar.map(({ metin, kalin, adres }) => {
    if (adres) {
      return (
        <Metin key={metin} onPress={() => Disari.tarayici(adres)} style={{ color: renk.accent }}>
          {metin}
        </Metin>
      )
    }
    return kalin ? (
      <Metin key={metin} style={{ fontWeight: font.weight.semibold }}>
        {metin}
      </Metin>
    ) : (
      metin
    )
  })
}
