import { birKez, cevapsiz } from '@/session'

/** A list at the server, which gives each record its id. */
interface SunucuListesi<Kayit, Form> {
  oku(): Promise<readonly Kayit[]>
  ekle(form: Form): Promise<unknown>
  /** Left out where nothing leaves the list any more. */
  sil?(id: string): Promise<unknown>
  /** Whether the record may have come of this form. */
  ayni(kayit: Kayit, form: Form): boolean
}

/**
 * Adds the record of one form, however often that is sent on a bad network. What an unanswered try left
 * at the server counts, or gives way once the form has been corrected. If it can't, it is given back, and
 * nothing is added.
 */
export function formuEkle<Kayit extends { id: string }, Form>(liste: SunucuListesi<Kayit, Form>) {
  let eskiler: ReadonlySet<string> | undefined
  // Sent, and nobody knows whether it arrived.
  let belirsiz: Form | undefined

  const yenisi = (kayitlar: readonly Kayit[], form: Form) =>
    kayitlar.find((kayit) => !eskiler?.has(kayit.id) && liste.ayni(kayit, form))

  return async (form: Form): Promise<Kayit | null> => {
    const kayitlar = await liste.oku()
    eskiler ??= new Set(kayitlar.map(({ id }) => id))
    const eklenmis = belirsiz && yenisi(kayitlar, belirsiz)
    if (eklenmis) {
      if (liste.ayni(eklenmis, form)) return null
      if (!liste.sil) return eklenmis
      await liste.sil(eklenmis.id)
    }
    try {
      await birKez<unknown>(
        () => liste.ekle(form),
        async () => yenisi(await liste.oku(), form),
      )
    } catch (hata) {
      if (cevapsiz(hata)) belirsiz = form
      throw hata
    }
    return null
  }
}

/** Removes a record, which may be gone already: another phone was faster, or an answer got lost. */
export async function kaydiSil<Kayit extends { id: string }>(
  liste: Required<Pick<SunucuListesi<Kayit, never>, 'oku' | 'sil'>>,
  id: string,
): Promise<void> {
  await birKez<unknown>(
    () => liste.sil(id),
    async () => ((await liste.oku()).some((kayit) => kayit.id === id) ? undefined : null),
  )
}
