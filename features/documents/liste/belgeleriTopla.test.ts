import { expect, it } from 'vitest'
import type { TradeDocRow } from '@/domain'
import type { Anahtarlik } from '@/features/keys'
import { OKUMA_BOYU } from '../kagitlar'
import { type BelgeDokumu, belgeleriTopla, EN_COK_BELGE } from './belgeleriTopla'
import type { ListedekiBelge } from './listedekiBelge'

/** A shop that has issued so many documents. */
function dukkan(adet: number) {
  const belgeler = Array.from({ length: adet }, (_, sira) => belge(sira + 1))
  const sorulanlar: (string | null)[] = []
  const acilanlar: string[] = []
  let anahtarCagrisi = 0
  return {
    kes: (sayi: number) => {
      for (let i = 0; i < sayi; i++) belgeler.push(belge(belgeler.length + 1))
    },
    /** What one reading has cost, and what it gives. */
    async oku(bilinen?: BelgeDokumu, bastan = false) {
      sorulanlar.length = acilanlar.length = anahtarCagrisi = 0
      const ara: number[] = []
      const dokum = await belgeleriTopla({
        bilinen,
        bastan,
        beklenir: () => true,
        goster: (simdilik) => ara.push(simdilik.belgeler.length),
        ac: (_, satir) => {
          acilanlar.push(satir.id)
          return { ...satir, kisi: 'Ayşe' } as ListedekiBelge
        },
        anahtarla: async (is) => {
          anahtarCagrisi += 1
          return is({} as Anahtarlik)
        },
        async oku(before) {
          sorulanlar.push(before)
          const eskiler = belgeler.filter(({ createdAt }) => !before || createdAt < before)
          return eskiler.slice(-OKUMA_BOYU).reverse()
        },
      })
      return { dokum, ara, sayfa: sorulanlar.length, acilan: acilanlar.length, anahtarCagrisi }
    },
    idler: () => belgeler.map(({ id }) => id).reverse(),
  }
}

const belge = (no: number) =>
  ({ id: `b${no}`, createdAt: `${no}`.padStart(6, '0') }) as unknown as TradeDocRow

const idleri = ({ belgeler }: BelgeDokumu) => belgeler.map(({ id }) => id)

it('reads all documents with one call of the keyring, and shows them as they come', async () => {
  const { oku, idler } = dukkan(450)
  const { dokum, ...bedeli } = await oku()
  expect(bedeli).toEqual({ ara: [200, 400], sayfa: 3, acilan: 450, anahtarCagrisi: 1 })
  expect([dokum.tamam, idleri(dokum)]).toEqual([true, idler()])
})

it.each([
  [0, 1],
  [1, 1],
  [199, 1],
  [250, 2],
])(
  'asks for the newest page alone once it knows the others: %i new, %i pages',
  async (yeni, sayfa) => {
    const { oku, kes, idler } = dukkan(900)
    const { dokum: eski } = await oku()
    kes(yeni)
    const { dokum, ...bedeli } = await oku(eski)
    expect(bedeli).toMatchObject({ sayfa, acilan: yeni })
    expect([dokum.tamam, idleri(dokum)]).toEqual([true, idler()])
  },
)

it('opens what was sealed again without asking for it, and then shows it at once', async () => {
  const { oku, idler } = dukkan(900)
  const { belgeler } = (await oku()).dokum
  const kapali = belgeler.map((belge) => ({ ...belge, kisi: null }))
  const { dokum, ...bedeli } = await oku({ belgeler: kapali, tamam: true, kapali: true })
  expect(bedeli).toEqual({ ara: [900], sayfa: 1, acilan: 900, anahtarCagrisi: 1 })
  expect(dokum).toEqual({ tamam: true, belgeler })
  expect(idleri(dokum)).toEqual(idler())
})

it('asks for all again when it has to, and opens none again', async () => {
  const { oku } = dukkan(900)
  const { dokum: eski } = await oku()
  const { dokum, ...bedeli } = await oku(eski, true)
  expect(bedeli).toMatchObject({ ara: [], sayfa: 5, acilan: 0 })
  expect(dokum).toEqual(eski)
})

it('goes on where the line broke', async () => {
  const { oku, kes, idler } = dukkan(900)
  const simdilik: BelgeDokumu = {
    belgeler: (await oku()).dokum.belgeler.slice(0, 600),
    tamam: false,
  }
  kes(3)
  const { dokum, sayfa } = await oku(simdilik)
  expect(sayfa).toBe(3)
  expect(idleri(dokum)).toEqual(idler())
})

it('ends after so many', async () => {
  const { dokum, sayfa } = await dukkan(EN_COK_BELGE + 1).oku()
  expect([dokum.tamam, dokum.belgeler.length, sayfa]).toEqual([true, EN_COK_BELGE, 25])
})
