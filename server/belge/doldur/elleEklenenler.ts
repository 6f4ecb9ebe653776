import { bugun, deviceAad, type TradeDevice, tlYaz } from '@/domain'
import { elleEkle } from '../../eldeki'
import { imeiYap } from '../../imei/doldur'
import { rastgele } from '../../rastgele'
import type { Veritabani } from '../../veritabani'
import { GUN } from '../../zaman'
import { type BelgeDukkani, kurBul } from './katip'
import { kullanilmisTelefon, ticariTelefonlar } from './telefonlar'

/** Phones that the shop had before it wrote documents, or got without one. */
export function elleEklenenler(
  db: Veritabani,
  { shopId, muhur }: BelgeDukkani,
  simdi: number,
): void {
  const sans = rastgele('elle eklenenler')
  const telefonlar = ticariTelefonlar(db)
  const bilinen = (sira: number) => {
    const telefon = telefonlar[sira % telefonlar.length]
    if (!telefon) throw new Error('No phones on the market')
    return kullanilmisTelefon(db, telefon, { sans, an: simdi })
  }

  interface Eklenen {
    cihaz: TradeDevice
    gun: number
    catalogId?: string
    fiyat?: number
    pil?: number
  }
  function ekle({ cihaz, gun, catalogId = '', fiyat, pil }: Eklenen): void {
    const imeiBidx = muhur.imeiIndeks(cihaz.imei1)
    const { enc: deviceEnc, keyVersion } = muhur.muhurle(deviceAad(shopId, imeiBidx), cihaz)
    const alis = simdi - gun * GUN
    const govde = {
      keyVersion,
      imeiBidx,
      tac: cihaz.imei1.slice(0, 8),
      catalogId: catalogId || null,
      ...(fiyat && { priceTry: tlYaz(fiyat), usdTry: kurBul(db, alis) }),
      deviceKind: 'used' as const,
      batteryHealth: pil ?? null,
      screenScore: 8,
      bodyScore: 8,
      screenCracked: false,
      backGlassCracked: false,
      acquiredOn: bugun(alis),
      deviceEnc,
    }
    elleEkle(db, shopId, govde, simdi)
  }

  const [eski, emanet] = [bilinen(3), bilinen(11)]
  ekle({
    ...eski,
    cihaz: { ...eski.cihaz, seller: { fullName: 'Ulus GSM', phone: null } },
    gun: 74,
    pil: 84,
  })
  ekle({
    catalogId: emanet.catalogId,
    cihaz: { ...emanet.cihaz, seller: { fullName: 'Hasan Korkmaz', phone: '+905326667788' } },
    gun: 6,
  })
  ekle({
    cihaz: {
      imei1: imeiYap('35904112004781'),
      imei2: null,
      brand: 'Reeder',
      model: 'S19 Max',
      storageGb: 256,
      color: 'Gri',
      notes: 'Kutusu yok',
    },
    fiyat: 3500,
    gun: 19,
    pil: 91,
  })
}
