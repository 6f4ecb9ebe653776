import { expect, it } from 'vitest'
import { ApiHatasi } from '@/session'
import { kayitDegistirici } from './kayitDegistirici'

it('puts only what was changed here over what another phone has saved', async () => {
  let duran = { tutar: 10, gun: 1 }
  let kopuk = false
  const sunucu = {
    oku: async () => duran,
    yaz: async (kayit: typeof duran) => {
      duran = kayit
      if (kopuk) throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
    },
  }
  const gorulen = duran
  const degistir = kayitDegistirici()

  duran = { tutar: 15, gun: 1 }
  await degistir(gorulen, { tutar: 10, gun: 5 }, sunucu)
  expect(duran).toEqual({ tutar: 15, gun: 5 })

  // It got through, but nobody knows. What is then put back has to go out again.
  kopuk = true
  await expect(degistir(gorulen, { tutar: 20 }, sunucu)).rejects.toThrow()
  kopuk = false
  await degistir(gorulen, { tutar: 10 }, sunucu)
  expect(duran).toEqual({ tutar: 10, gun: 5 })
})
