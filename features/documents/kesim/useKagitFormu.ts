import { useEffect, useMemo, useRef, useState } from 'react'
import { bugun, formuDegistir, gecerliForm, suAn, verenTaslaklar } from '@/domain'
import { BELGE_FORMLARI } from '@/features/records'
import { eminMi } from '@/platform/soru'
import { useYarimAdi } from '@/shell'
import { useOnde } from '@/ui'
import { fotoSil, sorguyuBirak } from '../adimlar'
import { type KesimBilgisi, useBelgeAdimlari, useKesimHazirligi } from '../sihirbaz'
import type { Baslangic, FormTuru } from './formTuru'
import { retYolu, yerineGecilmis } from './ret'
import type { Kesilmis } from './useKesilenPdf'
import { useKesim, useKoruma, useYenidenDeneme } from './useKesim'

export interface FormProps<Form, Adim, Kesilen> {
  baslangic: Baslangic<Form, Adim, Kesilen>
  bilgi: KesimBilgisi
  /** Begins another paper of the same kind. */
  yeni: () => void
}

/**
 * The form of a paper, from its first step until the paper stands. `icerde` is set while another part of the screen
 * takes care of the way back.
 */
export function useKagitFormu<Form extends object, Adim extends string, Kesilen extends Kesilmis>(
  tur: FormTuru<Form, Adim, Kesilen>,
  { baslangic, bilgi }: Pick<FormProps<Form, Adim, Kesilen>, 'baslangic' | 'bilgi'>,
  icerde = false,
) {
  const [verilen, setVerilen] = useState(baslangic.form)
  const [yerine, setYerine] = useState(baslangic.yerine)
  const [sorguSayaci, setSorguSayaci] = useState(0)
  const onde = useOnde()
  const gun = bugun()
  const form = useMemo(() => gecerliForm(tur, verilen, gun), [tur, verilen, gun])
  const yaz = (degistir: (eski: Form) => Form) =>
    setVerilen((eski) => formuDegistir(tur, eski, degistir, bugun()))
  const { yasal, personel, bilinenler, okuyucu } = useKesimHazirligi(bilgi, baslangic)
  const kesim = useKesim({
    tur,
    baslangic,
    bilgi,
    form: verilen,
    gecerli: form,
    yaz,
    yerine,
    bilinenler,
  })
  const eksik = (adim: Adim) => tur.eksik(adim, form, suAn())

  const akis = useBelgeAdimlari(tur.adimlar(form), {
    birakmaSorusu: kesim.kaybolur
      ? {
          baslik: tur.cikisSorusu,
          metin: 'Girdiğiniz bilgiler kaydedilmez.',
          eylem: 'Çık',
          vazgec: 'Kal',
        }
      : undefined,
    gonderiliyor: kesim.kesiliyor,
    serbest: (adim) => kesim.birakilir || (adim === tur.imzaAdimi && kesim.saklandi),
    eksik,
    icerde,
    ilk: baslangic.adim,
    tamamdi: baslangic.tamamdi,
  })
  const [ilkVeren] = verenTaslaklar(tur, verilen)
  const [bosunEtiketi] = useState(() => tur.etiket(tur.yeni().form))
  const etiket = tur.etiket(verilen)
  useYarimAdi(
    BELGE_FORMLARI[tur.alt].kisaca,
    ilkVeren.kisi.fullName,
    etiket === bosunEtiketi ? null : etiket,
  )
  useKoruma(
    kesim,
    akis.adim,
    ilkVeren,
    useMemo(() => tur.ilerleme?.(verilen), [tur, verilen]),
  )
  useBirakilanKimlik(ilkVeren.kimlikFoto)

  const { secimiBirak } = tur
  const ret = retYolu({
    akis,
    eksik,
    adimlar: tur.retAdimlari,
    birak: {
      secim: secimiBirak && (() => yaz(secimiBirak)),
      imei: tur.yenile
        ? undefined
        : () => {
            yaz((eski) => tur.taslaklar(eski, sorguyuBirak))
            setSorguSayaci((sayi) => sayi + 1)
          },
    },
  })
  async function reddedildi(hata: unknown) {
    ret.geriDon(hata)
    if (!yerineGecilmis(hata) || !onde.current) return
    if (!(await eminMi(ayriKesilsinMi(yerine?.docNo)))) return
    setYerine(undefined)
    kesim.degisti()
  }
  const kes = () => void kesim.kes(reddedildi)
  useYenidenDeneme(
    kesim.bekliyor && !kesim.kesiliyor && akis.adim === tur.imzaAdimi && !eksik(tur.imzaAdimi),
    () => void kesim.kes(reddedildi, true),
  )

  return {
    form,
    yaz,
    eksik,
    akis,
    kesim,
    kes,
    hata: ret.gorunur(kesim.hata) && kesim.hata,
    yerine,
    /** Counts how often the phones' checks have begun anew. */
    sorguSayaci,
    yasal,
    personel,
    okuyucu,
  }
}

export type KagitFormu = Pick<
  ReturnType<typeof useKagitFormu>,
  'kesim' | 'kes' | 'hata' | 'yerine' | 'okuyucu'
>

const ayriKesilsinMi = (eskiNo = 'İptal edilen belge') => ({
  baslik: `${eskiNo} yerine başka belge kesilmiş`,
  metin:
    'Bu form onun yerine geçemez. Ayrı bir belge yaparsanız "Belgeyi kes" düğmesine yeniden basın.',
  eylem: 'Ayrı belge yap',
  vazgec: 'Vazgeç',
})

/** Nobody needs the photo of an ID card any more once another one has taken its place. */
function useBirakilanKimlik(kimlikFoto: string | null): void {
  const onceki = useRef(kimlikFoto)
  useEffect(() => {
    if (onceki.current !== kimlikFoto) fotoSil(onceki.current)
    onceki.current = kimlikFoto
  }, [kimlikFoto])
}
