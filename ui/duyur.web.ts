const bolge = document.createElement('div')
bolge.ariaLive = 'polite'
bolge.dataset.testid = 'duyuru'
bolge.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden; opacity: 0'
document.body.append(bolge)

/** Has the screen reader say what has been done, where the screen shows it by its looks alone. */
export function duyur(metin: string): void {
  // A new text is read even when its words are those of the last one.
  bolge.replaceChildren(metin)
}
