import { expect, it } from 'vitest'
import { belgeYolu } from './belgeYolu'

it.each([
  ['/belgeler/belge', 'satis', '/belgeler/satis'],
  ['/belge/belge', 'satis', '/belge/satis'],
  ['/', 'alim', '/belge/alim'],
] as const)('from %s, "%s" is %s', (acik, yaprak, yol) => expect(belgeYolu(acik, yaprak)).toBe(yol))
