const TINTS = [
  'blue',
  'indigo',
  'teal',
  'green',
  'orange',
  'red',
  'pink',
  'purple',
  'yellow',
  'brown',
  'gray',
] as const

export type Ton = (typeof TINTS)[number]

/** The palette's name of a tint: `blue` gives `tintBlue`. */
export function tintToken<T extends Ton>(ton: T): `tint${Capitalize<T>}` {
  return `tint${ton.charAt(0).toUpperCase()}${ton.slice(1)}` as `tint${Capitalize<T>}`
}
