// What the browser's window needs beyond react-native-web.
import { dark, light, type TemaTercihi } from '@/design'
import { duyuruBolgesi } from './duyur.web'

/** Shows where the keyboard is, lets it do all that a finger does, and gives screen readers news. */
export function pencereyiHazirla() {
  document.body.append(duyuruBolgesi)

  // Pages keep what was pressed in its place by themselves, on phones too.
  //
  // The ring lies inside the edge, where no rounded box clips it, and has two colours, so that it shows
  // on a button of its own colour too.
  const stil = document.createElement('style')
  stil.textContent = `
:root { color-scheme: light dark }
* { overflow-anchor: none }
:focus-visible, [role=search]:has(input:focus-visible) {
  outline: 2px solid light-dark(${light.accent}, ${dark.accent});
  outline-offset: -2px;
  box-shadow: inset 0 0 0 4px light-dark(${light.surface}, ${dark.bg});
}
[role=search] > input:focus-visible { outline: none; box-shadow: none }
`
  document.head.append(stil)

  // react-native-web lets the space bar press buttons only.
  document.addEventListener('keydown', (olay) => {
    const oge = olay.target as HTMLElement
    if (olay.key !== ' ' || !oge.matches('[role=tab], [role=radio], [role=checkbox]')) return
    olay.preventDefault()
    oge.click()
  })
}

/** Makes the browser's own parts (scroll bars, pickers) follow the user's choice. */
export function renkDuzeniSec(tercih: TemaTercihi) {
  document.documentElement.style.colorScheme = tercih === 'system' ? '' : tercih
}
