import {
  fmtTry,
  type Gelen,
  type KaporaKaydi,
  kaporaKalan,
  type OdemeYolu,
  type TlTutar,
} from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useGit } from '@/shell'
import { Dugme, FormHatasi, Grup, Kart, Metin, Satir, Uyari } from '@/ui'
import { useKasayaIslenir } from '../kasa'
import { kaporaKasaya } from './kasaya'
import { useSatilanKaporasi } from './sorgular'
import { useKaporaYazma } from './useKaporaYazma'

type Props = {
  /** The phone that was sold, by its entry on hand where that is known. */
  cihazId?: string
  /** The document of this phone's sale, and its price. */
  docId: string
  tutar: TlTutar
  /** How the sale was paid, once that is posted. */
  odeme?: Gelen<OdemeYolu>
}

/** Closes the deposit of a phone that was sold. */
export function KaporaDus({ cihazId, ...props }: Props) {
  const kapora = useSatilanKaporasi(cihazId, props.docId)
  return kapora && <KaporaKarti {...props} kapora={kapora} />
}

type KartProps = Omit<Props, 'cihazId'> & { kapora: KaporaKaydi }

function KaporaKarti({ kapora, docId, tutar, odeme = 'nakit' }: KartProps) {
  const { id, depositTry, priceTry, cash, status, saleDocId } = kapora
  const git = useGit()
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const islenir = useKasayaIslenir()
  // Both may be asked for again: the deposit is closed once, and its offset posted once.
  const dusme = useKaporaYazma(
    async () => {
      const govde = { status: 'sold', docId }
      await api.post(yol`/shops/${isletmeId}/kapora/${id}/kapat`, govde)
      return { mahsup: islenir && (await kaporaKasaya(api, isletmeId, id, odeme)) }
    },
    { konu: `kapora ${id}`, is: 'dus' },
  )

  const dusuldu = status === 'sold' && saleDocId === docId
  if (dusme.data || (dusuldu && !dusme.error)) {
    // Where a price was agreed; the phone may have been sold at another one.
    const kalan = priceTry && kaporaKalan(tutar, depositTry)
    const kasada =
      dusme.data?.mahsup || cash?.offset
        ? ' Kasada mahsup yazıldı.'
        : islenir && cash?.deposit
          ? ' Satışı kasaya işleyince kapora kasada da düşülür.'
          : ''
    return (
      <Uyari
        baslik="Ayırma kapandı"
        simge="checkmark.circle"
        testID="bitti-kapora-tamam"
        ton="success"
      >
        {`${fmtTry(depositTry)} kapora bu satıştan düşüldü${kalan ? `; müşteriden alınacak ${fmtTry(kalan)}` : ''}.${kasada}`}
      </Uyari>
    )
  }
  // Paid back or kept: the phone went to somebody else.
  const dusulur = status === 'active' || dusuldu
  if (!dusulur && !dusme.error) return null
  return (
    <Grup baslik="Kapora">
      <Kart testID="bitti-kapora">
        <Metin>{`Bu cihaz ${fmtTry(depositTry)} kaporayla ayrılmıştı.`}</Metin>
        <Metin tur="dipnot">
          Ayıran müşteriye sattıysanız ayırmayı bu belgeyle kapatın; kapora satıştan düşülür.
        </Metin>
        <FormHatasi hata={dusme.error} />
        {dusulur && (
          <Dugme
            baslik="Ayıran müşteriye satıldı, kaporayı düş"
            yazma={dusme}
            onPress={() => dusme.mutate()}
            simge="tag"
            testID="bitti-kapora-dus"
          />
        )}
      </Kart>
      <Satir
        alt="Başkasına sattıysanız kaporayı iade edin"
        baslik="Ayırmayı aç"
        onPress={() => git({ pathname: '/kapora/ayrinti', params: { id } })}
        simge="tag"
        son
        testID="bitti-kapora-ac"
      />
    </Grup>
  )
}
