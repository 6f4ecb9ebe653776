import { useState } from 'react'
import {
  adetSayi,
  fmtAdet,
  gerekceOku,
  type StokIslemi as Islem,
  type StokHareketi,
  type StokUrunu,
  stokHareketiAdi,
  tlSayi,
  tlYaz,
  virgullu,
} from '@/domain'
import { type Nobet, TutarAlani, useFormNobeti } from '@/features/records'
import { ApiHatasi } from '@/session'
import { Alan, Dugme, FormHatasi, Kart, Secim, Uyari, useYaziFormu } from '@/ui'
import { ADET_DEGISTI, type IslemSonucu, useStokIslemi } from './sorgular'

const ISLEMLER = [
  { id: 'giris', ad: 'Mal girişi', testID: 'stok-islem-giris' },
  { id: 'sayim', ad: 'Sayım', testID: 'stok-islem-sayim' },
] as const

type Tur = Islem['tur']

/** How the owner sets right what is on hand. */
export function StokIslemi({ urun }: { urun: StokUrunu }) {
  const [tur, setTur] = useState<Tur>('giris')
  const nobet = useFormNobeti()
  return (
    <>
      <Secim
        sorgu
        deger={tur}
        etiket="İşlem"
        sec={(yeni) => yeni !== tur && nobet.birak(() => setTur(yeni))}
        secenekler={ISLEMLER}
      />
      <Islemler key={tur} nobet={nobet} tur={tur} urun={urun} />
    </>
  )
}

type Props = { tur: Tur; urun: StokUrunu; nobet: Nobet }

/** One move after the other, each with a form of its own. */
function Islemler({ tur, urun, nobet }: Props) {
  const { buyTry } = urun
  const [sira, setSira] = useState(0)
  // What was paid for one stays for the next goods, until the product itself costs something else.
  const [odenen, setOdenen] = useState({ buyTry, maliyet: virgullu(buyTry) })
  const [sonuc, setSonuc] = useState<IslemSonucu>()
  return (
    <Kart>
      <IslemFormu
        bitti={(yeni, maliyet) => {
          setSonuc(yeni)
          setOdenen({ buyTry, maliyet })
          setSira(sira + 1)
        }}
        key={sira}
        maliyet={odenen.buyTry === buyTry ? odenen.maliyet : virgullu(buyTry)}
        nobet={nobet}
        sonuc={sonuc && <Sonuc sonuc={sonuc} />}
        tur={tur}
        unut={() => setSonuc(undefined)}
        urun={urun}
      />
    </Kart>
  )
}

function Sonuc({ sonuc }: { sonuc: IslemSonucu }) {
  const ilkDeneme = 'onceki' in sonuc
  return (
    <Uyari
      baslik={sonucMetni(sonuc)}
      simge="checkmark.circle"
      testID="stok-islem-sonuc"
      ton={ilkDeneme ? 'warning' : 'success'}
    >
      {ilkDeneme && 'Sonradan değiştirdiğiniz yazılmadı; adet yanlışsa sayımla düzeltin.'}
    </Uyari>
  )
}

const farkMetni = (fark: number) => `${fark > 0 ? '+' : ''}${fark}`

const hareketMetni = ({ kind, qty }: Pick<StokHareketi, 'kind' | 'qty'>) =>
  `${stokHareketiAdi(kind)} ${farkMetni(qty)}`

function sonucMetni(sonuc: IslemSonucu): string {
  if ('onceki' in sonuc) return `İlk denemeniz yazılmış: ${hareketMetni(sonuc.onceki)}`
  if ('qty' in sonuc) return `Giriş yazıldı · eldeki ${fmtAdet(sonuc.qty)}`
  return sonuc.diff ? `Sayım farkı ${farkMetni(sonuc.diff)} yazıldı` : 'Sayım tuttu; fark yok'
}

const ALANLAR = ['adet', 'maliyet', 'neden'] as const

type FormProps = Props & {
  maliyet: string
  sonuc: React.ReactNode
  unut: () => void
  /** What was paid for one stays for the next goods. */
  bitti: (sonuc: IslemSonucu, maliyet: string) => void
}

function IslemFormu({ tur, urun, nobet, maliyet, sonuc, unut, bitti }: FormProps) {
  const islem = useStokIslemi(urun.id, nobet)
  const giris = tur === 'giris'
  const { form, formHatasi, alan, hatalariGoster } = useYaziFormu({
    baslangic: { adet: '', maliyet, neden: '' },
    alanlar: ALANLAR,
    gorunur: (ad, { adet }) =>
      ad === 'adet' || (giris ? ad === 'maliyet' : ad === 'neden' && sayimFarki(urun, adet) !== 0),
    sunucuAdlari: { adet: ['qty', 'counted'], maliyet: 'unitCost', neden: 'reason' },
    sunucuHatasi: islem.error,
    kaydet,
  })
  const fark = sayimFarki(urun, form.adet)
  // The record may change under a count that was typed for another one.
  const [gorulen, setGorulen] = useState<number>()
  const adet = alan('adet')

  function kaydet() {
    unut()
    const sonuc = giris ? girisOku(form) : sayimOku(form, urun)
    hatalariGoster(sonuc.hatalar)
    if (!sonuc.islem) return
    islem.mutate(
      { ...sonuc.islem, gorulen: gorulen ?? urun.qty },
      {
        onSuccess: (yeni) => bitti(yeni, form.maliyet),
        onError(hata) {
          if (hata instanceof ApiHatasi && hata.kod === ADET_DEGISTI) setGorulen(undefined)
        },
      },
    )
  }

  return (
    <>
      <Alan
        {...adet}
        etiket={giris ? 'Gelen adet' : 'Saydığınız adet'}
        ipucu={giris ? undefined : sayimIpucu(urun, fark)}
        keyboardType="number-pad"
        maxLength={6}
        onChangeText={(yazilan) => {
          adet.onChangeText(yazilan)
          setGorulen(urun.qty)
        }}
        testID="stok-islem-adet"
      />
      {giris && (
        <TutarAlani
          {...alan('maliyet')}
          etiket="Birim alış (₺, isteğe bağlı)"
          ipucu="Ürünün alış fiyatı bununla güncellenir."
          testID="stok-islem-maliyet"
        />
      )}
      {!giris && fark !== null && fark !== 0 && (
        <Alan
          {...alan('neden')}
          etiket="Gerekçe"
          ipucu="Fark kayıt altına alınır."
          maxLength={200}
          testID="stok-islem-neden"
        />
      )}
      {sonuc}
      <FormHatasi hata={formHatasi} />
      <Dugme
        baslik={giris ? 'Girişi kaydet' : 'Sayımı kaydet'}
        yazma={islem}
        onPress={kaydet}
        testID="stok-islem-kaydet"
      />
    </>
  )
}

/** Null until a number has been typed. */
function sayimFarki({ qty }: StokUrunu, yazilan: string): number | null {
  const sayilan = adetSayi(yazilan)
  return sayilan === null ? null : sayilan - qty
}

function sayimIpucu({ qty }: StokUrunu, fark: number | null): string {
  const farki = fark === 0 ? 'fark yok' : fark !== null && `fark ${farkMetni(fark)}`
  return [`Kayıtta ${fmtAdet(qty)}`, farki].filter(Boolean).join(' · ')
}

const ADET_HATASI = { adet: 'Adedi tam sayı yazın' }

type Form = Record<(typeof ALANLAR)[number], string>
type OkunanIslem = { hatalar: Partial<Form>; islem?: Islem }

function girisOku({ adet, maliyet }: Form): OkunanIslem {
  const qty = adetSayi(adet)
  if (!qty) return { hatalar: ADET_HATASI }
  const alis = tlSayi(maliyet)
  if (maliyet.trim() && !alis) return { hatalar: { maliyet: 'Birim alış geçersiz' } }
  return { hatalar: {}, islem: { tur: 'giris', govde: { qty, unitCost: alis && tlYaz(alis) } } }
}

function sayimOku({ adet, neden }: Form, urun: StokUrunu): OkunanIslem {
  const counted = adetSayi(adet)
  if (counted === null) return { hatalar: ADET_HATASI }
  const reason = gerekceOku(neden)
  if (counted !== urun.qty && !reason) return { hatalar: { neden: 'Fark için gerekçe yazın' } }
  return { hatalar: {}, islem: { tur: 'sayim', govde: { counted, reason } } }
}
