import { useCallback, useMemo, useState } from 'react'
import {
  ayAdi,
  BOS_PRIM,
  degisenAlanlar,
  type HatKatalogu,
  type HatPrimSatiri,
  type PrimGirisi,
  primAnahtari,
  primGirisleri,
  primTablosu,
} from '@/domain'
import {
  AySecici,
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  FormSiniri,
  Grup,
  Metin,
  Sayfa,
  Uyari,
  useAyParametresi,
} from '@/ui'
import { AyKopyala } from './AyKopyala'
import { HatListesi } from './HatListesi'
import { PrimKarti } from './PrimKarti'
import { satilanAdi } from './satis'
import { useHatKatalog, useHatTablosu, useTabloKaydet } from './sorgular'
import { useMesaj } from './useMesaj'
import { useYazilanlar } from './useYazilanlar'

/** What each operator pays in a month for each kind of sale, and what of it the seller gets. */
export function HatTablo() {
  const [ay, setAy] = useState(useAyParametresi())
  const { mesaj, bolum, soyle, sil } = useMesaj()
  const katalog = useHatKatalog()
  const tablo = useHatTablosu(ay)
  const okumalar = [katalog, tablo]
  return (
    <Sayfa bolum={bolum} okumalar={okumalar}>
      <AySecici
        ay={ay}
        setAy={(secilen) => {
          sil()
          setAy(secilen)
        }}
      />
      {katalog.data && tablo.data ? (
        <>
          <Metin tur="ikincil">
            Operatörün işlem başına ödediği prim ve personele verdiğiniz pay (TL, adet başına).
            Kademe: ayda X adetten sonraki her adet için farklı tutar. Kademeyi değiştirirseniz ay
            baştan hesaplanır, ödediğiniz paylar da değişebilir. Satışlara yazılmış prim değişmez.
          </Metin>
          {mesaj && (
            <Uyari simge="checkmark.seal" testID="hat-tablo-mesaj" ton="success">
              {mesaj}
            </Uyari>
          )}
          <TabloFormu
            ay={ay}
            katalog={katalog.data}
            key={ay}
            satirlar={tablo.data.rows}
            soyle={soyle}
          />
          <HatListesi baslik="Operatörler" kayitlar={katalog.data.operators} kind="operator" />
          <HatListesi baslik="İşlemler" kayitlar={katalog.data.kinds} kind="kind" />
        </>
      ) : (
        <Bekleme okumalar={okumalar} />
      )}
    </Sayfa>
  )
}

interface FormProps {
  ay: string
  katalog: HatKatalogu
  /** As they were saved last. */
  satirlar: readonly HatPrimSatiri[]
  soyle: (mesaj: string) => void
}

function TabloFormu({ ay, katalog, satirlar, soyle }: FormProps) {
  const kayit = useTabloKaydet(ay)
  const kayitlilar = useMemo(() => primGirisleri(satirlar), [satirlar])
  const { yazilanlar, yaz, kaydedildi } = useYazilanlar<Partial<PrimGirisi>>(
    (yazilanlar) =>
      Object.entries(yazilanlar).some(
        ([anahtar, giris]) =>
          Object.keys(degisenAlanlar(kayitlilar[anahtar] ?? BOS_PRIM, giris)).length > 0,
      ),
    kayit.error,
  )
  const [hatalar, setHatalar] = useState<Readonly<Record<string, string>>>({})
  const girisDegistir = useCallback(
    (anahtar: string, degisen: Partial<PrimGirisi>) => {
      yaz(anahtar, (yazilan) => ({ ...yazilan, ...degisen }))
      setHatalar(({ [anahtar]: _duzeltilen, ...kalanlar }) => kalanlar)
    },
    [yaz],
  )

  const operatorler = katalog.operators.filter(({ active }) => active)
  const turler = katalog.kinds.filter(({ active }) => active)
  const gorunenler = operatorler.flatMap((operator) =>
    turler.map((tur) => ({ operatorId: operator.id, kindId: tur.id })),
  )
  const anahtari = ({ operatorId, kindId }: (typeof gorunenler)[number]) =>
    primAnahtari(operatorId, kindId)

  function kaydet() {
    const yazilanTablo = { yazilanlar, gorunenler: gorunenler.map(anahtari) }
    const bulunan = primTablosu(satirlar, yazilanlar, yazilanTablo.gorunenler).hatalar
    setHatalar(bulunan)
    if (Object.keys(bulunan).length) return
    kayit.mutate(yazilanTablo, {
      onSuccess: ({ rows, filled }) => {
        kaydedildi(yazilanlar)
        soyle(`${rows} satır kaydedildi${filled ? ` · ${filled} satışın tutarı doldu` : ''}`)
      },
    })
  }

  const kopya = <AyKopyala ay={ay} bos={!satirlar.length} ne="tablo" soyle={soyle} />
  if (!gorunenler.length) {
    return (
      <>
        {kopya}
        <Bos baslik="Açık operatör ya da işlem yok" simge="simcard" testID="hat-tablo-bos">
          Aşağıdan ekleyin ya da kapalı olanı açın.
        </Bos>
      </>
    )
  }
  const hatalilar = gorunenler.filter((satir) => hatalar[anahtari(satir)])
  return (
    <FormSiniri>
      {kopya}
      {operatorler.map((operator, o) => (
        <Grup baslik={operator.name} key={operator.id} ozelAd>
          {turler.map((tur, k) => {
            const anahtar = primAnahtari(operator.id, tur.id)
            return (
              <PrimKarti
                anahtar={anahtar}
                degistir={girisDegistir}
                yazilan={yazilanlar[anahtar]}
                hata={hatalar[anahtar]}
                kayitli={kayitlilar[anahtar] ?? BOS_PRIM}
                key={tur.id}
                operator={operator.name}
                son={k === turler.length - 1}
                tur={tur.name}
                yer={`${o}-${k}`}
              />
            )
          })}
        </Grup>
      ))}
      {hatalilar.length > 0 && (
        <Uyari baslik="Hatalı satırları düzeltin." simge="exclamationmark.triangle" ton="danger">
          {hatalilar.map((satir) => satilanAdi(katalog, satir)).join(', ')}
        </Uyari>
      )}
      <FormHatasi hata={kayit.error} />
      <Dugme
        baslik={`${ayAdi(ay)} tablosunu kaydet`}
        onPress={kaydet}
        testID="hat-tablo-kaydet"
        yazma={kayit}
      />
    </FormSiniri>
  )
}
