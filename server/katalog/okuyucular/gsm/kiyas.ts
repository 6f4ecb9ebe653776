import { etiketler, oznitelik } from '@/domain'
import { GSMARENA_ALANI } from '../adresler'
import { ilkOge, ozniteligi } from '../html'
import { cihazAdi, cihazKur, type GsmCihazi, RESIM_SAYFASI } from './cihaz'
import { bicimHatasi, engelDenetle, gsmKimlik } from './kurallar'
import { hamSatirlar, ozellikTablolari } from './tablo'

const BUYUK_FOTO = new RegExp(`^https://[a-z0-9-]+\\.${GSMARENA_ALANI}/vv/bigpic/`)

/** A comparison of several devices, each told as its own page tells it. */
export function gsmKiyas(html: string): GsmCihazi[] {
  engelDenetle(html)
  const tablolar = ozellikTablolari(html)
  if (!tablolar) throw bicimHatasi('karşılaştırma: specs-list yok')

  const [, ...basliklar] = html.slice(0, html.indexOf('id="specs-list"')).split(/<h3\b/i)
  const cihazlar = basliklar.flatMap((parca) => {
    const ad = ilkOge(parca, 'span', ozniteligi('data-spec', 'modelname'))
    const [yol = '', ...baglantilar] = ozniteliklerOku(parca, 'a', 'href')
    if (ad === undefined || gsmKimlik(yol) === null) return []
    return {
      yol,
      ad,
      resimSayfasi: baglantilar.find((adres) => RESIM_SAYFASI.test(adres)),
      foto: ozniteliklerOku(parca, 'img', 'src').find((adres) => BUYUK_FOTO.test(adres)),
    }
  })
  if (cihazlar.length === 0) throw bicimHatasi('karşılaştırma: cihaz başlığı yok')
  return cihazlar.map(({ ad, ...cihaz }, sira) =>
    cihazKur({ ...cihaz, ad: cihazAdi(ad), ham: hamSatirlar(tablolar, sira) }),
  )
}

function ozniteliklerOku(html: string, etiket: string, ad: string): string[] {
  return etiketler(html, etiket).flatMap((yazilan) => oznitelik(yazilan, ad) ?? [])
}
