import { replaceEqualDeep, useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { yeniKimlik } from '@/crypto'
import type { Taslak } from '@/domain'
import { bekleyenAnahtari, bekleyenSil, formDonemi, useKanal } from '@/features/records'
import { type AyrilmisKayit, formuSakla, type KayitOzeti } from './formKaydi'

/** What a form was opened from. */
export interface EskiKayit {
  id: string
  /** The home screen leads to it. Otherwise it is a draft, which from now on only the open form has. */
  listede: boolean
}

export interface KayitliForm extends Pick<KayitOzeti, 'alt' | 'etiket'> {
  taslaklar: readonly Taslak[]
  eski?: EskiKayit
  /** What the form holds at this moment. */
  icerik: () => AyrilmisKayit
}

/** A form's record on this phone, sealed. Nothing that was filled in ends with the app. */
export function useFormKaydi({ taslaklar, eski, alt, etiket, icerik }: KayitliForm) {
  const { kullaniciId, isletmeId } = useKanal()
  const onbellek = useQueryClient()
  const [id] = useState(() => eski?.id ?? yeniKimlik())
  const [saklanamadi, setSaklanamadi] = useState(false)
  const [listedeki, setListedeki] = useState(eski?.listede ? taslaklar : null)
  const yazilan = useRef<object | null>(null)
  const varolabilir = useRef(eski !== undefined)

  const listeyiYenile = () =>
    void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })

  return {
    id,
    listede: listedeki !== null,
    /** The last save has failed: what was filled in since the one before is only on the screen. */
    saklanamadi,
    /** All that the user has typed lies on the phone, and the home screen leads to it. */
    tamami: listedeki !== null && ayniTaslaklar(listedeki, taslaklar),

    /** Saves what the form holds now. Listed, it is offered on the home screen at once. */
    async sakla(listelenir: boolean, adim?: string): Promise<void> {
      const { veri, ...resimler } = icerik()
      const yeni = { ...resimler, veri: { ...veri, adim } }
      const ozet = { id, alt, etiket, donem: listelenir ? undefined : formDonemi() }
      const ayni = replaceEqualDeep(yazilan.current, { ozet, yeni }) === yazilan.current
      if (ayni) return
      varolabilir.current = true
      try {
        await formuSakla({ kullaniciId, isletmeId }, ozet, yeni)
      } catch (hata) {
        setSaklanamadi(true)
        throw hata
      }
      setSaklanamadi(false)
      yazilan.current = { ozet, yeni }
      setListedeki(listelenir ? taslaklar : null)
      listeyiYenile()
    },

    async sil(): Promise<void> {
      if (!varolabilir.current) return
      await bekleyenSil(kullaniciId, isletmeId, id)
      listeyiYenile()
    },
  }
}

/** These change when a phone is looked up or priced again, without anybody having typed anything. */
const KENDILIGINDEN: readonly (keyof Taslak)[] = ['oneri', 'imei', 'sorulan', 'okunan', 'yeniCihaz']

const ayniTaslaklar = (eskiler: readonly Taslak[], yeniler: readonly Taslak[]) =>
  eskiler.length === yeniler.length &&
  yeniler.every((yeni, sira) =>
    (Object.keys(yeni) as (keyof Taslak)[]).every(
      (ad) => KENDILIGINDEN.includes(ad) || eskiler[sira]?.[ad] === yeni[ad],
    ),
  )
