// Names and limits that both ends share. No validator here, so the phone can take them alone.

export const SHOP_ROLES = ['owner', 'staff', 'technician'] as const

/** Clients for which the server builds a shop's menu and module list. */
export const SURFACES = ['mobile', 'web', 'admin'] as const
export type Surface = (typeof SURFACES)[number]

export const SCREEN_SURFACES = [...SURFACES, 'site'] as const

/** A screen that a route serves: "mobile:/ayarlar/sss@B12a". */
export const SCREEN_RE =
  /^(?:mobile|web|admin|site):\/[\w\-/:.]*@(?:[BMHSOKAUFPYG]\d{2}|(?:E|FT)\d{1,2})[a-z]?$/

// Names under which the server's routes keep their metadata.
export const RATE_LIMIT_KEY = 'varnocu:rate-limit'
export const PUBLIC_KEY = 'varnocu:public'
export const AUDIENCE_KEY = 'varnocu:audience'
export const ADMIN_PERMS_KEY = 'varnocu:admin-perms'
export const SCREENS_KEY = 'varnocu:screens'

/** A friend's code on registration. I, L, O, 0 and 1 are left out: they look alike. */
export const REFERRAL_CODE_RE = /^[A-HJKMNP-Z2-9]{6}$/

/** For how many days a new module is news on the home screen. */
export const MODULE_NEWS_DAYS = 14

/** Largest sealed copy of a message to a customer, in bytes. */
export const SMS_MESSAGE_ENC_MAX = 4096

export function dbSchemaFor(modul: string): string {
  return `mod_${modul.replaceAll('-', '_')}`
}

/** The decoded size of a Base64 text, without decoding it. */
export function base64ByteLength(metin: string): number {
  const dolgu = metin.endsWith('==') ? 2 : metin.endsWith('=') ? 1 : 0
  return (metin.length / 4) * 3 - dolgu
}
