import { useState } from 'react'
import {
  bugun,
  fmtTry,
  gunAdi,
  gunKapatilir,
  type KasaGunu,
  kapanisFormu,
  type TlTutar,
} from '@/domain'
import { TutarAlani } from '@/features/records'
import { ApiHatasi } from '@/session'
import { useEkranRouter } from '@/shell'
import {
  Alan,
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  Grup,
  Kart,
  Metin,
  Rozet,
  Satir,
  Sayfa,
  useGunParametresi,
} from '@/ui'
import { BEKLENEN_DEGISTI, useGunuKapat, useKasaGunu, useKasaKatalog } from './sorgular'

/** The count of the drawer that closes a day. */
export function KasaGunSonu() {
  const gun = useGunParametresi()
  const katalog = useKasaKatalog()
  const kasaGunu = useKasaGunu(gun, false)
  const kapat = useGunuKapat(gun)
  const okumalar = [katalog, kasaGunu]
  if (!katalog.data || !kasaGunu.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={okumalar} />
      </Sayfa>
    )
  }
  const { closed: kapali } = kasaGunu.data
  // The day is closed before this screen has gone.
  if (kapat.isPending || gunKapatilir({ gun, bugun: katalog.data.today, kapali })) {
    return (
      <Sayfa okumalar={okumalar}>
        <SayimFormu gun={gun} kapat={kapat} kasaGunu={kasaGunu.data} />
      </Sayfa>
    )
  }
  return (
    <Sayfa okumalar={okumalar}>
      {kapali ? (
        <Bos baslik="Bu günün gün sonu yapıldı" simge="lock" testID="kasa-gun-sonu-var" />
      ) : (
        <Bos baslik="Bu gün henüz başlamadı" simge="clock">
          {`${gunAdi(gun)}. Gün sonu, o gün başlayınca yapılır.`}
        </Bos>
      )}
    </Sayfa>
  )
}

type FormProps = { gun: string; kasaGunu: KasaGunu; kapat: ReturnType<typeof useGunuKapat> }

function SayimFormu({ gun, kasaGunu, kapat }: FormProps) {
  const router = useEkranRouter()
  const [sayilan, setSayilan] = useState('')
  const [gerekce, setGerekce] = useState('')

  const { expectedCash, lastClosed } = kasaGunu
  const beklenen = expectedCash ?? '0.00'
  const { fark, farkVar, eksik, govde } = kapanisFormu(beklenen, { sayilan, gerekce })
  // What is expected may change under a reason that was typed for another difference.
  const [gorulen, setGorulen] = useState<TlTutar>()

  function kaydet() {
    if (!govde) return
    kapat.mutate(
      { ...govde, beklenen: gorulen ?? beklenen },
      {
        onSuccess: () => {
          duyur('Gün sonu kaydedildi')
          router.back()
        },
        onError(hata) {
          if (hata instanceof ApiHatasi && hata.kod === BEKLENEN_DEGISTI) setGorulen(undefined)
        },
      },
    )
  }
  const yazan = (yaz: (yazilan: string) => void) => (yazilan: string) => {
    yaz(yazilan)
    setGorulen(beklenen)
  }
  return (
    <>
      <Metin tur="ikincil">
        {gunAdi(gun)}. Kasadaki nakdi sayıp yazın. Gün sonu bir kez yapılır, sonra o güne hareket
        girilmez.
      </Metin>
      <Grup>
        <Satir
          alt={beklenenDayanagi(gun, lastClosed)}
          baslik="Beklenen nakit"
          sag={<Rozet>{fmtTry(beklenen)}</Rozet>}
          testID="kasa-beklenen"
        />
        <Satir
          baslik="Fark"
          sag={<Rozet ton={farkTonu(fark)}>{fark ? fmtTry(fark) : '—'}</Rozet>}
          son
          testID="kasa-fark"
        />
      </Grup>
      <Kart>
        <TutarAlani
          autoFocus
          etiket="Sayılan nakit (₺)"
          onChangeText={yazan(setSayilan)}
          testID="kasa-sayilan"
          value={sayilan}
        />
        {farkVar && (
          <Alan
            etiket="Fark gerekçesi"
            ipucu="En az 3 harf; kayıt altına alınır."
            maxLength={200}
            onChangeText={yazan(setGerekce)}
            testID="kasa-gerekce"
            value={gerekce}
          />
        )}
        {farkVar && gun === bugun() && (
          <Metin tur="dipnot">
            Parası kasaya işlenmemiş teslim ya da belge olabilir; varsa önce kendi ekranından
            işleyin.
          </Metin>
        )}
      </Kart>
      <FormHatasi hata={kapat.error} />
      <Dugme
        baslik="Gün sonunu kaydet"
        devreDisi={!govde}
        yazma={kapat}
        neden={eksik ?? undefined}
        onPress={kaydet}
        testID="kasa-gun-sonu-kaydet"
      />
    </>
  )
}

function beklenenDayanagi(gun: string, lastClosed: string | null): string | undefined {
  if (!lastClosed) return 'Bugüne kadarki nakit hareketleri'
  // A forgotten day rests on an earlier count, whose day isn't known here.
  return lastClosed < gun ? `${gunAdi(lastClosed)} sayımı + nakit hareketleri` : undefined
}

function farkTonu(fark: TlTutar | null) {
  if (!fark || fark === '0.00') return 'neutral'
  return fark.startsWith('-') ? 'danger' : 'warning'
}
