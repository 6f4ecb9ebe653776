import { fmtDate, fmtTry } from '@/domain'
import { Uyari } from '@/ui'
import { useEtkinKaporalar } from './sorgular'

type Props = {
  /** The phone's entry on hand. */
  cihazId: string | undefined
  /** Names it where several are sold. */
  ad?: string
  /** After a trade-in the deposit is closed on its own screen. */
  takas?: boolean
}

/** Warns who is selling a phone that is reserved. It stands in nobody's way: the buyer may be the very one. */
export function AyriliUyari({ cihazId, ad = 'Bu cihaz', takas = false }: Props) {
  const kapora = useEtkinKaporalar().cihaz.get(cihazId ?? '')
  return (
    kapora && (
      <Uyari baslik={`${ad} ayrıldı`} simge="tag" testID="satis-ayrili" ton="warning">
        {`${fmtTry(kapora.depositTry)} kapora, son gün ${fmtDate(kapora.dueOn)}. ${takas ? 'Ayıran müşteriye veriyorsanız takastan sonra ayırma kaydında “kaporayı düş”e dokunun' : 'Ayıran müşteriye satıyorsanız belge kesilince açılan ekranda “kaporayı düş”e dokunun'}. Başkasına satmayın; önce kaporayı iade edin ya da gelir yazın.`}
      </Uyari>
    )
  )
}
