import { useIsFetching } from '@tanstack/react-query'
import { useRouter } from 'expo-router'
import { type PropsWithChildren, useEffect } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { isletmelerAnahtari, useIsletmeBaglami, useOturum } from '@/session'
import { Dugme, Metin, Pressable, Simge, useArada, useKonusuzIs, useTema } from '@/ui'
import { useKokeGit, useSekmelereIn } from '../gezinti'
import { YUVA } from './bolum'

/** For paths that no screen has. Only somebody at work in their shop is told so. */
export function Bulunamadi() {
  const { durum } = useOturum()
  const { isletme } = useIsletmeBaglami()
  const { renk } = useTema()
  const router = useRouter()
  const sekmelereIn = useSekmelereIn()
  const kokeGit = useKokeGit()

  function anaSayfayaDon() {
    sekmelereIn()
    kokeGit('/')
  }
  useEffect(() => {
    if (durum === 'girisYok') {
      // The tabs lie beneath, or the sign-in could only be left by signing in.
      router.replace(YUVA.misafir)
      router.push('/giris')
    } else if (durum === 'baglantiYok' || durum === 'okunamadi') {
      router.replace(YUVA.baglantisiz)
    } else if (durum === 'acik' && !isletme) {
      router.replace(YUVA.isletmeSecimi)
    }
  }, [durum, isletme, router])
  if (durum !== 'acik' || !isletme) return null
  return (
    <OrtaSayfa>
      <Metin role="heading" tur="buyuk">
        Sayfa bulunamadı
      </Metin>
      <Pressable onPress={anaSayfayaDon} role="link" style={{ padding: space[3] }}>
        <Metin style={{ color: renk.accent }}>Ana sayfaya dön</Metin>
      </Pressable>
    </OrtaSayfa>
  )
}

/** The line may be back at any moment. */
const HAT_SORUSU = { araMs: 3000, enCokMs: 15_000 }

/** Nobody knows yet who uses the app, or which shops are theirs: the server or the phone doesn't tell. */
export function Baglanti() {
  const { durum, yenidenDene } = useOturum()
  const { tazele } = useIsletmeBaglami()
  const okunuyor = useIsFetching({ queryKey: isletmelerAnahtari }) > 0
  const { mutate: dene, isPending } = useKonusuzIs(async () =>
    durum === 'acik' ? tazele() : yenidenDene(),
  )
  useArada(durum !== 'okunamadi', HAT_SORUSU, dene)
  if (durum === 'okunamadi') return <Okunamadi />
  return (
    <OrtaSayfa>
      <Simge ad="wifi.exclamationmark" boyut={56} />
      <Metin role="heading" tur="buyuk">
        Bağlantı yok
      </Metin>
      <Metin style={{ textAlign: 'center' }} tur="ikincil">
        Sunucuya ulaşılamadı. İnternet bağlantınızı kontrol edip tekrar deneyin; oturumunuz açık
        kalır.
      </Metin>
      <Dugme
        baslik="Tekrar dene"
        mesgul={isPending || okunuyor}
        onPress={() => dene()}
        testID="baglanti-tekrar"
      />
    </OrtaSayfa>
  )
}

function Okunamadi() {
  const { yenidenDene, cikis } = useOturum()
  return (
    <OrtaSayfa>
      <Simge ad="exclamationmark.triangle" boyut={56} />
      <Metin role="heading" style={{ textAlign: 'center' }} tur="buyuk">
        Telefonun belleği okunamadı
      </Metin>
      <Metin style={{ textAlign: 'center' }} tur="ikincil">
        Oturumunuz şu an açılamıyor. Tekrar deneyin; olmazsa telefonu kapatıp açın. Sorun sürerse
        oturumu kapatıp yeniden giriş yapın.
      </Metin>
      <Dugme baslik="Tekrar dene" onPress={yenidenDene} testID="depo-tekrar" />
      <Dugme baslik="Oturumu kapat" onPress={cikis} testID="depo-cikis" tur="sade" />
    </OrtaSayfa>
  )
}

function OrtaSayfa({ children }: PropsWithChildren) {
  const { renk } = useTema()
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: renk.bg,
        flex: 1,
        gap: space[3],
        justifyContent: 'center',
        padding: space[6],
      }}
    >
      {children}
    </View>
  )
}
