import type { Fatura, InvoiceCheck } from '../../fatura/fatura'
import type { IslemYonu, OneriYaniti } from '../../fiyat/cevaplar'
import type { ImeiReading } from '../../imei/imeiOku'
import type { CihazImeileri, ImeiCheckResult } from '../../imei/kontrolSonucu'
import { markaModel } from '../../imei/markaModel'
import { katla } from '../../temel/arama'
import type { StockDevice } from '../cevaplar'
import type { AlimMaddesi } from '../etiketler'
import type { TradeDevice } from '../icerik'
import { BOS_CIHAZ, type CihazFormu } from './cihazFormu'
import { BOS_KISI, type KisiFormu } from './kisi'

// A document on its way, as the wizard's steps fill it in.

/** Photos of the phone, each with a place of its own in `fotolar`. */
export const FOTO_ACILARI = ['Ön', 'Arka', 'Sol yan', 'Sağ yan'] as const

export interface Taslak {
  tur: IslemYonu
  /** The phone in stock that is sold, and its opened record. */
  stok: StockDevice | null
  stokCihaz: TradeDevice | null
  /** The phone that is sold isn't in stock. */
  yeniCihaz: boolean
  /** What a scan or another screen has told of the phone. */
  okunan: CihazImeileri | null
  kisi: KisiFormu
  /** The person was shown how the shop treats personal data. */
  aydinlatma: boolean
  kimlikRiza: boolean
  /** This and all other pictures are addresses. */
  kimlikFoto: string | null
  /** With the moment of the lookup, in milliseconds. */
  imei: (ImeiCheckResult & { zaman: number }) | null
  cihaz: CihazFormu
  kontrol: Partial<Record<AlimMaddesi, boolean>>
  /** The invoice, and what the tax authority said of it. */
  fatura: { karekod: Fatura; gib: GibIsareti | null } | null
  /** As typed. */
  fiyat: string
  /** The latest answer, which may be that there is no price. */
  oneri: OneriYaniti | null
  fotolar: (string | null)[]
  /** The seller's or buyer's declaration was accepted. */
  beyan: boolean
  /** Who issues the document has seen the ID card. */
  personel: boolean
  imza: string | null
}

export type GibIsareti = Extract<InvoiceCheck, `gib_${string}`>

export function bosTaslak(tur: IslemYonu): Taslak {
  return {
    tur,
    stok: null,
    stokCihaz: null,
    yeniCihaz: false,
    okunan: null,
    kisi: BOS_KISI,
    aydinlatma: false,
    kimlikRiza: false,
    kimlikFoto: null,
    imei: null,
    cihaz: BOS_CIHAZ,
    kontrol: {},
    fatura: null,
    fiyat: '',
    oneri: null,
    fotolar: FOTO_ACILARI.map(() => null),
    beyan: false,
    personel: false,
    imza: null,
  }
}

/** Takes over a finished IMEI check, or its end; `simdi` is the time of a new lookup. */
export function imeiUygula(taslak: Taslak, sonuc: ImeiCheckResult | null, simdi: number): Taslak {
  const { imei: onceki } = taslak
  // A later answer of the register or a tick doesn't make the lookup any younger.
  if (sonuc && onceki?.lookup.lookupId === sonuc.lookup.lookupId) {
    return { ...taslak, imei: { ...sonuc, zaman: onceki.zaman } }
  }
  const cihaz = tahminsizCihaz(taslak)
  if (!sonuc) return onceki ? { ...taslak, imei: null, cihaz } : taslak

  const imei = { ...sonuc, zaman: simdi }
  const { tac } = sonuc.lookup
  if (!tac?.brand || cihaz.katalog || cihaz.marka || cihaz.model) return { ...taslak, imei, cihaz }
  return { ...taslak, imei, cihaz: { ...cihaz, marka: tac.brand, model: tac.model ?? '' } }
}

/** The type code with which the draft's IMEI begins. */
export const taslakTac = ({ imei }: Pick<Taslak, 'imei'>) => imei?.imei1.slice(0, 8) ?? null

/** The model was chosen before the IMEI was corrected, and is not the one that the new IMEI tells of. */
export function modelUymaz(taslak: Pick<Taslak, 'imei' | 'cihaz'>): boolean {
  const { katalog, katalogTac } = taslak.cihaz
  const tac = taslak.imei?.lookup.tac
  if (!katalog || !tac?.model || katalogTac === taslakTac(taslak)) return false
  return katla(markaModel(katalog)) !== katla(markaModel(tac))
}

/** What the last IMEI told of the phone says nothing of the next one. */
function tahminsizCihaz({ imei, cihaz }: Taslak): CihazFormu {
  const tac = imei?.lookup.tac
  const tahmin = tac?.brand && cihaz.marka === tac.brand && cihaz.model === (tac.model ?? '')
  return tahmin ? { ...cihaz, marka: '', model: '' } : cihaz
}

/** A phone in stock and its opened record; null where this phone can't open it. */
export interface StokKaydi {
  s: StockDevice
  c: TradeDevice | null
}

export function stoktaBul<Kayit extends Pick<StokKaydi, 'c'>>(
  stok: readonly Kayit[],
  { imei1, imei2 }: Pick<ImeiReading, 'imei1' | 'imei2'>,
): Kayit | null {
  const arananlar = [imei1, imei2].filter(Boolean)
  const ayniCihaz = ({ c }: Kayit) =>
    c !== null && (arananlar.includes(c.imei1) || arananlar.includes(c.imei2))
  return stok.find(ayniCihaz) ?? null
}

export function faturaSonucu({ fatura }: Pick<Taslak, 'fatura'>): InvoiceCheck {
  return fatura ? (fatura.gib ?? 'format_only') : 'none'
}
