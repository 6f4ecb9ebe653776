import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { stoktakileriOku } from '@/features/devices'
import { kaydiSil } from '@/features/records'
import { isletmeAnahtari, useIsletme, useOturum, yol } from '@/session'
import { Alan, Dugme, duyur, FormHatasi, useYazma } from '@/ui'

const EN_KISA_NEDEN = 2

/** Takes a phone out of stock that was entered by hand. */
export function StoktanCikar({ cihazId }: { cihazId: string }) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const [acik, setAcik] = useState(false)
  const [yazilan, setYazilan] = useState('')
  const neden = yazilan.trim()
  const cikarma = useYazma(
    async (reason: string) => {
      const stok = {
        oku: () => stoktakileriOku(api, id),
        sil: () => api.post(yol`/shops/${id}/documents/stock/${cihazId}/remove`, { reason }),
      }
      await kaydiSil(stok, cihazId)
      // The row goes as soon as the list knows of it.
      duyur('Cihaz stoktan çıkarıldı')
    },
    isletmeAnahtari(id),
    { konu: `stoktan cikar ${cihazId}` },
  )
  if (!acik) {
    return (
      <Dugme
        baslik="Stoktan çıkar (elle eklenen)"
        onPress={() => setAcik(true)}
        testID="stok-cikar"
        tur="sade"
      />
    )
  }
  return (
    <View style={{ gap: space[3] }}>
      <Alan
        etiket="Neden çıkarılıyor?"
        maxLength={200}
        onChangeText={setYazilan}
        placeholder="ör. Yanlış girildi"
        testID="stok-cikar-neden"
        value={yazilan}
      />
      <FormHatasi hata={cikarma.error} />
      <Dugme
        baslik="Stoktan çıkar"
        devreDisi={neden.length < EN_KISA_NEDEN}
        yazma={cikarma}
        onPress={() => cikarma.mutate(neden)}
        testID="stok-cikar-onay"
        tur="yikici"
      />
      <Dugme
        baslik="Vazgeç"
        devreDisi={cikarma.isPending}
        onPress={() => setAcik(false)}
        tur="sade"
      />
    </View>
  )
}
