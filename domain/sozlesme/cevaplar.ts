import type { LegalDocument } from './sozlesme'

// What the server tells of legal texts.

export interface SozlesmelerCevabi {
  documents: LegalDocument[]
}

/** A published version, to be read. */
export interface SozlesmeIcerigi extends Pick<LegalDocument, 'version' | 'publishedAt' | 'sha256'> {
  bodyMd: string
}
