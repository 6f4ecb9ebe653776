import { randomUUID } from 'node:crypto'
import {
  bugun,
  gunKaydir,
  type Party,
  SERVIS_ICERIK_SURUMU,
  SERVIS_TESLIM_SURUMU,
  type ServisDurumu,
  type ServisIcerigi,
  type ServisTeslimKaydi,
  type SmsMesajIcerigi,
  servisAad,
  servisFotoAad,
  servisKapali,
  servisTeslimAad,
  servisTeslimBayt,
  smsMesajAad,
  tlYaz,
} from '@/domain'
import { type IsletmeMuhru, muhurluDosyaYaz } from '../../anahtarlar'
import { kurBul } from '../../belge/doldur/katip'
import { imzaResmi } from '../../belge/doldur/resim'
import type { Veritabani } from '../../veritabani'
import { DAKIKA, iso } from '../../zaman'
import { type DurumGovdesi, durumDegistir } from '../durum'
import { fotoEkle, teslimKaydet } from '../ek'
import { kalemEkle } from '../kalem'
import { kayitAc } from '../kayit'
import type { OrnekTamir } from './tamirler'

export interface ServisDukkani {
  shopId: string
  muhur: IsletmeMuhru
}

/** A phone on the counter. */
export interface Gelen {
  cihaz: string
  /** What it is worth, in lira. */
  deger: number
  kisi: Pick<Party, 'fullName' | 'phone'>
  /** Who takes it in. */
  userId: string
  tamir: OrnekTamir
  an: number
  /** Days until it is promised. */
  soz?: number
  fotolar?: readonly Uint8Array[]
  icerik: Pick<ServisIcerigi, 'ariza'> & Partial<ServisIcerigi>
  /** The earlier repair under whose warranty it is free. */
  warrantyOf?: string
}

interface Gecis {
  status: ServisDurumu
  an: number
}

const DONUS_GUNU = 7
const gunSonu = (an: number, gun: number) => `${gunKaydir(bugun(an), gun)}T18:00:00+03:00`

/** Writes repairs at any time in the past, sealed and sent as the shop's phones do. */
export function servisKatibi(db: Veritabani, { shopId, muhur }: ServisDukkani) {
  const yukle = (yer: ReturnType<typeof servisFotoAad>, bayt: Uint8Array, an: number) =>
    muhurluDosyaYaz(db, shopId, muhur.dosyaMuhurle(yer, bayt), an)

  function ac(gelen: Gelen): string {
    const { cihaz, kisi, tamir, an, soz, fotolar = [], warrantyOf } = gelen
    const id = randomUUID()
    const icerik: ServisIcerigi = {
      v: SERVIS_ICERIK_SURUMU,
      musteri: { ad: kisi.fullName, telefon: kisi.phone },
      imei: null,
      sifre: null,
      aksesuar: null,
      not: tamir.not ?? null,
      ...(tamir.hal && { hal: [tamir.hal] }),
      ...gelen.icerik,
    }
    const govde = {
      id,
      deviceLabel: cihaz,
      ...muhur.muhurle(servisAad(shopId, id), icerik),
      ...(soz !== undefined && { promisedAt: gunSonu(an, soz) }),
      ...(warrantyOf
        ? { warrantyOf }
        : { priceEstimateTry: tlYaz(toplam(gelen)), usdTry: kurBul(db, an) }),
    }
    kayitAc(db, { shopId, userId: gelen.userId }, govde, () => iso(an))
    for (const foto of fotolar) {
      fotoEkle(db, { shopId, id }, yukle(servisFotoAad(shopId, id), foto, an))
    }
    return id
  }

  function kalemleriYaz(id: string, gelen: Gelen, an: number): void {
    for (const { ucret, maliyet, ...kalem } of kalemler(gelen)) {
      const unitPriceTry = tlYaz(gelen.warrantyOf ? 0 : ucret)
      const unitCostTry = maliyet === null ? null : tlYaz(maliyet)
      const govde = { ...kalem, qty: 1, unitPriceTry, unitCostTry, usdTry: kurBul(db, an) }
      kalemEkle(db, { shopId, id }, govde)
    }
  }

  /** The answer to what the shop's form asks for each status. */
  function gecisGovdesi(gelen: Gelen, { status, an }: Gecis): DurumGovdesi {
    switch (status) {
      case 'dis_serviste':
        return { status, outsideDueAt: gunSonu(an, DONUS_GUNU) }
      case 'hazir':
        return gelen.warrantyOf
          ? { status }
          : { status, priceFinalTry: tlYaz(toplam(gelen)), usdTry: kurBul(db, an) }
      case 'teslim_edildi':
        return { status, warrantyDays: 90 }
      case 'parca_bekliyor':
        return { status, note: 'Parça sipariş edildi, iki güne gelir.' }
      default:
        return { status }
    }
  }

  return {
    /** Takes a phone in and brings it as far as these steps lead. */
    yaz(gelen: Gelen, gecisler: readonly Gecis[], imzali = false): string {
      const id = ac(gelen)
      const yeri = { shopId, id, userId: gelen.userId }
      for (const gecis of gecisler) {
        const { status, an } = gecis
        // What it takes is known once somebody has looked at it.
        if (status === 'inceleniyor') kalemleriYaz(id, gelen, an)
        durumDegistir(db, yeri, gecisGovdesi(gelen, gecis), an)
        if (imzali && servisKapali(status)) {
          const imza = Buffer.from(imzaResmi(gelen.kisi.fullName)).toString('base64')
          const kayit: ServisTeslimKaydi = {
            v: SERVIS_TESLIM_SURUMU,
            alan: null,
            imza: `data:image/png;base64,${imza}`,
          }
          const dosya = yukle(servisTeslimAad(shopId, id), servisTeslimBayt(kayit), an)
          teslimKaydet(db, yeri, dosya, an + DAKIKA)
        }
      }
      return id
    },

    mesajYaz(
      ticketId: string,
      { an, failed, ...mesaj }: SmsMesajIcerigi & { an: number; failed: boolean },
    ): void {
      const id = randomUUID()
      const muhurlu = muhur.muhurle(smsMesajAad(shopId, id), mesaj)
      db.ekle('shop_messages', { id, shopId, ticketId, createdAt: iso(an), failed, ...muhurlu })
    },
  }
}

/** Parts and labour, as the shop charges them for this phone. */
function kalemler({ tamir: { parca, iscilik }, deger }: Pick<Gelen, 'tamir' | 'deger'>) {
  const isci = { kind: 'iscilik', label: iscilik.ad, ucret: iscilik.ucret, maliyet: null } as const
  if (!parca) return [isci]
  const ucret = Math.max(Math.round((deger * parca.pay) / 50) * 50, 250)
  return [{ kind: 'parca', label: parca.ad, ucret, maliyet: ucret * 0.6 } as const, isci]
}

const toplam = (gelen: Gelen) => kalemler(gelen).reduce((toplam, { ucret }) => toplam + ucret, 0)
