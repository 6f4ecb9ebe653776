import { expect, it } from 'vitest'
import { bugun, gunKaydir } from '@/domain'
import { kasaDoldur } from '../kasa'
import { sunucuDene } from '../sinama'
import { defterinVadeleri, hesaplariTopla, vadeSayilari, veresiyeDoldur } from '../veresiye'
import { toptanciDoldur } from '.'

it('gives a shop a year of credit, and wholesalers whose payments the cash book has', async () => {
  const { db, simdi, kisi, isletme } = sunucuDene()
  const sahip = kisi('+905321112233')
  const shopId = isletme({ sahipId: sahip.id, moduller: ['credit', 'supplier', 'stock', 'daily'] })
  const muhurle = (yer: { rowId: string }) => ({ enc: `muhur:${yer.rowId}`, keyVersion: 1 })
  kasaDoldur(db, { shopId, sahipId: sahip.id, aySayisi: 1 }, simdi())
  veresiyeDoldur(db, { shopId, muhurle }, simdi())
  toptanciDoldur(db, { shopId, muhurle }, simdi())
  const oku = async (yol: string) => (await sahip.iste('GET', `/shops/${shopId}/${yol}`)).govde

  const musteriler = [...(await oku('veresiye')), ...(await oku('veresiye?durum=archived'))]
  expect(musteriler).toHaveLength(300)
  for (const { id, enc } of musteriler) expect(enc).toBe(`muhur:${id}`)
  const { ilk } = db.tek<{ ilk: string }>('SELECT min(createdAt) AS ilk FROM ledger_moves') ?? {}
  expect(ilk?.slice(0, 7)).toBe('2025-03')

  const toptancilar: { id: string }[] = await oku('toptanci')
  const hesaplar = await Promise.all(toptancilar.map(({ id }) => oku(`toptanci/${id}`)))
  const odemeler = hesaplar.flatMap(({ moves }) =>
    moves.filter(({ kind }: { kind: string }) => kind === 'payment'),
  )
  const kasadakiler = db.tek("SELECT count(*) AS adet FROM cash_moves WHERE source = 'tedarikci'")
  expect(kasadakiler).toEqual({ adet: odemeler.length })
  for (const { cash } of odemeler) expect(cash).toEqual({ method: 'nakit' })
  expect((await oku('daily/today')).supplier).toMatchObject({ late: 1, today: 1 })
  // The home's figures are those of the accounts, whatever day it is.
  for (const kac of [-20, -1, 0, 1, 6, 13, 30]) {
    const gun = gunKaydir(bugun(simdi()), kac)
    const hesaplardan = vadeSayilari(hesaplariTopla(db, { shopId, defter: 'veresiye' }, gun))
    expect(defterinVadeleri(db, shopId, 'veresiye', gun)).toEqual(hesaplardan)
  }
})
