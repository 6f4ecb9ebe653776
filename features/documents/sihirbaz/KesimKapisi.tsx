import { type ReactNode, useState } from 'react'
import { type IsletmeGorunumu, type Kur, type LegalDocument, NO_RATE_TEXT } from '@/domain'
import { useKur } from '@/features/market'
import { useGuncelSozlesmeler } from '@/features/user'
import { useIsletme, useIsletmeGorunumu } from '@/session'
import { Bekleme, Bos, Dugme, Sayfa } from '@/ui'

/** What every document rests on besides its own form. */
export interface KesimBilgisi {
  gorunum: IsletmeGorunumu
  metinler: readonly LegalDocument[]
  /** Null once the server no longer knows any. */
  kur: Kur | null
}

/** Opens a document's form once all is known that it rests on. From then on nothing takes it away. */
export function KesimKapisi({ children }: { children: (bilgi: KesimBilgisi) => ReactNode }) {
  const metinler = useGuncelSozlesmeler()
  const kur = useKur()
  const gorunum = useIsletmeGorunumu(useIsletme().id)
  const [acildi, setAcildi] = useState(false)

  if (!metinler.data || kur.data === undefined || !gorunum.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[metinler, kur, gorunum]} />
      </Sayfa>
    )
  }
  if (!acildi && kur.data) setAcildi(true)
  if (!acildi && !kur.data) {
    return (
      <Sayfa okumalar={[kur]}>
        <Bos
          baslik="Kur yok"
          eylem={
            <Dugme
              baslik="Tekrar dene"
              mesgul={kur.isFetching}
              onPress={() => void kur.refetch()}
              tur="ikincil"
            />
          }
          simge="dollarsign.arrow.circlepath"
          testID="kur-yok"
        >
          {NO_RATE_TEXT}
        </Bos>
      </Sayfa>
    )
  }
  return children({ gorunum: gorunum.data, metinler: metinler.data, kur: kur.data })
}
