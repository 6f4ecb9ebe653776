import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { View } from 'react-native'
import { MAX_FILE_BYTES } from '@/crypto'
import { space } from '@/design'
import { Disari } from '@/features/keys'
import { dosyaOku } from '@/platform/dosya'
import { kameraIzniIste } from '@/platform/secici'
import {
  gorunumAnahtari,
  type IsletmeGorunumu,
  isletmelerAnahtari,
  useOturum,
  yol,
} from '@/session'
import { FormHatasi, Grup, HataSatiri, Satir, useYazma, Yukleniyor } from '@/ui'

const KAYNAKLAR = [
  { id: 'kamera', baslik: 'Fotoğrafını çek', simge: 'camera' },
  { id: 'galeri', baslik: 'Fotoğraflardan seç', simge: 'photo.on.rectangle' },
  { id: 'dosya', baslik: 'Dosyalardan seç (PDF)', simge: 'doc' },
] as const

type Kaynak = (typeof KAYNAKLAR)[number]['id']
type Levha = { uri: string; boyut?: number }

const KALITE = 0.7
const DOSYA_TURLERI = ['application/pdf', 'image/jpeg', 'image/png', 'image/heic']

type Props = { shopId: string; bitti?: (isletme: IsletmeGorunumu) => void }

/** Sends the tax plate that a shop is approved by. */
export function LevhaYukle({ shopId, bitti }: Props) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  const [uyari, setUyari] = useState<string>()

  const yukleme = useYazma(async ({ uri, boyut = 0 }: Levha) => {
    setUyari(undefined)
    // Not every picker tells the size, so the bytes are measured too.
    const bayt = boyut > MAX_FILE_BYTES ? null : await dosyaOku(uri)
    if (!bayt || bayt.length > MAX_FILE_BYTES) return setUyari("Dosya 5 MB'tan büyük olamaz.")
    const { shop } = await api.yukle<{ shop: IsletmeGorunumu }>(
      yol`/shops/${shopId}/tax-document`,
      bayt,
    )
    onbellek.setQueryData(gorunumAnahtari(shopId), shop)
    void onbellek.invalidateQueries({ queryKey: isletmelerAnahtari })
    bitti?.(shop)
  })

  const secim = useYazma(async (kaynak: Kaynak) => {
    if (kaynak === 'kamera' && !(await kameraIzniIste())) {
      return setUyari('Kamera izni verilmedi. Fotoğraflardan ya da dosyadan yükleyebilirsiniz.')
    }
    const levha = await levhaSec(kaynak)
    if (levha) yukleme.mutate(levha)
  })

  return (
    <View style={{ gap: space[2] }}>
      <Grup
        baslik="Vergi levhası"
        not="Levha yalnız işletme onayı için platform ekibince incelenir."
      >
        {yukleme.isPending ? (
          <Yukleniyor />
        ) : (
          KAYNAKLAR.map(({ id, ...satir }) => (
            <Satir
              {...satir}
              key={id}
              onPress={() => secim.mutate(id)}
              son={id === 'dosya'}
              testID={`levha-${id}`}
            />
          ))
        )}
      </Grup>
      <View style={{ paddingHorizontal: space[4] }}>
        {uyari ? (
          <HataSatiri>{uyari}</HataSatiri>
        ) : (
          <FormHatasi hata={yukleme.error ?? secim.error} />
        )}
      </View>
    </View>
  )
}

async function levhaSec(kaynak: Kaynak): Promise<Levha | undefined> {
  if (kaynak === 'dosya') {
    const dosya = (await Disari.dosya(DOSYA_TURLERI)).assets?.[0]
    return dosya && { uri: dosya.uri, boyut: dosya.size }
  }
  const foto = (await Disari[kaynak](KALITE)).assets?.[0]
  return foto && { uri: foto.uri, boyut: foto.fileSize }
}
