import {
  bugun,
  type GarantiSatiri,
  gunKaydir,
  type SaleWarranty,
  type SatisGarantiYaniti,
} from '@/domain'
import { yol } from '@/session'
import type { Kanal } from './kanal'

export interface SatisGarantisi {
  warranty: SaleWarranty | null
  /** Other warranties run from before a key reset, and nobody can tell any more for which phones. */
  eskisiVar: boolean
}

/**
 * The shop's own warranty on a phone that it had sold, which the server knows by one of the phone's numbers.
 * `sifirlandi` is the keyring's.
 */
export async function satisGarantisiBul(
  { api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>,
  indeksler: readonly string[],
  sifirlandi: string | null,
): Promise<SatisGarantisi> {
  const yanitlar = await Promise.all(
    [...new Set(indeksler)].map((indeks) =>
      api.get<SatisGarantiYaniti>(yol`/shops/${isletmeId}/garanti/imei/${indeks}`),
    ),
  )
  const bulunanlar = yanitlar.flatMap(({ warranty }) => warranty ?? [])
  const warranty = bulunanlar.find(({ active }) => active) ?? bulunanlar[0] ?? null
  if (warranty || !sifirlandi) return { warranty, eskisiVar: false }
  const surenler = await api.get<GarantiSatiri[]>(yol`/shops/${isletmeId}/garanti`)
  const sonGun = bugun(sifirlandi)
  return {
    warranty,
    eskisiVar: surenler.some(({ days, endsOn }) => gunKaydir(endsOn, -days) <= sonGun),
  }
}
