import type { ImeiCheckResult, ImzaliForm, MetinSurumleri, Taslak } from '@/domain'
import type { BekleyenFormu, Kanal } from '@/features/records'
import type { AdimTanimi } from '@/ui'
import type { Kesilebilir, KesimDenemesi } from './kesici'
import type { RetAdimlari } from './ret'
import type { KesilenKagit, Kesilmis } from './useKesilenPdf'

/** The cancelled paper in whose place another one comes. */
export interface Yerine {
  id: string
  docNo: string
}

/** What one kind of paper is made of. All else is the same for each. */
export interface FormTuru<Form extends object, Adim extends string, Kesilen extends Kesilmis>
  extends ImzaliForm<Form>,
    Kesilebilir<Form, Kesilen> {
  alt: BekleyenFormu
  /** `imei` is that of a phone which another screen has read. */
  yeni: (imei?: string) => Baslangic<Form, Adim, Kesilen>
  /** What a new form takes over from a cancelled paper. Null where that can't be replaced by one of this kind. */
  yerineOku?: (kanal: Kanal, id: string) => Promise<{ form: Form; yerine: Yerine } | null>
  /** A stored form as this version knows it. */
  tamamla: (kayitli: Partial<Form>) => Form | Promise<Form>
  /** Changes each of its drafts. */
  taslaklar: (form: Form, degis: (t: Taslak) => Taslak) => Form
  /** What lists call it. */
  etiket: (form: Form) => string

  adimlar: (form: Form) => readonly [AdimTanimi<Adim>, ...AdimTanimi<Adim>[]]
  kisiAdimi: Adim
  imzaAdimi: Adim
  /** The first thing that a step lacks, in words. `simdi` is in milliseconds, for lookups grow old. */
  eksik: (adim: Adim, form: Form, simdi: number) => string | null
  /** Changes with whatever would be long to enter again, besides the steps themselves. */
  ilerleme?: (form: Form) => string
  cikisSorusu: string

  /** Without a network it waits, and is issued as soon as there is one. */
  agBekler?: boolean
  /** Where each refusal can be dealt with. */
  retAdimlari: RetAdimlari<Adim>
  /** Drops a phone from stock that somebody else has sold. */
  secimiBirak?: (form: Form) => Form
  /** The papers that stand then. */
  kagitlar: (kesilen: Kesilen) => readonly KesilenKagit[]
  /** What is left to do at the server. */
  kesilince?: (kanal: Kanal, kesilen: Kesilen, yerine: Yerine | undefined) => Promise<unknown>
}

/** What a form begins with: nothing, what a cancelled paper said, or what this phone has kept of it. */
export interface Baslangic<Form, Adim, Kesilen> {
  form: Form
  yerine?: Yerine
  /** A check that another screen has made of the phone. */
  devralinan?: { sonuc: ImeiCheckResult; zaman: number } | null

  // --- Only of a form that the phone has kept

  kayit?: {
    id: string
    /** The home screen leads to it. Otherwise it is a draft, which from now on only the open form has. */
    listede: boolean
  }
  adim?: Adim
  /** Nothing was missing when it was put aside. */
  tamamdi?: boolean
  /** The legal texts that the person was shown. */
  surumler?: MetinSurumleri
  personelAdi?: string
  /** Attempts to issue it, of which one may have succeeded. */
  denemeler?: readonly KesimDenemesi[]
  /** What one of them has made after all. */
  kesilen?: Kesilen
}
