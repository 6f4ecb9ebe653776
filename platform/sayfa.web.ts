import type { tutamakTuslari as telefonda, tusAni as telefondakiAn } from './sayfa'

let ilk = true

/** Names the page, and brings the focus along when the screen before has taken it away. */
export function ekranaGecildi(ad: string): void {
  document.title = `${ad} · Varnocu`
  // Whoever has just opened the page begins at its top.
  if (!ilk) setTimeout(odagiGetir)
  ilk = false
}

function odagiGetir() {
  const odak = document.activeElement
  if (odak && odak !== document.body && odak.checkVisibility({ visibilityProperty: true })) return
  // Screens beneath are hidden, so the first heading is the title of the one in front.
  const basliklar = [...document.querySelectorAll<HTMLElement>('h1:not([inert] *)')]
  const baslik = basliklar.find((oge) => oge.checkVisibility({ visibilityProperty: true }))
  if (!baslik) return
  baslik.tabIndex = -1
  baslik.focus({ preventScroll: true })
}

export function altindakiniKapat(oge: unknown, kapali: boolean): void {
  if (oge) (oge as HTMLElement).inert = kapali
}

let sonTus: number | undefined
addEventListener(
  'keydown',
  ({ timeStamp }) => {
    sonTus = timeStamp
  },
  true,
)

/** Of a text that has changed, a busy browser only tells when it got to that. */
export const tusAni: typeof telefondakiAn = ({ timeStamp }) => sonTus ?? timeStamp

const TUS_YONLERI: Readonly<Record<string, -1 | 1>> = { ArrowUp: -1, ArrowDown: 1 }

/** Lets the keyboard do what screen readers do with the handle of a row. */
export const tutamakTuslari = ({ sira, adet, adimla }: Parameters<typeof telefonda>[0]) => ({
  'aria-valuemax': adet,
  'aria-valuemin': 1,
  'aria-valuenow': sira + 1,
  onKeyDown: (olay: KeyboardEvent) => {
    const yon = TUS_YONLERI[olay.key]
    if (!yon) return
    olay.preventDefault()
    adimla(yon)
  },
  tabIndex: 0 as const,
})
