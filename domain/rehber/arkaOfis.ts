// Keys and limits that the server's contract names; the app shows none of them.

/** How far the back office has come with winning a place over. */
export const PLACE_SALES_STATUS = [
  'new',
  'contacted',
  'interested',
  'member',
  'not_interested',
] as const

export const PLACE_SALES_STATUS_LABELS: Readonly<
  Record<(typeof PLACE_SALES_STATUS)[number], string>
> = {
  new: 'Yeni',
  contacted: 'Arandı',
  interested: 'İlgileniyor',
  member: 'Üye oldu',
  not_interested: 'İstemiyor',
}

export const WHATSAPP_EN_UZUN = 4096
