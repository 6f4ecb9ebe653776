import { type ModelOzellik, ozellikGruplari, ozellikKaynagi } from '@/domain'
import type { useMisafirOzellik } from '@/features/market'
import { Grup, Metin, Pressable, Satir, SatirGrubu, Yukleniyor } from '@/ui'
import { tarayicidaAcan } from '../tarayicidaAcan'

/** What the model can do. */
export function OzellikBolumu({ ozellik }: { ozellik: ReturnType<typeof useMisafirOzellik> }) {
  const { data, isError, refetch } = ozellik
  if (data?.specs?.length) return <Ozellikler ozellik={data} />
  return (
    <Grup baslik="Cihaz özellikleri">
      {data ? (
        <Satir
          alt="Yakında eklenir; Epey'de bakabilirsiniz"
          baslik="Özellik bilgisi henüz yok"
          simge="info.circle"
          son
          testID="sifir-ozellik-yok"
        />
      ) : isError ? (
        <Satir
          alt="Yeniden denemek için dokunun"
          baslik="Özellikler yüklenemedi"
          onPress={refetch}
          simge="exclamationmark.circle"
          son
        />
      ) : (
        <Yukleniyor />
      )}
    </Grup>
  )
}

function Ozellikler({ ozellik: { specs = [], source, url, gsmUrl } }: { ozellik: ModelOzellik }) {
  const kaynak = ozellikKaynagi(source)
  const kaynagiAc = tarayicidaAcan((source === 'gsmarena' && gsmUrl) || url)
  return (
    <>
      <Metin role="heading" tur="baslik">
        Cihaz özellikleri
      </Metin>
      {ozellikGruplari(specs).map(({ baslik, ozellikler }) => (
        <SatirGrubu
          baslik={baslik}
          key={baslik}
          satirlar={ozellikler.map(({ name, value }) => ({
            baslik: name,
            sag: (
              <Metin sayi tur="ikincil">
                {value}
              </Metin>
            ),
            testID: `sifir-ozellik-${name}`,
          }))}
        />
      ))}
      {kaynak && (
        <Pressable
          disabled={!kaynagiAc}
          onPress={kaynagiAc}
          role={kaynagiAc && 'link'}
          testID="sifir-ozellik-kaynak"
        >
          <Metin tur="dipnot">Kaynak: {kaynak}</Metin>
        </Pressable>
      )}
    </>
  )
}
