import { HAZIR_BEKLEME_GUNU } from '../ana/bugunOzeti'
import { todayIstanbul } from '../temel/bicim'
import type { DurumTonu } from '../temel/etiket'
import { gunFarki } from '../temel/gun'
import type { Zaman } from '../temel/istanbul'
import { servisAcik } from './durum'
import type { ServisKaydi } from './kayit'

// Which open repairs need the shop's attention today. Days are those of the calendar in Istanbul.

/** Late, due today, not back from another workshop, or ready and not collected. */
type ServisTakvimTuru = 'gecikti' | 'bugun' | 'dis' | 'bekliyor'

interface ServisTakvimKaydi {
  tur: ServisTakvimTuru
  /** For how many days. */
  gun: number
}

type ServisTakvimSayilari = Record<ServisTakvimTuru, number>

export type TakvimeGiren = Pick<ServisKaydi, 'status' | 'promisedAt' | 'updatedAt' | 'outsideDueAt'>

/** Null when the repair needs nothing today. */
export function servisTakvimi(kayit: TakvimeGiren, simdi: Zaman): ServisTakvimKaydi | null {
  const { status, promisedAt, updatedAt, outsideDueAt } = kayit
  if (!servisAcik(status)) return null
  // NaN for a date that is missing or can't be read: every comparison with it is false.
  const gecen = (zaman: string | null) =>
    zaman ? gunFarki(todayIstanbul(zaman), todayIstanbul(simdi)) : Number.NaN

  if (status === 'hazir') {
    const gun = gecen(updatedAt)
    return gun >= HAZIR_BEKLEME_GUNU ? { tur: 'bekliyor', gun } : null
  }
  const gecikme = gecen(promisedAt)
  if (gecikme >= 0) return { tur: gecikme ? 'gecikti' : 'bugun', gun: gecikme }
  const gun = status === 'dis_serviste' ? gecen(outsideDueAt) : 0
  return gun > 0 ? { tur: 'dis', gun } : null
}

export function servisTakvimOzeti(
  kayitlar: readonly TakvimeGiren[],
  simdi: Zaman,
): ServisTakvimSayilari {
  const sayilar: ServisTakvimSayilari = { gecikti: 0, bugun: 0, dis: 0, bekliyor: 0 }
  for (const kayit of kayitlar) {
    const takvim = servisTakvimi(kayit, simdi)
    if (takvim) sayilar[takvim.tur]++
  }
  return sayilar
}

interface TakvimRozeti {
  metin: string
  ton: DurumTonu
}

/** The badge of one repair. */
export function servisTakvimRozeti({ tur, gun }: ServisTakvimKaydi): TakvimRozeti {
  const rozetler: Record<ServisTakvimTuru, TakvimRozeti> = {
    gecikti: { metin: `${gun} gün gecikti`, ton: 'danger' },
    bugun: { metin: 'Bugün teslim', ton: 'warning' },
    dis: { metin: `Dış servisten ${gun} gün gecikti`, ton: 'danger' },
    bekliyor: { metin: `${gun} gündür hazır`, ton: 'neutral' },
  }
  return rozetler[tur]
}

/** One badge for the whole shop, with what is most urgent. */
export function servisTakvimEtiketi({
  gecikti,
  bugun,
  dis,
  bekliyor,
}: ServisTakvimSayilari): TakvimRozeti | null {
  if (gecikti) return { metin: `${gecikti} gecikti`, ton: 'danger' }
  if (bugun) return { metin: `${bugun} bugün`, ton: 'warning' }
  if (dis) return { metin: `${dis} dış serviste`, ton: 'danger' }
  return bekliyor ? { metin: `${bekliyor} hazır`, ton: 'neutral' } : null
}

/** "2 kayıt gecikti, 1 kayıt bugün teslim"; null when nothing needs attention. */
export function servisTakvimCumlesi(sayilar: ServisTakvimSayilari): string | null {
  const parcalar = [
    [sayilar.gecikti, 'kayıt gecikti'],
    [sayilar.bugun, 'kayıt bugün teslim'],
    [sayilar.dis, 'cihaz dış servisten dönmedi'],
    [sayilar.bekliyor, `cihaz ${HAZIR_BEKLEME_GUNU}+ gündür hazır, alınmadı`],
  ] as const
  const yazilanlar = parcalar.flatMap(([sayi, olan]) => (sayi ? `${sayi} ${olan}` : []))
  return yazilanlar.join(', ') || null
}
