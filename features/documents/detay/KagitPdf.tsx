import type { ComponentProps } from 'react'
import { Metin } from '@/ui'
import type { Kagit } from '../kagitlar'
import { PdfDugmesi } from '../pdf'
import { type AcilanKagit, onEk, turuBilinir } from './kagit'
import { useKagitDegisti } from './sorgular'

type Props<Belge extends Kagit, Icerik> = Pick<AcilanKagit<Belge, Icerik>, 'kagit' | 'icerik'> &
  Pick<ComponentProps<typeof PdfDugmesi<Belge, Icerik>>, 'tamamla'>

/** The printed page. Only a phone that can read the content can make it. */
export function KagitPdf<Belge extends Kagit, Icerik>({
  kagit,
  icerik,
  tamamla,
}: Props<Belge, Icerik>) {
  const baglandi = useKagitDegisti(kagit)
  // The page says whether the shop bought or sold.
  if (!icerik || !turuBilinir(kagit) || kagit.status === 'purged') return null
  const testID = `${onEk(kagit)}-pdf`
  return (
    <>
      <PdfDugmesi
        baglandi={baglandi}
        baslik={kagit.hasPdf ? "PDF'i paylaş" : "PDF'i oluştur ve paylaş"}
        belge={kagit}
        icerik={icerik}
        tamamla={tamamla}
        testID={testID}
      />
      {!kagit.hasPdf && kagit.status === 'issued' && (
        <Metin testID={`${testID}-yok`} tur="dipnot">
          Bu belgenin PDF'i henüz yüklenmedi; oluşturunca şifrelenip belgeye bağlanır.
        </Metin>
      )}
    </>
  )
}
