// How the money of a record reaches the cash book: every card and form that takes money asks this.

interface KasaDurumu {
  /** The shop keeps a cash book. */
  var: boolean
  /** This member enters money there. */
  isler: boolean
  sahip: boolean
  /** Today has been counted. */
  kapali: boolean
  /** A colleague may have entered it already. Members see only their own moves. */
  baskasiIslemisOlabilir: boolean
}

/** Whether money can be entered now; if not, when, or by whom. */
export type KasaYolu = 'yok' | 'simdi' | 'yarin' | 'sahip' | 'gorunmez'

export function kasaYolu(kasa: KasaDurumu): KasaYolu {
  if (!kasa.var) return 'yok'
  if (kasa.baskasiIslemisOlabilir && !kasa.sahip) return 'gorunmez'
  if (!kasa.isler) return 'sahip'
  return kasa.kapali ? 'yarin' : 'simdi'
}

interface KasaYeri {
  /** Where the money is entered later: "bu kaydın ekranından". */
  nereden: string
  /** Only the owner can do so. */
  sahibinden?: boolean
}

/** What to say in place of a button. */
export function kasaYoluNotu(
  yolu: KasaYolu,
  { nereden, sahibinden = false }: KasaYeri,
): string | null {
  switch (yolu) {
    case 'yarin':
      return `Bugünün kasası kapandı: bu para bugün kasaya işlenmez${
        sahibinden
          ? `. İşletme sahibine haber verin, yarın ${nereden} o işler`
          : `, yarın ${nereden} işleyin`
      }.`
    case 'sahip':
      return `Bu para kasaya kendiliğinden işlenmez: işletme sahibine haber verin, ${nereden} o işler.`
    case 'gorunmez':
      return 'Bu para kasaya işlendi mi, yalnız işletme sahibi görür. İşlenmediyse o işler.'
    default:
      return null
  }
}

/** How a move that was entered wrongly is put right: only the owner cancels in the cash book. */
export const kasaDuzeltmesi = (sahip: boolean) =>
  sahip
    ? 'Yanlışsa kasadan iptal edip yeniden işleyin.'
    : 'Yanlışsa işletme sahibi kasadan iptal etsin; sonra yeniden işlenir.'
