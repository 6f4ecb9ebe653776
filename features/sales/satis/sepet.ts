import { yeniKimlik } from '@/crypto'
import {
  kalaniEkle,
  ODEME_YOLLARI,
  type OdemeGirdisi,
  type OdemeYolu,
  type SepetSatiri,
  type StokUrunu,
  type TlTutar,
  tekBosluk,
  virgullu,
} from '@/domain'
import { kayitGonderici } from '@/features/records'

/** A sale that is being put together. */
export interface Satis {
  /** The receipt's id. Every attempt to send it uses the same one. */
  id: string
  dene: ReturnType<typeof kayitGonderici>
  sepet: SepetSatiri[]
  /** Counts every line that was ever added, to give each a key of its own. */
  eklenen: number
  indirim: string
  odeme: Odeme
  /** What the customer hands over in cash. */
  verilen: string
  /**
   * The lines of all attempts, as each was sent. Set while nobody knows whether one got through and has taken its
   * goods out of stock.
   */
  gonderilen?: readonly SepetSatiri[]
}

type Raf = Pick<StokUrunu, 'qty' | 'sellTry'>

/** How many there are of each product and for how much, by its id. */
export type Raflar = ReadonlyMap<string, Raf>

/** All in one way, which follows the total; or amounts that were typed. */
type Odeme = OdemeYolu | Partial<Record<OdemeYolu, string>>

export function yeniSatis(): Satis {
  const id = yeniKimlik()
  return {
    id,
    dene: kayitGonderici(id),
    sepet: [],
    eklenen: 0,
    indirim: '',
    odeme: {},
    verilen: '',
  }
}

/** The same product again raises its quantity. */
export function urunuEkle(satis: Satis, { id, name, sellTry, qty }: StokUrunu): Satis {
  if (!satis.sepet.some(({ urunId }) => urunId === id)) {
    return satirEkle(satis, {
      urunId: id,
      ad: name,
      birim: virgullu(sellTry),
      liste: sellTry,
      stok: qty,
    })
  }
  const sepet = satis.sepet.map((satir) =>
    satir.urunId === id ? { ...satir, adet: satir.adet + 1 } : satir,
  )
  return { ...satis, sepet }
}

export function satirEkle(satis: Satis, satir: Partial<SepetSatiri> = {}): Satis {
  const eklenen = satis.eklenen + 1
  const yeni = { anahtar: `s${eklenen}`, urunId: null, ad: '', adet: 1, birim: '', indirim: '' }
  return { ...satis, eklenen, sepet: [...satis.sepet, { ...yeni, ...satir }] }
}

export function satirDegistir(satis: Satis, anahtar: string, fark: Partial<SepetSatiri>): Satis {
  const sepet = satis.sepet.map((satir) =>
    satir.anahtar === anahtar ? { ...satir, ...fark } : satir,
  )
  return { ...satis, sepet }
}

export const satirCikar = (satis: Satis, anahtar: string): Satis => ({
  ...satis,
  sepet: satis.sepet.filter((satir) => satir.anahtar !== anahtar),
})

/**
 * The lines as the shelves are now: another phone may have sold some since, and the owner may have changed a price.
 * What was sent stays as it was, until it is known what has become of it.
 */
export function guncelSatirlar(
  { sepet, gonderilen = [] }: Pick<Satis, 'sepet' | 'gonderilen'>,
  raflar: Raflar,
): SepetSatiri[] {
  return sepet.map((satir) => {
    const { urunId, liste, eskiListe = liste } = satir
    const raf = raflar.get(urunId ?? '')
    if (!raf || gonderilen.some(({ anahtar }) => anahtar === satir.anahtar)) return satir
    const { qty: stok, sellTry } = raf
    // A price that was haggled for stays.
    if (liste !== undefined && liste !== sellTry && satir.birim === virgullu(liste)) {
      return { ...satir, stok, birim: virgullu(sellTry), liste: sellTry, eskiListe }
    }
    return stok === satir.stok ? satir : { ...satir, stok }
  })
}

export function gonderildi(satis: Satis, raflar: Raflar): Satis {
  const sepet = guncelSatirlar(satis, raflar)
  return { ...satis, sepet, gonderilen: [...(satis.gonderilen ?? []), ...sepet] }
}

/**
 * The next sale: what has come into the cart since `kesilen` was sent off for its receipt. The price that one
 * customer has haggled for isn't the next one's.
 */
export function sonrakiSatis(
  { sepet, eklenen, gonderilen }: Satis,
  kesilen: readonly { name: string; qty: number }[],
  urunler: readonly Pick<StokUrunu, 'id' | 'sellTry'>[],
): Satis {
  const satilan = new Map<string, number>()
  for (const { name, qty } of kesilen) {
    const ad = tekBosluk(name)
    satilan.set(ad, (satilan.get(ad) ?? 0) + qty)
  }
  const kalan = sepet.flatMap((satir) => {
    // A line without a product is known by its name, which may have been changed after it was sent.
    const halleri = gonderilen?.filter(({ anahtar }) => anahtar === satir.anahtar) ?? []
    const adlar = [satir, ...halleri].map(({ ad }) => tekBosluk(ad))
    const ad = adlar.find((ad) => satilan.get(ad)) ?? ''
    const bunda = Math.min(satilan.get(ad) ?? 0, satir.adet)
    if (!bunda) return [satir]
    satilan.set(ad, (satilan.get(ad) ?? 0) - bunda)
    if (bunda === satir.adet) return []
    const urun = urunler.find(({ id }) => id === satir.urunId)
    const fiyat = urun && { birim: virgullu(urun.sellTry), liste: urun.sellTry }
    return [{ ...satir, adet: satir.adet - bunda, indirim: '', eskiListe: undefined, ...fiyat }]
  })
  return { ...yeniSatis(), sepet: kalan, eklenen }
}

/** What the fields of the three ways hold. `toplam` is missing while it can't be worked out. */
export function odemeGirdileri(odeme: Odeme, toplam: TlTutar | undefined): OdemeGirdisi[] {
  const yazilan = typeof odeme === 'string' ? { [odeme]: toplam ? virgullu(toplam) : '' } : odeme
  return ODEME_YOLLARI.map((yol) => ({ yol, tutar: yazilan[yol] ?? '' }))
}

export function odemeYaz(girdiler: readonly OdemeGirdisi[], yol: OdemeYolu, tutar: string): Odeme {
  const yazilan = Object.fromEntries(girdiler.map((odeme) => [odeme.yol, odeme.tutar]))
  return { ...yazilan, [yol]: tutar }
}

/** Has one way pay what is missing. Where that is everything, it goes on following the total. */
export function kalaniOde(
  girdiler: readonly OdemeGirdisi[],
  yol: OdemeYolu,
  toplam: TlTutar,
): Odeme {
  const yalniz = girdiler.every((odeme) => odeme.yol === yol || !odeme.tutar.trim())
  return yalniz ? yol : odemeYaz(girdiler, yol, kalaniEkle(toplam, girdiler, yol))
}
