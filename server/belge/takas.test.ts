import { beforeEach, describe, expect, it } from 'vitest'
import {
  alim,
  dukkanAc,
  ece,
  eldekiler,
  ikinci,
  ilk,
  iptal,
  iste,
  kod,
  liste,
  oku,
  sahip,
  satis,
  stoktan,
} from './sinama'

beforeEach(dukkanAc)

describe('a trade-in', () => {
  const takas = async (verilen: object = {}, alinan: object = {}) =>
    iste(ece, 'POST', 'swaps', {
      purchase: await alim(ilk, verilen),
      sale: await satis(ikinci, { priceTry: '25000.50', ...alinan }),
    })

  it('makes two documents that are cancelled together, and gives the difference back', async () => {
    const { govde: kesim } = await takas()
    const { docId: alisId } = kesim.purchase
    const { docId: satisId } = kesim.sale
    expect(kesim).toEqual({
      swapId: expect.any(String),
      diffTry: '5000.50',
      purchase: { docId: alisId, docNo: '2026-00001' },
      sale: { docId: satisId, docNo: '2026-00002' },
    })
    const swap = {
      purchaseDocId: alisId,
      purchaseDocNo: '2026-00001',
      saleDocId: satisId,
      saleDocNo: '2026-00002',
      diffTry: '5000.50',
      status: 'issued',
    }
    expect(await oku(`documents/${alisId}`)).toMatchObject({ swap })
    expect(await oku(`documents/${satisId}`)).toMatchObject({ swap })
    expect(await liste()).toMatchObject([{ deviceCount: null }, { deviceCount: null }])
    expect(await eldekiler()).toHaveLength(1)

    const isle = (refId: string) => iste(ece, 'POST', 'kasa/belge', { refId, method: 'kart' })
    expect(kod(await isle(satisId))).toEqual([409, 'takas_farki'])
    expect((await isle(kesim.swapId)).govde).toMatchObject({ dir: 'giris', amountTry: '5000.50' })
    await iptal(`documents/${alisId}`, ece)
    expect(await oku(`documents/${satisId}`)).toMatchObject({
      status: 'cancelled',
      swap: { status: 'cancelled' },
    })
    const { moves, totals } = await oku('kasa/gun/2026-03-02')
    expect(moves).toMatchObject([
      { source: 'belge_iade', dir: 'cikis', method: 'kart', amountTry: '5000.50' },
      { source: 'belge', refNo: '2026-00001 + 2026-00002' },
    ])
    expect(totals.net).toBe('0.00')
    // Cancelled on top of its refund, the payment would leave the cash book twice.
    const hareketiSil = ({ id }: { id: string }) =>
      iste(sahip, 'POST', `kasa/hareket/${id}/iptal`, { reason: 'Yanlış' })
    expect(kod(await hareketiSil(moves[1]))).toEqual([409, 'iadesi_var'])
    expect((await hareketiSil(moves[0])).durum).toBe(200)
    expect((await hareketiSil(moves[1])).durum).toBe(200)
  })

  it('makes neither when one half is refused', async () => {
    expect(kod(await takas({}, stoktan(crypto.randomUUID())))).toEqual([409, 'stokta_yok'])
    expect((await takas({ kind: 'sale' })).durum).toBe(400)
    expect(await liste()).toEqual([])
    expect(await eldekiler()).toEqual([])
  })
})
