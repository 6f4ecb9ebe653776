import { israrla } from '@/session'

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
export function kayitGonderici(id: string, oncekiForm?: object) {
  let sonDeneme = oncekiForm && JSON.stringify(oncekiForm)
  return async <Form, Kayit>(
    form: Form,
    { gonder, bul }: Gonderim<Form, Kayit>,
  ): Promise<Kayit | null> => {
    const deneme = JSON.stringify(form)
    if (sonDeneme !== undefined && sonDeneme !== deneme) {
      const onceki = await bul(id)
      if (onceki) return onceki
    }
    sonDeneme = deneme
    await israrla(() => gonder(id, form))
    return null
  }
}
