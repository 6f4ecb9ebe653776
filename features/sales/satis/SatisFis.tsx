import { useLocalSearchParams } from 'expo-router'
import {
  fisNoMetni,
  fmtAn,
  fmtPhone,
  fmtTry,
  odemeAdi,
  type SatisKaydi,
  satisFisiHtml,
  satisFisSatirlari,
} from '@/domain'
import { GerekceFormu, PaylasDugmesi, YaziciDugmesi } from '@/features/records'
import { gorunumNedeni, useIsletme, useIsletmeGorunumu } from '@/session'
import { useEkranRouter } from '@/shell'
import { Bekleme, Bos, Dugme, KayitKapisi, Rozet, SatirGrubu, Sayfa, Uyari } from '@/ui'
import { KarRozeti } from './KarRozeti'
import { SepetOkuyucusu } from './SepetOkuyucusu'
import { useFis, useFisIptal } from './sorgular'

/** One receipt: on paper for the customer, and cancelled by the owner. */
export function SatisFis() {
  return (
    <SepetOkuyucusu>
      <KayitKapisi yok={<Bos baslik="Fiş bulunamadı" simge="cart" testID="satis-fis-yok" />}>
        {(id) => <Fis id={id} />}
      </KayitKapisi>
    </SepetOkuyucusu>
  )
}

/** Stands on the receipt of the sale that has just been made. */
function SatisBitti() {
  const router = useEkranRouter()
  const { yeni } = useLocalSearchParams()
  if (!yeni) return null
  return (
    <Uyari
      baslik="Satış tamam"
      eylem={
        <Dugme
          baslik="Sonraki satış"
          onPress={() => router.dismissTo('/satis')}
          simge="cart"
          testID="satis-sonraki"
        />
      }
      simge="checkmark.circle"
      testID="satis-bitti"
      ton="success"
    />
  )
}

function Fis({ id }: { id: string }) {
  const fis = useFis(id)
  const iptal = useFisIptal(id)
  if (!fis.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[fis]} />
      </Sayfa>
    )
  }
  return (
    <Sayfa okumalar={[fis]}>
      {fis.data.canceledAt ? <IptalEdildi fis={fis.data} /> : <SatisBitti />}
      <Kunye fis={fis.data} />
      <Kalemler fis={fis.data} />
      <Tutarlar fis={fis.data} />
      <Kagit fis={fis.data} />
      {!fis.data.canceledAt && fis.data.profitTry !== null && (
        <GerekceFormu
          baslik="İptal"
          bitti="Fiş iptal edildi"
          dugme="Fişi iptal et"
          eksik="Gerekçe yazın (en az 3 harf)"
          not={`Fiş silinmez; ürünler stoğa döner, ödenen tutar bugünün kasasından "Satış iadesi" olarak çıkar: ${fis.data.payments
            .map(({ method, amountTry }) => `${odemeAdi(method)} ${fmtTry(amountTry)}`)
            .join(', ')}.`}
          olmadi="Fiş iptal edilmedi"
          ornek="ör. müşteri vazgeçti"
          testID="satis-iptal"
          yazma={iptal}
        />
      )}
    </Sayfa>
  )
}

type Props = { fis: SatisKaydi }

function Kunye({ fis: { no, at, byPhone, mine } }: Props) {
  return (
    <SatirGrubu
      baslik={fisNoMetni(no)}
      satirlar={[
        { alt: fmtAn(at), baslik: 'Saat', testID: 'satis-fis-baslik' },
        byPhone !== null && { baslik: 'Kesen', sag: mine ? 'Siz' : fmtPhone(byPhone) },
      ]}
    />
  )
}

function IptalEdildi({ fis: { cancelReason, canceledAt, canceledByPhone } }: Props) {
  const satirlar = [cancelReason, fmtAn(canceledAt), canceledByPhone && fmtPhone(canceledByPhone)]
  return (
    <Uyari baslik="İptal edildi" simge="xmark.circle" testID="satis-iptal-bilgi" ton="warning">
      {satirlar.filter(Boolean).join('\n')}
    </Uyari>
  )
}

function Kalemler({ fis: { lines } }: Props) {
  return (
    <SatirGrubu
      baslik="Kalemler"
      satirlar={lines.map(({ name, qty, discountTry, totalTry }, sira) => ({
        alt: Number(discountTry) ? `İndirim −${fmtTry(discountTry)}` : undefined,
        baslik: `${name} ×\u00a0${qty}`,
        sag: <Rozet>{fmtTry(totalTry)}</Rozet>,
        testID: `satis-fis-kalem-${sira}`,
      }))}
    />
  )
}

function Tutarlar({ fis: { discountTry, totalTry, payments, profitTry, costKnown } }: Props) {
  return (
    <SatirGrubu
      satirlar={[
        Number(discountTry) !== 0 && { baslik: 'Fiş indirimi', sag: `−${fmtTry(discountTry)}` },
        {
          baslik: 'Toplam',
          sag: <Rozet ton="accent">{fmtTry(totalTry)}</Rozet>,
          testID: 'satis-fis-toplam',
        },
        ...payments.map(({ method, amountTry }) => ({
          baslik: odemeAdi(method),
          sag: fmtTry(amountTry),
        })),
        profitTry !== null && {
          alt: costKnown ? undefined : 'Alışı bilinen kalemlerden',
          baslik: 'Kâr',
          sag: <KarRozeti costKnown={costKnown} profitTry={profitTry} />,
          testID: 'satis-fis-kar',
        },
      ]}
    />
  )
}

/** What the customer takes home. */
function Kagit({ fis }: Props) {
  const gorunum = useIsletmeGorunumu(useIsletme().id)
  const dukkan = gorunum.data
  const basilan = { ...fis, createdAt: fis.at }
  const hazirlik = { devreDisi: !dukkan, neden: gorunumNedeni(gorunum) }
  return (
    <>
      <PaylasDugmesi
        {...hazirlik}
        baslik="Yazdır / PDF"
        dosya={() =>
          dukkan && {
            ad: `satis-fisi-${fis.no}.pdf`,
            boy: 'A5',
            html: satisFisiHtml(dukkan, basilan),
          }
        }
        hazirlaniyor="Fiş hazırlanıyor"
        testID="satis-yazdir"
      />
      <YaziciDugmesi
        {...hazirlik}
        satirlar={() => dukkan && satisFisSatirlari(dukkan, basilan)}
        testID="satis-yazici"
      />
    </>
  )
}
