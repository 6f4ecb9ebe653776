import { expect, it } from 'vitest'
import { ApiHatasi, birKez } from '@/session'
import { kaydiDegistir } from './kaydiDegistir'

it('puts only what was changed here over what another phone has saved', async () => {
  let duran: { tutar: number; gun: number } | undefined = { tutar: 15, gun: 1 }
  let yazildi = 0
  const sunucu = {
    oku: async () => duran,
    async yaz(kayit: NonNullable<typeof duran>) {
      duran = kayit
      yazildi += 1
      // The answer gets lost.
      if (yazildi === 1) throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
    },
  }
  expect(await birKez(() => kaydiDegistir({ gun: 5 }, sunucu))).toEqual({ tutar: 15, gun: 5 })
  expect(duran).toEqual({ tutar: 15, gun: 5 })
  expect(yazildi).toBe(1)

  duran = undefined
  await expect(kaydiDegistir({ gun: 1 }, sunucu)).rejects.toThrow('kaldırılmış')
  expect(duran).toBeUndefined()
})
