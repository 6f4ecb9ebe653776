/** The chat with the support number that the server names. */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { type DestekBilgisi, whatsappBaglantisi } from '@/domain'
import { disariAc } from '@/platform/tarayici'
import { useOturumVarsa } from './Oturum'

type Destek = { ac: () => void; saat: string | null }

function destekIlkMesaj(isletmeAdi?: string | null): string {
  return isletmeAdi
    ? `Merhaba, ${isletmeAdi} adına yazıyorum.`
    : 'Merhaba, Varnocu hakkında yazıyorum.'
}

/** The support contact of the signed-in user; null while there is none to offer. */
export function useDestek(isletmeAdi?: string | null): Destek | null {
  const oturum = useOturumVarsa()
  const { data } = useQuery({
    queryKey: ['destek'],
    queryFn: () => oturum?.api.get<DestekBilgisi>('/destek'),
    enabled: oturum?.durum === 'acik',
    staleTime: 3_600_000,
    retry: false,
  })
  const adres = whatsappBaglantisi(data?.whatsapp, destekIlkMesaj(isletmeAdi))
  const saat = data?.hours ?? null
  return useMemo(
    () => (adres ? { ac: () => void disariAc(adres).catch(() => {}), saat } : null),
    [adres, saat],
  )
}
