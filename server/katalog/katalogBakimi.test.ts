import { describe, expect, it } from 'vitest'
import { ciftAnahtari, katalogCiftleri } from './ciftler'
import { eksikParametresi, katalogEksikleri, katalogSuz } from './eksikler'

describe('probable duplicates', () => {
  const telefon = (ad: string) => {
    const [brand = '', model = ''] = ad.split(': ')
    return { brand, model }
  }

  it.each([
    ['Samsung: Galaxy S24', 'Samsung: S24', ['galaxy']],
    ['Apple: iPhone 15 Plus', 'Apple: iPhone 15+', ['arti']],
    ['Samsung: Galaxy S24', 'Samsung: Galaxy S24 5G', ['ag']],
    ['Samsung: Galaxy S24 FE', 'Samsung: Galaxy S24-FE', ['bosluk']],
    ['Samsung: galaxy a55', 'Samsung: Galaxy A55', ['harf']],
    ['Samsung: Galaxy A55', 'Samsung: Samsung A55 LTE', ['marka_modelde', 'galaxy', 'ag']],
    ['Redmi: Note 13', 'Xiaomi: Redmi Note 13', ['alt_marka']],
    ['Apple: iPhone 15', 'Apple: iPhone 15', null],
    ['Apple: iPhone 15', 'Apple: iPhone 15 Pro', null],
  ])('%s and %s: %j', (ilk, ikinci, gerekceler) => {
    const [a, b] = [telefon(ilk), telefon(ikinci)]
    expect(katalogCiftleri([b, a])).toEqual(gerekceler ? [{ a, b, gerekceler }] : [])
    expect(katalogCiftleri([a, b], new Set([ciftAnahtari(b, a)]))).toEqual([])
  })
})

describe('missing data', () => {
  const tam = { id: 'tam', refNewPriceTry: '1.00', colors: ['Mavi'], releaseDate: '2025-01-01' }
  const renksiz = { ...tam, id: 'renksiz', colors: [] }
  const bos = { id: 'bos', refNewPriceTry: null, colors: [], releaseDate: null }

  it('judges what it is told of a model only when it is told', () => {
    expect(katalogEksikleri(tam)).toEqual([])
    const bilgi = { hasSpecs: false, family: null, autoAdded: true }
    expect(katalogEksikleri(tam, bilgi)).toEqual(['ozelliksiz', 'ailesiz', 'otomatik'])
  })

  it('keeps what lacks everything asked for, and counts all', () => {
    const bilgiler = new Map([['tam', { hasSpecs: true, family: 'iphone', autoAdded: true }]])
    const { sayilar, satirlar } = katalogSuz([tam, renksiz, bos], bilgiler, ['renksiz', 'fiyatsiz'])
    expect(satirlar).toEqual([bos])
    expect(sayilar).toEqual({
      fiyatsiz: 1,
      renksiz: 2,
      ozelliksiz: 0,
      ailesiz: 0,
      tarihsiz: 1,
      otomatik: 1,
    })
  })

  it('reads what to ask for', () => {
    expect(eksikParametresi('tarihsiz,xyz,fiyatsiz,tarihsiz')).toEqual(['fiyatsiz', 'tarihsiz'])
    expect(eksikParametresi(null)).toEqual([])
  })
})
