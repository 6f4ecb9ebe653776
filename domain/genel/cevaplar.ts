// What the server tells every phone, whoever holds it.

export interface DestekBilgisi {
  whatsapp: string | null
  hours: string | null
}

/** Which native builds the server still supports. */
export interface SurumPolitikasi {
  minBuild: number
  latestBuild: number
  latestVersion: string | null
  message: string | null
  updateUrl: string
}
