import { hatirlat, hatirlatmaIptal, kanaliKur } from '@/platform/bildirim'
import { izinDurumu } from '@/session'
import { KEY_CARD_REMINDER } from '../kurtarmaIfadesi'

const KIMLIK = 'yerel-kasa-karti'
const GUN_SANIYESI = 24 * 3600

/** Asks in some days whether the card is still in its place; false when the phone may not ask. */
export async function kartHatirlatmasiKur(isletmeId: string): Promise<boolean> {
  if ((await izinDurumu()) !== 'verildi') return false
  await kanaliKur()
  await hatirlatmaIptal(KIMLIK).catch(() => {})
  const { gun, baslik, metin } = KEY_CARD_REMINDER
  await hatirlat({
    kimlik: KIMLIK,
    baslik,
    metin,
    veri: { id: KIMLIK, kind: 'yerel.kasa_karti', shop: isletmeId },
    saniyeSonra: gun * GUN_SANIYESI,
  })
  return true
}
