import type { RegisterShopBody, UpdateShopBody } from '@/contract'
import { REFERRAL_CODE_RE } from '@/contract/metinler'
import {
  fmtTrPhone,
  type IsletmeGorunumu,
  type IsTuruSecimi,
  type LegalDocument,
  type Operator,
  onayKaydi,
  profilHatalari,
} from '@/domain'
import type { FormHatalari } from '@/ui'

// The rules of a shop's registration: what its form takes, and what the server gets.

const PROFIL_ALANLARI = [
  'name',
  'taxNo',
  'taxOffice',
  'legalName',
  'city',
  'district',
  'address',
  'phone',
] as const
export const FORM_ALANLARI = [...PROFIL_ALANLARI, 'referralCode'] as const

/** Every field in which a registration can be wrong. */
export const KAYIT_ALANLARI = [...FORM_ALANLARI, 'mainActivity', 'activities', 'operators'] as const

export type KayitHatalari = FormHatalari<(typeof KAYIT_ALANLARI)[number]>

export type FormAlani = (typeof FORM_ALANLARI)[number]

export type IsletmeFormu = Record<FormAlani, string>

/** The directory place that someone registers their shop for, as the route names it. */
export type Yer = {
  sahiplen?: string
  ad?: string
  il?: string
  ilce?: string
  adres?: string
  tel?: string
}

export function yerdenForm({ sahiplen, ...yer }: Yer): IsletmeFormu {
  const { ad = '', il = '', ilce = '', adres = '', tel = '' } = sahiplen ? yer : {}
  return {
    name: ad,
    taxNo: '',
    taxOffice: '',
    legalName: '',
    city: il,
    district: ilce,
    address: adres,
    phone: fmtTrPhone(tel),
    referralCode: '',
  }
}

/** What a field makes of typed or pasted text. */
export function yaziyiAl(alan: FormAlani, yazi: string): string {
  if (alan === 'taxNo') return yazi.replace(/\D/g, '').slice(0, 11)
  if (alan === 'referralCode') return yazi.replace(/\s/g, '').toUpperCase().slice(0, 6)
  // The server knows blanks between the digits, but neither dots nor the hard blanks of web pages.
  if (alan === 'phone') return yazi.replace(/[.\s]/g, ' ')
  return yazi
}

export function formHatalari(form: IsletmeFormu): Partial<IsletmeFormu> {
  const kod = form.referralCode.trim().toUpperCase()
  const hatalar: Partial<IsletmeFormu> = profilHatalari(form)
  if (kod && !REFERRAL_CODE_RE.test(kod)) hatalar.referralCode = 'Referans kodu 6 karakter olmalı.'
  return hatalar
}

export const operatorBayisi = ({ ana, isler }: IsTuruSecimi) =>
  ana === 'operator_bayi' || isler.includes('operator_bayi')

export function kayitGovdesi(
  form: IsletmeFormu,
  isTuru: IsTuruSecimi,
  metinler: readonly LegalDocument[],
): RegisterShopBody {
  const { name, taxNo, city, ...istegeBagli } = form
  const { ana, isler, operatorler } = isTuru
  const bayi = operatorBayisi(isTuru)
  return {
    name,
    taxNo,
    city,
    ...Object.fromEntries(Object.entries(istegeBagli).filter(([, yazi]) => yazi.trim())),
    kind: bayi ? 'operator' : 'varnocu',
    operators: bayi ? ([...operatorler] as Operator[]) : [],
    activities: [...new Set(ana ? [ana, ...isler] : isler)],
    ...(ana && { mainActivity: ana }),
    acceptances: metinler.map(onayKaydi),
  }
}

/** The same for a shop that exists already: what the form no longer holds is emptied there, too. */
export function profilGovdesi(govde: RegisterShopBody): UpdateShopBody {
  const { referralCode, acceptances, ...profil } = govde
  return { legalName: '', taxOffice: '', district: '', address: '', ...profil }
}

/** Whether a shop is the one that was registered so. Branches differ in some field. */
export const ayniIsletme = (govde: RegisterShopBody, isletme: IsletmeGorunumu) =>
  PROFIL_ALANLARI.every((alan) => (govde[alan] ?? '').trim() === (isletme[alan] ?? ''))

const GEREKEN_METINLER = ['terms', 'dpa', 'platform_notice']

/** The texts that a registration accepts, as far as they are published. */
export function onaylanacaklar(guncel: readonly LegalDocument[]): LegalDocument[] {
  return GEREKEN_METINLER.flatMap(
    (anahtar) => guncel.find(({ docKey }) => docKey === anahtar) ?? [],
  )
}
