// Who may do what in the back office.

export const ADMIN_PERMISSION_LABELS = {
  'shops.review': 'İşletme onayı',
  'catalog.edit': 'Cihaz kataloğu',
  'pricing.edit': 'Fiyat ve kur',
  'metrics.view': 'Metrikler',
  'network.review': 'Bildirim, itiraz ve yorum inceleme',
  'modules.switch': 'Modül anahtarı',
  'evidence.key': 'Kanıt anahtarı',
  'admins.manage': 'Yöneticiler',
  'directory.view': 'İşletme rehberini görme ve dışa aktarma',
  'directory.edit': 'Rehber: içe aktarma, arama durumu, haritadan kaldırma',
  'directory.mail': 'Pazarlama: e-posta, SMS, WhatsApp kampanyası',
  'server.view': 'Sunucu durumu',
} as const
export type AdminPermission = keyof typeof ADMIN_PERMISSION_LABELS

export const ADMIN_PERMISSIONS = Object.keys(ADMIN_PERMISSION_LABELS) as AdminPermission[]

export const ADMIN_ROLES = ['owner', 'partner', 'sales'] as const
type AdminRole = (typeof ADMIN_ROLES)[number]

export const ADMIN_ROLE_LABELS: Record<AdminRole, string> = {
  owner: 'Sahip',
  partner: 'Ortak',
  sales: 'Satış temsilcisi',
}

/** Roles that one admin can give another. */
export const ASSIGNABLE_ADMIN_ROLES = ['partner', 'sales'] as const

/** The most that each role may hold. */
export const ADMIN_ROLE_CEILING: Record<AdminRole, readonly AdminPermission[]> = {
  owner: ADMIN_PERMISSIONS,
  partner: [
    'shops.review',
    'catalog.edit',
    'pricing.edit',
    'metrics.view',
    'directory.view',
    'directory.edit',
    'directory.mail',
  ],
  sales: ['directory.view', 'directory.edit'],
}

export function isAdminPermission(anahtar: string): anahtar is AdminPermission {
  return Object.hasOwn(ADMIN_PERMISSION_LABELS, anahtar)
}

export function adminPermissionsValid(rol: AdminRole, izinler: readonly string[]): boolean {
  const tavan: readonly string[] = ADMIN_ROLE_CEILING[rol]
  return new Set(izinler).size === izinler.length && izinler.every((izin) => tavan.includes(izin))
}

/** Whether an admin may open something that asks for one of the given permissions. */
export function hasAnyAdminPermission(
  sahipOlunan: readonly string[],
  gereken: readonly string[],
): boolean {
  return gereken.length === 0 || gereken.some((izin) => sahipOlunan.includes(izin))
}
