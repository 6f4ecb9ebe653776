/*
 * Takes in a new account and, where an amount is typed, its first debt, and hands both to a single
 * write. `HesapFormu` stands behind `KisiKapisi`, checks both halves and goes on to the account
 * once they are saved. If an earlier attempt has left a different debt on the server, `OncekiBorc`
 * takes the form's place and shows the amount that counts.
 */
import { bugun, fmtTry, type VeresiyeHareketi, veresiyeHareketFormu } from '@/domain'
import { KisiKapisi, OncekiDeneme, TutarAlani } from '@/features/records'
import { useEkranRouter, useYarimAdi } from '@/shell'
import { Alan, Dugme, duyur, FormHatasi, Grup, Kart, Sayfa, useYaziFormu } from '@/ui'
import { useDefter } from './defter'
import { KimAlanlari } from './KimAlanlari'
import { useYeniHesap } from './sorgular'
import { VADESIZ, VadeSecimi } from './VadeSecimi'

/** A new account, as a rule with the debt that it is opened for. */
export function YeniHesap() {
  const { ad, kim } = useDefter()
  return (
    <KisiKapisi ne={kim.ne} testID={`${ad}-yeni-kilit`}>
      <HesapFormu />
    </KisiKapisi>
  )
}

const BOS_FORM = {
  ad: '',
  yetkili: '',
  telefon: '',
  not: '',
  tutar: '',
  vade: VADESIZ,
  neAlindi: '',
}

function HesapFormu() {
  const defter = useDefter()
  const { ad, kim, hareket } = defter
  const kayit = useYeniHesap()
  const hesabiAc = useHesabiAc()
  const { form, degistir, alan, hatasi, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: BOS_FORM,
    alanlar: [...kim.alanlar, 'tutar', 'neAlindi'],
    sunucuHatasi: kayit.error,
    kaydet,
  })
  useYarimAdi(ad === 'veresiye' ? 'veresiye' : 'toptancı', form.ad)

  function kaydet() {
    const sahibi = defter.kimOku(form)
    const { tutar, vade, neAlindi } = form
    // A blank amount means an account without a debt: "  " gives null, and the due day and the
    // debt's note are then not looked at.
    const ilk = tutar.trim()
      ? veresiyeHareketFormu({ tur: 'debt', tutar, vade: vade.gun, not: neAlindi }, bugun(), '0')
      : null
    // The debt's note and the holder's note are both called `not`. Unless its error is moved to
    // `neAlindi`, it would show at the holder's field.
    const { not, ...borcHatalari } = ilk?.hatalar ?? {}
    hatalariGoster({ ...sahibi.hatalar, ...borcHatalari, ...(not && { neAlindi: not }) })
    // Both halves have to pass before anything is sent, so a mistyped amount doesn't leave an
    // account opened without its debt.
    if (!sahibi.icerik || (ilk && !ilk.govde)) return
    const borc = ilk?.govde ? { govde: ilk.govde, not: ilk.not } : null
    kayit.mutate(
      { icerik: sahibi.icerik, ilk: borc },
      {
        // With `onceki` there is no message and no change of page: the result stays in
        // `kayit.data`, and the render below turns to the notice.
        onSuccess({ hesap, onceki }) {
          if (onceki) return
          duyur(`${sahibi.icerik?.ad} kaydedildi`)
          hesabiAc(hesap.id)
        },
      },
    )
  }

  // The account exists by now, so the only way on is to open it, not to send the form again.
  if (kayit.data?.onceki) {
    return <OncekiBorc ac={() => hesabiAc(kayit.data.hesap.id)} onceki={kayit.data.onceki} />
  }
  return (
    <Sayfa
      alt={
        <>
          <FormHatasi hata={formHatasi} />
          <Dugme
            baslik="Kaydet"
            yazma={kayit}
            onPress={kaydet}
            simge="checkmark"
            testID={`${ad}-kaydet`}
          />
        </>
      }
    >
      <Grup baslik={kim.baslik} not={kim.not}>
        <Kart>
          <KimAlanlari alan={alan} />
        </Kart>
      </Grup>
      <Grup baslik={hareket.ilk}>
        <Kart>
          <TutarAlani {...alan('tutar')} etiket="Tutar (₺)" testID={`${ad}-tutar`} />
          <VadeSecimi
            deger={form.vade}
            hata={hatasi('vade')}
            sec={(vade) => degistir({ vade })}
            testID={`${ad}-vade`}
          />
          <Alan
            {...alan('neAlindi')}
            etiket={hareket.neAlindi}
            maxLength={120}
            testID={`${ad}-hareket-not`}
          />
        </Kart>
      </Grup>
    </Sayfa>
  )
}

/** The account takes the place of its form, so that going back leads to the list. */
function useHesabiAc() {
  const { ad } = useDefter()
  const router = useEkranRouter()
  return (id: string) => router.replace({ pathname: `/${ad}/hesap`, params: { id } })
}

/**
 * `onceki` is the debt as the server has it, so the amount shown here can differ from the one in
 * the form.
 */
function OncekiBorc({ onceki, ac }: { onceki: VeresiyeHareketi; ac: () => void }) {
  const { ad, hareket } = useDefter()
  const yazilan = `${hareket.turAdi.debt} ${fmtTry(onceki.amountTry)}`
  return (
    <OncekiDeneme
      ac={ac}
      dugme="Hesabı aç"
      metin={`${yazilan}. Sonradan değiştirdiğiniz tutar ya da vade kaydedilmedi; yanlışsa hesapta iptal edip yeniden yazın.`}
      testID={`${ad}-onceki`}
    />
  )
}
