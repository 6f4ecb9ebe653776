import type { ModuleManifest } from '../manifest'
import { dbSchemaFor } from '../sabitler'

export const attributionManifest: ModuleManifest = {
  id: 'attribution',
  version: '0.1.0',
  displayName: 'Kaynak ölçümü',
  description: 'Kurulumların nereden geldiği, kayıt ve 30. gün tutunma; varnocu davet kodu.',
  dbSchema: dbSchemaFor('attribution'),
  jobs: [{ id: 'attribution.prune', label: 'Eski açılış günlerini buda', everyMinutes: 1440 }],
  ui: {
    menu: [
      {
        id: 'attribution.admin',
        label: 'Kaynaklar',
        path: '/kaynaklar',
        icon: 'chart',
        surfaces: ['admin'],
        order: 85,
        adminPermissions: ['metrics.view'],
      },
      {
        id: 'attribution.invite',
        label: 'Müşteri daveti',
        path: '/ayarlar/davet',
        icon: 'share',
        surfaces: ['web', 'mobile'],
        order: 95,
        group: 'Ayarlar',
      },
    ],
  },
}
