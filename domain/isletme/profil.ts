import { validateTaxNo } from '../temel/kimlikNo'

/** The longest texts of a shop's profile. */
export const PROFIL_SINIRLARI = {
  name: 120,
  legalName: 200,
  taxOffice: 80,
  city: 40,
  district: 60,
  address: 300,
} as const

type ProfilYazilari = Record<keyof typeof PROFIL_SINIRLARI | 'phone' | 'taxNo', string>

/** A landline or a mobile number, as the shop writes it. */
export const ISLETME_TELEFONU = /^[\d+() -]{7,20}$/

/** What is wrong with the fields that are given. */
export function profilHatalari({
  name,
  taxNo,
  city,
  phone,
}: Partial<ProfilYazilari>): Partial<ProfilYazilari> {
  const kisa = (yazilan?: string) => yazilan !== undefined && yazilan.trim().length < 2
  const telefon = phone?.trim()
  return {
    ...(kisa(name) && { name: 'İşletme adını yazın.' }),
    ...(taxNo !== undefined &&
      !validateTaxNo(taxNo.trim()).ok && {
        taxNo:
          'Vergi numarası (10 hane) veya şahıs şirketinde T.C. kimlik numarası (11 hane) geçersiz.',
      }),
    ...(kisa(city) && { city: 'İli yazın.' }),
    ...(telefon && !ISLETME_TELEFONU.test(telefon) && { phone: 'Telefon geçersiz.' }),
  }
}
