import { wipeAll } from '@/crypto'
import { anahtarlariAc, isletmeMuhru, sifrelemeKur } from '../anahtarlar'
import { belgeDoldur, belgeOdemeleri } from '../belge'
import { hatDoldur, hatOdemeleri } from '../hat'
import { agDoldur } from '../imei'
import { uyeEkle } from '../isletme'
import { istekDoldur } from '../istek'
import { kaporaDoldur, kaporaOdemeleri } from '../kapora'
import { kasaDoldur } from '../kasa'
import { pazarDoldur } from '../katalog'
import { isletmeKur, kullaniciKur, veritabaniKur } from '../kurulum'
import { rehberDoldur } from '../rehber/doldur'
import { satisDoldur, satisOdemeleri } from '../satis'
import { servisDoldur, servisOdemeleri } from '../servis'
import { toptanciDoldur } from '../toptanci'
import { veresiyeDoldur } from '../veresiye'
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

const MODULLER = [
  'stock',
  'daily',
  'service',
  'repair',
  'pricing',
  'insights',
  'reserve',
  'wanted',
  'credit',
  'supplier',
  'operator',
  'directory',
]

const KURULUS_GUNU = 400

/** Fills an empty database with a shop that has been trading for some time. */
export function ornekDukkanKur(db: Veritabani, simdi: number) {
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
  hatDoldur(db, { shopId, sahipId, personelId, muhurle }, simdi)
  satisDoldur(db, { shopId, sahipId, personelId }, simdi)
  kaporaDoldur(db, { shopId, muhur }, simdi)
  istekDoldur(db, { shopId, muhurle }, simdi)
  const odemeler = [
    ...belgeOdemeleri(db, shopId),
    ...servisOdemeleri(db, shopId, personelId),
    ...hatOdemeleri(db, shopId),
    ...satisOdemeleri(db, shopId),
  ]
  const kaporayla = kaporaOdemeleri(db, { shopId, userId: sahipId }, odemeler)
  kasaDoldur(db, { shopId, sahipId, personelId, aySayisi: 12, muhurle, odemeler: kaporayla }, simdi)
  veresiyeDoldur(db, { shopId, muhurle }, simdi)
  toptanciDoldur(db, { shopId, muhurle }, simdi)
  rehberDoldur(db, { bizim: ag.bizim, komsular: [ag.komsu, ...ag.digerleri] }, simdi)
  wipeAll(anahtarlar)
  return { sahipId, personelId, isletmeId: shopId, telefon }
}

function komsuKur(db: Veritabani, { phone, ...isletme }: typeof KOMSU, simdi: number) {
  const userId = kullaniciKur(db, { phone }, simdi)
  return { userId, shopId: isletmeKur(db, { sahipId: userId, ...isletme }, simdi) }
}
