import { useLocalSearchParams } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import {
  BELGE_ADI,
  BILINMIYOR,
  COSMETIC_LABEL,
  DEVICE_KIND_LABEL,
  DOC_KIND_LABEL,
  degisenParcalar,
  deviceLabel,
  EDEVLET_LABEL,
  fmtKur,
  fmtTry,
  garantiMetni,
  NETWORK_RESULT_TEXT,
  REGISTRATION_LABEL,
  scoreText,
  sifirMi,
  type TakasCifti,
  type TradeDevice,
  type TradeDoc,
  tablodan,
  takasFarkindan,
  takasFarkMetni,
} from '@/domain'
import { useGit } from '@/shell'
import { Dugme, Metin, SatirGrubu, SimgeKaro, Uyari } from '@/ui'
import { BelgeKapisi } from '../BelgeKapisi'
import { pdfTamamla } from '../pdf'
import { useBelgeYolu } from '../useBelgeYolu'
import { BilgiGrubu } from './BilgiGrubu'
import { Fotograflar } from './Fotograflar'
import { GosterilenMetinler } from './GosterilenMetinler'
import { Iptal } from './Iptal'
import { IptalBildirimi, KagitDurumu, YerineKesilen } from './KagitDurumu'
import { KagitKasasi } from './KagitKasasi'
import { KagitKisisi } from './KagitKisisi'
import { KagitPdf } from './KagitPdf'
import { KagitSayfasi } from './KagitSayfasi'
import { SatisGarantisi } from './SatisGarantisi'
import { useBelge } from './sorgular'
import { useIptalAciklamasi } from './useIptalAciklamasi'

/** The document of one phone. */
export function BelgeDetay() {
  return (
    <BelgeKapisi>
      <Belge />
    </BelgeKapisi>
  )
}

function Belge() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>()
  return (
    <KagitSayfasi okuma={useBelge(id)}>
      {(acilan) => {
        const { kagit: belge, icerik } = acilan
        // What was done with one person for several phones is changed for all of them.
        const tekil = !belge.batchId
        return (
          <>
            <Kunye belge={belge} />
            {belge.batchId && <TopluBelgesi id={belge.batchId} />}
            {belge.swap && <Takas belge={belge} takas={belge.swap} />}
            <IptalBildirimi kagit={belge} />
            {tekil && <YerineKesilen acik={icerik !== null} kagit={belge} />}
            <KagitKisisi {...acilan} />
            {icerik && <Cihaz belge={belge} cihaz={icerik.device} />}
            {tekil && belge.kind === 'sale' && (
              <SatisGarantisi belgeId={belge.id} gecersiz={belge.status !== 'issued'} />
            )}
            <Kontroller belge={belge} />
            {tekil && <KagitKasasi kagit={belge} />}
            <GosterilenMetinler surumler={belge.legalVersions} />
            {tekil && <KagitPdf icerik={icerik} kagit={belge} tamamla={pdfTamamla} />}
            <Fotograflar acik={icerik !== null} kagit={belge} />
            {tekil && <BelgeIptali belge={belge} cihaz={icerik?.device} />}
          </>
        )
      }}
    </KagitSayfasi>
  )
}

const YONLER = {
  purchase: { simge: 'arrow.down.doc', ton: 'blue' },
  sale: { simge: 'arrow.up.doc', ton: 'green' },
} as const
const YABANCI = { simge: 'doc.text', ton: 'gray' } as const

function Kunye({ belge }: { belge: TradeDoc }) {
  const { simge, ton } = tablodan(YONLER, belge.kind, YABANCI)
  return (
    <View style={{ gap: space[3] }}>
      <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
        <SimgeKaro ad={simge} boyut={48} ton={belge.status === 'issued' ? ton : 'gray'} />
        <View style={{ flex: 1 }}>
          <Metin tur="dipnot">{tablodan(DOC_KIND_LABEL, belge.kind, BELGE_ADI)}</Metin>
          <Metin role="heading" testID="detay-no" tur="buyuk">
            {belge.docNo}
          </Metin>
        </View>
      </View>
      <Metin sayi testID="detay-tutar" tur="baslik">
        {fmtTry(belge.priceTry)}
      </Metin>
      <KagitDurumu kagit={belge} />
    </View>
  )
}

function TopluBelgesi({ id }: { id: string }) {
  const git = useGit()
  const belgeYolu = useBelgeYolu()
  return (
    <>
      <Uyari baslik="Toplu belgenin cihazı" simge="square.stack.3d.up" testID="detay-toplu">
        PDF, imza, iptal ve yeniden kesim toplu belgeden yapılır.
      </Uyari>
      <Dugme
        baslik="Toplu belgeyi aç"
        onPress={() => git({ pathname: belgeYolu('toplu'), params: { id } })}
        testID="detay-toplu-ac"
        tur="ikincil"
      />
    </>
  )
}

function Takas({ belge, takas }: { belge: TradeDoc; takas: TakasCifti }) {
  const git = useGit()
  const belgeYolu = useBelgeYolu()
  const { purchaseDocNo, saleDocNo, diffTry, status } = takas
  const digeri =
    belge.kind === 'purchase'
      ? { ad: `Satış belgesi ${saleDocNo}`, id: takas.saleDocId, ...YONLER.sale }
      : { ad: `Alım belgesi ${purchaseDocNo}`, id: takas.purchaseDocId, ...YONLER.purchase }
  return (
    <SatirGrubu
      baslik="Takas"
      not={
        status === 'cancelled'
          ? 'Takas iptal edildi; iki belge birlikte iptal edilir.'
          : 'İptal iki belgeyi birlikte iptal eder.'
      }
      satirlar={[
        {
          alt: takasFarkMetni(takasFarkindan(diffTry)),
          baslik: `${purchaseDocNo} alım + ${saleDocNo} satış`,
          simge: 'arrow.left.arrow.right',
          testID: 'detay-takas',
        },
        {
          alt: 'Takastaki diğer belgeyi aç',
          baslik: digeri.ad,
          onPress: () => git({ pathname: belgeYolu('belge'), params: { id: digeri.id } }),
          simge: digeri.simge,
          testID: 'detay-takas-es',
          ton: digeri.ton,
        },
      ]}
    />
  )
}

function Cihaz({ belge, cihaz }: { belge: TradeDoc; cihaz: TradeDevice }) {
  const { batteryHealth, deviceKind, cosmeticGrade, replacedParts, registration } = belge
  return (
    <BilgiGrubu
      baslik="Cihaz"
      bilgiler={[
        [deviceLabel(cihaz), 'Model'],
        [[cihaz.imei1, cihaz.imei2].filter(Boolean).join(' · '), 'IMEI'],
        [cihaz.color, 'Renk'],
        [typeof batteryHealth === 'number' ? `%${batteryHealth}` : null, 'Pil sağlığı'],
        [deviceKind && tablodan(DEVICE_KIND_LABEL, deviceKind, BILINMIYOR), 'Cihaz türü'],
        [scoreText(belge), 'Ekran / gövde'],
        [
          sifirMi(belge)
            ? null
            : cosmeticGrade && tablodan(COSMETIC_LABEL, cosmeticGrade, BILINMIYOR),
          'Kozmetik',
        ],
        [garantiMetni(belge, 'ay'), 'Garanti'],
        [degisenParcalar(replacedParts), 'Değişen parça'],
        [
          registration ? tablodan(REGISTRATION_LABEL, registration, BILINMIYOR) : '-',
          'Kayıt durumu',
        ],
      ]}
    />
  )
}

function Kontroller({ belge }: { belge: TradeDoc }) {
  const { networkResult, edevletResult, edevletNote, priceTry, kind, usdTry } = belge
  const edevlet = tablodan(EDEVLET_LABEL, edevletResult, BILINMIYOR)
  return (
    <SatirGrubu
      baslik="Kontroller ve bedel"
      satirlar={[
        {
          alt: 'IMEI ağı',
          baslik: tablodan(NETWORK_RESULT_TEXT, networkResult, BILINMIYOR),
          simge: 'barcode.viewfinder',
        },
        {
          alt: 'e-Devlet',
          baslik: edevletNote ? `${edevlet}: ${edevletNote}` : edevlet,
          simge: 'building.2',
        },
        {
          alt: tablodan({ purchase: 'Ödenen tutar', sale: 'Satış tutarı' }, kind, 'Tutar'),
          baslik: fmtTry(priceTry),
          simge: 'turkishlirasign.circle',
        },
        {
          alt: 'İşlem anı kuru',
          baslik: `${fmtKur(usdTry)} USD/TRY`,
          simge: 'dollarsign.arrow.circlepath',
          ton: 'gray',
        },
      ]}
    />
  )
}

type IptalProps = { belge: TradeDoc; cihaz: TradeDevice | undefined }

function BelgeIptali({ belge, cihaz }: IptalProps) {
  const { kind, swap } = belge
  const digeri =
    swap &&
    (kind === 'purchase' ? `satış belgesi ${swap.saleDocNo}` : `alım belgesi ${swap.purchaseDocNo}`)
  return (
    <Iptal
      aciklama={useIptalAciklamasi(belge, cihaz ? [cihaz] : null)}
      baslik="Belgeyi iptal et"
      kagit={belge}
      onay="İptal et"
      uyari={
        digeri && (
          <Uyari
            baslik="İki belge birlikte iptal edilir"
            simge="arrow.left.arrow.right"
            testID="iptal-takas"
            ton="warning"
          >
            {`Takastaki ${digeri} de iptal edilir. Kasaya işlenen fark kendiliğinden iade edilir.`}
          </Uyari>
        )
      }
    />
  )
}
