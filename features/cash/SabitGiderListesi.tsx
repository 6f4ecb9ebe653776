import { View } from 'react-native'
import { space } from '@/design'
import {
  ayAdi,
  ayBasi,
  bugun,
  fmtTry,
  gunKaydir,
  odemeAdi,
  type SabitGider,
  type SabitGiderDurumu,
  type SabitGiderOzeti,
  type SabitGiderSatiri,
  sabitDurumMetni,
} from '@/domain'
import { Dugme, type DurumTonu, duyur, FormHatasi, Grup, Metin, Rozet, Satir, Uyari } from '@/ui'
import { type SabitGiderIsareti, useSabitGiderIsaretle } from './sorgular'

interface Props {
  ozet: SabitGiderOzeti
  /** Today's count has been made: nothing can be written to the cash book any more. */
  kasaKapali: boolean
  duzenle: (gider: SabitGider) => void
}

/** The expenses that still run, each with what is to be decided about it. */
export function SabitGiderListesi({ ozet, kasaKapali, duzenle }: Props) {
  const { mutate, isPending, error, variables } = useSabitGiderIsaretle()
  const isaret: Isaret = {
    mesgul: isPending,
    yaz: (isaretlenen) => mutate(isaretlenen, { onSuccess: () => duyur('Kaydedildi') }),
  }
  return (
    <>
      {kasaKapali && (
        <Uyari baslik="Bugünün kasası kapandı" simge="lock" testID="sabit-kapali">
          {yarinNe(ozet)}
        </Uyari>
      )}
      <FormHatasi hata={variables && yapildi(ozet, variables) ? null : error} />
      {ozet.satirlar.map((satir) => (
        <GiderKartlari
          duzenle={duzenle}
          isaret={isaret}
          kasaKapali={kasaKapali}
          key={satir.gider.id}
          satir={satir}
        />
      ))}
      <Metin testID="sabit-toplam" tur="dipnot">
        {toplamMetni(ozet)}
      </Metin>
    </>
  )
}

/** Only this month's expenses and the last one's are written, and tomorrow may begin another month. */
function yarinNe({ satirlar }: SabitGiderOzeti): string {
  const gun = bugun()
  const ayBiter = ayBasi(gunKaydir(gun, 1)) !== ayBasi(gun)
  return ayBiter && satirlar.some(({ gecenAyAcik }) => gecenAyAcik)
    ? 'Bu ayın gideri yarının kasasına yazılabilir. Geçen ayınkini yarın Kasa ekranından "Çıkış" ile yazın.'
    : 'Gider yarının kasasına yazılabilir.'
}

function toplamMetni({ aylikTry, yazilmayanTry }: SabitGiderOzeti): string {
  const toplam = `Aylık toplam ${fmtTry(aylikTry)}`
  if (yazilmayanTry === '0.00') return toplam
  return `${toplam} · bu ay henüz yazılmayan ${fmtTry(yazilmayanTry)} (ay özetindeki kâr bu kadar yüksek görünür)`
}

const ISARETLER = { ode: 'odendi', atla: 'atlandi', geri: 'bekliyor' } as const

/** Whether the list says that it is done: then only the answer was lost. */
function yapildi({ satirlar }: SabitGiderOzeti, { giderId, ay, is }: SabitGiderIsareti): boolean {
  const satir = satirlar.find(({ gider }) => gider.id === giderId)
  const durum = ay === satir?.gecenAy ? satir.gider.prevMonth : satir?.gider.thisMonth
  return durum === ISARETLER[is]
}

interface Isaret {
  mesgul: boolean
  yaz: (isaretlenen: SabitGiderIsareti) => void
}

interface KartProps extends Pick<Props, 'kasaKapali' | 'duzenle'> {
  satir: SabitGiderSatiri
  isaret: Isaret
}

const TONLAR: Partial<Record<SabitGiderDurumu, DurumTonu>> = {
  gecikti: 'warning',
  bugun: 'warning',
  odendi: 'success',
}

/** This month's card, under last month's while that is still open. */
function GiderKartlari({ satir, isaret, kasaKapali, duzenle }: KartProps) {
  const { gider, durum, vade, gecenAy, gecenAyAcik } = satir
  const buAy = vade.slice(0, 7)
  return (
    <>
      {gecenAyAcik && (
        <Grup>
          <Satir
            alt={`${ayAdi(gecenAy)} kasaya yazılmadı`}
            baslik={gider.name}
            sag={<Rozet ton="warning">{fmtTry(gider.amountTry)}</Rozet>}
            son
            testID={`sabit-gecen-${gider.name}`}
          />
          <Kararlar
            ay={gecenAy}
            gider={gider}
            isaret={isaret}
            kasaKapali={kasaKapali}
            testID="sabit-gecen"
          />
        </Grup>
      )}
      <Grup>
        <Satir
          alt={`${sabitDurumMetni(satir)} · ${odemeAdi(gider.method)}`}
          baslik={gider.name}
          onPress={() => duzenle(gider)}
          sag={<Rozet ton={TONLAR[durum]}>{fmtTry(gider.amountTry)}</Rozet>}
          son
          testID={`sabit-satir-${gider.name}`}
        />
        {durum === 'atlandi' ? (
          <View style={DUGMELER}>
            <Dugme
              baslik="Geri al"
              etiket={`Geri al, ${gider.name}`}
              kucuk
              mesgul={isaret.mesgul}
              onPress={() => isaret.yaz({ giderId: gider.id, ay: buAy, is: 'geri' })}
              testID={`sabit-geri-${gider.name}`}
              tur="ikincil"
            />
          </View>
        ) : (
          durum !== 'odendi' &&
          durum !== 'belirsiz' && (
            <Kararlar
              ay={buAy}
              gider={gider}
              isaret={isaret}
              kasaKapali={kasaKapali}
              testID="sabit"
            />
          )
        )}
      </Grup>
    </>
  )
}

interface KararProps {
  gider: SabitGider
  ay: string
  isaret: Isaret
  kasaKapali: boolean
  testID: string
}

function Kararlar({ gider, ay, isaret, kasaKapali, testID }: KararProps) {
  return (
    <View style={DUGMELER}>
      <Dugme
        baslik="Kasaya yaz"
        devreDisi={kasaKapali}
        etiket={`Kasaya yaz, ${gider.name}`}
        kucuk
        mesgul={isaret.mesgul}
        onPress={() => isaret.yaz({ giderId: gider.id, ay, is: 'ode' })}
        testID={`${testID}-yaz-${gider.name}`}
      />
      <Dugme
        baslik="Bu ay yok"
        etiket={`Bu ay yok, ${gider.name}`}
        kucuk
        mesgul={isaret.mesgul}
        onPress={() => isaret.yaz({ giderId: gider.id, ay, is: 'atla' })}
        testID={`${testID}-atla-${gider.name}`}
        tur="ikincil"
      />
    </View>
  )
}

const DUGMELER = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: space[2],
  paddingBottom: space[3],
  paddingHorizontal: space[4],
} as const
