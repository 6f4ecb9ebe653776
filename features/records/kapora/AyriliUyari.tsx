import { fmtDate, fmtTry } from '@/domain'
import { Uyari } from '@/ui'
import { useEtkinKaporalar } from './sorgular'

type Props = {
  /** The phone's entry on hand. */
  cihazId: string | undefined
  /** Names it where several are sold. */
  ad?: string
}

/** Warns who is selling a phone that is reserved. It stands in nobody's way: the buyer may be the very one. */
export function AyriliUyari({ cihazId, ad = 'Bu cihaz' }: Props) {
  const kapora = useEtkinKaporalar().cihaz.get(cihazId ?? '')
  return (
    kapora && (
      <Uyari baslik={`${ad} ayrıldı`} simge="tag" testID="satis-ayrili" ton="warning">
        {`${fmtTry(kapora.depositTry)} kapora, son gün ${fmtDate(kapora.dueOn)}. Ayıran müşteriye satıyorsanız belge kesilince kapora düşülür. Başkasına satmayın; önce kaporayı iade edin ya da gelir yazın.`}
      </Uyari>
    )
  )
}
