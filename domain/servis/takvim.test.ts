import { describe, expect, it } from 'vitest'
import { servisKaydi } from './ornekler'
import {
  servisTakvimCumlesi,
  servisTakvimEtiketi,
  servisTakvimi,
  servisTakvimOzeti,
  servisTakvimRozeti,
} from './takvim'

// Shortly after midnight in Istanbul, when it is still the day before in UTC.
const SIMDI = '2026-03-09T21:05:00Z'

const DUN = '2026-03-09T15:00:00Z'
const BUGUN = '2026-03-10T15:00:00Z'
const YARIN = '2026-03-11T15:00:00Z'

const KAYITLAR = [
  [{ promisedAt: DUN }, '1 gün gecikti'],
  [{ promisedAt: BUGUN }, 'Bugün teslim'],
  [{ promisedAt: YARIN }, null],
  [{ promisedAt: 'bozuk' }, null],
  [{ status: 'iade', promisedAt: DUN }, null],
  // A late promise counts more than a late return.
  [{ status: 'dis_serviste', outsideDueAt: DUN, promisedAt: DUN }, '1 gün gecikti'],
  [{ status: 'dis_serviste', outsideDueAt: DUN, promisedAt: YARIN }, 'Dış servisten 1 gün gecikti'],
  [{ status: 'dis_serviste', outsideDueAt: BUGUN }, null],
  [{ status: 'tamirde', outsideDueAt: DUN }, null],
  [{ status: 'hazir', updatedAt: '2026-03-06T21:00:00Z', promisedAt: DUN }, '3 gündür hazır'],
  [{ status: 'hazir', updatedAt: '2026-03-07T21:00:00Z', promisedAt: DUN }, null],
] as const

describe('what needs attention today', () => {
  it.each(KAYITLAR)('%j: %j', (degisen, metin) => {
    const takvim = servisTakvimi(servisKaydi(degisen), SIMDI)
    expect(takvim && servisTakvimRozeti(takvim).metin).toBe(metin)
  })

  it('is counted for the whole shop', () => {
    const sayilar = servisTakvimOzeti(
      KAYITLAR.map(([degisen]) => servisKaydi(degisen)),
      SIMDI,
    )
    expect(sayilar).toEqual({ gecikti: 2, bugun: 1, dis: 1, bekliyor: 1 })
    expect(servisTakvimCumlesi(sayilar)).toBe(
      '2 kayıt gecikti, 1 kayıt bugün teslim, 1 cihaz dış servisten dönmedi, 1 cihaz 3+ gündür hazır, alınmadı',
    )
  })

  it.each([
    [{ gecikti: 1, bugun: 2, dis: 3, bekliyor: 4 }, '1 gecikti'],
    [{ gecikti: 0, bugun: 2, dis: 3, bekliyor: 4 }, '2 bugün'],
    [{ gecikti: 0, bugun: 0, dis: 3, bekliyor: 4 }, '3 dış serviste'],
    [{ gecikti: 0, bugun: 0, dis: 0, bekliyor: 4 }, '4 hazır'],
  ])('shows the most urgent of %j on the home', (sayilar, metin) => {
    expect(servisTakvimEtiketi(sayilar)?.metin).toBe(metin)
  })

  it('is nothing on a good day', () => {
    const bos = servisTakvimOzeti([], SIMDI)
    expect([servisTakvimCumlesi(bos), servisTakvimEtiketi(bos)]).toEqual([null, null])
  })
})
