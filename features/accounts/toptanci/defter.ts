import {
  TOPTANCI_IPTAL_NEDENLERI,
  tablodan,
  toptanciAad,
  toptanciDurumu,
  toptanciFormu,
  toptanciHareketAad,
} from '@/domain'
import type { Defter } from '../cariHesap/defter'

/** Wholesalers whom the shop owes. */
export const TOPTANCI: Defter = {
  ad: 'toptanci',
  anahtar: 'supplier',
  kimYolu: 'bilgi',
  hesapAad: toptanciAad,
  hareketAad: toptanciHareketAad,
  kimOku: toptanciFormu,
  durumu: toptanciDurumu,
  iptalNedenleri: TOPTANCI_IPTAL_NEDENLERI,
  kasadan: true,
  kapaliyaYazilir: false,
  anahtarsizYazilir: false,
  simge: 'building.2',
  borcSimgesi: 'shippingbox',
  liste: {
    yeni: 'Yeni toptancı',
    toplam: 'Toplam borcunuz',
    bakiye: 'borç',
    aranan: 'Toptancı, yetkili ya da telefon',
    eslesenYok: 'Eşleşen toptancı yok',
    bosSimgesi: 'building.2',
    bos: {
      open: {
        baslik: 'Toptancı yok',
        metin: 'Toptancıdan vadeli mal aldığınızda buraya yazın; ödeme yaptıkça onu da yazın.',
        soz: 'Vadesi gelince sabah bildirim gelir.',
      },
      archived: {
        baslik: 'Kapatılan toptancı yok',
        metin: 'Borcu biten ve kapatılan toptancılar burada görünür.',
      },
    },
  },
  kim: {
    baslik: 'Toptancı',
    alanlar: ['ad', 'yetkili', 'telefon', 'not'],
    adEtiketi: 'Toptancı adı',
    not: 'Ad, yetkili ve telefon yalnız dükkânınızın telefonlarında açılır.',
    ne: 'Toptancı bilgisi',
    acilmiyor: 'Bu telefonda toptancı bilgisi açılamıyor',
  },
  hareket: {
    bakiye: 'Borcunuz',
    turAdi: { debt: 'Alış', payment: 'Ödeme' },
    yaz: { debt: 'Alış yaz', payment: 'Ödeme yap' },
    borcTestID: 'toptanci-alis',
    ilk: 'İlk alış (isteğe bağlı)',
    neAlindi: 'Ne alındı (isteğe bağlı)',
    vadeBildirimi: 'o sabah bildirim gelir.',
    yok: 'Alış yazınca burada görünür.',
    anahtarsiz: 'alış ve ödeme yazmak için telefon yetkili, uygulama kilidi açık olmalı.',
    kart: {
      testID: 'toptanci-secili',
      baslik: (tur, tutar) =>
        `${tablodan({ debt: 'Alış', payment: 'Ödeme' }, tur, 'Hareket')}: ${tutar}`,
      iptal: 'İptal: hareket silinmez, sebebiyle defterde kalır ve borçtan düşer.',
      iptalOlmaz:
        'Bu alış iptal edilirse bakiye eksiye düşer. Önce fazla kalan ödemeyi iptal edin.',
    },
  },
  kapama: {
    kapat: 'Borç bitti, toptancıyı kapat',
    ac: 'Yeniden aç',
    acTestID: 'toptanci-yeniden-ac',
  },
}
