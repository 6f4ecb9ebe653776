import { replaceEqualDeep, useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { yeniKimlik } from '@/crypto'
import type { Taslak } from '@/domain'
import {
  type BekleyenFormu,
  bekleyenAnahtari,
  bekleyenSil,
  formDonemi,
  KAPANDI,
  useKanal,
} from '@/features/records'
import { formuSakla, resimAyirici } from './formKaydi'
import type { Baslangic } from './formTuru'
import type { Kesilmis } from './useKesilenPdf'

/** Who has the record: the home screen's list, the open form alone, or nobody since that was taken down. */
type KayitYeri = 'listede' | 'formda' | 'kapandi'

const DONEMLER: Record<KayitYeri, () => string | undefined> = {
  listede: () => undefined,
  formda: formDonemi,
  kapandi: () => KAPANDI,
}

interface KayitliForm {
  alt: BekleyenFormu
  etiket: string
  taslaklar: readonly Taslak[]
  eski: Baslangic<unknown, unknown, unknown>['kayit']
  /** What the form holds at this moment. */
  icerik: () => object
}

/** A form's record on this phone, sealed. Nothing that was filled in ends with the app. */
export function useFormKaydi({ taslaklar, eski, alt, etiket, icerik }: KayitliForm) {
  const { kullaniciId, isletmeId } = useKanal()
  const onbellek = useQueryClient()
  const [id] = useState(() => eski?.id ?? yeniKimlik())
  const [ayir] = useState(resimAyirici)
  const [saklanamadi, setSaklanamadi] = useState(false)
  const [listedeki, setListedeki] = useState(eski?.listede ? taslaklar : null)
  const [ilk] = useState(() => (eski?.listede ? { ...ayir(icerik()), yer: 'listede' } : null))
  const yazilan = useRef<object | null>(ilk)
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

    /** Saves what the form holds now, with the step on which it stands. */
    async sakla(yer: KayitYeri, adim?: string): Promise<void> {
      const { veri, dosyalar } = ayir(icerik())
      const listelenir = yer === 'listede'
      // Whoever only looks through what waits changes nothing.
      const yeni = { dosyalar, veri, yer, ...(!listelenir && { adim }) }
      if (replaceEqualDeep(yazilan.current, yeni) === yazilan.current) return
      varolabilir.current = true
      try {
        await formuSakla(
          { kullaniciId, isletmeId },
          { id, alt, etiket, donem: DONEMLER[yer](), alinan: taslaklar.flatMap(alinanlar) },
          { dosyalar, veri: { ...veri, adim } },
        )
      } catch (hata) {
        setSaklanamadi(true)
        throw hata
      }
      setSaklanamadi(false)
      yazilan.current = yeni
      setListedeki(listelenir ? taslaklar : null)
      listeyiYenile()
    },

    /** Keeps what the form has become until somebody sees it. Its pictures lie with the paper by now. */
    async kesildi(kesilen: Kesilmis): Promise<void> {
      varolabilir.current = true
      await formuSakla(
        { kullaniciId, isletmeId },
        { id, alt, etiket, kesildi: kesilen.docNo },
        { dosyalar: {}, veri: { ...ayir(icerik()).veri, kesilen } },
      )
      listeyiYenile()
    },

    async sil(): Promise<void> {
      if (!varolabilir.current) return
      await bekleyenSil(kullaniciId, isletmeId, id)
      listeyiYenile()
    },
  }
}

const alinanlar = ({ tur, imei }: Taslak): string[] =>
  tur === 'purchase' && imei ? [imei.imei1, imei.imei2 ?? []].flat() : []

/** These change when a phone is looked up or priced again, without anybody having typed anything. */
const KENDILIGINDEN: readonly (keyof Taslak)[] = ['oneri', 'imei', 'sorulan', 'okunan', 'yeniCihaz']

export const ayniTaslaklar = (eskiler: readonly Taslak[], yeniler: readonly Taslak[]) =>
  eskiler.length === yeniler.length &&
  yeniler.every((yeni, sira) =>
    (Object.keys(yeni) as (keyof Taslak)[]).every(
      (ad) => KENDILIGINDEN.includes(ad) || eskiler[sira]?.[ad] === yeni[ad],
    ),
  )
