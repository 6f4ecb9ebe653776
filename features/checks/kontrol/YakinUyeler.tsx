import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { type Konum, yakinUyeler } from '@/domain'
import { DukkanSatiri, useYakindakiler } from '@/features/directory'
import { ayarlariAc } from '@/platform/tarayici'
import { useGit } from '@/shell'
import { Bekleme, Dugme, Metin, Satir, Yukleniyor } from '@/ui'
import { useKonum } from './useKonum'

const KAC_KM = 30

/** Rows of a group: the member shops around, or what it takes to find them. */
export function YakinUyeler() {
  const { konum, iste } = useKonum()
  if (konum.hal === 'var') return <Uyeler {...konum} yenile={iste} />
  if (konum.hal === 'bilinmiyor') return <Yukleniyor />
  if (konum.hal === 'sor' || konum.hal === 'ayarlar') {
    return (
      <Ara metin="Yakındaki üye varnocuları görmek için konumunuzu kullanın. Konum yalnız arama için kullanılır, kaydedilmez.">
        {konum.hal === 'sor' ? (
          <Dugme
            baslik="Konumumu kullan"
            onPress={iste}
            simge="location.fill"
            testID="kontrol-konum"
            tur="ikincil"
          />
        ) : (
          <Dugme
            baslik="Ayarlarda konuma izin ver"
            onPress={() => void ayarlariAc().catch(() => {})}
            testID="kontrol-konum-ayarlar"
            tur="ikincil"
          />
        )}
      </Ara>
    )
  }
  return (
    <Ara
      metin="Konumunuz alınamadı. Konum hizmetinin açık olduğundan emin olun."
      testID="kontrol-uye-yok"
    >
      <Dugme baslik="Tekrar dene" onPress={iste} testID="kontrol-konum-yeniden" tur="ikincil" />
    </Ara>
  )
}

interface UyelerProps {
  konum: Konum
  /** It is where the phone was some time ago. */
  eski: boolean
  yenile: () => void
}

function Uyeler({ konum, eski, yenile }: UyelerProps) {
  const git = useGit()
  const yakindakiler = useYakindakiler(konum, KAC_KM)
  if (!yakindakiler.data) return <Bekleme okumalar={[yakindakiler]} />
  const uyeler = yakinUyeler(yakindakiler.data)
  if (uyeler.length === 0) {
    return (
      <Ara
        metin="Yakınınızda üye varnocu bulunamadı. Haritada daha geniş bir alana bakın."
        testID="kontrol-uye-yok"
      />
    )
  }
  return (
    <>
      {eski && <Ara metin="Son bilinen konumunuza göre; şu anki konumunuz alınamadı." />}
      {uyeler.map((yer) => (
        <DukkanSatiri
          key={yer.id}
          onPress={() => git({ pathname: '/bul/dukkan', params: { id: yer.id } })}
          p={yer}
        />
      ))}
      {eski && (
        <Satir
          baslik="Konumu yenile"
          onPress={yenile}
          simge="location.fill"
          testID="kontrol-konum-yeniden"
        />
      )}
    </>
  )
}

type AraProps = PropsWithChildren<{ metin: string; testID?: string }>

/** A text between the rows, with what to do about it. */
const Ara = ({ metin, testID, children }: AraProps) => (
  <View style={{ gap: space[3], padding: space[4] }} testID={testID}>
    <Metin tur="ikincil">{metin}</Metin>
    {children}
  </View>
)
