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

/** All that many writes answer: which record it was. */
export interface Kimlik {
  id: string
}
