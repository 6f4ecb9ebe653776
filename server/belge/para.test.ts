import { beforeEach, expect, it } from 'vitest'
import { GUN } from '../zaman'
import { alim, dukkanAc, ece, ilk, iptal, iste, kesildi, kod, oku, sahip, sunucu } from './sinama'

beforeEach(dukkanAc)

it('posts a document’s money once, and gives it back with the document', async () => {
  const { docId } = await kesildi(await alim(ilk))
  const isle = (method: string) => iste(ece, 'POST', 'kasa/belge', { refId: docId, method })
  const { govde: hareket } = await isle('havale')
  expect(hareket).toMatchObject({
    dir: 'cikis',
    amountTry: '20000.00',
    source: 'belge',
    refNo: '2026-00001',
  })
  expect((await isle('nakit')).govde).toEqual(hareket)

  const gun = 'kasa/gun/2026-03-02'
  await iste(sahip, 'POST', `${gun}/kapat`, { countedTry: '0.00', reason: null })
  expect(kod(await iptal(`documents/${docId}`))).toEqual([409, 'gun_kapali'])
  expect(await oku(`documents/${docId}`)).toMatchObject({ status: 'issued' })
  sunucu.ilerlet(GUN)
  await iptal(`documents/${docId}`)
  const { moves } = await oku('kasa/gun/2026-03-03')
  expect(moves).toMatchObject([{ source: 'belge_iade', dir: 'giris', method: 'havale' }])
  expect((await isle('nakit')).durum).toBe(409)
})
