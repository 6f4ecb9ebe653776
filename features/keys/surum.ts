/** The versions of a shop's key: what was sealed under one opens with no other. */
import type {
  AnahtarSurumleri,
  AnahtarSurumu,
  KurtarmaAnahtari,
  KurtarmaAnahtarlari,
} from '@/domain'
import { type Istemci, yol } from '@/session'

export async function surumleriOku(api: Istemci, isletmeId: string): Promise<AnahtarSurumu[]> {
  return (await api.get<AnahtarSurumleri>(yol`/shops/${isletmeId}/keys`)).versions
}

/** The versions that weren't given up, the oldest first. */
export function gecerliSurumler(surumler: readonly AnahtarSurumu[]): number[] {
  return surumler
    .filter(({ lostAt }) => !lostAt)
    .map(({ keyVersion }) => keyVersion)
    .sort((a, b) => a - b)
}

/** The shop's keys as the server keeps them for the recovery words. */
export async function kurtarmaAnahtarlari(
  api: Istemci,
  isletmeId: string,
): Promise<KurtarmaAnahtari[]> {
  return (await api.post<KurtarmaAnahtarlari>(yol`/shops/${isletmeId}/recovery/fetch`)).items
}
