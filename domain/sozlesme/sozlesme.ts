/** One published version of a legal text. Its hash ties an acceptance to the very words. */
export interface LegalDocument {
  docKey: string
  version: number
  sha256: string
  title: string
  changeNote?: string
  publishedAt: string
}

/** What an acceptance names: the text, its version and its hash. */
export function onayKaydi({ docKey, version, sha256 }: LegalDocument) {
  return { docKey, version, sha256 }
}
