import { useState } from 'react'
import {
  adimlar,
  adimTanimlari,
  type BelgeAdimi,
  bugun,
  DOC_KIND_LABEL,
  eksik,
  imzalanan,
  suAn,
} from '@/domain'
import {
  ImeiAlani,
  SatisUyarilari,
  SecimAdimi,
  secimiBirak,
  sorguyuBirak,
  useEldekiKaydi,
} from '../adimlar'
import { useImzaKonusu } from '../imza'
import { KesimSayfasi, retYolu, useBelgeKesimi, useKoruma, useYenidenDeneme } from '../kesim'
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
import type { Baslangic } from './formBaslangici'
import { Ozet } from './Ozet'

type Props = {
  bilgi: KesimBilgisi
  baslangic: Baslangic
  /** Begins another document of the same kind. */
  yeni: () => void
}

/** A document from its first step until it stands. */
export function BelgeFormu({ bilgi, baslangic, yeni }: Props) {
  const { tur } = baslangic.taslak
  const [t, set] = useState(baslangic.taslak)
  const { yasal, personel, bilinenler, okuyucu } = useKesimHazirligi(bilgi, {
    personelAdi: baslangic.personelAdi,
    surumler: baslangic.surumler,
  })
  const [sorguSayaci, setSorguSayaci] = useState(0)
  const imzalananKonu = useImzaKonusu(
    t.imza,
    () => imzalanan([t], bugun()),
    () => set((eski) => ({ ...eski, beyan: false, imza: null })),
    baslangic.imzalanan,
  )

  const eldeki = useEldekiKaydi(t, baslangic.eldeki)
  const kesim = useBelgeKesimi(
    {
      ...bilinenler,
      bilgi,
      eldeki: eldeki.bulunan,
      imzalanan: imzalananKonu,
      taslak: t,
      yerine: baslangic.yerine,
    },
    baslangic,
  )
  const eksigi = (adim: BelgeAdimi) => eksik(adim, t, bugun(), suAn())
  const akis = useBelgeAdimlari(adimTanimlari(adimlar(t)), {
    ...formdanCikis(kesim, 'Belgeden çıkılsın mı?', 'imza'),
    eksik: eksigi,
    ilk: baslangic.adim,
    tamamdi: baslangic.tamamdi,
  })
  const { adim } = akis
  useKoruma(kesim, adim, t)
  useKisiKonusu(t, adim === 'kisi', set)
  const fiyatli = !kesim.kesilen && (adim === 'fiyat' || adim === 'imza')
  const oneri = useBelgeOnerisi(t, fiyatli, set)

  function yenidenSorgula() {
    set(sorguyuBirak)
    setSorguSayaci((sayi) => sayi + 1)
  }

  const ret = retYolu({
    akis,
    eksik: eksigi,
    adimlar: { secim: ['secim'], imei: ['imei'], imza: ['imza'] },
    birak: { secim: () => set(secimiBirak), imei: yenidenSorgula },
  })
  const kes = () => kesim.kes(ret.geriDon)
  useYenidenDeneme(kesim.bekliyor && !kesim.kesiliyor && adim === 'imza' && !eksigi('imza'), kes)

  if (kesim.kesilen) {
    return (
      <Bitti
        belge={kesim.kesilen}
        cihazId={eldeki.kaydi(kesim.kesilen.icerik.device.imei1)}
        tur={tur}
        yeni={yeni}
        yerine={baslangic.yerine?.id}
      />
    )
  }

  const taslak = { set, t }
  const kisiTamam = !eksigi('kisi') && !eksigi('aydinlatma')
  return (
    <KesimSayfasi
      akis={akis}
      hata={ret.gorunur(kesim.hata) && kesim.hata}
      ileriBasligi={adim === 'fatura' && !t.fatura ? 'Faturasız devam' : undefined}
      kes={kes}
      kesim={kesim}
      okuyucu={okuyucu}
      ust={DOC_KIND_LABEL[tur]}
      uyari={adim === (t.stok ? 'secim' : 'imei') && <SatisUyarilari cihazId={eldeki.id} t={t} />}
      yerine={baslangic.yerine}
    >
      {adim === 'secim' ? (
        <SecimAdimi {...taslak} okundu={() => akis.git(kisiTamam ? 'imei' : 'kisi')} />
      ) : adim === 'imza' ? (
        <>
          <Ozet t={t} />
          <SatisUyarilari cihazId={eldeki.id} t={t} />
          <BeyanVeImza {...taslak} {...yasal} personel={personel} />
        </>
      ) : (
        adim !== 'imei' && (
          <TaslakAdimi
            {...taslak}
            {...yasal}
            adim={adim}
            arandi={akis.arandi}
            bilgi={bilgi}
            ileri={() => akis.ilerle(kes)}
            oneri={oneri}
          />
        )
      )}
      {/* It goes on working on every step. */}
      <ImeiAlani
        {...taslak}
        arandi={adim === 'imei' ? akis.arandi : 0}
        bekledi={baslangic.tamamdi}
        devralinan={baslangic.devralinan}
        gorunur={adim === 'imei'}
        sayac={sorguSayaci}
      />
    </KesimSayfasi>
  )
}
