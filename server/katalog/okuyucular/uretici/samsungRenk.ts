import { jsonOku } from '@/domain'
import { KaynakBicimHatasi } from '../hata'
import { ilkOge } from '../html'
import { liste, uye, yazi } from '../json'
import { JSON_METNI, jsonMetin, type RenkSonucu, renkSonucu, temizle } from './renkler'

// A page on which one chooses model, storage and colour. Which colour comes in which model is told
// by the numbers of the choices.

const MODEL_SECENEGI = 'OPT-015'
const RENK_SECENEGI = 'OPT-031'

/** The colours of the Galaxy models on a buying page of Samsung. */
export function samsungRenkleri(html: string): RenkSonucu[] {
  const [, ...gruplar] = html.split(/(?=\{"typeCode":"OPT-\d+","displayName":)/)
  if (gruplar.length === 0) {
    throw new KaynakBicimHatasi('samsung', 'seçenek grubu yok (buyingOptions)')
  }
  const modelAdlari = secenekAdlari(gruplar, MODEL_SECENEGI)
  const renkAdlari = secenekAdlari(gruplar, RENK_SECENEGI)
  const sayfaModeli = adTemizle(ilkOge(html, 'title')?.split(/[|<>]/)[0] ?? '')

  const modeller = new Map<string, Set<string>>()
  for (const esleme of eslemeler(html)) {
    const secilen = (tur: string) => {
      const secenek = esleme.find((aday) => uye(aday, 'typeCode') === tur)
      return yazi(uye(secenek, 'itemId'))
    }
    const renk = secilen(RENK_SECENEGI)
    const modelNo = secilen(MODEL_SECENEGI)
    const tekModel = modelAdlari.size === 0 ? sayfaModeli : ''
    const model = modelNo ? adTemizle(modelAdlari.get(modelNo) ?? '') : tekModel
    // "Galaxy S25 & S25+" is a choice of two models.
    if (!renkAdlari.has(renk) || !/^Galaxy\b[^&]*$/.test(model)) continue
    modeller.set(model, (modeller.get(model) ?? new Set()).add(renk))
  }
  return renkSonucu(
    new Map(
      Array.from(modeller, ([model, renkler]) => [
        model,
        Array.from(renkAdlari).flatMap(([no, ad]) => (renkler.has(no) ? ad : [])),
      ]),
    ),
  )
}

/** The choices of one kind by number. A number that comes again keeps its first name. */
function secenekAdlari(gruplar: readonly string[], tur: string): Map<string, string> {
  const desen = new RegExp(`\\{"itemId":"(\\d+)","leaseYn":"[YN]","displayName":${JSON_METNI}`, 'g')
  const adlar = new Map<string, string>()
  for (const grup of gruplar) {
    if (!grup.startsWith(`{"typeCode":"${tur}"`)) continue
    for (const [, no = '', ad = ''] of grup.matchAll(desen)) {
      if (!adlar.has(no)) adlar.set(no, jsonMetin(ad))
    }
  }
  return adlar
}

/** Which choices belong together to one phone. */
function eslemeler(html: string): unknown[][] {
  const [, ...parcalar] = html.split('"optionMappings":[')
  return parcalar.map((parca) => liste(jsonOku(`[${parca.slice(0, parca.indexOf(']') + 1)}`)))
}

/** Without the country or carrier that some names end with in parentheses. */
function adTemizle(ad: string): string {
  return temizle(ad).replace(/ ?\([^()]*\)$/, '')
}
