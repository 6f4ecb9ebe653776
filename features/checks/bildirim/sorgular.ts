import { buildAad } from '@/crypto'
import {
  type BildirimBelgesi,
  type BildirimGovdesi,
  type BildirimlerimYaniti,
  bildirimAcik,
  type DeviceReport,
  type Magdur,
  magdurAad,
  type onayKaydi,
  type YeniBildirimYaniti,
  yenidenOnayBekler,
} from '@/domain'
import { icerikMuhurle, useAnahtarla } from '@/features/records'
import { cevapsiz, type Istemci, useIsletme, useOturum, yazVeBak, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { type Kanit, kanitMuhurle, kanitYukle } from './kanit'

// The shop's own reports. No call gives a single one, so its details are read from the list too.

const bildirimlerimAnahtari = (isletmeId: string) => ['shop', isletmeId, 'reports', 'mine'] as const

const bildirimlerimiOku = async (api: Istemci, isletmeId: string) =>
  (await api.get<BildirimlerimYaniti>(yol`/shops/${isletmeId}/reports`)).reports

export function useBildirimlerim() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: bildirimlerimAnahtari(id),
    queryFn: () => bildirimlerimiOku(api, id),
  })
}

// --- What becomes of a report

/**
 * Asks the server to do something with a report. `oldu` tells by the report whether that has been done all
 * the same, after an answer that got lost or by another phone.
 */
function useBildirimIslemi(id: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  return (
    islem: 'reconfirm' | 'close' | 'evidence',
    govde: object,
    oldu: (bildirim: DeviceReport) => boolean,
  ) =>
    yazVeBak<unknown>(
      async () => (await api.post(yol`/shops/${isletmeId}/reports/${id}/${islem}`, govde)) ?? null,
      async () => {
        const bildirim = (await bildirimlerimiOku(api, isletmeId)).find((aday) => aday.id === id)
        return bildirim && oldu(bildirim) ? null : undefined
      },
    )
}

export function useYenidenOnayla(id: string) {
  const { id: isletmeId } = useIsletme()
  const isle = useBildirimIslemi(id)
  return useYazma(
    () => isle('reconfirm', {}, (simdi) => simdi.status === 'active' && !yenidenOnayBekler(simdi)),
    bildirimlerimAnahtari(isletmeId),
  )
}

export function useBildirimKapat(id: string) {
  const { id: isletmeId } = useIsletme()
  const isle = useBildirimIslemi(id)
  return useYazma(
    (reason: 'found' | 'withdrawn') => isle('close', { reason }, (simdi) => !bildirimAcik(simdi)),
    bildirimlerimAnahtari(isletmeId),
  )
}

interface Belge {
  kind: BildirimBelgesi
  ref: string
  kanit: Kanit
}

export function useBelgeEkle(id: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const isle = useBildirimIslemi(id)
  return useYazma(async ({ kind, ref, kanit }: Belge) => {
    const fileId = await kanitYukle(api, isletmeId, await kanitMuhurle(kanit))
    return isle(
      'evidence',
      { kind, ref, fileId },
      (simdi) => simdi.evidenceKind === kind && simdi.evidenceRef === ref,
    )
  }, bildirimlerimAnahtari(isletmeId))
}

// --- Opening one

interface YeniBildirim {
  govde: BildirimGovdesi & { pledge: ReturnType<typeof onayKaydi> }
  magdur: Magdur | null
  kanit: Kanit | undefined
}

export function useBildirimAc() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  return useYazma(async ({ govde, magdur, kanit }: YeniBildirim) => {
    // Comes first: the photo's file goes as soon as the user leaves the form.
    const foto = kanit && (await kanitMuhurle(kanit))
    const aad = buildAad(magdurAad(isletmeId, govde.imei1))
    const { enc, keyVersion } = await icerikMuhurle(anahtarla, aad, magdur)
    const bildirim = {
      ...govde,
      victimContactEnc: enc,
      victimKeyVersion: keyVersion,
      evidenceFileId: foto && (await kanitYukle(api, isletmeId, foto)),
    }
    return yazVeBak<YeniBildirimYaniti>(
      () => api.post(yol`/shops/${isletmeId}/reports`, bildirim),
      async (hata) => {
        if (!cevapsiz(hata)) return undefined
        const bildirimler = await bildirimlerimiOku(api, isletmeId)
        const acilan = bildirimler.find(
          (aday) =>
            aday.status === 'pending_review' &&
            GONDERILENLER.every((ad) => aday[ad] === (bildirim[ad] ?? null)),
        )
        return acilan && { reportId: acilan.id }
      },
    )
  }, bildirimlerimAnahtari(isletmeId))
}

/** By these the list shows that a report has arrived. No contact is sealed twice to the same text. */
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

// --- The victim

/** Opens the contact that a report keeps for its shop. Nothing stores it: it goes with the screen. */
export function useMagdurAc({ imei1, victimContactEnc }: DeviceReport) {
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  return useYazma(() =>
    anahtarla(({ ac }) =>
      ac<Magdur>(buildAad(magdurAad(isletmeId, imei1)), victimContactEnc ?? ''),
    ),
  )
}
