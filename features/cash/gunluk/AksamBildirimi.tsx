import { View } from 'react-native'
import { space } from '@/design'
import { type GunSonuAyari, gunSonuSaati } from '@/domain'
import { AcKapa, Bekleme, Dugme, FormHatasi, Metin, SatirGrubu } from '@/ui'
import { useAksamAyari, useAksamAyariYaz } from './sorgular'

/** Whether the owner is told of the day in the evening, and when. */
export function AksamBildirimi() {
  const okuma = useAksamAyari()
  return okuma.data ? <Ayar kayitli={okuma.data} /> : <Bekleme okumalar={[okuma]} />
}

function Ayar({ kayitli }: { kayitli: GunSonuAyari }) {
  const yazma = useAksamAyariYaz(kayitli)
  const ayar = { ...kayitli, ...(yazma.isPending && yazma.variables) }
  return (
    <>
      <SatirGrubu
        baslik="Akşam bildirimi"
        not="Bildirimde yalnız sayılar var; müşteri ya da personel bilgisi yok."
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
            sag: <Saat ayar={ayar} mesgul={yazma.isPending} yaz={yazma.mutate} />,
          },
        ]}
      />
      <FormHatasi hata={yazma.error} />
    </>
  )
}

interface SaatProps {
  ayar: GunSonuAyari
  mesgul: boolean
  yaz: (degisen: Partial<GunSonuAyari>) => void
}

function Saat({ ayar, mesgul, yaz }: SaatProps) {
  const kaydir = (saat: number) => yaz({ sendHour: (ayar.sendHour + saat) % 24 })
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[1] }}>
      <Dugme
        baslik="−"
        devreDisi={mesgul}
        etiket="Bir saat erken"
        hizli
        kucuk
        onPress={() => kaydir(23)}
        testID="gunsonu-saat-eksi"
        tur="ikincil"
      />
      <Metin sayi style={{ minWidth: 64, textAlign: 'center' }} testID="gunsonu-saat">
        {gunSonuSaati(ayar.sendHour)}
      </Metin>
      <Dugme
        baslik="+"
        devreDisi={mesgul}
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
