import { expect, it } from 'vitest'
import { webpYaz } from './webp'

/** Chromium shows exactly the pixels below for this file. */
const DOSYA =
  'UklGRrAAAABXRUJQVlA4TKMAAAAvBgABAPBAAEgAAAAABAAAAAAgSZIkSRIAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAMMAPBAAAQAAAAABAAAAAAAAACSJEmSJAEAAAAAAAAAAAAAAAAAAAAAAAB6IIAEAAAAAAIAgP///wcAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAD9bwA84AGPB/hAJCJmFhFVNTN3j4jMrKrunpndvbsHAA=='

it('writes an image as browsers read it', () => {
  // Three reds, a run of greens with a copy of the line above it, and colours that occur once.
  const noktalar = Uint32Array.from({ length: 7 * 5 }, (_, sira) =>
    sira < 3 ? 0xff0000 : sira < 21 ? 0x00ff00 : 0x030201 * sira,
  )
  const webp = Buffer.from(webpYaz({ en: 7, boy: 5, noktalar })).toString('base64')
  expect(webp).toBe(DOSYA)
})
