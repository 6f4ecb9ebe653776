import { View } from 'react-native'
import { space } from '@/design'
import {
  fmtTry,
  fmtTryKisa,
  ODEME_ADI,
  ODEME_YOLLARI,
  type OdemeYolu,
  odemeKalani,
  paraUstu,
  type TlTutar,
  tlSayi,
  tlYaz,
} from '@/domain'
import { TutarAlani } from '@/features/records'
import { cevapsiz } from '@/session'
import {
  Dugme,
  FormHatasi,
  Grup,
  Kart,
  Metin,
  Rozet,
  Satir,
  Secim,
  Uyari,
  useBuyukYazi,
  useDuyuru,
} from '@/ui'
import { kalaniOde, odemeYaz } from './sepet'
import type { useFisKes } from './sorgular'
import type { Sepet } from './useSepet'

type Props = { sepet: Sepet }

export function FisToplamlari({ sepet: { satis, toplamlar, yaz } }: Props) {
  useDuyuru(toplamlar ? `Ödenecek ${fmtTry(toplamlar.toplam)}` : '')
  return (
    <>
      <Kart>
        <TutarAlani
          etiket="Fiş indirimi (₺)"
          onChangeText={(indirim) => yaz({ indirim })}
          placeholder="0"
          testID="satis-fis-indirimi"
          value={satis.indirim}
        />
      </Kart>
      <Grup>
        <Satir baslik="Ara toplam" sag={toplamlar ? fmtTry(toplamlar.ara) : '—'} />
        {toplamlar && toplamlar.indirim !== '0.00' && (
          <Satir baslik="İndirim" sag={`−${fmtTry(toplamlar.indirim)}`} />
        )}
        <Satir
          baslik="Ödenecek"
          sag={
            <Rozet testID="satis-toplam" ton="accent">
              {toplamlar ? fmtTry(toplamlar.toplam) : '—'}
            </Rozet>
          }
          son
        />
      </Grup>
    </>
  )
}

/** Payments in several ways, and the change. */
export function OdemeKarti({ sepet: { satis, toplamlar, odemeler, yaz } }: Props) {
  const altAlta = useBuyukYazi()
  const toplam = toplamlar?.toplam
  const yazilanlar = odemeler.filter(({ tutar }) => tutar.trim())
  const kalan = toplam ? odemeKalani(toplam, yazilanlar) : null
  useDuyuru(kalanMetni(kalan) ?? '')
  return (
    <Grup baslik="Ödeme" not={kalanMetni(kalan)}>
      <Kart>
        {odemeler.map(({ yol, tutar }) => (
          <View key={yol} style={altAlta ? { gap: space[2] } : YOL}>
            <View style={!altAlta && { flex: 1 }}>
              <TutarAlani
                etiket={`${ODEME_ADI[yol]} (₺)`}
                // A field that gets its old text back goes on following the total.
                onChangeText={(metin) =>
                  yaz({ odeme: metin === tutar ? satis.odeme : odemeYaz(odemeler, yol, metin) })
                }
                testID={`satis-odeme-${yol}`}
                value={tutar}
              />
            </View>
            <Dugme
              baslik="Kalanı yaz"
              devreDisi={!kalan || Number(kalan) <= 0}
              etiket={`Kalanı yaz, ${ODEME_ADI[yol]}`}
              onPress={() => toplam && yaz({ odeme: kalaniOde(odemeler, yol, toplam) })}
              testID={`satis-kalan-${yol}`}
              tur="ikincil"
            />
          </View>
        ))}
        <ParaUstu
          kalan={kalan}
          nakit={odemeler.find(({ yol }) => yol === 'nakit')?.tutar ?? ''}
          verilen={satis.verilen}
          yaz={(verilen) => yaz({ verilen })}
        />
      </Kart>
    </Grup>
  )
}

function kalanMetni(kalan: TlTutar | null): string | undefined {
  if (!kalan || Number(kalan) === 0) return undefined
  return Number(kalan) > 0 ? `Kalan ${fmtTry(kalan)}` : `Ödeme ${fmtTry(kalan.slice(1))} fazla`
}

type ParaUstuProps = {
  kalan: TlTutar | null
  nakit: string
  verilen: string
  yaz: (verilen: string) => void
}

/** Worked out once the payments add up. */
function ParaUstu({ kalan, nakit, verilen, yaz }: ParaUstuProps) {
  const tutar = kalan === '0.00' && tlSayi(nakit)
  const ustu = tutar && verilen.trim() ? paraUstu(verilen, tlYaz(tutar)) : null
  useDuyuru(ustu ? `Para üstü ${fmtTry(ustu)}` : '')
  if (!nakit.trim()) return null
  return (
    <TutarAlani
      etiket="Müşterinin verdiği nakit (₺)"
      ipucu={ustu ? `Para üstü ${fmtTry(ustu)}` : 'Para üstünü hesaplamak için isteğe bağlı.'}
      onChangeText={yaz}
      testID="satis-verilen"
      value={verilen}
    />
  )
}

type CubukProps = Props & { kesim: ReturnType<typeof useFisKes>; kes: () => void }

/** Always in reach: how all of it is paid, and the receipt. */
export function SatisCubugu({ sepet, kesim, kes }: CubukProps) {
  const { satis, toplamlar, hata, hepsiniOde } = sepet
  const adet = sepet.sepet.reduce((toplam, satir) => toplam + satir.adet, 0)
  return (
    <View style={{ gap: space[2] }}>
      {hata && (
        <Uyari simge="exclamationmark.triangle" testID="satis-hata" ton="danger">
          {hata.metin}
        </Uyari>
      )}
      <FormHatasi hata={kesim.error} />
      {cevapsiz(kesim.error) && (
        <Metin tur="dipnot">Yeniden basın; bu satışa ikinci fiş kesilmez.</Metin>
      )}
      <Secim
        deger={typeof satis.odeme === 'string' ? satis.odeme : ''}
        etiket="Hepsi tek ödemeyle"
        sec={(yol) => yol && hepsiniOde(yol)}
        secenekler={TEK_ODEME}
      />
      <View style={KES}>
        <View>
          <Metin sayi tur="buyuk">
            {toplamlar ? fmtTryKisa(toplamlar.toplam) : '—'}
          </Metin>
          <Metin sayi tur="dipnot">{`${adet} adet`}</Metin>
        </View>
        <View style={KES_DUGMESI}>
          <Dugme baslik="Fişi kes" mesgul={kesim.isPending} onPress={kes} testID="satis-kes" />
        </View>
      </View>
    </View>
  )
}

const TEK_ODEME = ODEME_YOLLARI.map((id: OdemeYolu | '') => ({
  id,
  ad: id && ODEME_ADI[id],
  testID: `satis-tek-${id}`,
}))

const YOL = { alignItems: 'flex-end', flexDirection: 'row', gap: space[3] } as const
const KES = {
  alignItems: 'center',
  columnGap: space[4],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: space[2],
} as const

/** Beside a long total it would break its words, so it goes under that. */
const KES_DUGMESI = { flexBasis: 160, flexGrow: 1 } as const
