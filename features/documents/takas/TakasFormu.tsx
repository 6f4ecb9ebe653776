import { useState } from 'react'
import {
  bosTaslak,
  bugun,
  type TakasAdimi,
  type TakasTarafi,
  takasAdimlari,
  takasEksik,
  takasFarkMetni,
  taslakFarki,
} from '@/domain'
import { Uyari } from '@/ui'
import { ImeiAlani, SecimAdimi, secimiBirak, sorguyuBirak } from '../adimlar'
import { hataninAdimi, KesimSonucu, useBirakilanFotolar } from '../kesim'
import {
  BeyanVeImza,
  birakmaSorusu,
  type KesimBilgisi,
  SihirbazSayfasi,
  TaslakAdimi,
  useBelgeAdimlari,
  useBelgeOnerisi,
  useImzaKonusu,
  usePersonelAdi,
  useYasalMetinler,
} from '../sihirbaz'
import { Bitti } from './Bitti'
import { TakasOzet } from './TakasOzet'
import { useTakasKesimi } from './useTakasKesimi'

type Props = {
  bilgi: KesimBilgisi
  /** Begins another trade-in. */
  yeni: () => void
}

/** Both phones of a trade-in, from the customer's name until the documents stand. */
export function TakasFormu({ bilgi, yeni }: Props) {
  const [alim, alimYaz] = useState(() => bosTaslak('purchase'))
  const [satis, satisYaz] = useState(() => bosTaslak('sale'))
  const { yasal, surumler, okuyucu } = useYasalMetinler(bilgi.metinler)
  const personel = usePersonelAdi()
  const [sorguSayaci, setSorguSayaci] = useState(0)
  useImzaKonusu([alim, satis], alim.imza, () => {
    alimYaz((eski) => ({ ...eski, beyan: false, imza: null }))
    satisYaz((eski) => ({ ...eski, beyan: false }))
  })

  const kesim = useTakasKesimi()
  const adimlar = takasAdimlari(alim, satis)
  const eksigi = (aranan: TakasAdimi['id']) => {
    const adim = adimlar.find(({ id }) => id === aranan)
    return adim ? takasEksik(adim, alim, satis, bugun(), Date.now()) : null
  }
  const akis = useBelgeAdimlari(adimlar, {
    birakmaSorusu: birakmaSorusu('Takastan çıkılsın mı?'),
    eksik: eksigi,
    gonderiliyor: kesim.kesiliyor,
    serbest: kesim.kesilen !== undefined,
  })
  const alimOnerisi = useBelgeOnerisi(alim, akis.adim === 'alim-fiyat', alimYaz)
  const satisOnerisi = useBelgeOnerisi(satis, akis.adim === 'satis-fiyat', satisYaz)
  useBirakilanFotolar(kesim.kesiliyor ? [] : [alim, satis])

  function yenidenSorgula() {
    alimYaz(sorguyuBirak)
    satisYaz(sorguyuBirak)
    setSorguSayaci((sayi) => sayi + 1)
  }

  const kes = () =>
    kesim.kes(
      { alim, satis, personelAdi: personel.ad, kur: bilgi.kur, surumler },
      {
        onError: (hata) => {
          const [hatali, ...digerleri] = HATA_ADIMLARI[hataninAdimi(hata)]
          if (hatali === 'alim-imei') yenidenSorgula()
          if (hatali === 'satis-secim') satisYaz(secimiBirak)
          akis.geriGonder(hatali, ...digerleri)
        },
      },
    )

  if (kesim.kesilen) return <Bitti bilgi={bilgi} takas={kesim.kesilen} yeni={yeni} />

  const { taraf, adim } = adimlar[akis.sira] ?? adimlar[0]
  const satista = taraf === 'satis'
  const yari = satista ? { t: satis, set: satisYaz } : { t: alim, set: alimYaz }
  const fark = adim === 'fiyat' && satista && taslakFarki(alim, satis)
  const sorgu = { onceden: false, sayac: sorguSayaci, yeniden: yenidenSorgula }
  // A refusal shows where it can be dealt with, and there until it has been.
  const hataGorunur =
    kesim.hata &&
    HATA_ADIMLARI[hataninAdimi(kesim.hata)][0] === akis.adim &&
    (adim === 'imza' || eksigi(akis.adim))
  return (
    <>
      <SihirbazSayfasi
        akis={akis}
        bitir={kes}
        ileri={
          adim === 'imza'
            ? { baslik: 'İki belgeyi kes', simge: 'checkmark.seal' }
            : { baslik: adim === 'fatura' && !yari.t.fatura ? 'Faturasız devam' : 'İleri' }
        }
        mesgul={kesim.kesiliyor}
        sonuc={<KesimSonucu asama={kesim.asama} hata={hataGorunur ? kesim.hata : null} />}
        ust={['Takas', ...TARAF_ADI[taraf]].join(' · ')}
      >
        {adim === 'secim' ? (
          <SecimAdimi {...yari} okundu={() => akis.git('satis-imei')} />
        ) : adim === 'imza' ? (
          <>
            <TakasOzet alim={alim} satis={satis} />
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
              bilgi={bilgi}
              goster={akis.goster}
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
          {...sorgu}
          gorunur={akis.adim === 'alim-imei'}
          onEk="takas-alim-"
          set={alimYaz}
          t={alim}
        />
        <ImeiAlani
          {...sorgu}
          gorunur={akis.adim === 'satis-imei'}
          onEk="takas-satis-"
          set={satisYaz}
          t={satis}
        />
      </SihirbazSayfasi>
      {okuyucu}
    </>
  )
}

const TARAF_ADI: Readonly<Record<TakasTarafi, readonly string[]>> = {
  ortak: [],
  alim: ['Verilen cihaz'],
  satis: ['Alınan cihaz'],
}

type Adimlar = readonly [TakasAdimi['id'], ...TakasAdimi['id'][]]

/** The steps where a refusal can be dealt with. */
const HATA_ADIMLARI: Readonly<Record<ReturnType<typeof hataninAdimi>, Adimlar>> = {
  secim: ['satis-secim'],
  // The server doesn't say which phone's lookup it is.
  imei: ['alim-imei', 'satis-imei'],
  imza: ['ortak-imza'],
}
