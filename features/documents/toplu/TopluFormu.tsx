import { useMemo, useState } from 'react'
import { yeniKimlik } from '@/crypto'
import {
  BATCH_KIND_LABEL,
  bugun,
  imzalanan,
  musterisiyle,
  satirEksigi,
  type Taslak,
  TOPLU_ADIMLAR,
  type TopluAdim,
  type TopluSatir,
  type TopluTaslak,
  topluEksik,
  yeniSatir,
} from '@/domain'
import { fotolariSil } from '../adimlar'
import { useImzaKonusu } from '../imza'
import { KesimSayfasi, retYolu, useKoruma } from '../kesim'
import {
  BeyanVeImza,
  formdanCikis,
  type KesimBilgisi,
  TaslakAdimi,
  useBelgeAdimlari,
  useKesimHazirligi,
  useKisiKonusu,
} from '../sihirbaz'
import { Bitti } from './Bitti'
import { CihazlarAdimi } from './CihazlarAdimi'
import type { TopluBaslangici } from './formBaslangici'
import { SatirDuzenleyici } from './SatirDuzenleyici'
import { StokSecimi } from './StokSecimi'
import { TopluOzet } from './TopluOzet'
import { useTopluKesimi } from './useTopluKesimi'

type Props = {
  baslangic: TopluBaslangici
  bilgi: KesimBilgisi
  /** Begins another batch of the same kind. */
  yeni: () => void
}

/** One person, many phones, one signature. */
export function TopluFormu({ baslangic, bilgi, yeni }: Props) {
  const { yerine } = baslangic
  const [toplu, setToplu] = useState(baslangic.toplu)
  const { tur, ortak, satirlar } = toplu
  const [duzenlenen, setDuzenlenen] = useState<{ id: string; acik: boolean } | null>(null)
  const [stoktan, setStoktan] = useState<{ hemenTara: boolean } | null>(null)
  const { yasal, personel, bilinenler, okuyucu } = useKesimHazirligi(bilgi, baslangic.bilinenler)
  const kesim = useTopluKesimi(
    {
      ...bilinenler,
      bilgi,
      toplu,
      satirlariYaz: (satirlar) => setToplu((eski) => ({ ...eski, satirlar })),
    },
    baslangic,
  )
  useImzaKonusu(
    ortak.imza,
    () => {
      const belgeler = satirlar.map(({ t }) => musterisiyle(ortak, t))
      return imzalanan(belgeler, bugun())
    },
    () => setToplu((eski) => ({ ...eski, ortak: { ...eski.ortak, beyan: false, imza: null } })),
  )

  const acikSira = duzenlenen?.acik ? satirlar.findIndex(({ id }) => id === duzenlenen.id) : -1
  const acikSatir = satirlar[acikSira]

  const eksigi = (adim: TopluAdim) => topluEksik(adim, toplu, bugun())
  const akis = useBelgeAdimlari(TOPLU_ADIMLAR, {
    ...formdanCikis(kesim, 'Belgeden çıkılsın mı?', 'imza'),
    eksik: eksigi,
    ilk: baslangic.adim,
    icerde: Boolean(acikSatir || stoktan),
  })
  const ilerleme = useMemo(
    () => satirlar.map(({ id, t }) => `${id} ${satirEksigi(t, bugun())}`).join(),
    [satirlar],
  )
  useKoruma(kesim, akis.adim, ortak, ilerleme)
  // The list is where a phone that was refused can be dealt with.
  const ret = retYolu({
    akis,
    eksik: eksigi,
    adimlar: { secim: ['cihazlar'], imei: ['cihazlar'], imza: ['imza'] },
  })
  const kes = () => kesim.kes(ret.geriDon)

  /** What the server said of the draft doesn't hold any more once the user changes it. */
  const yaz = (degistir: (eski: TopluTaslak) => TopluTaslak) => {
    if (kesim.hata) kesim.unut()
    setToplu(degistir)
  }
  const ortakYaz = (degistir: (eski: Taslak) => Taslak) =>
    yaz((eski) => ({ ...eski, ortak: degistir(eski.ortak) }))
  useKisiKonusu(ortak, akis.adim === 'kisi', ortakYaz)
  const satirlariYaz = (degistir: (eski: readonly TopluSatir[]) => readonly TopluSatir[]) =>
    yaz((eski) => ({ ...eski, satirlar: degistir(eski.satirlar) }))

  const ekle = (satir: TopluSatir) => satirlariYaz((eski) => [...eski, satir])
  function cikar(satirId: string) {
    fotolariSil(satirlar.flatMap(({ id, t }) => (id === satirId ? [t] : [])))
    satirlariYaz((eski) => eski.filter(({ id }) => id !== satirId))
  }
  const ac = (id: string) => setDuzenlenen({ id, acik: true })

  if (kesim.kesilen) {
    return <Bitti taslak={toplu} toplu={kesim.kesilen} yeni={yeni} yerine={yerine?.id} />
  }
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
    <KesimSayfasi
      akis={akis}
      hata={kesim.hata}
      kes={kes}
      kesim={kesim}
      okuyucu={okuyucu}
      ust={BATCH_KIND_LABEL[tur]}
      yerine={yerine}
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
          arandi={akis.arandi}
          bilgi={bilgi}
          ileri={() => akis.ilerle(kes)}
          oneri={null}
          set={ortakYaz}
          t={ortak}
        />
      )}
    </KesimSayfasi>
  )
}
