import {
  bosTaslak,
  bugun,
  imzalanan,
  musterisiyle,
  resimleriBirlestir,
  type TakasAdimi,
  type Taslak,
  taslakTamamla,
} from '@/domain'
import type { Kanal } from '@/features/records'
import { tazeTaslak } from '../adimlar'
import { type EskiKayit, eskiGirdi, type FormKaydi, formuOku, oncekiniBul } from '../kesim'
import { type KesilenTakas, type TakasKesici, takasKesici } from './takasKesici'

interface TakasTaslagi {
  /** The phone that the customer gives, and all that concerns the customer. */
  alim: Taslak
  satis: Taslak
}

/** What a trade-in's form begins with. */
export interface TakasBaslangici extends TakasTaslagi {
  kesici: TakasKesici
  /** What this phone has kept of it. */
  eskiKayit?: EskiKayit
  bilinenler?: Pick<FormKaydi, 'surumler' | 'personelAdi'>
  adim?: TakasAdimi['id']
  /** What its signature was put under. */
  imzalanan?: string | null
  /** The trade-in, where an earlier attempt has made it after all. */
  kesilen?: KesilenTakas
}

export const yeniTakas = (): TakasBaslangici => ({
  alim: bosTaslak('purchase'),
  satis: bosTaslak('sale'),
  kesici: takasKesici(),
})

interface TakasKaydi extends FormKaydi, TakasTaslagi {
  adim?: TakasAdimi['id']
}

/** Goes on with a trade-in that this phone has kept. Null when there is none. */
export async function kayittanTakas(kanal: Kanal, id: string): Promise<TakasBaslangici | null> {
  const kayit = await formuOku<TakasKaydi>(kanal, id, 'swap')
  if (!kayit) return null
  const { denemeler, adim, ...okunan } = resimleriBirlestir(kayit.veri, kayit.dosyalar)
  const { alim: eskiAlim, satis: eskiSatis, ...bilinenler } = okunan
  const alim = taslakTamamla(eskiAlim, 'purchase')
  const satis = taslakTamamla(eskiSatis, 'sale')
  const kesici = takasKesici(denemeler)
  const kisideKaldi = adim === 'ortak-kisi'
  return {
    alim: tazeTaslak(alim, kisideKaldi),
    satis: tazeTaslak(satis, kisideKaldi),
    kesici,
    bilinenler,
    imzalanan:
      imzalanan([alim, musterisiyle(alim, satis)], bugun()) ?? bilinenler.imzalanan ?? null,
    adim: adim ?? 'ortak-imza',
    eskiKayit: { id, listede: !kayit.yarim },
    kesilen: await oncekiniBul(kesici.bul(kanal, { alim, satis, ...eskiGirdi(bilinenler) })),
  }
}
