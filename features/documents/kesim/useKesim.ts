import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Taslak } from '@/domain'
import { BELGE_FORMLARI, type Kanal, useArkadaKalan, useKanal } from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { ApiHatasi, cevapsiz, oturumBitti } from '@/session'
import { useBirakilinca, useKayitEkrani } from '@/shell'
import { hataMetni, useKonusuzIs, useOnde, useOndeyken } from '@/ui'
import { fotolariSil } from '../adimlar'
import type { KesimBilgisi } from '../sihirbaz'
import { kayittanKes } from './formKaydi'
import { retNedeni, STOKTA_YOK } from './ret'
import { ayniTaslaklar, type KayitliForm, useFormKaydi } from './useFormKaydi'
import { useKesildi } from './useKesildi'
import { type KesilenKagit, useKesilenPdf } from './useKesilenPdf'

export interface KesimIzleyicisi {
  /** Hears how far it has got. */
  asama: (asama: string) => void
  /** Runs before it is sent: from then on the document may exist, and the phone has to know of it. */
  gonderilecek: () => Promise<void>
}

interface Secenekler<Kesilen> extends KayitliForm {
  /** Somebody has filled in something. */
  doldu: boolean
  kes: (kanal: Kanal, izleyici: KesimIzleyicisi) => Promise<Kesilen>
  bilgi: KesimBilgisi
  /** The documents that stand then. */
  kagitlar: (kesilen: Kesilen) => readonly KesilenKagit[]
  /** Without a network the record waits on the home screen's list, though the form is open. */
  agBekler?: boolean
  /** What an earlier attempt has made, as it was found when the form was opened. */
  onceki?: Kesilen
}

/**
 * Issues what a form holds up to its PDF, and keeps it on the phone until then: the form may be left while
 * that goes on, and neither a failure nor the end of the session or of the app costs what was filled in.
 */
export function useKesim<Kesilen>({
  doldu,
  kes,
  bilgi,
  kagitlar,
  agBekler = false,
  onceki,
  ...form
}: Secenekler<Kesilen>) {
  const { taslaklar } = form
  const kanal = useKanal()
  const kesildi = useKesildi()
  const pdf = useKesilenPdf(bilgi, kagitlar)
  const kayit = useFormKaydi(form)
  const [asama, setAsama] = useState<string | null>(null)
  /** What couldn't be sent for lack of a network. */
  const [agsiz, setAgsiz] = useState<readonly Taslak[]>()
  const birakildi = useRef(false)
  const sonAdim = useRef<string>(undefined)
  const onde = useOnde()
  const haberVer = useArkadaKalan()

  function kesilmediDe(hata: unknown, saklandi: boolean) {
    const { ad, pathname } = BELGE_FORMLARI[form.alt]
    const kalan = saklandi ? ' Girdikleriniz bu telefonda duruyor.' : ''
    void haberVer({
      baslik: cevapsiz(hata) ? `${ad}: yanıt gelmedi` : `${ad} kesilmedi`,
      metin: `${form.etiket}: ${hataMetni(hata)}${kalan}`,
      form: { pathname, params: { bekleyen: kayit.id } },
    })
  }

  const belgeyiKes = async () => {
    try {
      const gonderilecek = () => kayit.sakla('listede').catch(() => {})
      const kesilen = await kes(kanal, { asama: setAsama, gonderilecek })
      await kesildi(taslaklar, kayit.id)
      // Here and not on the next screen, which nobody may be there to open.
      pdf.basla(kesilen)
      return kesilen
    } catch (yakalanan) {
      const hata = await retNedeni(kanal, taslaklar, yakalanan)
      const bekler = agBekler && cevapsiz(hata)
      const bitti = oturumBitti(hata)
      const gorulmez = !onde.current && !bitti
      // What the home screen led to stays there, but not the sale of a phone that is gone.
      const kalir = bitti || gorulmez || bekler || (kayit.listede && kodu(hata) !== STOKTA_YOK)
      const saklandi = await kayit.sakla(kalir ? 'listede' : 'formda').then(
        () => true,
        () => false,
      )
      setAgsiz(bekler && saklandi ? taslaklar : undefined)
      if (birakildi.current || bitti) fotolariSil(taslaklar)
      if (gorulmez) kesilmediDe(hata, saklandi)
      throw hata
    } finally {
      setAsama(null)
    }
  }
  const kesim = useKonusuzIs(() => kayittanKes(kayit.id, belgeyiKes))

  useBirakilinca(async () => {
    birakildi.current = true
    if (kesim.isPending) return
    // What waits is corrected for good, and a draft is given up.
    const kalir = kayit.listede && !kesilen
    await (kalir ? kayit.sakla('listede', sonAdim.current) : kayit.sil()).catch(() => {})
    fotolariSil(taslaklar)
  })

  const kesilen = kesim.data ?? onceki
  const oncekiniTamamla = useEffectEvent(() => {
    if (onceki) pdf.basla(onceki)
  })
  useEffect(() => oncekiniTamamla(), [])

  useKayitEkrani(doldu && !kesilen ? kayit.id : undefined)

  return {
    /** Of the form's record on this phone, also once it is opened again. */
    kayitId: kayit.id,
    /** A refusal goes to `reddedildi`. */
    kes: (reddedildi: (hata: unknown) => void) => kesim.mutate(undefined, { onError: reddedildi }),
    kesiliyor: kesim.isPending,
    /** What stands, with its PDFs. */
    kesilen: kesilen && { ...kesilen, pdf: pdf.hali(kesilen) },
    hata: kesim.error,
    /** Forgets why the last attempt failed. */
    unut: kesim.reset,
    asama,
    /** The screen may be left at once: the document stands, or goes on being issued without it. */
    birakilir: kesim.isPending || kesilen !== undefined,
    /** Keeps what has been filled in so far, with the step on which the form stands. */
    koru(adim: string, kapandi = false) {
      sonAdim.current = adim
      // What was given up must not come back with the last save of its screen.
      if (!doldu || kesim.isPending || kesilen || birakildi.current) return
      const yer = kayit.listede ? 'listede' : kapandi ? 'kapandi' : 'formda'
      kayit.sakla(yer, adim).catch(() => {})
    },
    /** All that the user has typed lies on the phone, and the home screen leads to it. */
    saklandi: kayit.tamami,
    /** Something was filled in that would go with the screen. */
    kaybolur: doldu && !(kayit.saklanamadi ? kayit.tamami : kayit.listede),
    /** The phone has no room for it: it would end with the app. */
    saklanamadi: kayit.saklanamadi && !kesilen,
    /** It waits on the phone for a network, as it was to be sent. */
    bekliyor: agsiz !== undefined && ayniTaslaklar(agsiz, taslaklar),
  }
}

export type Kesim = ReturnType<typeof useKesim>

const kodu = (hata: unknown) => (hata instanceof ApiHatasi ? hata.kod : null)

/**
 * Keeps a form at each of its steps, with each sign of the customer's consent, and when the user turns to
 * something else, in the app or out of it: phones may close it then. `ilerleme` changes with whatever else would be
 * long to enter again.
 */
export function useKoruma(
  { koru }: Pick<Kesim, 'koru'>,
  adim: string,
  { beyan, imza, personel }: Taslak,
  ilerleme?: string,
): void {
  const simdi = useEffectEvent(() => koru(adim))
  const kapandi = useEffectEvent(() => koru(adim, true))
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change is a moment to save at.
  useEffect(() => simdi(), [adim, beyan, imza, personel, ilerleme])
  useOndeyken(useCallback(() => () => simdi(), []))
  useEffect(() => {
    const birak = durumDinle((durum) => {
      if (durum === 'background') simdi()
    })
    return () => {
      birak()
      // By then it is known whether the user has left the form, or something else has taken it down.
      setTimeout(() => kapandi())
    }
  }, [])
}
