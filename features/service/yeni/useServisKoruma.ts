import { useQueryClient } from '@tanstack/react-query'
import { useLocalSearchParams } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { yeniKimlik } from '@/crypto'
import { eksigiTamamla, suAn } from '@/domain'
import {
  bekleyenAnahtari,
  bekleyenOku,
  bekleyenSil,
  bekleyenYaz,
  formDonemi,
  KAPANDI,
  useKanal,
} from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { useBirakilinca, useKayitAdresi } from '@/shell'
import { useOndeyken } from '@/ui'
import { YARIM_SERVIS } from '../bekleyen/bekleyenServis'
import { type ServisTaslagi, useFormda } from './useServisFormu'

/** The id of the repair that is written down here: a new one, or that of one which was kept half filled in. */
export function useServisKimligi(): string {
  const { bekleyen } = useLocalSearchParams()
  const [id] = useState(() => (typeof bekleyen === 'string' ? bekleyen : yeniKimlik()))
  return id
}

/**
 * Keeps a half-filled form on the phone whenever its user turns to something else: neither the end of the session nor
 * of the app costs what was typed.
 */
export function useServisKoruma(
  id: string,
  taslak: ServisTaslagi,
  /** Nobody has saved it yet. From then on the repair's own record is kept. */
  acik: boolean,
): void {
  const { depo } = taslak
  const kanal = useKanal()
  const { kullaniciId, isletmeId } = kanal
  const onbellek = useQueryClient()
  const birakildi = useRef(false)
  /** The phone keeps what stood here last. */
  const sakli = useRef(false)
  const dolu = useFormda(taslak, () => !depo.bosMu())
  useKayitAdresi(acik && dolu ? id : undefined)

  const oku = useEffectEvent(async () => {
    const kayit = await bekleyenOku<object>(kullaniciId, isletmeId, id).catch(() => null)
    // What the screen was opened with may stand in the form again by now: the record has that too.
    if (kayit?.ozet.tur === YARIM_SERVIS && !sakli.current) {
      sakli.current = true
      depo.yaz(eksigiTamamla(kayit.veri, depo.oku()))
    }
  })
  useEffect(() => void oku(), [])

  const listeyiYenile = () =>
    onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })
  function sil() {
    if (acik && sakli.current) {
      void bekleyenSil(kullaniciId, isletmeId, id).then(listeyiYenile, () => {})
    }
    sakli.current = false
  }
  const sakla = useEffectEvent((donem: string) => {
    if (!acik || birakildi.current) return
    if (depo.bosMu()) return sil()
    sakli.current = true
    const form = depo.oku()
    const etiket = [form.cihaz, form.ad].filter((yazilan) => yazilan.trim()).join(' · ')
    const ozet = { id, tur: YARIM_SERVIS, alt: null, etiket, zaman: suAn(), donem }
    void bekleyenYaz(kullaniciId, isletmeId, ozet, form).then(listeyiYenile, () => {})
  })
  useOndeyken(useCallback(() => () => sakla(formDonemi()), []))
  useEffect(() => {
    const birak = durumDinle((durum) => {
      if (durum === 'background') sakla(formDonemi())
    })
    return () => {
      birak()
      // By then it is known whether the user has left the form, or something else has taken it down.
      setTimeout(() => sakla(KAPANDI))
    }
  }, [])
  useBirakilinca(() => {
    birakildi.current = true
    sil()
  })
}
