import { CustomSmsQuery, SendCustomSmsBody } from '@/contract'
import type {
  AlinanParca,
  FiyatTeklifi,
  GidenMesajlar,
  KasaHareketi,
  KodDurumu,
  SatisGarantiYaniti,
  ServisKaydi,
  ServisListesi,
  TakipBagi,
  TamirdekilerYaniti,
  TamirFiyati,
  UygulamaMusterileri,
} from '@/domain'
import { yetkisiz } from '../hata'
import { MuhurluIcerik } from '../kayit'
import type { Aile, Dosya, IsletmeIstegi, Yollar } from '../yollar'
import { GUN, SAAT, siradakiAn } from '../zaman'
import { AtamaGovdesi, kayitAta } from './atama'
import { DURUM_SEMASI, DurumGovdesi, durumDegistir, KasaGovdesi, servisiKasayaIsle } from './durum'
import { DosyaGovdesi, fotoEkle, fotoOku, teslimKaydet, teslimOku } from './ek'
import { GarantiGovdesi, satisaBagla, satisGarantisi } from './garanti'
import {
  KALEM_SEMASI,
  KalemGovdesi,
  kalemEkle,
  kalemIptalEt,
  StoktanKalem,
  stoktanKalemEkle,
} from './kalem'
import { icerikDegistir, KAYIT_SEMASI, KayitGovdesi, kayitAc, kayitBul } from './kayit'
import {
  kaydinMesajlari,
  MESAJ_SEMASI,
  mesajGonder,
  TakipSmsGovdesi,
  takipSmsGonder,
} from './mesaj'
import { kayitlariListele, kayitOku, ListeSorgusu } from './okuma'
import { kararVer, ONAY_SEMASI, OnayGovdesi, teklifOku } from './onay'
import {
  BaglamaGovdesi,
  bagliKayit,
  kaydiBagla,
  kodDurumu,
  TAKIP_SEMASI,
  takibiBirak,
  tamirdekiler,
  uygulamaMusterileri,
} from './takip'
import { sabahTakvimi } from './takvim'
import {
  FiyattanKalem,
  fiyattanKalemEkle,
  TAMIR_FIYAT_SEMASI,
  TamirFiyatGovdesi,
  tamirFiyatKaldir,
  tamirFiyatlari,
  tamirFiyatYaz,
} from './tamirFiyat'

export {
  SERVIS_ORNEKLERI,
  servisDoldur,
  servisOdemeleri,
  servisOrnekleri,
} from './doldur'
export { servisAcanlar, servisAyi, teslimSayisi } from './rapor'
export { servisSayilari } from './takvim'

/**
 * Repairs: the shop takes a phone in, works on it and hands it back, and its customer looks on. What names
 * the customer comes sealed and is handed back as it came.
 */
export const servisAilesi: Aile = {
  sema: [
    KAYIT_SEMASI,
    DURUM_SEMASI,
    KALEM_SEMASI,
    ONAY_SEMASI,
    TAKIP_SEMASI,
    MESAJ_SEMASI,
    TAMIR_FIYAT_SEMASI,
  ].join('\n'),
  yollar(yol) {
    kayitYollari(yol)
    isYollari(yol)
    dosyaYollari(yol)
    mesajYollari(yol)
    fiyatYollari(yol)
    musteriYollari(yol)
  },
  isler: [{ ad: 'service.due', her: GUN, sonra: 9 * SAAT, yap: sabahTakvimi }],
}

const SERVIS = { modul: 'service', izin: 'service.manage' } as const

type Cagri = IsletmeIstegi<unknown, unknown>

const hangisi = ({ isletmeId: shopId, yol: { id } }: Cagri) => ({ shopId, id })
/** Only the owner sees what parts cost. */
const maliyetli = ({ rol }: Cagri) => rol === 'owner'

function oku(istek: Cagri, id = istek.yol.id): ServisKaydi {
  const satir = kayitBul(istek.db, { shopId: istek.isletmeId, id })
  return kayitOku(istek.db, satir, maliyetli(istek))
}

function kayitYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/servis',
    { ...SERVIS, sorgu: ListeSorgusu },
    (istek): ServisListesi => ({
      tickets: kayitlariListele(istek.db, istek.isletmeId, istek.sorgu, maliyetli(istek)),
    }),
  )
  yol.isletme('POST', '/servis', { ...SERVIS, govde: KayitGovdesi }, (istek): ServisKaydi => {
    const { db, simdi, isletmeId: shopId, kullaniciId: userId, govde } = istek
    kayitAc(db, { shopId, userId }, govde, () => siradakiAn(db, shopId, simdi))
    return oku(istek, govde.id)
  })
  yol.isletme('GET', '/servis/:id', SERVIS, (istek): ServisKaydi => oku(istek))
  yol.isletme('PATCH', '/servis/:id', { ...SERVIS, govde: MuhurluIcerik }, (istek): ServisKaydi => {
    icerikDegistir(istek.db, hangisi(istek), istek.govde)
    return oku(istek)
  })
  yol.isletme(
    'GET',
    '/servis/uygulama-musterileri',
    SERVIS,
    ({ db, simdi, isletmeId }): UygulamaMusterileri => uygulamaMusterileri(db, isletmeId, simdi),
  )
}

function isYollari(yol: Yollar): void {
  yol.isletme(
    'POST',
    '/servis/:id/durum',
    { ...SERVIS, govde: DurumGovdesi },
    (istek): ServisKaydi => {
      const { db, simdi, kullaniciId: userId, govde } = istek
      durumDegistir(db, { ...hangisi(istek), userId }, govde, simdi)
      return oku(istek)
    },
  )
  yol.isletme(
    'POST',
    '/kasa/servis',
    { modul: 'stock', izin: 'stock.sell', govde: KasaGovdesi },
    ({ db, simdi, isletmeId: shopId, kullaniciId: userId, govde }): KasaHareketi =>
      servisiKasayaIsle(db, { shopId, userId }, govde, simdi),
  )
  yol.isletme(
    'POST',
    '/servis/:id/atama',
    { ...SERVIS, govde: AtamaGovdesi },
    (istek): ServisKaydi => {
      const { db, rol, kullaniciId: userId, govde } = istek
      kayitAta(db, { ...hangisi(istek), rol, userId }, govde)
      return oku(istek)
    },
  )
  yol.isletme(
    'POST',
    '/servis/:id/kalem',
    { ...SERVIS, govde: KalemGovdesi },
    (istek): ServisKaydi => {
      kalemEkle(istek.db, hangisi(istek), istek.govde)
      return oku(istek)
    },
  )
  yol.isletme('POST', '/servis/:id/kalem/:itemId/iptal', SERVIS, (istek): ServisKaydi => {
    const { db, simdi, kullaniciId: userId, yol } = istek
    kalemIptalEt(db, { ...hangisi(istek), userId }, yol.itemId, simdi)
    return oku(istek)
  })
  yol.isletme(
    'POST',
    '/stok/urun/:id/servis',
    { modul: 'stock', izin: 'service.manage', govde: StoktanKalem },
    (istek): AlinanParca => {
      const { db, simdi, isletmeId: shopId, kullaniciId: userId, yol, govde } = istek
      return stoktanKalemEkle(db, { shopId, userId, productId: yol.id }, govde, simdi)
    },
  )
  yol.isletme(
    'GET',
    '/servis/:id/satis-garanti',
    SERVIS,
    (istek): SatisGarantiYaniti => ({
      warranty: satisGarantisi(istek.db, hangisi(istek), istek.simdi),
    }),
  )
  yol.isletme(
    'POST',
    '/servis/:id/satis-garanti',
    { ...SERVIS, govde: GarantiGovdesi },
    (istek): SatisGarantiYaniti => {
      satisaBagla(istek.db, hangisi(istek), istek.govde.docId, istek.simdi)
      return { warranty: satisGarantisi(istek.db, hangisi(istek), istek.simdi) }
    },
  )
}

function dosyaYollari(yol: Yollar): void {
  yol.isletme(
    'POST',
    '/servis/:id/foto',
    { ...SERVIS, govde: DosyaGovdesi },
    (istek): ServisKaydi => {
      fotoEkle(istek.db, hangisi(istek), istek.govde.fileId)
      return oku(istek)
    },
  )
  yol.isletme(
    'GET',
    '/servis/:id/foto/:photoId',
    SERVIS,
    (istek): Dosya => fotoOku(istek.db, hangisi(istek), istek.yol.photoId),
  )
  yol.isletme(
    'POST',
    '/servis/:id/teslim',
    { ...SERVIS, govde: DosyaGovdesi },
    (istek): ServisKaydi => {
      teslimKaydet(istek.db, hangisi(istek), istek.govde.fileId, istek.simdi)
      return oku(istek)
    },
  )
  yol.isletme(
    'GET',
    '/servis/:id/teslim',
    SERVIS,
    (istek): Dosya => teslimOku(istek.db, hangisi(istek)),
  )
}

function mesajYollari(yol: Yollar): void {
  yol.isletme('POST', '/servis/:id/sms', { ...SERVIS, govde: TakipSmsGovdesi }, (istek) =>
    takipSmsGonder(istek.db, hangisi(istek), istek.govde.phone, istek.simdi),
  )
  yol.isletme(
    'GET',
    '/sms/custom',
    { ...SERVIS, sorgu: CustomSmsQuery },
    ({ db, isletmeId: shopId, sorgu: { refId: id } }): GidenMesajlar => ({
      messages: kaydinMesajlari(db, { shopId, id }),
    }),
  )
  yol.isletme(
    'POST',
    '/sms/custom',
    { ...SERVIS, govde: SendCustomSmsBody },
    ({ db, simdi, isletmeId, govde }) => mesajGonder(db, isletmeId, govde, simdi),
  )
}

function fiyatYollari(yol: Yollar): void {
  const OKUYAN = { modul: 'repair', izin: 'repair.use' } as const
  const YAZAN = { modul: 'repair', izin: 'repair.manage' } as const

  yol.isletme('GET', '/tamir-fiyat', OKUYAN, ({ db, isletmeId, izinler }): TamirFiyati[] =>
    tamirFiyatlari(db, isletmeId, izinler.has('repair.manage')),
  )
  yol.isletme(
    'POST',
    '/tamir-fiyat',
    { ...YAZAN, govde: TamirFiyatGovdesi },
    ({ db, isletmeId, govde }) => tamirFiyatYaz(db, isletmeId, govde),
  )
  yol.isletme('POST', '/tamir-fiyat/:id/kaldir', YAZAN, (istek) =>
    tamirFiyatKaldir(istek.db, hangisi(istek)),
  )
  yol.isletme('POST', '/tamir-fiyat/:id/servis', { ...OKUYAN, govde: FiyattanKalem }, (istek) => {
    if (!istek.izinler.has(SERVIS.izin)) throw yetkisiz('Servis kayıtlarını açma izniniz yok.')
    fiyattanKalemEkle(istek.db, hangisi(istek), istek.govde)
  })
}

function musteriYollari(yol: Yollar): void {
  yol.acik('GET', '/public/servis/:code', {}, (istek): KodDurumu => kodDurumu(istek))
  yol.hesap(
    'POST',
    '/servis/bagla',
    { govde: BaglamaGovdesi },
    (istek): TakipBagi => kaydiBagla(istek),
  )
  yol.hesap(
    'GET',
    '/me/servis',
    {},
    ({ db, kullaniciId }): TamirdekilerYaniti => ({
      tickets: tamirdekiler(db, kullaniciId),
    }),
  )
  yol.hesap('DELETE', '/me/servis/:ticketId', {}, ({ db, kullaniciId, yol }) =>
    takibiBirak(db, kullaniciId, yol.ticketId),
  )
  yol.hesap(
    'GET',
    '/me/servis/:ticketId/teklif',
    {},
    (istek): FiyatTeklifi => teklifOku(kayitOku(istek.db, bagliKayit(istek), false)),
  )
  yol.hesap('POST', '/me/servis/:ticketId/onay', { govde: OnayGovdesi }, (istek): FiyatTeklifi => {
    const { db, simdi, govde } = istek
    const satir = bagliKayit(istek)
    const kayit = kayitOku(db, satir, false)
    kararVer(db, { shopId: satir.shopId, kayit }, govde, simdi)
    return teklifOku(kayitOku(db, satir, false))
  })
}
