import { useState } from 'react'
import {
  ayAdi,
  ayBasi,
  ayKaydir,
  fmtTry,
  type HatHedefleri,
  type HatKatalogu,
  type HedefGirisi,
  hedefAnahtari,
  hedefHatasi,
  hedeflerDegisti,
  hedefSatiri,
  yazilacakTutar,
} from '@/domain'
import {
  AySecici,
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  Grup,
  Metin,
  Satir,
  Sayfa,
  Uyari,
  useAyParametresi,
} from '@/ui'
import { AyKopyala } from './AyKopyala'
import { HedefFormu } from './HedefFormu'
import { HedefKartlari, hedefKonusu, kimin } from './HedefKartlari'
import { useHatHedef, useHatKatalog, useHedefKaydet } from './sorgular'
import { useMesaj } from './useMesaj'
import { useTaslak } from './useTaslak'

/** What the shop and its members mean to reach in a month. The owner saves the list as a whole. */
export function HatHedef() {
  const enGec = ayKaydir(ayBasi(), 1)
  const [ay, setAy] = useState(useAyParametresi(enGec))
  const mesaj = useMesaj()
  const katalog = useHatKatalog()
  const hedefler = useHatHedef(ay)
  const okumalar = [katalog, hedefler]
  return (
    <Sayfa bolum={mesaj.bolum} okumalar={okumalar}>
      <AySecici
        ay={ay}
        enGec={enGec}
        setAy={(secilen) => {
          mesaj.sil()
          setAy(secilen)
        }}
      />
      {katalog.data && hedefler.data ? (
        <>
          <Metin tur="ikincil">
            Dükkân ya da kişi için aylık hedef: adet (operatör ve işlem isteğe bağlı) veya prim TL.
            Personel yalnız kendi hedefini görür.
          </Metin>
          {mesaj.mesaj && (
            <Uyari simge="checkmark.seal" testID="hat-hedef-mesaj" ton="success">
              {mesaj.mesaj}
            </Uyari>
          )}
          <HedefListesi
            ay={ay}
            katalog={katalog.data}
            key={ay}
            mesaj={mesaj}
            veri={hedefler.data}
          />
        </>
      ) : (
        <Bekleme okumalar={okumalar} />
      )}
    </Sayfa>
  )
}

interface ListeProps {
  ay: string
  katalog: HatKatalogu
  veri: HatHedefleri
  mesaj: Pick<ReturnType<typeof useMesaj>, 'soyle' | 'sil'>
}

function HedefListesi({ ay, katalog, veri, mesaj }: ListeProps) {
  const kayit = useHedefKaydet(ay)
  // Progress changes with every sale. That is no reason to drop what isn't saved yet.
  const kayitli = veri.targets.map(hedefSatiri)
  const [{ liste, form, hata }, degistir, gonderildi] = useTaslak(JSON.stringify(kayitli), () => ({
    liste: kayitli.map((hedef) => ({ ...hedef, goal: yazilacakTutar(hedef.goal) })),
    ...BOS_FORM,
  }))
  const aciklar = {
    ...katalog,
    operators: katalog.operators.filter(({ active }) => active),
    kinds: katalog.kinds.filter(({ active }) => active),
  }

  const formaAl = (alinan: HedefGirisi) =>
    degistir(({ liste }) => ({
      liste: liste.filter((hedef) => hedef !== alinan),
      form: alinan,
      hata: undefined,
    }))
  function ekle() {
    const hata = hedefHatasi(form, liste)
    if (hata) {
      degistir((onceki) => ({ ...onceki, hata }))
      return
    }
    degistir(() => ({ liste: [...liste, form], ...BOS_FORM }))
    mesaj.sil()
  }
  function kaydet() {
    gonderildi()
    kayit.mutate(liste.map(hedefSatiri), {
      onSuccess: ({ rows }) => mesaj.soyle(`${ayAdi(ay)}: ${rows} hedef kaydedildi`),
    })
  }
  return (
    <>
      <AyKopyala ay={ay} bos={!kayitli.length && !liste.length} ne="hedef" soyle={mesaj.soyle} />
      {kayitli.length > 0 && <HedefKartlari ay={ay} katalog={katalog} veri={veri} />}
      {liste.length ? (
        <Grup
          baslik={`${ayAdi(ay)} hedefleri`}
          not="Değiştirmek için satıra dokunun; forma geri alınır."
        >
          {liste.map((hedef, sira) => (
            <Satir
              baslik={`${kimin(veri, hedef) ?? 'Personel'} · ${hedefKonusu(aciklar, hedef)}`}
              key={hedefAnahtari(hedef)}
              onPress={() => formaAl(hedef)}
              sag={hedefMetni(hedef)}
              simge="flag"
              son={sira === liste.length - 1}
              testID={`hat-hedef-satir-${sira}`}
            />
          ))}
        </Grup>
      ) : (
        <Bos baslik="Bu ay hedef yok" simge="flag" testID="hat-hedef-bos">
          Aşağıdan dükkân ya da kişi için hedef ekleyin.
        </Bos>
      )}
      <HedefFormu
        degistir={(degisen) =>
          degistir((onceki) => ({ ...onceki, form: { ...onceki.form, ...degisen } }))
        }
        ekle={ekle}
        form={form}
        hata={hata}
        katalog={aciklar}
        veri={veri}
      />
      <FormHatasi hata={kayit.error} />
      <Dugme
        baslik={`${ayAdi(ay)} hedeflerini kaydet`}
        devreDisi={!hedeflerDegisti(liste, kayitli)}
        mesgul={kayit.isPending}
        onPress={kaydet}
        testID="hat-hedef-kaydet"
      />
    </>
  )
}

const BOS_FORM = {
  form: { userId: null, metric: 'qty', operatorId: null, kindId: null, goal: '' } as HedefGirisi,
  hata: undefined as string | undefined,
}

function hedefMetni(hedef: HedefGirisi): string {
  return hedef.metric === 'try' ? fmtTry(hedefSatiri(hedef).goal) : `${hedef.goal} adet`
}
