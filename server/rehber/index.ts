import {
  AdPauseBody,
  AdViewBody,
  AreaQuery,
  BoxQuery,
  ClaimBody,
  FavoriteBody,
  NearbyQuery,
  OwnerUpdateBody,
  PinMoveBody,
  PLACE_PHOTO_MAX_BYTES,
  PlaceReportBody,
  ReviewBody,
  ReviewReplyBody,
  ReviewReportBody,
  SearchQuery,
  ServicePromptDismissBody,
} from '@/contract'
import type {
  IllerYaniti,
  Place,
  PlaceStatus,
  ReklamKaydi,
  SahipGorunumu,
  TakipKartlari,
  TekYer,
  YerlerYaniti,
  YorumSayfasi,
  YorumumYaniti,
} from '@/domain'
import { arayaniSinirla } from '../sinir'
import type { Aile, Dosya, HesapIstegi, Yollar } from '../yollar'
import { iso, SAAT } from '../zaman'
import { TARAMA_SEMASI } from './aktar'
import { FAVORI_SEMASI, favoriBirak, favoriler, favoriSayisi, favoriYap } from './favori'
import { alandakiler, aranan, bolgedekiler, illerYaniti, yakindakiler } from './harita'
import { KART_SEMASI, kartiKapat, takipKartlari } from './kart'
import { gorulmeleriSay, REKLAM_SEMASI, reklamiDurdur, reklamKaydi } from './reklam'
import {
  bilgileriDegistir,
  FOTO_SEMASI,
  fotoEkle,
  fotoOku,
  fotoSil,
  igneyiTasi,
  sahipGorunumu,
  yerFotolari,
} from './sahip'
import { kendiYeri, SAHIPLIK_SEMASI, sahiplen, yerDurumu, yeriBirak } from './sahiplik'
import { YER_SEMASI, yerBul, yerleriOku } from './yer'
import {
  sikayetEt,
  YORUM_SEMASI,
  YorumSorgusu,
  yanitla,
  yorumlar,
  yorumSil,
  yorumum,
  yorumYaz,
} from './yorum'

export { tamirBaglandi, tamirTeslimEdildi } from './kart'
export { krediYaz } from './reklam'
export { bekleyenleriBagla, sahiplenmeyeKarar } from './sahiplik'
export { yorumGizle } from './yorum'

const BILDIRI_SEMASI = `
  CREATE TABLE place_reports (
    placeId TEXT NOT NULL REFERENCES places (id), reason TEXT NOT NULL, note TEXT,
    createdAt TEXT NOT NULL);
`

/** Phones behind one address share this. */
const BILDIRI_SINIRI = { enCok: 20, sureMs: SAAT }

/** The shop directory: places on the map, what people say of them, and the shops that they belong to. */
export const rehberAilesi: Aile = {
  sema: [
    YER_SEMASI,
    TARAMA_SEMASI,
    SAHIPLIK_SEMASI,
    FOTO_SEMASI,
    FAVORI_SEMASI,
    YORUM_SEMASI,
    KART_SEMASI,
    REKLAM_SEMASI,
    BILDIRI_SEMASI,
  ].join('\n'),
  yollar(yol) {
    misafirYollari(yol)
    uyeYollari(yol)
    sahipYollari(yol)
    yorumYollari(yol)
    reklamYollari(yol)
  },
}

function misafirYollari(yol: Yollar): void {
  yol.acik(
    'GET',
    '/public/varnocular/yakin',
    { sorgu: NearbyQuery },
    ({ db, sorgu }): YerlerYaniti => yakindakiler(db, sorgu),
  )
  yol.acik(
    'GET',
    '/public/varnocular/alan',
    { sorgu: BoxQuery },
    ({ db, sorgu }): YerlerYaniti => alandakiler(db, sorgu),
  )
  yol.acik(
    'GET',
    '/public/varnocular/ara',
    { sorgu: SearchQuery },
    ({ db, sorgu }): YerlerYaniti => aranan(db, sorgu),
  )
  yol.acik(
    'GET',
    '/public/varnocular/bolge',
    { sorgu: AreaQuery },
    ({ db, sorgu }): YerlerYaniti => bolgedekiler(db, sorgu),
  )
  yol.acik('GET', '/public/varnocular/iller', {}, ({ db }): IllerYaniti => illerYaniti(db))

  yol.acik('GET', '/public/varnocular/:id', {}, ({ db, yol }): TekYer => {
    const { id } = yerBul(db, yol.id)
    const [yer] = yerleriOku(db, [id])
    return {
      ...(yer as Place),
      favoriteCount: favoriSayisi(db, id),
      photoIds: yerFotolari(db, id).map((foto) => foto.id),
    }
  })
  yol.acik(
    'GET',
    '/public/varnocular/:id/foto/:photoId',
    {},
    ({ db, yol }): Dosya => fotoOku(db, yol),
  )
  yol.acik('POST', '/public/varnocular/:id/bildir', { govde: PlaceReportBody }, (istek) => {
    const { db, simdi, yol, govde } = istek
    arayaniSinirla(istek, 'yer_bildir', BILDIRI_SINIRI)
    db.ekle('place_reports', { placeId: yerBul(db, yol.id).id, ...govde, createdAt: iso(simdi) })
  })
}

/** Whose record of which place a call is about. */
const kimin = ({ kullaniciId: userId, yol: { id: placeId } }: HesapIstegi<unknown, unknown>) => ({
  placeId,
  userId,
})
const durum = (istek: HesapIstegi<unknown, unknown>): PlaceStatus =>
  yerDurumu(istek.db, istek.yol.id, istek.kullaniciId)

function uyeYollari(yol: Yollar): void {
  yol.hesap('GET', '/varnocular/:id/durum', {}, durum)
  yol.hesap(
    'GET',
    '/varnocular/favoriler',
    {},
    ({ db, kullaniciId }): YerlerYaniti => favoriler(db, kullaniciId),
  )
  yol.hesap('PUT', '/varnocular/:id/favori', { govde: FavoriteBody }, (istek): PlaceStatus => {
    const { db, simdi, kullaniciId: userId, yol, govde } = istek
    const favori = { placeId: yerBul(db, yol.id).id, userId }
    if (govde.on) favoriYap(db, favori, simdi)
    else favoriBirak(db, favori)
    return durum(istek)
  })
  yol.hesap('POST', '/varnocular/:id/sahiplen', { govde: ClaimBody }, (istek): PlaceStatus => {
    sahiplen(istek.db, kimin(istek), istek.govde, istek.simdi)
    return durum(istek)
  })
  yol.hesap(
    'GET',
    '/varnocular/servis-kartlari',
    {},
    ({ db, kullaniciId }): TakipKartlari => takipKartlari(db, kullaniciId),
  )
  yol.hesap(
    'POST',
    '/varnocular/:id/servis-karti',
    { govde: ServicePromptDismissBody },
    ({ db, kullaniciId: userId, yol, govde: { kind } }): TakipKartlari => {
      const kart = { placeId: yerBul(db, yol.id).id, userId }
      if (kind === 'favorite_undo') favoriBirak(db, kart)
      kartiKapat(db, kart, kind === 'review' ? 'review' : 'favorite')
      return takipKartlari(db, userId)
    },
  )
}

function sahipYollari(yol: Yollar): void {
  const kendi = ({ db, yol, kullaniciId }: HesapIstegi<unknown, unknown>) =>
    kendiYeri(db, yol.id, kullaniciId)

  yol.hesap(
    'GET',
    '/varnocular/:id/sahip',
    {},
    (istek): SahipGorunumu => sahipGorunumu(istek.db, kendi(istek).id),
  )
  yol.hesap('PUT', '/varnocular/:id/sahip', { govde: OwnerUpdateBody }, (istek): SahipGorunumu => {
    const yer = kendi(istek)
    bilgileriDegistir(istek.db, yer, istek.govde)
    return sahipGorunumu(istek.db, yer.id)
  })
  yol.hesap(
    'PUT',
    '/varnocular/:id/sahip/konum',
    { govde: PinMoveBody },
    (istek): SahipGorunumu => {
      const yer = kendi(istek)
      igneyiTasi(istek.db, yer, istek.govde, istek.kullaniciId)
      return sahipGorunumu(istek.db, yer.id)
    },
  )
  yol.hesap(
    'POST',
    '/varnocular/:id/sahip/foto',
    { enCokBayt: PLACE_PHOTO_MAX_BYTES },
    (istek): SahipGorunumu => {
      const { id } = kendi(istek)
      fotoEkle(istek.db, id, istek.bayt)
      return sahipGorunumu(istek.db, id)
    },
  )
  yol.hesap('DELETE', '/varnocular/:id/sahip/foto/:photoId', {}, (istek): SahipGorunumu => {
    const { id } = kendi(istek)
    fotoSil(istek.db, id, istek.yol.photoId)
    return sahipGorunumu(istek.db, id)
  })
  yol.hesap('DELETE', '/varnocular/:id/sahip', {}, (istek): PlaceStatus => {
    yeriBirak(istek.db, kendi(istek), istek.simdi)
    return durum(istek)
  })
}

function yorumYollari(yol: Yollar): void {
  yol.acik(
    'GET',
    '/public/varnocular/:id/yorumlar',
    { sorgu: YorumSorgusu },
    ({ db, yol, sorgu }): YorumSayfasi => yorumlar(db, yol.id, sorgu),
  )
  yol.hesap(
    'GET',
    '/varnocular/:id/yorumum',
    {},
    (istek): YorumumYaniti => yorumum(istek.db, kimin(istek)),
  )
  yol.hesap('PUT', '/varnocular/:id/yorumum', { govde: ReviewBody }, (istek): YorumumYaniti => {
    yorumYaz(istek.db, kimin(istek), istek.govde, istek.simdi)
    return yorumum(istek.db, kimin(istek))
  })
  yol.hesap(
    'DELETE',
    '/varnocular/:id/yorumum',
    {},
    (istek): YorumumYaniti => yorumSil(istek.db, kimin(istek)),
  )
  yol.hesap('PUT', '/varnocular/yorumlar/:reviewId/yanit', { govde: ReviewReplyBody }, (istek) => {
    const { db, kullaniciId: userId, yol, govde } = istek
    yanitla(db, { reviewId: yol.reviewId, userId }, govde.reply)
  })
  yol.hesap(
    'POST',
    '/varnocular/yorumlar/:reviewId/sikayet',
    { govde: ReviewReportBody },
    ({ db, simdi, kullaniciId: userId, yol, govde }) =>
      sikayetEt(db, { reviewId: yol.reviewId, userId }, govde, simdi),
  )
}

function reklamYollari(yol: Yollar): void {
  yol.acik('POST', '/public/varnocular/reklam/gorulme', { govde: AdViewBody }, gorulmeleriSay)
  yol.isletme(
    'GET',
    '/reklam',
    { modul: 'directory' },
    ({ db, isletmeId, simdi }): ReklamKaydi => reklamKaydi(db, isletmeId, simdi),
  )
  yol.isletme(
    'PUT',
    '/reklam/durum',
    { modul: 'directory', sahip: true, govde: AdPauseBody },
    ({ db, isletmeId, govde }) => reklamiDurdur(db, isletmeId, govde.paused),
  )
}
