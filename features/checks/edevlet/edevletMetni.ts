import { EDEVLET_LABEL, katla } from '@/domain'
import type { EdevletDurumu } from './useEdevlet'

/** The portal was asked, and has said nothing that tells about the phone. */
export function edevletAlinamadi({ isError, data }: EdevletDurumu): boolean {
  if (!data) return isError
  return !data.metin || Boolean(data.kod || data.kodIstedi || data.hata || data.bekliyor)
}

/** How the question stands, in one line. */
export function edevletKisa(durum: EdevletDurumu): string {
  const { isPending, data } = durum
  if (isPending) return "e-Devlet'e soruluyor…"
  if (data?.kod) return 'Güvenlik kodu bekleniyor'
  if (edevletAlinamadi(durum)) return 'Alınamadı'
  if (!data) return 'Sorgulanmadı'
  if (data.oneri) return EDEVLET_LABEL[data.oneri]
  // "Kayıtlı" beside a warning would sound like an all-clear.
  const alan = !data.okunmali && data.alanlar.find(({ ad }) => katla(ad).includes('durum'))
  return alan ? alan.deger : 'Aşağıdaki metne bakın'
}

/** Why there is no answer, as far as the portal tells. */
export function edevletHataMetni({ data }: EdevletDurumu): string {
  if (!data) {
    return "e-Devlet'e ulaşılamadı. İnternet bağlantısını kontrol edip yeniden deneyin."
  }
  const { hata, mesajlar } = data
  if (mesajlar.length === 0) return "e-Devlet'ten sonuç alınamadı. Yeniden deneyin."
  return hata
    ? `e-Devlet: "${mesajlar.join(' ')}" Biraz sonra yeniden deneyin.`
    : mesajlar.join('\n')
}
