import { bugun, gunKaydir, ODEME_YOLLARI } from '@/domain'
import {
  belgelerAnahtari,
  type Kanal,
  kasaGununuOku,
  type ParaninGunu,
  useKanal,
  useKasayaIslenir,
} from '@/features/records'
import { useIsletme } from '@/session'
import { useOkuma } from '@/ui'
import { belgeleriOku, type Kagit, type KagitTuru, kagidinHareketi, kagitOku } from '../kagitlar'

/**
 * When the money of an issued paper changed hands. Written in place of a cancelled one, that was with the
 * first paper; undefined while nobody knows. `yerine` is that cancelled one, null where there is none, and left out
 * where that has to be found out.
 */
export function useParaninGunu(
  tur: KagitTuru,
  id: string,
  yerine?: string | null,
): ParaninGunu | undefined {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const sahip = useIsletme().role === 'owner'
  const { data } = useOkuma({
    queryKey: [...belgelerAnahtari(isletmeId), 'para', id, yerine],
    queryFn: async (): Promise<ParaninGunu> => {
      const kagit = await kagitOku(kanal, tur, yerine ?? id)
      const ilki = yerine === null ? kagit : await ilkKagit(kanal, tur, kagit)
      const gun = bugun(ilki.createdAt)
      if (!ilki.cancelledAt) return { gun }
      const { moves } = await kasaGununuOku(api, isletmeId, bugun(ilki.cancelledAt))
      const iade = kagidinHareketi(moves, ilki, 'belge_iade')
      // Money goes back the way it was paid.
      const odeme = ODEME_YOLLARI.find((yol) => yol === iade?.method)
      return { gun, iadeli: iade ? true : sahip ? false : null, odeme }
    },
    enabled: useKasayaIslenir(),
  })
  return data
}

/** Papers that were cancelled are looked through as far back as so many days. */
const ARANAN_GUN = 14

/** The first of the papers that were written one in place of the other. Only the cancelled ones tell of that. */
async function ilkKagit(kanal: Kanal, tur: KagitTuru, kagit: Kagit): Promise<Kagit> {
  const { kind, createdAt: before } = kagit
  const from = gunKaydir(bugun(before), -ARANAN_GUN)
  // A server may know that filter for some lists only.
  const bulunanlar = await belgeleriOku(kanal, { status: 'cancelled', from, before })
  const iptaller = bulunanlar.filter(
    (iptal) =>
      iptal.status === 'cancelled' &&
      iptal.kind === kind &&
      (iptal.deviceCount === null) === (tur === 'belge'),
  )
  const eskiler = await Promise.all(iptaller.map((iptal) => kagitOku(kanal, tur, iptal.id)))
  // The newest come first.
  return eskiler.reduce((ilki, eski) => (eski.replacedBy === ilki.id ? eski : ilki), kagit)
}
