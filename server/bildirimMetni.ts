import { bugunPushMetni } from '@/domain'

type Metin = { title: string; body: string }

const METINLER: Record<string, Metin> = {
  'device.pending': {
    title: 'Yeni cihaz onay bekliyor',
    body: 'Bir personeliniz yeni bir cihazdan giriş yaptı. Onaylamadan müşteri verisini göremez.',
  },
  'device.approved': {
    title: 'Cihazınız onaylandı',
    body: 'Bu cihazdan artık işletmenizin kayıtlarına erişebilirsiniz.',
  },
  'key.reset': {
    title: 'Kasa anahtarı sıfırlandı',
    body: 'İşletme sahibi yeni kasa anahtarı oluşturdu. Eski kayıtlar eski cihazlarda 30 gün açılır; yeni kayıtlar için cihazınıza yeni anahtar verilmeli.',
  },
  'member.joined': {
    title: 'Personel katıldı',
    body: 'Davet ettiğiniz personel işletmenize katıldı.',
  },
  'shop.verified': {
    title: 'İşletmeniz onaylandı',
    body: 'IMEI sorgu sonuçları artık görünür, bildirim açabilirsiniz.',
  },
  'shop.rejected': {
    title: 'İşletme kaydınız onaylanmadı',
    body: 'Sebebi işletme ayarlarında. Bilgileri düzeltip yeniden gönderebilirsiniz.',
  },
  'shop.suspended': {
    title: 'İşletmeniz askıya alındı',
    body: 'Sebebi işletme ayarlarında. Destekle iletişime geçin.',
  },
}

/** Title and body of a notification, by its kind and data. */
export function bildirimMetni(kind: string, veri: Record<string, unknown>): Metin {
  if (kind === 'module.new') {
    return {
      title: String(veri.title || 'Yeni özellik'),
      body: String(veri.body || 'Uygulamada yeni bir özellik kullanıma açıldı.'),
    }
  }
  if (kind === 'daily.today') return bugunPushMetni(veri)
  const bilinmeyen = { title: 'Yeni bildirim', body: 'Uygulamada yeni bir bildiriminiz var.' }
  return METINLER[kind] ?? bilinmeyen
}
