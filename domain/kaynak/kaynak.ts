// Where an installation came from: the answers, the links that carry it, and a shop's invite code.

export const KAYNAKLAR = [
  'instagram',
  'varnocu',
  'fis',
  'site',
  'arkadas',
  'diger',
  'afis',
] as const
export type Kaynak = (typeof KAYNAKLAR)[number]

/** What the app asks about itself; a poster names itself in its own link. */
export const SORU_KAYNAKLARI = KAYNAKLAR.filter((kaynak) => kaynak !== 'afis')

export const KAYNAK_ADI: Readonly<Record<Kaynak | 'bilinmiyor' | 'yok', string>> = {
  instagram: 'Instagram',
  varnocu: 'Bir varnocu önerdi',
  fis: 'Fişteki QR kod',
  site: 'İnternet / Google',
  arkadas: 'Arkadaş, akraba',
  diger: 'Diğer',
  afis: 'Dükkân afişi / çıkartma',
  bilinmiyor: 'Cevap yok',
  yok: 'Bağlantısız',
}

// I, O, 0 and 1 are left out: on a printed poster they can't be told apart.
export const DAVET_KODU_RE = /^[2-9A-HJ-NP-Z]{6}$/

/** Reads an invite code however it was typed. */
export function davetKodu(yazilan: string | null | undefined): string | null {
  const kod = (yazilan ?? '').toUpperCase().replace(/[\s-]/g, '')
  return DAVET_KODU_RE.test(kod) ? kod : null
}

export interface BulunanKaynak {
  kaynak: Kaynak
  davetKodu: string | null
}

function kaynakMi(deger: string | null): deger is Kaynak {
  return (KAYNAKLAR as readonly (string | null)[]).includes(deger)
}

function kaynakOku(sorgu: URLSearchParams, adlar: readonly string[]): BulunanKaynak | null {
  const kod = davetKodu(sorgu.get('d'))
  const ad = adlar.find((aday) => sorgu.has(aday))
  const aday = ad === undefined ? null : sorgu.get(ad)
  if (kaynakMi(aday)) return { kaynak: aday, davetKodu: kod }
  // A shop's code means that a shop recommended the app.
  return kod ? { kaynak: 'varnocu', davetKodu: kod } : null
}

function sorguOku(adres: string): URLSearchParams | null {
  try {
    return new URL(adres).searchParams
  } catch {
    return null
  }
}

/** The source that a link which opened the app carries. */
export function baglantiKaynagi(adres: string | null | undefined): BulunanKaynak | null {
  const sorgu = adres ? sorguOku(adres) : null
  return sorgu && kaynakOku(sorgu, ['k'])
}

/** The source in the store's install referrer. */
export function referrerKaynagi(referrer: string | null | undefined): BulunanKaynak | null {
  return referrer ? kaynakOku(new URLSearchParams(referrer), ['k', 'utm_source']) : null
}

const [, alan = 'varnocu.example'] =
  /^(?:https?:\/\/)?([^/]+)/.exec(process.env.EXPO_PUBLIC_SITE_ADRESI ?? '') ?? []

export const SITE_ALANI = alan

/** The public web site, where invitations, downloads and all printed codes lead. Each build sets its own. */
export const SITE_ADRESI = `https://${SITE_ALANI}`

/** Who makes the app and writes for it. */
export const YAPIMCI = { ad: 'Çınar Yazılım', yer: 'Eskişehir' } as const

export const MAGAZA = { androidPaket: 'app.varnocu' } as const

/** The download link that a shop hands to its customers. */
export function davetBaglantisi(kod: string, site: string = SITE_ADRESI, k?: string): string {
  return `${site}/indir/?${k ? `k=${k}&` : ''}d=${kod}`
}

export function playBaglantisi(
  k?: string | null,
  kod?: string | null,
  paket: string = MAGAZA.androidPaket,
): string {
  const sorgu = new URLSearchParams()
  const d = davetKodu(kod)
  if (k) sorgu.set('k', k)
  if (d) sorgu.set('d', d)
  const referrer = sorgu.toString()
  return `https://play.google.com/store/apps/details?id=${paket}${referrer && `&referrer=${encodeURIComponent(referrer)}`}`
}

const KAMPANYA_EN_UZUN = 40

export function appStoreBaglantisi(
  uygulama: string,
  saglayici?: string | null,
  kampanya?: string | null,
  kod?: string | null,
): string {
  const sayfa = `https://apps.apple.com/tr/app/id${uygulama}`
  const ct = [kampanya, davetKodu(kod)].filter(Boolean).join('-').slice(0, KAMPANYA_EN_UZUN)
  if (!saglayici || !ct) return sayfa
  return `${sayfa}?${new URLSearchParams({ pt: saglayici, ct, mt: '8' })}`
}
