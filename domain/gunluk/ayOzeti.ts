import { Decimal } from 'decimal.js'
import { yuzde } from '../kar/kar'
import { fmtAdet, fmtTry, type TlTutar } from '../temel/bicim'
import { tlTopla, tlYaz } from '../temel/para'
import type { AyToplamlari } from './cevaplar'

// What a month has brought, worked out from its totals and set beside the month before it.

/** Buying goods is no expense: what they cost is taken off where they are sold. */
const MAL_ALIMI_KATEGORILERI: readonly string[] = ['Cihaz alışı', 'Tedarikçi ödemesi']

export interface AyKalemi {
  anahtar: 'cihaz' | 'servis' | 'aksesuar' | 'hat' | 'gider'
  ad: string
  alt: string
  /** Null where there is no figure. */
  tutar: TlTutar | null
  onceki: TlTutar | null
  fark: TlTutar | null
}

export interface AyBelgeleri {
  adet: number
  tutar: TlTutar
  oncekiTutar: TlTutar
  fark: TlTutar | null
}

export interface AySonuOzeti {
  /** "2026-12" */
  ay: string
  bos: boolean
  alim: AyBelgeleri
  satis: AyBelgeleri
  /** Where the profit came from, and what was spent. */
  kalemler: AyKalemi[]
  netKar: TlTutar | null
  oncekiNetKar: TlTutar | null
  netFark: TlTutar | null
  /** "-12.5" */
  netFarkYuzde: string | null
  giderler: { ad: string; tutar: TlTutar; karaGirer: boolean }[]
  kasa: { giris: TlTutar; cikis: TlTutar; net: TlTutar } | null
  /** What the figures leave out. */
  notlar: string[]
}

type Parcalar = Record<AyKalemi['anahtar'] | 'net', TlTutar | null>

const eksi = (a: TlTutar | null, b: TlTutar | null): TlTutar =>
  tlYaz(new Decimal(a ?? 0).minus(b ?? 0))

const fark = (a: TlTutar | null, b: TlTutar | null): TlTutar | null =>
  a === null || b === null ? null : eksi(a, b)

const giderMi = ({ name }: { name: string }) => !MAL_ALIMI_KATEGORILERI.includes(name)

function parcalar({ sales, deviceProfit, service, accessory, line, cash }: AyToplamlari): Parcalar {
  const satissiz = sales.count === 0 ? '0.00' : null
  const kalemler = {
    cihaz: deviceProfit ? eksi(deviceProfit.knownSaleTry, deviceProfit.knownPurchaseTry) : satissiz,
    servis: service ? eksi(service.revenueTry, service.partCostTry) : null,
    aksesuar: accessory ? eksi(accessory.totalTry, accessory.costTry) : null,
    hat: line?.shopTry ? eksi(line.shopTry, line.staffTry) : null,
    gider: cash
      ? eksi('0.00', tlTopla(cash.expenses.filter(giderMi).map(({ totalTry }) => totalTry)))
      : null,
  }
  return { ...kalemler, net: kalemler.cihaz && tlTopla(Object.values(kalemler)) }
}

export function aySonuOzeti(
  bu: AyToplamlari,
  gecen: AyToplamlari,
  { yazilmayanSabitTry = null }: { yazilmayanSabitTry?: TlTutar | null } = {},
): AySonuOzeti {
  const [simdi, once] = [parcalar(bu), parcalar(gecen)]
  const belgeler = (tur: 'purchases' | 'sales'): AyBelgeleri => ({
    adet: bu[tur].count,
    tutar: bu[tur].totalTry,
    oncekiTutar: gecen[tur].totalTry,
    fark: fark(bu[tur].totalTry, gecen[tur].totalTry),
  })
  const netFark = fark(simdi.net, once.net)
  const giderler = (bu.cash?.expenses ?? []).map((gider) => ({
    ad: gider.name,
    tutar: gider.totalTry,
    karaGirer: giderMi(gider),
  }))
  return {
    ay: bu.month,
    bos: ayOzetiBos(bu),
    alim: belgeler('purchases'),
    satis: belgeler('sales'),
    kalemler: kalemTanimlari(bu).map((kalem) => {
      const [tutar, onceki] = [simdi[kalem.anahtar], once[kalem.anahtar]]
      // Expenses are taken off, and have risen when more is.
      const artis = kalem.anahtar === 'gider' ? fark(onceki, tutar) : fark(tutar, onceki)
      return { ...kalem, tutar, onceki, fark: artis }
    }),
    netKar: simdi.net,
    oncekiNetKar: once.net,
    netFark,
    netFarkYuzde: netFark && once.net && yuzde(netFark, once.net.replace('-', '')),
    giderler,
    kasa: bu.cash
      ? {
          giris: bu.cash.inTry,
          cikis: bu.cash.outTry,
          net: eksi(bu.cash.inTry, bu.cash.outTry),
        }
      : null,
    notlar: notlar(bu, yazilmayanSabitTry),
  }
}

type KalemTanimi = Pick<AyKalemi, 'anahtar' | 'ad' | 'alt'>

function kalemTanimlari(ay: AyToplamlari): KalemTanimi[] {
  const { service, accessory, line, cash } = ay
  const kalemler: (KalemTanimi | null | undefined)[] = [
    { anahtar: 'cihaz', ad: 'Cihaz alım-satım kârı', alt: cihazAlti(ay) },
    service && {
      anahtar: 'servis',
      ad: 'Servis kârı',
      alt: `${fmtAdet(service.delivered)} teslim · ücret eksi parça maliyeti`,
    },
    accessory && {
      anahtar: 'aksesuar',
      ad: 'Aksesuar / ürün kârı',
      alt: `${fmtAdet(accessory.count)} satış fişi · satış eksi alış`,
    },
    line && {
      anahtar: 'hat',
      ad: 'Hat primi',
      alt: `${fmtAdet(line.qty)} satış · dükkân primi eksi personel payı`,
    },
    cash && {
      anahtar: 'gider',
      ad: 'İşletme giderleri',
      alt: 'Kasaya elle yazılan çıkışlar (mal alımı hariç)',
    },
  ]
  return kalemler.filter((kalem) => kalem != null)
}

function cihazAlti({ sales, deviceProfit }: AyToplamlari): string {
  if (sales.count === 0) return 'Bu ay cihaz satışı yok'
  return `${fmtAdet(sales.count)} satış · ${deviceProfit ? 'satış eksi alış' : 'kâr hesaplanmadı'}`
}

function notlar(
  { deviceProfit, service, accessory, line, cash }: AyToplamlari,
  yazilmayanSabitTry: TlTutar | null,
): string[] {
  const adetli = (adet = 0, metin: string) => adet > 0 && `${fmtAdet(adet)} ${metin}`
  return [
    adetli(deviceProfit?.unknown, 'cihaz satışının alış belgesi yok; kârı hesaba girmedi.'),
    adetli(service?.unpriced, 'teslim edilen serviste son ücret yazılmamış; 0 sayıldı.'),
    adetli(
      service?.unknownCost,
      'parçanın maliyeti yazılmamış; servis kârı olduğundan yüksek görünebilir.',
    ),
    adetli(
      accessory?.unknownCost,
      'satış fişinde alış fiyatı olmayan ürün var; kâr olduğundan yüksek görünebilir.',
    ),
    adetli(line?.unpriced, 'hat satışında prim tablosu yok; tutarı 0 sayıldı.'),
    !cash && 'Stok / kasa paketi kapalı: giderler bilinmiyor, net kâra girmedi.',
    cash &&
      Number(yazilmayanSabitTry) > 0 &&
      `Bu aya ait ${fmtTry(yazilmayanSabitTry)} sabit gider kasaya yazılmadı; net kâr o kadar yüksek görünüyor olabilir.`,
    cash?.expenses.some((gider) => !giderMi(gider)) &&
      'Cihaz alışı ve tedarikçi ödemesi gider sayılmadı: maliyetleri satılınca düşülür.',
  ].filter((not) => typeof not === 'string')
}

/** Whether nothing at all has happened in a month. */
function ayOzetiBos({ purchases, sales, service, accessory, line, cash }: AyToplamlari): boolean {
  return [
    purchases.count,
    sales.count,
    service?.delivered,
    accessory?.count,
    line?.qty,
    cash?.inTry,
    cash?.outTry,
  ].every((miktar) => !Number(miktar ?? 0))
}
