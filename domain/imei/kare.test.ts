import { expect, it } from 'vitest'
import { imeiFromText } from './imeiOku'
import { kareyiDegerlendir, TUM_ALAN, yaziyiDegerlendir } from './kare'

const A = '356938035643809'
const B = '490154203237518'
const kutu = (text: string, y: number) => ({ text, x: 0.1, y, w: 0.5, h: 0.1 })
const bant = { x: 0, y: 0.25, w: 1, h: 0.25 }

it('trusts a barcode at once, and text when it is read twice', () => {
  const yazili = { barkodlar: [], kutular: [kutu(`IMEI ${A}`, 0.6)] }
  const ilk = kareyiDegerlendir(yazili, bant, null)
  expect(ilk).toEqual({ tur: 'bekle', anahtar: `${A}/` })
  expect(kareyiDegerlendir(yazili, bant, `${A}/`)).toMatchObject({
    tur: 'imei',
    sonuc: { imei1: A },
  })
  expect(kareyiDegerlendir({ ...yazili, barkodlar: ['8690', B] }, bant, null)).toMatchObject({
    tur: 'imei',
    sonuc: { imei1: B },
  })
})

it('reads only what is inside the frame', () => {
  // Its centre lies on the lower edge, and then below it.
  const kenarda = { barkodlar: [], kutular: [kutu(A, 0.45)] }
  expect(kareyiDegerlendir(kenarda, bant, null).tur).toBe('bekle')
  const disarida = { barkodlar: [], kutular: [kutu(A, 0.4)] }
  expect(kareyiDegerlendir(disarida, bant, null)).toEqual({ tur: 'yok' })
  expect(kareyiDegerlendir(disarida, TUM_ALAN, null).tur).toBe('bekle')
  expect(kareyiDegerlendir({ ...disarida, barkodlar: ['8690'] }, bant, null)).toEqual({
    tur: 'imeisiz_barkod',
  })
})

it('takes two empty readings in a row for nothing', () => {
  expect(yaziyiDegerlendir(imeiFromText(['Ayarlar']), null)).toEqual({ tur: 'yok' })
})
