import { Decimal } from 'decimal.js'
import { katla } from '../temel/arama'
import type { TlTutar } from '../temel/bicim'
import { type Gelen, tablodan } from '../temel/gelen'
import { type OdemeYolu, odemeAdi, TUTAR_HATASI, tlYaz, tutarOku } from '../temel/para'

// The moves of the cash book: money in or out, entered by hand or posted by another record.

export type KasaYonu = 'giris' | 'cikis'

export const YON_ADI: Readonly<Record<KasaYonu, string>> = { giris: 'Giriş', cikis: 'Çıkış' }

export interface KasaKategorisi {
  id: string
  dir: Gelen<KasaYonu>
  name: string
  /** A closed category takes no new moves. */
  active: boolean
}

/** The categories that a shop starts with. */
export const BASLANGIC_KASA_GIRIS = [
  'Aksesuar satışı',
  'Cihaz satışı',
  'Servis',
  'Hat satışı',
  'Diğer giriş',
] as const
export const BASLANGIC_KASA_CIKIS = [
  'Cihaz alışı',
  'Tedarikçi ödemesi',
  'Kira',
  'Fatura',
  'Maaş',
  'Vergi',
  'Diğer gider',
] as const

export function acikKategoriler(
  kategoriler: readonly KasaKategorisi[],
  yon: KasaYonu,
): KasaKategorisi[] {
  return kategoriler.filter(({ dir, active }) => active && dir === yon)
}

export interface KasaHareketi {
  id: string
  dir: Gelen<KasaYonu>
  /** Always positive: the direction gives the sign. */
  amountTry: TlTutar
  method: Gelen<OdemeYolu>
  categoryId: string
  at: string
  /** What posted the move; none for one entered by hand. */
  source?: Gelen<KasaKaynagi> | null
  refNo?: string | null
  byPhone?: string | null
  mine: boolean
  canceledAt?: string | null
  cancelReason?: string | null
  /** The sealed note. */
  enc?: string | null
}

// --- What posts moves

interface Kaynak {
  ad: string
  /** Before the number of the record behind the move. */
  numarali?: string
  /** Why money in, or money out, isn't cancelled in the cash book. */
  iptalEngeli?: Partial<Record<KasaYonu, string>>
}

const FISLE_DONER = 'Satış fişinin parası kasadan değil, fiş iptal edilerek geri alınır.'

const KAYNAKLAR = {
  fis: { ad: 'Fiş', iptalEngeli: { giris: FISLE_DONER, cikis: FISLE_DONER } },
  belge: { ad: 'Belge', numarali: 'Belge' },
  belge_iade: { ad: 'Belge iadesi', numarali: 'İade' },
  kapora: { ad: 'Kapora' },
  kapora_iade: { ad: 'Kapora iadesi' },
  kapora_mahsup: { ad: 'Kapora mahsubu', numarali: 'Kapora mahsubu' },
  servis: { ad: 'Servis', numarali: 'Servis' },
  tedarikci: {
    ad: 'Toptancı',
    iptalEngeli: {
      giris:
        'Bu para iptal edilen toptancı ödemesinden döndü. Ödeme yapıldıysa toptancının hesabına yeniden yazın.',
    },
  },
} satisfies Record<string, Kaynak>
export type KasaKaynagi = keyof typeof KAYNAKLAR

/** Why the money of such a move goes back only with the record behind it, null where it can by itself. */
export function kaynakEngeli({ source, dir }: Pick<KasaHareketi, 'source' | 'dir'>): string | null {
  const kaynak = source && tablodan<KasaKaynagi, Kaynak, null>(KAYNAKLAR, source, null)
  return kaynak ? tablodan(kaynak.iptalEngeli ?? {}, dir, null) : null
}

const KASA_ICERIK_SURUMU = 1

/** Where a move's sealed note belongs. Copied to another move it doesn't open. */
export const kasaAad = (shopId: string, hareketId: string) => ({
  table: 'stock_cash_moves',
  rowId: hareketId,
  shopId,
  schemaVersion: KASA_ICERIK_SURUMU,
})

// --- Totals

/** What a move counts for. A cancelled one stays in the list and counts for nothing. */
export type SayilanHareket = Pick<KasaHareketi, 'dir' | 'amountTry' | 'method' | 'canceledAt'>

export type KasaToplami = Record<OdemeYolu | KasaYonu | 'net', TlTutar>

export function isaretli(yon: Gelen<KasaYonu>, tutar: Decimal.Value): Decimal {
  const isaret = tablodan({ giris: 1, cikis: -1 }, yon, 0)
  return new Decimal(tutar).times(isaret)
}

export function kasaToplami(hareketler: readonly SayilanHareket[]): KasaToplami {
  const gecerli = hareketler.filter(({ canceledAt }) => !canceledAt)
  const topla = (secim: (hareket: SayilanHareket) => boolean) =>
    gecerli
      .filter(secim)
      .reduce((toplam, { dir, amountTry }) => toplam.plus(isaretli(dir, amountTry)), new Decimal(0))
  const yoldan = (yol: OdemeYolu) => tlYaz(topla(({ method }) => method === yol))
  return {
    nakit: yoldan('nakit'),
    kart: yoldan('kart'),
    havale: yoldan('havale'),
    giris: tlYaz(topla(({ dir }) => dir === 'giris')),
    cikis: tlYaz(topla(({ dir }) => dir === 'cikis').neg()),
    net: tlYaz(topla(() => true)),
  }
}

// --- A new move

export interface KasaFormu {
  yon: KasaYonu
  tutar: string
  yol: OdemeYolu
  /** Empty while none is chosen. */
  kategoriId: string
  not: string
}

export interface KasaFormuSonucu {
  hatalar: Partial<Record<'tutar' | 'kategoriId' | 'not', string>>
  govde: Pick<KasaHareketi, 'dir' | 'amountTry' | 'method' | 'categoryId'> | null
  /** To be sealed, apart from what the server may read. */
  icerik: { not: string } | null
}

const EN_UZUN_NOT = 200

export function kasaFormu({ yon, tutar, yol, kategoriId, not }: KasaFormu): KasaFormuSonucu {
  const amountTry = tutarOku(tutar)
  const yazilanNot = not.trim()
  const hatalar: KasaFormuSonucu['hatalar'] = {
    ...(!amountTry && { tutar: TUTAR_HATASI }),
    ...(!kategoriId && { kategoriId: 'Kategori seçin.' }),
    ...(yazilanNot.length > EN_UZUN_NOT && { not: `Not en çok ${EN_UZUN_NOT} karakter.` }),
  }
  if (!amountTry || Object.keys(hatalar).length) return { hatalar, govde: null, icerik: null }
  return {
    hatalar,
    govde: { dir: yon, amountTry, method: yol, categoryId: kategoriId },
    icerik: yazilanNot ? { not: yazilanNot } : null,
  }
}

// --- The list

export function kasaKaynakAdi({
  source,
  refNo,
}: Pick<KasaHareketi, 'source' | 'refNo'>): string | null {
  const kaynak = source && tablodan<KasaKaynagi, Kaynak, null>(KAYNAKLAR, source, null)
  if (!kaynak) return null
  return kaynak.numarali && refNo ? `${kaynak.numarali} ${refNo}` : kaynak.ad
}

interface ArananHareket {
  kategori: string
  yol: Gelen<OdemeYolu>
  tutar: TlTutar
  /** The phone number of who entered it. */
  satan?: string | null
}

/** Whether every word of the search is in the move, or is a part of its amount. */
export function kasaEslesir(
  { kategori, yol, tutar, satan }: ArananHareket,
  icerik: { not?: string } | null,
  sorgu: string,
): boolean {
  const metin = katla([kategori, odemeAdi(yol), satan, icerik?.not].filter(Boolean).join(' '))
  const virgullu = (sayi: string) => sayi.replace('.', ',')
  const tutarda = (kelime: string) =>
    virgullu(tutar).includes(virgullu(kelime)) || tutar.includes(kelime)
  return katla(sorgu)
    .split(' ')
    .every((kelime) => metin.includes(kelime) || (/^[\d.,]+$/.test(kelime) && tutarda(kelime)))
}
