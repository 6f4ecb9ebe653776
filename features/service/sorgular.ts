import { useQueryClient } from '@tanstack/react-query'
import { useMemo } from 'react'
import { buildAad } from '@/crypto'
import {
  BOS_SERVIS_ICERIGI,
  gecerliUcret,
  gunSonuKisi,
  KAPALI_DURUMLAR,
  ROLE_LABEL,
  SERVIS_ACIK,
  type ServisIcerigi,
  type ServisKaydi,
  type ServisListesi,
  servisAad,
  servisGovdesi,
  servisTakvimEtiketi,
  servisTakvimOzeti,
  suAn,
  tablodan,
  type YeniServis,
} from '@/domain'
import {
  icerikleriAc,
  type Kanal,
  useAcilir,
  useGununIsi,
  useKanal,
  useUyeler,
} from '@/features/records'
import { useIsletme, useIsletmeBaglami, usePermission, yoksaNull, yol } from '@/session'
import { useOkuma } from '@/ui'

// --- Keys

/** Every read of the shop's repairs lies under this key. */
export const servisAnahtari = (isletmeId: string) => ['shop', isletmeId, 'servis'] as const

export const kayitAnahtari = (isletmeId: string, kayitId: string) =>
  [...servisAnahtari(isletmeId), 'kayit', kayitId] as const

/** What the shop has texted to customers. */
export const smsAnahtari = (isletmeId: string) => ['shop', isletmeId, 'sms'] as const

// --- Contents

/** A repair with its content, which is null where it doesn't open on this phone. */
export type AcilanServis = ServisKaydi & { ic: ServisIcerigi | null }

export async function kayitlariAc(
  { anahtarla, isletmeId }: Kanal,
  kayitlar: readonly ServisKaydi[] | Promise<readonly ServisKaydi[]>,
  acilir = true,
): Promise<AcilanServis[]> {
  const acilanlar = await icerikleriAc<ServisIcerigi, ServisKaydi>(
    acilir ? anahtarla : null,
    kayitlar,
    BOS_SERVIS_ICERIGI,
    ({ id }) => buildAad(servisAad(isletmeId, id)),
  )
  return acilanlar.map((kayit) => ({ ...kayit, priceFinalTry: gecerliUcret(kayit, kayit.ic) }))
}

// --- Reads

/** The server gives no more of a list; the newest stand in it. */
export const EN_COK_KAYIT = 500

const LISTELER = { acik: SERVIS_ACIK, kapali: KAPALI_DURUMLAR, tumu: null } as const

export type ServisListeAdi = keyof typeof LISTELER

const listeyiOku = ({ api, isletmeId }: Kanal, ad: ServisListeAdi) => {
  const durumlar = LISTELER[ad]
  const adres = yol`/shops/${isletmeId}/servis?limit=${EN_COK_KAYIT}`
  return api.get<ServisListesi>(durumlar ? `${adres}&durum=${durumlar}` : adres)
}

/** The newest repairs, open or closed or both. */
export function useServisListesi(ad: ServisListeAdi, enabled = true) {
  const kanal = useKanal()
  const { acilir, bilinir } = useAcilir()
  return useOkuma({
    queryKey: [...servisAnahtari(kanal.isletmeId), 'liste', ad, acilir],
    queryFn: () => {
      const kayitlar = listeyiOku(kanal, ad).then(({ tickets }) => tickets)
      return kayitlariAc(kanal, kayitlar, acilir)
    },
    enabled: enabled && bilinir,
  })
}

const KIMLIK = /^[0-9a-f-]{36}$/

/** An id may come from a link, where it could name anything. */
export const kayitKimligiMi = (kimlik: string) => KIMLIK.test(kimlik)

export const useServisKaydi = (kayitId: string, enabled = true) =>
  useOkuma({ ...useKayitSorgusu(kayitId), enabled })

function useKayitSorgusu(kayitId: string) {
  const kanal = useKanal()
  return {
    queryKey: kayitAnahtari(kanal.isletmeId, kayitId),
    queryFn: async () => {
      const kayit = kanal.api.get<ServisKaydi>(yol`/shops/${kanal.isletmeId}/servis/${kayitId}`)
      const [acilan] = await kayitlariAc(kanal, Promise.all([kayit]))
      return acilan as AcilanServis
    },
  }
}

/** Reads a repair as it stands by now, for what is about to be told of it. Its screen shows that as well. */
export function useKayitTazele(kayitId: string) {
  const sorgu = useKayitSorgusu(kayitId)
  const onbellek = useQueryClient()
  return () => onbellek.fetchQuery({ ...sorgu, staleTime: 0 })
}

/**
 * Shows what has just been written to a repair. Reading it again may fail on a bad line, and then the screen
 * would look as if nothing had been saved.
 */
export function useYazilaniGoster(kayitId: string) {
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  return (yazilan: (kayit: AcilanServis) => Partial<AcilanServis>) =>
    onbellek.setQueryData<AcilanServis>(
      kayitAnahtari(id, kayitId),
      (kayit) => kayit && { ...kayit, ...yazilan(kayit) },
    )
}

/** Null when the shop has no such repair. */
export const servisBul = ({ api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>, kayitId: string) =>
  yoksaNull(api.get<ServisKaydi>(yol`/shops/${isletmeId}/servis/${kayitId}`))

/** Who has which phone on the bench. Only the owner is told the members' names. */
export function useServisUyeleri(enabled: boolean) {
  const okuma = useUyeler(enabled)
  const { data } = okuma
  const uyeler = useMemo(() => {
    const etkin = (enabled && data?.members.filter(({ active }) => active)) || []
    return {
      etkin,
      /** Null for who isn't in the shop any more. */
      etiket(uyeId: string): string | null {
        const uye = etkin.find(({ userId }) => userId === uyeId)
        if (!uye || uye.role === 'owner') return uye ? gunSonuKisi(uye) : null
        return `${tablodan(ROLE_LABEL, uye.role, 'Personel')} · ${gunSonuKisi(uye)}`
      },
    }
  }, [enabled, data])
  return { okuma, ...uyeler }
}

/**
 * What is most urgent among the open repairs, as a badge. Where the day's work is counted anyway, its counts
 * tell; else the repairs themselves, whose contents stay closed.
 */
export function useServisTakvimEtiketi() {
  const kanal = useKanal()
  const { ui } = useIsletmeBaglami()
  const izinli = usePermission('service.manage') ?? false
  const acik = (modul: string) => ui?.modules.some(({ id }) => id === modul) ?? false
  const istenir = izinli && acik('service')
  const sayilir = acik('daily')
  const { data: gununIsi } = useGununIsi(istenir && sayilir)
  const { data: liste, dataUpdatedAt } = useOkuma({
    queryKey: [...servisAnahtari(kanal.isletmeId), 'takvim'],
    queryFn: () => listeyiOku(kanal, 'acik'),
    enabled: istenir && !sayilir,
  })
  return useMemo(() => {
    if (!istenir) return null
    if (!sayilir) {
      return liste && servisTakvimEtiketi(servisTakvimOzeti(liste.tickets, suAn(dataUpdatedAt)))
    }
    if (!gununIsi?.service) return null
    const { late: gecikti, today: bugun, outside: dis, waiting: bekliyor } = gununIsi.service
    return servisTakvimEtiketi({ gecikti, bugun, dis, bekliyor })
  }, [istenir, sayilir, gununIsi, liste, dataUpdatedAt])
}

// --- Writes

/**
 * Sent again under its id it stays one repair. It is sealed anew each time, with the key that holds now.
 * `gonderilecek` runs last and may still stop it.
 */
export async function servisAc(
  { api, isletmeId, anahtarla }: Kanal,
  yeni: YeniServis,
  gonderilecek?: () => Promise<void>,
): Promise<ServisKaydi> {
  const aad = buildAad(servisAad(isletmeId, yeni.id))
  const govde = await anahtarla((anahtarlik) =>
    servisGovdesi(yeni, anahtarlik.surum, anahtarlik.muhurle(aad, yeni.icerik)),
  )
  await gonderilecek?.()
  return api.post(yol`/shops/${isletmeId}/servis`, govde)
}
