import type { Izin } from '@/domain'

/** The tabs of a shop and of a guest. */
export type IsletmeSekmesi = 'belgeler' | 'imei' | 'ana' | 'harita' | 'ayarlar'
export type MisafirSekmesi = 'kontrol' | 'telefonlar' | 'bul' | 'fiyatlar' | 'hesabim'

/** One screen path and what the shell must know before it shows the screen. */
export interface RotaKaydi<Yol extends string = string> {
  yol: Yol
  ekran: string
  baslik: string
  erisim: 'public' | 'guest' | 'account' | 'shop'
  /** The tab whose stack holds the screen. */
  sekme?: IsletmeSekmesi | MisafirSekmesi
  modul?: string
  /** Holding one of these is enough. */
  izin?: readonly Izin[]
  sadeceSahip?: true
}

type Ortak = Omit<RotaKaydi, 'yol' | 'ekran' | 'baslik'>

function rotalar<Yol extends string>(
  ortak: Ortak,
  satirlar: readonly [yol: Yol, ekran: string, baslik: string][],
) {
  return satirlar.map(([yol, ekran, baslik]): RotaKaydi<Yol> => ({ yol, ekran, baslik, ...ortak }))
}

export const ROTALAR = [
  ...rotalar({ erisim: 'public' }, [['/giris', 'Giris', 'Giriş']]),
  ...rotalar({ erisim: 'account' }, [
    ['/hesap', 'Hesap', 'Giriş bilgileri'],
    ['/isletmeler', 'Isletmeler', 'İşletmeler'],
    ['/isletme/kayit', 'IsletmeKayit', 'İşletme kurulumu'],
    ['/davetler', 'Davetler', 'Davetler'],
    ['/sozlesmeler', 'Sozlesmeler', 'Sözleşmeler'],
  ]),
  ...rotalar({ erisim: 'guest', sekme: 'kontrol' }, [
    ['/kontrol', 'Kontrol', 'Telefon kontrol'],
    ['/kontrol/fatura', 'FaturaDogrula', 'Fatura doğrula'],
  ]),
  ...rotalar({ erisim: 'guest', sekme: 'telefonlar' }, [
    ['/telefonlar', 'Telefonlar', 'Telefonlar'],
    ['/telefonlar/model', 'ModelSayfasi', 'Telefon'],
    ['/telefonlar/kac-eder', 'KacEder', 'Telefonum kaç eder?'],
    ['/telefonlar/alarm', 'AlarmKur', 'Fiyat alarmı'],
    ['/telefonlar/telefonum', 'TelefonEkle', 'Telefonlarıma ekle'],
    ['/telefonlar/karsilastir', 'Karsilastir', 'Karşılaştır'],
    ['/telefonlar/sec', 'TelefonSec', 'Bana hangi telefon?'],
    ['/telefonlar/ozellik', 'CihazOzellik', 'Cihaz özellikleri'],
  ]),
  ...rotalar({ erisim: 'guest', sekme: 'fiyatlar' }, [
    ['/fiyatlar', 'Fiyatlar', 'Fiyatlar'],
    ['/fiyatlar/model', 'ModelSayfasi', 'Telefon'],
    ['/fiyatlar/kac-eder', 'KacEder', 'Telefonum kaç eder?'],
    ['/fiyatlar/alarm', 'AlarmKur', 'Fiyat alarmı'],
    ['/fiyatlar/telefonum', 'TelefonEkle', 'Telefonlarıma ekle'],
    ['/fiyatlar/karsilastir', 'Karsilastir', 'Karşılaştır'],
    ['/fiyatlar/ozellik', 'CihazOzellik', 'Cihaz özellikleri'],
  ]),
  ...rotalar({ erisim: 'guest', sekme: 'hesabim' }, [
    ['/hesabim', 'Hesabim', 'Hesabım'],
    ['/hesabim/favoriler', 'Favoriler', 'Favori varnocular'],
    ['/hesabim/alarmlar', 'Alarmlar', 'Fiyat alarmlarım'],
    ['/hesabim/telefonlarim', 'Telefonlarim', 'Telefonlarım'],
    ['/hesabim/telefonlarim/ekle', 'TelefonEkle', 'Telefon ekle'],
    ['/hesabim/calindi', 'Calindi', 'Telefonum çalındı'],
    ['/hesabim/servis', 'TamirdekiTelefonlarim', 'Tamirdeki telefonlarım'],
    ['/hesabim/servis/kod', 'ServisKod', 'Takip kodu'],
    ['/hesabim/servis/kayit', 'TamirKaydi', 'Tamirdeki telefon'],
  ]),
  ...rotalar({ erisim: 'guest', sekme: 'bul' }, [
    ['/bul', 'Bul', 'Varnocu bul'],
    ['/bul/dukkan', 'Dukkan', 'Varnocu'],
    ['/bul/duzenle', 'DukkanDuzenle', 'Dükkân bilgileri'],
    ['/bul/yorum', 'YorumYaz', 'Yorum'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana' }, [
    ['/', 'AnaGiris', 'Ana sayfa'],
    ['/isler', 'Isler', 'İşler'],
    ['/okut', 'Okut', 'Okut'],
    ['/ana-duzenle', 'AnaDuzenle', 'Ana sayfa düzeni'],
    ['/modul', 'ModulSayfasi', 'Modül'],
    ['/sifreleme', 'Sifreleme', 'Şifreleme'],
    ['/gelen', 'Gelen', 'Gelen'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'network' }, [
    ['/okut/cihaz', 'OkutCihaz', 'Cihaz'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'documents' }, [
    ['/belge/alim', 'BelgeAlim', 'Alım belgesi'],
    ['/belge/satis', 'BelgeSatis', 'Satış belgesi'],
    ['/belge/fatura', 'FaturaDogrula', 'Fatura doğrula'],
    ['/belge/belge', 'BelgeDetay', 'Belge'],
    ['/belge/toplu', 'BelgeToplu', 'Toplu belge'],
    ['/belge/toplu-alim', 'BelgeTopluAlim', 'Toplu alım'],
    ['/belge/toplu-satis', 'BelgeTopluSatis', 'Toplu satış'],
    ['/belge/takas', 'BelgeTakas', 'Takas'],
    ['/deneme-belgesi', 'DenemeBelge', 'Deneme belgesi'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', sadeceSahip: true }, [
    ['/sifreleme/kurulum', 'SifrelemeKurulum', 'Kasa anahtarı'],
    ['/sifreleme/kurtarma', 'SifrelemeKurtarma', 'Kurtarma'],
    ['/sifreleme/dogrulama', 'SifrelemeDogrulama', 'İfadeyi doğrula'],
    ['/sifreleme/sifirla', 'SifrelemeSifirla', 'Kasa anahtarını sıfırla'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'insights', izin: ['insights.stock.view'] }, [
    ['/elimdeki-cihazlar', 'ElimdekiCihazlar', 'Elimdeki cihazlar'],
    ['/elimdeki-cihazlar/ekle', 'ElimdekiCihazEkle', 'Cihaz ekle'],
    ['/elimdeki-cihazlar/etiket', 'VitrinEtiketi', 'Vitrin etiketi'],
    ['/elimdeki-cihazlar/ilan', 'IlanMetni', 'İlan metni'],
  ]),
  ...rotalar(
    {
      erisim: 'shop',
      sekme: 'ana',
      modul: 'insights',
      izin: ['insights.profit.view'],
      sadeceSahip: true,
    },
    [['/kar', 'Kar', 'Kâr']],
  ),
  ...rotalar(
    { erisim: 'shop', sekme: 'ana', modul: 'daily', izin: ['daily.view'], sadeceSahip: true },
    [
      ['/gun-sonu', 'GunSonu', 'Gün sonu özeti'],
      ['/ay-ozeti', 'AyOzeti', 'Ay özeti'],
    ],
  ),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'reserve', izin: ['reserve.use'] }, [
    ['/kapora', 'Kapora', 'Kapora / ayırma'],
    ['/kapora/yeni', 'KaporaYeni', 'Ayır'],
    ['/kapora/ayrinti', 'KaporaAyrinti', 'Ayırma'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'credit', izin: ['credit.use'] }, [
    ['/veresiye', 'Veresiye', 'Veresiye'],
    ['/veresiye/yeni', 'VeresiyeYeni', 'Yeni veresiye'],
    ['/veresiye/hesap', 'VeresiyeHesap', 'Veresiye hesabı'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'supplier', izin: ['supplier.use'] }, [
    ['/toptanci', 'Toptanci', 'Toptancılar'],
    ['/toptanci/yeni', 'ToptanciYeni', 'Yeni toptancı'],
    ['/toptanci/hesap', 'ToptanciHesap', 'Toptancı'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'pricing' }, [
    ['/fiyat', 'FiyatSor', 'Fiyat sor'],
    ['/fiyat/sifir', 'SifirFiyatlar', 'Sıfır fiyatlar'],
    ['/fiyat/sifir/model', 'SifirFiyatDetay', 'Sıfır fiyat'],
    ['/fiyat/model', 'ModelSayfasi', 'Telefon'],
    ['/fiyat/ozellik', 'CihazOzellik', 'Cihaz özellikleri'],
    ['/fiyat/oner', 'TelefonSec', 'Telefon öner'],
    ['/fiyat/karsilastir', 'Karsilastir', 'Karşılaştır'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'service', izin: ['service.manage'] }, [
    ['/servis', 'Servis', 'Servis'],
    ['/servis/yeni', 'ServisYeni', 'Yeni servis kaydı'],
    ['/servis/kayit', 'ServisKayit', 'Servis kaydı'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'repair', izin: ['repair.use'] }, [
    ['/tamir-fiyat', 'TamirFiyat', 'Tamir fiyatları'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'repair', izin: ['repair.manage'] }, [
    ['/tamir-fiyat/duzenle', 'TamirFiyatDuzenle', 'Tamir fiyatı'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'wanted', izin: ['wanted.use'] }, [
    ['/istek', 'Istek', 'İstek defteri'],
    ['/istek/yeni', 'IstekYeni', 'İstek yaz'],
    ['/istek/ayrinti', 'IstekAyrinti', 'İstek'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'operator', izin: ['operator.sell'] }, [
    ['/hat', 'Hat', 'Hat satışı'],
    ['/hat/yeni', 'HatYeni', 'Yeni hat satışı'],
    ['/hat/satis', 'HatSatis', 'Hat satışı'],
    ['/hat/mutabakat', 'HatMutabakat', 'Mutabakat'],
  ]),
  ...rotalar(
    {
      erisim: 'shop',
      sekme: 'ana',
      modul: 'operator',
      izin: ['operator.manage'],
      sadeceSahip: true,
    },
    [
      ['/hat/tablo', 'HatTablo', 'Prim tablosu'],
      ['/hat/hedef', 'HatHedef', 'Hat hedefleri'],
    ],
  ),
  ...rotalar({ erisim: 'shop', sekme: 'ana', modul: 'stock', izin: ['stock.sell'] }, [
    ['/stok', 'Stok', 'Stok'],
    ['/stok/urun', 'StokUrun', 'Ürün'],
    ['/kasa', 'Kasa', 'Kasa'],
    ['/kasa/yeni', 'KasaYeni', 'Kasa hareketi'],
    ['/kasa/hareket', 'KasaHareket', 'Kasa hareketi'],
    ['/satis', 'Satis', 'Kasa satışı'],
    ['/satis/fisler', 'SatisFisler', 'Fişler'],
    ['/satis/fis', 'SatisFis', 'Fiş'],
  ]),
  ...rotalar(
    { erisim: 'shop', sekme: 'ana', modul: 'stock', izin: ['stock.manage'], sadeceSahip: true },
    [
      ['/stok/yeni', 'StokYeni', 'Ürün'],
      ['/stok/kategori', 'StokKategori', 'Kategoriler'],
    ],
  ),
  ...rotalar(
    { erisim: 'shop', sekme: 'ana', modul: 'stock', izin: ['stock.cash'], sadeceSahip: true },
    [
      ['/kasa/gun-sonu', 'KasaGunSonu', 'Gün sonu'],
      ['/kasa/ay', 'KasaAy', 'Kasa ay özeti'],
      ['/kasa/kategori', 'KasaKategori', 'Kasa kategorileri'],
      ['/kasa/sabit', 'KasaSabit', 'Sabit giderler'],
    ],
  ),
  ...rotalar({ erisim: 'shop', sekme: 'belgeler', modul: 'documents' }, [
    ['/belgeler', 'Belgeler', 'Belgeler'],
    ['/belgeler/fatura', 'FaturaDogrula', 'Fatura doğrula'],
    ['/belgeler/alim', 'BelgeAlim', 'Alım belgesi'],
    ['/belgeler/satis', 'BelgeSatis', 'Satış belgesi'],
    ['/belgeler/toplu-alim', 'BelgeTopluAlim', 'Toplu alım'],
    ['/belgeler/toplu-satis', 'BelgeTopluSatis', 'Toplu satış'],
    ['/belgeler/takas', 'BelgeTakas', 'Takas'],
    ['/belgeler/toplu', 'BelgeToplu', 'Toplu belge'],
    ['/belgeler/belge', 'BelgeDetay', 'Belge'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'belgeler', modul: 'documents', sadeceSahip: true }, [
    ['/belgeler/denetim', 'BelgeDenetim', 'Denetim çıktısı'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'imei', modul: 'network' }, [
    ['/imei', 'Imei', 'IMEI kontrol'],
    ['/imei/bildirimler', 'ImeiBildirimler', 'IMEI kayıtlarım'],
    ['/imei/bildirim', 'ImeiBildirim', 'Bildirim'],
    ['/imei/yeni', 'ImeiBildirimYeni', 'Yeni bildirim'],
    ['/imei/ag', 'ImeiAg', 'Ağdaki bildirimler'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'harita' }, [
    ['/harita', 'Bul', 'Varnocu bul'],
    ['/harita/dukkan', 'Dukkan', 'Varnocu'],
    ['/harita/duzenle', 'DukkanDuzenle', 'Dükkân bilgileri'],
    ['/harita/yorum', 'YorumYaz', 'Yorum'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ayarlar' }, [
    ['/ayarlar', 'AyarlarGiris', 'Ayarlar'],
    ['/ayarlar/tum', 'Ayarlar', 'Ayarlar'],
    ['/ayarlar/isletme', 'AyarlarIsletme', 'İşletme'],
    ['/ayarlar/cihazlar', 'AyarlarCihazlar', 'Cihazlar'],
    ['/ayarlar/yazici', 'AyarlarYazici', 'Fiş yazıcısı'],
    ['/ayarlar/bildirim', 'AyarlarBildirim', 'Bildirimler'],
    ['/ayarlar/sss', 'Sss', 'Sık sorulanlar'],
    ['/ayarlar/hakkinda', 'Hakkinda', 'Hakkında'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ayarlar', sadeceSahip: true }, [
    ['/ayarlar/personel', 'AyarlarPersonel', 'Personel'],
    ['/ayarlar/moduller', 'AyarlarModuller', 'Modüller'],
    ['/ayarlar/anahtar', 'AyarlarAnahtar', 'Şifreleme anahtarı'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ayarlar', modul: 'attribution' }, [
    ['/ayarlar/davet', 'AyarlarDavet', 'Müşteri daveti'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ayarlar', modul: 'directory' }, [
    ['/ayarlar/reklam', 'AyarlarReklam', 'Reklam kredisi'],
  ]),
  ...rotalar({ erisim: 'shop', sekme: 'ayarlar', modul: 'network' }, [
    ['/ayarlar/bolge', 'BolgeDurumu', 'Bölge durumu'],
  ]),
]

type Parametreler = Record<string, string | number | string[] | undefined>

/** A screen with what it is to show. */
export interface Hedef {
  pathname: EkranYolu
  params?: Parametreler
}

export type EkranYolu = (typeof ROTALAR)[number]['yol']

declare module 'expo-router' {
  export namespace ExpoRouter {
    /** The router takes these paths only. */
    export interface __routes {
      href: EkranYolu | Hedef | '/baglanti'
    }
  }
}

const yolaGore = new Map<string, RotaKaydi<EkranYolu>>(ROTALAR.map((kayit) => [kayit.yol, kayit]))

/** For paths from outside, which may name nothing. */
export function rotaBul(yol: string): RotaKaydi<EkranYolu> | undefined {
  return yolaGore.get(yol)
}

/** The row of a path. */
export function rota(yol: EkranYolu): RotaKaydi<EkranYolu> {
  const kayit = rotaBul(yol)
  if (!kayit) throw new Error(`Haritada olmayan yol: ${yol}`)
  return kayit
}

/** The file of a screen, as the router names it. */
function rotaDosyasi({ yol, erisim, sekme }: RotaKaydi): string {
  if (!sekme) return erisim === 'account' ? `./(hesap)${yol}.tsx` : `.${yol}.tsx`
  const bolum = erisim === 'shop' ? '(sekmeler)' : '(misafir)'
  // A tab has a folder of its own, but for the home, whose screens have paths of all kinds.
  const [klasor, ad] = sekme === 'ana' ? ['/(ana)', yol] : ['', yol.replace(/^\/[^/]+$/, '$&/')]
  return `./${bolum}${klasor}${ad.replace(/\/$/, '/index')}.tsx`
}

export const ISLETME_DOSYALARI = ROTALAR.filter(({ erisim }) => erisim === 'shop').map(rotaDosyasi)

/** The guests' first tab and the sign-in are what the app may open with; the others can wait. */
export const MISAFIR_DOSYALARI = ROTALAR.filter(
  ({ erisim, sekme }) => erisim === 'account' || (erisim === 'guest' && sekme !== 'bul'),
).map(rotaDosyasi)
