import { usePreventRemove } from 'expo-router'
import { eminMi } from '@/platform/soru'
import { useDegisimNobeti } from '@/session'

/** Asks before a form is left whose repair neither the server nor this phone has kept. */
export function useSaklanmadiNobeti(saklanmadi: boolean): void {
  const cikilsinMi = () =>
    eminMi({
      baslik: 'Kayıt saklanmadı',
      metin: 'Çıkarsanız yazdıklarınız kaybolur.',
      eylem: 'Çık',
      vazgec: 'Kal',
    })
  usePreventRemove(saklanmadi, async ({ repeat }) => {
    if (await cikilsinMi()) repeat()
  })
  useDegisimNobeti(saklanmadi, cikilsinMi)
}
