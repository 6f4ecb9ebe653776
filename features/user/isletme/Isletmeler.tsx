import { useIsFetching } from '@tanstack/react-query'
import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback } from 'react'
import { DURUMU_BILINMIYOR, type Isletme, ROLE_LABEL, tablodan, VERIFICATION } from '@/domain'
import { isletmelerAnahtari, useIsletmeBaglami, useOturum } from '@/session'
import { useGit, useSekmelereIn } from '@/shell'
import { Bos, Dugme, Grup, HataDurumu, Rozet, Satir, Sayfa, Uyari, Yukleniyor } from '@/ui'
import { useCikisSatiri } from '../hesap/useCikisSatiri'
import { useDavetler } from './useDavetler'

/** The shops that the user works in, and the way to everything else about the account. */
export function Isletmeler() {
  const davetler = useDavetler()
  const { isletmeler, hata, tazele } = useIsletmeBaglami()
  const isletmeOkumasi = {
    data: isletmeler,
    isRefetching: useIsFetching({ queryKey: isletmelerAnahtari }) > 0,
    // Without a shop the error stands in the list's place.
    isRefetchError: Boolean(isletmeler?.length && hata),
    refetch: tazele,
  }
  // Another phone may have registered a shop meanwhile, which nobody should do again here.
  useFocusEffect(useCallback(() => tazele(), [tazele]))
  return (
    <Sayfa okumalar={[isletmeOkumasi, davetler]}>
      <DavetBandi sayi={davetler.data?.length ?? 0} />
      <IsletmeListesi />
      <HesapSatirlari />
    </Sayfa>
  )
}

function DavetBandi({ sayi }: { sayi: number }) {
  const git = useGit()
  if (!sayi) return null
  return (
    <Grup>
      <Satir
        alt="Kabul ederek işletmede personel olarak çalışabilirsiniz."
        baslik={sayi === 1 ? 'Bir işletme sizi davet etti' : `${sayi} davetiniz var`}
        onPress={() => git('/davetler')}
        simge="envelope.badge"
        son
        testID="davet-bandi"
      />
    </Grup>
  )
}

function IsletmeListesi() {
  const { isletmeler, hata, isletme: secilen, tazele } = useIsletmeBaglami()
  const git = useGit()
  const yeniIsletme = () => git('/isletme/kayit')

  // An old list without a shop says nothing: the first one may be new.
  if (!isletmeler?.length && hata) return <HataDurumu hata={hata} yeniden={tazele} />
  if (!isletmeler) return <Yukleniyor />
  if (!isletmeler.length) {
    return (
      <Bos
        baslik="Henüz işletmeniz yok"
        eylem={<Dugme baslik="İşletme kaydı" onPress={yeniIsletme} testID="isletme-kaydi" />}
        simge="building.2"
      >
        İşletmenizi kaydedin; vergi levhası onaylanınca IMEI sorgu sonuçları ve ağ açılır.
        Personelseniz işletme sahibinden davet isteyin.
      </Bos>
    )
  }
  return (
    <>
      <Grup baslik="Çalışmak istediğiniz işletme">
        {isletmeler.map((isletme, sira) => (
          <IsletmeSatiri
            isletme={isletme}
            key={isletme.id}
            secili={isletme.id === secilen?.id}
            son={sira === isletmeler.length - 1}
            testID={`isletme-${sira}`}
          />
        ))}
      </Grup>
      <Dugme baslik="Yeni işletme" onPress={yeniIsletme} simge="plus" tur="ikincil" />
      {!secilen && <Uyari>Devam etmek için bir işletme seçin.</Uyari>}
    </>
  )
}

type IsletmeSatiriProps = { isletme: Isletme; secili: boolean; son: boolean; testID: string }

function IsletmeSatiri({ isletme, secili, son, testID }: IsletmeSatiriProps) {
  const { sec } = useIsletmeBaglami()
  const sekmelereIn = useSekmelereIn()
  const onay = tablodan(VERIFICATION, isletme.verification, DURUMU_BILINMIYOR)
  return (
    <Satir
      alt={[tablodan(ROLE_LABEL, isletme.role, null), isletme.city].filter(Boolean).join(' · ')}
      baslik={isletme.name}
      onPress={async () => {
        if (await sec(isletme.id)) sekmelereIn()
      }}
      sag={<Rozet ton={onay.tone}>{onay.label}</Rozet>}
      secili={secili || undefined}
      simge={secili ? 'checkmark.circle.fill' : 'building.2'}
      son={son}
      testID={testID}
    />
  )
}

function HesapSatirlari() {
  const { isletme, gorunumSec } = useIsletmeBaglami()
  const { sonrakiYolSec } = useOturum()
  const router = useRouter()
  const git = useGit()
  const cikis = useCikisSatiri()

  async function musteriGorunumu() {
    if (!(await gorunumSec(true))) return
    // The shop's screens go, so there would be nothing to go back to.
    if (!isletme && router.canGoBack()) return router.back()
    // The customer's screens may first have to be built.
    sonrakiYolSec('/hesabim')
    router.dismissTo('/hesabim')
  }
  return (
    <Grup>
      <Satir
        alt="Telefon kontrol, hesabım"
        baslik="Müşteri görünümü"
        onPress={musteriGorunumu}
        simge="person.crop.circle"
        testID="musteri-gorunumu"
      />
      <Satir baslik="Giriş bilgileri" onPress={() => git('/hesap')} simge="person.badge.key" />
      <Satir baslik="Sözleşmeler" onPress={() => git('/sozlesmeler')} simge="doc.text" />
      <Satir {...cikis} son />
    </Grup>
  )
}
