import type { OwnedPhoneBody } from '@/contract'
import { parseDateTr, TAM_LIRA_HATASI, tamLiraMi } from '@/domain'

/** As typed. */
export interface TelefonFormu {
  alis: string
  fiyat: string
  garanti: string
}

export type TelefonHatalari = Partial<Record<keyof TelefonFormu, string>>

export type TelefonBilgisi = Omit<OwnedPhoneBody, 'catalogId'>

const TARIH_YANLIS = 'Tarihi gg.aa.yyyy biçiminde yazın.'

/** What is sent of the form, or what is wrong with its fields. */
export function telefonFormu(
  { alis, fiyat, garanti }: TelefonFormu,
  bugun: string,
): { hatalar: TelefonHatalari; bilgi?: TelefonBilgisi } {
  const hatalar: TelefonHatalari = {}
  const purchasedOn = parseDateTr(alis)
  const warrantyUntil = garanti.trim() ? parseDateTr(garanti) : null

  if (!purchasedOn) hatalar.alis = TARIH_YANLIS
  else if (purchasedOn > bugun) hatalar.alis = 'Alış tarihi bugünden ileri olamaz.'
  if (garanti.trim() && !warrantyUntil) hatalar.garanti = TARIH_YANLIS
  else if (purchasedOn && warrantyUntil && warrantyUntil < purchasedOn) {
    hatalar.garanti = 'Garanti bitişi alış tarihinden önce olamaz.'
  }
  if (fiyat && !tamLiraMi(fiyat)) hatalar.fiyat = TAM_LIRA_HATASI

  if (!purchasedOn || Object.keys(hatalar).length) return { hatalar }
  return { hatalar, bilgi: { purchasedOn, purchasePriceTry: fiyat || null, warrantyUntil } }
}
