import { useQueryClient } from '@tanstack/react-query'
import { Image, View } from 'react-native'
import { MAX_FILE_BYTES } from '@/crypto'
import { radius, space } from '@/design'
import type { IsletmeGorunumu, YuklemeCevabi } from '@/domain'
import { fotografSec } from '@/features/checks'
import { logoAdresi } from '@/features/documents'
import { birKez, isletmeAnahtari, useOturum } from '@/session'
import {
  FormHatasi,
  Grup,
  HataSatiri,
  Satir,
  useKonusuzIs,
  useOkuma,
  useTema,
  Yukleniyor,
} from '@/ui'
import { LOGO_BOYU, logoBaytlari } from './logoBaytlari'
import { type IsletmeProps, useIsletmeYazma } from './sorgular'

const logoAnahtari = (isletmeId: string) => [...isletmeAnahtari(isletmeId), 'logo'] as const

/** The logo that papers carry. */
export function LogoYukle({ gorunum: { id, hasLogo }, sahip }: IsletmeProps) {
  const { yukle, kaldir, mesgul, buyuk, hata } = useLogo(id)
  return (
    <View style={{ gap: space[2] }}>
      <Grup baslik="Logo" not="Belgelerinizin üstünde görünür. PNG veya JPEG, en çok 5 MB.">
        {hasLogo && <Onizleme isletmeId={id} />}
        {mesgul ? (
          <Yukleniyor />
        ) : sahip ? (
          <>
            <Satir
              baslik={hasLogo ? 'Logoyu değiştir' : 'Logo yükle'}
              onPress={yukle}
              simge="photo.on.rectangle"
              son={!hasLogo}
              testID="logo-yukle"
            />
            {hasLogo && (
              <Satir
                baslik="Logoyu kaldır"
                onPress={kaldir}
                simge="trash"
                son
                testID="logo-kaldir"
                yikici
              />
            )}
          </>
        ) : (
          <Satir
            alt="Logoyu işletme sahibi değiştirir"
            baslik={hasLogo ? 'Logo yüklü' : 'Logo yüklenmedi'}
            simge="photo"
            son
          />
        )}
      </Grup>
      <View style={{ paddingHorizontal: space[4] }}>
        {buyuk ? <HataSatiri>Logo 5 MB'tan büyük olamaz.</HataSatiri> : <FormHatasi hata={hata} />}
      </View>
    </View>
  )
}

function useLogo(isletmeId: string) {
  const onbellek = useQueryClient()
  const logoyuYenile = () => onbellek.invalidateQueries({ queryKey: logoAnahtari(isletmeId) })
  const gonderme = useIsletmeYazma('logo', async (api, adres, bayt: Uint8Array) => {
    const { shop } = await api.yukle<YuklemeCevabi>(`${adres}/logo`, bayt)
    return shop
  })
  const yukleme = useKonusuzIs(async (secilen: string) => {
    const bayt = await logoBaytlari(secilen)
    if (bayt.length > MAX_FILE_BYTES) return 'buyuk'
    await gonderme.mutateAsync(bayt)
  }, logoAnahtari(isletmeId))
  const kaldirma = useIsletmeYazma(
    'logo',
    (api, adres) =>
      birKez(
        () => api.del<IsletmeGorunumu>(`${adres}/logo`),
        async () => {
          const simdiki = await api.get<IsletmeGorunumu>(adres)
          return simdiki.hasLogo ? undefined : simdiki
        },
      ),
    'kaldir',
  )
  const secim = useKonusuzIs(async () => {
    kaldirma.reset()
    const secilen = await fotografSec(LOGO_BOYU)
    if (secilen) yukleme.mutate(secilen)
  })
  return {
    yukle: () => secim.mutate(),
    kaldir() {
      yukleme.reset()
      kaldirma.mutate(undefined, { onSuccess: () => void logoyuYenile() })
    },
    mesgul: yukleme.isPending || gonderme.isPending || kaldirma.isPending,
    buyuk: yukleme.data === 'buyuk',
    hata: yukleme.error ?? kaldirma.error ?? secim.error,
  }
}

/** Nothing where the stored picture is none that prints. */
function Onizleme({ isletmeId }: { isletmeId: string }) {
  const { api } = useOturum()
  const { renk } = useTema()
  const { data, isLoading } = useOkuma({
    queryKey: [...logoAnahtari(isletmeId), true],
    queryFn: () => logoAdresi(api, isletmeId),
  })
  if (isLoading) return <Yukleniyor />
  if (!data) return null
  return (
    <View style={{ alignItems: 'center', padding: space[4] }}>
      <Image
        accessibilityLabel="İşletme logosu"
        resizeMode="contain"
        source={{ uri: data }}
        style={{
          backgroundColor: renk.surfaceAlt,
          borderRadius: radius.control,
          height: 64,
          width: 160,
        }}
        testID="logo-onizleme"
      />
    </View>
  )
}
