import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  bugun,
  type Kur,
  type MetinSurumleri,
  NO_RATE_TEXT,
  saklananForm,
  type Taslak,
} from '@/domain'
import { BELGE_FORMLARI, useArkadaKalan, useKanal } from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { ApiHatasi, oturumBitti } from '@/session'
import { useBirakilinca, useKayitAdresi, useSonucEkrani } from '@/shell'
import { hataMetni, useArada, useOnde, useOndeyken } from '@/ui'
import { fotolariSil } from '../adimlar'
import { personelAdiYaz } from '../personelAdi'
import type { KesimBilgisi } from '../sihirbaz'
import { type FormVerisi, kayittanKes } from './formKaydi'
import type { Baslangic, FormTuru, Yerine } from './formTuru'
import { kesici } from './kesici'
import { retNedeni, STOKTA_YOK } from './ret'
import { ayniTaslaklar, useFormKaydi } from './useFormKaydi'
import { useKesildi } from './useKesildi'
import { type Kesilmis, useKesilenPdf } from './useKesilenPdf'

/** Where a form stands: at one of these only. Once it is issued, nothing that comes later changes that. */
type KesimHali<Kesilen> =
  | { ad: 'yazilir' }
  /** `bekledi` where it has waited for a line until now, and mostly will again at once. */
  | { ad: 'kesilir'; asama: string | null; bekledi: boolean }
  /** For a line, as it was to be sent. */
  | { ad: 'bekler'; hata: unknown; taslaklar: readonly Taslak[]; personelAdi: string }
  | { ad: 'reddedildi'; hata: unknown }
  | { ad: 'kesildi'; kesilen: Kesilen }

interface Bilinenler {
  kur: Kur | null
  /** The legal texts that the person was shown. */
  surumler: MetinSurumleri
  personelAdi: string
}

interface Secenekler<Form extends object, Adim extends string, Kesilen extends Kesilmis> {
  tur: FormTuru<Form, Adim, Kesilen>
  baslangic: Baslangic<Form, Adim, Kesilen>
  bilgi: KesimBilgisi
  /** All that was given, also what doesn't hold any more. It is kept. */
  form: Form
  /** What holds. It is sent. */
  gecerli: Form
  yaz: (degistir: (eski: Form) => Form) => void
  yerine: Yerine | undefined
  bilinenler: Bilinenler
}

const kodu = (hata: unknown) => (hata instanceof ApiHatasi ? hata.kod : null)
const agYok = (hata: unknown) => hata instanceof ApiHatasi && hata.agHatasi

/**
 * Issues what a form holds up to its PDF, and keeps it on the phone until then: the form may be left while
 * that goes on, and neither a failure nor the end of the session or of the app costs what was filled in.
 */
export function useKesim<Form extends object, Adim extends string, Kesilen extends Kesilmis>({
  tur,
  baslangic,
  bilgi,
  form,
  gecerli,
  yaz,
  yerine,
  bilinenler: { kur, surumler, personelAdi },
}: Secenekler<Form, Adim, Kesilen>) {
  const kanal = useKanal()
  const kesildi = useKesildi()
  const haberVer = useArkadaKalan()
  const onde = useOnde()
  const pdf = useKesilenPdf(bilgi, tur.kagitlar)
  const [kesen] = useState(() => kesici(tur, baslangic.denemeler))
  const [hal, setHal] = useState<KesimHali<Kesilen>>(() => {
    const { kesilen } = baslangic
    return kesilen ? { ad: 'kesildi', kesilen } : { ad: 'yazilir' }
  })
  const gec = (sonraki: KesimHali<Kesilen>) =>
    setHal((simdiki) => (simdiki.ad === 'kesildi' ? simdiki : sonraki))

  const etiket = tur.etiket(form)
  const taslaklar = formunTaslaklari(tur, form)
  const kayit = useFormKaydi({
    alt: tur.alt,
    eski: baslangic.kayit,
    etiket,
    icerik: (): FormVerisi => ({
      ...saklananForm(tur, form, bugun()),
      surumler,
      personelAdi: personelAdi.trim(),
      yerine,
      denemeler: kesen.denemeler(),
    }),
    taslaklar,
  })
  const birakildi = useRef(false)
  const sonAdim = useRef<string>(undefined)
  const doldu = form !== baslangic.form || baslangic.kayit !== undefined
  const kesiliyor = hal.ad === 'kesilir'
  const kesilen = hal.ad === 'kesildi' ? hal.kesilen : undefined
  /** Half a name isn't sent, nor a field locked under whoever types in it. */
  const bekliyor =
    hal.ad === 'bekler'
      ? hal.personelAdi === personelAdi && ayniTaslaklar(hal.taslaklar, taslaklar)
      : hal.ad === 'kesilir' && hal.bekledi

  function kesilmediDe(hata: unknown, saklandi: boolean) {
    const { ad, pathname } = BELGE_FORMLARI[tur.alt]
    const kalan = saklandi ? ' Girdikleriniz bu telefonda duruyor.' : ''
    void haberVer({
      baslik: agYok(hata) ? `${ad}: yanıt gelmedi` : `${ad} kesilmedi`,
      metin: `${etiket}: ${hataMetni(hata)}${kalan}`,
      form: { pathname, params: { bekleyen: kayit.id } },
    })
  }

  /** Here and not on the next screen, which nobody may be there to open. */
  function tamamla(yeni: Kesilen) {
    kesildi(taslaklar)
    pdf.basla(yeni)
    tur.kesilince?.(kanal, yeni, yerine).catch(() => {})
  }

  async function gonder(): Promise<Kesilen> {
    if (!kur) throw new ApiHatasi(404, 'kur_yok', NO_RATE_TEXT)
    const ad = personelAdi.trim()
    personelAdiYaz(kanal.kullaniciId, ad).catch(() => {})
    const girdi = {
      form: gecerli,
      yerine: yerine?.id,
      bugun: bugun(),
      usdTry: kur.usdTry,
      legal: surumler,
      staffName: ad || null,
    }
    return kesen.kes(kanal, girdi, {
      asama: (asama) =>
        setHal((simdiki) => (simdiki.ad === 'kesilir' ? { ...simdiki, asama } : simdiki)),
      gonderilecek: () => kayit.sakla('listede').catch(() => {}),
      yaz,
    })
  }

  async function kesilmedi(yakalanan: unknown, kendiliginden: boolean): Promise<never> {
    const hata = await retNedeni(kanal, taslaklar, yakalanan)
    const bekler = tur.agBekler === true && agYok(hata)
    const bitti = oturumBitti(hata)
    const gorulmez = !onde.current && !bitti
    // What the home screen led to stays there, but not the sale of a phone that is gone.
    const kalir = bitti || gorulmez || bekler || (kayit.listede && kodu(hata) !== STOKTA_YOK)
    const saklandi = await kayit.sakla(kalir ? 'listede' : 'formda').then(
      () => true,
      () => false,
    )
    if (birakildi.current || bitti) fotolariSil(taslaklar)
    // Nobody has pressed anything when the app tries again by itself, and it will once more.
    if (gorulmez && !(kendiliginden && bekler)) kesilmediDe(hata, saklandi)
    gec(
      bekler && saklandi
        ? { ad: 'bekler', hata, taslaklar, personelAdi }
        : { ad: 'reddedildi', hata },
    )
    throw hata
  }

  /** A refusal goes to `reddedildi`. */
  async function kes(reddedildi: (hata: unknown) => void, kendiliginden = false): Promise<void> {
    gec({ ad: 'kesilir', asama: null, bekledi: bekliyor })
    try {
      const yeni = await kayittanKes(kayit.id, async () => {
        const yeni = await gonder().catch((hata) => kesilmedi(hata, kendiliginden))
        if (!onde.current) await kayit.kesildi(yeni).catch(() => {})
        return yeni
      })
      gec({ ad: 'kesildi', kesilen: yeni })
      tamamla(yeni)
    } catch (hata) {
      reddedildi(hata)
    }
  }

  useBirakilinca(async () => {
    birakildi.current = true
    // It goes on without its form, or lies on the phone until somebody sees what it has become.
    if (kesiliyor || kesilen) return
    // What waits is corrected for good, and a draft is given up.
    await (kayit.listede ? kayit.sakla('listede', sonAdim.current) : kayit.sil()).catch(() => {})
    fotolariSil(taslaklar)
  })

  const oncekiniTamamla = useEffectEvent(() => {
    if (baslangic.kesilen) tamamla(baslangic.kesilen)
  })
  useEffect(() => oncekiniTamamla(), [])
  const goruldu = useGorulunce(kesilen !== undefined, () => void kayit.sil().catch(() => {}))

  useKayitAdresi(doldu && !goruldu ? kayit.id : undefined)
  useSonucEkrani(kesiliyor ? 'beklenir' : kesilen && !goruldu ? 'geldi' : undefined)

  return {
    /** Of the form's record on this phone, also once it is opened again. */
    kayitId: kayit.id,
    kes,
    kesiliyor,
    asama: kesiliyor ? hal.asama : null,
    /** What stands, with its PDFs. */
    kesilen: kesilen && { ...kesilen, pdf: pdf.hali(kesilen) },
    /** Why the last attempt failed. */
    hata: hal.ad === 'bekler' || hal.ad === 'reddedildi' ? hal.hata : null,
    /** What the server refused isn't what the form says now. */
    degisti: () => setHal((simdiki) => (simdiki.ad === 'reddedildi' ? { ad: 'yazilir' } : simdiki)),
    /** It waits on the phone for a line. */
    bekliyor,
    /** The screen may be left at once: the paper stands, or goes on being issued without it. */
    birakilir: kesiliyor || kesilen !== undefined,
    /** Keeps what has been filled in so far, with the step on which the form stands. */
    koru(adim: string, kapandi = false) {
      sonAdim.current = adim
      // What was given up must not come back with the last save of its screen.
      if (!doldu || kesiliyor || kesilen || birakildi.current) return
      const yer = kayit.listede ? 'listede' : kapandi ? 'kapandi' : 'formda'
      kayit.sakla(yer, adim).catch(() => {})
    },
    /** All that the user has typed lies on the phone, and the home screen leads to it. */
    saklandi: kayit.tamami,
    /** Something was filled in that would go with the screen. */
    kaybolur: doldu && !(kayit.saklanamadi ? kayit.tamami : kayit.listede),
    /** The phone has no room for it: it would end with the app. */
    saklanamadi: kayit.saklanamadi && !kesilen,
  }
}

function formunTaslaklari<Form extends object, Adim extends string, Kesilen extends Kesilmis>(
  tur: FormTuru<Form, Adim, Kesilen>,
  form: Form,
): readonly Taslak[] {
  const taslaklar: Taslak[] = []
  tur.taslaklar(form, (t) => {
    taslaklar.push(t)
    return t
  })
  return taslaklar
}

/** Runs as soon as what the form has become is on screen, and tells that from then on. */
function useGorulunce(bitti: boolean, is: () => void): boolean {
  const [goruldu, setGoruldu] = useState(false)
  const gorulunce = useEffectEvent(is)
  useOndeyken(
    useCallback(() => {
      if (!bitti) return
      setGoruldu(true)
      gorulunce()
    }, [bitti]),
  )
  return goruldu
}

type Kesim = ReturnType<typeof useKesim>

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

const TEKRAR = { araMs: 15_000 }

/**
 * Tries again every now and then, and whenever the user comes back to the form. Nothing is issued behind their
 * back: while they do something else the paper waits, and the home screen says so.
 */
export function useYenidenDeneme(bekliyor: boolean, dene: () => void): void {
  const tekrar = useEffectEvent(() => {
    if (bekliyor) dene()
  })
  useArada(bekliyor, TEKRAR, dene)
  useOndeyken(
    useCallback(() => {
      tekrar()
      return durumDinle((durum) => {
        if (durum === 'active') tekrar()
      })
    }, []),
  )
}
