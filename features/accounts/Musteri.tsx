import type { KisiIcerigi } from '@/domain'
import { aramaSatiri } from '@/features/records'
import { SatirGrubu } from '@/ui'

type Props = {
  /** Null where it doesn't open on this phone. */
  ic: KisiIcerigi | null
  /** Begins the rows' test ids. */
  onEk: string
}

/** Whom a record is for. */
export function Musteri({ ic, onEk }: Props) {
  if (!ic) {
    return (
      <SatirGrubu
        baslik="Müşteri"
        satirlar={[
          {
            alt: 'Bu telefonda müşteri bilgisi açılamıyor.',
            baslik: 'Şifreli',
            simge: 'lock',
            testID: `${onEk}-sifreli`,
          },
        ]}
      />
    )
  }
  const { ad, telefon, not } = ic
  return (
    <SatirGrubu
      baslik="Müşteri"
      satirlar={[
        { baslik: ad, simge: 'person.crop.circle', testID: `${onEk}-musteri` },
        telefon !== null && aramaSatiri(telefon, `${onEk}-telefon`),
        not !== null && { baslik: not, simge: 'doc.text' },
      ]}
    />
  )
}
