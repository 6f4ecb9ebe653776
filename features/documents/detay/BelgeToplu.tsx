import { useLocalSearchParams } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import {
  BATCH_KIND_LABEL,
  BELGE_ADI,
  BILINMIYOR,
  deviceLabel,
  EDEVLET_LABEL,
  fmtKur,
  fmtTry,
  NETWORK_RESULT_SHORT,
  type TradeBatch,
  type TradeBatchPayload,
  tablodan,
} from '@/domain'
import { useGit } from '@/shell'
import { Grup, Kart, Metin, Satir } from '@/ui'
import { BelgeKapisi } from '../BelgeKapisi'
import { topluPdfTamamla } from '../pdf'
import { useBelgeYolu } from '../useBelgeYolu'
import { Fotograflar } from './Fotograflar'
import { GosterilenMetinler } from './GosterilenMetinler'
import { Iptal } from './Iptal'
import { IptalBildirimi, KagitDurumu, YerineKesilen } from './KagitDurumu'
import { KagitKasasi } from './KagitKasasi'
import { KagitKisisi } from './KagitKisisi'
import { KagitPdf } from './KagitPdf'
import { KagitSayfasi } from './KagitSayfasi'
import { useToplu } from './sorgular'
import { useIptalAciklamasi } from './useIptalAciklamasi'

/** One person's document for several phones. */
export function BelgeToplu() {
  return (
    <BelgeKapisi>
      <Toplu />
    </BelgeKapisi>
  )
}

function Toplu() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>()
  return (
    <KagitSayfasi okuma={useToplu(id)}>
      {(acilan) => {
        const { kagit: toplu, icerik } = acilan
        return (
          <>
            <Kunye toplu={toplu} />
            <IptalBildirimi kagit={toplu} />
            <YerineKesilen acik={icerik !== null} kagit={toplu} />
            <KagitKisisi {...acilan} />
            <Cihazlar icerik={icerik} toplu={toplu} />
            <Toplam toplu={toplu} />
            <KagitKasasi kagit={toplu} />
            <GosterilenMetinler surumler={toplu.legalVersions} />
            <KagitPdf icerik={icerik} kagit={toplu} tamamla={topluPdfTamamla} />
            <Fotograflar acik={icerik !== null} kagit={toplu} />
            <TopluIptali icerik={icerik} toplu={toplu} />
          </>
        )
      }}
    </KagitSayfasi>
  )
}

function Kunye({ toplu }: { toplu: TradeBatch }) {
  return (
    <View style={{ gap: space[2] }}>
      <View>
        <Metin tur="dipnot">{tablodan(BATCH_KIND_LABEL, toplu.kind, BELGE_ADI)}</Metin>
        <Metin role="heading" testID="toplu-no" tur="buyuk">
          {toplu.docNo}
        </Metin>
      </View>
      <KagitDurumu kagit={toplu} />
    </View>
  )
}

type CihazlarProps = { toplu: TradeBatch; icerik: TradeBatchPayload | null }

function Cihazlar({ toplu: { lines, deviceCount }, icerik }: CihazlarProps) {
  const git = useGit()
  const belgeYolu = useBelgeYolu()
  return (
    <Grup
      baslik={`Cihazlar (${deviceCount})`}
      not="Cihaza dokununca kontrolleri ve fotoğrafları açılır."
    >
      {lines.map(({ id, line, networkResult, edevletResult, priceTry }, sira) => {
        const cihaz = icerik?.devices[line - 1]
        const ag = `Ağ: ${tablodan(NETWORK_RESULT_SHORT, networkResult, BILINMIYOR)}`
        const edevlet = `e-Devlet: ${tablodan(EDEVLET_LABEL, edevletResult, BILINMIYOR)}`
        return (
          <Satir
            baslik={cihaz ? deviceLabel(cihaz) : `${line}. cihaz`}
            dip={`${cihaz ? `IMEI ${cihaz.imei1} · ${ag}` : ag}\n${edevlet}`}
            key={id}
            onPress={() => git({ pathname: belgeYolu('belge'), params: { id } })}
            sag={fmtTry(priceTry)}
            son={sira === lines.length - 1}
            testID={`toplu-satir-${sira}`}
          />
        )
      })}
    </Grup>
  )
}

function Toplam({ toplu: { kind, usdTry, totalTry } }: { toplu: TradeBatch }) {
  return (
    <Kart>
      <Metin tur="dipnot">
        {tablodan({ purchase: 'Ödenen toplam', sale: 'Satış toplamı' }, kind, 'Toplam')} ·{' '}
        {fmtKur(usdTry)} USD/TRY
      </Metin>
      <Metin sayi testID="toplu-toplam" tur="buyuk">
        {fmtTry(totalTry)}
      </Metin>
    </Kart>
  )
}

function TopluIptali({ toplu, icerik }: CihazlarProps) {
  const { deviceCount } = toplu
  return (
    <Iptal
      aciklama={useIptalAciklamasi(toplu, icerik?.devices ?? null)}
      baslik="Toplu belgeyi iptal et"
      kagit={toplu}
      onay={`${deviceCount} cihazlık belgeyi iptal et`}
    />
  )
}
