import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { IsletmeSaglayici, OturumSaglayici } from '@/session'
import { TemaSaglayici } from '@/ui'
import { Gezinme } from './Gezinme'

const onbellek = new QueryClient()
export const kokAyarlari = { anchor: '(sekmeler)' }
export function Kok() {
  return (
    <QueryClientProvider client={onbellek}>
      <TemaSaglayici>
        <OturumSaglayici>
          <IsletmeSaglayici>
            <Gezinme />
          </IsletmeSaglayici>
        </OturumSaglayici>
      </TemaSaglayici>
    </QueryClientProvider>
  )
}
