import { useEffect, useEffectEvent, useState } from 'react'
import { type Fatura, type GibSonucu, gibIstekGovdesi } from '@/domain'
import { useKonusuzIs } from '@/ui'
import { useSonSorgu } from '../useSonSorgu'
import { type GibSonuc, gibKoduAl, gibSorgula } from './gibSorgula'

/** What the tax authority has on record. */
export type GibBulgusu = Extract<GibSonucu, 'bulundu' | 'iptal' | 'bulunamadi'>

const bulguMu = (sonuc: GibSonucu): sonuc is GibBulgusu =>
  sonuc !== 'kod_yanlis' && sonuc !== 'bilinmiyor'

/** The question about one invoice: the picture's code, and the answer. */
export function useGibSorgu(fatura: Fatura, bulundu?: (sonuc: GibBulgusu) => void) {
  const kod = useSonSorgu(gibKoduAl)
  const sorgu = useKonusuzIs(gibSorgula)
  const [yazilan, setYazilan] = useState('')
  const [gelen, setGelen] = useState<{ soru: string; yanit: GibSonuc } | null>(null)

  // An answer only stands beside the invoice that was asked about, which may be corrected meanwhile.
  const soru = JSON.stringify([fatura.satici, fatura.no, fatura.odenecek])
  const yanit = gelen?.soru === soru ? gelen.yanit : null

  const govde = kod.cevap && gibIstekGovdesi(fatura, yazilan, kod.cevap.imageId)

  function yeniKod(form: string | null = null) {
    // A question that is on its way still gets its answer.
    if (!sorgu.isPending) sorgu.reset()
    setYazilan('')
    void kod.sor(form)
  }

  const basla = useEffectEvent(() => yeniKod())
  useEffect(() => basla(), [])

  const bildir = useEffectEvent(() => {
    if (yanit && bulguMu(yanit.sonuc)) bulundu?.(yanit.sonuc)
  })
  useEffect(() => {
    if (gelen) bildir()
  }, [gelen])

  function gonder() {
    if (!govde || sorgu.isPending) return
    sorgu.mutate(govde, {
      onSuccess: (yeni) => {
        setGelen({ soru, yanit: yeni })
        yeniKod(yeni.sonuc === 'kod_yanlis' ? kod.cevap?.imageId : null)
      },
    })
  }

  return {
    resim: kod.cevap?.resim ?? null,
    kodYukleniyor: !kod.cevap && !kod.hata,
    yeniKod: () => yeniKod(),
    yazilan,
    setYazilan,
    gonder: govde ? gonder : null,
    gonderiliyor: sorgu.isPending,
    yanit,
    hata: sorgu.isError
      ? "Sorgu GİB'e gönderilemedi. Yeniden deneyin."
      : kod.hata
        ? "GİB'e ulaşılamadı. İnternet bağlantısını kontrol edip yeniden deneyin; GİB'in sitesi kapalı olabilir."
        : null,
  }
}
