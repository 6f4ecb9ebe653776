import { useRouter } from 'expo-router'
import { DOC_KIND_LABEL, type IslemYonu, type TradeDoc } from '@/domain'
import { KasayaIsle } from '@/features/records'
import { yol } from '@/session'
import { Dugme, Sayfa } from '@/ui'
import { KesildiKarti, type Kesilen, KesilenPdf } from '../kesim'
import { pdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'
import { useBelgeYolu } from '../useBelgeYolu'

type Props = {
  belge: Kesilen
  tur: IslemYonu
  bilgi: KesimBilgisi
  /** Begins another document of the same kind. */
  yeni: () => void
}

/** The document stands. What is left to do with it can wait, or be done on its own screen. */
export function Bitti({ belge, tur, bilgi, yeni }: Props) {
  const router = useRouter()
  const belgeYolu = useBelgeYolu()
  const { id, priceTry, status, icerik } = belge
  return (
    <Sayfa>
      <KesildiKarti baslik={`${DOC_KIND_LABEL[tur]} kesildi`} belge={belge} />
      <KesilenPdf
        bilgi={bilgi}
        kagitlar={[
          {
            baslik: "PDF'i paylaş",
            testID: 'bitti-paylas',
            hazirla: async (ortam, baski) => {
              const adres = yol`/shops/${ortam.isletmeId}/documents/${id}`
              return pdfTamamla(ortam, baski, await ortam.api.get<TradeDoc>(adres), icerik)
            },
          },
        ]}
      />
      {status === 'issued' && <KasayaIsle refId={id} tur={tur} tutar={priceTry} />}
      <Dugme
        baslik="Belgeyi aç"
        onPress={() => router.replace({ pathname: belgeYolu('belge'), params: { id } })}
        testID="bitti-ac"
        tur="ikincil"
      />
      <Dugme
        baslik={`Yeni ${tur === 'purchase' ? 'alım' : 'satış'} belgesi`}
        onPress={yeni}
        testID="bitti-yeni"
        tur="sade"
      />
    </Sayfa>
  )
}
