import { beforeEach, expect, it } from 'vitest'
import { GUN } from '../zaman'
import {
  alim,
  dukkanAc,
  ece,
  ikinci,
  ilk,
  imeiBidx,
  iptal,
  iste,
  kesildi,
  oku,
  satis,
  sunucu,
  ucuncu,
} from './sinama'

beforeEach(dukkanAc)

it('gives a sale one warranty, which ends with it and with the phone’s return', async () => {
  const { docId } = await kesildi(await satis(ilk))
  const yol = `garanti/belge/${docId}`
  const ver = (days: number, nereye = yol) => iste(ece, 'POST', nereye, { days })
  expect(await oku(yol)).toEqual({ warranty: null })
  expect((await ver(45)).durum).toBe(400)
  const { warranty } = (await ver(30)).govde
  expect(warranty).toEqual({
    docId,
    docNo: '2026-00001',
    days: 30,
    startsOn: '2026-03-02',
    endsOn: '2026-04-01',
    active: true,
    canceled: false,
  })
  expect((await ver(90)).durum).toBe(409)

  const { docId: uzun } = await kesildi(await satis(ikinci, { catalogId: undefined }))
  await ver(365, `garanti/belge/${uzun}`)
  const surenler = async () =>
    (await oku('garanti')).map(({ docNo, model }: Record<string, string>) => [docNo, model])
  expect(await surenler()).toEqual([
    ['2026-00001', 'Apple iPhone 13 128 GB'],
    ['2026-00002', null],
  ])
  const cihazdaki = async (imei: string) => (await oku(`garanti/imei/${imeiBidx(imei)}`)).warranty
  expect(await cihazdaki(ilk)).toEqual(warranty)

  // The last day is covered.
  sunucu.ilerlet(30 * GUN)
  expect(await surenler()).toHaveLength(2)
  sunucu.ilerlet(GUN)
  expect(await surenler()).toEqual([['2026-00002', null]])
  expect(await cihazdaki(ilk)).toEqual({ ...warranty, active: false })

  // Written anew, the sale is still that of its own day.
  await iptal(`documents/${uzun}`)
  const { docId: duzeltilen } = await kesildi(await satis(ikinci, { replaces: uzun }))
  const devralinan = { docId: duzeltilen, days: 365, startsOn: '2026-03-02', active: true }
  expect(await cihazdaki(ikinci)).toMatchObject(devralinan)
  await iptal(`documents/${docId}`)
  const { docId: garantisiz } = await kesildi(await satis(ucuncu))
  await iptal(`documents/${garantisiz}`)
  sunucu.ilerlet(GUN)
  const { docId: sonra } = await kesildi(await satis(ucuncu, { replaces: garantisiz }))
  const { govde } = await ver(30, `garanti/belge/${sonra}`)
  expect(govde.warranty).toMatchObject({ startsOn: '2026-04-02' })

  const { docId: alimId } = await kesildi(await alim(ikinci))
  expect(await cihazdaki(ikinci)).toMatchObject({ active: false, endsOn: '2026-04-03' })
  expect((await oku(`garanti/belge/${duzeltilen}`)).warranty.active).toBe(false)
  expect(await surenler()).toEqual([['2026-00005', 'Apple iPhone 13 128 GB']])
  expect((await ver(30, `garanti/belge/${alimId}`)).durum).toBe(409)
  await iptal(`documents/${alimId}`)
  expect(await cihazdaki(ikinci)).toMatchObject({ docId: duzeltilen, active: true })
  await iptal(`documents/${duzeltilen}`)
  const biten = { docId: duzeltilen, active: false, canceled: true }
  expect((await oku(`garanti/belge/${duzeltilen}`)).warranty).toMatchObject(biten)
  expect(await cihazdaki(ikinci)).toMatchObject(biten)
})
