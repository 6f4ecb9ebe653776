import type { MarkaOzeti } from '@/domain'
import { MarkaLogo } from '@/ui'
import { KatalogSatiri } from '../KatalogSatiri'

type Props = {
  marka: MarkaOzeti
  logo: string | null
  ac: (marka: string) => void
  son: boolean
  testID: string
}

export function MarkaSatiri({ marka: { brand, modelSayisi }, logo, ac, son, testID }: Props) {
  const sayi = `${modelSayisi} model`
  return (
    <KatalogSatiri
      ac={() => ac(brand)}
      baslik={brand}
      etiket={`${brand}, ${sayi}`}
      gorsel={<MarkaLogo boyut={34} logo={logo} marka={brand} />}
      ozet={[sayi]}
      son={son}
      testID={testID}
    />
  )
}
