import { useState } from 'react'
import {
  ayAdi,
  ayBasi,
  ayKaydir,
  fmtTry,
  type HatHedefleri,
  type HatKatalogu,
  type HedefDegisimleri,
  type HedefGirisi,
  hedefAnahtari,
  hedefHatasi,
  hedeflerDegisti,
  hedefleriDegistir,
  hedefSatiri,
  yazilacakTutar,
} from '@/domain'
import { cevapsiz } from '@/session'
import {
  AySecici,
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  FormSiniri,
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
import { useYazilanlar } from './useYazilanlar'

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
  const kayitli = veri.targets.map(hedefSatiri)
  const duran = kayitli.map((hedef) => ({ ...hedef, goal: yazilacakTutar(hedef.goal) }))
  const { yazilanlar, yaz, kaydedildi } = useYazilanlar<HedefGirisi | null>(
    (yazilanlar) => hedeflerDegisti(hedefleriDegistir(duran, yazilanlar), kayitli),
    kayit.error,
  )
  const [{ form, hata }, setForm] = useState(BOS_FORM)
  const formDolu = form.goal.trim() !== ''
  const [alinan, setAlinan] = useState(0)
  const liste = hedefleriDegistir(duran, yazilanlar)
  const aciklar = {
    ...katalog,
    operators: katalog.operators.filter(({ active }) => active),
    kinds: katalog.kinds.filter(({ active }) => active),
  }

  function formaAl(hedef: HedefGirisi) {
    setAlinan((sayi) => sayi + 1)
    // Another one that was taken out before goes back as it stands.
    if (formDolu && !ekle()) return
    yaz(hedefAnahtari(hedef), () => null)
    setForm({ form: hedef, hata: undefined })
  }
  /** Gives all that has been changed with it, or null while the form can't be read. */
  function ekle(): HedefDegisimleri | null {
    const hata = hedefHatasi(form, liste)
    if (hata) {
      setForm({ form, hata })
      return null
    }
    const anahtar = hedefAnahtari(form)
    yaz(anahtar, () => form)
    setForm(BOS_FORM)
    mesaj.sil()
    return { ...yazilanlar, [anahtar]: form }
  }
  function kaydet() {
    // Whoever has typed a target means to save it.
    const gidenler = formDolu ? ekle() : yazilanlar
    if (!gidenler) return
    kayit.mutate(gidenler, {
      onSuccess: ({ rows }) => {
        kaydedildi(gidenler)
        mesaj.soyle(`${ayAdi(ay)}: ${rows} hedef kaydedildi`)
      },
    })
  }
  // Without an answer nobody knows what is stored, so what was put back has to go out again.
  const belirsiz = cevapsiz(kayit.error) && Object.keys(yazilanlar).length > 0
  return (
    <FormSiniri>
      <AyKopyala ay={ay} bos={!kayitli.length && !liste.length} ne="hedef" soyle={mesaj.soyle} />
      {kayitli.length > 0 && <HedefKartlari ay={ay} katalog={katalog} veri={veri} />}
      {liste.length ? (
        <Grup
          baslik={`${ayAdi(ay)} hedefleri`}
          not="Değiştirmek için satıra dokunun; forma geri alınır. Silmek için formdaki hedefi boşaltıp kaydedin."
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
        alinan={alinan}
        degistir={(degisen) => setForm({ form: { ...form, ...degisen }, hata })}
        ekle={ekle}
        form={form}
        hata={hata}
        katalog={aciklar}
        veri={veri}
      />
      <FormHatasi hata={kayit.error} />
      <Dugme
        baslik={`${ayAdi(ay)} hedeflerini kaydet`}
        devreDisi={!belirsiz && !formDolu && !hedeflerDegisti(liste, kayitli)}
        onPress={kaydet}
        testID="hat-hedef-kaydet"
        yazma={kayit}
      />
    </FormSiniri>
  )
}

const BOS_FORM = {
  form: { userId: null, metric: 'qty', operatorId: null, kindId: null, goal: '' } as HedefGirisi,
  hata: undefined as string | undefined,
}

function hedefMetni(hedef: HedefGirisi): string {
  if (hedef.metric === 'try') return fmtTry(hedefSatiri(hedef).goal)
  return hedef.metric === 'qty' ? `${hedef.goal} adet` : hedef.goal
}
