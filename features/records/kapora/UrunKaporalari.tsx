import { fmtAdet, fmtDate } from '@/domain'
import { useGit } from '@/shell'
import { Rozet, SatirGrubu } from '@/ui'
import { useEtkinKaporalar } from './sorgular'

type Props = {
  urunId: string
  /** The product's name, for the form of a new deposit. */
  ad: string
}

/** What of a product is kept for customers, and the way to keeping more. */
export function UrunKaporalari({ urunId, ad }: Props) {
  const git = useGit()
  const { acik, urun } = useEtkinKaporalar()
  if (!acik) return null
  const kaporalar = urun.get(urunId) ?? []
  const ayrilan = kaporalar.reduce((toplam, { qty }) => toplam + qty, 0)
  return (
    <SatirGrubu
      baslik="Kapora / ayırma"
      not={
        ayrilan > 0
          ? `${fmtAdet(ayrilan)} adet ayrılı; eldekinden ayrılanı başkasına satmayın.`
          : undefined
      }
      satirlar={[
        ...kaporalar.map(({ id, qty, dueOn, overdue }) => ({
          alt: `Son gün ${fmtDate(dueOn)}`,
          baslik: `${fmtAdet(qty)} adet ayrıldı`,
          onPress: () => git({ pathname: '/kapora/ayrinti' as const, params: { id } }),
          sag: overdue && <Rozet ton="warning">Süresi doldu</Rozet>,
          simge: 'tag' as const,
          testID: `stok-urun-kapora-${id}`,
        })),
        {
          baslik: 'Ayır (kapora al)',
          onPress: () => git({ pathname: '/kapora/yeni', params: { urun: urunId, ad } }),
          simge: 'plus',
          testID: 'stok-urun-ayir',
        },
      ]}
    />
  )
}
