import { useLocalSearchParams } from 'expo-router'
import {
  adBul,
  ayAdi,
  fmtAn,
  fmtPhone,
  fmtTry,
  type HatKatalogu,
  type HatSatisIcerigi,
  hatNumarasi,
} from '@/domain'
import { GerekceFormu, SifreliSatir } from '@/features/records'
import { Bekleme, Bos, Grup, Rozet, Satir, SatirGrubu, Sayfa, useAyParametresi } from '@/ui'
import type { AcilanHatSatisi } from './musteriler'
import { adetli } from './satis'
import { useHatAyi, useHatKatalog, useSatisDuzelt } from './sorgular'

/** One sale of a month. The owner corrects it here; neither way deletes it. */
export function HatSatis() {
  const { id } = useLocalSearchParams()
  const ay = useAyParametresi()
  const katalog = useHatKatalog()
  const hatAyi = useHatAyi(ay)
  const satis = hatAyi.data?.sales.find((aday) => aday.id === id)
  const kesinti = useSatisDuzelt(ay, satis?.id ?? '', 'kesinti')
  const iptal = useSatisDuzelt(ay, satis?.id ?? '', 'iptal')

  const okumalar = [katalog, hatAyi]
  if (!katalog.data || !hatAyi.data || (!satis && hatAyi.data.surer)) {
    return (
      <Sayfa okumalar={okumalar}>
        <Bekleme okumalar={okumalar} />
      </Sayfa>
    )
  }
  if (!satis) {
    return (
      <Sayfa okumalar={okumalar}>
        <Bos baslik="Satış bulunamadı" simge="simcard" testID="hat-satis-yok" />
      </Sayfa>
    )
  }
  const duzeltilir = katalog.data.owner && !satis.clawedAt && !satis.canceledAt
  return (
    <Sayfa okumalar={okumalar}>
      <Kunye katalog={katalog.data} satis={satis} />
      {satis.enc && <Musteri ic={satis.ic} />}
      {satis.clawedAt && <Kesilmis ay={ay} satis={satis} />}
      {duzeltilir && satis.priced && (
        <GerekceFormu
          baslik="Operatör iptal etti"
          bitti="Kesinti kaydedildi"
          dugme="Kesinti kaydet"
          not="Hat erken kapandıysa girin: satış silinmez, primi ve personel payı bu ayın özetinden düşülür. Geri alınamaz."
          ornek="ör. numara 3. ayda taşındı"
          testID="hat-kesinti"
          yazma={kesinti}
        />
      )}
      {satis.canceledAt && !satis.clawedAt && (
        <Grup baslik="İptal">
          <Satir
            alt={satis.cancelReason ?? undefined}
            baslik={fmtAn(satis.canceledAt)}
            son
            testID="hat-satis-iptal-edildi"
          />
        </Grup>
      )}
      {duzeltilir && (
        <GerekceFormu
          baslik="İptal"
          bitti="Satış iptal edildi"
          dugme="Satışı iptal et"
          not="Yanlış girilen satışı iptal edin; kayıt silinmez, ay özetinde ayrı sayılır."
          ornek="ör. yanlış işlem seçildi"
          testID="hat-iptal"
          yazma={iptal}
        />
      )}
    </Sayfa>
  )
}

function Kunye({ satis, katalog }: { satis: AcilanHatSatisi; katalog: HatKatalogu }) {
  const { operatorId, kindId, qty, soldAt, sellerPhone, documentNo, priced } = satis
  const { operators, kinds, owner } = katalog
  const tutarYok = <Rozet ton="warning">Tutar yok</Rozet>
  return (
    <SatirGrubu
      satirlar={[
        { baslik: 'Operatör', sag: <Rozet>{adBul(operators, operatorId)}</Rozet> },
        { baslik: 'İşlem', sag: <Rozet>{adetli(adBul(kinds, kindId), qty)}</Rozet> },
        { alt: fmtAn(soldAt), baslik: 'Tarih' },
        owner && sellerPhone !== null && { alt: fmtPhone(sellerPhone), baslik: 'Satan' },
        documentNo !== null && {
          baslik: 'Satış belgesi',
          sag: <Rozet>{documentNo}</Rozet>,
          simge: 'doc.text',
          testID: 'hat-satis-belge',
        },
        owner && {
          baslik: 'Dükkân primi',
          sag: priced ? <Rozet ton="success">{fmtTry(satis.shopTry ?? '0.00')}</Rozet> : tutarYok,
          testID: 'hat-satis-prim',
        },
        {
          baslik: owner ? 'Personel payı' : 'Sizin payınız',
          sag: priced ? <Rozet>{fmtTry(satis.staffTry ?? '0.00')}</Rozet> : tutarYok,
          testID: 'hat-satis-pay',
        },
      ]}
    />
  )
}

/** Without anything in it while the customer is still being opened. */
const BEKLENEN: HatSatisIcerigi = { numara: '…', ad: '…', not: '…' }

function Musteri({ ic = BEKLENEN }: Pick<AcilanHatSatisi, 'ic'>) {
  return (
    <Grup baslik="Müşteri">
      {ic ? (
        <>
          <Satir
            alt={ic.numara ? hatNumarasi(ic.numara) : '—'}
            baslik="Numara"
            testID="hat-satis-numara"
          />
          <Satir alt={ic.ad ?? '—'} baslik="Ad" />
          <Satir alt={ic.not ?? '—'} baslik="Not" son />
        </>
      ) : (
        <SifreliSatir />
      )}
    </Grup>
  )
}

function Kesilmis({ ay, satis }: { ay: string; satis: AcilanHatSatisi }) {
  const { clawedAt, clawMonth, clawReason } = satis
  return (
    <Grup
      baslik="Operatör iptal etti"
      not={
        clawMonth && clawMonth !== ay
          ? `Kesinti ${ayAdi(clawMonth)} özetinde.`
          : 'Prim ve pay bu ayın özetinden düşüldü.'
      }
    >
      <Satir
        alt={clawReason ?? undefined}
        baslik={fmtAn(clawedAt)}
        son
        testID="hat-satis-kesinti-var"
      />
    </Grup>
  )
}
