import {
  focusManager,
  notifyManager,
  QueryClient,
  QueryClientProvider,
} from '@tanstack/react-query'
import { useEffect } from 'react'
import { View } from 'react-native'
import { saatDuyulunca } from '@/domain'
import { KilitSaglayici } from '@/features/keys'
import { eskiBekleyenleriSil } from '@/features/records'
import { acilisEkraniniTut } from '@/platform/acilis'
import { eskiSecimleriSil } from '@/platform/beklenenFoto'
import { ekranDokunuslari } from '@/platform/dokunus'
import { paylasilanlariSil } from '@/platform/dosya'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { ApiHatasi, IsletmeSaglayici, OturumSaglayici } from '@/session'
import { TemaSaglayici } from '@/ui'
import { duzeniOku } from '../duzen'
import { Gezinme } from './Gezinme'
import { OtaYenile } from './OtaYenile'
import { OturumBandi } from './OturumBandi'
import { Onbellek } from './onbellek'
import { SurumKapisi } from './SurumKapisi'

acilisEkraniniTut()
void duzeniOku()
void paylasilanlariSil().catch(() => {})
void eskiSecimleriSil().catch(() => {})
void saatDuyulunca.then(eskiBekleyenleriSil).catch(() => {})

// Answers that arrive together are drawn together.
const bildirilecekler: (() => void)[] = []
notifyManager.setScheduler((bildir) => {
  if (bildirilecekler.push(bildir) > 1) return
  setTimeout(() => {
    for (const bildir of bildirilecekler.splice(0)) bildir()
  }, 0)
})

const EN_COK_TEKRAR = 2

const onbellek = new QueryClient({
  queryCache: new Onbellek(),
  defaultOptions: {
    queries: {
      // The server may be back in a moment; any other failure would only be repeated.
      retry: (deneme, hata) => deneme < EN_COK_TEKRAR && hata instanceof ApiHatasi && hata.agHatasi,
      // A read that can't reach the server fails like any other instead of waiting unseen.
      networkMode: 'always',
    },
    mutations: { retry: false, networkMode: 'always' },
  },
})

function Bantlar() {
  return (
    <>
      <OtaYenile />
      <OturumBandi />
    </>
  )
}

/** The root of the app: everything that every screen lives in. */
export function Kok() {
  useEffect(() => durumDinle((durum) => focusManager.setFocused(durum === 'active')), [])
  return (
    <View {...ekranDokunuslari} style={{ flex: 1 }}>
      <QueryClientProvider client={onbellek}>
        <TemaSaglayici>
          <SurumKapisi>
            <OturumSaglayici>
              <KilitSaglayici ust={<Bantlar />}>
                <IsletmeSaglayici>
                  <Gezinme />
                </IsletmeSaglayici>
              </KilitSaglayici>
            </OturumSaglayici>
          </SurumKapisi>
        </TemaSaglayici>
      </QueryClientProvider>
    </View>
  )
}
