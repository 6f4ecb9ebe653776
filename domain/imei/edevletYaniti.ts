import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'
import { betiksiz, duzMetin, etiketler, ogeler, oznitelik, siniflar } from '../temel/html'
import { bekletiyorMu } from './edevletFormu'
import { edevletSinifla } from './edevletSonucu'

// What the state's register answered, read from a page that was made for people.

export interface EdevletAlani {
  ad: string
  deger: string
}

export interface EdevletYaniti {
  alanlar: EdevletAlani[]
  mesajlar: string[]
  /** The whole answer for the screen, a field or a message a line. */
  metin: string | null
  /** The state of the registration in the portal's own words. */
  durum: string | null
  /** What the answer comes to; null when it can't be told with certainty. */
  oneri: Registration | null
  /** The portal reported an error and nothing else. */
  hata: boolean
  bekliyor: boolean
  kodIstedi: boolean
}

/** A security code that somebody has to read and type. */
export interface EdevletKodu {
  token: string
  /** The picture as a data address. */
  resim: string
  /** A code was sent and refused. */
  yanlis: boolean
}

/** What one query gave. */
export interface EdevletSonucu extends EdevletYaniti {
  /** The final page as it came; empty when a code is asked for. */
  ham: string
  imei: string
  an: string
  kod?: EdevletKodu
}

export function edevletYanitOku(html: string): EdevletYaniti {
  const sayfa = betiksiz(html)
  const alanlar = alanlariOku(sayfa)
  const { mesajlar, hataVar } = mesajlariOku(sayfa, alanlar.length > 0)
  const satirlar = [...alanlar.map(({ ad, deger }) => `${ad}: ${deger}`), ...mesajlar]
  const metin = satirlar.join('\n') || null
  const durum = durumMetni(alanlar) ?? (mesajlar.join(' · ') || null)
  const oneri = edevletSinifla(durum ?? '', [...kayitSatirlari(alanlar), ...mesajlar].join('\n'))
  return {
    alanlar,
    mesajlar,
    metin,
    durum,
    oneri,
    hata: hataVar && alanlar.length === 0 && !oneri,
    bekliyor: !metin && bekletiyorMu(sayfa),
    kodIstedi: kodIstiyorMu(sayfa),
  }
}

// --- Fields and messages

function alanlariOku(sayfa: string): EdevletAlani[] {
  return [...tanimlar(sayfa), ...tabloSatirlari(sayfa)].flatMap(([adi, degeri]) => {
    const ad = duzMetin(adi).replace(/ ?:$/, '')
    const deger = duzMetin(degeri)
    return ad && deger ? { ad, deger } : []
  })
}

type Cift = [ad: string, deger: string]

function tanimlar(sayfa: string): Cift[] {
  const ogeleri = [...ogeler(sayfa, 'dt|dd')]
  return ogeleri.flatMap((oge, sira): Cift[] => {
    const sonraki = ogeleri[sira + 1]
    if (oge.ad !== 'dt' || sonraki?.ad !== 'dd') return []
    return sayfa.slice(oge.son, sonraki.bas).trim() ? [] : [[oge.ic, sonraki.ic]]
  })
}

function tabloSatirlari(sayfa: string): Cift[] {
  return Array.from(ogeler(sayfa, 'tr'), ({ ic }): Cift[] => {
    const [baslik, hucre, ...digerleri] = ogeler(ic, 'th|td')
    return baslik && hucre?.ad === 'td' && digerleri.length === 0 ? [[baslik.ic, hucre.ic]] : []
  }).flat()
}

const HATA_SINIFLARI = ['errorContainer', 'fieldError']
const MESAJ_SINIFLARI = [
  ...HATA_SINIFLARI,
  'warningContainer',
  'infoContainer',
  'successContainer',
  'resultContainer',
]

function mesajlariOku(sayfa: string, alanVar: boolean): { mesajlar: string[]; hataVar: boolean } {
  const mesajlar = new Set<string>()
  let hataVar = false
  const sinifli = (etiket: string, aranan: readonly string[]) =>
    siniflar(etiket).some((sinif) => aranan.includes(sinif))

  for (const { etiket, ic } of ogeler(sayfa, 'div|p|span|ul', (e) => sinifli(e, MESAJ_SINIFLARI))) {
    const mesaj = duzMetin(ic)
    const gizli = /display\s*:\s*none/i.test(oznitelik(etiket, 'style') ?? '')
    // The fields were read from this very container.
    const alanlarinKabi = alanVar && sinifli(etiket, ['resultContainer'])
    if (!mesaj || gizli || alanlarinKabi) continue
    mesajlar.add(mesaj)
    hataVar ||= sinifli(etiket, HATA_SINIFLARI)
  }
  return { mesajlar: [...mesajlar], hataVar }
}

function alanBul(alanlar: readonly EdevletAlani[], aranan: string): string | undefined {
  return alanlar.find(({ ad }) => katla(ad).includes(aranan))?.deger
}

function durumMetni(alanlar: readonly EdevletAlani[]): string | null {
  const durum = alanBul(alanlar, 'durum')
  const kaynak = alanBul(alanlar, 'kaynak')
  if (!durum) return null
  return kaynak && /[\p{L}\p{N}]/u.test(kaynak) ? `${durum} (Kaynak: ${kaynak})` : durum
}

const SAYFA_KENARLARI = /<(header|footer)(?=[\s/>])[\s\S]*?(?:<\/\1\s*>|$)/gi

function kodIstiyorMu(sayfa: string): boolean {
  if (etiketler(sayfa).some((etiket) => /captcha/i.test(oznitelik(etiket, 'name') ?? '')))
    return true
  const yazi = katla(duzMetin(sayfa.replace(SAYFA_KENARLARI, ' ')))
  return /guvenlik (?:kodu|numara|resmi)/.test(yazi)
}

/** A model called "Klon" or a lost day must not decide. */
function kayitSatirlari(alanlar: readonly EdevletAlani[]): string[] {
  return alanlar
    .filter(({ ad }) => !/marka|model|imei|tarih/.test(katla(ad)))
    .map(({ ad, deger }) => `${ad}: ${deger}`)
}
