import { Decimal } from 'decimal.js'
import {
  type ElenenModeller,
  fmtTryKisa,
  ONER_OLCUT_ADI,
  type OnerOlcutu,
  type OnerTuru,
  type OnerZorunlusu,
  type TlTutar,
  tlYaz,
  yuvarla,
  type Zaman,
} from '@/domain'
import { butcedekiler, type Teklif, ucuzOnce, yeniOnce } from './butce'
import { olcutMetni, siraMetni } from './oneriMetni'
import { OLCUMLER, type Olcum, type Telefon, zorunluSaglar } from './oneriOlcutleri'

// Ranks the phones that a buyer's budget allows by what matters to that buyer.

/** A model in one storage size. */
export interface OneriAdayi extends Telefon {
  id: string
  /** Shared by all storages of a model. */
  modelAnahtari: string
  /** Not yet seen on sale in Turkey. */
  yurtDisi: boolean
  sifirTry: TlTutar | null
  ikinciTry: TlTutar | null
  /** The used price is an estimate, since too few were sold. */
  ikinciTahmin: boolean
}

export interface OneriIstegi {
  /** The most important first. */
  oncelikler: readonly OnerOlcutu[]
  butceTry: TlTutar
  tur: OnerTuru
  zorunlular: readonly OnerZorunlusu[]
}

interface Oneri {
  id: string
  tur: 'sifir' | 'ikinci'
  fiyatTry: TlTutar
  /** 0 to 100 */
  puan: number
  gerekceler: string[]
}

interface OneriSonucu {
  /** Best first. */
  oneriler: Oneri[]
  /** Models that the budget allows. */
  butcede: number
  elenen: ElenenModeller[]
  /** Models of which nothing is known on any priority. */
  bilgisiz: number
}

/** By place among the priorities. */
const ONER_AGIRLIK = [5, 3, 2]

const GEREKCELI_ONCELIK = 2

export function akilliOner(
  adaylar: readonly OneriAdayi[],
  istek: OneriIstegi,
  simdi: Zaman,
  enCok = 5,
): OneriSonucu {
  const oncelikler = [...new Set(istek.oncelikler)].slice(0, ONER_AGIRLIK.length)
  if (oncelikler.length === 0) throw new Error('akilliOner: en az bir öncelik')

  const butcede = butcedekiler(
    adaylar.flatMap((aday) => teklifler(aday, istek.tur)),
    istek.butceTry,
  )
  const { kalanlar, elenen } = zorunlulariUygula(butcede, istek.zorunlular)

  const telefonlar = kalanlar.map(({ aday }) => aday)
  const olcutler = oncelikler.map((olcut, yer) => ({
    olcut,
    agirlik: ONER_AGIRLIK[yer] ?? 0,
    puanlar: olcutPuanlari(telefonlar, OLCUMLER[olcut], simdi),
  }))
  const siralilar = kalanlar
    .flatMap((teklif) => {
      const puan = toplamPuan(teklif.aday, olcutler)
      return puan === null ? [] : [{ ...teklif, puan }]
    })
    .sort((a, b) => b.puan - a.puan || ucuzOnce(a, b) || yeniOnce(a, b))

  return {
    oneriler: siralilar.slice(0, enCok).map((teklif) => ({
      id: teklif.aday.id,
      tur: teklif.tur,
      fiyatTry: tlYaz(teklif.fiyatTry),
      puan: teklif.puan,
      gerekceler: [
        fiyatGerekcesi(teklif),
        ...olcutler
          .slice(0, GEREKCELI_ONCELIK)
          .map((olcut) => olcutGerekcesi(teklif.aday, olcut, simdi)),
      ],
    })),
    butcede: butcede.length,
    elenen,
    bilgisiz: kalanlar.length - siralilar.length,
  }
}

// --- Offers

interface OneriTeklifi extends Teklif {
  tur: Oneri['tur']
  aday: OneriAdayi
}

function teklifler(aday: OneriAdayi, istenen: OnerTuru): OneriTeklifi[] {
  if (aday.yurtDisi) return []
  const { modelAnahtari, cikis } = aday
  const fiyatlar = { sifir: aday.sifirTry, ikinci: aday.ikinciTry }
  const turler = istenen === 'ikisi' ? (['sifir', 'ikinci'] as const) : [istenen]
  return turler.flatMap((tur) => {
    const fiyatTry = fiyatlar[tur]
    return fiyatTry ? [{ modelAnahtari, fiyatTry, cikis, tur, aday }] : []
  })
}

function zorunlulariUygula(
  butcede: readonly OneriTeklifi[],
  zorunlular: readonly OnerZorunlusu[],
): { kalanlar: OneriTeklifi[]; elenen: ElenenModeller[] } {
  const elenen = zorunlular.map((zorunlu) => ({ zorunlu, yok: 0, bilgiYok: 0 }))
  const kalanlar = butcede.filter(({ aday }) => {
    for (const sayi of elenen) {
      const saglar = zorunluSaglar(aday.ozellikler, sayi.zorunlu)
      if (saglar) continue
      sayi[saglar === null ? 'bilgiYok' : 'yok']++
      return false
    }
    return true
  })
  return { kalanlar, elenen: elenen.filter(({ yok, bilgiYok }) => yok + bilgiYok > 0) }
}

// --- Scores

interface OlcutPuanlari {
  olcut: OnerOlcutu
  agirlik: number
  /** Without the phones of which nothing is known. */
  puanlar: ReadonlyMap<Telefon, Decimal>
}

function olcutPuanlari(
  telefonlar: readonly Telefon[],
  olcumler: readonly Olcum[],
  simdi: Zaman,
): Map<Telefon, Decimal> {
  const siralar = olcumler.map((olcum) => yuzdelikler(telefonlar, olcum, simdi))
  return new Map(
    telefonlar.flatMap((telefon) => {
      const bilinen = siralar.flatMap((sira) => sira.get(telefon) ?? [])
      if (bilinen.length === 0) return []
      // Equals stay equal, whichever thirds their scores are made of.
      return [[telefon, yuvarla(Decimal.sum(...bilinen).div(bilinen.length), 12)] as const]
    }),
  )
}

/** Where each phone stands among those it can be compared with. */
function yuzdelikler(
  telefonlar: readonly Telefon[],
  olcum: Olcum,
  simdi: Zaman,
): Map<Telefon, Decimal> {
  const olculenler = telefonlar.flatMap((telefon) => {
    const deger = olcum(telefon, simdi)
    if (deger === null) return []
    return [{ telefon, ...(typeof deger === 'number' ? { n: deger, surum: '' } : deger) }]
  })
  const gruplar = Map.groupBy(olculenler, ({ surum }) => surum)
  return new Map(
    [...gruplar.values()].flatMap((grup) => {
      const sirali = grup.map(({ n }) => n).sort((a, b) => a - b)
      return grup.map(({ telefon, n }) => [telefon, yuzdelik(n, sirali)] as const)
    }),
  )
}

/** 0 for the lowest, 1 for the highest; equal values share the middle of their places. */
function yuzdelik(deger: number, sirali: readonly number[]): Decimal {
  if (sirali.length <= 1) return new Decimal(1)
  const yerler = sirali.indexOf(deger) + sirali.lastIndexOf(deger)
  return new Decimal(yerler).div(2 * (sirali.length - 1))
}

function toplamPuan(telefon: Telefon, olcutler: readonly OlcutPuanlari[]): number | null {
  const bilinenler = olcutler.filter(({ puanlar }) => puanlar.has(telefon))
  if (bilinenler.length === 0) return null
  const agirlik = bilinenler.reduce((toplam, olcut) => toplam + olcut.agirlik, 0)
  const puan = bilinenler.reduce(
    (toplam, olcut) => toplam.plus(olcut.puanlar.get(telefon)?.times(olcut.agirlik) ?? 0),
    new Decimal(0),
  )
  return yuvarla(puan.times(100).div(agirlik)).toNumber()
}

// --- Reasons

function fiyatGerekcesi({ tur, fiyatTry, aday }: OneriTeklifi): string {
  const fiyat = fmtTryKisa(tlYaz(fiyatTry))
  if (tur === 'sifir') return `Bütçenize uyuyor: sıfırı ${fiyat}`
  return aday.ikinciTahmin
    ? `Bütçenize uyuyor: ikinci el tahmini ${fiyat} (satış verisi az; pil %90, temiz cihaz)`
    : `Bütçenize uyuyor: ikinci el ortası ${fiyat}`
}

function olcutGerekcesi(telefon: Telefon, { olcut, puanlar }: OlcutPuanlari, simdi: Zaman): string {
  const ad = ONER_OLCUT_ADI[olcut]
  const metin = olcutMetni(telefon, olcut, simdi)
  const puan = puanlar.get(telefon)
  if (puan === undefined || !metin) return `${ad}: bilgi yok`
  if (puanlar.size === 1) return `${ad}: ${metin}`
  const sira = 1 + [...puanlar.values()].filter((baska) => baska.gt(puan)).length
  return `${ad}: ${metin}; ${siraMetni(sira, puanlar.size)}`
}
