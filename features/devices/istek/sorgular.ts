import { useMemo } from 'react'
import { buildAad } from '@/crypto'
import {
  BOS_KISI_ICERIGI,
  bugun,
  deviceLabel,
  type EslesenCihaz,
  eslesmeleriBul,
  type IstekEslesmesi,
  type IstekKaydi,
  istekAad,
  type KisiIcerigi,
  type StokKaydi,
} from '@/domain'
import {
  icerikleriAc,
  useAcilir,
  useEtkinKaporalar,
  useHatSifre,
  useKanal,
} from '@/features/records'
import { useIsletme, useIsletmeBaglami, useOturum, usePermission, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { useStokCihazlari } from '../useStokCihazlari'

/** Every read of customers' requests lies under this key. */
export const istekAnahtari = (isletmeId: string) => ['shop', isletmeId, 'wanted'] as const

/** A request with its customer, who is null where that doesn't open on this phone. */
export type AcilanIstek = IstekKaydi & { ic: KisiIcerigi<string> | null }

export type AcilanEslesme = IstekEslesmesi<AcilanIstek>

const LISTELER = { open: '?durum=open', closed: '?durum=closed', hepsi: '' } as const

type IstekListesi = keyof typeof LISTELER

export function useIstekler(liste: IstekListesi, enabled = true) {
  const { api, isletmeId, anahtarla } = useKanal()
  const { acilir, bilinir } = useAcilir()
  return useOkuma({
    queryKey: [...istekAnahtari(isletmeId), 'liste', liste, acilir],
    queryFn: async (): Promise<AcilanIstek[]> => {
      const adres = yol`/shops/${isletmeId}/istek`
      return icerikleriAc<KisiIcerigi<string>, IstekKaydi>(
        acilir ? anahtarla : null,
        api.get<IstekKaydi[]>(`${adres}${LISTELER[liste]}`),
        { ...BOS_KISI_ICERIGI, telefon: '' },
        ({ id }) => buildAad(istekAad(isletmeId, id)),
      )
    },
    enabled: enabled && bilinir,
  })
}

/** The open ones, and whether this member has anything to do with them. */
export function useAcikIstekler(enabled = true): {
  acik: boolean
  istekler: readonly AcilanIstek[]
} {
  const { ui } = useIsletmeBaglami()
  const izinli = usePermission('wanted.use') ?? false
  const acik = izinli && (ui?.menu.some(({ moduleId }) => moduleId === 'wanted') ?? false)
  const { data } = useIstekler('open', acik && enabled)
  return { acik, istekler: (acik && data) || HIC }
}

const HIC: readonly never[] = []

/** None that a deposit keeps for another customer. */
const eslesenCihazlar = (
  stok: readonly StokKaydi[],
  ayrilanlar: ReadonlyMap<string, unknown>,
): EslesenCihaz[] =>
  stok.flatMap(({ s: { id, priceTry }, c }) => {
    if (!c || ayrilanlar.has(id)) return []
    const { brand: marka, model, storageGb } = c
    return { id, etiket: deviceLabel(c), marka, model, storageGb, alisTry: priceTry }
  })

/** The phones on hand that a customer may be told of, as far as this phone may know what they are. */
export function useEslesenCihazlar(enabled: boolean): readonly EslesenCihaz[] {
  const sifreAcik = useHatSifre()
  const { data } = useStokCihazlari(enabled && sifreAcik)
  const { cihaz: ayrilanlar } = useEtkinKaporalar()
  return useMemo(
    () => (data && sifreAcik ? eslesenCihazlar(data, ayrilanlar) : HIC),
    [data, sifreAcik, ayrilanlar],
  )
}

/** How many phones on hand fit each request, by its id; a request that none fits has no entry. */
export function useUyanSayilari(
  istekler: readonly IstekKaydi[] | undefined,
): ReadonlyMap<string, number> {
  const cihazlar = useEslesenCihazlar(Boolean(istekler?.length))
  return useMemo(() => {
    const sayilar = new Map<string, number>()
    if (!istekler?.length) return sayilar
    for (const eslesmeler of eslesmeleriBul(istekler, cihazlar, bugun()).values()) {
      for (const { istek } of eslesmeler) sayilar.set(istek.id, (sayilar.get(istek.id) ?? 0) + 1)
    }
    return sayilar
  }, [istekler, cihazlar])
}

/** Which customers wait for phones that the shop has just bought, by their IMEIs. */
export function useBekleyenMusteriler(imeiler: readonly string[]): readonly AcilanEslesme[] {
  const { istekler } = useAcikIstekler(imeiler.length > 0)
  const sifreAcik = useHatSifre()
  const { data } = useStokCihazlari(istekler.length > 0 && sifreAcik)
  const { cihaz: ayrilanlar } = useEtkinKaporalar()
  return useMemo(() => {
    const alinanlar = (data ?? HIC).filter(({ c }) => c && imeiler.includes(c.imei1))
    return [
      ...eslesmeleriBul(istekler, eslesenCihazlar(alinanlar, ayrilanlar), bugun()).values(),
    ].flat()
  }, [istekler, data, imeiler, ayrilanlar])
}

/** With the phone that met the wish, where there is one. */
interface IstekKapanisi {
  status: 'found' | 'canceled'
  deviceId?: string
}

export function useIstekKapat(istekId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (kapanis: IstekKapanisi) => api.post(yol`/shops/${id}/istek/${istekId}/kapat`, kapanis),
    istekAnahtari(id),
    { gorunur: true, konu: istekId, is: 'kapat' },
  )
}
