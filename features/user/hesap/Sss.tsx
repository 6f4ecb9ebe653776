import { useState } from 'react'
import { View } from 'react-native'
import { font, radius, space } from '@/design'
import { useDestek, useIsletme } from '@/session'
import { Basilan, Dugme, Kart, Metin, Sayfa, Simge, useTema } from '@/ui'
import { type Soru, SSS } from './sorular'

export function Sss() {
  const [acik, setAcik] = useState<string | null>(null)
  return (
    <Sayfa>
      {SSS.map((soru) => (
        <SoruKarti
          acik={soru.id === acik}
          cevir={() => setAcik(soru.id === acik ? null : soru.id)}
          key={soru.id}
          soru={soru}
        />
      ))}
      <DestekKarti />
    </Sayfa>
  )
}

type SoruKartiProps = { soru: Soru; acik: boolean; cevir: () => void }

function SoruKarti({ soru: { id, soru, cevap }, acik, cevir }: SoruKartiProps) {
  const { renk } = useTema()
  return (
    <Basilan
      aria-expanded={acik}
      olcek={0.985}
      onPress={cevir}
      role="button"
      stil={() => ({
        backgroundColor: renk.surface,
        borderCurve: 'continuous',
        borderRadius: radius.card,
        gap: space[2],
        padding: space[4],
      })}
      testID={`sss-${id}`}
    >
      <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
        <Metin style={{ flex: 1, fontWeight: font.weight.semibold }}>{soru}</Metin>
        <Simge ad={acik ? 'chevron.up' : 'chevron.down'} boyut={14} renk={renk.textSecondary} />
      </View>
      {acik && (
        <Metin testID={`sss-cevap-${id}`} tur="ikincil">
          {cevap}
        </Metin>
      )}
    </Basilan>
  )
}

function DestekKarti() {
  const { name } = useIsletme()
  const destek = useDestek(name)
  if (!destek) return null
  return (
    <Kart>
      <Metin tur="baslik">Cevabı bulamadınız mı?</Metin>
      <Metin tur="ikincil">WhatsApp'tan yazın{destek.saat && ` (${destek.saat})`}.</Metin>
      <Dugme
        baslik="WhatsApp'tan destek"
        onPress={destek.ac}
        simge="message.fill"
        testID="sss-destek"
      />
    </Kart>
  )
}
