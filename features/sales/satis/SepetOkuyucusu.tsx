import type { PropsWithChildren } from 'react'
import { aktar } from '@/features/checks'
import { useEkranRouter } from '@/shell'
import { Okuyucu } from '@/ui'

/** Around receipts: what is read there are the next customer's goods, which go into the cart at the counter. */
export function SepetOkuyucusu({ children }: PropsWithChildren) {
  const router = useEkranRouter()
  return (
    <Okuyucu
      okundu={(kod) => {
        aktar.barkodKoy(kod)
        router.dismissTo('/satis')
      }}
    >
      {children}
    </Okuyucu>
  )
}
