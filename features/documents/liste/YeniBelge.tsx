import { memo } from 'react'
import { useIsletme } from '@/session'
import { useGit } from '@/shell'
import { SatirGrubu } from '@/ui'

/** The ways to new documents, for the layout whose home doesn't have them. */
export const YeniBelge = memo(() => {
  const git = useGit()
  const { role } = useIsletme()
  return (
    <SatirGrubu
      satirlar={[
        {
          alt: 'Müşteriden ikinci el cihaz alımı',
          baslik: 'Alım belgesi',
          onPress: () => git('/belgeler/alim'),
          simge: 'arrow.down.doc',
          testID: 'yeni-alim',
        },
        {
          alt: 'Stoktaki ya da yeni cihazın satışı',
          baslik: 'Satış belgesi',
          onPress: () => git('/belgeler/satis'),
          simge: 'arrow.up.doc',
          testID: 'yeni-satis',
          ton: 'green',
        },
        {
          alt: 'Müşteri cihaz verir, cihaz alır; kasaya fark',
          baslik: 'Takas',
          onPress: () => git('/belgeler/takas'),
          simge: 'arrow.left.arrow.right',
          testID: 'yeni-takas',
        },
        {
          alt: 'Bir kişiden birden çok cihaz, tek belge',
          baslik: 'Toplu alım',
          onPress: () => git('/belgeler/toplu-alim'),
          simge: 'tray.and.arrow.down',
          testID: 'yeni-toplu-alim',
        },
        {
          alt: 'Bir kişiye birden çok cihaz, tek belge',
          baslik: 'Toplu satış',
          onPress: () => git('/belgeler/toplu-satis'),
          simge: 'tray.and.arrow.up',
          testID: 'yeni-toplu-satis',
          ton: 'green',
        },
        {
          alt: 'e-Fatura / e-Arşiv karekodu, GİB sorgusu',
          baslik: 'Fatura doğrula',
          onPress: () => git('/belgeler/fatura'),
          simge: 'qrcode.viewfinder',
          testID: 'yeni-fatura',
        },
        role === 'owner' && {
          alt: 'Tarih aralığındaki belgeler: PDF + CSV',
          baslik: 'Denetim çıktısı',
          onPress: () => git('/belgeler/denetim'),
          simge: 'doc.on.doc',
          testID: 'git-denetim',
        },
      ]}
    />
  )
})
