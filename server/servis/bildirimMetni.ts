import { fmtTry, SERVIS_MUSTERI_METNI, servisTakvimCumlesi } from '@/domain'
import { adet, type BildirimMetni, type OlayVerisi } from '../bildirimVerisi'

/** To the customer: how the repair is going. */
export function servisPushMetni(veri: OlayVerisi): BildirimMetni {
  const konu = [veri.shop_name, veri.device_label]
    .filter((ad) => typeof ad === 'string' && ad)
    .join(' · ')
  const { status } = veri
  if (typeof status !== 'string' || !durumMu(status)) {
    const body = konu ? `${konu}: durumu uygulamada görün.` : 'Durumu uygulamada görün.'
    return { title: 'Servis kaydınız güncellendi', body }
  }
  const durum = SERVIS_MUSTERI_METNI[status]
  return { title: durum.baslik, body: konu ? `${konu}: ${durum.metin}` : durum.metin }
}

function durumMu(status: string): status is keyof typeof SERVIS_MUSTERI_METNI {
  return Object.hasOwn(SERVIS_MUSTERI_METNI, status)
}

/** To the shop: whether the customer takes the price. */
export function servisOnayPushMetni(veri: OlayVerisi): BildirimMetni {
  const no = typeof veri.no === 'number' && `Kayıt ${veri.no}`
  const cihaz = typeof veri.device_label === 'string' && veri.device_label
  const konu = [no, cihaz].filter(Boolean).join(' · ') || 'Servis kaydı'
  const ucret = typeof veri.total_try === 'string' ? veri.total_try : ''
  const tutar = /^\d+(?:\.\d{1,2})?$/.test(ucret) ? ` (${fmtTry(ucret)})` : ''
  return veri.decision === 'approved'
    ? { title: 'Müşteri fiyatı onayladı', body: `${konu}: tamir ücreti${tutar} onaylandı.` }
    : {
        title: 'Müşteri fiyatı onaylamadı',
        body: `${konu}: tamir ücreti${tutar} onaylanmadı; müşteriyle görüşün.`,
      }
}

/** To the shop, in the morning: which customers to call. */
export function servisTakvimPushMetni(veri: OlayVerisi): BildirimMetni {
  const cumle = servisTakvimCumlesi({
    gecikti: adet(veri.late),
    bugun: adet(veri.today),
    dis: adet(veri.outside),
    bekliyor: adet(veri.waiting),
  })
  return {
    title: 'Bugünün servis takvimi',
    body: cumle
      ? `${cumle}. Listeyi açıp müşterilere haber verin.`
      : 'Servis kayıtlarınıza göz atın.',
  }
}
