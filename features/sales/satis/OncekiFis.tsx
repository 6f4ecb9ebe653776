import { fisNoMetni, fmtTry, type SatisKaydi } from '@/domain'
import { useGit } from '@/shell'
import { Bos, Dugme, Sayfa } from '@/ui'

type Props = { fis: SatisKaydi; yeniSatis: () => void }

/** The answer to an earlier press was lost, and the cart has changed since. */
export function OncekiFis({ fis: { id, no, totalTry, lines }, yeniSatis }: Props) {
  const git = useGit()
  const kalemler = lines.map(({ name, qty }) => `${name} × ${qty}`).join(', ')
  return (
    <Sayfa>
      <Bos
        baslik="İlk denemenizin fişi kesilmiş"
        eylem={
          <Dugme
            baslik="Fişi aç"
            onPress={() => {
              yeniSatis()
              git({ pathname: '/satis/fis', params: { id } })
            }}
            testID="satis-onceki-ac"
          />
        }
        simge="checkmark.circle"
        testID="satis-onceki"
      >
        {`${fisNoMetni(no)} · ${fmtTry(totalTry)}: ${kalemler}. Sonradan değiştirdikleriniz bu fişte yok; eklediğiniz ürünler sepette kaldı.`}
      </Bos>
    </Sayfa>
  )
}
