import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { radius, space } from '@/design'
import { useMisafirModeller, useMisafirSifir } from '@/features/market'
import { useGit } from '@/shell'
import { Basilan, dugmeZemini, ListeSayfasi, Metin, Secim, Simge, useSayfaAdi, useTema } from '@/ui'
import { useIkinciElListesi } from './useIkinciElListesi'
import { useSifirListesi } from './useSifirListesi'

/** What phones cost, new and used; with a maker given, its new ones. */
export function Fiyatlar() {
  const { marka } = useLocalSearchParams<{ marka?: string }>()
  const [tur, setTur] = useState<'sifir' | 'ikinci'>('sifir')
  const markalar = useMisafirModeller()
  const fiyatlar = useMisafirSifir()
  const sifirListesi = useSifirListesi({ fiyatlar, markalar, marka, yol: '/fiyatlar' })
  const ikinciElListesi = useIkinciElListesi(markalar)
  useSayfaAdi(marka)

  if (marka) return <ListeSayfasi {...sifirListesi} />
  const ust = (
    <>
      <KacEderKarti />
      <Secim
        deger={tur}
        etiket="Fiyat türü"
        sec={setTur}
        secenekler={[
          { id: 'sifir', ad: 'Sıfır', testID: 'fiyatlar-sifir' },
          { id: 'ikinci', ad: 'İkinci el', testID: 'fiyatlar-ikinci' },
        ]}
      />
    </>
  )
  return tur === 'sifir' ? (
    <ListeSayfasi {...sifirListesi}>{ust}</ListeSayfasi>
  ) : (
    <ListeSayfasi {...ikinciElListesi}>{ust}</ListeSayfasi>
  )
}

function KacEderKarti() {
  const git = useGit()
  const { renk } = useTema()
  return (
    <Basilan
      accessibilityHint={KAC_EDER_ACIKLAMASI}
      aria-label="Telefonum kaç eder?"
      onPress={() => git('/fiyatlar/kac-eder')}
      role="button"
      stil={(basili) => [
        KART,
        { backgroundColor: dugmeZemini('accentSoft', renk), opacity: basili ? 0.7 : 1 },
      ]}
      testID="fiyatlar-kac-eder"
    >
      <Simge ad="turkishlirasign.circle" boyut={28} />
      <View style={{ flex: 1, gap: 2 }}>
        <Metin tur="baslik">Telefonum kaç eder?</Metin>
        <Metin tur="dipnot">{KAC_EDER_ACIKLAMASI}</Metin>
      </View>
      <Simge ad="chevron.right" boyut={13} renk={renk.textTertiary} />
    </Basilan>
  )
}

const KAC_EDER_ACIKLAMASI = 'Modeli ve durumu seçin; varnocuların ödeyebileceği aralığı görün.'

const KART = {
  alignItems: 'center',
  borderCurve: 'continuous',
  borderRadius: radius.card,
  flexDirection: 'row',
  gap: space[3],
  padding: space[4],
} as const
