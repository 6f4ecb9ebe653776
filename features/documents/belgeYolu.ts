/** Screens of documents, which both the home's stack and the documents' tab have. */
export type BelgeYapragi =
  'alim' | 'satis' | 'takas' | 'toplu-alim' | 'toplu-satis' | 'belge' | 'toplu'

/** Another document screen, in the stack of the one that is open. */
export function belgeYolu<Yaprak extends BelgeYapragi>(acikYol: string, yaprak: Yaprak) {
  return acikYol.startsWith('/belgeler')
    ? (`/belgeler/${yaprak}` as const)
    : (`/belge/${yaprak}` as const)
}
