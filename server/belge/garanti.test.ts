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

  const { docId: alimId } = await kesildi(await alim(ikinci))
  expect(await cihazdaki(ikinci)).toMatchObject({ active: false, endsOn: '2026-04-02' })
  expect((await ver(30, `garanti/belge/${alimId}`)).durum).toBe(409)
  await iptal(`documents/${alimId}`)
  expect(await cihazdaki(ikinci)).toMatchObject({ docId: uzun, active: true })
  await iptal(`documents/${uzun}`)
  const biten = { docId: uzun, active: false, canceled: true }
  expect((await oku(`garanti/belge/${uzun}`)).warranty).toMatchObject(biten)
  expect(await cihazdaki(ikinci)).toMatchObject(biten)
})
