/*
 * Tells of a sale that still lies on the phone and whose outcome the seller may not know.
 * `useYarimSatis` picks the entry and looks for its receipt, and the component turns the answer
 * into one of three notices: receipt found, no receipt, or lookup failed. The buttons delete the
 * entry, open the receipt, look again, or bring the cart back, through `surdur` where it is given
 * and otherwise by opening the sales screen with the id.
 */
import { fisNoMetni, fmtTry } from '@/domain'
import { duranKayit, useBekleyenler, useKanal } from '@/features/records'
import { useGit } from '@/shell'
import { Dugme, Uyari, useKonusuzIs, useOkuma } from '@/ui'
import { useSatisKaydi } from './satisKaydi'
import type { Satis } from './sepet'
import { fisBul, satisAnahtari } from './sorgular'

/** Says what became of a sale during which the phone had closed the app. */
export function YarimSatis({ surdur }: { surdur?: (satis: Satis) => void }) {
  const git = useGit()
  const { ozet, fis } = useYarimSatis()
  const kayit = useSatisKaydi()
  const sil = useKonusuzIs(kayit.sil)
  // The order matters: the cart is read and handed over before its entry is deleted. If reading
  // throws, the entry stays and can be tried again.
  const geriGetir = useKonusuzIs(async (id: string) => {
    const satis = await kayit.oku(id)
    if (satis) surdur?.(satis)
    await kayit.sil(id)
  })
  // Has to stay below the hooks, which React needs in the same order on each draw.
  if (!ozet) return null
  const { id, etiket, red, birakildi } = ozet
  // `birakildi` is asked first because `birak` keeps the rest of the summary, so a sale that was
  // given up may still carry a `red`.
  const neOldu = birakildi
    ? 'Yanıtı gelmeden satıştan çıkılmıştı'
    : red
      ? 'Yanıtı yolda kaybolmuştu'
      : 'Uygulama yanıt gelmeden kapanmıştı'

  if (fis.data) {
    const { id: fisId, no, totalTry } = fis.data
    return (
      <Uyari
        baslik="Son satışın fişi kesilmiş"
        eylem={
          <>
            <Dugme
              baslik="Fişi aç"
              onPress={() => {
                sil.mutate(id)
                git({ pathname: '/satis/fis', params: { id: fisId } })
              }}
              testID="yarim-satis-fis"
              tur="ikincil"
            />
            <Dugme baslik="Tamam" kucuk onPress={() => sil.mutate(id)} tur="sade" />
          </>
        }
        simge="checkmark.circle"
        testID="yarim-satis"
        ton="success"
      >
        {`${fisNoMetni(no)} · ${fmtTry(totalTry)}. ${neOldu}; yeniden girmeyin.`}
      </Uyari>
    )
  }
  // Null means that the server has no such receipt. While there is no answer yet, `data` is
  // undefined and must not be taken for that, or the seller would be invited to enter a paid sale
  // twice.
  if (fis.data === null) {
    if (birakildi) return null
    return (
      <Uyari
        baslik="Son satışın fişi kesilmedi"
        eylem={
          <>
            <Dugme
              baslik={surdur ? 'Sepeti geri getir' : 'Kasa satışını aç'}
              mesgul={geriGetir.isPending}
              onPress={() =>
                surdur
                  ? geriGetir.mutate(id)
                  : git({ pathname: '/satis', params: { bekleyen: id } })
              }
              testID="yarim-satis-surdur"
              tur="ikincil"
            />
            <Dugme baslik="Vazgeç" kucuk onPress={() => sil.mutate(id)} tur="sade" />
          </>
        }
        simge="exclamationmark.triangle"
        testID="yarim-satis"
        ton="warning"
      >
        {`${etiket}. ${red ?? 'Uygulama satış kaydedilmeden kapanmıştı.'}`}
      </Uyari>
    )
  }
  // Without data and without an error the lookup is still under way, so nothing is claimed yet.
  if (!fis.error) return null
  return (
    <Uyari
      baslik="Son satışın fişi kesilmiş olabilir"
      eylem={
        <Dugme
          baslik="Yeniden bak"
          mesgul={fis.isFetching}
          onPress={() => void fis.refetch()}
          tur="ikincil"
        />
      }
      simge="exclamationmark.triangle"
      testID="yarim-satis"
      ton="warning"
    >
      {`${etiket}. ${neOldu} ve sunucuya ulaşılamıyor; sonuç belli olmadan yeniden girmeyin.`}
    </Uyari>
  )
}

/**
 * The sale that ended with an earlier run of the app, or that was given up, and its receipt: null when there is
 * none. Of one that was given up nothing is left then.
 */
function useYarimSatis() {
  const kanal = useKanal()
  const { sil } = useSatisKaydi()
  const { data = [] } = useBekleyenler()
  // Other kinds of entries lie in the same list. Of several sales only the first is told of.
  const ozet = data.find(({ tur }) => tur === 'satis')
  // The key lies under `satisAnahtari`, so a new or cancelled receipt has this read again too. The
  // id in it keeps one sale's answer from being shown for another.
  const fis = useOkuma({
    enabled: ozet !== undefined,
    queryFn: async () => {
      const { id = '', birakildi } = ozet ?? {}
      const { kayit } = await duranKayit(id, (fisId) => fisBul(kanal, fisId))
      // Reached only when the lookup has answered. If it throws, the entry stays, as a receipt may
      // still turn up.
      if (!kayit && birakildi) await sil(id)
      return kayit
    },
    queryKey: [...satisAnahtari(kanal.isletmeId), 'yarim', ozet?.id],
  })
  return { ozet, fis }
}
