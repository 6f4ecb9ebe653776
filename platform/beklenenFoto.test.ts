import { expect, it } from 'vitest'
import { beklenenFoto, fotoIste } from './beklenenFoto'
import { YAKIN_FOTO } from './fotoBoyu'

it('brings a photo to the form that has been drawn anew behind the camera, and only there', async () => {
  const kamera = Promise.withResolvers<string>()
  const eski = fotoIste({ kime: 'form', yer: 2, boy: YAKIN_FOTO }, () => kamera.promise)
  await expect.poll(() => beklenenFoto('another')).toBe(null)
  const yeniler = [beklenenFoto('form'), beklenenFoto('form')]
  kamera.resolve('file:///foto.jpg')
  expect(await Promise.all([eski, ...yeniler])).toEqual([
    null,
    null,
    { adres: 'file:///foto.jpg', yer: 2 },
  ])
  expect(await beklenenFoto('form')).toBe(null)
})

it('keeps a photo that comes while its form is closed, until that is opened again', async () => {
  const istek = { kime: 'form', yer: 1, boy: YAKIN_FOTO }
  const gelen = fotoIste(
    istek,
    async () => 'file:///foto.jpg',
    () => false,
  )
  expect(await gelen).toBe(null)
  expect(await beklenenFoto('another')).toBe(null)
  expect(await beklenenFoto('form')).toEqual({ adres: 'file:///foto.jpg', yer: 1 })
  expect(await beklenenFoto('form')).toBe(null)
})
