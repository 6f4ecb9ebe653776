import {
  type CosmeticGrade,
  type DeviceKind,
  kozmetikHarfi,
  type ManualRegistration,
  type ReplacedPart,
  type WarrantyType,
} from '../../fiyat/cihazDurumu'
import { markaModel } from '../../imei/markaModel'
import type { CatalogEntry, HafizaliModel } from '../../katalog/cevaplar'
import { katla } from '../../temel/arama'

// The phone as the shop describes it. Numbers stay as typed; null means that nobody has said.

export interface CihazFormu {
  /** Chosen from the catalog; the three typed fields below then don't count. */
  katalog: Pick<CatalogEntry, 'id' | 'brand' | 'model' | 'storageGb'> | null
  /** The type code of the IMEI that it was chosen for, or that a cancelled document names with the model. */
  modelTac: string | null
  marka: string
  model: string
  hafiza: string
  renk: string
  turu: DeviceKind
  pil: string
  ekran: number | null
  govde: number | null
  ekranKirik: boolean
  camKirik: boolean
  /** Follows from the scores. */
  kozmetik: CosmeticGrade | null
  garantiTur: WarrantyType
  garantiAy: string
  kutu: boolean | null
  fatura: boolean | null
  faceid: boolean | null
  kamera: boolean | null
  parcalar: ReplacedPart[]
  /** Counts only while the register hasn't been asked. */
  kayit: ManualRegistration | null
  not: string
}

export const BOS_CIHAZ: Readonly<CihazFormu> = {
  katalog: null,
  modelTac: null,
  marka: '',
  model: '',
  hafiza: '',
  renk: '',
  turu: 'used',
  pil: '',
  ekran: null,
  govde: null,
  ekranKirik: false,
  camKirik: false,
  kozmetik: null,
  garantiTur: 'unknown',
  garantiAy: '',
  kutu: null,
  fatura: null,
  faceid: null,
  kamera: null,
  parcalar: [],
  kayit: null,
  not: '',
}

/** The warranty that a phone of each kind begins with. */
const TUR_GARANTISI: Record<DeviceKind, Pick<CihazFormu, 'garantiTur' | 'garantiAy'>> = {
  used: { garantiTur: 'unknown', garantiAy: '' },
  new_af: { garantiTur: 'tr_official', garantiAy: '24' },
  new_mf: { garantiTur: 'importer', garantiAy: '24' },
}

/** Every change of the form goes through here, so that warranty and grade follow. */
export function cihazUygula(cihaz: CihazFormu, degisen: Partial<CihazFormu>): CihazFormu {
  const turu = degisen.turu ?? cihaz.turu
  const yeni = { ...cihaz, ...degisen, ...(turu !== cihaz.turu && TUR_GARANTISI[turu]) }
  const { ekran, govde, ekranKirik, camKirik } = yeni
  if (turu !== 'used') return { ...yeni, kozmetik: 'A' }
  if (ekran !== null && govde !== null) {
    return { ...yeni, kozmetik: kozmetikHarfi(ekran, govde, ekranKirik || camKirik) }
  }
  const puanlandi = 'ekran' in degisen || 'govde' in degisen || 'turu' in degisen
  return puanlandi ? { ...yeni, kozmetik: null } : yeni
}

// --- What was typed. Empty is null, and what can't be read is "hata".

export type YazilanSayi = number | null | 'hata'

const EN_COK_GB = 4096

/** "128", "256 gb" and "1 TB", in gigabytes. */
export function hafizaGb(yazilan: string): YazilanSayi {
  if (!yazilan.trim()) return null
  const [, sayi, birim = ''] = /^\s*(\d+)\s*(gb|tb)?\s*$/i.exec(yazilan) ?? []
  const gb = Number(sayi) * (birim.toLowerCase() === 'tb' ? 1024 : 1)
  return gb >= 1 && gb <= EN_COK_GB ? gb : 'hata'
}

export const pilSagligi = ({ pil }: CihazFormu) => tamSayi(pil, 100)

export const garantiAyi = ({ garantiAy }: CihazFormu) => tamSayi(garantiAy, 60)

function tamSayi(yazilan: string, enCok: number): YazilanSayi {
  const metin = yazilan.trim()
  if (!metin) return null
  return /^\d+$/.test(metin) && Number(metin) <= enCok ? Number(metin) : 'hata'
}

/** The catalog's row that a typed phone must be; null while it could be another. */
export function katalogSatiri<Satir extends HafizaliModel>(
  satirlar: readonly Satir[],
  { marka, model, hafiza }: Pick<CihazFormu, 'marka' | 'model' | 'hafiza'>,
): Satir | null {
  const ad = katla(markaModel({ brand: marka, model }))
  const gb = hafizaGb(hafiza)
  const adaylar = satirlar.filter(
    (satir) => katla(markaModel(satir)) === ad && (gb === null || gb === satir.storageGb),
  )
  return adaylar.length === 1 ? (adaylar[0] ?? null) : null
}
