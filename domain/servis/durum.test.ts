import { expect, it } from 'vitest'
import {
  KAPALI_DURUMLAR,
  SERVIS_DURUMLARI,
  SERVIS_GECISLERI,
  servisGecisi,
  servisSonrakiAdim,
} from './durum'

it('offers as the next step only what is allowed, until the repair is closed', () => {
  for (const durum of SERVIS_DURUMLARI) {
    const adim = servisSonrakiAdim(durum, null)
    expect(adim === null).toBe(KAPALI_DURUMLAR.includes(durum))
    if (adim) expect(servisGecisi(durum, adim.hedef)).toBe(true)
  }
})

it('hands over only what is ready, and cancels nothing that is', () => {
  const gelinen = (hedef: (typeof SERVIS_DURUMLARI)[number]) =>
    SERVIS_DURUMLARI.filter((durum) => servisGecisi(durum, hedef))
  expect(gelinen('teslim_edildi')).toEqual(['hazir'])
  expect(gelinen('alindi')).toEqual([])
  expect(SERVIS_GECISLERI.hazir).toEqual(['tamirde', 'teslim_edildi', 'iade'])
})
