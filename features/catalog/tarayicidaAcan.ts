import { webAdresi } from '@/domain'
import { Disari } from '@/features/keys'

/** Opens a store's or another site's page; nothing to press where no page is known. */
export function tarayicidaAcan(url: string | null | undefined): (() => void) | undefined {
  const adres = webAdresi(url)
  return adres ? () => void Disari.tarayici(adres) : undefined
}
