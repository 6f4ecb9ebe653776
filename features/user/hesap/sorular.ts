import { ONAY_HEDEF_METNI, SITE_ADRESI } from '@/domain'

export type Soru = { id: string; soru: string; cevap: string }

/** Frequently asked questions, in the order in which they are shown. */
export const SSS: readonly Soru[] = [
  {
    id: 'gizlilik',
    soru: 'Müşterimin bilgilerini siz görebiliyor musunuz?',
    cevap:
      "Hayır. Müşterinizin adı, kimlik numarası, adresi, telefonu, imzası, fotoğrafları ve belgenin PDF'i sizin telefonunuzda şifrelenir. Sunucuda yalnız şifreli hâli durur; anahtar işletmenizdedir. Biz dahil kimse açamaz. Yalnız uygulamadan gönderdiğiniz SMS'ler böyle değildir: numara ve metin sunucudan şifresiz geçer.",
  },
  {
    id: 'kasa-anahtari',
    soru: 'Kasa anahtarını (12 kelime) kaybedersem ne olur?',
    cevap:
      'İşletme sahibi, yetkili bir telefonu hâlâ elindeyse oradan yeni bir kasa anahtarı (12 kelime) oluşturur; personel telefonları bunu yapamaz. Sahibin yetkili telefonu kalmadıysa anahtar sıfırlanır: eski belgeler personelin yetkili telefonlarında 30 gün daha açılır, sonra onları kimse kurtaramaz. Tek telefonunuz varsa kart onun tek yedeğidir: kasada ya da başka güvenli bir yerde saklayın.',
  },
  {
    id: 'onay',
    soru: 'İşletme onayı ne kadar sürer?',
    cevap: `Vergi levhanızı yükledikten sonra inceleriz. ${ONAY_HEDEF_METNI}`,
  },
  {
    id: 'onay-beklerken',
    soru: 'Onay beklerken uygulamayı kullanabilir miyim?',
    cevap:
      "Evet. Belge kesebilir, IMEI'den modele bakabilir, e-Devlet kayıt sayfasını açabilirsiniz. Ağ sonuçları ve kayıp bildirimi onaydan sonra açılır.",
  },
  {
    id: 'imei-sonuc',
    soru: 'IMEI sorgusunda “bildirim var” ne demek?',
    cevap:
      'Ağda bu IMEI için incelenmiş bir kayıp bildirimi var demektir; cihazı getiren kişi hakkında bir yargı değildir. Ne yapmanız gerektiğini sonuç ekranı gösterir. Bildirim olmaması ise yalnız ağda kayıt bulunmadığını söyler, cihazın temiz olduğunu göstermez.',
  },
  {
    id: 'belge-duzeltme',
    soru: 'Kestiğim belgeyi düzeltebilir miyim?',
    cevap:
      'Kesilen belge değiştirilemez. Yanlış belgeyi iptal edip yenisini kesin; iptal nedeni kayda geçer.',
  },
  {
    id: 'kimlik-foto',
    soru: 'Müşterinin kimlik fotoğrafını çekmek zorunlu mu?',
    cevap:
      'Hayır. Çipli kimlik kartının ön yüzü, yalnız işletmeniz bu adımı açtıysa ve müşteriniz de onay verirse çekilir. Fotoğraf şifreli saklanır, süresi dolunca silinir. Müşteri onay vermezse belge yine kesilir.',
  },
  {
    id: 'itiraz',
    soru: 'Telefonum için yanlışlıkla bildirim yapıldıysa ne yapmalıyım?',
    cevap: `${SITE_ADRESI}/itiraz sayfasından başvurun. Başvuruyu yetkili bir kişi inceler; gerekirse bıraktığınız iletişim bilgilerinden size ulaşır.`,
  },
  {
    id: 'hesap-silme',
    soru: 'Hesabımı nasıl silerim?',
    cevap: `Ayarlar › Giriş bilgileri › Hesabı sil. İşletmeye bağlı hesap talep üzerine kapatılır, çünkü belgeleri yasal süre boyunca saklanır. Ayrıntılar: ${SITE_ADRESI}/hesap-silme/`,
  },
]
