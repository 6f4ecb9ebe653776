import type { QueryKey } from '@tanstack/react-query'
import { type BluetoothDurumu, yaziciIzni } from '@/platform/fisYazici'
import { ayarlariAc } from '@/platform/tarayici'
import { Bos, Dugme, FormHatasi, Uyari, useKonusuzIs } from '@/ui'

type Props = { durum: BluetoothDurumu | undefined; durumAnahtari: QueryKey }

/** What keeps this phone from its printer, and the way out. */
export function BluetoothUyarisi({ durum, durumAnahtari }: Props) {
  const izin = useKonusuzIs(yaziciIzni, durumAnahtari)
  if (durum === 'yok') {
    return (
      <Bos baslik="Bu telefonda Bluetooth yok" simge="printer" testID="yazici-bt-yok">
        Fişleri PDF olarak paylaşmaya devam edebilirsiniz.
      </Bos>
    )
  }
  if (durum === 'kapali') {
    return (
      <Uyari baslik="Bluetooth kapalı" simge="printer" testID="yazici-kapali" ton="warning">
        Telefonun Bluetooth'unu açıp bu sayfayı aşağı çekin.
      </Uyari>
    )
  }
  if (durum !== 'izin') return null
  return (
    <Uyari
      baslik="Bluetooth izni gerekli"
      eylem={
        <>
          <Dugme
            baslik="İzin ver"
            mesgul={izin.isPending}
            onPress={() => izin.mutate()}
            testID="yazici-izin-ver"
          />
          {izin.data === false && (
            <Dugme
              baslik="Telefon ayarlarını aç"
              onPress={() => void ayarlariAc().catch(() => {})}
              testID="yazici-ayarlar"
              tur="ikincil"
            />
          )}
          <FormHatasi hata={izin.error} />
        </>
      }
      simge="lock"
      testID="yazici-izin"
      ton="warning"
    >
      Yakındaki yazıcıyı bulmak ve fiş göndermek için. Konumunuz kullanılmaz.
    </Uyari>
  )
}
