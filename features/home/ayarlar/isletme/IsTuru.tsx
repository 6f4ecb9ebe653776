import { useQueryClient } from '@tanstack/react-query'
import { type IsletmeGorunumu, type IsTuruSecimi, isTuruGovdesi } from '@/domain'
import { AnaIsSecici, IsSecici, modullerAnahtari, OperatorSecici } from '@/features/user'
import { ApiHatasi } from '@/session'
import { Dugme, FormHatasi, FormSiniri, useKayitliForm } from '@/ui'
import { type IsletmeProps, useIsletmeYazma } from './sorgular'

const OPERATOR_SECIN = 'Bayisi olduğunuz operatörleri seçin.'

/** Each activity and operator is a field of its own: another phone may choose one more meanwhile. */
interface TurFormu {
  ana?: string | null
  [secenek: `${'is' | 'operator'} ${string}`]: boolean | undefined
}

const turFormu = ({ mainActivity, activities, operators }: IsletmeGorunumu): TurFormu => ({
  ana: mainActivity,
  ...secenekler('is', activities, (is) => is !== mainActivity),
  ...secenekler('operator', operators, () => true),
})

const secenekler = (
  ne: 'is' | 'operator',
  idler: readonly string[],
  secili: (id: string) => boolean,
): TurFormu => Object.fromEntries(idler.map((id) => [`${ne} ${id}`, secili(id)]))

function secimi({ ana, ...form }: TurFormu): IsTuruSecimi {
  const secililer = (ne: string) =>
    Object.entries(form).flatMap(([ad, secili]) =>
      secili && ad.startsWith(`${ne} `) ? ad.slice(ne.length + 1) : [],
    )
  return { ana, isler: secililer('is'), operatorler: secililer('operator') }
}

/** What the shop lives from. Its tab bar and the modules that are offered to it follow. */
export function IsTuru({ gorunum, sahip }: IsletmeProps) {
  const onbellek = useQueryClient()
  const kayit = useIsletmeYazma('is turu', async (api, adres, degisen: Partial<TurFormu>) => {
    const duran = turFormu(await api.get<IsletmeGorunumu>(adres))
    const yeni = isTuruGovdesi(secimi({ ...duran, ...degisen }))
    if (!yeni.tamam) throw new ApiHatasi(409, 'operator_gerekli', OPERATOR_SECIN)
    return api.patch(adres, yeni.govde)
  })
  const { form, dokunulan, degistir, kaydedildi } = useKayitliForm(turFormu(gorunum), kayit)
  const { ana, isler, operatorler } = secimi(form)
  const sonuc = isTuruGovdesi({ ana, isler, operatorler })
  const secildi = Object.keys(dokunulan).length > 0

  function kaydet() {
    kayit.mutate(dokunulan, {
      onSuccess() {
        kaydedildi(dokunulan)
        void onbellek.invalidateQueries({ queryKey: modullerAnahtari(gorunum.id) })
      },
    })
  }
  function sec(ne: 'is' | 'operator', onceki: readonly string[], yeni: readonly string[]) {
    const cevrilenler = [...onceki, ...yeni].filter(
      (id) => onceki.includes(id) !== yeni.includes(id),
    )
    degistir(secenekler(ne, cevrilenler, (id) => yeni.includes(id)))
  }

  return (
    <FormSiniri>
      <AnaIsSecici
        baslik="İşletme türü"
        deger={ana}
        degistir={(yeni) => degistir({ ...secenekler('is', [yeni], () => false), ana: yeni })}
        kilitli={!sahip}
      />
      <IsSecici
        baslik="Başka yaptığınız işler"
        deger={isler}
        degistir={(yeni) => sec('is', isler, yeni)}
        haric={ana}
        kilitli={!sahip}
      />
      {[ana, ...isler].includes('operator_bayi') && (
        <OperatorSecici
          degistir={(yeni) => sec('operator', operatorler, yeni)}
          hata={secildi && !sonuc.tamam ? OPERATOR_SECIN : undefined}
          kilitli={!sahip}
          operators={operatorler}
        />
      )}
      <FormHatasi hata={kayit.error} />
      {sahip && secildi && (
        <Dugme
          baslik="İşletme türünü kaydet"
          devreDisi={!sonuc.tamam}
          onPress={kaydet}
          testID="tur-kaydet"
          yazma={kayit}
        />
      )}
    </FormSiniri>
  )
}
