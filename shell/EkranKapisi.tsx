import { useQuery } from '@tanstack/react-query'
import { useIsFocused, useLocalSearchParams, useNavigation, useRoute, useRouter } from 'expo-router'
import { type PropsWithChildren, useEffect, useLayoutEffect, useMemo } from 'react'
import type { IsletmeUi } from '@/domain'
import { ekranaGecildi } from '@/platform/sayfa'
import { EkranBaglami, uiSorgusu, useIsletmeBaglami, useOturum } from '@/session'
import { Bos, Dugme, EylemIzi, HataDurumu, HataSiniri, Sayfa, YetkiYok, Yukleniyor } from '@/ui'
import { donusRotaAdi } from './donus'
import { useGit, uyeBaglami } from './gezinti'
import { ekranKarari } from './kapi'
import { type EkranYolu, type RotaKaydi, rota } from './rotalar'
import { YarimKalanlar } from './YarimKalanlar'
import { yeniKayitMi } from './yarimEkran'

/** Stands around every screen: titles it, and opens a shop screen only to who may use it. */
export function EkranKapisi({ yol, children }: PropsWithChildren<{ yol: EkranYolu }>) {
  const kayit = rota(yol)
  const navigation = useNavigation()
  const onde = useIsFocused()
  useLayoutEffect(() => navigation.setOptions({ title: kayit.baslik }), [navigation, kayit])
  useEffect(() => {
    if (onde) ekranaGecildi(kayit.baslik)
  }, [onde, kayit])
  useSekmeyeDonus(yol)
  const { key: anahtar } = useRoute()
  const ekran = useMemo(() => ({ anahtar, ad: kayit.baslik }), [anahtar, kayit])
  // A new form is kept from its first letter on.
  const { bekleyen, ...params } = useLocalSearchParams()
  const yeni = yeniKayitMi(kayit.ekran, params)
  if (!useTekParametreler()) return null
  return (
    <HataSiniri>
      <EkranBaglami value={ekran}>
        <EylemIzi>
          {yeni && <YarimKalanlar kayit={kayit} sakli={bekleyen !== undefined} />}
          {kayit.erisim === 'shop' ? (
            <IsletmeKapisi kayit={kayit}>{children}</IsletmeKapisi>
          ) : (
            children
          )}
        </EylemIzi>
      </EkranBaglami>
    </HataSiniri>
  )
}

/**
 * Screens read each parameter as one text. A link may name one twice: nobody knows which of the two it means,
 * so it counts as left out. False until that is done.
 */
function useTekParametreler(): boolean {
  const router = useRouter()
  const parametreler = Object.entries(useLocalSearchParams())
  const ciftler = parametreler.flatMap(([ad, deger]) => (Array.isArray(deger) ? [ad] : []))
  useLayoutEffect(() => {
    if (ciftler.length === 0) return
    router.setParams(Object.fromEntries(ciftler.map((ad) => [ad, undefined])))
  })
  return ciftler.length === 0
}

function IsletmeKapisi({ kayit, children }: PropsWithChildren<{ kayit: RotaKaydi }>) {
  const baglam = useIsletmeBaglami()
  const uye = uyeBaglami(baglam)
  if (!uye) return <UiBekleniyor isletmeId={baglam.isletme?.id ?? ''} />

  const karar = ekranKarari(kayit, uye)
  if (karar.acik) return children
  const kapaliModul = baglam.ui?.locked.find(({ id }) => id === karar.modul)
  return (
    <Sayfa>
      {kapaliModul ? <KapaliModul {...kapaliModul} /> : <YetkiYok neden={karar.neden} />}
    </Sayfa>
  )
}

/** What the member may do isn't known yet. The business context reads it; this only tells how far. */
function UiBekleniyor({ isletmeId }: { isletmeId: string }) {
  const { api } = useOturum()
  // With its question, or the read couldn't ask again after a lost answer.
  const { error, isFetching, refetch } = useQuery({
    ...uiSorgusu(api, isletmeId),
    enabled: false,
  })
  return (
    <Sayfa>
      {error && !isFetching ? <HataDurumu hata={error} yeniden={refetch} /> : <Yukleniyor />}
    </Sayfa>
  )
}

function KapaliModul({ id, displayName, description }: IsletmeUi['locked'][number]) {
  const git = useGit()
  return (
    <Bos
      baslik={displayName}
      eylem={
        <Dugme
          baslik="Modülü incele"
          onPress={() => git({ pathname: '/modul', params: { id } })}
          testID="kapi-modul-ac"
        />
      }
      simge="plus.circle"
      testID="kapi-modul"
    >
      {description}
    </Bos>
  )
}

/** Going back from a screen that was opened in another tab returns to the tab it was opened from. */
function useSekmeyeDonus(yol: string) {
  const navigation = useNavigation()
  const { don } = useLocalSearchParams()
  const sekme = donusRotaAdi(don, yol)

  useEffect(() => {
    const sekmeler = navigation.getParent()
    if (!sekme || !sekmeler?.getState().routeNames.includes(sekme)) return
    const birak = navigation.addListener('removed', ({ data: { action } }) => {
      if (action.type !== 'GO_BACK' && action.type !== 'POP') return
      // One turn later, so that the stack has finished its own removal.
      setTimeout(() => sekmeler.dispatch({ type: 'JUMP_TO', payload: { name: sekme } }))
    })
    // The event comes after the screen has been taken down.
    return () => queueMicrotask(birak)
  }, [navigation, sekme])
}
