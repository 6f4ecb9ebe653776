import { birKez } from '@/session'

export interface Gonderim<Form, Kayit> {
  gonder: (id: string, form: Form) => Promise<unknown>
  /** Looks for the record at the server. */
  bul: (id: string) => Promise<Kayit | null | undefined>
}

/**
 * Sends a new record under the same id each time, so an attempt whose answer was lost is never
 * recorded twice. Gives null once the form is saved, or else the record that an earlier attempt left
 * at the server before the user changed the form. `oncekiForm` was sent by an earlier run of the app.
 */
export function kayitGonderici(ilkId: string, oncekiForm?: object) {
  let id = ilkId
  let sonDeneme = oncekiForm && JSON.stringify(oncekiForm)
  return async <Form, Kayit>(
    form: Form,
    { gonder, bul }: Gonderim<Form, Kayit>,
  ): Promise<Kayit | null> => {
    const deneme = JSON.stringify(form)
    if (sonDeneme !== undefined) {
      const { kayit: onceki, id: duran } = await duranKayit(id, bul)
      id = duran
      if (onceki && sonDeneme !== deneme) return onceki
    }
    sonDeneme = deneme
    await birKez(() => gonder(id, form))
    return null
  }
}

/**
 * What the attempts to save a record have left. A cancelled one is none: whoever found it in the list and took
 * it back enters it anew, under the next id.
 */
export async function duranKayit<Kayit>(
  id: string,
  bul: (id: string) => Promise<Kayit | null | undefined>,
): Promise<{ id: string; kayit: Kayit | null }> {
  const kayit = (await bul(id)) ?? null
  const { canceledAt, canceled } = Object(kayit)
  return canceledAt || canceled ? duranKayit(sonrakiKimlik(id), bul) : { id, kayit }
}

/** The same for each run of the app, so that it is found again. */
function sonrakiKimlik(id: string): string {
  const son = (Number.parseInt(id.slice(-12), 16) + 1) % 16 ** 12
  return id.slice(0, -12) + son.toString(16).padStart(12, '0')
}
