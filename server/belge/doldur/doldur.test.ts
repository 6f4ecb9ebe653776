import { beforeEach, expect, it } from 'vitest'
import { type AadParts, b64, buildAad, createCrypto, type KeyMap } from '@/crypto'
import { deviceAad, docAad, docFileAad, type StockDevice, type TradeDoc } from '@/domain'
import { anahtarlariAc, isletmeMuhru, sifrelemeKur } from '../../anahtarlar'
import { kasaDoldur } from '../../kasa'
import { pazarDoldur } from '../../katalog'
import { sunucuDene } from '../../sinama'
import { BELGE_IMEILERI, belgeDoldur, belgeOdemeleri, belgeOrnekleri } from '.'

let sunucu: ReturnType<typeof sunucuDene>
let kimler: { shopId: string; sahipId: string; personelId: string }
let anahtarlar: KeyMap
let oku: (yol: string) => Promise<unknown>

beforeEach(() => {
  sunucu = sunucuDene()
  const { db, simdi } = sunucu
  pazarDoldur(db, 'taninan', simdi())
  const sahip = sunucu.kisi('+905321112233', 'Elif Kaya')
  const shopId = sunucu.isletme({ sahipId: sahip.id })
  kimler = { shopId, sahipId: sahip.id, personelId: sunucu.kisi('+905324445566').id }
  const { telefon } = sifrelemeKur(db, { isletmeId: shopId, kullaniciId: sahip.id }, simdi())
  anahtarlar = anahtarlariAc(db, telefon)
  oku = async (yol) => (await sahip.iste('GET', `/shops/${shopId}/documents${yol}`)).govde
})

it('writes documents that the shop’s phones open', async () => {
  const { db } = sunucu
  const { shopId } = kimler
  belgeOrnekleri(db, { ...kimler, muhur: isletmeMuhru(anahtarlar) }, sunucu.simdi())

  const kripto = createCrypto()
  const { data, file } = kripto.deriveShopKeys(anahtarlar.get(1) as Uint8Array)
  const ac = (yer: AadParts, enc: string) =>
    kripto.openJson(() => data, b64.dec(enc), buildAad(yer)) as Record<string, unknown>
  const { devices } = (await oku('/stock')) as { devices: StockDevice[] }
  const imeiler = devices.map(
    ({ imeiBidx, encPayload }) => ac(deviceAad(shopId, imeiBidx), encPayload).imei1,
  )
  const { sahibinAldigi, personelinAldigi, geriGelen, toplu, takasVerilen } = BELGE_IMEILERI
  expect(imeiler).toEqual([personelinAldigi, sahibinAldigi, geriGelen, takasVerilen, toplu])

  const { documents } = (await oku('')) as { documents: TradeDoc[] }
  const belge = (await oku(`/${documents[1]?.id}`)) as TradeDoc
  const sorgu = belge.lookupId ?? ''
  expect(ac(docAad(shopId, sorgu), belge.encPayload ?? '')).toMatchObject({
    staffName: 'Elif Kaya',
    device: { imei1: sahibinAldigi, model: 'iPhone 15' },
  })
  const imza = db.tek<{ bytes: Uint8Array }>(
    'SELECT bytes FROM sealed_files WHERE id = ?',
    belge.files.signature,
  )?.bytes as Uint8Array
  const yer = buildAad(docFileAad(shopId, sorgu, 'imza'))
  const png = kripto.decryptFile(() => file, imza.subarray(75), imza.subarray(0, 75), yer)
  expect(Buffer.from(png).toString('latin1', 1, 4)).toBe('PNG')
})

it('writes a year of trade without a gap, of which the cash book has the money', async () => {
  const { db, simdi } = sunucu
  belgeDoldur(db, { ...kimler, muhur: isletmeMuhru(anahtarlar) }, simdi())
  const odemeler = belgeOdemeleri(db, kimler.shopId)
  kasaDoldur(db, { ...kimler, aySayisi: 1, odemeler }, simdi())

  const yillar = db.hepsi<{ adet: number; son: string }>(
    `SELECT count(*) AS adet, max(docNo) AS son FROM trade_papers GROUP BY substr(docNo, 1, 4)`,
  )
  expect(yillar).toHaveLength(2)
  for (const { adet, son } of yillar) expect(adet).toBe(Number(son.slice(5)))

  const subat = '?status=issued&from=2026-02-01&to=2026-02-28'
  const { documents } = (await oku(subat)) as { documents: TradeDoc[] }
  const islenen = db.hepsi<{ refNo: string }>(
    `SELECT refNo FROM cash_moves WHERE source = 'belge' AND day < '2026-03'`,
  )
  const numaralar = islenen.flatMap(({ refNo }) => refNo.split(' + '))
  expect(numaralar.sort()).toEqual(documents.map(({ docNo }) => docNo).sort())
})
