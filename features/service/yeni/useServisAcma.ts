import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { CihazImeileri, SaleWarranty, YeniServis } from '@/domain'
import {
  bekleyenAnahtari,
  bekleyenSil,
  formDonemi,
  type Kanal,
  kayitGonderici,
  type SatisGarantisi,
  useArkadaKalan,
  useKanal,
  yoldaTut,
} from '@/features/records'
import * as titresim from '@/platform/titresim'
import { cevapsiz, enCok, oturumBitti, yol } from '@/session'
import { hataMetni, useKonusuzIs, useOnde } from '@/ui'
import { servisBeklet, silinmemisOlmali } from '../bekleyen/bekleyenServis'
import { type AcilanServis, kayitAnahtari, servisAc, servisAnahtari, servisBul } from '../sorgular'
import { imeiGarantisi, surenGaranti } from './useImeiGarantisi'

type Form = Omit<YeniServis, 'id'>

interface Gelen {
  form: Form
  /** The phone's second number, where it was read. */
  imei2: string | null
  /** To the document with which the shop had sold this phone, if it had. */
  satisaBagla: boolean
}

interface Acilis {
  id: string
  /**
   * "bekliyor": it lies on this phone until there is a network. "onceki": an earlier attempt had opened it
   * before the form was changed.
   */
  durum: 'acildi' | 'bekliyor' | 'onceki'
  /** The link to the sale couldn't be made, or nobody could tell whether there was one. */
  baglanmadi?: boolean
}

/** A queue at the counter doesn't wait any longer for an answer. */
const BEKLEME_SINIRI_MS = 8000

/** Opens the repair of one form: once, and without keeping the queue at the counter waiting. */
export function useServisAcma(id: string) {
  const kanal = useKanal()
  const { kullaniciId, isletmeId } = kanal
  const onbellek = useQueryClient()
  const [dene] = useState(() => kayitGonderici(id))

  const onde = useOnde()
  const haberVer = useArkadaKalan()
  /** The lists show one that waits, and there it can be deleted. Of a refused one the form tells. */
  const yeri = useRef<'yolda' | 'listede' | 'formda'>('yolda')

  async function gonder(id: string, form: Form) {
    const kayit = await servisAc(kanal, { ...form, id }, async () => {
      if (yeri.current === 'listede') await silinmemisOlmali(kanal, id)
    })
    // Its own screen comes next, and has nothing to wait for.
    const acilan: AcilanServis = { ...kayit, ic: form.icerik }
    onbellek.setQueryData(kayitAnahtari(isletmeId, id), acilan)
  }

  /** Who is quick has saved the repair before anybody knows that the phone was sold here. */
  async function satisiBul(imeiler: CihazImeileri): Promise<SaleWarranty | null> {
    const bilinen = { ...imeiGarantisi(kanal, imeiler), staleTime: Number.POSITIVE_INFINITY }
    return surenGaranti(await onbellek.fetchQuery(bilinen))
  }

  const listeyiYenile = () =>
    onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })

  /** One that stays is found at the server before it is sent again. */
  const birak = () => bekleyenSil(kullaniciId, isletmeId, id).then(listeyiYenile, () => {})

  // It lies on the phone until then, which may close the app before anybody reads the refusal.
  const kapanirken = useEffectEvent(() => {
    if (yeri.current === 'formda') void birak()
  })
  useEffect(() => () => kapanirken(), [])

  return useKonusuzIs(async ({ form, imei2, satisaBagla }: Gelen): Promise<Acilis> => {
    const yeni = { ...form, id }
    yeri.current = 'yolda'
    // The phone may close the app before there is an answer.
    await servisBeklet(kanal, yeni, formDonemi()).catch(() => {})
    const deneme = yoldaTut(id, dene(form, { gonder, bul: () => servisBul(kanal, id) }))
    // Also when nobody has waited for it any more.
    deneme.then(birak, () => {})
    try {
      const onceki = await enCok(BEKLEME_SINIRI_MS, deneme)
      if (onceki) return { id, durum: 'onceki' }
    } catch (hata) {
      // Whoever signs in again finds the repair waiting.
      const reddedildi = !cevapsiz(hata) && !oturumBitti(hata)
      if (reddedildi && onde.current) {
        yeri.current = 'formda'
        throw hata
      }
      const bekletildi = await servisBeklet(kanal, yeni).then(
        () => true,
        () => false,
      )
      if (bekletildi) yeri.current = 'listede'
      await listeyiYenile()
      if (reddedildi) {
        // Nobody sees the form, which may be gone with what was typed. The list has it, and tells why.
        void haberVer({
          baslik: 'Servis kaydı açılmadı',
          metin: `${form.cihaz}: ${hataMetni(hata)}`,
          form: { pathname: '/servis' },
          eylem: 'Listeyi aç',
        })
      }
      if (reddedildi || !bekletildi) throw hata
      const { imei: imei1 } = form.icerik
      const bilinen = onbellek.getQueryData<SatisGarantisi>(
        imeiGarantisi(kanal, { imei1: imei1 ?? '', imei2 }).queryKey,
      )
      const belkiSatilmis = imei1 !== null && (!bilinen || surenGaranti(bilinen) !== null)
      return { id, durum: 'bekliyor', baglanmadi: satisaBagla && belkiSatilmis }
    }
    titresim.basari()
    const { imei: imei1 } = form.icerik
    const satis =
      satisaBagla && imei1
        ? await enCok(BEKLEME_SINIRI_MS, satisiBul({ imei1, imei2 })).catch(() => undefined)
        : null
    const baglanmadi =
      satis === undefined || (satis !== null && !(await satisiBagla(kanal, id, satis.docId)))
    void onbellek.invalidateQueries({ queryKey: servisAnahtari(isletmeId) })
    return { id, durum: 'acildi', baglanmadi }
  })
}

/** The repair stands without it, so a second failure is only told. */
function satisiBagla({ api, isletmeId }: Kanal, kayitId: string, docId: string): Promise<boolean> {
  const bagla = () => api.post(yol`/shops/${isletmeId}/servis/${kayitId}/satis-garanti`, { docId })
  return enCok(BEKLEME_SINIRI_MS, bagla().catch(bagla)).then(
    () => true,
    () => false,
  )
}
