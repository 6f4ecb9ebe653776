import type { QueryClient, QueryKey } from '@tanstack/react-query'

/** Shows what a write has brought. A read that began before it would bring the old state back. */
export async function cevabiGoster<Veri>(
  onbellek: QueryClient,
  queryKey: QueryKey,
  cevap: Veri,
): Promise<void> {
  await onbellek.cancelQueries({ queryKey })
  onbellek.setQueryData<Veri>(queryKey, cevap)
}
