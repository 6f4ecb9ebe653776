import {
  type TakasAdimi,
  type TakasTarafi,
  takasAdimlari,
  takasFarkMetni,
  taslakFarki,
} from '@/domain'
import { Uyari } from '@/ui'
import { ImeiAlani, parcaYaz, SatisUyarilari, SecimAdimi, useEldekiKaydi } from '../adimlar'
import { type FormProps, KagitSihirbazi, KesimSayfasi, useKagitFormu } from '../kesim'
import { BeyanVeImza, TaslakAdimi, useBelgeOnerisi } from '../sihirbaz'
import { Bitti } from './Bitti'
import { TakasOzet } from './TakasOzet'
import { type KesilenTakas, TAKAS, type TakasFormu } from './takasTuru'

/** The customer gives one phone and takes another. */
export const BelgeTakas = () => (
  <KagitSihirbazi tur={TAKAS}>{(props) => <Takas {...props} />}</KagitSihirbazi>
)

function Takas({ yeni, ...props }: FormProps<TakasFormu, TakasAdimi['id'], KesilenTakas>) {
  const formu = useKagitFormu(TAKAS, props)
  const { akis, form, yaz, kesim, sorguSayaci, yasal, personel } = formu
  const { alim, satis } = form
  const alimYaz = parcaYaz(yaz, 'alim')
  const satisYaz = parcaYaz(yaz, 'satis')
  const alimOnerisi = useBelgeOnerisi(alim, akis.adim === 'alim-fiyat', alimYaz)
  const satisOnerisi = useBelgeOnerisi(satis, akis.adim === 'satis-fiyat', satisYaz)
  const satilanId = useEldekiKaydi(satis)
  if (kesim.kesilen) return <Bitti takas={kesim.kesilen} yeni={yeni} />

  const adimlar = takasAdimlari(alim, satis)
  const { taraf, adim } = adimlar[akis.sira] ?? adimlar[0]
  const satista = taraf === 'satis'
  const yari = satista ? { t: satis, set: satisYaz } : { t: alim, set: alimYaz }
  const fark = adim === 'fiyat' && satista && taslakFarki(alim, satis)
  return (
    <KesimSayfasi
      akis={akis}
      formu={formu}
      ileriBasligi={adim === 'fatura' && !yari.t.fatura ? 'Faturasız devam' : undefined}
      kesBasligi="İki belgeyi kes"
      ust={['Takas', ...TARAF_ADI[taraf]].join(' · ')}
      uyari={
        akis.adim === 'alim-imei' ? (
          <SatisUyarilari cihazId={undefined} t={alim} />
        ) : (
          akis.adim === (satis.stok ? 'satis-secim' : 'satis-imei') && (
            <SatisUyarilari cihazId={satilanId} t={satis} takas />
          )
        )
      }
    >
      {adim === 'secim' ? (
        <SecimAdimi {...yari} okundu={() => akis.git('satis-imei')} />
      ) : adim === 'imza' ? (
        <>
          <TakasOzet alim={alim} satis={satis} />
          <SatisUyarilari cihazId={undefined} t={alim} />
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
            bilgi={props.bilgi}
            ileri={() => akis.ilerle(formu.kes)}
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
