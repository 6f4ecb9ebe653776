import { useCallback, useMemo } from 'react'
import { tamirFiyatAra } from '@/domain'
import { usePermission } from '@/session'
import { useGit } from '@/shell'
import { Bekleme, Bos, Dugme, ListeSayfasi, SatirGrubu } from '@/ui'
import { FiyatSatiri } from './FiyatSatiri'
import { useTamirListesi } from './sorgular'

/** What the shop asks for the repairs that it often makes, found while the customer is asking. */
export function TamirFiyat() {
  const git = useGit()
  const yazar = usePermission('repair.manage') ?? false
  const liste = useTamirListesi()
  const { data } = liste
  const arama = useMemo(
    () => ({
      bul: (aranan: string) => tamirFiyatAra(data ?? [], aranan),
      placeholder: 'Model ya da işlem: iphone 11 ekran',
      testID: 'tamir-ara',
    }),
    [data],
  )
  const duzenle = useCallback(
    (id: string) => git({ pathname: '/tamir-fiyat/duzenle', params: { id } }),
    [git],
  )

  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      arama={data?.length ? arama : undefined}
      baslik={(adet) => `${adet} fiyat`}
      bos={data && (data.length ? <EslesenYok yazar={yazar} /> : <ListeBos yazar={yazar} />)}
      kayitlar={data ?? []}
      okumalar={[liste]}
      satir={(fiyat, sira, son) => (
        <FiyatSatiri
          duzenle={yazar ? duzenle : undefined}
          fiyat={fiyat}
          son={son}
          testID={`tamir-${sira}`}
        />
      )}
    >
      {!data && <Bekleme okumalar={[liste]} />}
      {yazar && data && data.length > 0 && (
        <SatirGrubu
          satirlar={[
            {
              alt: 'Model, işlem, ücret, parça maliyeti',
              baslik: 'Yeni fiyat',
              onPress: () => git('/tamir-fiyat/duzenle'),
              simge: 'plus.circle',
              testID: 'tamir-yeni',
            },
          ]}
        />
      )}
    </ListeSayfasi>
  )
}

type BosProps = {
  /** The member writes the prices. */
  yazar: boolean
}

function EslesenYok({ yazar }: BosProps) {
  return (
    <Bos baslik="Eşleşen fiyat yok" simge="magnifyingglass">
      {yazar
        ? 'Aramayı değiştirin ya da bu tamiri "Yeni fiyat" ile ekleyin.'
        : 'Aramayı değiştirin.'}
    </Bos>
  )
}

function ListeBos({ yazar }: BosProps) {
  const git = useGit()
  return (
    <Bos
      baslik="Fiyat listeniz boş"
      eylem={
        yazar && (
          <Dugme
            baslik="İlk fiyatı yazın"
            onPress={() => git('/tamir-fiyat/duzenle')}
            simge="plus"
            testID="tamir-ilk"
          />
        )
      }
      simge="list.bullet"
      testID="tamir-bos"
    >
      {yazar
        ? 'Sık yaptığınız tamirleri model ve işlemle yazın: ekran, batarya, şarj soketi. Müşteri sorunca saniyede bulursunuz.'
        : 'İşletme sahibi tamir fiyatlarını yazınca burada görünür.'}
    </Bos>
  )
}
