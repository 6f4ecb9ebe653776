import { bugunPushMetni } from '@/domain'
import { type BildirimMetni, metin, type OlayVerisi } from './bildirimVerisi'
import { alarmBildirimMetni, telefonBildirimMetni } from './fiyat/izleme/bildirimMetni'
import { gunSonuPushMetni } from './gunluk/bildirimMetni'
import { cihazOlayi, reportSeenText } from './imei/bildirimMetni'
import { kaporaPushMetni } from './kapora/bildirimMetni'
import { servisOnayPushMetni, servisPushMetni, servisTakvimPushMetni } from './servis/bildirimMetni'
import { toptanciPushMetni } from './toptanci/bildirimMetni'
import { veresiyePushMetni } from './veresiye/bildirimMetni'

type Metin = BildirimMetni | ((veri: OlayVerisi) => BildirimMetni)

const METINLER = {
  // --- The IMEI network

  'report.seen': (veri) => ({
    title: 'Bildirdiğiniz cihaz sorgulandı',
    body: reportSeenText(veri),
  }),
  'report.published': {
    title: 'Bildiriminiz yayında',
    body: 'Bildiriminiz incelendi ve ağda yayına alındı.',
  },
  'report.rejected': {
    title: 'Bildiriminiz yayına alınmadı',
    body: 'Bildiriminiz incelendi ve yayına alınmadı. Sebebi bildirimler ekranında.',
  },
  'report.removed': cihazOlayi(
    'Bildiriminiz kaldırıldı',
    'yapılan itiraz kabul edildi; bildirim yayından kaldırıldı.',
  ),
  'report.withdrawn': cihazOlayi(
    'Bildiriminiz geri çekildi',
    'yeniden onay verilmediğinden bildirim yayından kalktı.',
  ),
  'report.reconfirm_asked': cihazOlayi(
    'Bildiriminiz hâlâ geçerli mi?',
    'bildiriminiz 12 aydır yayında. 30 gün içinde onaylamazsanız yayından kalkar.',
  ),
  'report.suspended': {
    title: 'Bildirim yetkiniz askıya alındı',
    body: 'Hakkınızda kabul edilen itirazlar nedeniyle 90 gün boyunca yeni bildirim açamazsınız.',
  },
  'dispute.accepted': cihazOlayi('İtirazınız kabul edildi', 'açtığınız itiraz kabul edildi.'),
  'dispute.rejected': cihazOlayi(
    'İtirazınız reddedildi',
    'açtığınız itiraz reddedildi; bildirim yayında kalıyor.',
  ),

  // --- Phones, staff and the shop itself

  'device.pending': ({ own }) => ({
    title: 'Yeni cihaz onay bekliyor',
    body: `${own ? 'Hesabınızla' : 'Bir personeliniz'} yeni bir cihazdan giriş ${own ? 'yapıldı' : 'yaptı'}. Onaylamadan müşteri verisini göremez.`,
  }),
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

  // --- The directory

  'directory.claim_approved': ({ name }) => ({
    title: 'Dükkân artık sizin',
    body: `${metin(name) || 'Haritadaki dükkânınız'} işletmenize bağlandı; bilgilerini ve fotoğraflarını düzenleyebilirsiniz.`,
  }),
  'directory.claim_released': ({ name }) => ({
    title: 'Dükkân bağlantısı kaldırıldı',
    body: `${metin(name) || 'Haritadaki dükkân'} artık işletmenize bağlı değil. Yanlışlık varsa destekle iletişime geçin.`,
  }),
  'directory.review_invite': ({ name }) => ({
    title: 'Telefonunuz teslim edildi',
    body: `${metin(name) || 'Varnocunuz'} hakkında kısa bir yorum yazar mısınız? Diğer müşterilere yol gösterir.`,
  }),

  // --- What is due, done or changed

  'service.status': servisPushMetni,
  'service.approval': servisOnayPushMetni,
  'service.due': servisTakvimPushMetni,
  'pricing.alert': alarmBildirimMetni,
  'pricing.phone_value': (veri) => telefonBildirimMetni('pricing.phone_value', veri),
  'pricing.warranty': (veri) => telefonBildirimMetni('pricing.warranty', veri),
  'daily.summary': gunSonuPushMetni,
  'daily.today': bugunPushMetni,
  'reserve.overdue': kaporaPushMetni,
  'credit.overdue': veresiyePushMetni,
  'supplier.due': toptanciPushMetni,
  'module.new': ({ title, body }) => ({
    title: metin(title) || 'Yeni özellik',
    body: metin(body) || 'Uygulamada yeni bir özellik kullanıma açıldı.',
  }),
} satisfies Record<string, Metin>

/** The kinds of notifications that are sent: those that have a text. */
export type BildirimTuru = keyof typeof METINLER
export const BILDIRIM_TURLERI = Object.keys(METINLER)

const BILINMEYEN: BildirimMetni = {
  title: 'Yeni bildirim',
  body: 'Uygulamada yeni bir bildiriminiz var.',
}

/** Title and body of a notification, by its kind and data. */
export function notificationText(kind: string, veri: OlayVerisi): BildirimMetni {
  const bulunan = Object.hasOwn(METINLER, kind) ? METINLER[kind as BildirimTuru] : undefined
  return typeof bulunan === 'function' ? bulunan(veri) : (bulunan ?? BILINMEYEN)
}
