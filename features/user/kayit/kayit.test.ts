/*
 * Pins down the pure rules of the registration form: which input is refused, how pasted text is
 * tidied, what a directory place fills in and what body is sent. No network or component is
 * involved.
 */
import { describe, expect, it } from 'vitest'
import { RegisterShopBody } from '@/contract'
import {
  type FormAlani,
  formHatalari,
  type IsletmeFormu,
  kayitGovdesi,
  onaylanacaklar,
  yaziyiAl,
  yerdenForm,
} from './kayit'

/**
 * Has to be valid as it stands, since the cases below change one field and expect no other to
 * fail. The blank legalName is there to be dropped from the body.
 */
const FORM: IsletmeFormu = {
  name: 'Çınar İletişim',
  taxNo: '1234567890',
  taxOffice: '',
  legalName: ' ',
  city: 'Van',
  district: '',
  address: '',
  phone: '',
  referralCode: '',
}

// 'ABCDEO' has six characters and still fails, so length alone isn't enough for a referral code.
it.each<[FormAlani, string, string | undefined]>([
  ['name', ' A ', 'İşletme adını yazın.'],
  ['taxNo', '1234567891', 'Vergi numarası (10 hane)'],
  ['taxNo', '10000000146', undefined],
  ['city', '', 'İli yazın.'],
  ['phone', '0432 212 34 56', undefined],
  ['phone', '0432 abc', 'Telefon geçersiz.'],
  ['referralCode', 'ABCDEO', 'Referans kodu'],
  ['referralCode', 'abc234', undefined],
])('checks %s %j', (alan, yazi, hata) => {
  const hatalar = formHatalari({ ...FORM, [alan]: yazi })
  expect(Object.keys(hatalar)).toEqual(hata ? [alan] : [])
  // For valid input both sides fall back to an empty string; the check on the keys above is what
  // counts there.
  expect(hatalar[alan] ?? '').toContain(hata ?? '')
})

// The name keeps its trailing blank, or nobody could type a second word.
it.each<[FormAlani, string, string]>([
  ['taxNo', '123 456 78 90', '1234567890'],
  ['phone', '0532.123\u00a045.67', '0532 123 45 67'],
  ['referralCode', ' abc 234 ', 'ABC234'],
  ['name', 'iş yeri ', 'iş yeri '],
])('takes %s pasted as %j', (alan, yazi, alinan) => {
  expect(yaziyiAl(alan, yazi)).toBe(alinan)
})

it('starts from the directory place that is to be claimed', () => {
  const yer = { ad: 'Çınar İletişim', il: 'Van', tel: '+905321234567' }
  expect(yerdenForm({ ...yer, sahiplen: 'y1' })).toMatchObject({
    name: 'Çınar İletişim',
    city: 'Van',
    district: '',
    phone: '0532 123 45 67',
  })
  // Without sahiplen the other address parameters are ignored.
  expect(yerdenForm(yer).name).toBe('')
})

describe('the body', () => {
  const metin = (docKey: string) => ({
    docKey,
    version: 3,
    sha256: 'ab'.repeat(32),
    title: docKey,
    publishedAt: '2026-01-01T00:00:00Z',
  })

  // The list before removing duplicates is tamirci, aksesuar, tamirci; the first of each stays,
  // which puts the main activity in front.
  it('names the main activity first, each activity once, and no operator of a shop that is no dealer', () => {
    const isTuru = { ana: 'tamirci', isler: ['aksesuar', 'tamirci'], operatorler: ['vodafone'] }
    expect(kayitGovdesi(FORM, isTuru, [])).toEqual({
      name: 'Çınar İletişim',
      taxNo: '1234567890',
      city: 'Van',
      kind: 'varnocu',
      operators: [],
      activities: ['tamirci', 'aksesuar'],
      mainActivity: 'tamirci',
      acceptances: [],
    })
  })

  it('is what the server takes, with the texts in their order', () => {
    const form = { ...FORM, phone: '0532 123 45 67', referralCode: 'ABC234' }
    // No main activity here: operator_bayi among the others is enough to make the shop a dealer.
    const isTuru = { isler: ['operator_bayi'], operatorler: ['vodafone', 'turkcell'] }
    // report_pledge isn't among the required texts and drops out, dpa is missing and is skipped,
    // and the rest follow the order of the rules, not of this list.
    const metinler = onaylanacaklar(['platform_notice', 'report_pledge', 'terms'].map(metin))
    // parse throws when the body breaks the contract, so this line is a check in itself.
    const govde = RegisterShopBody.parse(kayitGovdesi(form, isTuru, metinler))
    expect(govde).toMatchObject({ kind: 'operator', operators: ['vodafone', 'turkcell'] })
    expect(govde.acceptances.map(({ docKey }) => docKey)).toEqual(['terms', 'platform_notice'])
  })
})
