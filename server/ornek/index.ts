import { type AadParts, b64, buildAad, createCrypto, wipeAll } from '@/crypto'
import { anahtarlariAc, sifrelemeKur } from '../anahtarlar'
import { uyeEkle } from '../isletme'
import { kasaDoldur } from '../kasa'
import { isletmeKur, kullaniciKur, veritabaniKur } from '../kurulum'
import type { Veritabani } from '../veritabani'

/** The people of the demonstration shop, as whom a developer signs in. */
export const ORNEK_SAHIP = {
  phone: '+905321112233',
  name: 'Elif Kaya',
  email: 'elif@ornek.test',
  password: 'varnocu2027',
}
export const ORNEK_PERSONEL = { phone: '+905324445566', name: 'Can Demir' }

const MODULLER = ['stock', 'daily', 'service', 'pricing', 'insights']

/** Fills an empty database with a shop that has been trading for some months. */
export function ornekDukkanKur(db: Veritabani, simdi: number): void {
  veritabaniKur(db, simdi)
  const sahipId = kullaniciKur(db, ORNEK_SAHIP, simdi)
  const personelId = kullaniciKur(db, ORNEK_PERSONEL, simdi)
  const shopId = isletmeKur(
    db,
    { sahipId, name: 'Kaya İletişim', city: 'Ankara', moduller: MODULLER, demo: true },
    simdi,
  )
  uyeEkle(db, { shopId, userId: personelId, role: 'staff', canReport: false }, simdi)

  const { telefon } = sifrelemeKur(db, { isletmeId: shopId, kullaniciId: sahipId }, simdi)
  const anahtarlar = anahtarlariAc(db, telefon)
  const surum = Math.max(...anahtarlar.keys())
  const kripto = createCrypto()
  const { data } = kripto.deriveShopKeys(anahtarlar.get(surum) as Uint8Array)
  const muhurle = (yer: AadParts, icerik: object) => ({
    enc: b64.enc(kripto.sealJson(data, surum, icerik, buildAad(yer))),
    keyVersion: surum,
  })
  kasaDoldur(db, { shopId, sahipId, personelId, muhurle }, simdi)
  wipeAll(anahtarlar)
}
