import { View } from 'react-native'
import { space } from '@/design'
import { type GunSonuAyari, gunSonuSaati } from '@/domain'
import {
  AcKapa,
  Bekleme,
  Dugme,
  FormHatasi,
  Metin,
  SatirGrubu,
  useBildirimSozu,
  useEnYeni,
} from '@/ui'
import { useAksamAyari, useAksamAyariYaz } from './sorgular'

/** Whether the owner is told of the day in the evening, and when. */
export function AksamBildirimi() {
  const okuma = useAksamAyari()
  return okuma.data ? <Ayar kayitli={okuma.data} /> : <Bekleme okumalar={[okuma]} />
}

function Ayar({ kayitli }: { kayitli: GunSonuAyari }) {
  const yazma = useAksamAyariYaz()
  const bekleyen = yazma.isPending && yazma.variables
  const ayar = { ...kayitli, ...bekleyen }
  const icerik = 'Bildirimde yalnız sayılar var; müşteri ya da personel bilgisi yok.'
  const soz = useBildirimSozu(ayar.enabled ? icerik : undefined, { duruyor: true })
  return (
    <>
      <SatirGrubu
        baslik="Akşam bildirimi"
        not={soz ?? icerik}
        satirlar={[
          {
            baslik: 'Her akşam özet gönder',
            sag: (
              <AcKapa
                acik={ayar.enabled}
                degistir={(enabled) => yazma.mutate({ enabled })}
                devreDisi={yazma.isPending}
                etiket="Her akşam özet gönder"
                testID="gunsonu-acik"
              />
            ),
          },
          ayar.enabled && {
            baslik: 'Saat',
            sag: (
              <Saat
                saat={ayar.sendHour}
                yaz={(sendHour) => yazma.mutate({ ...bekleyen, sendHour })}
              />
            ),
          },
        ]}
      />
      <FormHatasi hata={yazma.error} />
    </>
  )
}

/** Tapped on while the last hour is still being saved. */
function Saat({ saat, yaz }: { saat: number; yaz: (saat: number) => void }) {
  const degistir = useEnYeni(saat, yaz)
  const kaydir = (fark: number) => degistir((onceki) => (onceki + fark) % 24)
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[1] }}>
      <Dugme
        baslik="−"
        etiket="Bir saat erken"
        hizli
        kucuk
        onPress={() => kaydir(23)}
        testID="gunsonu-saat-eksi"
        tur="ikincil"
      />
      <Metin sayi style={{ minWidth: 64, textAlign: 'center' }} testID="gunsonu-saat">
        {gunSonuSaati(saat)}
      </Metin>
      <Dugme
        baslik="+"
        etiket="Bir saat geç"
        hizli
        kucuk
        onPress={() => kaydir(1)}
        testID="gunsonu-saat-arti"
        tur="ikincil"
      />
    </View>
  )
}
