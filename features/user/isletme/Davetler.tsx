import { useQueryClient } from '@tanstack/react-query'
import { useRouter } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import { fmtDate, ROLE_LABEL } from '@/domain'
import { useIsletmeBaglami, useOturum, yol } from '@/session'
import { Bekleme, Bos, Dugme, FormHatasi, Kart, Metin, Sayfa, useBuyukYazi, useYazma } from '@/ui'
import { davetlerAnahtari, type GelenDavet, useDavetler } from './useDavetler'

export function Davetler() {
  const davetler = useDavetler()
  return (
    <Sayfa yenile={davetler.refetch} yenileniyor={davetler.isRefetching}>
      {davetler.data ? (
        <DavetListesi davetler={davetler.data} />
      ) : (
        <Bekleme okumalar={[davetler]} />
      )}
    </Sayfa>
  )
}

function DavetListesi({ davetler }: { davetler: GelenDavet[] }) {
  const { api } = useOturum()
  const { sec } = useIsletmeBaglami()
  const onbellek = useQueryClient()
  const router = useRouter()
  const buyukYazi = useBuyukYazi()
  const yariYariya = buyukYazi ? undefined : { flex: 1 }

  const kabul = useYazma(async (id: string) => {
    const { shopId } = await api.post<{ shopId: string }>(yol`/me/invites/${id}/accept`)
    // A shop can be chosen only once it is in the user's list.
    await onbellek.invalidateQueries({ queryKey: ['me'] })
    sec(shopId)
    router.dismissTo('/')
  })
  const ret = useYazma(async (id: string) => {
    await api.post(yol`/me/invites/${id}/decline`)
    await onbellek.invalidateQueries({ queryKey: davetlerAnahtari })
  })

  if (!davetler.length) {
    return (
      <Bos baslik="Davet yok" simge="envelope">
        İşletme sahibi sizi telefon numaranızla davet ettiğinde burada görünür.
      </Bos>
    )
  }
  return (
    <>
      <FormHatasi hata={kabul.error ?? ret.error} />
      {davetler.map((davet) => (
        <Kart key={davet.id}>
          <Metin tur="baslik">{davet.shopName}</Metin>
          <Metin tur="ikincil">{davetOzeti(davet)}</Metin>
          <View style={{ flexDirection: buyukYazi ? 'column' : 'row', gap: space[3] }}>
            <View style={yariYariya}>
              <Dugme
                baslik="Kabul et"
                mesgul={kabul.isPending}
                onPress={() => kabul.mutate(davet.id)}
                simge="checkmark"
                testID="davet-kabul"
              />
            </View>
            <View style={yariYariya}>
              <Dugme
                baslik="Reddet"
                mesgul={ret.isPending}
                onPress={() => ret.mutate(davet.id)}
                tur="yikici"
              />
            </View>
          </View>
        </Kart>
      ))}
    </>
  )
}

function davetOzeti({ city, role, canReport, expiresAt }: GelenDavet): string {
  const yetki = canReport ? ' · bildirim açabilir' : ''
  return `${city} · ${ROLE_LABEL[role]}${yetki} · son gün ${fmtDate(expiresAt)}`
}
