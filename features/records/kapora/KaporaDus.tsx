import { useState } from 'react'
import { fmtTry, type KaporaKaydi, kaporaKalan } from '@/domain'
import { israrla, useIsletme, useOturum, yol } from '@/session'
import { useGit } from '@/shell'
import { Dugme, FormHatasi, Grup, Kart, Metin, Satir, Uyari } from '@/ui'
import { useKasayaIslenir } from '../kasa'
import { kaporaKasaya } from './kasaya'
import { useEtkinKaporalar } from './sorgular'
import { useKaporaYazma } from './useKaporaYazma'

type Props = {
  /** The phone that has just been sold, by its entry on hand. */
  cihazId: string | undefined
  /** The document of this phone's sale. */
  docId: string
  /** Hears which deposit has been closed. */
  dusuldu?: (kaporaId: string) => void
}

/** Closes the deposit of a phone that has just been sold. */
export function KaporaDus({ cihazId, ...props }: Props) {
  const bulunan = useEtkinKaporalar().cihaz.get(cihazId ?? '')
  // Once closed it is no longer among the active ones.
  const [ilk, setIlk] = useState(bulunan)
  if (!ilk && bulunan) setIlk(bulunan)
  return ilk && <KaporaKarti {...props} kapora={ilk} />
}

type KartProps = Omit<Props, 'cihazId'> & { kapora: KaporaKaydi }

function KaporaKarti({ kapora, docId, dusuldu }: KartProps) {
  const { id, depositTry, priceTry, cash } = kapora
  const git = useGit()
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const islenir = useKasayaIslenir()
  // Both may be asked for again: the deposit is closed once, and its offset posted once.
  const dusme = useKaporaYazma(() =>
    israrla(async () => {
      const govde = { status: 'sold', docId }
      await api.post(yol`/shops/${isletmeId}/kapora/${id}/kapat`, govde)
      const mahsup = islenir && (await kaporaKasaya(api, isletmeId, id, 'nakit'))
      return { mahsup: Boolean(mahsup) }
    }),
  )

  if (dusme.data) {
    const kalan = kaporaKalan(priceTry, depositTry)
    const kasada = dusme.data.mahsup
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
  return (
    <Grup baslik="Kapora">
      <Kart testID="bitti-kapora">
        <Metin>{`Bu cihaz ${fmtTry(depositTry)} kaporayla ayrılmıştı.`}</Metin>
        <Metin tur="dipnot">
          Ayıran müşteriye sattıysanız ayırmayı bu belgeyle kapatın; kapora satıştan düşülür.
        </Metin>
        <FormHatasi hata={dusme.error} />
        <Dugme
          baslik="Ayıran müşteriye satıldı, kaporayı düş"
          mesgul={dusme.isPending}
          onPress={() => dusme.mutate(undefined, { onSuccess: () => dusuldu?.(id) })}
          simge="tag"
          testID="bitti-kapora-dus"
        />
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
