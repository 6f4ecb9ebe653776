// Phones run the app in Hermes. What Hermes lacks is taken away here: with it, a test would pass in Node for
// code that fails on every phone. It also refuses some patterns; the Android build finds those in literals.

// Node loads its network modules at the first Response, and they need what is taken away below.
import 'node:http'

/** Removes properties by name; the rest of the object stays. */
function eksilt(nesne: object, adlar: readonly string[]) {
  for (const ad of adlar) Reflect.deleteProperty(nesne, ad)
}

eksilt(Array, ['fromAsync'])
eksilt(Array.prototype, ['toSorted'])
eksilt(RegExp, ['escape'])
eksilt(Object.getPrototypeOf(Uint8Array.prototype), ['toReversed', 'toSorted', 'with'])

const INTL = ['Collator', 'DateTimeFormat', 'NumberFormat', 'getCanonicalLocales']
eksilt(
  Intl,
  Object.getOwnPropertyNames(Intl).filter((ad) => !INTL.includes(ad)),
)

// Named groups are there after `exec`, but not in what `matchAll` gives.
const bulunanlar = Object.getPrototypeOf(''.matchAll(/x/g))
const { next } = bulunanlar
bulunanlar.next = function () {
  const adim = next.call(this)
  if (!adim.done) adim.value.groups = undefined
  return adim
}

/** Flags for a part of the pattern, as in "(?i:x)", and two groups of one name. */
function okunamaz(desen: string): boolean {
  const yapi = desen.replace(/\\.|\[(?:\\.|[^\]])*\]/gs, '')
  const adlar = Array.from(yapi.matchAll(/\(\?<([^=!>]+)>/g), ([, ad]) => ad)
  return /\(\?[a-z-]+:/.test(yapi) || new Set(adlar).size < adlar.length
}

globalThis.RegExp = new Proxy(RegExp, {
  construct(asil, [desen, bayraklar], yeni) {
    if (bayraklar?.includes('v')) throw new SyntaxError('Invalid flags')
    if (okunamaz(String(desen?.source ?? desen))) throw new SyntaxError(`Invalid pattern: ${desen}`)
    return Reflect.construct(asil, [desen, bayraklar], yeni)
  },
})
