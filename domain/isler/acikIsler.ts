import { istekDurumu, istekEtiketi, uyanCihazMetni } from '../istek'
import type { IstekKaydi } from '../istek/cevaplar'
import { kaporaAdi, kaporaDurumu } from '../kapora'
import type { KaporaKaydi } from '../kapora/cevaplar'
import { servisDurumAdi } from '../servis/durum'
import type { ServisIcerigi, ServisKaydi } from '../servis/kayit'
import { servisKodu, servisKoduQrdan } from '../servis/musteri/takipKodu'
import { servisTakvimi, servisTakvimRozeti } from '../servis/takvim'
import { aramaDizini, katla } from '../temel/arama'
import { fmtDate, fmtTry } from '../temel/bicim'
import type { DurumTonu } from '../temel/etiket'
import type { Zaman } from '../temel/istanbul'
import { arananRakamlar, type KisiIcerigi } from '../temel/kisi'

// What a shop has yet to finish, in one list: repairs, reservations and customers' requests.

export type AcikIsTuru = 'servis' | 'ayrilan' | 'istek'

export const ACIK_IS_TURU_ADI: Readonly<Record<AcikIsTuru, string>> = {
  servis: 'Servis',
  ayrilan: 'Ayrılan',
  istek: 'İstek',
}

export interface AcikIs {
  tur: AcikIsTuru
  id: string
  baslik: string
  alt: string
  rozet: { ad: string; ton: DurumTonu }
  /** Late; due today, or a phone that somebody waits for; and later. */
  oncelik: 0 | 1 | 2
  tarih: string
  /** The numbers and the code by which a repair is found. */
  aranan: readonly string[]
}

/** The contents are null where they don't open on this phone. */
export interface AcikKayitlar {
  servis?: readonly (Pick<
    ServisKaydi,
    | 'id'
    | 'no'
    | 'code'
    | 'deviceLabel'
    | 'status'
    | 'createdAt'
    | 'updatedAt'
    | 'promisedAt'
    | 'outsideDueAt'
  > & { ic: ServisIcerigi | null })[]
  ayrilan?: readonly (KaporaKaydi & { ic: KisiIcerigi | null })[]
  /** `uyan` counts the phones on hand that fit. */
  istek?: readonly (IstekKaydi & { ic: KisiIcerigi | null; uyan: number })[]
}

/** The most urgent first, and among equals the newest. */
export function acikIsler(
  { servis = [], ayrilan = [], istek = [] }: AcikKayitlar,
  simdi: Zaman,
  bugun: string,
): AcikIs[] {
  const isler = [
    ...servis.map((kayit) => servisIsi(kayit, simdi)),
    ...ayrilan
      .filter(({ status }) => status === 'active')
      .map((kapora) => kaporaIsi(kapora, bugun)),
    ...istek.filter(({ status }) => status === 'open').map((kayit) => istekIsi(kayit, bugun)),
  ]
  return isler.sort(
    (a, b) => a.oncelik - b.oncelik || Number(a.tarih < b.tarih) - Number(a.tarih > b.tarih),
  )
}

type Kaydi<Tur extends AcikIsTuru> = NonNullable<AcikKayitlar[Tur]>[number]

const SIFRELI = 'Şifreli'
const birlestir = (...parcalar: (string | false | null)[]) => parcalar.filter(Boolean).join(' · ')

function servisIsi(kayit: Kaydi<'servis'>, simdi: Zaman): AcikIs {
  const { id, no, code, deviceLabel, status, promisedAt, createdAt, ic } = kayit
  const takvim = servisTakvimi(kayit, simdi)
  const durum = servisDurumAdi(status)
  const vade = takvim && servisTakvimRozeti(takvim)
  return {
    tur: 'servis',
    id,
    baslik: deviceLabel,
    alt: birlestir(ic?.musteri.ad ?? SIFRELI, durum, promisedAt && `söz ${fmtDate(promisedAt)}`),
    rozet: vade
      ? { ad: vade.metin, ton: vade.ton }
      : { ad: durum, ton: status === 'hazir' ? 'success' : 'accent' },
    oncelik: !takvim || takvim.tur === 'bekliyor' ? 2 : takvim.tur === 'bugun' ? 1 : 0,
    tarih: createdAt,
    aranan: [String(no), code, ic?.musteri.telefon, ic?.imei].filter(
      (biri) => typeof biri === 'string',
    ),
  }
}

const gununIsi = (sonGun: string, bugun: string) => (sonGun < bugun ? 0 : sonGun === bugun ? 1 : 2)

function kaporaIsi(kapora: Kaydi<'ayrilan'>, bugun: string): AcikIs {
  const { id, dueOn, depositTry, createdAt, ic } = kapora
  const { label, tone } = kaporaDurumu(kapora, bugun)
  return {
    tur: 'ayrilan',
    id,
    baslik: kaporaAdi(kapora),
    alt: birlestir(ic?.ad ?? SIFRELI, `${fmtTry(depositTry)} kapora`, `son gün ${fmtDate(dueOn)}`),
    rozet: dueOn === bugun ? { ad: 'Bugün son gün', ton: 'warning' } : { ad: label, ton: tone },
    oncelik: gununIsi(dueOn, bugun),
    tarih: createdAt,
    aranan: [],
  }
}

function istekIsi(istek: Kaydi<'istek'>, bugun: string): AcikIs {
  const { id, expiresOn, createdAt, uyan, ic } = istek
  const { label, tone } = istekDurumu(istek, bugun)
  return {
    tur: 'istek',
    id,
    baslik: istekEtiketi(istek),
    alt: birlestir(ic?.ad ?? SIFRELI, `son gün ${fmtDate(expiresOn)}`, uyanCihazMetni(uyan)),
    rozet: uyan ? { ad: 'Elinizde var', ton: 'success' } : { ad: label, ton: tone },
    oncelik: uyan ? 1 : expiresOn < bugun ? 0 : 2,
    tarih: createdAt,
    aranan: [],
  }
}

export function acikIsSayilari(isler: readonly AcikIs[]): Record<AcikIsTuru, number> {
  const sayilar = { servis: 0, ayrilan: 0, istek: 0 }
  for (const { tur } of isler) sayilar[tur]++
  return sayilar
}

/** So many digits find the number that holds them; fewer have to be all of it. */
const EN_AZ_RAKAM = 4

/**
 * Finds jobs by what stands in their row, by their kind, and repairs by their number, their code, and the
 * customer's or the phone's own number. Build it where the list changes.
 */
export function acikIsDizini(isler: readonly AcikIs[]): (sorgu: string) => AcikIs[] {
  const yazilar = aramaDizini(isler, ({ baslik, alt, tur }) => [
    `${baslik} ${alt}`,
    ACIK_IS_TURU_ADI[tur],
  ])
  return (sorgu) => {
    if (!katla(sorgu)) return [...isler]
    const yazisiUyanlar = new Set(yazilar.suz(sorgu))
    const kod = servisKodu(sorgu) ?? servisKoduQrdan(sorgu)
    const rakamlar = arananRakamlar(katla(sorgu))
    const uyar = (biri: string) =>
      biri === kod ||
      (rakamlar !== null &&
        (rakamlar.length < EN_AZ_RAKAM
          ? biri === rakamlar
          : /^\+?\d+$/.test(biri) && biri.includes(rakamlar)))
    return isler.filter((is) => yazisiUyanlar.has(is) || is.aranan.some(uyar))
  }
}
