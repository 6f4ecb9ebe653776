import { IdPhotoFlowBody, RegisterShopBody, UpdateShopBody } from '@/contract'
import {
  davetBaglantisi,
  type Isletme,
  type IsletmeGorunumu,
  type IsletmelerCevabi,
  type IsTipi,
  type IsTipleriCevabi,
  type MusteriDaveti,
  type YuklemeCevabi,
} from '@/domain'
import { dosyaTuru, EN_BUYUK_DOSYA } from '../dosyaTuru'
import { bulunamadi, cakisma, SunucuHatasi } from '../hata'
import { type Aile, Dosya, type Yollar } from '../yollar'
import { ARAYUZ_SEMASI, arayuzYollari } from './arayuz'
import {
  dosyaSil,
  dosyaYaz,
  ISLETME_SEMASI,
  isletmeDegistir,
  isletmeGorunumu,
  isletmeKaydet,
  isletmeOku,
} from './isletme'
import { UYE_SEMASI, uyeYollari } from './uye'

export { modulAyarla, yenilikYayinla } from './arayuz'
export { isletmeAskiyaAl, isletmeOnayla, isletmeReddet } from './inceleme'
export { isletmeKaydet, isletmeOku } from './isletme'
export { uyeEkle } from './uye'

/** What a shop can do for a living, in the order to show. */
const IS_TIPLERI: IsTipi[] = [
  { id: 'ikinci_el', title: 'İkinci el telefon' },
  { id: 'tamirci', title: 'Telefon tamiri' },
  { id: 'operator_bayi', title: 'Operatör bayiliği' },
  { id: 'aksesuar', title: 'Aksesuar' },
]

/** Shops: registration, profile, what the app shows of them, and their people. */
export const isletmeAilesi: Aile = {
  sema: [ISLETME_SEMASI, ARAYUZ_SEMASI, UYE_SEMASI].join('\n'),
  yollar(yol) {
    kayitYollari(yol)
    arayuzYollari(yol)
    uyeYollari(yol)
    davetYolu(yol)
  },
}

function kayitYollari(yol: Yollar): void {
  yol.hesap('GET', '/shop-types', {}, (): IsTipleriCevabi => ({ types: IS_TIPLERI }))

  yol.hesap('GET', '/me/shops', {}, ({ db, kullaniciId }): IsletmelerCevabi => {
    const shops = db.hepsi<Omit<Isletme, 'canReport'> & { canReport: number }>(
      `SELECT s.id, s.name, m.role, s.city, s.verification, s.mainActivity, m.canReport
       FROM members m JOIN shops s ON s.id = m.shopId
       WHERE m.userId = ? AND m.active = 1 ORDER BY m.createdAt, s.name`,
      kullaniciId,
    )
    return { shops: shops.map((shop) => ({ ...shop, canReport: Boolean(shop.canReport) })) }
  })

  yol.hesap(
    'POST',
    '/shops',
    { govde: RegisterShopBody },
    ({ db, simdi, kullaniciId, govde }): IsletmeGorunumu =>
      isletmeGorunumu(db, isletmeKaydet(db, kullaniciId, govde, simdi)),
  )
  yol.isletme('GET', '', {}, ({ db, isletmeId }): IsletmeGorunumu => isletmeGorunumu(db, isletmeId))

  yol.isletme('PATCH', '', { sahip: true, govde: UpdateShopBody }, (istek): IsletmeGorunumu => {
    const { db, isletmeId, govde } = istek
    isletmeDegistir(db, isletmeId, govde)
    return isletmeGorunumu(db, isletmeId)
  })
  yol.isletme(
    'PUT',
    '/id-photo-flow',
    { sahip: true, govde: IdPhotoFlowBody },
    (istek): IsletmeGorunumu => {
      const { db, isletmeId, govde } = istek
      db.yaz('UPDATE shops SET idPhotoEnabled = ? WHERE id = ?', govde.enabled, isletmeId)
      return isletmeGorunumu(db, isletmeId)
    },
  )

  const yukleme = { sahip: true, enCokBayt: EN_BUYUK_DOSYA } as const
  yol.isletme('POST', '/tax-document', yukleme, ({ db, isletmeId, bayt }): YuklemeCevabi => {
    const tur = dosyaTuru(bayt)
    if (!tur) throw turDesteklenmiyor('Vergi levhasını PDF ya da fotoğraf olarak yükleyin.')
    const { verification } = isletmeOku(db, isletmeId)
    if (verification === 'verified') {
      throw cakisma('zaten_onayli', 'İşletmeniz zaten onaylı; yeni levha gerekmiyor.')
    }
    dosyaYaz(db, isletmeId, 'levha', bayt, tur)
    // A new plate asks for a new review.
    db.yaz(
      `UPDATE shops SET verification = 'pending', reviewNote = NULL
       WHERE id = ? AND verification = 'rejected'`,
      isletmeId,
    )
    return { shop: isletmeGorunumu(db, isletmeId) }
  })

  yol.isletme('POST', '/logo', yukleme, ({ db, isletmeId, bayt }): YuklemeCevabi => {
    const tur = dosyaTuru(bayt)
    if (tur !== 'image/png' && tur !== 'image/jpeg') {
      throw turDesteklenmiyor('Logoyu PNG ya da JPEG olarak yükleyin.')
    }
    dosyaYaz(db, isletmeId, 'logo', bayt, tur)
    return { shop: isletmeGorunumu(db, isletmeId) }
  })
  yol.isletme('DELETE', '/logo', { sahip: true }, ({ db, isletmeId }): IsletmeGorunumu => {
    dosyaSil(db, isletmeId, 'logo')
    return isletmeGorunumu(db, isletmeId)
  })
  yol.isletme('GET', '/logo', {}, ({ db, isletmeId }): Dosya => {
    const logo = db.tek<{ bytes: Uint8Array; type: string }>(
      `SELECT bytes, type FROM shop_files WHERE shopId = ? AND kind = 'logo'`,
      isletmeId,
    )
    if (!logo) throw bulunamadi('Bu işletmenin logosu yok.')
    return new Dosya(logo.bytes, logo.type)
  })
}

/** Printed on posters, so a shop keeps its code for ever. */
function davetYolu(yol: Yollar): void {
  yol.isletme('GET', '/davet', { modul: 'attribution' }, ({ db, isletmeId }): MusteriDaveti => {
    const { inviteCode } = isletmeOku(db, isletmeId)
    return { code: inviteCode, url: davetBaglantisi(inviteCode) }
  })
}

const turDesteklenmiyor = (mesaj: string) => new SunucuHatasi(415, 'dosya_turu', mesaj)
