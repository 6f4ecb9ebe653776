import { expect, it } from 'vitest'
import { hesapToplami, type SayilanHareket } from './toplam'

const BUGUN = '2026-03-10'

const borc = (amount: number, dueOn: string | null): SayilanHareket => ({
  kind: 'debt',
  amount,
  dueOn,
})
const dun = borc(300, '2026-03-09')
const bugun = borc(200, BUGUN)
const yarin = borc(50, '2026-03-11')
const vadesiz = borc(400, null)

const GECTI = { gecenBorc: 300, gecenVade: '2026-03-09' }

it.each([
  [[dun, bugun], 100, { ...GECTI, gecikmis: 200, bugunku: 200, siradakiVade: BUGUN }],
  [[dun, bugun, yarin], 400, { gecikmis: 0, bugunku: 100, siradakiVade: BUGUN }],
  [[dun, yarin, borc(80, '2026-02-01')], 0, { gecenBorc: 380, gecenVade: '2026-03-09' }],
  // What is paid early isn't due any more.
  [[yarin, vadesiz], 50, { gecikmis: 0, bugunku: 0, gecenVade: null, siradakiVade: null }],
  [[yarin, vadesiz], 49, { borc: 450, odenen: 49, siradakiVade: '2026-03-11' }],
  [[dun], 300, { gecenBorc: 300, gecikmis: 0, gecenVade: null }],
  [[vadesiz], 0, { gecikmis: 0, bugunku: 0, gecenVade: null, siradakiVade: null }],
  [[], 0, { borc: 0, odenen: 0, gecenBorc: 0, siradakiVade: null }],
])('%j with %d paid', (borclar, odenen, beklenen) => {
  const odeme = { kind: 'payment', amount: odenen, dueOn: null } as const
  expect(hesapToplami([...borclar, odeme], BUGUN)).toMatchObject(beklenen)
})
