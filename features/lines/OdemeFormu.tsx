import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  bugun,
  type MutabakatKaydi,
  ODEME_NOTU,
  odemeHatasi,
  odemeMetni,
  odemeTutari,
  parseDateTr,
  tarihMaskesi,
  ymdTr,
} from '@/domain'
import { type Nobet, TutarAlani } from '@/features/records'
import { Alan, Dugme, FormHatasi, HataSatiri, Secim, Uyari, useUsteGetir, YanYana } from '@/ui'
import type { OdemeTarafi } from './odemeYaz'
import { useOdemeYaz } from './sorgular'

export interface KaydedilenOdeme {
  mesaj: string
  /** The entries that its owner knew of before. */
  gorulenler: readonly string[]
}

interface Props {
  ad: string
  taraf: OdemeTarafi
  ay: string
  kayitlar: readonly MutabakatKaydi[]
  nobet: Nobet
  kapat: (kaydedilen?: KaydedilenOdeme) => void
}

interface Form {
  tutar: string
  tarih: string
  not: string
  tur: 'odeme' | 'duzeltme'
}

/** Money that came in or was paid out. An entry is never changed: a correction takes off what is wrong. */
export function OdemeFormu({ ad, taraf, ay, kayitlar, nobet, kapat }: Props) {
  const operatorun = 'operatorId' in taraf
  const yazma = useOdemeYaz(ay, nobet)
  const [form, setForm] = useState<Form>(() => ({
    tutar: '',
    tarih: ymdTr(bugun()),
    not: '',
    tur: 'odeme',
  }))
  const [hata, setHata] = useState<string | null>(null)
  // Those that the user knew of when the form was opened.
  const [gorulenler, setGorulenler] = useState(() => kayitlar.map(({ id }) => id))
  // The question takes the button's place at the page's end, where the tab bar would cover it.
  const soruYeri = useUsteGetir(Boolean(yazma.data?.length))
  const duzeltme = form.tur === 'duzeltme'
  const adi = operatorun ? 'Yatan' : 'Ödeme'

  function degistir(degisen: Partial<Form>) {
    setForm({ ...form, ...degisen })
    setHata(null)
  }

  function kaydet() {
    const tarih = form.tarih.trim() ? parseDateTr(form.tarih) : ''
    const bulunan =
      tarih === null
        ? 'Tarih gg.aa.yyyy olmalı.'
        : odemeHatasi({ ...form, tarih, duzeltme }, bugun())
    setHata(bulunan)
    if (bulunan || !tarih) return
    const note = form.not.trim() || undefined
    const odeme = {
      amount: odemeTutari(form.tutar, duzeltme),
      paidOn: tarih,
      ...(note && { note }),
    }
    yazma.mutate(
      { taraf, odeme, gorulenler },
      {
        onSuccess: (arada) => {
          const mesaj = `${ad}: ${duzeltme ? 'düzeltme' : adi.toLowerCase()} kaydedildi`
          if (!arada.length) kapat({ mesaj, gorulenler })
          else setGorulenler((onceki) => [...onceki, ...arada.map(({ id }) => id)])
        },
      },
    )
  }
  return (
    <View style={{ gap: space[3], paddingTop: space[2] }} testID="mu-form">
      <TutarAlani
        autoFocus
        etiket="Tutar (TL)"
        onChangeText={(tutar) => degistir({ tutar })}
        placeholder="0"
        testID="mu-tutar"
        value={form.tutar}
      />
      <Alan
        etiket="Tarih"
        keyboardType="number-pad"
        onChangeText={(yazilan) => degistir({ tarih: tarihMaskesi(yazilan, form.tarih) })}
        placeholder="gg.aa.yyyy"
        testID="mu-tarih"
        value={form.tarih}
      />
      <Secim
        deger={form.tur}
        etiket="Kayıt"
        sec={(tur) => degistir({ tur })}
        secenekler={[
          { id: 'odeme', ad: adi, testID: 'mu-ekle-tur' },
          { id: 'duzeltme', ad: 'Düzeltme (düşülür)', testID: 'mu-duzeltme' },
        ]}
      />
      <Alan
        etiket={duzeltme ? 'Sebep' : 'Not (isteğe bağlı)'}
        maxLength={ODEME_NOTU.enCok}
        onChangeText={(not) => degistir({ not })}
        placeholder={operatorun ? 'Ekstre, dekont no' : 'Nakit, havale'}
        testID="mu-not"
        value={form.not}
      />
      {yazma.data?.length ? (
        <View ref={soruYeri}>
          <AradaKayit
            kayitlar={yazma.data}
            neYapmali={'Yazdığınız bundan ayrıysa yeniden "Kaydet"e dokunun.'}
          />
        </View>
      ) : null}
      {hata ? <HataSatiri testID="mu-hata">{hata}</HataSatiri> : <FormHatasi hata={yazma.error} />}
      <YanYana>
        <Dugme
          baslik="Vazgeç"
          devreDisi={yazma.isPending}
          onPress={() => nobet.birak(kapat)}
          testID="mu-vazgec"
          tur="sade"
        />
        <Dugme baslik="Kaydet" yazma={yazma} onPress={kaydet} testID="mu-kaydet" />
      </YanYana>
    </View>
  )
}

interface AradaProps {
  kayitlar: readonly MutabakatKaydi[]
  neYapmali: string
}

/** Tells of entries that came in from elsewhere, or twice: whether that is right, only the owner knows. */
export function AradaKayit({ kayitlar, neYapmali }: AradaProps) {
  return (
    <Uyari
      baslik="Arada kayıt girilmiş"
      simge="exclamationmark.triangle"
      testID="mu-arada"
      ton="warning"
    >
      {`${kayitlar.map(odemeMetni).join(', ')}. ${neYapmali}`}
    </Uyari>
  )
}
