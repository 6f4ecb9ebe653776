// How a phone's condition is put into words that shops, guests and the price engine share.

export const DEVICE_KINDS = ['used', 'new_af', 'new_mf'] as const
export type DeviceKind = (typeof DEVICE_KINDS)[number]

export const COSMETIC_GRADES = ['A', 'B', 'C', 'D'] as const
export type CosmeticGrade = (typeof COSMETIC_GRADES)[number]

/** What the state's register says of the phone. */
export const REGISTRATIONS = [
  'import_registered',
  'passport_registered',
  'unregistered',
  'closed_lost_stolen',
  'other',
] as const
export type Registration = (typeof REGISTRATIONS)[number]
