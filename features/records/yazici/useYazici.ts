import { useQueryClient } from '@tanstack/react-query'
import { b64 } from '@/crypto'
import {
  type FisSatiri,
  fisBaytlari,
  YAZICI_AYAR_VARSAYILAN,
  type YaziciKaydi,
  yaziciKaydiCoz,
} from '@/domain'
import { fisYaziciVar, yaziciyaYaz } from '@/platform/fisYazici'
import { ApiHatasi, tercih } from '@/session'
import { duyur, useKonusuzIs, useOkuma } from '@/ui'

const ANAHTAR = ['tercih', 'yazici'] as const

const SECILMEDI: YaziciKaydi = { yazici: null, ayar: YAZICI_AYAR_VARSAYILAN }

/** The receipt printer that this phone has chosen, and the way to send it something. */
export function useYazici() {
  const { data: kayit = SECILMEDI, isSuccess: yuklendi } = useOkuma({
    queryKey: ANAHTAR,
    queryFn: async () => yaziciKaydiCoz(await tercih.oku('yazici').catch(() => null)),
  })
  const { yazici, ayar } = kayit
  const gonder = useKonusuzIs(async (satirlar: readonly FisSatiri[]) => {
    if (!yazici) {
      throw new ApiHatasi(409, 'yazici_yok', 'Önce Ayarlar → Fiş yazıcısı bölümünden yazıcı seçin.')
    }
    await yaziciyaYaz(yazici.id, yazici.tur, b64.enc(fisBaytlari(satirlar, ayar)))
    duyur('Yazıcıya gönderildi')
  })
  return {
    modul: fisYaziciVar,
    yuklendi,
    kayit,
    hazir: fisYaziciVar && yazici !== null,
    gonder,
  }
}

/** Keeps what was chosen. Every screen shows it at once. */
export function useYaziciKaydet() {
  const onbellek = useQueryClient()
  const { mutate, error } = useKonusuzIs(async (kayit: YaziciKaydi) => {
    const metin = JSON.stringify(kayit)
    try {
      await tercih.yaz('yazici', metin)
    } catch (hata) {
      // Back to what holds, unless a later choice is on its way.
      if (JSON.stringify(onbellek.getQueryData(ANAHTAR)) === metin) {
        await onbellek.invalidateQueries({ queryKey: ANAHTAR })
      }
      throw hata
    }
  })
  return {
    kaydet(kayit: YaziciKaydi) {
      onbellek.setQueryData(ANAHTAR, kayit)
      mutate(kayit)
    },
    hata: error,
  }
}
