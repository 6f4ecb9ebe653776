import { describe, expect, it } from 'vitest'
import { okunanKod, okuyucuIzi } from './okuyucu'

/** `araliklar` lie between the keys and, at the end, before Enter. */
function yaz(tuslar: readonly string[], araliklar: readonly number[]) {
  let an = 1000
  const vuruslar = tuslar.map((metin, sira) => {
    const vurus = { metin, an, sira }
    an += araliklar[sira] ?? 0
    return vurus
  })
  return okunanKod(vuruslar, an)
}

const kez = (adet: number, ...ara: number[]) => Array<number[]>(adet).fill(ara).flat()

it.each([
  { okuyucu: 'a USB reader', kod: '8690001112223', araliklar: kez(13, 8) },
  { okuyucu: 'a short label', kod: '1250', araliklar: kez(4, 12) },
  { okuyucu: 'a label with letters', kod: 'KB-12.4', araliklar: kez(7, 16) },
  {
    okuyucu: 'a busy machine',
    kod: '8690001112223',
    araliklar: [21, 9, 42, 45, 27, 16, 35, 13, 12, 7, 12, 20, 36],
  },
  { okuyucu: 'Bluetooth, which sends in bursts', kod: '86900011', araliklar: kez(4, 0, 45) },
  { okuyucu: 'a reader slowed down for an old phone', kod: '1250', araliklar: [78, 82, 75, 84] },
  {
    okuyucu: 'a link that was lost for a moment',
    kod: '8690001112223',
    araliklar: [...kez(5, 15), 210, ...kez(7, 15)],
  },
])('knows $okuyucu', ({ kod, araliklar }) => {
  expect(yaz([...kod], araliklar)).toMatchObject({ kod, ilk: { sira: 0 } })
})

it.each([
  { nasil: 'whole, as from a phone with a reader built in', tuslar: ['1250'], araliklar: [4] },
  { nasil: 'in pieces, from a busy phone', tuslar: ['1', '250001', '11'], araliklar: [70, 25, 12] },
  {
    nasil: 'in pieces, from a slow reader on a busy phone',
    tuslar: ['12', '500', '0111'],
    araliklar: [235, 320, 80],
  },
  {
    nasil: 'whole and long after a price',
    tuslar: ['2', '86900011'],
    araliklar: [2000, 10],
    sira: 1,
  },
])('knows a code that comes $nasil', ({ tuslar, araliklar, sira = 0 }) => {
  const kod = tuslar.slice(sira).join('')
  expect(yaz(tuslar, araliklar)).toMatchObject({ kod, ilk: { sira } })
})

it.each([
  ['long before', [180, 210, 900]],
  ['until the reader began', [150, 140, 230]],
])('leaves what was typed %s', (_, once) => {
  const okunan = yaz([...'2008690001112223'], [...once, ...kez(13, 10)])
  expect(okunan).toMatchObject({ kod: '8690001112223', ilk: { sira: 3 } })
})

it.each([
  { yazilan: 'a price, by the fastest hands', tuslar: [...'1250'], araliklar: [105, 98, 112, 160] },
  { yazilan: 'a price rolled over', tuslar: [...'4567'], araliklar: [35, 30, 40, 170] },
  {
    yazilan: 'the highest price, on a number pad',
    tuslar: [...'10000000'],
    araliklar: [140, 110, 105, 112, 108, 110, 106, 180],
  },
  { yazilan: 'a price, on a busy phone', tuslar: ['12', '50'], araliklar: [260, 150] },
  { yazilan: 'a practised word', tuslar: [...'kablo'], araliklar: [62, 55, 70, 58, 110] },
  { yazilan: 'a word that the keyboard offers', tuslar: ['kablo'], araliklar: [190] },
  { yazilan: 'what was pasted', tuslar: ['1250'], araliklar: [400] },
  { yazilan: 'too little for a code', tuslar: [...'125'], araliklar: [8, 8, 8] },
  { yazilan: 'nothing', tuslar: [], araliklar: [] },
])('takes no code from $yazilan', ({ tuslar, araliklar }) => {
  expect(yaz(tuslar, araliklar)).toBeNull()
})

describe('a field', () => {
  /** `gecikir`: as on phones, where the field is drawn anew only after several keys. */
  function alan(ilk: string, { gecikir = false } = {}) {
    const iz = okuyucuIzi(ilk)
    let an = 0
    const ekran = { metin: ilk }
    function yaz(metin: string) {
      ekran.metin = metin
      if (!gecikir) iz.yazildi(metin)
    }
    return {
      ekran,
      /** `birden`: so many letters come at once. */
      oku(kod: string, { ustune = ekran.metin, birden = 1 } = {}) {
        an += 1000
        for (let adet = birden; adet <= kod.length; adet += birden) {
          const metin = ustune + kod.slice(0, adet)
          iz.degisti(metin, { an, yaz })
          yaz(metin)
          an += 10
        }
        return iz.girildi(an)
      },
    }
  }

  it.each([false, true])('holds what it held before (drawn late: %s)', (gecikir) => {
    const { ekran, oku } = alan('200', { gecikir })
    expect(oku('1250')).toBe('1250')
    expect(oku('86900011')).toBe('86900011')
    expect(ekran.metin).toBe('200')
  })

  it('has the next code come behind one that still stands there', () => {
    const { ekran, oku } = alan('200', { gecikir: true })
    oku('1250')
    expect(oku('86900011', { ustune: '2001250' })).toBe('86900011')
    expect(ekran.metin).toBe('200')
  })

  it('has a code typed over what was selected', () => {
    const { ekran, oku } = alan('250,00')
    expect(oku('0011', { ustune: '' })).toBe('0011')
    expect(ekran.metin).toBe('250,00')
  })
  it('has the same code come whole, twice', () => {
    const { ekran, oku } = alan('')
    for (const _ of [1, 2]) expect(oku('1250', { birden: 4 })).toBe('1250')
    expect(ekran.metin).toBe('')
  })

  it.each([
    ['iphnoe', 'iPhone'],
    ['usbc', 'USB-C'],
  ])('keeps %s, which the keyboard makes %s as Enter is pressed', (yazilan, duzeltilen) => {
    for (const duraklama of [200, 900]) {
      const iz = okuyucuIzi('')
      let an = 0
      for (const metin of [
        ...[...yazilan].map((_, son) => yazilan.slice(0, son + 1)),
        duzeltilen,
      ]) {
        an += metin === duzeltilen ? duraklama : 170
        iz.degisti(metin, { an, yaz: () => expect.fail() })
      }
      expect(iz.girildi(an + 2)).toBeNull()
    }
  })
})
