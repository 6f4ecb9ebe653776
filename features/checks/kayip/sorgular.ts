import { useState } from 'react'
import { buildAad } from '@/crypto'
import {
  type DeviceReport,
  type KayipBelgesi,
  type KayipGovdesi,
  type KayiplarimYaniti,
  kayipAcik,
  type Magdur,
  magdurAad,
  type onayKaydi,
  type YeniKayipYaniti,
  yenidenOnayBekler,
} from '@/domain'
import { icerikMuhurle, useAnahtarla, useYeniKayit } from '@/features/records'
import { birKez, type Istemci, useIsletme, useOturum, yol } from '@/session'
import { useKonusuzIs, useOkuma, useYazma } from '@/ui'
import { type Kanit, kanitYukle } from './kanit'
import { type GonderilenKayip, kayipGonderici } from './kayipGonderici'

// The shop's own reports. No call gives a single one, so its details are read from the list too.

const bildirimlerimAnahtari = (isletmeId: string) => ['shop', isletmeId, 'reports', 'mine'] as const

const kayiplarimiOku = async (api: Istemci, isletmeId: string) =>
  (await api.get<KayiplarimYaniti>(yol`/shops/${isletmeId}/reports`)).reports

export function useBildirimlerim() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: bildirimlerimAnahtari(id),
    queryFn: () => kayiplarimiOku(api, id),
  })
}

// --- What becomes of a report

/**
 * Asks the server to do something with a report. `oldu` tells by the report whether that has been done all
 * the same, after an answer that got lost or by another phone.
 */
function useKayipIslemi(id: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  return (
    islem: 'reconfirm' | 'close' | 'evidence',
    govde: object,
    oldu: (kayip: DeviceReport) => boolean,
  ) =>
    birKez<unknown>(
      () => api.post(yol`/shops/${isletmeId}/reports/${id}/${islem}`, govde),
      async () => {
        const kayip = (await kayiplarimiOku(api, isletmeId)).find((aday) => aday.id === id)
        return kayip && oldu(kayip) ? null : undefined
      },
    )
}

export function useYenidenOnayla(id: string) {
  const { id: isletmeId } = useIsletme()
  const isle = useKayipIslemi(id)
  return useYazma(
    () => isle('reconfirm', {}, (simdi) => simdi.status === 'active' && !yenidenOnayBekler(simdi)),
    bildirimlerimAnahtari(isletmeId),
    { gorunur: true, konu: `kayip ${id}`, is: 'onayla' },
  )
}

export function useKayipKapat(id: string) {
  const { id: isletmeId } = useIsletme()
  const isle = useKayipIslemi(id)
  return useYazma(
    (reason: 'found' | 'withdrawn') => isle('close', { reason }, (simdi) => !kayipAcik(simdi)),
    bildirimlerimAnahtari(isletmeId),
    { gorunur: true, konu: `kayip ${id}`, is: 'kapat' },
  )
}

interface Belge {
  kind: KayipBelgesi
  ref: string
  kanit: Kanit
}

export function useBelgeEkle(id: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const isle = useKayipIslemi(id)
  return useYazma(
    async ({ kind, ref, kanit }: Belge) => {
      const fileId = await kanitYukle(api, isletmeId, kanit)
      return isle(
        'evidence',
        { kind, ref, fileId },
        (simdi) => simdi.evidenceKind === kind && simdi.evidenceRef === ref,
      )
    },
    bildirimlerimAnahtari(isletmeId),
    { konu: `kayip ${id}`, is: 'belge' },
  )
}

// --- Opening one

interface YeniKayip {
  govde: KayipGovdesi & { pledge: ReturnType<typeof onayKaydi> }
  magdur: Magdur | null
  kanit: Kanit | undefined
}

export function useKayipAc() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  const [gonder] = useState(() =>
    kayipGonderici({
      oku: () => kayiplarimiOku(api, isletmeId),
      ac: async (kayip: object & GonderilenKayip) =>
        (await api.post<YeniKayipYaniti>(yol`/shops/${isletmeId}/reports`, kayip)).reportId,
      geriCek: (id) => api.post(yol`/shops/${isletmeId}/reports/${id}/close`, GERI_CEKILEN),
    }),
  )

  function ac(yeni: YeniKayip) {
    const { govde, magdur, kanit } = yeni
    return gonder({ ...yeni, kanit: kanit?.uri }, async () => {
      const aad = buildAad(magdurAad(isletmeId, govde.imei1))
      const { enc, keyVersion } = await icerikMuhurle(anahtarla, aad, magdur)
      return {
        ...govde,
        victimContactEnc: enc,
        victimKeyVersion: keyVersion,
        evidenceFileId: kanit && (await kanitYukle(api, isletmeId, kanit)),
      }
    })
  }
  return useYeniKayit(ac, bildirimlerimAnahtari(isletmeId))
}

const GERI_CEKILEN = { reason: 'withdrawn' }

// --- The victim

/** Opens the contact that a report keeps for its shop. Nothing stores it: it goes with the screen. */
export function useMagdurAc({ imei1, victimContactEnc }: DeviceReport) {
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  return useKonusuzIs(() =>
    anahtarla(({ ac }) =>
      ac<Magdur>(buildAad(magdurAad(isletmeId, imei1)), victimContactEnc ?? ''),
    ),
  )
}
