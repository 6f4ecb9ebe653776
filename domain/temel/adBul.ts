/** The name of an entry, or a dash for one that the catalog doesn't know. */
export function adBul(kayitlar: readonly { id: string; name: string }[], id: string): string {
  return kayitlar.find((kayit) => kayit.id === id)?.name ?? '—'
}
