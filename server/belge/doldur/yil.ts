import { bugun, gunKaydir } from '@/domain'
import { rastgele } from '../../rastgele'
import type { Veritabani } from '../../veritabani'
import { DAKIKA, SAAT } from '../../zaman'
import { garantiVer } from '../garanti'
import { type Kagit, kagitBul } from '../kagit'
import { elleEklenenler } from './elleEklenenler'
import { type BelgeDukkani, belgeKatibi, type Gelis } from './katip'
import { ornekKisi } from './kisiler'
import { type KullanilmisTelefon, kullanilmisTelefon, ticariTelefonlar } from './telefonlar'

export interface BelgeGecmisi extends BelgeDukkani {
  sahipId: string
  /** Who sells beside the owner. */
  personelId: string
}

const GUN_SAYISI = 365
/** From Sunday on. */
const HAFTA = [0.4, 0.9, 0.8, 0.9, 1, 1.2, 1.5]
const TOPLU_ARASI = 75
/** Phones on hand, between which trade goes on. */
const EN_AZ = 9
const EN_COK = 26
const PDFSIZ_SON = 2

/** A year of buying and selling, with a market to do it on. */
export function belgeDoldur(
  db: Veritabani,
  { sahipId, personelId, ...dukkan }: BelgeGecmisi,
  simdi: number,
): void {
  const sans = rastgele('belgeler')
  const katip = belgeKatibi(db, dukkan)
  const telefonlar = ticariTelefonlar(db)
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const eldekiler: KullanilmisTelefon[] = []

  function gelenTelefon(an: number): KullanilmisTelefon {
    const telefon = kullanilmisTelefon(db, sec(telefonlar), { sans, an })
    return sans() < 0.6 ? telefon : { ...telefon, fotolar: [] }
  }
  const stogaKoy = (telefon: KullanilmisTelefon, deviceId: string | undefined) => {
    eldekiler.push({ ...telefon, deviceId, fotolar: [] })
  }
  function gidenTelefon(): KullanilmisTelefon {
    const [giden] = eldekiler.splice(Math.floor(sans() * eldekiler.length), 1)
    if (!giden) throw new Error('Nothing left to sell')
    return { ...giden, fiyat: giden.satisFiyati }
  }
  const gelis = (an: number): Gelis => ({
    kisi: ornekKisi(sans),
    userId: sans() < 0.5 ? personelId : sahipId,
    an,
    kimlikFotolu: sans() < 0.15,
  })

  function al(an: number): void {
    const [telefon, gelen] = [gelenTelefon(an), gelis(an)]
    const { docId, deviceId } = katip.kes('purchase', telefon, gelen)
    stogaKoy(telefon, deviceId)
    if (sans() < 0.05) {
      const iptal = { ...gelen, an: an + 4 * DAKIKA, reason: 'Adres yanlış yazılmış' }
      katip.iptal(docId, iptal)
      katip.kes('purchase', telefon, { ...gelen, an: an + 9 * DAKIKA, replaces: docId })
    }
  }

  function sat(an: number): void {
    const [telefon, gelen] = [gidenTelefon(), gelis(an)]
    const { docId } = katip.kes('sale', telefon, gelen)
    if (sans() < 0.03) {
      katip.iptal(docId, { ...gelen, an: an + 12 * DAKIKA, reason: 'Müşteri vazgeçti' })
      eldekiler.push(telefon)
    } else if (sans() < 0.4) {
      const kagit = kagitBul(db, { shopId: dukkan.shopId, id: docId, tur: 'belge' })
      garantiVer(db, kagit, sec([30, 90, 90, 180, 365]))
    }
  }

  function takasEt(an: number): void {
    const verilen = gelenTelefon(an)
    const { deviceId } = katip.takas(verilen, gidenTelefon(), gelis(an))
    stogaKoy(verilen, deviceId)
  }

  function topluAl(an: number): void {
    const gelenler = Array.from({ length: 3 + Math.floor(sans() * 4) }, () => gelenTelefon(an))
    const { lines } = katip.toplu('purchase', gelenler, gelis(an))
    gelenler.forEach((telefon, sira) => {
      stogaKoy(telefon, lines[sira]?.deviceId)
    })
  }

  function isYap(an: number): void {
    const zar = sans()
    if (eldekiler.length < EN_AZ || (zar < 0.42 && eldekiler.length < EN_COK)) al(an)
    else if (zar < 0.92) sat(an)
    else takasEt(an)
  }

  db.islem(() => {
    for (let once = GUN_SAYISI; once >= 0; once--) {
      const gun = gunKaydir(bugun(simdi), -once)
      const acilis = Date.parse(`${gun}T09:30:00+03:00`)
      const yogunluk = HAFTA[new Date(gun).getUTCDay()] ?? 1
      const adet = Math.floor(yogunluk * (0.8 + 2.4 * sans()))
      if (once % TOPLU_ARASI === 40) topluAl(acilis - SAAT)
      if (once % TOPLU_ARASI === 10) {
        katip.toplu('sale', [gidenTelefon(), gidenTelefon()], gelis(acilis - SAAT))
      }
      for (let sira = 0; sira < adet; sira++) {
        // Far enough apart for a document to be cancelled and written anew before the next one.
        const an = acilis + Math.floor(((sira + 0.7 * sans()) * 10 * SAAT) / adet)
        if (an < simdi - 15 * DAKIKA) isYap(an)
      }
    }
    elleEklenenler(db, dukkan, simdi)
    // The last ones still wait for theirs.
    const kagitlar = gecerliKagitlar(db, dukkan.shopId)
    for (const kagit of kagitlar.slice(0, -PDFSIZ_SON)) katip.pdfEkle(kagit)
  })
}

/** The oldest first. */
export const gecerliKagitlar = (db: Veritabani, shopId: string) =>
  db.hepsi<Kagit>(
    `SELECT * FROM trade_papers WHERE shopId = ? AND status = 'issued' ORDER BY createdAt`,
    shopId,
  )
