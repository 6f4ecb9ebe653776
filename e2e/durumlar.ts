import {
  agDoldur,
  anahtarlariAc,
  belgeOrnekleri,
  isletmeKur,
  isletmeMuhru,
  kullaniciKur,
  modulAyarla,
  pazarDoldur,
  type RehberOrnegi,
  rehberOrnekleri,
  servisOrnekleri,
  sifrelemeKur,
  stokDoldur,
  type TelefonKaydi,
  telefonKur,
  uyeEkle,
  type Veritabani,
  veritabaniKur,
} from '@/server'
import { ornekDukkanKur } from '@/server/ornek'

export interface Durum {
  /** Who is signed in on the journey's own phone. */
  giren?: string
  sahipId: string
  personelId: string
  isletmeId: string
  /** The words on the owner's card, once the shop's records are sealed. */
  kelimeler?: readonly string[]
  /** What the owner's phone has stored that opens them, for `depoyaKoy`. */
  depo?: Record<string, string>
  /** The same for the staff member's phone. */
  personelDeposu?: Record<string, string>
  /** A customer who follows repairs of the shop, or has a favourite in the directory. */
  musteriId?: string
  /** The places that `REHBER_ORNEKLERI` names, by id. */
  yerler?: Record<RehberOrnegi, string>
  /** A verified shop of another province. */
  komsu?: Pick<Durum, 'sahipId' | 'isletmeId'>
}

export const SAHIP_TELEFONU = '+905321112233'
const PERSONEL_TELEFONU = '+905324445566'

function dukkan(db: Veritabani, simdi: number): Durum {
  veritabaniKur(db, simdi)
  const sahipId = kullaniciKur(db, { phone: SAHIP_TELEFONU, name: 'Elif Kaya' }, simdi)
  const personelId = kullaniciKur(db, { phone: PERSONEL_TELEFONU, name: 'Can Demir' }, simdi)
  const isletmeId = isletmeKur(
    db,
    { sahipId, name: 'Kaya İletişim', moduller: ['stock', 'daily'] },
    simdi,
  )
  uyeEkle(db, { shopId: isletmeId, userId: personelId, role: 'staff', canReport: false }, simdi)
  return { sahipId, personelId, isletmeId }
}

function pazar(db: Veritabani, simdi: number): Durum {
  const durum = dukkan(db, simdi)
  modulAyarla(db, durum.isletmeId, 'pricing', true)
  pazarDoldur(db, 'taninan', simdi)
  return durum
}

/** What a phone that holds the shop's key has stored. */
const telefonDeposu = ({ ad, deger }: TelefonKaydi) => ({
  [`kati:${ad}`]: deger,
  'vr.dizin': JSON.stringify([ad]),
})

function ekip(db: Veritabani, simdi: number) {
  const durum = dukkan(db, simdi)
  const { isletmeId, sahipId, personelId } = durum
  const { kelimeler, telefon } = sifrelemeKur(db, { isletmeId, kullaniciId: sahipId }, simdi)
  const personel = { isletmeId, kullaniciId: personelId, onaylayan: telefon }
  return {
    ...durum,
    giren: sahipId,
    kelimeler,
    telefon,
    depo: telefonDeposu(telefon),
    personelDeposu: telefonDeposu(telefonKur(db, personel, simdi)),
  }
}

function ag(db: Veritabani, simdi: number) {
  const durum = ekip(db, simdi)
  pazarDoldur(db, 'taninan', simdi)
  const sahipId = kullaniciKur(db, { phone: '+905337778899', name: 'Ada Yıldız' }, simdi)
  const isletmeId = isletmeKur(db, { sahipId, name: 'Ada İletişim', city: 'Bursa' }, simdi)
  const bizim = { shopId: durum.isletmeId, userId: durum.sahipId }
  agDoldur(db, { bizim, komsu: { shopId: isletmeId, userId: sahipId } }, simdi)
  return { ...durum, komsu: { sahipId, isletmeId } }
}

function belge(db: Veritabani, simdi: number) {
  const { telefon, ...durum } = ag(db, simdi)
  const { isletmeId: shopId, sahipId, personelId } = durum
  const muhur = isletmeMuhru(anahtarlariAc(db, telefon))
  belgeOrnekleri(db, { shopId, sahipId, personelId, muhur }, simdi)
  return { durum, muhur }
}

function servis(db: Veritabani, simdi: number): Durum {
  const { durum, muhur } = belge(db, simdi)
  const { isletmeId: shopId, personelId: ustaId } = durum
  for (const modul of ['service', 'repair']) modulAyarla(db, shopId, modul, true)
  return { ...durum, ...servisOrnekleri(db, { shopId, ustaId, muhur }, simdi) }
}

function rehber(db: Veritabani, simdi: number): Durum {
  const durum = dukkan(db, simdi)
  modulAyarla(db, durum.isletmeId, 'directory', true)
  const sahipId = kullaniciKur(db, { phone: '+905337778899', name: 'Ada Yıldız' }, simdi)
  const komsu = { sahipId, isletmeId: isletmeKur(db, { sahipId, name: 'Ada Telefon' }, simdi) }
  return { ...durum, komsu, ...rehberOrnekleri(db, { bizim: durum, komsu }, simdi) }
}

/** The states that journeys start from. The shop is there in all of them. */
export const DURUMLAR = {
  /** Nobody is signed in. */
  misafir: (db: Veritabani, simdi: number): Durum => dukkan(db, simdi),
  /** The owner of one shop. */
  sahip: (db: Veritabani, simdi: number): Durum => {
    const durum = dukkan(db, simdi)
    return { ...durum, giren: durum.sahipId }
  },
  /** The owner and a staff member, each with a phone that may open the shop's records. */
  ekip: (db: Veritabani, simdi: number): Durum => ekip(db, simdi),
  /** The same team with full shelves. */
  stok: (db: Veritabani, simdi: number): Durum => {
    const durum = ekip(db, simdi)
    stokDoldur(db, { shopId: durum.isletmeId, userId: durum.sahipId }, simdi)
    return durum
  },
  /** The same team with a year of the IMEI network; `AG_IMEILERI` names its phones. */
  ag: (db: Veritabani, simdi: number): Durum => ag(db, simdi),
  /** The same again with a few trade documents; `BELGE_IMEILERI` names their phones. */
  belge: (db: Veritabani, simdi: number): Durum => belge(db, simdi).durum,
  /** The same again with a repair in each status; `SERVIS_ORNEKLERI` names them. */
  servis: (db: Veritabani, simdi: number): Durum => servis(db, simdi),
  /** The same repairs, and nobody is signed in. */
  takip: (db: Veritabani, simdi: number): Durum => ({ ...servis(db, simdi), giren: undefined }),
  /** Nobody is signed in; the phones that everybody knows have their market prices. */
  pazar: (db: Veritabani, simdi: number): Durum => pazar(db, simdi),
  /** The same market, and the owner of a shop that has the price module. */
  pazarDukkani: (db: Veritabani, simdi: number): Durum => {
    const durum = pazar(db, simdi)
    return { ...durum, giren: durum.sahipId }
  },
  /** The demonstration shop, with a year of every trade, and its owner. */
  ornek: (db: Veritabani, simdi: number): Durum => {
    const { telefon, ...durum } = ornekDukkanKur(db, simdi)
    return { ...durum, giren: durum.sahipId, depo: telefonDeposu(telefon) }
  },
  /** Nobody is signed in; a small directory around `REHBER_KONUMU`. */
  rehber: (db: Veritabani, simdi: number): Durum => rehber(db, simdi),
  /** The same directory, and the owner of a shop that advertises in it. */
  rehberSahibi: (db: Veritabani, simdi: number): Durum => {
    const durum = rehber(db, simdi)
    return { ...durum, giren: durum.sahipId }
  },
}

export type DurumAdi = keyof typeof DURUMLAR
