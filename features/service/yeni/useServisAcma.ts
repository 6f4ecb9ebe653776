import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import type { SaleWarranty, YeniServis } from '@/domain'
import { bekleyenAnahtari, type Kanal, kayitGonderici, useKanal } from '@/features/records'
import * as titresim from '@/platform/titresim'
import { ApiHatasi, cevapsiz, enCok, yol } from '@/session'
import { useYazma } from '@/ui'
import { servisBeklet } from '../bekleyen/bekleyenServis'
import { type AcilanServis, kayitAnahtari, servisAc, servisAnahtari, servisBul } from '../sorgular'
import { imeiGarantisi, surenGaranti } from './useImeiGarantisi'

type Form = Omit<YeniServis, 'id'>

interface Gelen {
  form: Form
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
  /** The link to the sale couldn't be made. */
  baglanmadi?: boolean
}

/** A queue at the counter doesn't wait any longer for an answer. */
const BEKLEME_SINIRI_MS = 8000

/** Opens the repair of one form: once, and without keeping the queue at the counter waiting. */
export function useServisAcma() {
  const kanal = useKanal()
  const { kullaniciId, isletmeId } = kanal
  const onbellek = useQueryClient()
  const [{ id, dene }] = useState(() => {
    const id = yeniKimlik()
    return { id, dene: kayitGonderici(id) }
  })

  async function gonder(id: string, form: Form) {
    const kayit = await servisAc(kanal, { ...form, id })
    // Its own screen comes next, and has nothing to wait for.
    const acilan: AcilanServis = { ...kayit, ic: form.icerik }
    onbellek.setQueryData(kayitAnahtari(isletmeId, id), acilan)
  }

  /** Who is quick has saved the repair before anybody knows that the phone was sold here. */
  async function satisiBul(imei: string): Promise<SaleWarranty | null> {
    const bilinen = { ...imeiGarantisi(kanal, imei), staleTime: Number.POSITIVE_INFINITY }
    return surenGaranti(await onbellek.fetchQuery(bilinen))
  }

  return useYazma(async ({ form, satisaBagla }: Gelen): Promise<Acilis> => {
    try {
      const onceki = await enCok(
        BEKLEME_SINIRI_MS,
        dene(form, { gonder, bul: () => servisBul(kanal, id) }),
      )
      if (onceki) return { id, durum: 'onceki' }
    } catch (hata) {
      if (!cevapsiz(hata) && !oturumBitti(hata)) throw hata
      const bekletildi = await servisBeklet(kanal, { ...form, id }).then(
        () => true,
        () => false,
      )
      if (!bekletildi) throw hata
      await onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })
      return { id, durum: 'bekliyor' }
    }
    titresim.basari()
    const { imei } = form.icerik
    const satis =
      satisaBagla && imei ? await enCok(BEKLEME_SINIRI_MS, satisiBul(imei)).catch(() => null) : null
    const baglanmadi = satis !== null && !(await satisiBagla(kanal, id, satis.docId))
    void onbellek.invalidateQueries({ queryKey: servisAnahtari(isletmeId) })
    return { id, durum: 'acildi', baglanmadi }
  })
}

/** Whoever signs in again finds the repair waiting, for its form is gone with the session. */
const oturumBitti = (hata: unknown) => hata instanceof ApiHatasi && hata.kod === 'oturum_gerekli'

/** The repair stands without it, so a second failure is only told. */
function satisiBagla({ api, isletmeId }: Kanal, kayitId: string, docId: string): Promise<boolean> {
  const bagla = () => api.post(yol`/shops/${isletmeId}/servis/${kayitId}/satis-garanti`, { docId })
  return enCok(BEKLEME_SINIRI_MS, bagla().catch(bagla)).then(
    () => true,
    () => false,
  )
}
