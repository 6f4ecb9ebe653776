import { expect, it } from 'vitest'
import { guncellemeAdresi, surumDurumu } from './surum'

it.each([
  [40, { minBuild: 41, latestBuild: 42 }, 'zorunlu'],
  [40, { minBuild: 40, latestBuild: 42 }, 'var'],
  [40, { minBuild: 1, latestBuild: 40 }, 'guncel'],
  [40, {}, 'guncel'],
  [null, { minBuild: 41 }, 'guncel'],
  [Number.NaN, { minBuild: 41 }, 'guncel'],
])('build %j under %j is %s', (kurulu, politika, durum) => {
  expect(surumDurumu(kurulu, politika)).toBe(durum)
})

it.each([
  ['https://varnocu.example/indir/varnocu.apk', 'https://varnocu.example/indir/varnocu.apk'],
  ['market://details?id=a.b', 'https://play.google.com/store/apps/details?id=a.b'],
  ['itms-apps://apps.apple.com/app/id1', 'https://apps.apple.com/app/id1'],
  ['http://varnocu.example/varnocu.apk', null],
  ['intent://x#Intent;end', null],
  [undefined, null],
])('the update address %j opens %j', (adres, acilan) => {
  expect(guncellemeAdresi(adres)).toBe(acilan)
})
