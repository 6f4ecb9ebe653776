import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffect, useState } from 'react'
import { View } from 'react-native'
import { MAX_FILE_BYTES } from '@/crypto'
import { space } from '@/design'
import type { IsletmeGorunumu, YuklemeCevabi } from '@/domain'
import { Disari } from '@/features/keys'
import { beklenenFoto, fotoIste } from '@/platform/beklenenFoto'
import { dosyaBoyu, dosyaOku, secimiSil } from '@/platform/dosya'
import { SAYFA_FOTOSU } from '@/platform/fotoBoyu'
import { birKez, gorunumAnahtari, isletmelerAnahtari, useOturum, yol } from '@/session'
import {
  duyur,
  FormHatasi,
  Grup,
  HataSatiri,
  Satir,
  useKonusuzIs,
  useYazma,
  Yukleniyor,
} from '@/ui'

const KAYNAKLAR = [
  { id: 'kamera', baslik: 'Fotoğrafını çek', simge: 'camera' },
  { id: 'galeri', baslik: 'Fotoğraflardan seç', simge: 'photo.on.rectangle' },
  { id: 'dosya', baslik: 'Dosyalardan seç (PDF)', simge: 'doc' },
] as const

type Kaynak = (typeof KAYNAKLAR)[number]['id']

const DOSYA_TURLERI = ['application/pdf', 'image/jpeg', 'image/png', 'image/heic']

type Props = { shopId: string; bitti?: (isletme: IsletmeGorunumu) => void }

/** Sends the tax plate that a shop is approved by. */
export function LevhaYukle({ shopId, bitti }: Props) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  const [uyari, setUyari] = useState<string>()

  async function gonder(bayt: Uint8Array): Promise<IsletmeGorunumu> {
    const onceki = onbellek.getQueryData<IsletmeGorunumu>(gorunumAnahtari(shopId))
    const { shop } = await birKez<YuklemeCevabi>(
      () => api.yukle(yol`/shops/${shopId}/tax-document`, bayt),
      async () => {
        const shop = await api.get<IsletmeGorunumu>(yol`/shops/${shopId}`)
        return onceki && !incelenir(onceki) && incelenir(shop) ? { shop } : undefined
      },
    )
    return shop
  }

  const kime = `levha ${shopId}`
  const yukleme = useYazma(
    async (bayt: Uint8Array) => {
      const isletme = await gonder(bayt)
      onbellek.setQueryData(gorunumAnahtari(shopId), isletme)
      void onbellek.invalidateQueries({ queryKey: isletmelerAnahtari })
      duyur('Vergi levhası yüklendi')
      bitti?.(isletme)
    },
    undefined,
    { konu: kime },
  )

  const { mutate } = yukleme
  const yukle = useCallback(
    async (adres: string) => {
      try {
        const buyuk = (await dosyaBoyu(adres)) > MAX_FILE_BYTES
        setUyari(buyuk ? "Dosya 5 MB'tan büyük olamaz." : undefined)
        if (!buyuk) mutate(await dosyaOku(adres))
      } finally {
        // The copy has served its purpose.
        await secimiSil(adres).catch(() => {})
      }
    },
    [mutate],
  )
  useEffect(() => {
    // The phone may have closed the app behind the camera.
    beklenenFoto(kime).then(
      (foto) => foto && yukle(foto.adres),
      () => {},
    )
  }, [kime, yukle])

  const secim = useKonusuzIs(async (kaynak: Kaynak) => {
    if (kaynak === 'kamera' && !(await Disari.cekimIzni())) {
      return setUyari('Kamera izni verilmedi. Fotoğraflardan ya da dosyadan yükleyebilirsiniz.')
    }
    const levha = await fotoIste({ kime, yer: 0, boy: SAYFA_FOTOSU }, () => levhaSec(kaynak))
    if (levha) await yukle(levha)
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

/** Whether the shop has a tax plate that awaits its review. */
const incelenir = ({ hasTaxDocument, verification }: IsletmeGorunumu) =>
  hasTaxDocument && verification === 'pending'

async function levhaSec(kaynak: Kaynak): Promise<string | undefined> {
  const { assets } =
    kaynak === 'dosya' ? await Disari.dosya(DOSYA_TURLERI) : await Disari[kaynak](SAYFA_FOTOSU)
  return assets?.[0]?.uri
}
