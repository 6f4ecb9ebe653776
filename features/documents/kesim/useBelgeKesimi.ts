import { useCallback, useEffectEvent, useState } from 'react'
import {
  type BekleyenBelge,
  markaModel,
  type SatisGarantiYaniti,
  type Taslak,
  type TradeDoc,
  taslakAyir,
} from '@/domain'
import type { Kanal } from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { yol } from '@/session'
import { useArada, useOndeyken } from '@/ui'
import type { BulunanCihaz } from '../adimlar'
import { belgeOku } from '../kagitlar'
import { pdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'
import type { BelgeKesici, Kesilen } from './belgeKesici'
import { type Bilinenler, ortakGirdi } from './ortakGirdi'
import type { EskiKayit } from './useFormKaydi'
import { useKesim } from './useKesim'

interface KesilecekBelge extends Bilinenler {
  bilgi: KesimBilgisi
  taslak: Taslak
  /** What its signature was put under. */
  imzalanan: string | null
  /** The phone's entry on hand, which is gone once the sale stands. */
  eldeki: BulunanCihaz | undefined
  /** The cancelled document in whose place this one comes. */
  yerine: Pick<TradeDoc, 'id' | 'docNo'> | undefined
}

interface Baslangic {
  taslak: Taslak
  kesici: BelgeKesici
  eskiKayit?: EskiKayit
  kesilen?: Kesilen
}

/**
 * Issues the document of a form. Without a network it waits on the phone, sealed, and is issued as soon as
 * there is one, unless the user changes it first.
 */
export function useBelgeKesimi(
  { bilgi, taslak, imzalanan, eldeki, kur, surumler, personelAdi, yerine }: KesilecekBelge,
  baslangic: Baslangic,
) {
  const { eskiKayit, kesilen } = baslangic
  const [kesici] = useState(baslangic.kesici)
  const [gonderilenAd, setGonderilenAd] = useState(personelAdi)
  const kesim = useKesim({
    agBekler: true,
    alt: taslak.tur,
    bilgi,
    doldu: taslak !== baslangic.taslak || eskiKayit !== undefined,
    eski: eskiKayit,
    etiket: cihazEtiketi(taslak),
    icerik: () => {
      const { taslak: resimsiz, dosyalar } = taslakAyir(taslak)
      const belge: BekleyenBelge = {
        taslak: resimsiz,
        surumler,
        personelAdi: personelAdi.trim(),
        yerine: yerine?.id ?? null,
        yerineNo: yerine?.docNo,
      }
      return { veri: { ...belge, imzalanan, eldeki, denemeler: kesici.denemeler() }, dosyalar }
    },
    kes: async (kanal, izleyici) => {
      const girdi = { taslak, ...ortakGirdi(kanal.kullaniciId, { kur, surumler, personelAdi }) }
      const belge = await kesici.kes(kanal, girdi, { ...izleyici, replaces: yerine?.id })
      if (yerine && taslak.tur === 'sale') {
        void garantiyiTasi(kanal, yerine.id, belge.id).catch(() => {})
      }
      return belge
    },
    kagitlar: ({ id, icerik }) => [
      {
        baslik: "PDF'i paylaş",
        testID: 'bitti-paylas',
        hazirla: async (kanal, baski) =>
          pdfTamamla(kanal, baski, await belgeOku(kanal, id), icerik),
      },
    ],
    onceki: kesilen,
    taslaklar: [taslak],
  })
  return {
    ...kesim,
    kes(reddedildi: Parameters<typeof kesim.kes>[0]) {
      setGonderilenAd(personelAdi)
      kesim.kes(reddedildi)
    },
    // Trying again would lock the field under whoever is typing in it, and send half a name.
    bekliyor: kesim.bekliyor && personelAdi === gonderilenAd,
  }
}

/** What the customer was promised with a cancelled sale, where the server hasn't taken it over itself. */
export async function garantiyiTasi({ api, isletmeId }: Kanal, eskiId: string, yeniId: string) {
  const adres = (id: string) => yol`/shops/${isletmeId}/garanti/belge/${id}`
  const oku = async (id: string) => (await api.get<SatisGarantiYaniti>(adres(id))).warranty
  const eski = await oku(eskiId)
  if (eski && !(await oku(yeniId))) await api.post(adres(yeniId), { days: eski.days })
}

/** What lists call a form: by its phone, as soon as that is known. */
export function cihazEtiketi({ stokCihaz, cihaz }: Taslak): string {
  const { katalog, marka, model } = cihaz
  return markaModel(stokCihaz ?? katalog ?? { brand: marka, model }) || 'Cihaz'
}

const TEKRAR = { araMs: 15_000 }

/**
 * Tries again every now and then, and whenever the user comes back to the form. Nothing is issued behind their
 * back: while they do something else the document waits, and the home screen says so.
 */
export function useYenidenDeneme(bekliyor: boolean, dene: () => void): void {
  const tekrar = useEffectEvent(() => {
    if (bekliyor) dene()
  })
  useArada(bekliyor, TEKRAR, dene)
  useOndeyken(
    useCallback(() => {
      tekrar()
      return durumDinle((durum) => {
        if (durum === 'active') tekrar()
      })
    }, []),
  )
}
