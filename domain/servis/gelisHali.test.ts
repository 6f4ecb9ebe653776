import { expect, it } from 'vitest'
import { servisGirisSatirlari } from './gelisHali'
import { servisIcerigi } from './ornekler'

it('tells how the phone came in, leaving out what nobody noted', () => {
  const icerik = servisIcerigi({ hal: ['ekran_cizik', 'sivi'], halNot: 'köşe', yedekCihaz: 'A54' })
  expect(servisGirisSatirlari(icerik)).toEqual([
    { id: 'hal', k: 'Cihazın hâli', v: 'Ekran çizik, Sıvı teması var, köşe' },
    { id: 'yedek', k: 'Verilen yedek cihaz', v: 'A54' },
  ])
  expect(servisGirisSatirlari(servisIcerigi())).toEqual([])
})
