import { beforeEach, expect, it } from 'vitest'
import { ADLAR, dukkaniKur, gunler, serbest } from './_isler'
import { dukkaninHali } from './tutanak'

const TOHUM = Number(process.env.TOHUM ?? 1)
const ADET = Number(process.env.ADET ?? 60)
const BOY = Number(process.env.BOY ?? 10)
const DISI = (process.env.DISI ?? '').split(',')
const GRUP = process.env.GRUP ? new RegExp(process.env.GRUP) : /./

it('fuzz', async () => {
  let t = TOHUM
  const rastgele = () => {
    t = (t * 1103515245 + 12345) % 2147483648
    return t / 2147483648
  }
  const adlar = ADLAR.filter((ad) => !DISI.includes(ad) && GRUP.test(ad))
  let sonHikaye: string[] = []
  const hepsi: string[] = []
  const bulunan = new Map<string, string>()
  for (let n = 0; n < ADET; n++) {
    await dukkaniKur()
    const yapilan: string[] = []
    if (n) hepsi.push(sonHikaye.join(', '))
    sonHikaye = yapilan
    while (yapilan.length < BOY) {
      const ad = adlar[Math.floor(rastgele() * adlar.length)] as string
      const oldu = await serbest(ad)
      if (!oldu) continue
      yapilan.push(oldu)
      try {
        await dukkaninHali([...gunler])
      } catch (hata) {
        const metin = String((hata as Error).message).replace(/\d{4}-\d{5}/g, 'NO')
        const ozet = metin.slice(0, 400)
        const eski = bulunan.get(ozet.slice(0, 60))
        const hikaye = yapilan.join(', ')
        if (!eski || eski.length > hikaye.length + 500) bulunan.set(ozet.slice(0, 60), `${hikaye}\n${ozet}`)
        break
      }
    }
  }
  console.log(hepsi.slice(0, 8).join('\n'))
  for (const [, h] of bulunan) console.log(`--- ${h}`)
  console.log('bulunan', bulunan.size)
}, 600_000)
