import { fmtDateTimeTr, fmtTry, formatDateTr } from '../../temel/bicim'
import { fmtTrPhone } from '../../temel/iletisim'
import { servisDurumAdi } from '../durum'
import { servisGirisSatirlari } from '../gelisHali'
import type { ServisIcerigi, ServisKaydi } from '../kayit'
import { servisKoduMetni } from '../musteri/takipKodu'

// What the slip and the label of a repair say, however they are printed.

interface FisBilgisi {
  ad: string
  deger: string
  /** In place of `deger` on the narrow paper of receipt printers. */
  kisa?: string
  /** May run over several lines. */
  uzun?: boolean
  kalin?: boolean
}

/** From top to bottom; what nobody has said is left out. */
export function fisBilgileri(kayit: ServisKaydi, icerik: ServisIcerigi): FisBilgisi[] {
  const { deviceLabel, priceEstimateTry, priceFinalTry, promisedAt, status } = kayit
  const { musteri, imei, ariza, aksesuar } = icerik
  const bilgiler: (Omit<FisBilgisi, 'deger'> & { deger: string | null })[] = [
    { ad: 'Müşteri', deger: musteri.ad },
    { ad: 'Telefon', deger: fmtTrPhone(musteri.telefon) },
    { ad: 'Cihaz', deger: deviceLabel },
    { ad: 'IMEI', deger: imei },
    { ad: 'Arıza', deger: ariza, uzun: true },
    { ad: 'Teslim alınanlar', deger: aksesuar, uzun: true },
    ...servisGirisSatirlari(icerik).map(({ k, v }) => ({ ad: k, deger: v, uzun: true })),
    priceEstimateTry
      ? { ad: 'Tahmini ücret', deger: fmtTry(priceEstimateTry) }
      : {
          ad: 'Tahmini ücret',
          deger: 'İncelemeden sonra bildirilir',
          kisa: 'İncelemeden sonra',
        },
    { ad: 'Ücret', deger: priceFinalTry && fmtTry(priceFinalTry), kalin: true },
    { ad: 'Söz verilen teslim', deger: promisedAt && fmtDateTimeTr(promisedAt) },
    { ad: 'Durum', deger: servisDurumAdi(status) },
  ]
  return bilgiler.flatMap(({ deger, ...bilgi }) => (deger ? { ...bilgi, deger } : []))
}

/** Anybody may see the label, so it names no customer. */
export const etiketBilgileri = ({ code, deviceLabel, promisedAt }: ServisKaydi) => ({
  cihaz: deviceLabel,
  teslim: promisedAt && `Teslim ${formatDateTr(promisedAt)}`,
  kod: servisKoduMetni(code),
})
