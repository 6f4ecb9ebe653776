import { YAZI_SINIRI } from '@/ui'

/** Fifteen digits have to fit the narrowest phone: they are compared with those on the box. */
export const IMEI_YAZISI = {
  maxFontSizeMultiplier: YAZI_SINIRI.buyuk,
  style: { fontVariant: ['tabular-nums'] },
} as const
