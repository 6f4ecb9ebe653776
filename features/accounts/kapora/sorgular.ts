import { useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { buildAad } from '@/crypto'
import {
  BOS_KISI_ICERIGI,
  bugun,
  type KaporaFormuSonucu,
  type KaporaKaydi,
  type KisiIcerigi,
  kaporaAad,
  kasaDuzeltmesi,
  ODEME_ADI,
  ODEME_YOLLARI,
  type OdemeYolu,
} from '@/domain'
import {
  icerikleriAc,
  icerikMuhurle,
  type Kanal,
  kaporaAnahtari,
  kaporaKasaya,
  kasaAnahtari,
  kasaGununuOku,
  useAcilir,
  useHatSifre,
  useKanal,
  useKaporaYazma,
  useYeniKayit,
} from '@/features/records'
import { ApiHatasi, birKez, reddedildi, useIsletme, yoksaNull, yol } from '@/session'
import { useKonusuzIs, useOkuma } from '@/ui'
import { kasayaIslenecek } from './kasayaIslenecek'

/** A deposit with its customer, who is null where that doesn't open on this phone. */
export type AcilanKapora = KaporaKaydi & { ic: KisiIcerigi | null }

const kaporalariAc = (
  { anahtarla, isletmeId }: Kanal,
  kaporalar: Promise<readonly KaporaKaydi[]>,
  acilir: boolean,
): Promise<AcilanKapora[]> =>
  icerikleriAc<KisiIcerigi, KaporaKaydi>(
    acilir ? anahtarla : null,
    kaporalar,
    BOS_KISI_ICERIGI,
    ({ id }) => buildAad(kaporaAad(isletmeId, id)),
  )

export type KaporaListesi = 'active' | 'closed'

export function useKaporalar(liste: KaporaListesi, enabled = true) {
  const kanal = useKanal()
  const { acilir, bilinir } = useAcilir()
  return useOkuma({
    queryKey: [...kaporaAnahtari(kanal.isletmeId), 'liste', liste, acilir],
    queryFn: async () => {
      const adres = yol`/shops/${kanal.isletmeId}/kapora?durum=${liste}`
      return kaporalariAc(kanal, kanal.api.get<KaporaKaydi[]>(adres), acilir)
    },
    enabled: enabled && bilinir,
  })
}

const ayrintiAnahtari = (isletmeId: string, id: string, acilir: boolean) =>
  [...kaporaAnahtari(isletmeId), 'ayrinti', id, acilir] as const

export function useKapora(id: string) {
  const kanal = useKanal()
  const { acilir, bilinir } = useAcilir()
  return useOkuma({
    queryKey: ayrintiAnahtari(kanal.isletmeId, id, acilir),
    queryFn: async () => {
      const kapora = kanal.api.get<KaporaKaydi>(yol`/shops/${kanal.isletmeId}/kapora/${id}`)
      const [acilan] = await kaporalariAc(kanal, Promise.all([kapora]), acilir)
      return acilan as AcilanKapora
    },
    enabled: bilinir,
  })
}

/**
 * How a deposit was paid. Its record doesn't tell, but the cash book does, unless several of the same amount came in
 * on that day.
 */
export function useKaporaOdemesi(
  { id, createdAt, depositTry }: KaporaKaydi,
  enabled: boolean,
): OdemeYolu | null {
  const { api, isletmeId } = useKanal()
  const { data = null } = useOkuma({
    queryKey: [...kasaAnahtari(isletmeId), 'kapora', id],
    queryFn: async () => {
      const { moves } = await kasaGununuOku(api, isletmeId, bugun(createdAt))
      const alinanlar = moves.filter(
        ({ source, amountTry, canceledAt }) =>
          source === 'kapora' && amountTry === depositTry && !canceledAt,
      )
      const yollar = ODEME_YOLLARI.filter((yol) => alinanlar.some(({ method }) => method === yol))
      return yollar.length === 1 ? (yollar[0] ?? null) : null
    },
    enabled,
  })
  return data
}

// --- Writes

interface YeniKapora {
  govde: NonNullable<KaporaFormuSonucu['govde']> &
    ({ deviceId: string } | { productId: string; qty: number })
  icerik: KisiIcerigi
  /** How it was paid; left out where the money isn't posted. */
  odeme?: OdemeYolu
}

/**
 * Takes deposits under one id, so that one whose answer was lost isn't taken twice. `kaydedildi` stays true
 * from the moment when it is known to stand, also when its money couldn't be posted.
 */
export function useYeniKapora() {
  const { api, isletmeId, anahtarla } = useKanal()
  const [kaydedildi, setKaydedildi] = useState(false)
  const denenenYol = useRef<OdemeYolu>(undefined)
  const sahip = useIsletme().role === 'owner'

  async function kaydet({ govde, icerik }: YeniKapora, id: string) {
    const muhurlu = await icerikMuhurle(anahtarla, buildAad(kaporaAad(isletmeId, id)), icerik)
    const adres = yol`/shops/${isletmeId}/kapora`
    await api.post(adres, { id, ...govde, ...muhurlu }).catch(async (hata) => {
      if (!reddedildi(hata)) throw hata
      const olan = await yoksaNull(api.get<KaporaKaydi>(`${adres}/${id}`)).catch(() => null)
      throw olan ? new ApiHatasi(hata.durum, BASKA_BILGIYLE, hata.message, hata.alanlar) : hata
    })
    setKaydedildi(true)
  }
  const kayit = useYeniKayit(kaydet, kaporaAnahtari(isletmeId), { gosterir: true })
  const { id } = kayit

  /** The server says what stands in the cash book, but not how it was paid. */
  const kasa = useKaporaYazma(
    async (odeme: OdemeYolu) => {
      const onceki = denenenYol.current
      if (onceki && onceki !== odeme) {
        const { cash } = await api.get<KaporaKaydi>(yol`/shops/${isletmeId}/kapora/${id}`)
        if (cash?.deposit) throw baskaYolla(onceki, sahip)
      }
      denenenYol.current = odeme
      await kaporaKasaya(api, isletmeId, id, odeme)
    },
    { konu: `kapora ${id}`, is: 'kasaya' },
  )

  const yazma = useKonusuzIs(async (yeni: YeniKapora) => {
    await kayit.mutateAsync(yeni)
    // Where only the money fails, the deposit's own screen says so: the form may be left for that.
    if (yeni.odeme) await kasa.mutateAsync(yeni.odeme)
  })
  return { ...yazma, id, kaydedildi }
}

/** An earlier attempt has taken the deposit, with other figures than the form has by now. */
export const BASKA_BILGIYLE = 'baska_bilgiyle_kayitli'

/** An earlier attempt has posted the money, before another way of paying was chosen. */
const baskaYolla = (odeme: OdemeYolu, sahip: boolean) =>
  new ApiHatasi(
    409,
    BASKA_BILGIYLE,
    `Ayırmanın parası kasaya “${ODEME_ADI[odeme]}” olarak işlenmiş. ${kasaDuzeltmesi(sahip)}`,
  )

export type KaporaKapanisi = 'sold' | 'refunded' | 'kept'

interface Kapanis {
  status: KaporaKapanisi
  /** The sale of a reserved phone. */
  docId?: string
  /** Left out where no money is posted. */
  odeme?: OdemeYolu
}

/** Closes a deposit, and posts what that gives back. Closed it shows at once, whatever becomes of the money. */
export function useKaporaKapat(id: string) {
  const { api, isletmeId } = useKanal()
  const acilir = useHatSifre()
  const onbellek = useQueryClient()
  return useKaporaYazma(
    async ({ odeme, ...kapanis }: Kapanis) => {
      const adres = yol`/shops/${isletmeId}/kapora/${id}/kapat`
      const kapanan = await api.post<KaporaKaydi>(adres, kapanis)
      onbellek.setQueryData<AcilanKapora>(
        ayrintiAnahtari(isletmeId, id, acilir),
        (eski) => eski && { ...eski, ...kapanan },
      )
      if (odeme) await kaporaKasaya(api, isletmeId, id, odeme)
    },
    { konu: `kapora ${id}`, is: 'kapat' },
  )
}

/** Posts what is open of a deposit, which an unanswered try or another phone may have done already. */
export function useKaporayiKasayaIsle(reservationId: string) {
  const { api, isletmeId } = useKanal()
  return useKaporaYazma(
    (method: OdemeYolu) =>
      birKez<unknown>(
        () => api.post(yol`/shops/${isletmeId}/kasa/kapora`, { reservationId, method }),
        async () => {
          const kapora = await api.get<KaporaKaydi>(
            yol`/shops/${isletmeId}/kapora/${reservationId}`,
          )
          return kasayaIslenecek(kapora) ? undefined : kapora
        },
      ),
    { gorunur: true, konu: `kapora ${reservationId}`, is: 'kasaya' },
  )
}
