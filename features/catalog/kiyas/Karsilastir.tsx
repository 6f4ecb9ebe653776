import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { KIYAS_EN_COK, type KiyasTelefonu } from '@/domain'
import { modelSayfasi, type TelefonYigini } from '@/features/market'
import { useGit } from '@/shell'
import { Bekleme, Bos, Dugme, Sayfa } from '@/ui'
import { type Kip, KiyasTablosu } from './KiyasTablosu'
import { SabitAdlar } from './SabitAdlar'
import { TelefonEkle } from './TelefonEkle'
import { useAdlarGecildi } from './useAdlarGecildi'
import { useKiyas } from './useKiyas'

/** Up to four phones side by side: what they cost, what they lose in value and what they can do. */
export function Karsilastir({ yigin }: { yigin: TelefonYigini }) {
  const git = useGit()
  const { ids = '' } = useLocalSearchParams<{ ids?: string }>()
  const { okuma, okundu, secilenler, telefonlar, ekle, cikar, ...kiyas } = useKiyas(ids.split(','))
  const [kip, setKip] = useState<Kip>('tum')
  const [ekleAcik, setEkleAcik] = useState(false)
  const adlar = useAdlarGecildi()

  const sutunlar = {
    telefonlar,
    sonSutun: kiyas.yeniGeliyor ? 'bekle' : kiyas.yerVar ? 'ekle' : undefined,
    ac: (telefon: KiyasTelefonu) => git(modelSayfasi(yigin, telefon, { gb: telefon.storageGb })),
    ekle: () => setEkleAcik(true),
  } as const
  return (
    <View style={{ flex: 1 }}>
      <Sayfa sorgu kaydir={adlar.kaydir} okumalar={secilenler.length ? [okuma] : []}>
        {telefonlar.length ? (
          <KiyasTablosu {...sutunlar} cikar={cikar} kip={kip} kipSec={setKip} yer={adlar.yer} />
        ) : okundu || !secilenler.length ? (
          <TelefonYok ekle={sutunlar.ekle} secildi={secilenler.length > 0} />
        ) : (
          <Bekleme okumalar={[okuma]} />
        )}
      </Sayfa>
      <SabitAdlar {...sutunlar} acik={adlar.gecildi && telefonlar.length > 0} />
      <TelefonEkle
        acik={ekleAcik}
        ekle={(catalogId) => {
          ekle(catalogId)
          setEkleAcik(false)
        }}
        kapat={() => setEkleAcik(false)}
        secilenler={secilenler}
      />
    </View>
  )
}

/** Nothing is chosen yet, or what was chosen has left the catalog. */
function TelefonYok({ secildi, ekle }: { secildi: boolean; ekle: () => void }) {
  const eylem = <Dugme baslik="Telefon ekle" onPress={ekle} simge="plus" testID="kiyas-ekle" />
  return secildi ? (
    <Bos
      baslik="Bu telefonlar artık listede yok"
      eylem={eylem}
      simge="magnifyingglass"
      testID="kiyas-yok"
    >
      Başka telefon ekleyebilirsiniz.
    </Bos>
  ) : (
    <Bos
      baslik="Karşılaştırılacak telefonu seçin"
      eylem={eylem}
      simge="arrow.left.arrow.right"
      testID="kiyas-bos"
    >
      {`En çok ${KIYAS_EN_COK} telefonu yan yana görün: sıfır ve ikinci el fiyatı, 1 yılda beklenen değer kaybı, özellikler.`}
    </Bos>
  )
}
