import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import {
  BATCH_KIND_LABEL,
  bugun,
  type Taslak,
  TOPLU_ADIMLAR,
  type TopluSatir,
  type TopluTaslak,
  type TradeBatch,
  topluEksik,
  yeniSatir,
} from '@/domain'
import { ApiHatasi } from '@/session'
import { Rozet } from '@/ui'
import { fotolariSil } from '../adimlar'
import { hataninAdimi, KesimSonucu, useBirakilanFotolar } from '../kesim'
import {
  BeyanVeImza,
  birakmaSorusu,
  type KesimBilgisi,
  SihirbazSayfasi,
  TaslakAdimi,
  useBelgeAdimlari,
  useImzaKonusu,
  usePersonelAdi,
  useYasalMetinler,
} from '../sihirbaz'
import { Bitti } from './Bitti'
import { CihazlarAdimi } from './CihazlarAdimi'
import { SatirDuzenleyici } from './SatirDuzenleyici'
import { StokSecimi } from './StokSecimi'
import { SONUC_DEGISTI } from './sorgulariYenile'
import { TopluOzet } from './TopluOzet'
import { useTopluKesimi } from './useTopluKesimi'

export interface TopluBaslangici {
  /** The batch's own id, however often it is sent. */
  batchId: string
  toplu: TopluTaslak
  /** The cancelled batch in whose place this one comes. */
  yerine?: Pick<TradeBatch, 'id' | 'docNo'>
}

type Props = {
  baslangic: TopluBaslangici
  bilgi: KesimBilgisi
  /** Begins another batch of the same kind. */
  yeni: () => void
}

/** One person, many phones, one signature. */
export function TopluFormu({ baslangic: { batchId, yerine, ...baslangic }, bilgi, yeni }: Props) {
  const [toplu, setToplu] = useState(baslangic.toplu)
  const { tur, ortak, satirlar } = toplu
  const [duzenlenen, setDuzenlenen] = useState<{ id: string; acik: boolean } | null>(null)
  const [stoktan, setStoktan] = useState<{ hemenTara: boolean } | null>(null)
  const { yasal, surumler, okuyucu } = useYasalMetinler(bilgi.metinler)
  const personel = usePersonelAdi()
  const kesim = useTopluKesimi({
    batchId,
    yerine: yerine?.id,
    satirlariYaz: (satirlar) => setToplu((eski) => ({ ...eski, satirlar })),
  })
  const telefonlar = satirlar.map(({ t }) => t)
  useBirakilanFotolar(kesim.kesiliyor ? [] : [ortak, ...telefonlar])
  useImzaKonusu(telefonlar, ortak.imza, () =>
    setToplu((eski) => ({ ...eski, ortak: { ...eski.ortak, beyan: false, imza: null } })),
  )

  const acikSira = duzenlenen?.acik ? satirlar.findIndex(({ id }) => id === duzenlenen.id) : -1
  const acikSatir = satirlar[acikSira]

  const akis = useBelgeAdimlari(TOPLU_ADIMLAR, {
    eksik: (adim) => topluEksik(adim, toplu, bugun()),
    gonderiliyor: kesim.kesiliyor,
    serbest: Boolean(kesim.kesilen || acikSatir || stoktan),
    birakmaSorusu: birakmaSorusu('Belgeden çıkılsın mı?'),
  })
  const kes = () =>
    kesim.kes(
      { toplu, personelAdi: personel.ad, kur: bilgi.kur, surumler },
      { onError: (hata) => cihazinHatasi(hata) && akis.geriGonder('cihazlar') },
    )

  /** What the server said of the draft doesn't hold any more once the user changes it. */
  const yaz = (degistir: (eski: TopluTaslak) => TopluTaslak) => {
    if (kesim.hata) kesim.unut()
    setToplu(degistir)
  }
  const ortakYaz = (degistir: (eski: Taslak) => Taslak) =>
    yaz((eski) => ({ ...eski, ortak: degistir(eski.ortak) }))
  const satirlariYaz = (degistir: (eski: readonly TopluSatir[]) => readonly TopluSatir[]) =>
    yaz((eski) => ({ ...eski, satirlar: degistir(eski.satirlar) }))

  const ekle = (satir: TopluSatir) => satirlariYaz((eski) => [...eski, satir])
  function cikar(satirId: string) {
    fotolariSil(satirlar.flatMap(({ id, t }) => (id === satirId ? [t] : [])))
    satirlariYaz((eski) => eski.filter(({ id }) => id !== satirId))
  }
  const ac = (id: string) => setDuzenlenen({ id, acik: true })

  if (kesim.kesilen) return <Bitti bilgi={bilgi} toplu={kesim.kesilen} tur={tur} yeni={yeni} />
  if (acikSatir) {
    const { id } = acikSatir
    return (
      <SatirDuzenleyici
        cikar={() => cikar(id)}
        kapat={() => setDuzenlenen({ id, acik: false })}
        key={id}
        kur={bilgi.kur}
        satir={acikSatir}
        set={(degistir) =>
          satirlariYaz((eski) =>
            eski.map((satir) => (satir.id === id ? { ...satir, t: degistir(satir.t) } : satir)),
          )
        }
        sira={acikSira}
      />
    )
  }
  if (stoktan) {
    return (
      <StokSecimi
        cikar={cikar}
        ekle={(stok, okutuldu) => ekle(yeniSatir(yeniKimlik(), tur, { stok, okutuldu }))}
        hemenTara={stoktan.hemenTara}
        kapat={() => setStoktan(null)}
        stokDisiEkle={(onImei) => ekle(yeniSatir(yeniKimlik(), tur, { onImei, okutuldu: true }))}
        toplu={toplu}
      />
    )
  }

  const { adim } = akis
  return (
    <>
      <SihirbazSayfasi
        akis={akis}
        bitir={kes}
        ileri={
          adim === 'imza' ? { baslik: 'Belgeyi kes', simge: 'checkmark.seal' } : { baslik: 'İleri' }
        }
        mesgul={kesim.kesiliyor}
        rozet={yerine && <Rozet ton="warning">{`${yerine.docNo} yerine`}</Rozet>}
        sonuc={<KesimSonucu asama={kesim.asama} hata={kesim.hata} />}
        ust={BATCH_KIND_LABEL[tur]}
      >
        {adim === 'cihazlar' ? (
          <CihazlarAdimi
            ac={ac}
            bakilan={duzenlenen?.id ?? null}
            ekle={(onImei) => {
              const satir = yeniSatir(yeniKimlik(), tur, onImei && { onImei, okutuldu: true })
              ekle(satir)
              if (!onImei) ac(satir.id)
            }}
            stoktan={(hemenTara) => setStoktan({ hemenTara })}
            toplu={toplu}
          />
        ) : adim === 'imza' ? (
          <>
            <TopluOzet toplu={toplu} />
            <BeyanVeImza {...yasal} personel={personel} set={ortakYaz} t={ortak} />
          </>
        ) : (
          <TaslakAdimi
            {...yasal}
            adim={adim}
            bilgi={bilgi}
            goster={akis.goster}
            ileri={() => akis.ilerle(kes)}
            oneri={null}
            set={ortakYaz}
            t={ortak}
          />
        )}
      </SihirbazSayfasi>
      {okuyucu}
    </>
  )
}

/** The list is where a phone that was refused can be dealt with. */
const cihazinHatasi = (hata: unknown) =>
  hataninAdimi(hata) !== 'imza' || (hata instanceof ApiHatasi && hata.kod === SONUC_DEGISTI)
