import { useLocalSearchParams } from 'expo-router'
import {
  bugun,
  eslesmeleriBul,
  fmtDate,
  fmtGb,
  fmtTry,
  gunKaydir,
  ISTEK_VARSAYILAN_GUN,
  istekAcik,
  istekDurumu,
} from '@/domain'
import {
  type AcilanIstek,
  BekleyenMusteri,
  useEslesenCihazlar,
  useIstekKapat,
  useIstekler,
} from '@/features/devices'
import { Bekleme, Bos, duyur, FormHatasi, Rozet, SatirGrubu, Sayfa } from '@/ui'
import { Musteri } from '../Musteri'
import { useIstekUzat } from './sorgular'

/** One request: what is looked for, for whom, and whether it is there by now. */
export function IstekAyrinti() {
  const { id } = useLocalSearchParams<{ id?: string }>()
  const istekler = useIstekler('hepsi')
  const istek = istekler.data?.find((biri) => biri.id === id)
  return (
    <Sayfa okumalar={[istekler]}>
      {istek ? (
        <Ayrinti istek={istek} />
      ) : istekler.data && !istekler.isFetching ? (
        <Bos baslik="İstek bulunamadı" simge="magnifyingglass" testID="istek-yok">
          İstek defterinden bir istek açın.
        </Bos>
      ) : (
        <Bekleme okumalar={[istekler]} />
      )}
    </Sayfa>
  )
}

function Ayrinti({ istek }: { istek: AcilanIstek }) {
  const acik = istek.status === 'open'
  const cihazlar = useEslesenCihazlar(acik)
  const kapatma = useIstekKapat(istek.id)
  const uzatma = useIstekUzat(istek.id)
  const mesgul = kapatma.isPending || uzatma.isPending
  const kapanan = kapatma.isPending ? kapatma.variables.status : null
  const sonuncu = kapatma.submittedAt > uzatma.submittedAt ? kapatma : uzatma
  const kapat = (status: 'found' | 'canceled') => () =>
    kapatma.mutate({ status }, { onSuccess: () => duyur('İstek kapatıldı') })
  function uzat() {
    const sonGun = gunKaydir(bugun(), ISTEK_VARSAYILAN_GUN)
    uzatma.mutate(sonGun, { onSuccess: () => duyur(`${fmtDate(sonGun)} gününe uzatıldı`) })
  }
  return (
    <>
      <Aranan istek={istek} />
      <Musteri ic={istek.ic} onEk="istek" />
      {acik && (
        <BekleyenMusteri
          baslik="Elinizde var"
          eslesmeler={[...eslesmeleriBul([istek], cihazlar, bugun()).values()].flat()}
          odak="cihaz"
        />
      )}
      {acik && (
        <SatirGrubu
          baslik="İstek"
          satirlar={[
            !istekAcik(istek, bugun()) && {
              alt: uzatma.isPending ? 'Uzatılıyor…' : undefined,
              baslik: `${ISTEK_VARSAYILAN_GUN} gün uzat`,
              devreDisi: mesgul,
              onPress: uzat,
              simge: 'clock',
              testID: 'istek-uzat',
            },
            {
              alt: kapanan === 'found' ? KAPATILIYOR : 'Cihaz başka yoldan bulunduysa',
              baslik: 'Bulundu',
              devreDisi: mesgul,
              onPress: kapat('found'),
              simge: 'checkmark.circle',
              testID: 'istek-bulundu',
            },
            {
              alt: kapanan === 'canceled' ? KAPATILIYOR : undefined,
              baslik: 'Vazgeçti',
              devreDisi: mesgul,
              onPress: kapat('canceled'),
              simge: 'xmark.circle',
              testID: 'istek-vazgec',
            },
          ]}
        />
      )}
      <FormHatasi hata={sonuncu.error} />
    </>
  )
}

const KAPATILIYOR = 'Kapatılıyor…'

function Aranan({ istek }: { istek: AcilanIstek }) {
  const { model, storageGb, budgetTry, status, expiresOn, closedAt } = istek
  const { label, tone } = istekDurumu(istek, bugun())
  return (
    <SatirGrubu
      baslik="Aranan"
      satirlar={[
        { baslik: model, sag: <Rozet ton={tone}>{label}</Rozet>, testID: 'istek-model' },
        { baslik: 'Hafıza', sag: storageGb === null ? 'Fark etmez' : fmtGb(storageGb) },
        { baslik: 'En çok bütçe', sag: fmtTry(budgetTry) },
        status === 'open'
          ? { baslik: 'Son gün', sag: fmtDate(expiresOn) }
          : { baslik: 'Kapandı', sag: fmtDate(closedAt) },
      ]}
    />
  )
}
