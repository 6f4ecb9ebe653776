import { useState } from 'react'
import {
  bugun,
  fmtTry,
  type OdemeYolu,
  tablodan,
  type VeresiyeHareketi,
  type VeresiyeTuru,
  veresiyeHareketFormu,
  YON_ADI,
} from '@/domain'
import { KasaNotu, OdemeSecimi, TutarAlani, useKasaYolu } from '@/features/records'
import { reddedildi, useIsletme } from '@/session'
import { Alan, Dugme, duyur, FormHatasi, HataSatiri, Kart, Metin, Uyari, useYaziFormu } from '@/ui'
import { useDefter } from './defter'
import { type AcilanHesap, useHareketYaz } from './sorgular'
import { VADESIZ, VadeSecimi } from './VadeSecimi'

type Props = {
  hesap: AcilanHesap
  tur: VeresiyeTuru
  /** Without keys a move is written without a note. */
  acilir: boolean
  kapat: () => void
}

/** Where a payment is posted later. */
export const ODEMEDEN = 'hesaptaki ödemeye dokunup'

/** Where one is entered that the cash book doesn't take from the account. */
const KASADAN = `Kasa ekranından "${YON_ADI.giris}" ile`

const BOS_FORM = { tutar: '', vade: VADESIZ, not: '' }

/** Writes a debt or a payment. */
export function HareketFormu({ hesap, tur, acilir, kapat }: Props) {
  const { ad, kasadan, hareket } = useDefter()
  const { id, yazma, birak } = useHareketYaz(hesap.id)
  const odeme = tur === 'payment'
  const kasaYolu = useKasaYolu({ enabled: odeme })
  const kasaya = kasaYolu === 'simdi' && kasadan && odeme
  const [odemeYolu, setOdemeYolu] = useState<OdemeYolu | 'yok'>('nakit')
  const { form, degistir, alan, hatasi, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: BOS_FORM,
    alanlar: acilir ? ['tutar', 'not'] : ['tutar'],
    sunucuAdlari: { tutar: ['tutar', 'amountTry'], vade: 'dueOn' },
    sunucuHatasi: yazma.error,
    kaydet,
  })

  function kaydet() {
    const { tutar, vade, not } = form
    const sonuc = veresiyeHareketFormu({ tur, tutar, vade: vade.gun, not }, bugun(), hesap.bakiye)
    hatalariGoster(sonuc.hatalar)
    if (!sonuc.govde) return
    const cashMethod = kasaya && odemeYolu !== 'yok' ? odemeYolu : undefined
    yazma.mutate(
      { govde: { ...sonuc.govde, cashMethod }, not: sonuc.not },
      {
        onSuccess() {
          duyur(`${hareket.turAdi[tur]} kaydedildi`)
          kapat()
        },
      },
    )
  }

  // The day was counted meanwhile. The form offers no way into the cash book any more, and can be saved so.
  const kasasizKalir =
    kasaYolu === 'yarin' && reddedildi(yazma.error) && yazma.variables?.govde.cashMethod
  const kaydedilen = hesap.moves.find((biri) => biri.id === id && !biri.canceled)
  if (kaydedilen && yazma.isError) return <OncekiYazilan kapat={kapat} kaydedilen={kaydedilen} />
  return (
    <Kart testID={`${ad}-hareket-formu`}>
      <Metin role="heading" tur="baslik">
        {hareket.yaz[tur]}
      </Metin>
      <TutarAlani
        {...alan('tutar')}
        autoFocus
        etiket="Tutar (₺)"
        ipucu={odeme ? `${hareket.bakiye} ${fmtTry(hesap.bakiye)}` : undefined}
        testID={`${ad}-hareket-tutar`}
      />
      {odeme ? (
        <Dugme
          baslik="Tamamını öde"
          onPress={() => degistir({ tutar: hesap.bakiye.replace('.', ',') })}
          testID={`${ad}-tamami`}
          tur="sade"
        />
      ) : (
        <VadeSecimi
          deger={form.vade}
          hata={hatasi('vade')}
          sec={(vade) => degistir({ vade })}
          testID={`${ad}-hvade`}
        />
      )}
      {odeme && (
        <KasaNotu nereden={kasadan ? ODEMEDEN : KASADAN} testID={`${ad}-kasasi`} yolu={kasaYolu} />
      )}
      {odeme && !kasadan && kasaYolu === 'simdi' && (
        <Metin testID={`${ad}-elle-yazilir`} tur="dipnot">
          {`Kasaya kendiliğinden yazılmaz: aldığınız parayı ${KASADAN} yazın.`}
        </Metin>
      )}
      {kasaya && (
        <>
          <OdemeSecimi
            adli
            deger={odemeYolu}
            sec={setOdemeYolu}
            testID={`${ad}-yol`}
            yok="Kasaya yazma"
          />
          <Metin tur="dipnot">
            {odemeYolu === 'yok'
              ? 'Kasaya yazılmaz (ör. başka hesaptan ödendi).'
              : 'Kasaya "Tedarikçi ödemesi" çıkışı olarak düşer.'}
          </Metin>
        </>
      )}
      {acilir && (
        <Alan
          {...alan('not')}
          etiket={odeme ? 'Not (isteğe bağlı)' : hareket.neAlindi}
          maxLength={120}
          testID={`${ad}-hareket-notu`}
        />
      )}
      {kasasizKalir ? (
        <HataSatiri testID={`${ad}-kasasiz`}>
          Ödeme kaydedilmedi. Kasaya yazmadan kaydetmek için yeniden “Kaydet”e dokunun.
        </HataSatiri>
      ) : (
        <FormHatasi hata={formHatasi} />
      )}
      <Dugme
        baslik="Kaydet"
        yazma={yazma}
        onPress={kaydet}
        simge="checkmark"
        testID={`${ad}-hareket-kaydet`}
      />
      <Dugme
        baslik="Vazgeç"
        devreDisi={yazma.isPending}
        onPress={() => birak(kapat)}
        testID={`${ad}-hareket-vazgec`}
        tur="sade"
      />
    </Kart>
  )
}

type OncekiProps = { kaydedilen: VeresiyeHareketi; kapat: () => void }

/** The answer to an earlier press was lost, and the form may have been changed since. */
function OncekiYazilan({ kaydedilen: { kind, amountTry, cash }, kapat }: OncekiProps) {
  const { ad, hareket } = useDefter()
  const sahip = useIsletme().role === 'owner'
  return (
    <Uyari
      baslik={`${tablodan(hareket.turAdi, kind, 'Hareket')} kaydedilmiş: ${fmtTry(amountTry)}`}
      eylem={
        <Dugme baslik="Tamam" kucuk onPress={kapat} testID={`${ad}-onceki-tamam`} tur="ikincil" />
      }
      simge="checkmark.circle"
      testID={`${ad}-onceki`}
      ton="success"
    >
      {`Cevabı gelmeyen denemeniz kaydedilmiş. Sonradan değiştirdikleriniz kaydedilmedi; ${
        cash && !sahip
          ? 'yanlışsa işletme sahibi listeden iptal etsin, sonra yeniden yazın.'
          : 'yanlışsa listeden iptal edip yeniden yazın.'
      }`}
    </Uyari>
  )
}
