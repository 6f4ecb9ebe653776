import {
  anilanTelefonlar,
  EDEVLET_BEKLEME,
  EDEVLET_GONDER_URL,
  EDEVLET_IMEI_URL,
  type EdevletKodu,
  type EdevletSonucu,
  type EdevletYaniti,
  edevletBeklemeOku,
  edevletBeklemeYaniti,
  edevletFormOku,
  edevletIstekGovdesi,
  edevletYanitOku,
  jsonOku,
  suAnIso,
} from '@/domain'
import { FORM_TURU, siteResmi, siteSayfasi } from '../siteIstegi'

interface EdevletSorgusu {
  imei: string
  /** The answer to the portal's picture. */
  kod?: { token: string; deger: string }
}

/**
 * Asks the state's register about an IMEI, as its public page does: form, waiting page, result. When the
 * portal wants the code of a picture, that is all the answer holds.
 */
export async function edevletSorgula(
  { imei, kod }: EdevletSorgusu,
  iptal: AbortSignal,
): Promise<EdevletSonucu> {
  const portal = portalaGir(iptal)
  let token = kod?.token ?? null
  if (!kod) {
    const form = await portal.sayfa(EDEVLET_IMEI_URL)
    const istenen = await portal.kodAl(form, false)
    if (istenen) return sonuc(imei, '', istenen)
    token = edevletFormOku(form).token
  }
  const govde = edevletIstekGovdesi(imei, token, kod?.deger)
  if (!govde) throw new Error('e-Devlet formu okunamadı')

  const cevap = await portal.gonder(EDEVLET_GONDER_URL, govde, { 'Content-Type': FORM_TURU })
  const ham = await portal.beklemeyiBitir(cevap)
  const yanit = edevletYanitOku(ham)
  const istenen = yanit.kodIstedi ? await portal.kodAl(ham, kod !== undefined) : undefined
  if (istenen) return sonuc(imei, '', istenen)
  return baskasininMi(yanit, imei) ? sonuc(imei, ham) : { ...sonuc(imei, ham), ...yanit }
}

/** A result whose page has told nothing yet. */
function sonuc(imei: string, ham: string, kod?: EdevletKodu): EdevletSonucu {
  return { ...edevletYanitOku(''), ham, imei, an: suAnIso(), kod }
}

/** The portal keeps one answer per visitor. It may still be that of the number asked before. */
function baskasininMi({ metin }: EdevletYaniti, imei: string): boolean {
  const telefonlar = anilanTelefonlar(metin?.split('\n') ?? [])
  return telefonlar.length > 0 && !telefonlar.some((telefon) => imei.startsWith(telefon))
}

const BEKLEME_BASLIKLARI = {
  'Content-Type': `${FORM_TURU}; charset=UTF-8`,
  Accept: 'application/json, text/javascript, */*; q=0.01',
  'X-Requested-With': 'XMLHttpRequest',
}

/** What the portal says itself when it gives up. */
const VAZGECTI =
  '<div class="errorContainer">Sistemde yaşanan bir teknik aksaklık nedeni ile işleminiz tamamlanamadı.</div>'

function portalaGir(iptal: AbortSignal) {
  const bekle = (ms: number) => new Promise((gec) => setTimeout(gec, ms))
  const istek = (headers = {}) => ({
    headers: { Referer: EDEVLET_IMEI_URL, ...headers },
    signal: iptal,
  })
  const metin = (bayt: Uint8Array) => new TextDecoder().decode(bayt)

  const sayfa = async (adres: string) => metin(await siteSayfasi(adres, istek()))

  const gonder = async (adres: string, body: string, headers: Record<string, string>) =>
    metin(await siteSayfasi(adres, { ...istek(headers), method: 'POST', body }))

  async function kodAl(html: string, yanlis: boolean): Promise<EdevletKodu | undefined> {
    const { token, kodResmi } = edevletFormOku(html)
    if (!token || !kodResmi) return undefined
    const resim = await siteResmi(kodResmi, istek({ 'Cache-Control': 'no-cache' }))
    return { token, resim, yanlis }
  }

  /** Follows the waiting page to the page with the answer. */
  async function beklemeyiBitir(html: string): Promise<string> {
    const bekleme = edevletBeklemeOku(html)
    if (!bekleme) return html
    for (let soru = 0; soru < EDEVLET_BEKLEME.enCok; soru++) {
      await bekle(soru === 0 ? EDEVLET_BEKLEME.ilkMs : EDEVLET_BEKLEME.araMs)
      const cevap = await gonder(bekleme.url, bekleme.govde, BEKLEME_BASLIKLARI)
      // A page is no JSON.
      const json = jsonOku(cevap)
      if (json === undefined) return cevap
      const yanit = edevletBeklemeYaniti(json)
      if (yanit.durum === 'bitti') return sayfa(yanit.adres)
      if (yanit.durum === 'hata') break
    }
    return VAZGECTI
  }

  return { sayfa, gonder, kodAl, beklemeyiBitir }
}
