import { View } from 'react-native'
import { radius, space } from '@/design'
import {
  fmtAdet,
  fmtTryKisa,
  hafizaEtiketi,
  KIYAS_EN_COK,
  onerElenenMetni,
  type SecimOnerisi,
  type SecimYaniti,
} from '@/domain'
import { modelSayfasi, type TelefonYigini } from '@/features/market'
import { useGit } from '@/shell'
import { Basilan, Bos, Dugme, Metin, Simge, useTema } from '@/ui'

interface Props {
  secim: SecimYaniti
  yigin: TelefonYigini
}

/** The recommended phones, best first, or why there are none. */
export function Oneriler({ secim, yigin }: Props) {
  const git = useGit()
  const { items, inBudget, unknown } = secim
  const elenenler = onerElenenMetni(
    secim.eliminated.map(({ must, missing, noInfo }) => ({
      zorunlu: must,
      yok: missing,
      bilgiYok: noInfo,
    })),
  )
  if (!items.length) {
    return (
      <Bos baslik="Öneri yok" simge="magnifyingglass" testID="sec-yok">
        {yoklukNedeni(inBudget, elenenler)}
      </Bos>
    )
  }
  return (
    <>
      <Metin testID="sec-ozet" tur="dipnot">
        {[
          `Bütçenize uyan ${fmtAdet(inBudget)} model içinden ${items.length} öneri.`,
          unknown > 0 &&
            `${fmtAdet(unknown)} modelin seçtiğiniz konularda bilgisi yok, önerilmedi.`,
          elenenler && `${elenenler}.`,
        ]
          .filter(Boolean)
          .join(' ')}
      </Metin>
      {items.map((oneri, sira) => (
        <OneriKarti
          ac={() => git(modelSayfasi(yigin, oneri, { gb: oneri.storageGb }))}
          key={oneri.catalogId}
          oneri={oneri}
          sira={sira + 1}
        />
      ))}
      {items.length > 1 && (
        <Dugme
          baslik="Önerileri karşılaştır"
          onPress={() => {
            const ids = items.slice(0, KIYAS_EN_COK).map(({ catalogId }) => catalogId)
            git({ pathname: yigin.karsilastir, params: { ids: ids.join(',') } })
          }}
          simge="arrow.left.arrow.right"
          testID="sec-karsilastir"
          tur="ikincil"
        />
      )}
      <Metin tur="dipnot">
        Öneriler mağazalardaki güncel sıfır fiyatlarına, dükkânların ikinci el satışlarına (satışı
        az modelde fiyat motorunun tahminine) ve üretici özelliklerine göredir; değer kaybı
        tahmindir.
      </Metin>
    </>
  )
}

function yoklukNedeni(butcede: number, elenenler: string): string {
  if (!butcede) {
    return 'Bu bütçeye uyan güncel fiyat görmedik; bütçeyi artırmayı ya da türü değiştirmeyi deneyin.'
  }
  const uyan = `Bütçenize uyan ${fmtAdet(butcede)}`
  return elenenler
    ? `${uyan} model var ama ${elenenler}. Bir zorunluyu kaldırmayı deneyin.`
    : `${uyan} modelin hiçbirinde seçtiğiniz öncelikler için bilgi yok; başka öncelik seçin.`
}

interface KartProps {
  oneri: SecimOnerisi
  sira: number
  ac: () => void
}

function OneriKarti({ oneri, sira, ac }: KartProps) {
  const { renk } = useTema()
  const { catalogId, brand, model, storageGb, priceTry, score, reasons } = oneri
  const baslik = `${brand} ${model}`
  const ozet = `${hafizaEtiketi(storageGb)} · ${turu(oneri)} ${fmtTryKisa(priceTry)} · uygunluk ${score}/100`
  const testID = `sec-oneri-${catalogId}`
  return (
    <Basilan
      accessibilityHint={[ozet, ...reasons].join('. ')}
      aria-label={`${sira}. ${baslik}`}
      olcek={0.985}
      onPress={ac}
      role="button"
      stil={(basili) => [KART, { backgroundColor: basili ? renk.surfaceAlt : renk.surface }]}
      testID={testID}
    >
      <View style={UST}>
        <Metin sayi style={{ color: renk.accent }} tur="baslik">
          {sira}
        </Metin>
        <View style={{ flex: 1, gap: 2 }}>
          <Metin tur="baslik">{baslik}</Metin>
          <Metin sayi tur="dipnot">
            {ozet}
          </Metin>
        </View>
        <Simge ad="chevron.right" boyut={13} renk={renk.textTertiary} />
      </View>
      <View style={{ gap: space[1] }} testID={`${testID}-gerekce`}>
        {reasons.map((neden) => (
          <View key={neden} style={NEDEN}>
            <Simge ad="checkmark.circle" boyut={15} renk={renk.success} />
            <Metin style={{ flex: 1 }} tur="dipnot">
              {neden}
            </Metin>
          </View>
        ))}
      </View>
    </Basilan>
  )
}

function turu({ kind, used }: SecimOnerisi): string {
  if (kind === 'sifir') return 'sıfır'
  return used ? 'ikinci el' : 'ikinci el tahmini'
}

const KART = {
  borderCurve: 'continuous',
  borderRadius: radius.card,
  gap: space[3],
  padding: space[4],
} as const

const UST = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const

const NEDEN = { flexDirection: 'row', gap: space[2] } as const
