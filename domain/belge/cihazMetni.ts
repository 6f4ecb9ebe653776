import { COSMETIC_GRADES, type DeviceKind, garantisi } from '../fiyat/cihazDurumu'
import { hafizaMetni } from '../fiyat/fiyatNedenleri'
import { markaModel } from '../imei/markaModel'
import { tablodan, taninan } from '../temel/gelen'
import type { BelgeKosulu } from './cevaplar'
import type { TradeDevice } from './icerik'

/** "Apple iPhone 13 128 GB" */
export function deviceLabel(cihaz: Pick<TradeDevice, 'brand' | 'model' | 'storageGb'>): string {
  const ad = markaModel(cihaz)
  if (!ad) return 'Model belirtilmedi'
  return cihaz.storageGb ? `${ad} ${hafizaMetni(cihaz.storageGb)}` : ad
}

type GorunenKosul = Omit<
  BelgeKosulu,
  'hasBox' | 'hasInvoice' | 'replacedParts' | 'faceidOk' | 'cameraOk'
>

const SIFIR_SOZU: Partial<Record<DeviceKind, string>> = {
  new_af: 'Sıfır (AF)',
  new_mf: 'Sıfır (MF)',
}

/** What a buyer asks first: "Pil %87", "Garantili, 6 ay", "Ekran 9 · gövde 8". */
export function deviceCondition(kosul: GorunenKosul): string[] {
  const { deviceKind, batteryHealth, screenScore, bodyScore, cosmeticGrade } = kosul
  const sifir = deviceKind && tablodan(SIFIR_SOZU, deviceKind, null)
  const puanli = typeof screenScore === 'number' && typeof bodyScore === 'number'
  const sozler = sifir
    ? [sifir, garantiSozu(kosul)]
    : [
        typeof batteryHealth === 'number' && `Pil %${batteryHealth}`,
        garantiSozu(kosul),
        puanli && `Ekran ${screenScore} · gövde ${bodyScore}`,
        kosul.screenCracked && 'Ekran kırık',
        kosul.backGlassCracked && 'Arka cam kırık',
        !puanli && sinifi(cosmeticGrade),
      ]
  return sozler.filter((soz) => typeof soz === 'string')
}

/** "B sınıfı" */
export function sinifi(gelen: BelgeKosulu['cosmeticGrade']): string | undefined {
  const harf = taninan(COSMETIC_GRADES, gelen)
  return harf && `${harf} sınıfı`
}

function garantiSozu({ warrantyType, warrantyMonthsLeft }: GorunenKosul): string | null {
  if (warrantyType === 'none') return 'Garantisiz'
  if (!garantisi(warrantyType)) return null
  return warrantyMonthsLeft ? `Garantili, ${warrantyMonthsLeft} ay` : 'Garantili'
}
