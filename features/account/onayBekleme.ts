// How long the review of a new shop takes, and what the shop can do until then.

const DAKIKA = 60_000
const SAAT = 60 * DAKIKA
const GUN = 24 * SAAT
const ISTANBUL_FARKI = 3 * SAAT

/** The Istanbul hour from which a tax plate counts as sent after the working day. */
export const AKSAM_SINIRI = 18

export const ONAY_HEDEF_METNI = `Levhaları aynı gün inceliyoruz; saat ${AKSAM_SINIRI}.00'den sonra gelenleri ertesi gün öğlene kadar. Onaylanınca bildirim alırsınız.`

export const ONAY_BEKLERKEN = {
  baslik: 'Onay beklerken yapabilecekleriniz',
  not: 'Onaylanınca IMEI ağ sonuçları açılır ve kayıp bildirimi yapabilirsiniz.',
  maddeler: [
    {
      id: 'belge',
      baslik: 'Alım-satım belgesi kesin',
      alt: 'Belge onay beklemez. Müşteri bilgileri cihazınızda şifrelenir.',
    },
    {
      id: 'model',
      baslik: "IMEI'den modele bakın",
      alt: 'Satıcının söylediği modelle karşılaştırın.',
    },
    {
      id: 'edevlet',
      baslik: "e-Devlet'te IMEI sorgulayın",
      alt: 'Resmî kayıt durumu; sayfa ayrı pencerede açılır.',
    },
  ],
} as const

export type OnayHedefi = {
  /** By when the plate is to be reviewed. */
  hedef: Date
  bekleyenDk: number
  /** Negative once the time has passed. */
  kalanDk: number
  durum: 'gecti' | 'yaklasti' | 'zamaninda'
}

/** The end of the day, or noon of the next one for a plate that came in the evening. */
export function onayHedefi(gonderildi: Date, simdi: Date): OnayHedefi {
  const gonderim = gonderildi.getTime()
  const gununBasi = Math.floor((gonderim + ISTANBUL_FARKI) / GUN) * GUN - ISTANBUL_FARKI
  const aksam = gonderim - gununBasi >= AKSAM_SINIRI * SAAT
  const hedef = gununBasi + (aksam ? GUN + 12 * SAAT : GUN - DAKIKA)
  const kalanDk = Math.floor((hedef - simdi.getTime()) / DAKIKA)
  return {
    hedef: new Date(hedef),
    bekleyenDk: Math.max(0, Math.floor((simdi.getTime() - gonderim) / DAKIKA)),
    kalanDk,
    durum: kalanDk < 0 ? 'gecti' : kalanDk < 120 ? 'yaklasti' : 'zamaninda',
  }
}

/** "45 dk", "3 sa 20 dk", "2 gün 5 sa" */
export function sureMetni(dakika: number): string {
  const dk = Math.floor(Math.abs(dakika))
  if (dk < 60) return `${dk} dk`
  const saat = Math.floor(dk / 60)
  if (saat < 24) return birimler(`${saat} sa`, dk % 60, 'dk')
  return birimler(`${Math.floor(saat / 24)} gün`, saat % 24, 'sa')
}

const birimler = (buyuk: string, kalan: number, birim: string) =>
  kalan ? `${buyuk} ${kalan} ${birim}` : buyuk
