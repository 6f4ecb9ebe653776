import { expect, it } from 'vitest'
import {
  type AyOzetiCevabi,
  ayKaydir,
  aySonuOzeti,
  type KaporaKaydi,
  type KarRaporu,
  type KasaAyi,
  type KasaYonu,
  tlTopla,
} from '@/domain'
import { ORNEK_SAHIP, ornekDukkanKur } from '../ornek'
import { oturumAc } from '../oturum'
import { sunucuKur } from '../sunucu'
import { Veritabani } from '../veritabani'
import { ayDonemi } from '../zaman'

const eksi = (tutar = '0.00') => (tutar.startsWith('-') ? tutar.slice(1) : `-${tutar}`)

it('month summary, deposits, cash book and profit report agree through the demonstration shop’s year', async () => {
  const simdi = Date.parse('2026-06-17T12:00:00Z')
  const db = new Veritabani()
  ornekDukkanKur(db, simdi)
  const app = sunucuKur({ db, saat: () => simdi, arizaOldu: console.error })
  const { shopId = '', userId = '' } =
    db.tek<Record<'shopId' | 'userId', string>>(
      'SELECT shopId, userId FROM members JOIN users ON id = userId WHERE phone = ?',
      ORNEK_SAHIP.phone,
    ) ?? {}
  const authorization = `Bearer ${oturumAc(db, userId, simdi).accessToken}`
  const oku = async <Cevap>(yol: string): Promise<Cevap> =>
    (await app.request(`/shops/${shopId}/${yol}`, { headers: { authorization } })).json()

  for (let once = 12; once >= 0; once--) {
    const ay = ayKaydir('2026-06', -once)
    const { from, to } = ayDonemi(ay)
    const { current, previous } = await oku<AyOzetiCevabi>(`daily/month?month=${ay}`)
    const kasa = await oku<KasaAyi>(`kasa/ay/${ay}`)
    const { summary: kar } = await oku<KarRaporu>(`insights/profit?from=${from}&to=${to}`)
    const kasada = (dir: KasaYonu, ad: string) =>
      kasa.byCategory.find((kategori) => kategori.dir === dir && kategori.name === ad)?.total

    // What each record says has been paid or received, trade-ins by their difference.
    const { sales, purchases, service, accessory, cash } = current
    expect(tlTopla([sales.totalTry, eksi(purchases.totalTry)]), ay).toBe(
      tlTopla([kasada('giris', 'Cihaz satışı'), eksi(kasada('cikis', 'Cihaz alışı'))]),
    )
    expect(service?.revenueTry, ay).toBe(kasada('giris', 'Servis'))
    expect(accessory?.totalTry, ay).toBe(
      tlTopla([kasada('giris', 'Aksesuar satışı'), eksi(kasada('cikis', 'Satış iadesi'))]),
    )
    expect(cash).toMatchObject({ inTry: kasa.totals.giris, outTry: kasa.totals.cikis })
    for (const { name, totalTry } of cash?.expenses ?? []) {
      expect(totalTry, `${name}, ${ay}`).toBe(kasada('cikis', name))
    }

    expect(kar).toMatchObject({ sales: sales.count, revenueTry: sales.totalTry })
    const { kalemler, netKar } = aySonuOzeti(current, previous)
    expect(kalemler[0]?.tutar, ay).toBe(kar.profitTry)
    expect(netKar).toBe(tlTopla(kalemler.map(({ tutar }) => tutar)))
  }

  const aciklar = await oku<KaporaKaydi[]>('kapora?durum=active')
  const kaporalar = [...aciklar, ...(await oku<KaporaKaydi[]>('kapora?durum=closed'))]
  expect(kaporalar).toHaveLength(40)
  for (const { id, status, cash } of kaporalar) {
    const cikan = { refund: status === 'refunded', offset: status === 'sold' }
    expect(cash, id).toEqual({ deposit: true, ...cikan })
  }
})
