import { useQueryClient } from '@tanstack/react-query'
import { useRouter } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import { fmtDate, ROLE_LABEL } from '@/domain'
import { useIsletmeBaglami, useOturum, yol } from '@/session'
import {
  Bos,
  Dugme,
  FormHatasi,
  HataDurumu,
  Kart,
  Metin,
  Sayfa,
  useBuyukYazi,
  Yukleniyor,
} from '@/ui'
import { davetlerAnahtari, type GelenDavet, useDavetler } from './useDavetler'
import { useIslem } from './useIslem'

export function Davetler() {
  const davetler = useDavetler()
  return (
    <Sayfa yenile={davetler.refetch} yenileniyor={davetler.isRefetching}>
      {davetler.data ? (
        <DavetListesi davetler={davetler.data} />
      ) : davetler.error ? (
        <HataDurumu hata={davetler.error} yeniden={davetler.refetch} />
      ) : (
        <Yukleniyor />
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

  const kabul = useIslem(async (id: string) => {
    const { shopId } = await api.post<{ shopId: string }>(yol`/me/invites/${id}/accept`)
    // A shop can be chosen only once it is in the user's list.
    await onbellek.invalidateQueries({ queryKey: ['me'] })
    sec(shopId)
    router.replace('/')
  })
  const ret = useIslem(async (id: string) => {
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
      <FormHatasi hata={kabul.hata ?? ret.hata} />
      {davetler.map((davet) => (
        <Kart key={davet.id}>
          <Metin tur="baslik">{davet.shopName}</Metin>
          <Metin tur="ikincil">{davetOzeti(davet)}</Metin>
          <View style={{ flexDirection: buyukYazi ? 'column' : 'row', gap: space[3] }}>
            <View style={yariYariya}>
              <Dugme
                baslik="Kabul et"
                mesgul={kabul.suruyor}
                onPress={() => kabul.baslat(davet.id)}
                simge="checkmark"
                testID="davet-kabul"
              />
            </View>
            <View style={yariYariya}>
              <Dugme
                baslik="Reddet"
                mesgul={ret.suruyor}
                onPress={() => ret.baslat(davet.id)}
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
