import { useEffect, useState } from 'react'
import {
  type BelgeFaturasi,
  cihazUygula,
  type Fatura,
  type GibIsareti,
  karekodDegerlendir,
  suAn,
  type Taslak,
  TC_PAYLASILMADI,
  yazilanFatura,
} from '@/domain'
import {
  FaturaBilgileri,
  type GibBulgusu,
  GibSorgu,
  KarekodKontrolleri,
  KarekodTarayici,
} from '@/features/checks'
import { Dugme, Kart, Metin, SatirGrubu, Uyari } from '@/ui'
import type { AdimProps } from './adim'

type Props = AdimProps & {
  /** Whether the step is shown what it lacks. */
  goster?: boolean
}

/** Takes the phone's own invoice along, if there is one, with what the tax authority says of it. */
export function FaturaAdimi({ goster = false, ...props }: Props) {
  const { t, set } = props
  const [kamera, setKamera] = useState(false)
  if (t.fatura) return <OkunanFatura {...props} fatura={t.fatura} goster={goster} />
  return (
    <>
      <KarekodTarayici
        acik={kamera}
        bulundu={(karekod) => {
          setKamera(false)
          set((eski) => faturaEkle(eski, karekod))
        }}
        kapat={() => setKamera(false)}
      />
      <Kart>
        <Metin tur="ikincil">
          Cihazın faturası varsa köşesindeki karekodu okutun; fatura GİB'de sorgulanabilir. Fatura
          yoksa bu adımı "Faturasız devam" ile geçin.
        </Metin>
        <Dugme
          baslik="Karekodu okut"
          onPress={() => setKamera(true)}
          simge="qrcode.viewfinder"
          testID="belge-fatura-tara"
          tur="ikincil"
        />
      </Kart>
    </>
  )
}

/** Also answers whether the phone has an invoice, where nobody has said so yet. */
function faturaEkle(taslak: Taslak, karekod: Fatura): Taslak {
  const { stok, cihaz } = taslak
  return {
    ...taslak,
    fatura: { karekod, gib: null },
    cihaz: !stok && cihaz.fatura === null ? cihazUygula(cihaz, { fatura: true }) : cihaz,
  }
}

function OkunanFatura({
  t: { tur, kisi },
  set,
  goster,
  fatura: { karekod, gib, yazilan },
}: Props & { fatura: BelgeFaturasi }) {
  // Who sells a phone has its invoice. Without a number there is nothing to compare.
  const tcNo = kisi.tcNo.trim()
  const satici = tur === 'purchase' && tcNo !== TC_PAYLASILMADI ? tcNo : null
  const degerlendirme = karekodDegerlendir(karekod, suAn(), satici)
  const gibUyarisi = gib && GIB_UYARILARI[gib]

  /** An answer may come when the invoice is no longer there. */
  const yaz = (degisen: Partial<BelgeFaturasi>) =>
    set((eski) => (eski.fatura ? { ...eski, fatura: { ...eski.fatura, ...degisen } } : eski))
  // Who goes on, or back, has corrected the invoice as well.
  useEffect(
    () => () => set((eski) => ({ ...eski, fatura: eski.fatura && yazilanFatura(eski.fatura) })),
    [set],
  )

  return (
    <>
      {!degerlendirme.bicimTutarli && (
        <Uyari
          baslik="Karekodda tutarsızlık var"
          simge="exclamationmark.triangle"
          testID="belge-fatura-tutarsiz"
          ton="warning"
        >
          Aşağıdaki uyarılara bakın ve faturayı GİB'de sorgulayın.
        </Uyari>
      )}
      <FaturaBilgileri
        degisti={(duzeltilen) => yaz({ karekod: duzeltilen, gib: null, yazilan: undefined })}
        denetle={goster}
        fatura={karekod}
        on="belge-fatura"
        ozet
        yazilan={yazilan}
        yaziliyor={(yeni) => yaz({ yazilan: yeni })}
      />
      <KarekodKontrolleri
        d={degerlendirme}
        not="Yalnız karekodun kendi içindeki tutarlılığa bakılır; fatura geçerli demek değildir."
        on="belge-fatura"
      />
      {karekod.senaryo !== 'EARSIVFATURA' && (
        <Uyari testID="belge-fatura-efatura-notu" ton="warning">
          {
            'GİB\'in herkese açık sorgusu e-Arşiv faturaları içindir; bu faturada "kayıtlı değil" çıkması tek başına bir sorun göstermez.'
          }
        </Uyari>
      )}
      <GibSorgu
        fatura={karekod}
        on="belge-fatura"
        sonuc={(bulgu) => yaz({ gib: GIB_ISARETI[bulgu] })}
      />
      <SatirGrubu
        baslik="GİB sonucu"
        not="GİB yanıtına göre işaretlenir; kontrol edin, gerekirse değiştirin. İşaretlemezseniz belgeye yalnız karekod kontrolü yazılır."
        satirlar={GIB_SONUCLARI.map(([isaret, baslik]) => ({
          baslik,
          onPress: () => yaz({ gib: isaret === gib ? null : isaret }),
          secili: isaret === gib,
          testID: `belge-fatura-${isaret}`,
        }))}
      />
      {gibUyarisi && (
        <Uyari simge="exclamationmark.triangle" testID="belge-fatura-gib-uyari" ton="warning">
          {gibUyarisi}
        </Uyari>
      )}
      <Dugme
        baslik="Faturayı kaldır"
        onPress={() => set((eski) => ({ ...eski, fatura: null }))}
        simge="xmark.circle"
        testID="belge-fatura-kaldir"
        tur="sade"
      />
    </>
  )
}

const GIB_SONUCLARI = [
  ['gib_found', "GİB'de bulundu"],
  ['gib_canceled', "GİB'de iptal görünüyor"],
  ['gib_not_found', "GİB'de bulunamadı"],
] as const

const GIB_ISARETI: Readonly<Record<GibBulgusu, GibIsareti>> = {
  bulundu: 'gib_found',
  iptal: 'gib_canceled',
  bulunamadi: 'gib_not_found',
}

const GIB_UYARILARI: Readonly<Partial<Record<GibIsareti, string>>> = {
  gib_not_found:
    'Fatura GİB sorgusunda bulunamadı. Tutarı kuruşuyla ve fatura numarasını kontrol edip yeniden deneyin; belgeye bu sonuç yazılır.',
  gib_canceled:
    'Fatura iptal edilmiş görünüyor. Cihazın alış kaynağını müşteriyle konuşun; belgeye bu sonuç yazılır.',
}
