import { describe, expect, it } from 'vitest'
import type { IsletmeUi } from '@/domain'
import { anaIsListesi } from './isListesi'

type MenuKaydi = IsletmeUi['menu'][number]

const BELGE = { id: 'documents', displayName: 'Belgeler' }

const kayit = (id: string, ek: Partial<MenuKaydi> = {}): MenuKaydi => ({
  id,
  moduleId: id.split('.')[0] ?? '',
  label: id,
  path: `/${id}`,
  icon: 'star',
  group: 'Pro',
  ...ek,
})

describe('anaIsListesi', () => {
  const belgeler = ['documents.purchase', 'documents.sale', 'network.check', 'documents.invoice']
  const menu = [
    kayit('service.list'),
    kayit('operator.sales'),
    kayit('attribution.invite', { group: 'Ayarlar' }),
    kayit('insights.stock'),
  ]
  const menuIsleri = [
    'service.list',
    'service.new',
    'operator.sales',
    'operator.new',
    'insights.stock',
  ]

  it.each([
    ['the owner', { modules: [BELGE], menu }, true, [...belgeler, ...menuIsleri, 'pro.logo']],
    ['staff', { modules: [BELGE], menu }, false, [...belgeler, ...menuIsleri]],
    ['a shop without documents', { modules: [], menu }, false, menuIsleri],
    [
      'an owner without insights',
      { modules: [], menu: menu.slice(0, 1) },
      true,
      menuIsleri.slice(0, 2),
    ],
    ['a shop without modules', { modules: [], menu: [] }, true, []],
  ])('gives %s their jobs in order', (_, ui, sahip, beklenen) => {
    expect(anaIsListesi(ui, sahip).map(({ id }) => id)).toEqual(beklenen)
  })

  it.each([
    // The job's own icon and tint count more than the menu's words.
    [kayit('credit.list', { icon: 'people' }), 'person.text.rectangle', 'indigo', 'Pro'],
    [kayit('yeni.is', { icon: 'box' }), 'shippingbox', 'brown', 'Pro'],
    [kayit('yeni.is', { icon: 'rocket', group: undefined }), 'star', 'blue', 'Diğer'],
  ])('draws %j', (menuKaydi, simge, ton, grup) => {
    expect(anaIsListesi({ modules: [], menu: [menuKaydi] }, false)).toMatchObject([
      { simge, ton, grup },
    ])
  })
})
