import { View } from 'react-native'
import { font, space } from '@/design'
import { Disari } from '@/features/keys'
import { Metin, useTema } from '@/ui'
import { type Blok, markdownOku, type Parca } from './markdownOku'

export function Markdown({ metin }: { metin: string }) {
  return (
    <View style={{ gap: space[3] }}>
      {markdownOku(metin).map((blok, sira) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the blocks of a text never change places.
        <BlokMetni blok={blok} key={sira} />
      ))}
    </View>
  )
}

function BlokMetni({ blok }: { blok: Blok }) {
  const parcalar = blok.parcalar.map((parca, sira) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: nor do the parts of a block.
    <ParcaMetni key={sira} parca={parca} />
  ))
  switch (blok.tur) {
    case 'baslik':
      return (
        <Metin
          role="heading"
          selectable
          style={{ marginTop: space[2] }}
          tur={blok.duzey === 1 ? 'buyuk' : 'baslik'}
        >
          {parcalar}
        </Metin>
      )
    case 'madde':
      return (
        <View style={{ flexDirection: 'row', gap: space[2] }}>
          <Metin>{blok.isaret}</Metin>
          <Metin selectable style={{ flex: 1 }}>
            {parcalar}
          </Metin>
        </View>
      )
    case 'paragraf':
      return <Metin selectable>{parcalar}</Metin>
  }
}

function ParcaMetni({ parca: { metin, kalin, adres } }: { parca: Parca }) {
  const { renk } = useTema()
  if (adres) {
    return (
      <Metin onPress={() => Disari.tarayici(adres)} style={{ color: renk.accent }}>
        {metin}
      </Metin>
    )
  }
  return kalin ? <Metin style={{ fontWeight: font.weight.semibold }}>{metin}</Metin> : metin
}
