import { expect, it } from 'vitest'
import { edevletSinifla } from './edevletSonucu'

it.each([
  ['Kayıp/çalıntı ihbarı üzerine kapatılmıştır', 'closed_lost_stolen'],
  ['Kayıp ihbarıyla kapatılmış olup kaydı bulunmamaktadır', 'closed_lost_stolen'],
  ['Çalıntı ihbarı yapılmıştır, itiraz hakkı yoktur', 'closed_lost_stolen'],
  ['Kayıp/çalıntı kaydı: Bulunmamaktadır', null],
  ['IMEI KOPYALANMIŞ', 'other'],
  ['Klon: Hayır', null],
  ['Kara listede yer almamaktadır', null],
  ['Kayıp/çalıntı ihbarı yapılan cihazlar kapatılır', null],
  ['Kayıp ihbarı halinde cihazınız kapatılır', null],
  ['Cihazınız çalıntı ihbarıyla kapatılmıştır, itiraz edebilirsiniz', 'closed_lost_stolen'],
  ['Kayıp/çalıntı cihazlar arasında, kapalı', 'closed_lost_stolen'],
  ['Kayıp/çalıntı ihbarı kaldırılmıştır', null],
  ['IMEI klonlanmamıştır', null],
  ['KAYITLI DEĞİL', 'unregistered'],
  ['Kayıtsız değildir', null],
  ['Kaçak cihaz, kaydı yok', 'unregistered'],
  ['Kayıtlı. Zimmet kaydı bulunmamaktadır', null],
  ['Kayıt bulunamadı, daha sonra tekrar deneyiniz', null],
  ['Kayit disi', 'unregistered'],
  ['IMEI kaydı bulunmamaktadır', 'unregistered'],
  ['IMEI kaydı bulunmaktadır', null],
  ['PASAPORT İLE KAYITLI', 'passport_registered'],
  ['İthalat yoluyla kayıt', 'import_registered'],
  ['İthalat yoluyla kayıt edilen IMEI.', 'import_registered'],
  ['Kayıt türü: Bireysel. Kaynak: İthalat', null],
  ['İthal edilmiştir', null],
  [
    'Sorguladığınız IMEI numarası BTK veri tabanında ithalat yoluyla kayıtlıdır.',
    'import_registered',
  ],
  ['356938035643809 numaralı cihaz ithalat yoluyla kayıt altına alınmıştır', 'import_registered'],
  ['İthalat yoluyla kayıtlı, kayıp/çalıntı ihbarı yoktur', 'import_registered'],
  ['Yurt dışından yolcu beraberinde getirilen cihaz', 'passport_registered'],
  ['IMEI numarası BTK kayıtlarında bulunamadı', 'unregistered'],
  ['Sorgulanan numaraya ait kayda rastlanmamıştır', 'unregistered'],
  ['Pasaport ile kayıt ücreti 45 TL', null],
  // What is denied, and what has to do with a theft, clears no phone.
  ['İthalat yoluyla kayıt yapılmamıştır', null],
  ['Pasaport kaydı iptal edildi', null],
  ['Kayıp kaydı bulunmaktadır. İthalat yoluyla kayıtlı.', null],
  ['İthalat yoluyla kayıtlıydı', null],
  ['İthalat yoluyla kayıtlı, iletişime kapalı', null],
])('takes %j for %s', (metin, beklenen) => {
  expect(edevletSinifla(metin)).toBe(beklenen)
})
