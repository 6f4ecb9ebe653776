// What a newly registered shop reads while its tax plate is being reviewed.

/** From this hour on a plate counts as sent after the working day. */
export const AKSAM_SINIRI = 18

export const ONAY_SURESI = `Levhaları aynı gün inceliyoruz; saat ${AKSAM_SINIRI}.00'den sonra gelenleri ertesi gün öğlene kadar.`
export const ONAY_HEDEF_METNI = `${ONAY_SURESI} Onaylanınca bildirim alırsınız.`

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
