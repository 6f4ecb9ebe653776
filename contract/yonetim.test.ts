import { describe, expect, it } from 'vitest'
import {
  AdminAccountBody,
  AdminAppVersionBody,
  AdminCatalogBulkBody,
  AdminModuleCatalogBody,
  AdminModuleSwitchBody,
  AdminSupportContactBody,
  adminPermissionsValid,
  hasAnyAdminPermission,
} from './index'
import { hatalar } from './sinama'

describe('admin permissions', () => {
  it.each([
    ['sales', ['directory.view'], true],
    ['sales', ['metrics.view'], false],
    ['partner', ['shops.review', 'shops.review'], false],
    ['owner', ['server.view'], true],
    ['sales', [], true],
  ] as const)('may %s hold %j: %j', (rol, izinler, beklenen) => {
    expect(adminPermissionsValid(rol, izinler)).toBe(beklenen)
  })

  it('open what asks for one of them, or for none', () => {
    expect(hasAnyAdminPermission([], [])).toBe(true)
    expect(hasAnyAdminPermission(['metrics.view'], ['pricing.edit', 'metrics.view'])).toBe(true)
    expect(hasAnyAdminPermission(['metrics.view'], ['pricing.edit'])).toBe(false)
  })
})

const surum = { minBuild: 5, latestBuild: 5, latestVersion: '1.2.3', message: null }
const yonetici = { displayName: 'Ayşe', role: 'sales' }

it.each([
  [AdminAppVersionBody, surum, {}],
  [
    AdminAppVersionBody,
    { ...surum, latestBuild: 4 },
    { latestBuild: 'Son derleme en düşük derlemeden küçük olamaz.' },
  ],
  [
    AdminAppVersionBody,
    { ...surum, latestVersion: '1.2' },
    { latestVersion: 'Sürüm 1.2.3 biçiminde olmalı.' },
  ],
  [AdminModuleSwitchBody, { enabled: true }, {}],
  [AdminModuleSwitchBody, { enabled: false, reason: 'ok' }, { reason: 'Kapatma sebebi yazın.' }],
  [
    AdminModuleCatalogBody,
    { visible: true, shopTypes: [], blurb: 'Dokuz har' },
    { blurb: 'Tanıtım en az 10 harf.' },
  ],
  [AdminModuleCatalogBody, { visible: true, shopTypes: [], blurb: '' }, {}],
  [AdminAccountBody, yonetici, { email: 'E-posta ya da cep telefonu girin.' }],
  [AdminAccountBody, { ...yonetici, phone: '05321234567', permissions: ['metrics.view'] }, {}],
  [AdminCatalogBulkBody, { ids: ['0b9f4a52-7f2e-4c3b-9d59-0c8a1e7f1234'] }, { '': 'İşlem seçin' }],
])('checks the back office body %#', (sema, govde, beklenen) => {
  expect(hatalar(sema, govde)).toEqual(beklenen)
})

it('turns blank support contacts off', () => {
  expect(AdminSupportContactBody.parse({ whatsapp: '', hours: '' })).toEqual({
    whatsapp: null,
    hours: null,
  })
  expect(hatalar(AdminSupportContactBody, { whatsapp: '0212 123 45 67', hours: null })).toEqual({
    whatsapp: 'Cep telefonu girin',
  })
})
