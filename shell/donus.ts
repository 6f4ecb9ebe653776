import { type EkranYolu, type Hedef, rotaBul } from './rotalar'
import { MISAFIR_SEKMELERI, SEKMELER, type Sekme, sekmeRotaAdi } from './sekmeler'

const SEKME_TAKIMLARI: readonly (readonly Sekme[])[] = [SEKMELER, MISAFIR_SEKMELERI]

function takimBul(sekme: string): readonly Sekme[] | undefined {
  return SEKME_TAKIMLARI.find((takim) => takim.some(({ id }) => id === sekme))
}

/** The tab that going back from the target should return to, when both lie in one tab bar. */
function donusSekmesi(nereden: string, nereye: string): string | undefined {
  const kaynak = rotaBul(nereden)?.sekme
  const hedef = rotaBul(nereye)?.sekme
  if (!kaynak || !hedef || kaynak === hedef) return undefined
  const takim = takimBul(hedef)
  const donulur = takim?.some(({ id }) => id === kaynak) && takim.every(({ kok }) => kok !== nereye)
  return donulur ? kaynak : undefined
}

/** The target, carrying the tab it was opened from in `don`. */
export function donusluHedef(nereden: string, hedef: EkranYolu | Hedef): Hedef {
  const kayit = typeof hedef === 'string' ? { pathname: hedef } : hedef
  const don = donusSekmesi(nereden, kayit.pathname)
  return don ? { ...kayit, params: { ...kayit.params, don } } : kayit
}

/** The navigator's name of the tab that a screen opened with `don` returns to. */
export function donusRotaAdi(don: unknown, yol: string): string | undefined {
  const kendi = rotaBul(yol)?.sekme
  if (!kendi || typeof don !== 'string' || don === kendi) return undefined
  const sekme = takimBul(kendi)?.find(({ id }) => id === don)
  return sekme && sekmeRotaAdi(sekme)
}
