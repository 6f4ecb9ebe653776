/** Whether a value read from storage or the network has named fields: not null, no list. */
export function kayitMi(deger: unknown): deger is Record<string, unknown> {
  return typeof deger === 'object' && deger !== null && !Array.isArray(deger)
}

/** Undefined when the text is no JSON. */
export function jsonOku(metin: string): unknown {
  try {
    return JSON.parse(metin)
  } catch {
    return undefined
  }
}

/**
 * A stored record with the fields that it has gained since it was written: they read as in `bos`. So a new
 * field of a record needs its line there, and every screen may count on it.
 */
export function eksigiTamamla<Kayit>(kayit: Kayit, bos: Partial<Kayit>): Kayit {
  if (!kayitMi(kayit) || !kayitMi(bos)) return kayit
  const tam: Record<string, unknown> = { ...kayit }
  for (const [ad, alan] of Object.entries(bos)) {
    tam[ad] = ad in tam ? eksigiTamamla(tam[ad], alan as Partial<unknown>) : alan
  }
  return tam as Kayit
}

/** All that many writes answer: which record it was. */
export interface Kimlik {
  id: string
}
