import { useQuery } from '@tanstack/react-query'
import { koyuHaritaStili } from '@/domain'
import type { HaritaStili } from '@/platform/harita'
import { AYAR, enCok } from '@/session'

const ALTLIK = `${AYAR.haritaUrl}/styles/liberty`
/** The service's own dark map, plainer than ours. */
const KOYU_YEDEK = `${AYAR.haritaUrl}/styles/fiord`

/** The map waits as long, and then once more. */
const BEKLEME_MS = 5000

/** What maps stand on; null while the dark one is being made. */
export function useHaritaStili(koyu: boolean): HaritaStili | null {
  const { data, isError } = useQuery({
    queryKey: ['bul', 'harita-stili'],
    queryFn: koyuAltlik,
    enabled: koyu,
    gcTime: Number.POSITIVE_INFINITY,
    retry: 1,
    staleTime: Number.POSITIVE_INFINITY,
  })
  if (!koyu) return ALTLIK
  return data ?? (isError ? KOYU_YEDEK : null)
}

type Stil = Exclude<HaritaStili, string>

async function koyuAltlik(): Promise<Stil> {
  const cevap = await enCok(BEKLEME_MS, fetch(ALTLIK))
  if (!cevap.ok) throw new Error(`harita stili ${cevap.status}`)
  return koyuHaritaStili((await cevap.json()) as Stil)
}
