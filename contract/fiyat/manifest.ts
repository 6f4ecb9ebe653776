import type { ModuleManifest } from '../manifest'
import { dbSchemaFor } from '../sabitler'

export const pricingManifest: ModuleManifest = {
  id: 'pricing',
  version: '0.2.0',
  displayName: 'Fiyat önerisi',
  dbSchema: dbSchemaFor('pricing'),
  events: { emits: [], consumes: ['documents.issued', 'documents.cancelled'] },
  jobs: [
    {
      id: 'pricing.collector_watch',
      label: 'Sessiz kalan fiyat toplayıcısını bildir',
      everyMinutes: 60,
    },
    { id: 'pricing.price_alerts', label: 'Müşteri fiyat alarmlarına bak', everyMinutes: 60 },
    {
      id: 'pricing.owned_phones',
      label: 'Telefonlarım: değer ve garanti hatırlatması',
      everyMinutes: 60,
    },
    {
      id: 'pricing.gsmarena',
      label: 'GSMArena kataloğu: liste turu, cihaz sayfası, foto',
      everyMinutes: 60,
    },
  ],
  ui: {
    menu: [
      {
        id: 'pricing.ask',
        label: 'Fiyat sor',
        path: '/fiyat',
        icon: 'magnifier',
        surfaces: ['web', 'mobile'],
        order: 24,
        group: 'Fiyat',
      },
      {
        id: 'pricing.new_prices',
        label: 'Sıfır fiyatlar',
        path: '/fiyat/sifir',
        icon: 'chart',
        surfaces: ['web', 'mobile'],
        order: 25,
        group: 'Fiyat',
      },
      {
        id: 'pricing.pick',
        label: 'Telefon öner',
        path: '/fiyat/oner',
        icon: 'phone',
        surfaces: ['web', 'mobile'],
        order: 26,
        group: 'Fiyat',
      },
      {
        id: 'pricing.compare',
        label: 'Karşılaştır',
        path: '/fiyat/karsilastir',
        icon: 'phone',
        surfaces: ['web', 'mobile'],
        order: 27,
        group: 'Fiyat',
      },
      {
        id: 'pricing.specs',
        label: 'Cihaz özellikleri',
        path: '/fiyat/ozellik',
        icon: 'chip',
        surfaces: ['mobile'],
        order: 28,
        group: 'Fiyat',
      },
      {
        id: 'pricing.admin',
        label: 'Fiyat ve kur',
        path: '/fiyat',
        icon: 'chart',
        surfaces: ['admin'],
        order: 50,
        adminPermissions: ['pricing.edit'],
      },
    ],
  },
}
