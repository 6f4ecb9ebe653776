import { useState } from 'react'
import { buildAad, yeniKimlik } from '@/crypto'
import { type GidenMesaj, type GidenMesajlar, type SmsMesajIcerigi, smsMesajAad } from '@/domain'
import {
  icerikleriAc,
  icerikMuhurle,
  kayitGonderici,
  useKanal,
  useYeniKayit,
} from '@/features/records'
import { yol } from '@/session'
import { useOkuma } from '@/ui'
import { smsAnahtari } from '../../sorgular'
import { takipSmsleriOku } from './takipSmsleri'

/** The text messages that the shop itself wrote for a repair, with what they said. */
export function useGidenMesajlar(kayitId: string) {
  const { api, isletmeId, anahtarla } = useKanal()
  return useOkuma({
    queryKey: [...smsAnahtari(isletmeId), 'custom', kayitId],
    queryFn: async () => {
      const cevap = api.get<GidenMesajlar>(mesajAdresi(isletmeId, kayitId))
      return icerikleriAc<SmsMesajIcerigi, GidenMesaj>(
        anahtarla,
        cevap.then(({ messages }) => messages),
        { telefon: '', metin: '' },
        ({ id }) => buildAad(smsMesajAad(isletmeId, id)),
      )
    },
  })
}

/** The tracking messages of a repair that went out from this phone, the newest first. */
export function useTakipSmsleri(kayitId: string) {
  const { isletmeId } = useKanal()
  return useOkuma({
    queryKey: [...smsAnahtari(isletmeId), 'takip', kayitId],
    queryFn: () => takipSmsleriOku(kayitId),
  })
}

const mesajAdresi = (isletmeId: string, kayitId: string) =>
  yol`/shops/${isletmeId}/sms/custom?refKind=service_ticket&refId=${kayitId}`

interface YeniMesaj {
  /** As typed; the server makes of it what the phone has shown. */
  yazilan: string
  icerik: SmsMesajIcerigi
}

/**
 * Sends messages, each once. `data` is the one that had gone out after all, before its text was changed:
 * then the new text hasn't.
 */
export function useMesajGonder(kayitId: string) {
  const { api, isletmeId, anahtarla } = useKanal()
  const [dene, setDene] = useState(() => kayitGonderici(yeniKimlik()))

  async function gonder(mesaj: YeniMesaj) {
    const onceki = await dene(mesaj, {
      async gonder(id, { yazilan: text, icerik }) {
        const muhurlu = await icerikMuhurle(anahtarla, buildAad(smsMesajAad(isletmeId, id)), icerik)
        const govde = { id, phone: icerik.telefon, text, refKind: 'service_ticket', refId: kayitId }
        await api.post(yol`/shops/${isletmeId}/sms/custom`, { ...govde, ...muhurlu })
      },
      async bul(id) {
        const { messages } = await api.get<GidenMesajlar>(mesajAdresi(isletmeId, kayitId))
        return messages.find((giden) => giden.id === id)
      },
    })
    setDene(() => kayitGonderici(yeniKimlik()))
    return onceki
  }
  return useYeniKayit(gonder, smsAnahtari(isletmeId))
}
