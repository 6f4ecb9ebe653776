import { expect, it } from 'vitest'
import { gidenSatiri } from './giden'

it('stays on one line of the terminal, whatever somebody has called a phone', () => {
  const push = { channel: 'push', recipient: 'x\u0007', text: 'Hazır\niPhone\u001b[2J' } as const
  expect(gidenSatiri(push)).toBe('push → x : Hazır iPhone [2J')
})
