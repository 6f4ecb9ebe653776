import { yeniKimlik } from '@/crypto'
import {
  acilanForm,
  bugun,
  bugunkuGarantiyle,
  devamNoktasi,
  gecerliForm,
  type MetinSurumleri,
  resimleriAyir,
  resimleriBirlestir,
  suAn,
  type Taslak,
} from '@/domain'
import { baytOku, veriAdresi } from '@/features/keys'
import {
  type BekleyenKayit,
  bekleyenOku,
  bekleyenYaz,
  type Kanal,
  yoldaTut,
} from '@/features/records'
import { enCok } from '@/session'
import { kisiyiBirak, sorguyuBirak } from '../adimlar/taslakDegisimi'
import { type OkunanVeri, sahibiBilinmez, yeniVeri } from './eskiKayit'
import type { Baslangic, FormTuru, Yerine } from './formTuru'
import { type KesimDenemesi, kesici } from './kesici'
import type { Kesilmis } from './useKesilenPdf'

/** What the phone keeps of a form besides its drafts. */
export interface FormVerisi {
  surumler: MetinSurumleri
  personelAdi: string
  yerine?: Yerine
  denemeler: readonly KesimDenemesi[]
  /** The step on which it stands. */
  adim?: string
  /** What it has become, while nobody has seen that yet. */
  kesilen?: Kesilmis
}

type Sahibi = Pick<Kanal, 'kullaniciId' | 'isletmeId'>

interface AyrilmisKayit {
  veri: object
  /** The addresses of its pictures, by their names. */
  dosyalar: Readonly<Record<string, string>>
}

/** Takes the pictures out of a form's records. Each keeps the name that it gets first, so none is written twice. */
export function resimAyirici() {
  const adlar = new Map<string, string>()
  return (icerik: object): AyrilmisKayit => {
    const { kayit: veri, dosyalar } = resimleriAyir(icerik, (adres) => {
      const ad = adlar.get(adres) ?? yeniKimlik()
      adlar.set(adres, ad)
      return ad
    })
    return { veri, dosyalar }
  }
}

export function formuSakla(
  { kullaniciId, isletmeId }: Sahibi,
  ozet: Omit<BekleyenKayit<object>['ozet'], 'tur' | 'zaman'>,
  { veri, dosyalar }: AyrilmisKayit,
): Promise<void> {
  const ekler = Object.entries(dosyalar).map(([ad, adres]) => [
    ad,
    { degismez: true, oku: () => baytOku(adres) },
  ])
  return bekleyenYaz(
    kullaniciId,
    isletmeId,
    { ...ozet, tur: 'belge', zaman: suAn() },
    veri,
    Object.fromEntries(ekler),
  )
}

/** By record, the issue that is under way. It goes on when its form has been left. */
const surenler = new Map<string, Promise<unknown>>()

/** Issues what a record holds, once at a time. Whoever opens the record meanwhile waits for what comes of it. */
export async function kayittanKes<Kesilen>(
  id: string,
  kes: () => Promise<Kesilen>,
): Promise<Kesilen> {
  const suren = surenler.get(id) as Promise<Kesilen> | undefined
  if (suren) return suren
  const kesim = yoldaTut(id, kes())
  surenler.set(id, kesim)
  try {
    return await kesim
  } finally {
    surenler.delete(id)
  }
}

/** Nobody is kept waiting longer to learn whether an earlier attempt has succeeded after all. */
const BAKMA_SINIRI_MS = 4000

/** Goes on with a form that this phone has kept. Null when nothing waits under that id for one of this kind. */
export async function kayittanAc<
  Form extends object,
  Adim extends string,
  Kesilen extends Kesilmis,
>(
  kanal: Kanal,
  tur: FormTuru<Form, Adim, Kesilen>,
  id: string,
): Promise<Baslangic<Form, Adim, Kesilen> | null> {
  const suren = surenler.get(id) as Promise<Kesilen> | undefined
  const yeniKesilen = await suren?.catch(() => undefined)
  const okunan = await bekleyenOku<OkunanVeri>(kanal.kullaniciId, kanal.isletmeId, id)
  if (okunan?.ozet.tur !== 'belge' || okunan.ozet.alt !== tur.alt) return null

  const resimler = Object.entries(okunan.ekler).map(([ad, bayt]) => [
    ad,
    veriAdresi('image/jpeg', bayt),
  ])
  const kayitli = yeniVeri<Form>(okunan.veri, Object.keys(okunan.ekler))
  const veri = resimleriBirlestir(kayitli, Object.fromEntries(resimler))
  const { surumler, personelAdi, yerine, denemeler, kesilen } = veri
  const adim = (veri.adim ?? tur.imzaAdimi) as Adim
  const gun = bugun()
  let form = acilanForm(tur, await tur.tamamla(veri), gun)
  if (sahibiBilinmez(okunan.veri) && adim === tur.kisiAdimi) form = tur.verenler(form, kisiyiBirak)
  if (!okunan.sunucuSaati) form = tur.taslaklar(form, (t) => stokGarantisi(t, gun))

  const girdi = {
    form: gecerliForm(tur, form, gun),
    bugun: gun,
    usdTry: '',
    legal: surumler,
    staffName: personelAdi.trim() || null,
  }
  // Without an answer the server is asked again before anything is sent.
  const bul = () =>
    enCok(BAKMA_SINIRI_MS, kesici(tur, denemeler).bul(kanal, girdi)).catch(() => undefined)
  const eksikli = (kalan: Form, simdi: number) =>
    tur.adimlar(kalan).find(({ id }) => tur.eksik(id, kalan, simdi) !== null)?.id
  const tamamdi = !eksikli(girdi.form, 0)
  // Some look up again by themselves what was looked up too long ago.
  if (!tur.yenile) form = tur.taslaklar(form, eskiSorgusuz)
  return {
    form,
    yerine,
    kayit: { id, listede: okunan.ozet.donem === undefined },
    // One that was to be sent goes on with what it lacks by now.
    adim:
      tamamdi || adim === tur.imzaAdimi
        ? (eksikli(gecerliForm(tur, form, gun), suAn()) ?? tur.imzaAdimi)
        : adim,
    tamamdi,
    surumler,
    personelAdi,
    denemeler,
    kesilen: yeniKesilen ?? (kesilen as Kesilen | undefined) ?? (await bul()),
  }
}

const eskiSorgusuz = (t: Taslak): Taslak =>
  devamNoktasi(t, suAn()).imeiOnceden ? t : sorguyuBirak(t)

/** What was left of a maker's warranty when the phone came in, as older versions have kept it. */
const stokGarantisi = (t: Taslak, gun: string): Taslak =>
  t.stok ? { ...t, stok: bugunkuGarantiyle(t.stok, gun) } : t
