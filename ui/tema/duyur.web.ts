/** Screen readers only hear a region that was on the page before its text. */
export const duyuruBolgesi = document.createElement('div')
duyuruBolgesi.ariaLive = 'polite'
duyuruBolgesi.dataset.testid = 'duyuru'
duyuruBolgesi.style.cssText =
  'position: fixed; width: 1px; height: 1px; overflow: hidden; opacity: 0'

/** Has the screen reader say what has been done, where the screen shows it by its looks alone. */
export function duyur(metin: string): void {
  // A new text is read even when its words are those of the last one.
  duyuruBolgesi.replaceChildren(metin)
}

/** Browsers read an alert aloud by themselves. */
export function hataDuyur(_metin: string): void {}

/** A browser's focus stays where somebody may be typing. */
export function okuyucuyuGetir(): void {}
