import { afterAll, expect, it } from 'vitest'
import { rastgele } from '../rastgele'
import { oku } from '../belge/sinama'
import { ACILIS, dukkaniKur, gunler } from './dukkan'
import { BEKLEMELER, ISLER, yap } from './isler'
import { dukkaninHali } from './tutanak'

const ADET = Number(process.env.GECMIS ?? 20)
const BAS = Number(process.env.BAS ?? 0)
const sayac = { n: 0 }
afterAll(() => console.log('HEPSI', sayac.n))
const ODAK = process.env.ODAK ? process.env.ODAK.split(', ') : null

it.each(Array.from({ length: ADET }, (_, i) => i + BAS))('%i', async (tohum) => {
  await dukkaniKur()
  const sans = rastgele(`g${tohum}`)
  const sec = <T>(l: readonly T[]) => l[Math.floor(sans() * l.length)] as T
  const hepsi = [...Object.keys(ISLER).filter((a) => a !== 'hareketi sil'), 'ertesi gün', 'ertesi ay']
  const isler = ODAK ?? (sans() < 0.3 ? hepsi : Array.from({ length: 12 }, () => sec(hepsi)).concat('ertesi gün', 'günü kapat', 'iade olmayanı sil'))
  const gecmis: string[] = []
  const kabul = new Set<string>()
  try {
    for (let i = 0; i < 30; i++) {
      let ad = sec(isler)
      const govdeli = [...kabul]
      if (govdeli.length && sans() < 0.1) ad = `yine ${sec(govdeli)}`
      const cevap = await yap(ad)
      const oldu = !cevap || cevap.durum < 400
      gecmis.push(oldu ? ad : `(${ad})`)
      if (oldu && /^(toptancıya öde|kasaya yazmadan öde|kapora al|kılıf ayır|kılıf sat|tamire al|yemek yaz|geçen ayın kirası|hat sat|toplu satış)$/.test(ad)) kabul.add(ad)
      expect(cevap?.durum ?? 0).toBeLessThan(500)
    }
    const h = await dukkaninHali([...gunler])
    if (ODAK && !gecmis.some((a) => a === 'iade olmayanı sil')) {
      const { documents } = await oku('documents?limit=200&status=issued')
      const k = [...(await oku('kapora?durum=active')), ...(await oku('kapora?durum=closed'))]
      const bekleyen = k.some((x: any) => x.status === 'active' || (x.status === 'refunded' && x.cash.deposit && !x.cash.refund))
      if (!documents.some((d: any) => d.kind === 'sale') && !bekleyen) { sayac.n++; expect([h.kart, h.nakit]).toEqual([0, ACILIS]) }
    }
  } catch (hata) {
    console.log(gecmis.filter((a) => !a.startsWith('(')).join(', '))
    throw hata
  }
})
