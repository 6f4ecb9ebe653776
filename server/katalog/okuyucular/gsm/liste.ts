import { etiketler, oznitelik, tekBosluk, varlikCoz } from '@/domain'
import { ilkOge, ogeler, sonrasi } from '../html'
import { ayNo, bicimHatasi, engelDenetle, gsmKimlik, hucreMetni, parantezKapat } from './kurallar'

// The way to the devices: the makers, each maker's devices, and a device's pictures.

interface GsmMarkasi {
  ad: string
  /** Its first list of devices. */
  yol: string
  markaId: number
  cihazSayisi: number
}

export function gsmMarkalar(html: string): GsmMarkasi[] {
  engelDenetle(html)
  const markalar = html.matchAll(
    /<a href="?([a-z0-9_]+-phones-(\d+)\.php)"?>([^<]+)<br><span>(\d+) devices<\/span>/g,
  )
  const liste = Array.from(markalar, ([, yol = '', no, ad = '', sayi]) => ({
    ad: varlikCoz(ad).trim(),
    yol,
    markaId: Number(no),
    cihazSayisi: Number(sayi),
  }))
  if (liste.length === 0) throw bicimHatasi('marka listesi boş')
  return liste
}

interface GsmListeCihazi {
  gsmId: number
  yol: string
  ad: string
  tur: 'telefon' | 'tablet' | 'saat' | 'diger'
  /** "2024-09", or the year alone. */
  duyuru: string | null
  duyuruldu: boolean
  foto: string | null
}

/** A page of a maker's devices. */
export function gsmListe(html: string): { cihazlar: GsmListeCihazi[]; sonraki: string | null } {
  engelDenetle(html)
  const liste = sonrasi(html, 'class="makers"', '</ul>')
  if (liste === undefined) throw bicimHatasi('liste (makers) yok')
  const cihazlar = Array.from(ogeler(liste, 'li'), ({ ic }) => cihazOku(ic)).flat()
  if (cihazlar.length === 0) throw bicimHatasi('liste boş')
  const sonraki = /<a href="([^"]*)" class="prevnextbutton" title="Next page"/.exec(html)
  return { cihazlar, sonraki: sonraki?.[1] ?? null }
}

function cihazOku(satir: string): GsmListeCihazi[] {
  const [baglanti = ''] = etiketler(satir, 'a')
  const [resim = ''] = etiketler(satir, 'img')
  const yol = oznitelik(baglanti, 'href') ?? ''
  const tanim = oznitelik(resim, 'title')
  const ad = ilkOge(satir, 'span')
  const gsmId = gsmKimlik(yol)
  if (gsmId === null || tanim === undefined || ad === undefined) return []
  const foto = oznitelik(resim, 'src') ?? ''
  return [
    {
      gsmId,
      yol,
      ...tanimOku(tekBosluk(tanim), ad),
      foto: RESIM_ADRESI.test(foto) ? foto : null,
    },
  ]
}

const TURLER = {
  smartphone: 'telefon',
  'feature phone': 'telefon',
  phone: 'telefon',
  tablet: 'tablet',
  watch: 'saat',
  band: 'saat',
} as const
const ISLETIM_SISTEMI =
  'Android|iOS|iPadOS|HarmonyOS(?: NEXT)?|Tizen|Wear OS|watchOS|KaiOS|Windows(?: Phone| Mobile)?|Symbian|BlackBerry|webOS|Sailfish|Firefox OS|Bada'
const TANIM = new RegExp(
  `^(.+?) (?:(?:${ISLETIM_SISTEMI}) )?(${Object.keys(TURLER).join('|')})\\. `,
  'i',
)

/** "Apple iPhone 16 smartphone. Announced Sep 2024. Features …" */
function tanimOku(
  tanim: string,
  gorunenAd: string,
): Pick<GsmListeCihazi, 'ad' | 'tur' | 'duyuru' | 'duyuruldu'> {
  const [, ad, tur] = TANIM.exec(tanim) ?? []
  const [, ayAdi = '', yil] = /Announced (\w+) ((?:19|20)\d\d)/.exec(tanim) ?? []
  const ay = ayNo(ayAdi.slice(0, 3))
  return {
    ad: parantezKapat(ad ?? tekBosluk(hucreMetni(gorunenAd))),
    tur: tur ? TURLER[tur.toLowerCase() as keyof typeof TURLER] : 'diger',
    duyuru: yil && ay ? `${yil}-${ay}` : (yil ?? null),
    duyuruldu: yil !== undefined,
  }
}

const RESIM_ADRESI = /^https:\/\/[^\s"']+\.(?:jpg|png|webp)$/i

/** The pictures of a device. */
export function gsmResimler(html: string): string[] {
  engelDenetle(html)
  const alan = sonrasi(html, 'id="pictures-list"', '</div>')
  if (alan === undefined) throw bicimHatasi('pictures-list yok')
  const adresler = etiketler(alan, 'img').flatMap((resim) => oznitelik(resim, 'src') ?? [])
  return [...new Set(adresler)].filter((adres) => RESIM_ADRESI.test(adres))
}
