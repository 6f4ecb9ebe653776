// Who has the phone on the bench.

/** `etiket` names the shop's members; only its owner is told them. */
export function atananMetni(
  atanan: string | null,
  kendisi: string | null | undefined,
  etiket?: (uyeId: string) => string | null,
): string {
  if (!atanan) return 'Atanmadı'
  return atanan === kendisi ? 'Sizde' : (etiket?.(atanan) ?? 'Başka personelde')
}

/** What members may do by themselves: take a free repair, or give back their own. */
export function kendiAtamam(
  atanan: string | null,
  kendisi: string | null | undefined,
): 'al' | 'birak' | null {
  if (!kendisi) return null
  if (!atanan) return 'al'
  return atanan === kendisi ? 'birak' : null
}
