import type { SimgeAdi, Ton } from '@/design'

// The first row with a matching start decides, so "iphone.slash" is red although "iphone" is indigo.
const KURALLAR: ReadonlyArray<readonly [Ton, RegExp]> = [
  ['red', /^(trash|xmark\.octagon|iphone\.slash|bell\.slash|minus|cart)/],
  ['orange', /^(exclamationmark|wifi\.exclamationmark|hand\.raised|flag|lock\.trianglebadge)/],
  ['orange', /^(wrench|clock|arrow\.triangle\.2|arrow\.counterclockwise|arrow\.clockwise)/],
  ['purple', /^(simcard|person\.2|message|envelope|bell)/],
  ['indigo', /^(barcode|magnifyingglass|iphone|scale|line\.3)/],
  ['green', /^(banknote|turkishlira|dollarsign|chart|checkmark|phone)/],
  [
    'teal',
    /^(qrcode|mappin|map|location|globe|safari|storefront|building|arrow\.triangle\.turn|arrow\.left\.arrow)/,
  ],
  ['pink', /^(photo|camera|paintpalette|heart|signature|pencil|square\.and\.pencil|tag)/],
  ['yellow', /^(star|key|person\.badge\.key|graduationcap|tablecells)/],
  ['brown', /^(shippingbox|square\.stack)/],
  [
    'gray',
    /^(list\.bullet$|lock|gearshape|info|questionmark|faceid|eye|printer|rectangle\.portrait\.and\.arrow)/,
  ],
]

/** The tint of an icon's tile where its screen names none. */
export function simgeTonu(ad: SimgeAdi): Ton {
  return KURALLAR.find(([, kural]) => kural.test(ad))?.[0] ?? 'blue'
}
