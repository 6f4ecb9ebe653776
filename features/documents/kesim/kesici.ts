import { type MetinSurumleri, suAn } from '@/domain'
import type { AcikKanal, Kanal } from '@/features/records'
import { birKez } from '@/session'
import { type DosyaYukleyici, dosyaYukleyici, sorguEskidi } from './dosyalar'

/** An attempt that was sent. Without an answer nobody knows whether it has made a paper. */
export interface KesimDenemesi {
  /** What the server knows it by: the lookup that a document rests on, or a batch's own id. */
  id: string
  /** When it was sent, in milliseconds. */
  an: number
}

/** What every paper says besides its own form. */
export interface OrtakGirdi {
  /** The day in Istanbul, as "2026-03-17". */
  bugun: string
  usdTry: string
  /** The versions of the legal texts that the person was shown. */
  legal: MetinSurumleri
  staffName: string | null
}

export interface KesimGirdisi<Form> extends OrtakGirdi {
  form: Form
  /** The cancelled paper in whose place this one comes. */
  yerine?: string
}

/** Hears how far it has got. */
type Asama = (asama: string) => void

export interface HazirlamaAraci {
  dosyalar: DosyaYukleyici
  asama: Asama
}

export interface YenilemeAraci<Form> {
  /** Looks up all phones again, also those whose check should still hold. */
  hepsi: boolean
  asama: Asama
  /** Gets the form after each answer: what comes in the way later doesn't take it back. */
  yaz: (degistir: (eski: Form) => Form) => void
}

/** How one kind of paper is issued. */
export interface Kesilebilir<Form, Kesilen> {
  /** Finds what one of these attempts has made, and tells whether the form has changed since. */
  bul: (
    kanal: AcikKanal,
    girdi: KesimGirdisi<Form>,
    denemeler: readonly KesimDenemesi[],
  ) => Promise<Kesilen | undefined>
  /** Seals what names somebody and stores the files. Gives what the server will know the attempt by. */
  hazirla: (
    kanal: AcikKanal,
    girdi: KesimGirdisi<Form>,
    arac: HazirlamaAraci,
  ) => Promise<{ id: string; gonder: () => Promise<Kesilen> }>
  /** Looks up again what was looked up long ago, where nobody has to see to that on the form. */
  yenile?: (kanal: AcikKanal, form: Form, arac: YenilemeAraci<Form>) => Promise<Form>
}

export interface KesimIzleyicisi<Form> {
  asama: Asama
  /** Runs before it is sent: from then on the paper may exist, and the phone has to know of it. */
  gonderilecek: () => Promise<void>
  yaz: (degistir: (eski: Form) => Form) => void
}

/**
 * Issues what one form holds, however often that has to be tried. The paper exists once or not at all: after an
 * attempt without an answer the server is asked what has become of it before it gets another one.
 */
export function kesici<Form, Kesilen>(
  { bul, hazirla, yenile }: Kesilebilir<Form, Kesilen>,
  oncekiler: readonly KesimDenemesi[] = [],
) {
  const dosyalar = dosyaYukleyici()
  let denemeler = oncekiler

  async function kesilmisi(kanal: AcikKanal, girdi: KesimGirdisi<Form>) {
    return denemeler.length ? bul(kanal, girdi, denemeler) : undefined
  }

  async function dene(
    kanal: AcikKanal,
    girdi: KesimGirdisi<Form>,
    { asama, gonderilecek }: KesimIzleyicisi<Form>,
  ): Promise<Kesilen> {
    const { id, gonder } = await hazirla(kanal, girdi, { dosyalar, asama })
    if (!denemeler.some((deneme) => deneme.id === id)) {
      denemeler = [...denemeler, { id, an: suAn() }]
    }
    await gonderilecek()
    asama('Belge kesiliyor')
    return birKez(
      () => dosyalar.gonder(gonder),
      () => kesilmisi(kanal, girdi),
    )
  }

  return {
    denemeler: () => denemeler,

    /** What an earlier attempt has made. */
    bul: async ({ anahtarla, ...kanal }: Kanal, girdi: KesimGirdisi<Form>) =>
      denemeler.length
        ? anahtarla((anahtarlik) => kesilmisi({ ...kanal, anahtarlik }, girdi))
        : undefined,

    kes: (
      { anahtarla, ...kanal }: Kanal,
      girdi: KesimGirdisi<Form>,
      izleyici: KesimIzleyicisi<Form>,
    ) =>
      anahtarla(async (anahtarlik): Promise<Kesilen> => {
        const acikKanal = { ...kanal, anahtarlik }
        const onceki = await kesilmisi(acikKanal, girdi)
        if (onceki) return onceki
        if (!yenile) return dene(acikKanal, girdi, izleyici)

        const yenileVeDene = async (hepsi: boolean) => {
          const form = await yenile(acikKanal, girdi.form, { ...izleyici, hepsi })
          return dene(acikKanal, { ...girdi, form }, izleyici)
        }
        return yenileVeDene(false).catch((hata) => {
          // A lookup has grown old while the photos went up, or by the server's clock only.
          if (sorguEskidi(hata)) return yenileVeDene(true)
          throw hata
        })
      }),
  }
}
