/** Screens of documents, which both the home's stack and the documents' tab have. */
export type BelgeYapragi =
  'alim' | 'satis' | 'takas' | 'toplu-alim' | 'toplu-satis' | 'belge' | 'toplu'

/** Where the document screens lie that belong to the stack of the open one. */
export const belgeKoku = (acikYol: string) =>
  acikYol.startsWith('/belgeler') ? '/belgeler' : '/belge'
