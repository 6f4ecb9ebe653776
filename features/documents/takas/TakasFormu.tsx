import { useState } from 'react'
import {
  bosTaslak,
  bugun,
  type LegalDocument,
  sorguYenilenmeli,
  type TakasAdimi,
  type TakasTarafi,
  takasAdimlari,
  takasEksik,
  takasFarkMetni,
  taslakFarki,
} from '@/domain'
import { SozlesmeMetni } from '@/features/user'
import { ApiHatasi } from '@/session'
import { Uyari } from '@/ui'
import { ImeiAlani, SecimAdimi, secimiBirak, sorguyuBirak } from '../adimlar'
import { KesimSonucu, useBirakilanFotolar } from '../kesim'
import {
  type KesimBilgisi,
  metinSurumleri,
  SihirbazSayfasi,
  TaslakAdimi,
  useBelgeAdimlari,
  useBelgeOnerisi,
  useImzaKonusu,
  usePersonelAdi,
} from '../sihirbaz'
import { Bitti } from './Bitti'
import { TakasImzasi } from './TakasImzasi'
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
  // As the customer is shown them, whatever comes into force meanwhile.
  const [metinler] = useState(bilgi.metinler)
  const [personelAdi, setPersonelAdi] = usePersonelAdi()
  const [okunan, setOkunan] = useState<LegalDocument | null>(null)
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
    birakmaSorusu: BIRAKMA_SORUSU,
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
      { alim, satis, personelAdi, kur: bilgi.kur, surumler: metinSurumleri(metinler) },
      {
        onError: (hata) => {
          const [hatali, ...digerleri] = hataninAdimlari(hata)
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
  const legal = Object.fromEntries(metinler.map((metin) => [metin.docKey, metin]))
  const fark = adim === 'fiyat' && satista && taslakFarki(alim, satis)
  const sorgu = { onceden: false, sayac: sorguSayaci, yeniden: yenidenSorgula }
  // A refusal shows where it can be dealt with, and there until it has been.
  const hataGorunur =
    kesim.hata &&
    hataninAdimlari(kesim.hata)[0] === akis.adim &&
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
            <TakasImzasi
              alim={alim}
              alimYaz={alimYaz}
              legal={legal}
              oku={setOkunan}
              personel={{ ad: personelAdi, adYaz: setPersonelAdi }}
              satis={satis}
              satisYaz={satisYaz}
            />
          </>
        ) : (
          adim !== 'imei' && (
            <TaslakAdimi
              {...yari}
              adim={adim}
              bilgi={bilgi}
              goster={akis.goster}
              ileri={() => akis.ilerle(kes)}
              // Each phone has fields of its own.
              key={akis.adim}
              legal={legal}
              oku={setOkunan}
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
      <SozlesmeMetni belge={okunan} kapat={() => setOkunan(null)} />
    </>
  )
}

const BIRAKMA_SORUSU = {
  baslik: 'Takastan çıkılsın mı?',
  metin: 'Girdiğiniz bilgiler kaydedilmez.',
  eylem: 'Çık',
  vazgec: 'Kal',
}

const TARAF_ADI: Readonly<Record<TakasTarafi, readonly string[]>> = {
  ortak: [],
  alim: ['Verilen cihaz'],
  satis: ['Alınan cihaz'],
}

/** Where a refusal can be dealt with. */
function hataninAdimlari(hata: unknown): [TakasAdimi['id'], ...TakasAdimi['id'][]] {
  if (!(hata instanceof ApiHatasi)) return ['ortak-imza']
  // The server doesn't say which phone's lookup it is.
  if (sorguYenilenmeli(hata.kod)) return ['alim-imei', 'satis-imei']
  return hata.kod === 'stokta_yok' ? ['satis-secim'] : ['ortak-imza']
}
