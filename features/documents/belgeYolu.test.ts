import { expect, it } from 'vitest'
import { belgeKoku } from './belgeYolu'

it.each([
  ['/belgeler/belge', '/belgeler'],
  ['/belge/belge', '/belge'],
  ['/', '/belge'],
])('from %s, documents open in %s', (acik, kok) => expect(belgeKoku(acik)).toBe(kok))
