import { fmtSaat, SITE_ALANI, todayIstanbul } from '@/domain'
import { type CalisanPaket, calisanPaket, guncellemeAcik } from '@/platform/guncelleme'
import { derleme, sistem, yapi } from '@/platform/uygulama'

/** Where the app finds its server unless the build names another. */
const VARSAYILAN_API = `https://api.${SITE_ALANI}`

/** The running bundle, e.g. "yerleşik" or "0f3a9c21 · 05.03 14:07 · deneme". */
export function paketMetni({ kanal, kimlik, olusturma }: CalisanPaket): string {
  const parcalar = kimlik ? [kimlik.slice(0, 8)] : ['yerleşik']
  if (kimlik && olusturma) {
    const zaman = olusturma.getTime()
    const [, ay, gun] = todayIstanbul(zaman).split('-')
    parcalar.push(`${gun}.${ay} ${fmtSaat(zaman)}`)
  }
  if (kanal && kanal !== 'canli') parcalar.push(kanal)
  return parcalar.join(' · ')
}

export const AYAR = {
  apiUrl: (yapi.apiUrl ?? VARSAYILAN_API).replace(/\/$/, ''),
  /** The service that draws the maps' ground. */
  haritaUrl: (yapi.haritaUrl ?? '').replace(/\/$/, ''),
  surum: yapi.surum ?? '0.0.0',
  derleme: derleme ?? '',
  paket: guncellemeAcik ? paketMetni(calisanPaket) : '',
}

/** The version line, e.g. "1.4.0 · derleme 57 (yerleşik)". */
export function surumMetni({
  surum,
  derleme,
  paket,
}: Pick<typeof AYAR, 'surum' | 'derleme' | 'paket'>): string {
  return surum + (derleme && ` · derleme ${derleme}`) + (paket && ` (${paket})`)
}

/** What this phone is called in lists of phones. */
export const TELEFON_ADI = sistem === 'ios' ? 'iPhone' : 'Android'

export const SURUM_METNI = surumMetni(AYAR)
