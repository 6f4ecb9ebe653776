import {
  kisiOku,
  tablodan,
  VERESIYE_IPTAL_NEDENLERI,
  veresiyeDurumu,
  veresiyeHareketAad,
  veresiyeHesapAad,
} from '@/domain'
import type { Defter } from '../cariHesap/defter'

/** Customers who owe the shop. */
export const VERESIYE: Defter = {
  ad: 'veresiye',
  anahtar: 'credit',
  kimYolu: 'musteri',
  hesapAad: veresiyeHesapAad,
  hareketAad: veresiyeHareketAad,
  kimOku: (yazilan) => kisiOku(yazilan),
  durumu: (ozet, kapali) => veresiyeDurumu(ozet, kapali),
  iptalNedenleri: VERESIYE_IPTAL_NEDENLERI,
  kasadan: false,
  kapaliyaYazilir: true,
  anahtarsizYazilir: true,
  simge: 'person.crop.circle',
  borcSimgesi: 'plus.circle',
  liste: {
    yeni: 'Yeni veresiye',
    toplam: 'Toplam alacak',
    bakiye: 'bakiye',
    aranan: 'Müşteri adı ya da telefon',
    eslesenYok: 'Eşleşen müşteri yok',
    bosSimgesi: 'list.bullet.rectangle',
    bos: {
      open: {
        baslik: 'Veresiye yok',
        metin: 'Müşteri borçla aldığında buraya yazın; ödeme aldıkça onu da yazın.',
        soz: 'Vadesi geçince bildirim gelir.',
      },
      archived: {
        baslik: 'Kapatılan hesap yok',
        metin: 'Borcu biten ve kapatılan hesaplar burada görünür.',
      },
    },
  },
  kim: {
    baslik: 'Müşteri',
    alanlar: ['ad', 'telefon', 'not'],
    adEtiketi: 'Ad soyad',
    not: 'Ad ve telefon yalnız dükkânınızın telefonlarında açılır.',
    ne: 'Müşteri adı',
    acilmiyor: 'Bu telefonda müşteri bilgisi açılamıyor',
  },
  hareket: {
    bakiye: 'Bakiye',
    turAdi: { debt: 'Borç', payment: 'Ödeme' },
    yaz: { debt: 'Borç yaz', payment: 'Ödeme al' },
    borcTestID: 'veresiye-borc',
    ilk: 'İlk borç (isteğe bağlı)',
    neAlindi: 'Ne aldı (isteğe bağlı)',
    vadeBildirimi: 'geçince bildirim gelir.',
    yok: 'Borç yazınca burada görünür.',
    anahtarsiz: 'borç ve ödeme yazılır, ama not eklenemez.',
    kart: {
      testID: 'veresiye-iptal',
      baslik: (tur, tutar) =>
        `${tablodan({ debt: 'Borcu', payment: 'Ödemeyi' }, tur, 'Hareketi')} iptal et: ${tutar}`,
      iptal: 'Hareket silinmez; iptal sebebiyle defterde kalır ve bakiyeden düşer.',
      iptalOlmaz:
        'Bu borç iptal edilirse bakiye eksiye düşer. Önce fazla kalan ödemeyi iptal edin.',
    },
  },
  kapama: {
    kapat: 'Borcu bitti, hesabı kapat',
    ac: 'Hesabı yeniden aç',
    acTestID: 'veresiye-ac',
  },
}
