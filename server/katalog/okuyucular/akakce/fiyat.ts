import { Decimal } from 'decimal.js'
import { katla, type TlTutar, tlTopla } from '@/domain'
import { iso, SAAT } from '../../../zaman'
import { renkBul } from '../../renk/renkBul'
import { baslikKirp, enUcuzlar, type YeniFiyat } from '../satirlar'
import type { AkakceSayfasi, AkakceTeklifi, AkakceVaryanti } from './sayfa'

// Which offers of a comparison page tell what a phone costs new, with a Turkish warranty.

interface IzinliMagaza {
  ad: string
  /** Sellers inside the store that are the store itself. */
  dogrudanAltSatici?: readonly string[]
  pazaryeri?: boolean
}

interface SifirAyari {
  /** The first that fits a store counts. */
  izinliMagazalar: readonly IzinliMagaza[]
  enEskiTeklifSaat: number
}

export const VARSAYILAN_SIFIR_AYAR: SifirAyari = {
  enEskiTeklifSaat: 48,
  izinliMagazalar: [
    { ad: 'Vatan' },
    { ad: 'MediaMarkt' },
    { ad: 'Teknosa' },
    { ad: 'Amazon', dogrudanAltSatici: ['Turkiye Magaza'], pazaryeri: true },
    { ad: 'Hepsiburada', pazaryeri: true },
    { ad: 'n11', pazaryeri: true },
    { ad: 'Trendyol', pazaryeri: true },
  ],
}

/** The title says so, or the store itself is the seller. */
type GarantiKaniti = 'baslik' | 'resmi-satici'

type ElenmeNedeni =
  | 'magaza-izinli-degil'
  | 'stokta-yok'
  | 'fiyat-yok'
  | 'teklif-eski'
  | 'ithalatci-ilan'
  | 'garanti-belirsiz'

interface KalanTeklif extends AkakceTeklifi {
  garantiKaniti: GarantiKaniti
  /** With shipping. */
  toplamTry: TlTutar
}

interface ReferansFiyat {
  secilen: KalanTeklif | null
  digerleri: KalanTeklif[]
  elenenler: { teklif: AkakceTeklifi; neden: ElenmeNedeni }[]
}

// Both are looked for in folded texts.
const ITHALATCI =
  /ithalatci|yurt ?disi|garantisiz|global ?(?:surum|versiyon)|hong ?kong|cin ?versiyon|ab ?garantili|eu ?(?:version|garantili)/
const TURKIYE_GARANTISI = /(?:turkiye|distributor) ?garantili|garanti: ?turkiye/

function izinli(ayar: SifirAyari, magaza: string): IzinliMagaza | undefined {
  const aranan = `${katla(magaza)} `
  return ayar.izinliMagazalar.find(({ ad }) => aranan.startsWith(`${katla(ad)} `))
}

/** Some stores leave a phone that they no longer sell at no price. */
const bedava = ({ fiyatTry }: Pick<AkakceTeklifi, 'fiyatTry'>) => Number(fiyatTry) === 0

function magazaninKendisi(teklif: AkakceTeklifi, magaza: IzinliMagaza): boolean {
  if (!teklif.altSatici) return true
  const satici = katla(teklif.altSatici)
  return (
    satici === katla(teklif.magaza) ||
    satici.includes(katla(magaza.ad)) ||
    (magaza.dogrudanAltSatici ?? []).some((ad) => katla(ad) === satici)
  )
}

function degerlendir(
  teklif: AkakceTeklifi,
  ayar: SifirAyari,
  enEski: number,
): { neden: ElenmeNedeni } | { garantiKaniti: GarantiKaniti } {
  const magaza = izinli(ayar, teklif.magaza)
  const baslik = katla(teklif.baslik)
  if (!magaza) return { neden: 'magaza-izinli-degil' }
  if (!teklif.stokta) return { neden: 'stokta-yok' }
  if (bedava(teklif)) return { neden: 'fiyat-yok' }
  if (teklif.guncelleme < enEski) return { neden: 'teklif-eski' }
  if (ITHALATCI.test(baslik)) return { neden: 'ithalatci-ilan' }
  if (TURKIYE_GARANTISI.test(baslik)) return { garantiKaniti: 'baslik' }
  return magazaninKendisi(teklif, magaza)
    ? { garantiKaniti: 'resmi-satici' }
    : { neden: 'garanti-belirsiz' }
}

/** The cheapest offer that shows what the phone costs new, and what became of the others. */
export function referansSifirFiyat(
  { teklifler }: AkakceSayfasi,
  ayar: SifirAyari,
  simdi: number,
): ReferansFiyat {
  const enEski = simdi - ayar.enEskiTeklifSaat * SAAT
  const kalanlar: KalanTeklif[] = []
  const elenenler: ReferansFiyat['elenenler'] = []
  for (const teklif of teklifler) {
    const sonuc = degerlendir(teklif, ayar, enEski)
    if ('neden' in sonuc) elenenler.push({ teklif, ...sonuc })
    else {
      const toplamTry = tlTopla([teklif.fiyatTry, teklif.kargoTry])
      kalanlar.push({ ...teklif, ...sonuc, toplamTry })
    }
  }
  kalanlar.sort((a, b) => new Decimal(a.toplamTry).cmp(b.toplamTry) || a.guncelleme - b.guncelleme)
  const [secilen = null, ...digerleri] = kalanlar
  return { secilen, digerleri, elenenler }
}

/** The catalog model and storage size that a page was fetched for. */
export interface AkakceUrunu {
  marka: string
  model: string
  hafizaGb: number
  renkler?: readonly string[]
}

const KANIT = { baslik: 'title', 'resmi-satici': 'official_seller' } as const

/** The best price of each allowed store in each colour. */
export function akakceYutmaSatirlari(
  sayfa: AkakceSayfasi,
  urun: AkakceUrunu,
  ayar: SifirAyari,
  simdi: number,
): YeniFiyat[] {
  const { marka: brand, model, hafizaGb: storageGb, renkler } = urun
  const urunSatiri = { brand, model, storageGb, source: 'akakce', kind: 'market' } as const

  const { secilen, digerleri } = referansSifirFiyat(sayfa, ayar, simdi)
  const sayfaRengi = renkBul(sayfa.ad, renkler)
  const teklifSatirlari = (secilen ? [secilen, ...digerleri] : []).map((teklif) => ({
    ...urunSatiri,
    color: sayfaRengi,
    store: izinli(ayar, teklif.magaza)?.ad ?? teklif.magaza,
    priceTry: teklif.toplamTry,
    url: teklif.baglanti ?? (sayfa.sayfaBaglantisi || undefined),
    title: baslikKirp(teklif.baslik),
    warrantyProof: KANIT[teklif.garantiKaniti],
    observedAt: iso(teklif.guncelleme),
  }))

  const varyantSatirlari = sayfa.varyantlar.flatMap(({ renk, ad, teklif }) => {
    const magaza = teklif?.stokta && !bedava(teklif) && izinli(ayar, teklif.magaza)
    const garantiKaniti = magaza && varyantGarantisi(teklif, magaza)
    if (!garantiKaniti) return []
    return {
      ...urunSatiri,
      color: renkBul(renk, renkler) ?? (renkler?.length ? null : renk),
      store: magaza.ad,
      priceTry: teklif.fiyatTry,
      url: teklif.baglanti ?? undefined,
      title: baslikKirp(ad || `${sayfa.ad} ${renk}`),
      warrantyProof: KANIT[garantiKaniti],
      observedAt: iso(simdi),
    }
  })

  return enUcuzlar([...teklifSatirlari, ...varyantSatirlari], ({ store, color }) => [store, color])
}

/** A colour comes without a title: its link must tell. */
function varyantGarantisi(
  { baglanti, altSatici }: NonNullable<AkakceVaryanti['teklif']>,
  magaza: IzinliMagaza,
): GarantiKaniti | null {
  const metin = baglanti && baglantiMetni(baglanti)
  if (!metin || ITHALATCI.test(metin)) return null
  if (TURKIYE_GARANTISI.test(metin)) return 'baslik'
  return magaza.pazaryeri || altSatici ? null : 'resmi-satici'
}

function baglantiMetni(baglanti: string): string | null {
  const { pathname, search, hash } = new URL(baglanti)
  try {
    return katla(decodeURIComponent(pathname + search + hash).replace(/[-_/?=&.]+/g, ' '))
  } catch {
    // Half an escape: nobody knows what this link says.
    return null
  }
}
