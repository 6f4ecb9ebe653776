import { describe, expect, it } from 'vitest'
import { imeiFromText } from './imeiOku'
import { gorunenKare, kareyiDegerlendir, TUM_ALAN, yaziyiDegerlendir } from './kare'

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

describe('a frame of the camera', () => {
  // Upright it is 1080 wide and 1920 high; the box begins at its middle and goes up and right.
  const kutular = [{ text: A, x: 540, y: -960, w: 108, h: 192 }]
  const yan = { w: 1920, h: 1080 }
  const dik = { w: 1080, h: 1920 }
  const BOS = { barkodlar: [], kutular: [], okunamadi: false }

  it.each([
    ['as it is', { ...dik, donus: 0 }, { w: 540, h: 960 }, { w: 0.1, h: 0.1 }],
    ['upside down', { ...dik, donus: 180 }, { w: 540, h: 960 }, { w: 0.1, h: 0.1 }],
    ['on its side', { ...yan, donus: 90 }, { w: 540, h: 960 }, { w: 0.1, h: 0.1 }],
    ['on its other side', { ...yan, donus: 270 }, { w: 540, h: 960 }, { w: 0.1, h: 0.1 }],
    ['in a narrower view', { ...yan, donus: 90 }, { w: 270, h: 960 }, { w: 0.2, h: 0.1 }],
    ['in a wider view', { ...yan, donus: 90 }, { w: 540, h: 480 }, { w: 0.1, h: 0.2 }],
  ])('taken %s lies where it is shown', (_, resim, gorunum, boyut) => {
    const [kutu] = gorunenKare({ ...BOS, kutular, resim, gorunum }).kutular
    expect(kutu).toEqual({ text: A, x: 0.5, y: 0.5, ...boyut })
  })

  it('has only the barcodes that are seen', () => {
    const kod = (text: string, x: number) => ({ text, x, y: -960, w: 100, h: 100 })
    const resim = { ...yan, donus: 90 }
    const barkodlar = [kod(A, 490), kod(B, 100)]
    const okunan = (w: number) =>
      gorunenKare({ ...BOS, barkodlar, resim, gorunum: { w, h: 960 } }).barkodlar
    expect(okunan(540)).toEqual([A, B])
    expect(okunan(270)).toEqual([A])
  })
})
