/** The finder stands in two tabs. Whatever it opens stays in the one that somebody came from. */
export const haritaKoku = (yol: string): '/harita' | '/bul' =>
  /^\/harita(\/|$)/.test(yol) ? '/harita' : '/bul'
