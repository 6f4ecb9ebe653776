// Where the outside pages live. Links to other places than these are not taken for their own.

export const AKAKCE_ALANI = 'akakce.com'
export const VATAN = 'https://www.vatanbilgisayar.com'
export const MEDIAMARKT = 'https://www.mediamarkt.com.tr'
export const APPLE = 'https://www.apple.com'
export const SAMSUNG = 'https://www.samsung.com'
/** The site's own paths go behind it. */
export const GSMARENA = 'https://www.gsmarena.com/'
/** Photos come from several hosts below this domain. */
export const GSMARENA_ALANI = 'gsmarena.com'
