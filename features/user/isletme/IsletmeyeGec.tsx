import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { isletmelerAnahtari, isletmeleriOku, useIsletmeBaglami, useOturum } from '@/session'
import { useSekmelereIn } from '@/shell'
import { HataDurumu, useOkuma, Yukleniyor } from '@/ui'

/**
 * Takes the user into a shop that is new to them, as soon as their list knows of it. Chosen any sooner, it
 * would lead to the customers' screens.
 */
export function IsletmeyeGec({ id }: { id: string }) {
  const { api } = useOturum()
  const { sec } = useIsletmeBaglami()
  const router = useRouter()
  const sekmelereIn = useSekmelereIn()
  const liste = useOkuma({
    queryKey: isletmelerAnahtari,
    queryFn: () => isletmeleriOku(api),
  })
  const geldi = liste.data?.shops.some((isletme) => isletme.id === id)

  const gec = useEffectEvent(async () => {
    // Whoever would rather finish what is open finds the new shop in the list.
    if (await sec(id)) sekmelereIn()
    else router.dismissTo('/isletmeler')
  })
  useEffect(() => {
    if (geldi) void gec()
  }, [geldi])

  if (geldi || liste.isFetching) return <Yukleniyor />
  return (
    <HataDurumu
      hata={liste.error}
      metin={liste.error ? undefined : 'İşletme henüz listenizde görünmüyor.'}
      yeniden={liste.refetch}
    />
  )
}
