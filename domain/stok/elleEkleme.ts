import type { TradeDevice } from '../belge/icerik'
import type { CihazFormu } from '../belge/taslak/cihazFormu'
import type { DeviceKind } from '../fiyat/cihazDurumu'
import type { CihazImeileri } from '../imei/kontrolSonucu'
import { parseDateTr, type TlTutar, todayIstanbul } from '../temel/bicim'
import { normalizeTrMobile } from '../temel/iletisim'
import { parsePriceTry } from '../temel/para'

// A phone that the shop has without a purchase document, as it is entered by hand.

export interface ElleFormu
  extends Pick<
    CihazFormu,
    | 'katalog'
    | 'marka'
    | 'model'
    | 'hafiza'
    | 'renk'
    | 'turu'
    | 'pil'
    | 'ekran'
    | 'govde'
    | 'ekranKirik'
    | 'camKirik'
    | 'not'
  > {
  /** Whom the shop has it from. */
  kimden: string
  telefon: string
  fiyat: string
  /** "17.03.2026" */
  tarih: string
}

export const BOS_ELLE_FORMU: Omit<ElleFormu, 'tarih'> = {
  katalog: null,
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
  not: '',
  kimden: '',
  telefon: '',
  fiyat: '',
}

/** Chosen from the catalog, or typed where that lacks it. */
export const modeliBelli = ({ katalog, marka, model }: ElleFormu): boolean =>
  katalog !== null || (marka.trim().length >= 2 && model.trim() !== '')

type Denetlenen = 'fiyat' | 'tarih' | 'pil' | 'telefon'

export function elleHatalari(
  { fiyat, tarih, pil, telefon, turu }: ElleFormu,
  bugun: string,
): Partial<Record<Denetlenen, string>> {
  const gun = parseDateTr(tarih)
  const tarihHatasi = gun ? gun > bugun && 'Gelecek tarih olmaz.' : 'Tarihi gg.aa.yyyy yazın.'
  return {
    ...(fiyat.trim() && !parsePriceTry(fiyat) && { fiyat: 'Tutarı rakamla yazın (ör. 15.000).' }),
    ...(tarihHatasi && { tarih: tarihHatasi }),
    ...(turu === 'used' && pil && !PIL.test(pil) && { pil: 'Pil sağlığı 0–100.' }),
    ...(telefon.trim() &&
      !normalizeTrMobile(telefon).ok && { telefon: 'Cep telefonu numarası geçersiz.' }),
  }
}

const PIL = /^(?:\d{1,2}|100)$/

/** What the server may read of the phone. */
interface ElleAlanlari {
  tac: string
  catalogId?: string
  priceTry?: TlTutar
  batteryHealth?: number
  deviceKind: DeviceKind
  screenScore?: number
  bodyScore?: number
  screenCracked?: boolean
  backGlassCracked?: boolean
  acquiredOn: string
}

/** The plain fields, and apart from them what is sealed. Call it with a form that has no errors. */
export function elleKaydi(form: ElleFormu, imeiler: CihazImeileri) {
  const { katalog, turu, pil, ekran, govde, kimden, telefon } = form
  const priceTry = parsePriceTry(form.fiyat)
  const numara = normalizeTrMobile(telefon)
  const alanlar: ElleAlanlari = {
    tac: imeiler.imei1.slice(0, 8),
    ...(katalog && { catalogId: katalog.id }),
    ...(priceTry && { priceTry }),
    deviceKind: turu,
    // What was entered of a used phone says nothing of a new one.
    ...(turu === 'used' && {
      ...(pil && { batteryHealth: Number(pil) }),
      ...(ekran !== null && { screenScore: ekran }),
      ...(govde !== null && { bodyScore: govde }),
      screenCracked: form.ekranKirik,
      backGlassCracked: form.camKirik,
    }),
    acquiredOn: parseDateTr(form.tarih) ?? todayIstanbul(),
  }
  const cihaz: TradeDevice = {
    ...imeiler,
    brand: katalog?.brand ?? form.marka.trim(),
    model: katalog?.model ?? form.model.trim(),
    storageGb: katalog?.storageGb ?? (Number(form.hafiza) || null),
    color: form.renk.trim() || null,
    notes: form.not.trim() || null,
    seller: kimden.trim()
      ? { fullName: kimden.trim(), phone: numara.ok ? numara.phone : null }
      : null,
  }
  return { alanlar, cihaz }
}
