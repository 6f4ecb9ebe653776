import type { UseQueryResult } from '@tanstack/react-query'
import { useLocalSearchParams, useRoute } from 'expo-router'
import { servisAcik, servisKapali, suAn } from '@/domain'
import { BelgeKapisi } from '@/features/documents'
import { useEkranYarimMi, useIsletme } from '@/session'
import { Bekleme, Bos, Sayfa, Uyari, useCikisSorusu } from '@/ui'
import { DurumGecmisi } from '../DurumGecmisi'
import { SatisaBaglanamadi } from '../SatisaBaglanamadi'
import { type AcilanServis, kayitKimligiMi, useServisKaydi } from '../sorgular'
import { Atama } from './Atama'
import { DurumHaberi } from './durum/DurumHaberi'
import { DurumuDegistir } from './durum/DurumuDegistir'
import { SonrakiAdim } from './durum/SonrakiAdim'
import { TUTANAK_GITMEDI, useDurumAkisi } from './durum/useDurumAkisi'
import { Garanti } from './Garanti'
import { GarantiUcreti } from './GarantiUcreti'
import { GirisFotolari } from './GirisFotolari'
import { Kunye, MusteriKarari } from './Kunye'
import { ServisEtiketi } from './kagit/ServisEtiketi'
import { ServisFisi } from './kagit/ServisFisi'
import { Kalemler } from './kalem/Kalemler'
import { MusteriVeAriza } from './MusteriVeAriza'
import { KaydedilenHaber } from './mesaj/KaydedilenHaber'
import { MusteriyeMesaj } from './mesaj/MusteriyeMesaj'
import { TakipBaglantisi } from './mesaj/TakipBaglantisi'
import { SatistanGaranti, useKaydinSatisi } from './SatistanGaranti'
import { ServisKasasi } from './ServisKasasi'
import { Takipciler } from './Takipciler'
import { TeslimTutanagi } from './teslim/TeslimTutanagi'
import { UcretVeTeslim } from './UcretVeTeslim'

/** One repair, and all that is done to it until the phone is out of the shop. */
export function ServisKayit() {
  // The shop's approval may be renewed while a customer's signature waits here.
  const yarim = useEkranYarimMi(useRoute().key)
  return (
    <BelgeKapisi kalir={yarim} ne="servis">
      <Kayit />
    </BelgeKapisi>
  )
}

function Kayit() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>()
  const gecerli = kayitKimligiMi(id)
  const okuma = useServisKaydi(id, gecerli)
  // What was begun for one phone must not go on with the next.
  if (okuma.data) return <KayitSayfasi kayit={okuma.data} key={id} okuma={okuma} />
  return (
    <Sayfa>
      {gecerli ? (
        <Bekleme okumalar={[okuma]} />
      ) : (
        <Bos baslik="Kayıt bulunamadı" simge="wrench.and.screwdriver" />
      )}
    </Sayfa>
  )
}

type SayfaProps = { kayit: AcilanServis; okuma: UseQueryResult<AcilanServis> }

function KayitSayfasi({ kayit, okuma }: SayfaProps) {
  const yeni = useLocalSearchParams().yeni === '1'
  const sahip = useIsletme().role === 'owner'
  const akis = useDurumAkisi(kayit)
  const { id, status, ic } = kayit
  useCikisSorusu(akis.imzaKaybolur, TUTANAK_GITMEDI)

  const kapali = servisKapali(status)
  const simdi = suAn(okuma.dataUpdatedAt)
  return (
    <Sayfa okumalar={[okuma]}>
      {yeni && <KayitAcildi kayitId={id} status={status} />}
      <Kunye kayit={kayit} />
      <DurumHaberi akis={akis} status={status} />
      <ServisKasasi akis={akis} kayit={kayit} />
      <SonrakiAdim akis={akis} kayit={kayit} />
      <MusteriKarari kayit={kayit} />
      <GirisFotolari kayit={kayit} />
      <ServisFisi kayit={kayit} />
      {ic && <ServisEtiketi ariza={ic.ariza} kayit={kayit} />}
      {servisAcik(status) && <TakipBaglantisi kayit={kayit} simdi={simdi} yeni={yeni} />}
      <MusteriyeMesaj kayit={kayit} />
      <MusteriVeAriza ic={ic} />
      <Atama kayit={kayit} sahip={sahip} />
      <Kalemler kayit={kayit} sahip={sahip} />
      <SatistanGaranti kayitId={id} />
      <Garanti kayit={kayit} simdi={simdi} />
      {servisAcik(status) && <GarantiUcreti kayit={kayit} testID="servis-garanti-donusu" />}
      <UcretVeTeslim kayit={kayit} />
      {kapali && <TeslimTutanagi akis={akis} kayit={kayit} simdi={simdi} />}
      {akis.kaydedilen === status && <KaydedilenHaber kayit={kayit} />}
      <DurumuDegistir akis={akis} kayit={kayit} />
      <DurumGecmisi events={kayit.events} />
      <Takipciler links={kayit.links} />
    </Sayfa>
  )
}

function KayitAcildi({ kayitId, status }: { kayitId: string } & Pick<AcilanServis, 'status'>) {
  // Perhaps only the answer to the linking got lost.
  const bagli = Boolean(useKaydinSatisi(kayitId).data?.warranty)
  const baglanmadi = useLocalSearchParams().baglanmadi === '1' && !bagli
  return (
    <>
      {/* What is to be done first no longer is once the phone is being worked on. */}
      {status === 'alindi' && (
        <Uyari baslik="Kayıt açıldı" simge="checkmark.seal" testID="servis-acildi" ton="success">
          Cihazın fotoğrafını çekin, fişi paylaşın ya da yazdırın; müşteri takip koduyla telefonunu
          uygulamadan izler.
        </Uyari>
      )}
      {baglanmadi && <SatisaBaglanamadi />}
    </>
  )
}
