import { describe, expect, it } from 'vitest'
import { OwnerUpdateBody } from '@/contract'
import type { SahipGorunumu } from '@/domain'
import { haftaya, yerFormu, yerGovdesi } from './form'

const YER: SahipGorunumu = {
  id: 'y1',
  name: 'Kaya İletişim',
  phone: '+902160001122',
  website: null,
  address: 'Çarşı Cd. 4',
  openHours: {
    Pazartesi: ['09:00–12:00', '13:00–19:00'],
    Salı: ['09:00–19:00'],
    Pazar: ['Kapalı'],
  },
  lat: 41,
  lng: 29,
  locationSetBy: null,
  category: null,
  businessType: null,
  photos: [],
  photoLimit: 8,
}

const form = yerFormu(YER)

describe('the body', () => {
  it.each([
    ['a text that was typed back', { name: 'Kaya İletişim' }, { govde: { name: 'Kaya İletişim' } }],
    ['one text', { website: ' kaya.example ' }, { govde: { website: 'kaya.example' } }],
    ['a text that was emptied', { phone: ' ' }, { govde: { phone: null } }],
    [
      'one day, with the rest of its week',
      { Salı: '10.00 - 18.30' },
      {
        govde: {
          openHours: {
            Pazartesi: ['09:00–12:00', '13:00–19:00'],
            Salı: ['10:00–18:30'],
            Pazar: ['Kapalı'],
          },
        },
      },
    ],
    [
      'a week that was emptied',
      { Pazartesi: '', Salı: ' ', Pazar: '' },
      { govde: { openHours: null } },
    ],
    ['hours that nobody can read', { name: 'Kaya', Cuma: '9-19' }, { gun: 'Cuma' }],
  ])('holds %s', (_, yazilan, beklenen) => {
    const sonuc = yerGovdesi(yazilan, { ...form, ...yazilan })
    expect(sonuc).toEqual(beklenen)
    if ('govde' in sonuc) expect(OwnerUpdateBody.safeParse(sonuc.govde).success).toBe(true)
  })
})

it('leaves the days that another phone has changed meanwhile', () => {
  const kayitli = { Pazartesi: ['10:00–16:00'], Salı: ['09:00–19:00'], Pazar: ['Kapalı'] }
  const yazilan = { Pazartesi: ['09:00–19:00'], Salı: ['09:00–18:00'], Cuma: ['09:00–12:00'] }
  expect(haftaya(kayitli, yazilan, ['Salı', 'Cuma', 'Pazar'])).toEqual({
    Pazartesi: ['10:00–16:00'],
    Salı: ['09:00–18:00'],
    Cuma: ['09:00–12:00'],
  })
  expect(haftaya({ Pazar: ['Kapalı'] }, null, ['Pazar'])).toBeNull()
})
