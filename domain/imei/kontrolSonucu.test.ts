import { expect, it } from 'vitest'
import type { ImeiLookup } from './cevaplar'
import { type EdevletSonucu, edevletYanitOku } from './edevletYaniti'
import { KARARSIZ, type KontrolKarari, kontrolSonucu, uyariSayisi } from './kontrolSonucu'

const imei1 = '354110132048173'
const temiz: ImeiLookup = { lookupId: 's', tac: null, resultHidden: false, matched: false }
const eslesen: ImeiLookup = {
  ...temiz,
  matched: true,
  status: 'under_review',
  evidenceBacked: false,
  reporterCity: 'Bursa',
  reporterShopName: 'Ada',
  incidentDate: '2025-03-05',
  incidentType: 'lost',
}

const yanit = (degisen: Partial<EdevletSonucu>): EdevletSonucu => ({
  ...edevletYanitOku(''),
  ham: '',
  imei: imei1,
  an: '2027-01-01T10:00:00.000Z',
  ...degisen,
})
const bul = (
  gelen: EdevletSonucu | null,
  karar: Partial<KontrolKarari> = {},
  lookup: ImeiLookup = temiz,
) => kontrolSonucu({ imei1, imei2: null, lookup }, gelen, { ...KARARSIZ, ...karar })

const elle = { result: 'other', checkedAt: '2027-01-01T09:59:00.000Z' } as const

it.each<[string, EdevletSonucu | null, Partial<KontrolKarari>, object | null]>([
  [
    'as the portal says',
    yanit({ oneri: 'unregistered', durum: 'Kayıtlı değil' }),
    {},
    { result: 'unregistered', checkedAt: '2027-01-01T10:00:00.000Z', note: null },
  ],
  [
    'as the user says, in the words of a portal that nobody understood',
    yanit({ metin: 'İşlem: askıda\nKurum: BTK' }),
    { edevlet: elle },
    { ...elle, note: 'İşlem: askıda · Kurum: BTK' },
  ],
  [
    'as the user says, with the warning that stood beside a good state',
    yanit({ durum: 'Kayıtlı', okunmali: true, metin: 'Durum: Kayıtlı\nKara listede' }),
    { edevlet: elle },
    { ...elle, note: 'Durum: Kayıtlı · Kara listede' },
  ],
  [
    'as the user says, whatever comes later',
    yanit({ oneri: 'import_registered' }),
    { edevlet: elle, not: ' Klon ' },
    { ...elle, note: 'Klon' },
  ],
  [
    'without the words that the user took away',
    yanit({ oneri: 'other', durum: 'Klon' }),
    { not: '' },
    { result: 'other', checkedAt: '2027-01-01T10:00:00.000Z', note: '' },
  ],
  ['not at all, when nobody has said', yanit({ metin: 'Yoğunluk var' }), {}, null],
])('takes the registration %s', (_, gelen, karar, edevlet) => {
  expect(bul(gelen, karar).edevlet).toEqual(edevlet)
})

it('counts a tick only for the warnings that stood there', () => {
  const kapali = yanit({ oneri: 'closed_lost_stolen' })
  const onaylanan = uyariSayisi(bul(null, {}, eslesen))
  expect(bul(null, { onaylanan }, eslesen).onay).toBe(true)
  expect(bul(kapali, { onaylanan }, eslesen).onay).toBe(false)
  expect(bul(kapali, { onaylanan }).onay).toBe(true)
  expect(bul(null, { onaylanan }).onay).toBe(false)
})
