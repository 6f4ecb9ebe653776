// What guests may object to, in the order in which the app lists it, and the phone's own limits.

export const PLACE_REPORT_REASONS = ['wrong_info', 'closed', 'remove_request', 'other'] as const
export type PlaceReportReason = (typeof PLACE_REPORT_REASONS)[number]

export const PLACE_REPORT_LABELS: Record<PlaceReportReason, string> = {
  wrong_info: 'Bilgiler yanlış',
  closed: 'Kapanmış',
  remove_request: 'Benim dükkânım, kaldırılsın',
  other: 'Başka',
}

export const REVIEW_REPORT_REASONS = [
  'hakaret',
  'yaniltici',
  'kisisel_veri',
  'reklam',
  'diger',
] as const
export type ReviewReportReason = (typeof REVIEW_REPORT_REASONS)[number]

export const REVIEW_REPORT_LABELS: Record<ReviewReportReason, string> = {
  hakaret: 'Hakaret ya da küfür',
  yaniltici: 'Yanıltıcı ya da sahte',
  kisisel_veri: 'Kişisel bilgi içeriyor',
  reklam: 'Reklam',
  diger: 'Başka',
}

/** The most places in one reply for a part of the map. */
export const BOX_LIMIT = 300

export const PLACE_PHOTO_MAX_BYTES = 5 * 1024 * 1024
