import { isletmeOku } from '../../isletme'
import { isletmeKur, kullaniciKur } from '../../kurulum'
import type { Veritabani } from '../../veritabani'
import { GUN, SAAT } from '../../zaman'
import { taramayiIsle } from '../aktar'
import type { Ilce } from '../dolum'
import { gorulmeleriSay, krediYaz } from '../reklam'
import { fotoEkle } from '../sahip'
import { sahiplenmeyeKarar } from '../sahiplik'
import { vitrinResmi } from './resim'
import { ILCELER, ilceTaramasi } from './tarama'
import { yorumlariDoldur } from './yorumlar'

export {
  REHBER_KONUMU,
  REHBER_ORNEKLERI,
  type RehberOrnegi,
  rehberOrnekleri,
} from './ornekler'

interface Dukkan {
  shopId: string
  userId: string
}

interface Uye extends Dukkan {
  /** Under which its place is found. */
  ad: string
  il: string
  ilce: string
}

/** A district of so many places has a member shop, and every third of those advertises. */
const UYELI_ILCE = 130
const MUSTERI_SAYISI = 12
const REKLAM_GUNU = 45

/** The whole country's directory: scanned a year ago, with some members, reviews and ads. */
export function rehberDoldur(
  db: Veritabani,
  dukkanlar: { bizim: Dukkan; komsular: readonly Dukkan[] },
  simdi: number,
): void {
  const tarama = simdi - 365 * GUN
  const bizim = uyeOku(db, dukkanlar.bizim)
  const komsular = dukkanlar.komsular.map((komsu) => uyeOku(db, komsu))
  ulkeyiTara(db, tarama, [bizim, ...komsular])
  const bagla = ({ shopId, ad, il, ilce }: Uye): string => {
    const placeId = yerBul(db, { il, ilce }, ad)
    sahiplenmeyeKarar(db, { placeId, shopId }, true, tarama + GUN)
    fotoEkle(db, placeId, vitrinResmi(ad.length))
    return placeId
  }
  for (const uye of [...komsular, ...digerUyeler(db, tarama)]) bagla(uye)

  const placeId = bagla(bizim)
  for (const resim of [6, 17]) fotoEkle(db, placeId, vitrinResmi(resim))
  const yazanlar = Array.from({ length: MUSTERI_SAYISI }, (_, sira) =>
    kullaniciKur(db, { phone: `+9050000020${`${sira}`.padStart(2, '0')}` }, tarama),
  )
  yorumlariDoldur(db, { placeId, sahipId: bizim.userId, yazanlar }, simdi)
  reklamDoldur(db, { placeId, shopId: bizim.shopId }, simdi)
}

/** 25,000 places over all provinces, among them those that are named. */
export function ulkeyiTara(
  db: Veritabani,
  simdi: number,
  adlilar: readonly (Ilce & { ad: string })[] = [],
): void {
  for (const yer of ILCELER) {
    const buradakiler = adlilar.filter(({ il, ilce }) => il === yer.il && ilce === yer.ilce)
    const adlar = buradakiler.map(({ ad }) => ad)
    taramayiIsle(db, yer, ilceTaramasi(yer, adlar), simdi)
  }
}

/** A shop stands in the largest district of its town. */
function uyeOku(db: Veritabani, dukkan: Dukkan): Uye {
  const { name: ad, city: il } = isletmeOku(db, dukkan.shopId)
  const [buyuk] = ILCELER.filter((yer) => yer.il === il).sort((a, b) => b.adet - a.adet)
  if (!buyuk) throw new Error(`No such town: ${il}`)
  return { ...dukkan, ad, il, ilce: buyuk.ilce }
}

function yerBul(db: Veritabani, { il, ilce }: Ilce, ad: string): string {
  const yer = db.tek<{ id: string }>(
    'SELECT id FROM places WHERE il = ? AND ilce = ? AND name = ? AND shopId IS NULL',
    il,
    ilce,
    ad,
  )
  if (!yer) throw new Error(`No such place: ${ad}`)
  return yer.id
}

/** Shops of other towns that have joined. */
function digerUyeler(db: Veritabani, simdi: number): Uye[] {
  return ILCELER.filter(({ adet }) => adet >= UYELI_ILCE).map(({ il, ilce }, sira) => {
    const enIyi = db.tek<{ ad: string }>(
      `SELECT name AS ad FROM places WHERE il = ? AND ilce = ? AND shopId IS NULL
       ORDER BY score DESC`,
      il,
      ilce,
    )
    const ad = enIyi?.ad ?? ''
    const phone = `+905000001${`${sira}`.padStart(3, '0')}`
    const userId = kullaniciKur(db, { phone }, simdi)
    const reklamli = sira % 3 === 0
    const moduller = reklamli ? ['directory'] : []
    const shopId = isletmeKur(db, { sahipId: userId, name: ad, city: il, moduller }, simdi)
    if (reklamli) krediYaz(db, shopId, { delta: 250, note: null }, simdi)
    return { shopId, userId, ad, il, ilce }
  })
}

/** People have seen the shop's place day by day, and its credits went down with that. */
function reklamDoldur(
  db: Veritabani,
  { placeId, shopId }: { placeId: string; shopId: string },
  simdi: number,
): void {
  krediYaz(db, shopId, { delta: 400, note: 'Tanışma kredisi' }, simdi - REKLAM_GUNU * GUN)
  for (let gun = REKLAM_GUNU; gun > 0; gun--) {
    const an = simdi - gun * GUN + SAAT
    const gorenler = 25 + ((gun * 37) % 40)
    for (let kisi = 0; kisi < gorenler; kisi++) {
      gorulmeleriSay({ db, simdi: an, arayan: `${gun}.${kisi}`, govde: { placeIds: [placeId] } })
    }
  }
}
