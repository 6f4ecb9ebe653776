import { useRouter } from 'expo-router'
import { alarmOzeti, type FiyatAlarmi, fmtDate, fmtTryKisa, tablodan } from '@/domain'
import { useOturum } from '@/session'
import { UyelikDaveti } from '@/shell'
import { Bekleme, Bos, Dugme, FormHatasi, Metin, Sayfa, useBildirimSozu, useBuyukYazi } from '@/ui'
import { IzlenenGrubu } from '../izleme/IzlenenGrubu'
import { useAlarmIslemleri, useAlarmlar } from './sorgular'

/** The user's price alarms. */
export function Alarmlar() {
  const { durum } = useOturum()
  const alarmlar = useAlarmlar()
  const { sil } = useAlarmIslemleri()
  if (durum !== 'acik') {
    return (
      <UyelikDaveti
        baslik="Fiyat alarmları"
        donus={{ pathname: '/hesabim/alarmlar' }}
        simge="bell"
        neden="Üye olunca bir telefonun fiyatı düşünce ya da ikinci el fiyatı değişince haber alırsınız."
      />
    )
  }
  const { items = [], limit } = alarmlar.data ?? {}
  return (
    <Sayfa alt={sil.error && <FormHatasi hata={sil.error} />} okumalar={[alarmlar]}>
      {items.map((alarm) => (
        <IzlenenGrubu
          key={alarm.id}
          satirlar={[
            {
              alt: suAnki(alarm),
              baslik: alarmOzeti(alarm),
              sag: alarm.lastFiredAt && <SonHaber zaman={alarm.lastFiredAt} />,
              simge: 'bell',
              testID: `alarm-${alarm.id}`,
            },
          ]}
          sil={sil}
          silAdi="Alarmı sil"
          silID={`alarm-sil-${alarm.id}`}
          telefon={alarm}
        />
      ))}
      {!alarmlar.data ? (
        <Bekleme okumalar={[alarmlar]} />
      ) : items.length ? (
        <AlarmNotu sayi={`${items.length} / ${limit} alarm.`} />
      ) : (
        <AlarmYok />
      )}
    </Sayfa>
  )
}

function AlarmNotu({ sayi }: { sayi: string }) {
  const soz = useBildirimSozu(`${sayi} Haber bildirimle, en çok 24 saatte bir gelir.`, {
    duruyor: true,
    sozsuz: sayi,
  })
  return <Metin tur="dipnot">{soz}</Metin>
}

/** What the alarm is measured by today. */
function suAnki({ active, kind, nowTry }: FiyatAlarmi): string {
  if (!active) return 'Bu model listeden kalktı; alarm bekliyor.'
  const ad = tablodan(
    { new_below: 'Sıfır en ucuz', used_change: 'İkinci el ortası' },
    kind,
    'Şu an',
  )
  return `${ad}: ${nowTry ? fmtTryKisa(nowTry) : 'şu an görülmüyor'}`
}

function SonHaber({ zaman }: { zaman: string }) {
  // Large text moves it from the row's right end to under the title.
  const altta = useBuyukYazi()
  return (
    <Metin style={{ textAlign: altta ? 'left' : 'right' }} tur="dipnot">
      {`Son haber\n${fmtDate(zaman)}`}
    </Metin>
  )
}

function AlarmYok() {
  const router = useRouter()
  return (
    <Bos
      baslik="Henüz alarm yok"
      eylem={
        <Dugme
          baslik="Telefonlara bak"
          onPress={() => router.navigate('/telefonlar')}
          tur="ikincil"
        />
      }
      simge="bell"
      testID="alarmlar-bos"
    >
      Bir telefonun sayfasında "Fiyat alarmı kur"a dokunun; fiyat inince ya da ikinci el fiyatı
      değişince haber veririz.
    </Bos>
  )
}
