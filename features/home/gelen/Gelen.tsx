import { bildirimHedefi, fmtAn, type GelenBildirim } from '@/domain'
import { useGit, useKokeGit } from '@/shell'
import {
  Bos,
  Dugme,
  FormHatasi,
  HataDurumu,
  ListeSayfasi,
  Rozet,
  Satir,
  Sayfa,
  Yukleniyor,
} from '@/ui'
import { useGelenler, useOkunduYap } from './gelenSorgulari'

/** The shop's inbox: every notification, and the way to what it tells of. */
export function Gelen() {
  const gelenler = useGelenler()
  const okundu = useOkunduYap()
  const { data, error, isFetching, refetch } = gelenler
  const hata = <FormHatasi hata={okundu.error} />
  if (!data || (error && !isFetching)) {
    return (
      <Sayfa yenile={refetch} yenileniyor={gelenler.isRefetching}>
        {hata}
        {error && !isFetching ? <HataDurumu hata={error} yeniden={refetch} /> : <Yukleniyor />}
      </Sayfa>
    )
  }
  const okunmamis = data.pages[0]?.unread ?? 0
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      bos={
        <Bos baslik="Bildirim yok" simge="tray" testID="gelen-bos">
          İşletme onayı, IMEI bildirimleri ve itiraz sonuçları burada görünür.
        </Bos>
      }
      devam={
        gelenler.hasNextPage && (
          <Dugme
            baslik="Daha eski"
            mesgul={gelenler.isFetchingNextPage}
            onPress={gelenler.fetchNextPage}
            tur="sade"
          />
        )
      }
      kayitlar={data.pages.flatMap(({ notifications }) => notifications)}
      okumalar={[gelenler]}
      satir={(bildirim, _, son) => (
        <BildirimSatiri
          bildirim={bildirim}
          okundu={() => okundu.mutate({ ids: [bildirim.id] })}
          son={son}
        />
      )}
    >
      {hata}
      {okunmamis > 0 && (
        <Dugme
          baslik={`Tümünü okundu yap (${okunmamis})`}
          mesgul={okundu.isPending}
          onPress={() => okundu.mutate({ all: true })}
          testID="gelen-tumu"
          tur="ikincil"
        />
      )}
    </ListeSayfasi>
  )
}

type SatirProps = { bildirim: GelenBildirim; okundu: () => void; son: boolean }

function BildirimSatiri({ bildirim, okundu, son }: SatirProps) {
  const { kind, title, body, createdAt, readAt, payload } = bildirim
  const kokeGit = useKokeGit()
  const git = useGit()

  function ac() {
    if (!readAt) okundu()
    const hedef = bildirimHedefi(kind, payload)
    // Home lies beneath the inbox: going there means going back to it.
    if (hedef.pathname === '/') kokeGit('/')
    else if (hedef.pathname !== '/gelen') git(hedef)
  }
  return (
    <Satir
      alt={`${body}\n${fmtAn(createdAt)}`}
      baslik={title}
      onPress={ac}
      sag={readAt ? undefined : <Rozet ton="accent">Yeni</Rozet>}
      simge={readAt ? 'tray' : 'tray.full.fill'}
      son={son}
      testID={`gelen-${kind}`}
    />
  )
}
