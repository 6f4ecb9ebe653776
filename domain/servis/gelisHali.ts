import type { ServisHali, ServisIcerigi, VeriYedegi } from './kayit'

// How a phone came in, in words.

export const SERVIS_HAL_ADI: Readonly<Record<ServisHali, string>> = {
  ekran_cizik: 'Ekran çizik',
  ekran_kirik: 'Ekran kırık',
  kasa_ezik: 'Kasa ezik / çizik',
  kamera_kirik: 'Kamera camı kırık',
  sivi: 'Sıvı teması var',
  acilmis: 'Daha önce açılmış',
  acilmiyor: 'Açılmıyor',
}

export const VERI_YEDEGI_ADI: Readonly<Record<VeriYedegi, string>> = {
  istedi: 'Yedek alınsın',
  istemedi: 'Yedek istemedi',
}

const VERI_YEDEGI_FIS: Readonly<Record<VeriYedegi, string>> = {
  istedi: 'Müşteri onarım öncesi veri yedeği alınmasını istedi.',
  istemedi: 'Müşteri veri yedeği istemedi; onarımda veri kaybı olabileceği bildirildi.',
}

interface GirisSatiri {
  id: 'hal' | 'yedek' | 'veri'
  k: string
  v: string
}

/** What else was noted as the phone came in, as rows for screens and papers. */
export function servisGirisSatirlari({
  hal = [],
  halNot,
  yedekCihaz,
  veriYedegi,
}: ServisIcerigi): GirisSatiri[] {
  const haller = [...hal.map((biri) => SERVIS_HAL_ADI[biri]), halNot].filter(Boolean).join(', ')
  const satirlar: GirisSatiri[] = [
    { id: 'hal', k: 'Cihazın hâli', v: haller },
    { id: 'yedek', k: 'Verilen yedek cihaz', v: yedekCihaz ?? '' },
    { id: 'veri', k: 'Veri yedeği', v: veriYedegi ? VERI_YEDEGI_FIS[veriYedegi] : '' },
  ]
  return satirlar.filter(({ v }) => v)
}
