import type { TlTutar } from '../temel/bicim'
import { tlSayi, tlYaz } from '../temel/para'

// The commission table of a month: what an operator pays for each unit, and what of it goes to the
// one who sold it.

interface PrimSatiri {
  dukkan: string
  /** Empty for nothing. */
  personel: string
}

/** Once `sonra` units of a month are sold, each further one earns these amounts. */
export interface Kademe extends PrimSatiri {
  sonra: string
}

/** A row of the table. */
export interface HatPrimSatiri {
  operatorId: string
  kindId: string
  shopTry: TlTutar
  staffTry: TlTutar | null
  tiers: { afterQty: number; shopTry: TlTutar; staffTry: TlTutar | null }[] | null
}

export const KADEME_EN_COK = 5
const EN_COK_ESIK = 10_000

export function primSatiriHatasi(dukkan: string, personel: string): string | null {
  const prim = tlSayi(dukkan)
  if (!prim) return 'Prim tutarını yazın.'
  const pay = tlSayi(personel.trim() || '0')
  if (!pay) return 'Personel payını yazın.'
  return pay.gt(prim) ? 'Personel payı primden büyük olamaz.' : null
}

const esikOku = (sonra: string) => (/^\d+$/.test(sonra.trim()) ? Number(sonra) : 0)

/** The first thing that is wrong with a row's steps. */
export function kademeHatasi(kademeler: readonly Kademe[]): string | null {
  if (kademeler.length > KADEME_EN_COK) return `En çok ${KADEME_EN_COK} kademe olur.`
  const esikler = new Set<number>()
  for (const { sonra, dukkan, personel } of kademeler) {
    const esik = esikOku(sonra)
    if (esik < 1 || esik > EN_COK_ESIK) return 'Kademe eşiği 1 ile 10.000 arası tam sayı olmalı.'
    if (esikler.has(esik)) return `${esik} adet eşiği iki kez yazılmış.`
    esikler.add(esik)
    const hata = primSatiriHatasi(dukkan, personel)
    if (hata) return `${esik} adetten sonra: ${hata}`
  }
  return null
}

// --- The table as it is typed

export interface PrimGirisi extends PrimSatiri {
  kademeler: readonly Kademe[]
}

export const BOS_PRIM: PrimGirisi = { dukkan: '', personel: '', kademeler: [] }

/** An amount for an edit field: "25", "12,50". */
export const yazilacakTutar = (tutar: TlTutar | null): string =>
  (tutar ?? '0').replace('.', ',').replace(/,00$/, '')

/** Rows stand under their operator and kind. */
export const primAnahtari = (operatorId: string, kindId: string) => `${operatorId}:${kindId}`

type PrimGirisleri = Readonly<Record<string, PrimGirisi>>

export function primGirisleri(satirlar: readonly HatPrimSatiri[]): PrimGirisleri {
  const giris = ({ shopTry, staffTry }: Pick<HatPrimSatiri, 'shopTry' | 'staffTry'>) => ({
    dukkan: yazilacakTutar(shopTry),
    personel: yazilacakTutar(staffTry),
  })
  return Object.fromEntries(
    satirlar.map((satir) => [
      primAnahtari(satir.operatorId, satir.kindId),
      {
        ...giris(satir),
        kademeler: (satir.tiers ?? []).map((kademe) => ({
          sonra: String(kademe.afterQty),
          ...giris(kademe),
        })),
      },
    ]),
  )
}

/** The next step as it is offered: five units on from the last one. */
export function yeniKademe(kademeler: readonly Kademe[]): Kademe {
  const sonuncu = kademeler.at(-1)
  return {
    sonra: String(sonuncu ? (Number(sonuncu.sonra) || 5) + 5 : 10),
    dukkan: '',
    personel: '',
  }
}

const bosMu = ({ dukkan, personel, kademeler }: PrimGirisi) =>
  !dukkan.trim() && !personel.trim() && !kademeler.length

const tutarlari = ({ dukkan, personel }: PrimSatiri) => ({
  shopTry: tlYaz(tlSayi(dukkan) ?? 0),
  staffTry: tlYaz(tlSayi(personel) ?? 0),
})

/** Null for an entry that was emptied. */
function satirYaz(anahtar: string, giris: PrimGirisi): HatPrimSatiri | null {
  if (bosMu(giris)) return null
  const { kademeler, ...prim } = giris
  const [operatorId = '', kindId = ''] = anahtar.split(':')
  const tiers = kademeler.map((kademe) => ({
    afterQty: esikOku(kademe.sonra),
    ...tutarlari(kademe),
  }))
  return { operatorId, kindId, ...tutarlari(prim), tiers }
}

function girisHatasi(giris: PrimGirisi): string | null {
  if (bosMu(giris)) return null
  return primSatiriHatasi(giris.dukkan, giris.personel) ?? kademeHatasi(giris.kademeler)
}

/** What was typed in the cells of each row, of which its steps are one. */
export type PrimYazilari = Readonly<Record<string, Partial<PrimGirisi>>>

interface YazilanTablo {
  /** What is wrong with typed rows stands under their keys. */
  hatalar: Readonly<Record<string, string>>
  /** The whole table, as it is saved. */
  satirlar: HatPrimSatiri[]
}

/**
 * The table with what was typed in it. A wrong entry that nobody sees any more, because its operator or kind has been
 * closed, changes nothing: it would stop the table for good.
 */
export function primTablosu(
  kayitli: readonly HatPrimSatiri[],
  yazilanlar: PrimYazilari,
  gorunenler: readonly string[],
): YazilanTablo {
  const girisler: Record<string, PrimGirisi> = { ...primGirisleri(kayitli) }
  const hatalar: Record<string, string> = {}
  for (const [anahtar, yazilan] of Object.entries(yazilanlar)) {
    const giris = { ...BOS_PRIM, ...girisler[anahtar], ...yazilan }
    const hata = girisHatasi(giris)
    if (!hata) girisler[anahtar] = giris
    else if (gorunenler.includes(anahtar)) hatalar[anahtar] = hata
  }
  const satirlar = Object.entries(girisler).flatMap(
    ([anahtar, giris]) => satirYaz(anahtar, giris) ?? [],
  )
  return { hatalar, satirlar }
}
