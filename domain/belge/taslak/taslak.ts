import { type FaturaFormu, faturaDuzelt, faturaGirdisi } from '../../fatura/duzeltme'
import { FATURA_ALANLARI, type Fatura, type InvoiceCheck } from '../../fatura/fatura'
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
  /** The phone that is sold isn't in stock, or nobody can read there which one it is. */
  yeniCihaz: boolean
  /** Its entry in stock, where this phone can't open the record. */
  kapaliKayit: Pick<StockDevice, 'id' | 'imeiBidx'> | null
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
  /** The IMEI that was looked up last, also while that is being done again. */
  sorulan: string | null
  cihaz: CihazFormu
  kontrol: Partial<Record<AlimMaddesi, boolean>>
  fatura: BelgeFaturasi | null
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
  /** Whom or what the customer has given each of these for; null where the form didn't tell that yet. */
  verilen: Readonly<
    Partial<Record<'aydinlatma' | 'kimlik' | 'personel' | 'beyan' | 'imza', string | null>>
  >
}

export interface BelgeFaturasi {
  karekod: Fatura
  /** What the tax authority said of it. */
  gib: GibIsareti | null
  /** How somebody is just correcting it. */
  yazilan?: FaturaFormu
}

export type GibIsareti = Extract<InvoiceCheck, `gib_${string}`>

export function bosTaslak(tur: IslemYonu): Taslak {
  return {
    tur,
    stok: null,
    stokCihaz: null,
    yeniCihaz: false,
    kapaliKayit: null,
    okunan: null,
    kisi: BOS_KISI,
    aydinlatma: false,
    kimlikRiza: false,
    kimlikFoto: null,
    imei: null,
    sorulan: null,
    cihaz: BOS_CIHAZ,
    kontrol: {},
    fatura: null,
    fiyat: '',
    oneri: null,
    fotolar: FOTO_ACILARI.map(() => null),
    beyan: false,
    personel: false,
    imza: null,
    verilen: {},
  }
}

/** Takes over a finished IMEI check, or its end; `simdi` is the time of a new lookup. */
export function imeiUygula(taslak: Taslak, sonuc: ImeiCheckResult | null, simdi: number): Taslak {
  const { imei: onceki } = taslak
  // A later answer of the register or a tick doesn't make the lookup any younger.
  if (sonuc && onceki?.lookup.lookupId === sonuc.lookup.lookupId) {
    return { ...taslak, imei: { ...sonuc, zaman: onceki.zaman } }
  }
  const cihaz = tahminsizCihaz(taslak, sonuc)
  if (!sonuc) return onceki ? { ...taslak, imei: null, cihaz } : taslak

  const { sorulan, kontrol } = taslak
  const yeni = {
    ...taslak,
    imei: { ...sonuc, zaman: simdi },
    sorulan: sonuc.imei1,
    // Nobody has seen yet that the next phone is signed out of its accounts.
    kontrol: sorulan && sorulan !== sonuc.imei1 ? {} : kontrol,
    cihaz,
  }
  const { tac } = sonuc.lookup
  if (!tac?.brand || cihaz.katalog || cihaz.marka || cihaz.model) return yeni
  return { ...yeni, cihaz: { ...cihaz, marka: tac.brand, model: tac.model ?? '' } }
}

/** The type code with which an IMEI begins: phones of one model share it. */
export const tacKodu = ({ imei1 }: Pick<CihazImeileri, 'imei1'>) => imei1.slice(0, 8)

/** The model was chosen before the IMEI was corrected, and is not the one that the new IMEI tells of. */
export function modelUymaz(taslak: Pick<Taslak, 'imei' | 'cihaz'>): boolean {
  const { imei, cihaz } = taslak
  const { katalog, modelTac } = cihaz
  const tac = imei?.lookup.tac
  if (!katalog || !imei || !tac?.model || modelTac === tacKodu(imei)) return false
  return katla(markaModel(katalog)) !== katla(markaModel(tac))
}

/** What the last IMEI, or a cancelled document, told of the phone says nothing of the next one. */
function tahminsizCihaz({ imei, cihaz }: Taslak, yeni: CihazImeileri | null): CihazFormu {
  const { katalog, modelTac } = cihaz
  if (yeni && !katalog && modelTac && modelTac !== tacKodu(yeni)) {
    return { ...cihaz, marka: '', model: '', hafiza: '', modelTac: null }
  }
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

/** Takes over how the invoice was corrected, as soon as that can be read. */
export function yazilanFatura(fatura: BelgeFaturasi): BelgeFaturasi {
  const { karekod, gib, yazilan } = fatura
  if (!yazilan) return fatura
  const girdi = faturaGirdisi(karekod)
  if (FATURA_ALANLARI.every((alan) => girdi[alan] === yazilan[alan])) return { karekod, gib }
  const duzeltme = faturaDuzelt(karekod, yazilan)
  return duzeltme.ok ? { karekod: duzeltme.fatura, gib: null } : fatura
}

export function faturaSonucu({ fatura }: Pick<Taslak, 'fatura'>): InvoiceCheck {
  return fatura ? (fatura.gib ?? 'format_only') : 'none'
}
