import { html } from '../kagit/html'
import { raporSayfasi } from '../rapor/sayfa'
import { type RaporTablosu, raporXlsx } from '../rapor/tablo'
import { fmtDateTimeTr, fmtPhone, type TlTutar } from '../temel/bicim'
import { ayAdi } from '../temel/gun'
import type { Zaman } from '../temel/istanbul'
import { suAn } from '../temel/suAn'
import type { HatAyOzeti, HatKaydi } from './cevaplar'
import { type HatSatisKaydi, hatNet } from './satis'

// A month of SIM lines for whoever settles it: what the operators owe and what the staff get. Nothing of
// a customer goes in, though the phone may have opened it.

export interface HatRaporGirdisi {
  /** "2026-12" */
  ay: string
  dukkan: string
  /** Staff find their own sales and share. */
  sahip: boolean
  operatorler: readonly Pick<HatKaydi, 'id' | 'name'>[]
  turler: readonly Pick<HatKaydi, 'id' | 'name'>[]
  ozet: HatAyOzeti
  satislar: readonly HatSatisKaydi[]
}

type HatRaporTablosu = RaporTablosu

export const hatRaporDosyaAdi = (ay: string, uzanti: 'xlsx' | 'pdf') => `hat-satis-${ay}.${uzanti}`

function hatSatisDurumu({ canceledAt, cancelReason, clawedAt, priced }: HatSatisKaydi): string {
  if (canceledAt) return cancelReason ? `İptal: ${cancelReason}` : 'İptal'
  if (clawedAt) return 'Operatör iptal etti'
  return priced ? '' : 'Tutar yok'
}

/** A clawback comes as an amount to take off, and is written below zero. */
function eksi(tutar: TlTutar | null): TlTutar | null {
  if (tutar === null) return null
  return Number(tutar) === 0 ? '0.00' : `-${tutar.replace(/^-/, '')}`
}

const YOK = '-'

interface Sutun<Kayit> {
  baslik: string
  deger: (kayit: Kayit) => string | number | null
  tutar?: true
  /** Staff aren't shown the shop's side, nor the others. */
  sahibe?: true
}

export function hatRaporTablolari(girdi: HatRaporGirdisi): HatRaporTablosu[] {
  const { sahip, ozet, satislar } = girdi
  const { bySeller, clawbacks } = ozet

  function tablo<Kayit>(
    baslik: string,
    kayitlar: readonly Kayit[],
    butunSutunlar: readonly Sutun<Kayit>[],
  ): HatRaporTablosu {
    const sutunlar = butunSutunlar.filter(({ sahibe }) => sahip || !sahibe)
    return {
      baslik,
      sutunlar: sutunlar.map((sutun) => sutun.baslik),
      tutar: sutunlar.flatMap(({ tutar }, sira) => (tutar ? sira : [])),
      satirlar: kayitlar.map((kayit) => sutunlar.map(({ deger }) => deger(kayit))),
    }
  }

  const adlar = (kayitlar: HatRaporGirdisi['operatorler']) => {
    const bilinenler = new Map(kayitlar.map(({ id, name }) => [id, name]))
    return (id: string) => bilinenler.get(id) ?? YOK
  }
  const [operatorAdi, turAdi] = [adlar(girdi.operatorler), adlar(girdi.turler)]

  type Grup = HatAyOzeti['byOperator'][number]
  const gruplar = (baslik: string, sutun: string, kayitlar: readonly Grup[]) =>
    tablo(baslik, kayitlar, [
      { baslik: sutun, deger: ({ name }) => name },
      { baslik: 'Adet', deger: ({ qty }) => qty },
      { baslik: 'Dükkân', deger: ({ shopTry }) => shopTry, tutar: true, sahibe: true },
      { baslik: 'Personel', deger: ({ staffTry }) => staffTry, tutar: true },
    ])

  const ozetSatirlari = [
    { ad: 'Temel prim', dukkan: ozet.shopTry, personel: ozet.staffTry },
    { ad: 'Kademe farkı', dukkan: ozet.tierShopTry, personel: ozet.tierStaffTry },
    { ad: 'Kesinti', dukkan: eksi(ozet.clawShopTry), personel: eksi(ozet.clawStaffTry) },
    { ad: 'Net', dukkan: ozet.netShopTry, personel: ozet.netStaffTry },
  ]
  return [
    {
      ...tablo('Özet', ozetSatirlari, [
        { baslik: 'Kalem', deger: ({ ad }) => ad },
        { baslik: 'Dükkân', deger: ({ dukkan }) => dukkan, tutar: true, sahibe: true },
        {
          baslik: sahip ? 'Personel' : 'Payım',
          deger: ({ personel }) => personel,
          tutar: true,
        },
      ]),
      toplam: true,
    },
    gruplar('Operatöre göre', 'Operatör', ozet.byOperator),
    gruplar('İşleme göre', 'İşlem', ozet.byKind),
    ...(sahip && bySeller
      ? [
          tablo('Personel', bySeller, [
            {
              baslik: 'Personel',
              deger: ({ phone, owner }) => `${phoneMetni(phone)}${owner ? ' (sahip)' : ''}`,
            },
            { baslik: 'Adet', deger: ({ qty }) => qty },
            { baslik: 'Temel pay', deger: ({ staffTry }) => staffTry, tutar: true },
            { baslik: 'Kademe', deger: ({ tierStaffTry }) => tierStaffTry, tutar: true },
            { baslik: 'Kesinti', deger: ({ clawStaffTry }) => eksi(clawStaffTry), tutar: true },
            {
              baslik: 'Net pay',
              deger: ({ staffTry, tierStaffTry, clawStaffTry }) =>
                hatNet(staffTry, tierStaffTry, clawStaffTry),
              tutar: true,
            },
          ]),
        ]
      : []),
    tablo('Satışlar', satislar, [
      { baslik: 'Tarih', deger: ({ soldAt }) => fmtDateTimeTr(soldAt) },
      { baslik: 'Operatör', deger: ({ operatorId }) => operatorAdi(operatorId) },
      { baslik: 'İşlem', deger: ({ kindId }) => turAdi(kindId) },
      { baslik: 'Adet', deger: ({ qty }) => qty },
      { baslik: 'Satan', deger: ({ sellerPhone }) => phoneMetni(sellerPhone), sahibe: true },
      { baslik: 'Dükkân', deger: ({ shopTry }) => shopTry, tutar: true, sahibe: true },
      { baslik: 'Personel', deger: ({ staffTry }) => staffTry, tutar: true },
      { baslik: 'Durum', deger: hatSatisDurumu },
      { baslik: 'Belge', deger: ({ documentNo }) => documentNo ?? '' },
    ]),
    tablo('Kesintiler', clawbacks, [
      { baslik: 'İşaretlendi', deger: ({ createdAt }) => fmtDateTimeTr(createdAt) },
      { baslik: 'Satış ayı', deger: ({ saleMonth }) => saleMonth },
      { baslik: 'Operatör', deger: ({ operatorId }) => operatorAdi(operatorId) },
      { baslik: 'İşlem', deger: ({ kindId }) => turAdi(kindId) },
      { baslik: 'Adet', deger: ({ qty }) => qty },
      { baslik: 'Dükkân', deger: ({ shopTry }) => eksi(shopTry), tutar: true, sahibe: true },
      { baslik: 'Personel', deger: ({ staffTry }) => eksi(staffTry), tutar: true },
      { baslik: 'Gerekçe', deger: ({ reason }) => reason },
    ]),
  ]
}

const phoneMetni = (phone: string | null) => (phone ? fmtPhone(phone) : YOK)

const MUSTERI_YOK = 'Müşteri numarası ve adı rapora girmez.'

export function hatRaporXlsx(girdi: HatRaporGirdisi): Uint8Array {
  const { ay, dukkan, ozet } = girdi
  return raporXlsx(hatRaporTablolari(girdi), [
    [],
    ['Satış adedi', ozet.qty],
    ['İptal edilen satış', ozet.canceled],
    ['Tutarı olmayan satış', ozet.unpriced],
    [],
    ['Dükkân', dukkan],
    ['Ay', ayAdi(ay)],
    ['Not', MUSTERI_YOK],
  ])
}

export function hatRaporHtml(girdi: HatRaporGirdisi, simdi: Zaman = suAn()): string {
  const { ay, dukkan, sahip, ozet } = girdi
  return raporSayfasi({
    dosyaAdi: hatRaporDosyaAdi(ay, 'pdf'),
    kenar: '12mm',
    punto: 9.5,
    baslik: `Hat satışı raporu · ${ayAdi(ay)}`,
    kunye: `${dukkan}${sahip ? '' : ' · kendi satışlarım'} · ${fmtDateTimeTr(simdi)}`,
    ozet: html`<p class="sayilar"><span>Satış adedi: <b>${ozet.qty}</b></span><span>İptal: <b>${ozet.canceled}</b></span><span>Tutarı olmayan: <b>${ozet.unpriced}</b></span></p>`,
    tablolar: hatRaporTablolari(girdi),
    son: `${MUSTERI_YOK} Tutarlar Türk lirası; kesinti işaretlendiği ayda düşülür.`,
  })
}
