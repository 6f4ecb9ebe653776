import { useState } from 'react'
import { KIYAS_EN_COK, kiyasAdlari } from '@/domain'
import { useMisafirKarsilastir } from '@/features/market'

/** The phones side by side, to which others are added and from which they are taken. */
export function useKiyas(ilkler: readonly string[]) {
  // Taking a phone away asks the server nothing, so that a lost connection can't take the others too.
  const [okunanlar, setOkunanlar] = useState(() => secim(ilkler))
  const [secilenler, setSecilenler] = useState(okunanlar)
  const okuma = useMisafirKarsilastir(okunanlar)
  const okundu = okuma.data !== undefined && !okuma.isPlaceholderData
  // While a further phone is being read, the last answer tells of the others.
  const telefonlar = kiyasAdlari(
    (okuma.data?.items ?? []).filter(({ catalogId }) => secilenler.includes(catalogId)),
  )
  // A phone that has left the catalog takes no place.
  const duranlar = okundu ? telefonlar.map(({ catalogId }) => catalogId) : secilenler
  return {
    okuma,
    okundu,
    secilenler,
    telefonlar,
    /** The phone that was added last is still being read. */
    yeniGeliyor: !okundu && secilenler.length > telefonlar.length,
    yerVar: duranlar.length < KIYAS_EN_COK,
    ekle: (catalogId: string) => {
      const yeniler = secim([...duranlar, catalogId])
      setOkunanlar(yeniler)
      setSecilenler(yeniler)
    },
    cikar: (catalogId: string) => setSecilenler(duranlar.filter((duran) => duran !== catalogId)),
  }
}

const secim = (idler: readonly string[]) =>
  [...new Set(idler.filter(Boolean))].slice(0, KIYAS_EN_COK)
