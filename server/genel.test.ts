import { expect, it } from 'vitest'
import { ayarYaz } from './genel'
import { sunucuDene } from './sinama'

it('keeps the first source that an installation named, whoever signs in on it later', async () => {
  const { db, misafir, kisi } = sunucuDene()
  const installId = crypto.randomUUID()
  const secim = { installId, source: 'afis', inviteCode: 'ABC234', via: 'baglanti' }
  await misafir('POST', '/kaynak/secim', secim)
  await misafir('POST', '/kaynak/acilis', { installId, platform: 'android', appVersion: '1.4.0' })
  await misafir('POST', '/kaynak/secim', { ...secim, source: 'instagram', inviteCode: null })
  const ayse = kisi('+905321112233')
  await ayse.iste('POST', '/me/kaynak/bagla', { installId })
  expect(db.tek('SELECT * FROM installs')).toMatchObject({
    source: 'afis',
    inviteCode: 'ABC234',
    appVersion: '1.4.0',
    userId: ayse.id,
  })
})

it('answers with the version policy that was set last', async () => {
  const { db, misafir } = sunucuDene()
  ayarYaz(db, 'surum', { minBuild: 41, latestBuild: 42 })
  ayarYaz(db, 'surum', { message: 'Fiş yazıcısı düzeldi.' })
  expect((await misafir('GET', '/surum/android')).govde).toMatchObject({
    minBuild: 41,
    latestBuild: 42,
    latestVersion: null,
    message: 'Fiş yazıcısı düzeldi.',
  })
})
