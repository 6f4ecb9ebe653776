import type { HatKaydi } from '@/domain'
import { AdListesi, YeniAd } from '@/features/records'
import { type HatListesi as Liste, useHatKatalogYaz } from './sorgular'

interface Props {
  baslik: string
  kind: Liste
  kayitlar: readonly HatKaydi[]
}

const YENI: Readonly<Record<Liste, string>> = { operator: 'Yeni operatör', kind: 'Yeni işlem' }

/** The shop's operators, or its kinds of sale. */
export function HatListesi({ baslik, kind, kayitlar }: Props) {
  const kayit = useHatKatalogYaz()
  return (
    <>
      <AdListesi
        adlar={kayitlar}
        baslik={baslik}
        degisen={(ad) => ({ kind, ...(ad satisfies HatKaydi) })}
        kayit={kayit}
        not="Kapatılan listeden çıkar, eski satışlarda adı kalır."
        testID={`hat-liste-${kind}`}
      />
      <YeniAd
        enUzun={60}
        etiket={YENI[kind]}
        kayit={kayit}
        testID={`hat-liste-${kind}`}
        tur="ikincil"
        yeni={(name) => ({ kind, name })}
      />
    </>
  )
}
