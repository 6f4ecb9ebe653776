import { jsonOku } from '@/domain'
import { KaynakBicimHatasi } from '../hata'
import { ilkOge, ozniteligi } from '../html'
import { liste, uye } from '../json'
import { JSON_METNI, jsonMetin, type RenkSonucu, renkSonucu, temizle } from './renkler'

const EN_UZUN_RENK_VERISI = 20_000

/** The colours of the models on a page of Apple's store. */
export function appleRenkleri(html: string): RenkSonucu[] {
  const betik = ilkOge(html, 'script', ozniteligi('id', 'metrics'))
  if (betik === undefined) throw new KaynakBicimHatasi('apple', 'metrics betiği yok')
  const veri = jsonOku(betik)
  if (veri === undefined) throw new KaynakBicimHatasi('apple', 'metrics JSON bozuk')

  const renkAdlari = renkAdlariOku(html)
  const modeller = new Map<string, string[]>()
  for (const urun of liste(uye(veri, 'data', 'products'))) {
    const ad = uye(urun, 'name')
    if (uye(urun, 'category') !== 'iphone' || typeof ad !== 'string') continue
    // "iPhone 16 Pro 128GB Black Titanium"
    const [, model, renk = ''] = /^(.+?) \d+ ?(?:GB|TB) (.+)$/.exec(temizle(ad)) ?? []
    const renkAdi = renkAdlari.get(renk.toLowerCase().replace(/[^a-z0-9]/g, ''))
    if (!model || !renkAdi) continue
    const renkler = modeller.get(model)
    if (renkler) renkler.push(renkAdi)
    else modeller.set(model, [renkAdi])
  }
  return renkSonucu(modeller)
}

/** The Turkish names of the colours, which the products name in English: "blacktitanium". */
function renkAdlariOku(html: string): Map<string, string> {
  const bas = html.indexOf('"dimensionColor":{"title":')
  if (bas < 0) return new Map()
  const son = html.indexOf('"dimensionCapacity"', bas)
  const veri = html.slice(bas, son < 0 ? bas + EN_UZUN_RENK_VERISI : son)
  const adlar = veri.matchAll(new RegExp(`"([a-z0-9]+)":\\{"value":${JSON_METNI}`, 'g'))
  return new Map(Array.from(adlar, ([, anahtar = '', ad = '']) => [anahtar, jsonMetin(ad)]))
}
