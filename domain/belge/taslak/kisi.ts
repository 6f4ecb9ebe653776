import { katla } from '../../temel/arama'
import { parseDateTr, ymdTr } from '../../temel/bicim'
import { normalizeTrMobile } from '../../temel/iletisim'
import { validateTcKimlik } from '../../temel/kimlikNo'
import { tekBosluk } from '../../temel/metin'
import type { Party, Veli } from '../icerik'

// The person on a document: who sells to the shop or buys from it.

export { fmtTrPhone as phoneLocal } from '../../temel/iletisim'

/**
 * Typed for whoever doesn't share the identity number; no real number looks like it. Many people have
 * it, so records that stand under it are never those of one person.
 */
export const TC_PAYLASILMADI = '11111111111'

/** Stands for a number or an address that wasn't shared. */
export const PAYLASILMADI = 'Paylaşılmadı (müşteri istemedi)'

export function tcGoster(tcNo: string): string {
  return tcNo === TC_PAYLASILMADI ? PAYLASILMADI : tcNo
}

/** As typed. The guardian counts only for somebody under age. */
export interface KisiFormu extends Party {
  guardian: Veli
}

const BOS_VELI: Readonly<Veli> = { fullName: '', tcNo: '', phone: '', relation: '' }

export const BOS_KISI: Readonly<KisiFormu> = {
  fullName: '',
  tcNo: '',
  birthDate: '',
  address: '',
  phone: '',
  guardian: BOS_VELI,
}

/** A person of an earlier document, as somebody would type them again. */
export function kisiFormu({ birthDate, phone, guardian, ...kisi }: Party): KisiFormu {
  return {
    ...kisi,
    birthDate: ymdTr(birthDate),
    phone: yurtIci(phone),
    guardian: guardian ? { ...guardian, phone: yurtIci(guardian.phone) } : BOS_VELI,
  }
}

const yurtIci = (telefon: string) => telefon.replace(/^\+90/, '0')

export type KisiHatalari = Partial<
  Record<
    | 'fullName'
    | 'tcNo'
    | 'birthDate'
    | 'address'
    | 'phone'
    | 'gFullName'
    | 'gTcNo'
    | 'gPhone'
    | 'gRelation',
    string
  >
>

type KisiDenetimi = { minor: boolean } & (
  | { ok: true; party: Party }
  | { ok: false; errors: KisiHatalari }
)

const TC_GECERSIZ = 'T.C. kimlik numarası geçersiz (11 hane, sağlama hanesi tutmuyor).'
const TC_HATASI = `${TC_GECERSIZ} Müşteri paylaşmıyorsa 11 tane 1 yazın.`
const TELEFON_HATASI = 'Cep telefonu geçersiz (05xx xxx xx xx).'

const EN_KISA_ADRES = 10
const EN_KISA_YAKINLIK = 2

export function checkParty(form: KisiFormu, bugun: string): KisiDenetimi {
  const fullName = tekBosluk(form.fullName)
  const address = tekBosluk(form.address)
  const tcNo = tcOku(form.tcNo)
  const telefon = normalizeTrMobile(form.phone)
  const birthDate = parseDateTr(form.birthDate)
  const dogumHatasi = dogumDenetle(birthDate, bugun)
  const minor = !dogumHatasi && birthDate !== null && ageOn(birthDate, bugun) < ADULT_AGE
  const veli = minor ? veliDenetle(form.guardian, tcNo) : null

  const errors: KisiHatalari = {
    ...(!adSoyadMi(fullName) && { fullName: 'Ad ve soyadı yazın.' }),
    ...(!tcNo && { tcNo: TC_HATASI }),
    ...(dogumHatasi && { birthDate: dogumHatasi }),
    ...(address.length < EN_KISA_ADRES && {
      address: 'Açık adresi yazın (mahalle, sokak, no, ilçe/il) ya da "Paylaşmadı"yı seçin.',
    }),
    ...(!telefon.ok && { phone: TELEFON_HATASI }),
    ...veli?.errors,
  }
  if (!tcNo || !birthDate || !telefon.ok || Object.keys(errors).length) {
    return { ok: false, errors, minor }
  }
  const { phone } = telefon
  const guardian = veli?.guardian ?? null
  return { ok: true, minor, party: { fullName, tcNo, birthDate, address, phone, guardian } }
}

/** Tells one person from another. Null while the form names nobody. */
export function kisiKimligi(form: KisiFormu, bugun: string): string | null {
  const denetim = checkParty(form, bugun)
  if (!denetim.ok) return null
  const { fullName, tcNo, birthDate, guardian } = denetim.party
  return [katla(fullName), tcNo, birthDate, guardian?.tcNo].join()
}

function veliDenetle(form: Veli, kisininTcNo: string | null) {
  const fullName = tekBosluk(form.fullName)
  const relation = form.relation.trim()
  const tc = validateTcKimlik(form.tcNo)
  const telefon = normalizeTrMobile(form.phone)
  const errors: KisiHatalari = {
    ...(!adSoyadMi(fullName) && { gFullName: '18 yaşından küçüklerde veli/vasi adı zorunlu.' }),
    ...(!tc.ok && { gTcNo: `${TC_GECERSIZ} Veli/vasininki gerekir.` }),
    ...(tc.ok &&
      tc.tc === kisininTcNo && { gTcNo: 'Veli/vasinin T.C. numarası kişininkiyle aynı olamaz.' }),
    ...(!telefon.ok && { gPhone: TELEFON_HATASI }),
    ...(relation.length < EN_KISA_YAKINLIK && {
      gRelation: 'Yakınlığı yazın (anne, baba, vasi).',
    }),
  }
  const guardian = tc.ok && telefon.ok && { fullName, tcNo: tc.tc, phone: telefon.phone, relation }
  return { errors, guardian: guardian || null }
}

const adSoyadMi = (ad: string) => ad.includes(' ')

function tcOku(yazilan: string): string | null {
  if (yazilan.replace(/\s/g, '') === TC_PAYLASILMADI) return TC_PAYLASILMADI
  const sonuc = validateTcKimlik(yazilan)
  return sonuc.ok ? sonuc.tc : null
}

const ADULT_AGE = 18
const EN_YASLI = 120

const yil = (gun: string) => Number(gun.slice(0, 4))

function dogumDenetle(dogum: string | null, bugun: string): string | null {
  if (!dogum) return 'Doğum tarihini gg.aa.yyyy biçiminde yazın.'
  if (dogum > bugun) return 'Doğum tarihi ileri bir tarih olamaz.'
  return yil(bugun) - yil(dogum) > EN_YASLI ? 'Doğum tarihini kontrol edin.' : null
}

/** Who was born on 29 February grows older on 1 March of most years. */
function ageOn(dogum: string, gun: string): number {
  const dogumGunuGeldi = gun.slice(5) >= dogum.slice(5)
  return yil(gun) - yil(dogum) - (dogumGunuGeldi ? 0 : 1)
}
