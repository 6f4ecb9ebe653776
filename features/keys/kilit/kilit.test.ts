import { expect, it, vi } from 'vitest'
import { disarida } from '@/platform/ortu'
import { bildir } from './kilit'

vi.mock('@/shell', () => ({}))

it('shows nothing to a guest that waited for the user beneath the lock', async () => {
  bildir({ tur: 'oturum', oturum: 'acik' })
  const paylas = vi.fn(async () => {})
  const paylasim = disarida(paylas)
  bildir({ tur: 'oturum', oturum: 'girisYok' })
  await expect(paylasim).rejects.toThrow()
  expect(paylas).not.toHaveBeenCalled()
})
