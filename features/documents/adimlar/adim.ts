import type { LegalDocument, Taslak } from '@/domain'

/** Changes the newest draft: two answers may follow each other within one frame. */
export type TaslakYaz = (degistir: (eski: Taslak) => Taslak) => void

/** Changes one draft of a form. */
export const parcaYaz =
  <Ad extends string, Form extends Readonly<Record<Ad, Taslak>>>(
    yaz: (degistir: (eski: Form) => Form) => void,
    ad: Ad,
  ): TaslakYaz =>
  (degistir) =>
    yaz((eski) => {
      const yeni = degistir(eski[ad])
      return yeni === eski[ad] ? eski : { ...eski, [ad]: yeni }
    })

/** What every step gets: the draft, and the way to change it. */
export interface AdimProps {
  t: Taslak
  set: TaslakYaz
}

/** What a step needs to show legal texts. */
export interface YasalMetinler {
  /** By their keys. */
  legal: Readonly<Partial<Record<string, LegalDocument>>>
  /** Opens a text in the reader. */
  oku: (metin: LegalDocument) => void
}
