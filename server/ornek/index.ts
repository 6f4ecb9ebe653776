import { wipeAll } from '@/crypto'
import { anahtarlariAc, isletmeMuhru, sifrelemeKur } from '../anahtarlar'
import { belgeDoldur, belgeOdemeleri } from '../belge'
import { agDoldur } from '../imei'
import { uyeEkle } from '../isletme'
import { kasaDoldur } from '../kasa'
import { pazarDoldur } from '../katalog'
import { isletmeKur, kullaniciKur, veritabaniKur } from '../kurulum'
import { servisDoldur, servisOdemeleri } from '../servis'
import type { Veritabani } from '../veritabani'
import { GUN } from '../zaman'

/** The people of the demonstration shop, as whom a developer signs in. */
export const ORNEK_SAHIP = {
  phone: '+905321112233',
  name: 'Elif Kaya',
  email: 'elif@ornek.test',
  password: 'varnocu2027',
}
export const ORNEK_PERSONEL = { phone: '+905324445566', name: 'Can Demir' }

/** Opens the key with which the local back office reads evidence photos. */
export const ORNEK_KANIT_PAROLASI = 'yerel arka ofis'

const KOMSU = { phone: '+905337778899', name: 'Ada İletişim', city: 'Bursa' }
const ILDEKILER = [
  { phone: '+905358889900', name: 'Ulus GSM', city: 'Ankara' },
  { phone: '+905369990011', name: 'Çankaya Telefon', city: 'Ankara' },
]

const MODULLER = ['stock', 'daily', 'service', 'repair', 'pricing', 'insights']

const KURULUS_GUNU = 400

/** Fills an empty database with a shop that has been trading for some time. */
export function ornekDukkanKur(db: Veritabani, simdi: number): void {
  const kurulus = simdi - KURULUS_GUNU * GUN
  veritabaniKur(db, kurulus)
  pazarDoldur(db, 'hepsi', simdi)
  const sahipId = kullaniciKur(db, ORNEK_SAHIP, kurulus)
  const personelId = kullaniciKur(db, ORNEK_PERSONEL, kurulus)
  const shopId = isletmeKur(
    db,
    { sahipId, name: 'Kaya İletişim', city: 'Ankara', moduller: MODULLER, demo: true },
    kurulus,
  )
  uyeEkle(db, { shopId, userId: personelId, role: 'staff', canReport: false }, kurulus)

  const { telefon } = sifrelemeKur(db, { isletmeId: shopId, kullaniciId: sahipId }, simdi)
  const anahtarlar = anahtarlariAc(db, telefon)
  const muhur = isletmeMuhru(anahtarlar)
  const { muhurle } = muhur
  const ag = {
    bizim: { shopId, userId: sahipId },
    komsu: komsuKur(db, KOMSU, kurulus),
    digerleri: ILDEKILER.map((komsu) => komsuKur(db, komsu, kurulus)),
  }
  agDoldur(db, { ...ag, muhurle }, simdi)
  belgeDoldur(db, { shopId, sahipId, personelId, muhur }, simdi)
  servisDoldur(db, { shopId, sahipId, personelId, muhur }, simdi)
  const odemeler = [...belgeOdemeleri(db, shopId), ...servisOdemeleri(db, shopId, personelId)]
  kasaDoldur(db, { shopId, sahipId, personelId, muhurle, odemeler }, simdi)
  wipeAll(anahtarlar)
}

function komsuKur(db: Veritabani, { phone, ...isletme }: typeof KOMSU, simdi: number) {
  const userId = kullaniciKur(db, { phone }, simdi)
  return { userId, shopId: isletmeKur(db, { sahipId: userId, ...isletme }, simdi) }
}
