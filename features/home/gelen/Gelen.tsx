import { useRouter } from 'expo-router'
import { bildirimHedefi, fmtDateTime } from '@/domain'
import { useGit } from '@/shell'
import { Bos, Dugme, FormHatasi, Grup, HataDurumu, Rozet, Satir, Sayfa, Yukleniyor } from '@/ui'
import { type GelenBildirim, useGelenler, useOkunduYap } from './gelenSorgulari'

/** The shop's inbox: every notification, and the way to what it tells of. */
export function Gelen() {
  const gelenler = useGelenler()
  const okundu = useOkunduYap()
  return (
    <Sayfa yenile={gelenler.refetch} yenileniyor={gelenler.isRefetching}>
      <FormHatasi hata={okundu.error} />
      <GelenListesi gelenler={gelenler} okundu={okundu} />
    </Sayfa>
  )
}

type ListeProps = {
  gelenler: ReturnType<typeof useGelenler>
  okundu: ReturnType<typeof useOkunduYap>
}

function GelenListesi({ gelenler, okundu }: ListeProps) {
  const { data, error, isFetching, refetch } = gelenler
  if (error && !isFetching) return <HataDurumu hata={error} yeniden={refetch} />
  if (!data) return <Yukleniyor />

  const bildirimler = data.pages.flatMap(({ notifications }) => notifications)
  const okunmamis = data.pages[0]?.unread ?? 0
  if (!bildirimler.length) {
    return (
      <Bos baslik="Bildirim yok" simge="tray" testID="gelen-bos">
        İşletme onayı, IMEI bildirimleri ve itiraz sonuçları burada görünür.
      </Bos>
    )
  }
  return (
    <>
      {okunmamis > 0 && (
        <Dugme
          baslik={`Tümünü okundu yap (${okunmamis})`}
          mesgul={okundu.isPending}
          onPress={() => okundu.mutate({ all: true })}
          testID="gelen-tumu"
          tur="ikincil"
        />
      )}
      <Grup>
        {bildirimler.map((bildirim, sira) => (
          <BildirimSatiri
            bildirim={bildirim}
            key={bildirim.id}
            okundu={() => okundu.mutate({ ids: [bildirim.id] })}
            son={sira === bildirimler.length - 1}
          />
        ))}
      </Grup>
      {gelenler.hasNextPage && (
        <Dugme
          baslik="Daha eski"
          mesgul={gelenler.isFetchingNextPage}
          onPress={gelenler.fetchNextPage}
          tur="sade"
        />
      )}
    </>
  )
}

type SatirProps = { bildirim: GelenBildirim; okundu: () => void; son: boolean }

function BildirimSatiri({ bildirim, okundu, son }: SatirProps) {
  const { kind, title, body, createdAt, readAt, payload } = bildirim
  const router = useRouter()
  const git = useGit()

  function ac() {
    if (!readAt) okundu()
    const hedef = bildirimHedefi(kind, payload)
    // Home lies beneath the inbox: going there means going back to it.
    if (hedef.pathname === '/') router.dismissTo('/')
    else if (hedef.pathname !== '/gelen') git(hedef)
  }
  return (
    <Satir
      alt={`${body}\n${fmtDateTime(createdAt)}`}
      baslik={title}
      onPress={ac}
      sag={readAt ? undefined : <Rozet ton="accent">Yeni</Rozet>}
      simge={readAt ? 'tray' : 'tray.full.fill'}
      son={son}
      testID={`gelen-${kind}`}
    />
  )
}
