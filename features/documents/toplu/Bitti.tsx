import { useRouter } from 'expo-router'
import { BATCH_KIND_LABEL, fmtTry, type IslemYonu, type TradeBatch } from '@/domain'
import { KasayaIsle } from '@/features/records'
import { yol } from '@/session'
import { Dugme, Metin, Sayfa } from '@/ui'
import { KesildiKarti, KesilenPdf } from '../kesim'
import { topluPdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'
import { useBelgeYolu } from '../useBelgeYolu'
import type { KesilenToplu } from './topluKesici'

type Props = {
  toplu: KesilenToplu
  tur: IslemYonu
  bilgi: KesimBilgisi
  /** Begins another batch of the same kind. */
  yeni: () => void
}

/** The batch stands. What is left to do with it can wait, or be done on its own screen. */
export function Bitti({ toplu, tur, bilgi, yeni }: Props) {
  const router = useRouter()
  const belgeYolu = useBelgeYolu()
  const { id, totalTry, deviceCount, status } = toplu
  return (
    <Sayfa>
      <KesildiKarti baslik={`${BATCH_KIND_LABEL[tur]} belgesi kesildi`} belge={toplu}>
        <Metin sayi style={{ textAlign: 'center' }} testID="bitti-toplam">
          {deviceCount} cihaz · {fmtTry(totalTry)}
        </Metin>
      </KesildiKarti>
      <KesilenPdf
        bilgi={bilgi}
        kagitlar={[
          {
            baslik: "PDF'i paylaş",
            testID: 'bitti-paylas',
            hazirla: async (ortam, baski) => {
              const adres = yol`/shops/${ortam.isletmeId}/document-batches/${id}`
              return topluPdfTamamla(ortam, baski, await ortam.api.get<TradeBatch>(adres))
            },
          },
        ]}
      />
      {status === 'issued' && <KasayaIsle refId={id} tur={tur} tutar={totalTry} />}
      <Dugme
        baslik="Belgeyi aç"
        onPress={() => router.replace({ pathname: belgeYolu('toplu'), params: { id } })}
        testID="bitti-ac"
        tur="ikincil"
      />
      <Dugme
        baslik={`Yeni ${tur === 'purchase' ? 'toplu alım' : 'toplu satış'}`}
        onPress={yeni}
        testID="bitti-yeni"
        tur="sade"
      />
    </Sayfa>
  )
}
