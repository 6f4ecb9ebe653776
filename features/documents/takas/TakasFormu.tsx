import { useState } from 'react'
import {
  bugun,
  imzalanan,
  musterisiyle,
  suAn,
  type TakasAdimi,
  type TakasTarafi,
  takasAdimlari,
  takasEksik,
  takasFarkMetni,
  taslakFarki,
} from '@/domain'
import { Uyari } from '@/ui'
import {
  ImeiAlani,
  SatisUyarilari,
  SecimAdimi,
  secimiBirak,
  sorguyuBirak,
  useEldekiKaydi,
} from '../adimlar'
import { useImzaKonusu } from '../imza'
import { KesimSayfasi, retYolu, useKoruma } from '../kesim'
import {
  BeyanVeImza,
  formdanCikis,
  type KesimBilgisi,
  TaslakAdimi,
  useBelgeAdimlari,
  useBelgeOnerisi,
  useKesimHazirligi,
  useKisiKonusu,
} from '../sihirbaz'
import { Bitti } from './Bitti'
import type { TakasBaslangici } from './formBaslangici'
import { TakasOzet } from './TakasOzet'
import { useTakasKesimi } from './useTakasKesimi'

type Props = {
  baslangic: TakasBaslangici
  bilgi: KesimBilgisi
  /** Begins another trade-in. */
  yeni: () => void
}

/** Both phones of a trade-in, from the customer's name until the documents stand. */
export function TakasFormu({ baslangic, bilgi, yeni }: Props) {
  const [alim, alimYaz] = useState(baslangic.alim)
  const [satis, satisYaz] = useState(baslangic.satis)
  const hazirlik = useKesimHazirligi(bilgi, baslangic.bilinenler)
  const { yasal, personel, bilinenler, okuyucu } = hazirlik
  const [sorguSayaci, setSorguSayaci] = useState(0)
  const imzalananKonu = useImzaKonusu(
    alim.imza,
    () => imzalanan([alim, musterisiyle(alim, satis)], bugun()),
    () => {
      alimYaz((eski) => ({ ...eski, beyan: false, imza: null }))
      satisYaz((eski) => ({ ...eski, beyan: false }))
    },
    baslangic.imzalanan,
  )

  const kesim = useTakasKesimi(
    { ...bilinenler, alim, bilgi, imzalanan: imzalananKonu, satis },
    baslangic,
  )
  const adimlar = takasAdimlari(alim, satis)
  const eksigi = (aranan: TakasAdimi['id']) => {
    const adim = adimlar.find(({ id }) => id === aranan)
    return adim ? takasEksik(adim, alim, satis, bugun(), suAn()) : null
  }
  const akis = useBelgeAdimlari(adimlar, {
    ...formdanCikis(kesim, 'Takastan çıkılsın mı?', 'ortak-imza'),
    eksik: eksigi,
    ilk: baslangic.adim,
  })
  useKoruma(kesim, akis.adim, alim)
  useKisiKonusu(alim, akis.adim === 'ortak-kisi', (degistir) => {
    alimYaz(degistir)
    satisYaz((eski) => ({ ...eski, beyan: false }))
  })
  const alimOnerisi = useBelgeOnerisi(alim, akis.adim === 'alim-fiyat', alimYaz)
  const satisOnerisi = useBelgeOnerisi(satis, akis.adim === 'satis-fiyat', satisYaz)
  const { id: satilanId } = useEldekiKaydi(satis)

  function yenidenSorgula() {
    alimYaz(sorguyuBirak)
    satisYaz(sorguyuBirak)
    setSorguSayaci((sayi) => sayi + 1)
  }

  const ret = retYolu({
    akis,
    eksik: eksigi,
    adimlar: {
      secim: ['satis-secim'],
      // The server doesn't say which phone's lookup it is.
      imei: ['alim-imei', 'satis-imei'],
      imza: ['ortak-imza'],
    },
    birak: { secim: () => satisYaz(secimiBirak), imei: yenidenSorgula },
  })
  const kes = () => kesim.kes(ret.geriDon)

  if (kesim.kesilen) {
    return <Bitti takas={kesim.kesilen} yeni={yeni} />
  }

  const { taraf, adim } = adimlar[akis.sira] ?? adimlar[0]
  const satista = taraf === 'satis'
  const yari = satista ? { t: satis, set: satisYaz } : { t: alim, set: alimYaz }
  const fark = adim === 'fiyat' && satista && taslakFarki(alim, satis)
  return (
    <KesimSayfasi
      akis={akis}
      hata={ret.gorunur(kesim.hata) && kesim.hata}
      ileriBasligi={adim === 'fatura' && !yari.t.fatura ? 'Faturasız devam' : undefined}
      kes={kes}
      kesBasligi="İki belgeyi kes"
      kesim={kesim}
      okuyucu={okuyucu}
      ust={['Takas', ...TARAF_ADI[taraf]].join(' · ')}
      uyari={
        akis.adim === (satis.stok ? 'satis-secim' : 'satis-imei') && (
          <SatisUyarilari cihazId={satilanId} t={satis} takas />
        )
      }
    >
      {adim === 'secim' ? (
        <SecimAdimi {...yari} okundu={() => akis.git('satis-imei')} />
      ) : adim === 'imza' ? (
        <>
          <TakasOzet alim={alim} satis={satis} />
          <SatisUyarilari cihazId={satilanId} t={satis} takas />
          <BeyanVeImza
            {...yari}
            {...yasal}
            alinan={{ t: satis, set: satisYaz }}
            personel={personel}
          />
        </>
      ) : (
        adim !== 'imei' && (
          <TaslakAdimi
            {...yari}
            {...yasal}
            adim={adim}
            arandi={akis.arandi}
            bilgi={bilgi}
            ileri={() => akis.ilerle(kes)}
            // Each phone has fields of its own.
            key={akis.adim}
            kim="Müşteri"
            oneri={satista ? satisOnerisi : alimOnerisi}
          />
        )
      )}
      {fark && (
        <Uyari baslik="Takas farkı" simge="arrow.left.arrow.right" testID="takas-fark">
          {takasFarkMetni(fark)}
        </Uyari>
      )}
      {/* Both go on asking while the other steps are filled in. */}
      <ImeiAlani
        arandi={akis.adim === 'alim-imei' ? akis.arandi : 0}
        gorunur={akis.adim === 'alim-imei'}
        onEk="takas-alim-"
        sayac={sorguSayaci}
        set={alimYaz}
        t={alim}
      />
      <ImeiAlani
        arandi={akis.adim === 'satis-imei' ? akis.arandi : 0}
        gorunur={akis.adim === 'satis-imei'}
        onEk="takas-satis-"
        sayac={sorguSayaci}
        set={satisYaz}
        t={satis}
      />
    </KesimSayfasi>
  )
}

const TARAF_ADI: Readonly<Record<TakasTarafi, readonly string[]>> = {
  ortak: [],
  alim: ['Verilen cihaz'],
  satis: ['Alınan cihaz'],
}
