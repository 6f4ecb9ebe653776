import type { DeviceReport, KayipGovdesi } from '@/domain'
import { birKez, cevapsiz } from '@/session'

/** What is sent of a report, and can be found again in the shop's list. */
export type GonderilenKayip = KayipGovdesi & { victimContactEnc?: string }

interface Bildirimler<Kayip> {
  oku(): Promise<readonly DeviceReport[]>
  /** Gives the new report's id. */
  ac(kayip: Kayip): Promise<string>
  geriCek(id: string): Promise<unknown>
}

/**
 * Opens the report of one form, however often that is sent on a bad line. What an unanswered try has left at
 * the server counts. Once the form was corrected it is withdrawn: it may name a phone that nobody has lost.
 */
export function kayipGonderici<Kayip extends GonderilenKayip>(bildirimler: Bildirimler<Kayip>) {
  // Sent, and nobody knows whether it arrived.
  let belirsiz: { form: string; kayip: Kayip } | undefined

  const bul = async (kayip: Kayip) =>
    (await bildirimler.oku()).find(
      (aday) =>
        aday.status === 'pending_review' &&
        GONDERILENLER.every((ad) => aday[ad] === (kayip[ad] ?? null)),
    )?.id

  /** `hazirla` seals and uploads, which gives something else each time. */
  return async (yazilan: object, hazirla: () => Promise<Kayip>): Promise<string> => {
    const form = JSON.stringify(yazilan)
    const onceki = belirsiz && (await bul(belirsiz.kayip))
    if (onceki && belirsiz?.form === form) return onceki
    if (onceki) await bildirimler.geriCek(onceki)
    belirsiz = undefined

    const kayip = await hazirla()
    try {
      return await birKez(
        () => bildirimler.ac(kayip),
        async (hata) => (cevapsiz(hata) ? bul(kayip) : undefined),
      )
    } catch (hata) {
      if (cevapsiz(hata)) belirsiz = { form, kayip }
      throw hata
    }
  }
}

/** No contact is sealed twice to the same text. */
const GONDERILENLER = [
  'imei1',
  'imei2',
  'brand',
  'model',
  'incidentType',
  'incidentDate',
  'city',
  'district',
  'evidenceKind',
  'evidenceRef',
  'onBehalfOfVictim',
  'edevletReported',
  'victimContactEnc',
] as const
