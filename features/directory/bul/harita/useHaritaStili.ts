import { useQuery } from '@tanstack/react-query'
import { koyuHaritaStili } from '@/domain'
import type { HaritaStili } from '@/platform/harita'
import { AYAR } from '@/session'

const ALTLIK = `${AYAR.haritaUrl}/styles/liberty`
/** The service's own dark map, plainer than ours. */
const KOYU_YEDEK = `${AYAR.haritaUrl}/styles/fiord`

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
  const cevap = await fetch(ALTLIK)
  if (!cevap.ok) throw new Error(`harita stili ${cevap.status}`)
  return koyuHaritaStili((await cevap.json()) as Stil)
}
