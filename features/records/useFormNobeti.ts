import { usePreventRemove } from 'expo-router'
import { useRef, useState } from 'react'
import { eminMi } from '@/platform/soru'
import { cevapsiz, oturumBitti, useYarimIs } from '@/session'
import { hataMetni, useOnde } from '@/ui'

/**
 * Whoever leaves a form before there is an answer doesn't find the record yet, and would enter it again. The
 * form alone knows its id, with which it can be sent once more and still be the same. Where it can also be left on
 * its own screen, that goes through `birak`. `birakildi` hears that its user has given up what was sent.
 */
export function useFormNobeti(birakildi?: () => void) {
  const [yanitsiz, setYanitsiz] = useState(false)
  const suAn = useRef(false)
  const onde = useOnde()
  async function cikilsinMi(): Promise<boolean> {
    const cikilir = await eminMi({
      baslik: 'Kaydınıza henüz yanıt gelmedi',
      metin: 'Kaydedilmiş olabilir. Çıkarsanız yeniden girmeden önce listeye bakın.',
      eylem: 'Çık',
      vazgec: 'Kal',
    })
    if (cikilir && suAn.current) birakildi?.()
    return cikilir
  }
  const serbestBirak = usePreventRemove(yanitsiz, async ({ repeat }) => {
    // The answer may have come first, and taken the form away.
    if ((await cikilsinMi()) && suAn.current) repeat()
  })
  useYarimIs(yanitsiz, { sor: cikilsinMi, birak: () => degistir(false) })

  function degistir(yeni: boolean) {
    suAn.current = yeni
    setYanitsiz(yeni)
    // At once: what is saved mostly closes the form itself.
    if (!yeni) serbestBirak()
  }
  return {
    /** Something was sent, and there is no answer yet. */
    yanitsiz,
    async birak(cik: () => void) {
      if (suAn.current) {
        if (!(await cikilsinMi())) return
        degistir(false)
      }
      cik()
    },
    /** `gorulmedi` hears of a failure that comes while its user looks at something else. */
    async nobette<Cevap>(
      gonder: () => Promise<Cevap>,
      gorulmedi: (hata: unknown) => unknown = kaydedilmediDe,
    ): Promise<Cevap> {
      degistir(true)
      try {
        const cevap = await gonder()
        degistir(false)
        return cevap
      } catch (hata) {
        if (!cevapsiz(hata)) degistir(false)
        if (!onde.current && !oturumBitti(hata)) void gorulmedi(hata)
        throw hata
      }
    },
  }
}

const kaydedilmediDe = (hata: unknown) =>
  eminMi(
    cevapsiz(hata)
      ? {
          baslik: 'Son kaydınıza yanıt gelmedi',
          metin: `${hataMetni(hata)} Kaydedilmiş olabilir; yeniden girmeden önce listeye bakın.`,
        }
      : { baslik: 'Son kaydınız kaydedilmedi', metin: hataMetni(hata) },
  )

export type Nobet = ReturnType<typeof useFormNobeti>
