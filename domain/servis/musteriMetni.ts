/** How a repair's status is told to the customer; the shop has shorter names of its own. */
export const SERVIS_MUSTERI_METNI = {
  alindi: {
    baslik: 'Telefonunuz teslim alındı',
    metin: 'Varnocu cihazınızı inceleyecek; durum değiştikçe burada görünür.',
  },
  inceleniyor: { baslik: 'İnceleniyor', metin: 'Arıza inceleniyor.' },
  onay_bekliyor: {
    baslik: 'Fiyat onayınız bekleniyor',
    metin: 'Tamir ücreti belli oldu; uygulamadan onaylayın ya da varnocuyla görüşün.',
  },
  parca_bekliyor: {
    baslik: 'Parça bekleniyor',
    metin: 'Gereken parça sipariş edildi; gelince tamire başlanacak.',
  },
  tamirde: { baslik: 'Tamirde', metin: 'Cihazınız tamir ediliyor.' },
  dis_serviste: {
    baslik: 'Uzman atölyede',
    metin: 'Cihazınız onarım için uzman atölyeye gönderildi; dönünce burada görünür.',
  },
  hazir: { baslik: 'Telefonunuz hazır', metin: 'Telefonunuzu teslim alabilirsiniz.' },
  teslim_edildi: { baslik: 'Teslim edildi', metin: 'Cihazınız size teslim edildi.' },
  iade: {
    baslik: 'Tamirsiz iade',
    metin: 'Cihazınız tamir edilmeden geri verilecek; ayrıntı için varnocuyla görüşün.',
  },
  iptal: {
    baslik: 'Kayıt iptal edildi',
    metin: 'Bu servis kaydı varnocu tarafından iptal edildi.',
  },
} as const
