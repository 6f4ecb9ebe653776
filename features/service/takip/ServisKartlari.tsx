import { View } from 'react-native'
import { space } from '@/design'
import type { TakipKartlari } from '@/domain'
import { useGit } from '@/shell'
import { Dugme, Kart, Metin, Simge, useTema, YanYana } from '@/ui'
import { type KartKapatma, useServisKartiKapat } from './sorgular'

/** What customers are asked about the shops that have, or had, their phones. */
export function ServisKartlari({ kartlar }: { kartlar: TakipKartlari }) {
  const git = useGit()
  const { renk } = useTema()
  const kapatma = useServisKartiKapat()

  const kapat = (placeId: string, kind: KartKapatma['kind']) => ({
    devreDisi: kapatma.isPending,
    mesgul:
      kapatma.isPending && kapatma.variables.placeId === placeId && kapatma.variables.kind === kind,
    onPress: () => kapatma.mutate({ placeId, kind }),
  })
  return (
    <>
      {kartlar.favorites.map(({ placeId, name }) => (
        <Kart key={placeId} testID={`servis-favori-${placeId}`}>
          <View style={SATIR}>
            <Simge ad="heart.fill" renk={renk.danger} />
            <Metin style={{ flex: 1 }}>{`${name} favorilerinize eklendi.`}</Metin>
          </View>
          <YanYana>
            <Dugme
              {...kapat(placeId, 'favorite')}
              baslik="Tamam"
              testID={`servis-favori-tamam-${placeId}`}
              tur="ikincil"
            />
            <Dugme
              {...kapat(placeId, 'favorite_undo')}
              baslik="Geri al"
              testID={`servis-favori-geri-${placeId}`}
              tur="sade"
            />
          </YanYana>
        </Kart>
      ))}
      {kartlar.reviews.map(({ placeId, name }) => (
        <Kart key={placeId} testID={`servis-yorum-${placeId}`}>
          <View style={SATIR}>
            <Simge ad="star.fill" renk={renk.warning} />
            <Metin style={{ flex: 1 }}>
              {`Telefonunuz teslim edildi. ${name} hakkında kısa bir yorum diğer müşterilere yol gösterir.`}
            </Metin>
          </View>
          <YanYana>
            <Dugme
              baslik="Yorum yaz"
              onPress={() => git({ pathname: '/bul/yorum', params: { id: placeId } })}
              testID={`servis-yorum-yaz-${placeId}`}
            />
            <Dugme
              {...kapat(placeId, 'review')}
              baslik="Şimdi değil"
              testID={`servis-yorum-kapat-${placeId}`}
              tur="sade"
            />
          </YanYana>
        </Kart>
      ))}
    </>
  )
}

const SATIR = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const
