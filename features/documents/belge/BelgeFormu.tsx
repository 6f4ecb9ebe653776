import { useState } from 'react'
import { adimlar, adimTanimlari, type BelgeAdimi, bugun, DOC_KIND_LABEL, eksik } from '@/domain'
import { Rozet } from '@/ui'
import { ImeiAlani, SecimAdimi, secimiBirak, sorguyuBirak } from '../adimlar'
import {
  hataninAdimi,
  KesimSonucu,
  useBelgeKesimi,
  useBirakilanFotolar,
  useYenidenDeneme,
} from '../kesim'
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
import type { Baslangic } from './baslangic'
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
  const { yasal, surumler, okuyucu } = useYasalMetinler(bilgi.metinler)
  const personel = usePersonelAdi(baslangic.sakli?.personelAdi)
  const [imeiOnceden, setImeiOnceden] = useState(baslangic.imeiOnceden ?? false)
  const [sorguSayaci, setSorguSayaci] = useState(0)
  useImzaKonusu([t], t.imza, () => set((eski) => ({ ...eski, beyan: false, imza: null })))

  const kesim = useBelgeKesimi(
    {
      taslak: t,
      surumler: baslangic.surumler ?? surumler,
      personelAdi: personel.ad,
      yerine: baslangic.yerine?.id ?? null,
      kur: bilgi.kur,
    },
    baslangic,
  )
  const eksigi = (adim: BelgeAdimi) => eksik(adim, t, bugun(), Date.now())
  const akis = useBelgeAdimlari(adimTanimlari(adimlar(t)), {
    birakmaSorusu: kesim.saklandi ? undefined : birakmaSorusu('Belgeden çıkılsın mı?'),
    eksik: eksigi,
    gonderiliyor: kesim.kesiliyor,
    ilk: baslangic.adim,
    // What is finished and lies on the phone is left at once; the home screen leads back to it.
    serbest: (adim) => kesim.kesilen !== undefined || (adim === 'imza' && kesim.saklandi),
  })
  const { adim, goster } = akis
  const fiyatli = !kesim.kesilen && (adim === 'fiyat' || adim === 'imza')
  const oneri = useBelgeOnerisi(t, fiyatli, set)
  useBirakilanFotolar(kesim.kesiliyor ? [] : [t])

  function yenidenSorgula() {
    setImeiOnceden(false)
    set(sorguyuBirak)
    setSorguSayaci((sayi) => sayi + 1)
  }

  const kes = () =>
    kesim.kes(undefined, {
      onError: (hata) => {
        const hatali = hataninAdimi(hata)
        if (hatali === 'imei') yenidenSorgula()
        if (hatali === 'secim') set(secimiBirak)
        akis.geriGonder(hatali)
      },
    })
  useYenidenDeneme(kesim.bekliyor && !kesim.kesiliyor && adim === 'imza' && !eksigi('imza'), kes)

  if (kesim.kesilen) return <Bitti belge={kesim.kesilen} bilgi={bilgi} tur={tur} yeni={yeni} />

  const taslak = { set, t }
  const kisiTamam = !eksigi('kisi') && !eksigi('aydinlatma')
  // A refusal shows where it can be dealt with, and there until it has been.
  const hataGorunur =
    kesim.hata && hataninAdimi(kesim.hata) === adim && (adim === 'imza' || eksigi(adim))
  return (
    <>
      <SihirbazSayfasi
        akis={akis}
        bitir={kes}
        ileri={
          adim === 'imza'
            ? { baslik: 'Belgeyi kes', simge: 'checkmark.seal' }
            : { baslik: adim === 'fatura' && !t.fatura ? 'Faturasız devam' : 'İleri' }
        }
        mesgul={kesim.kesiliyor}
        rozet={baslangic.yerine && <Rozet ton="warning">{baslangic.yerine.docNo} yerine</Rozet>}
        sonuc={
          <KesimSonucu
            asama={kesim.asama}
            bekliyor={kesim.bekliyor && adim === 'imza'}
            hata={hataGorunur ? kesim.hata : null}
          />
        }
        ust={DOC_KIND_LABEL[tur]}
      >
        {adim === 'secim' ? (
          <SecimAdimi {...taslak} okundu={() => akis.git(kisiTamam ? 'imei' : 'kisi')} />
        ) : adim === 'imza' ? (
          <>
            <Ozet t={t} />
            <BeyanVeImza {...taslak} {...yasal} personel={personel} />
          </>
        ) : (
          adim !== 'imei' && (
            <TaslakAdimi
              {...taslak}
              {...yasal}
              adim={adim}
              bilgi={bilgi}
              goster={goster}
              ileri={() => akis.ilerle(kes)}
              oneri={oneri}
            />
          )
        )}
        {/* It goes on working on every step. */}
        <ImeiAlani
          {...taslak}
          devralinan={baslangic.devralinan}
          gorunur={adim === 'imei'}
          onceden={imeiOnceden}
          sayac={sorguSayaci}
          yeniden={yenidenSorgula}
        />
      </SihirbazSayfasi>
      {okuyucu}
    </>
  )
}
