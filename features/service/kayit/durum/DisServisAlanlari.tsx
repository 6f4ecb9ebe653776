import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { bugun, DIS_SERVIS_DONUS_GUNLERI, type DurumFormu, fmtDate, gunKaydir } from '@/domain'
import { useIsletmeBaglami } from '@/session'
import { AdliSecim, Alan, HataSatiri, Metin, useBildirimSozu } from '@/ui'

const HAFTALAR: Partial<Record<number, string>> = { 7: '1 hafta', 14: '2 hafta' }

const DONUSLER = DIS_SERVIS_DONUS_GUNLERI.map((gun) => ({
  id: String(gun),
  ad: HAFTALAR[gun] ?? `${gun} gün`,
  testID: `durum-dis-${gun}`,
}))

type Props = {
  /** Null where the repair's content doesn't open: it couldn't be sealed with the place. */
  yerAlani: Omit<ComponentProps<typeof Alan>, 'etiket'> | null
  donusGunu: DurumFormu['donusGunu']
  donusHatasi: string | undefined
  sec: (gun: DurumFormu['donusGunu']) => void
}

/** Where the phone goes, and when it is expected back. */
export function DisServisAlanlari({ yerAlani, donusGunu, donusHatasi, sec }: Props) {
  // Home tells of the day's work only where the module for daily summaries counts it.
  const sayilir = useIsletmeBaglami().ui?.modules.some(({ id }) => id === 'daily') ?? false
  const yeri = sayilir ? 'ana sayfada' : 'Servis listesinde'
  const donus = `Beklenen dönüş: ${fmtDate(gunKaydir(bugun(), donusGunu))}. Dönüş günü geçerse ${yeri}`
  const soz = useBildirimSozu(`${donus} ve sabah bildiriminde görünür.`, {
    sozsuz: `${donus} görünür.`,
  })
  return (
    <>
      {yerAlani && (
        <Alan
          {...yerAlani}
          autoCapitalize="words"
          autoCorrect={false}
          etiket="Nereye gönderildi"
          ipucu="Müşteri görmez; şifreli saklanır."
          maxLength={80}
          placeholder="Atölye ya da usta adı"
          testID="durum-dis-yer"
        />
      )}
      <View style={{ gap: 6 }}>
        <AdliSecim
          deger={String(donusGunu)}
          etiket="Beklenen dönüş"
          sec={(secilen) =>
            sec(DIS_SERVIS_DONUS_GUNLERI.find((gun) => String(gun) === secilen) ?? donusGunu)
          }
          secenekler={DONUSLER}
        />
        {donusHatasi && <HataSatiri>{donusHatasi}</HataSatiri>}
        <Metin tur="dipnot">{soz}</Metin>
      </View>
    </>
  )
}
