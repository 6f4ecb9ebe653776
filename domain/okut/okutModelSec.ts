import type { HafizaliModel } from '../katalog/cevaplar'
import type { ModelGrubu } from '../katalog/modeller'
import { katla } from '../temel/arama'

const sade = (metin: string) =>
  katla(metin)
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()

/** The catalog's model that an IMEI names; null when that can't be told with certainty. */
export function okutModelSec<Satir extends HafizaliModel>(
  gruplar: readonly ModelGrubu<Satir>[],
  marka: string | null | undefined,
  model: string | null | undefined,
): ModelGrubu<Satir> | null {
  if (!model) return null
  const aranan = sade(model)
  const tamAd = `${sade(marka ?? '')} ${aranan}`
  const adaylar = gruplar.filter((grup) => {
    const ad = sade(`${grup.brand} ${grup.model}`)
    return ad === tamAd || ad === aranan || sade(grup.model) === aranan
  })
  const [aday] = adaylar.length ? adaylar : gruplar
  return adaylar.length > 1 || (!adaylar.length && gruplar.length > 1) ? null : (aday ?? null)
}
