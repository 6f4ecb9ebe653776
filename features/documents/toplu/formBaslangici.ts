import { yeniKimlik } from '@/crypto'
import {
  bosToplu,
  type IslemYonu,
  resimleriBirlestir,
  type TopluAdim,
  type TopluTaslak,
  type TradeBatch,
  topluTamamla,
} from '@/domain'
import type { Kanal } from '@/features/records'
import { tazeTaslak } from '../adimlar'
import { type EskiKayit, eskiGirdi, type FormKaydi, formuOku, oncekiniBul } from '../kesim'
import { type KesilenToplu, type TopluKesici, topluKesici } from './topluKesici'

interface TopluTaslagi {
  /** The batch's own id, however often it is sent. */
  batchId: string
  toplu: TopluTaslak
  /** The cancelled batch in whose place this one comes. */
  yerine?: Pick<TradeBatch, 'id' | 'docNo'>
}

/** What a batch's form begins with. */
export interface TopluBaslangici extends TopluTaslagi {
  kesici: TopluKesici
  /** What this phone has kept of it. */
  eskiKayit?: EskiKayit
  bilinenler?: Pick<FormKaydi, 'surumler' | 'personelAdi'>
  adim?: TopluAdim
  /** The batch, where an earlier attempt has made it after all. */
  kesilen?: KesilenToplu
}

export function yeniToplu(
  tur: IslemYonu,
  { toplu = bosToplu(tur), yerine }: Partial<TopluTaslagi> = {},
): TopluBaslangici {
  const batchId = yeniKimlik()
  return { batchId, toplu, yerine, kesici: topluKesici(batchId, yerine?.id) }
}

export interface TopluKaydi extends FormKaydi, TopluTaslagi {
  gonderildi: boolean
  adim?: TopluAdim
}

export const topluTaslaklari = ({ ortak, satirlar }: TopluTaslak) => [
  ortak,
  ...satirlar.map(({ t }) => t),
]

export const topluFormu = (tur: IslemYonu) => `batch_${tur}` as const

/** Goes on with a batch that this phone has kept. Null when there is none. */
export async function kayittanToplu(
  kanal: Kanal,
  tur: IslemYonu,
  id: string,
): Promise<TopluBaslangici | null> {
  const kayit = await formuOku<TopluKaydi>(kanal, id, topluFormu(tur))
  if (!kayit) return null
  const {
    batchId,
    toplu: eski,
    yerine,
    gonderildi,
    adim,
    ...bilinenler
  } = resimleriBirlestir(kayit.veri, kayit.dosyalar)
  const toplu = topluTamamla(eski, tur)
  const kesici = topluKesici(batchId, yerine?.id, gonderildi)
  return {
    batchId,
    toplu: { ...toplu, ortak: tazeTaslak(toplu.ortak, adim === 'kisi') },
    yerine,
    kesici,
    bilinenler,
    adim: adim ?? 'imza',
    eskiKayit: { id, listede: !kayit.yarim },
    kesilen: await oncekiniBul(kesici.bul(kanal, { toplu, ...eskiGirdi(bilinenler) })),
  }
}
