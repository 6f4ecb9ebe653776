import type { DurumEtiketi } from './etiket'

// Newer servers may send words that this version doesn't know: a status, a kind of document, a way to pay.

declare const yabanci: unique symbol

/** Such a word. By type it is no text, so that no table can be read with it but by `tablodan`. */
export interface Yabanci {
  readonly [yabanci]: true
}

/** A word in a reply. */
export type Gelen<Sozcuk extends string> = Sozcuk | Yabanci

/** A record of somebody who knows all its words, as the server does that wrote them. */
export type Taninan<Kayit> = {
  [Alan in keyof Kayit]: Kayit[Alan] extends (infer Oge)[]
    ? Exclude<Oge, Yabanci>[]
    : Exclude<Kayit[Alan], Yabanci>
}

/** Stands for a status that has no name here. */
export const BILINMIYOR = 'Bilinmiyor'

export const DURUMU_BILINMIYOR: DurumEtiketi = { label: BILINMIYOR, tone: 'neutral' }

/** What a table has for a word of a reply, and `yedek` where it has nothing. */
export function tablodan<Sozcuk extends string, Deger, Yedek = Deger>(
  tablo: Readonly<Partial<Record<Sozcuk, Deger>>>,
  gelen: Gelen<NoInfer<Sozcuk>>,
  yedek: Yedek,
): Deger | Yedek {
  const sozcuk = gelen as Sozcuk
  return Object.hasOwn(tablo, sozcuk) ? (tablo[sozcuk] ?? yedek) : yedek
}

/** The word itself where it is one of these. */
export function taninan<Sozcuk extends string>(
  sozcukler: readonly Sozcuk[],
  gelen: Gelen<string> | null | undefined,
): Sozcuk | undefined {
  return sozcukler.find((sozcuk) => sozcuk === gelen)
}
