/**
 * Builds the path of a server call and percent-encodes every value put into it:
 *
 *   yol`/shops/${isletme.id}/daily/summary?day=${gun}`
 */
export function yol(
  parcalar: TemplateStringsArray,
  ...degerler: (string | number | boolean)[]
): string {
  const adres = String.raw({ raw: parcalar }, ...degerler.map(encodeURIComponent))
  const [dizin = ''] = adres.split('?')
  // An empty or dotted segment names another path, and encoding doesn't change that.
  if (/\/(\.{0,2})(\/|$)/.test(dizin)) throw new Error('A path value must name something')
  return adres
}
