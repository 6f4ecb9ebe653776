import { beforeEach, describe, expect, it } from 'vitest'
import {
  can,
  dukkanAc,
  ece,
  eldekiler,
  ikinci,
  ilk,
  imeiBidx,
  iptal,
  iste,
  liste,
  muhur,
  oku,
  type Satir,
  sahip,
  telefon,
  toplu,
  ucuncu,
  yukle,
} from './sinama'

beforeEach(dukkanAc)

describe('a batch', () => {
  const satir = (imei: string, degisen?: object) => telefon('purchase', imei, degisen)
  const topluKes = (govde: object, kim = sahip) => iste(kim, 'POST', 'document-batches', govde)

  it('is one paper, with a document for each phone', async () => {
    const foto = await yukle()
    const lines: [Satir, Satir] = [
      await satir(ilk, { photoFileIds: [foto] }),
      await satir(ikinci, { priceTry: '12500.50' }),
    ]
    const govde = await toplu(lines)
    const { govde: kesim } = await topluKes(govde, ece)
    expect(kesim).toEqual({
      batchId: govde.batchId,
      docNo: '2026-00001',
      totalTry: '32500.50',
      retainUntil: '2036-03-02',
      lines: [{ deviceId: expect.any(String) }, { deviceId: expect.any(String) }],
    })
    const batch = await oku(`document-batches/${govde.batchId}`)
    expect(batch).toMatchObject({
      id: govde.batchId,
      totalTry: '32500.50',
      deviceCount: 2,
      encPayload: govde.batchEnc,
      files: { signature: govde.signatureFileId, idPhoto: null },
      lines: [
        { line: 1, docNo: '2026-00001-1', priceTry: '20000.00', networkResult: 'clear' },
        { line: 2, docNo: '2026-00001-2', deviceId: kesim.lines[1].deviceId, status: 'issued' },
      ],
    })
    expect(await liste()).toMatchObject([
      { id: govde.batchId, deviceCount: 2, priceTry: '32500.50', encPayload: govde.batchEnc },
    ])

    const ilki = `documents/${batch.lines[0].id}`
    expect(await oku(ilki)).toMatchObject({
      batchId: govde.batchId,
      encPayload: lines[0].docEnc,
      lookupId: lines[0].lookupId,
      files: { signature: null, idPhoto: null, photos: [foto] },
    })
    expect((await iste(can, 'GET', `${ilki}/files/${foto}`)).durum).toBe(200)
    // What is done to one is done to all.
    expect((await iptal(ilki)).durum).toBe(404)
    expect((await iptal(`document-batches/${govde.batchId}`, can)).durum).toBe(403)
    const { govde: iptalEdilen } = await iptal(`document-batches/${govde.batchId}`, ece)
    expect(iptalEdilen).toMatchObject({ status: 'cancelled', lines: [{ status: 'cancelled' }, {}] })
    expect(await eldekiler()).toEqual([])

    const yeni = await toplu([await satir(ilk), await satir(ikinci)], {
      replaces: govde.batchId,
    })
    expect((await topluKes(yeni)).govde.lines).toEqual(kesim.lines)
  })

  it('that is sent again is the one that was issued', async () => {
    const govde = await toplu([await satir(ilk), await satir(ikinci)])
    expect((await iste(sahip, 'GET', `document-batches/${govde.batchId}`)).durum).toBe(404)
    const { govde: kesim } = await topluKes(govde)
    const yeniden = { ...govde, batchEnc: muhur(), signatureFileId: await yukle() }
    expect((await topluKes(yeniden)).govde).toEqual(kesim)
    const [a, b] = govde.lines
    for (const fark of [
      { priceTry: '1.00' },
      { imeiBidx: imeiBidx(ucuncu) },
      { batteryHealth: 71 },
    ]) {
      const baska = { ...govde, lines: [{ ...a, ...fark }, b] }
      expect((await topluKes(baska)).durum, JSON.stringify(fark)).toBe(409)
    }
    expect(await liste()).toMatchObject([{ encPayload: govde.batchEnc }])
  })

  it('is refused for one phone, and says for which', async () => {
    const satirlar: [Satir, Satir] = [
      await satir(ilk),
      await satir(ikinci, { lookupId: crypto.randomUUID() }),
    ]
    const { durum, govde } = await topluKes(await toplu(satirlar))
    expect([durum, govde.error.message]).toEqual([404, expect.stringMatching(/^2\. cihaz: /)])
    const ikiKez: [Satir, Satir] = [await satir(ilk), await satir(ilk)]
    expect((await topluKes(await toplu(ikiKez))).durum).toBe(400)
    expect(await liste()).toEqual([])
    expect(await eldekiler()).toEqual([])
  })
})
