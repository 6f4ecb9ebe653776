import type { SimgeAdi } from '@/design'
import type { DenemeAdimi } from '@/domain'

/** What each step of the practice is about in a real document. */
export const DENEME_REHBERI: Readonly<
  Record<DenemeAdimi, { simge: SimgeAdi; baslik: string; metin: string }>
> = {
  kisi: {
    simge: 'person.text.rectangle',
    baslik: 'Satıcının kimlik bilgileri',
    metin:
      'Gerçek belgede kimlikten yazılır; T.C. ve telefon kontrol edilir. Bu bilgiler telefonda şifrelenir, sunucu da biz de okuyamayız. Burada örnek müşteri hazır.',
  },
  imei: {
    simge: 'barcode.viewfinder',
    baslik: 'IMEI ağı ve e-Devlet',
    metin:
      'Gerçek belgede IMEI kamerayla okunur, ağda kayıp bildirimi var mı bakılır, e-Devlet kayıt ekranı açılır. Denemede sorgu yapılmaz.',
  },
  cihaz: {
    simge: 'iphone',
    baslik: 'Cihaz ve durumu',
    metin:
      "Model IMEI'den gelir; pil, ekran ve gövde puanı fiyat önerisini besler. İsterseniz değiştirin.",
  },
  fiyat: {
    simge: 'turkishlirasign.circle',
    baslik: 'Alış fiyatı',
    metin:
      'Gerçek belgede piyasa verisinden alış ve satış aralığı önerilir; tek dokunuşla yazılır. Tutar o günün kuruyla saklanır.',
  },
  imza: {
    simge: 'signature',
    baslik: 'Beyan ve imza',
    metin:
      'Müşteri beyanı onaylar ve parmağıyla imzalar. Gerçek belgede numara verilir, PDF telefonda üretilip şifrelenir. Şimdi bir imza atıp deneyin.',
  },
}
