/**
 * Tells the server where this installation came from and that it is in use. All of it is silent: a
 * report that fails is sent again on a later occasion, and the user never hears of it.
 */
import { yeniKimlik } from '@/crypto'
import {
  type BulunanKaynak,
  baglantiKaynagi,
  davetKodu,
  type Kaynak,
  referrerKaynagi,
  todayIstanbul,
} from '@/domain'
import { kurulumKaynagi } from '@/platform/kurulumKaynagi'
import { sistem, yerelSurum } from '@/platform/uygulama'
import { type Istemci, tercih } from '@/session'

type Yol = 'soru' | 'baglanti' | 'magaza'

async function kurulumKimligi(): Promise<string> {
  const kayitli = await tercih.oku('kurulumKimligi')
  if (kayitli) return kayitli
  const yeni = yeniKimlik()
  await tercih.yaz('kurulumKimligi', yeni)
  return yeni
}

function olcumAdimlari(durum: {
  bugun: string
  sonGun: string | null
  kullaniciId: string | null
  bagliKullanici: string | null
}): { acilis: boolean; bagla: boolean } {
  return {
    acilis: durum.sonGun !== durum.bugun,
    bagla: durum.kullaniciId !== null && durum.kullaniciId !== durum.bagliKullanici,
  }
}

async function olc(api: Istemci, kullaniciId: string | null): Promise<void> {
  const installId = await kurulumKimligi()
  const [sonGun, bagliKullanici] = await Promise.all([
    tercih.oku('kaynakGunu'),
    tercih.oku('kaynakBagi'),
  ])
  const bugun = todayIstanbul()
  const { acilis, bagla } = olcumAdimlari({ bugun, sonGun, kullaniciId, bagliKullanici })
  if (acilis) {
    const appVersion = yerelSurum ?? '0'
    await api.acik('POST', '/kaynak/acilis', { installId, platform: sistem, appVersion })
    await tercih.yaz('kaynakGunu', bugun)
  }
  if (bagla) {
    await api.post('/me/kaynak/bagla', { installId })
    await tercih.yaz('kaynakBagi', kullaniciId)
  }
}

let suren: Promise<void> | null = null

/** One measurement at a time: whoever asks for another one meanwhile waits for the running one. */
export function olcumYap(api: Istemci, kullaniciId: string | null): Promise<void> {
  suren ??= olc(api, kullaniciId)
    .catch(() => {})
    .finally(() => {
      suren = null
    })
  return suren
}

/** Whether the installation's source is settled, be it named or passed over. */
export async function kaynakSoruldu(): Promise<boolean> {
  return (await tercih.oku('kaynakSecimi').catch(() => null)) === '1'
}

export async function kaynakAtlandi(): Promise<void> {
  await tercih.yaz('kaynakSecimi', '1').catch(() => {})
}

/** Reports the source. The first one that the server takes is final for this installation. */
export async function kaynakBildir(
  api: Istemci,
  source: Kaynak,
  kod: string | null,
  via: Yol,
): Promise<void> {
  if (await kaynakSoruldu()) return
  // The server must know the installation before its source.
  await olcumYap(api, null)
  try {
    const installId = await kurulumKimligi()
    await api.acik('POST', '/kaynak/secim', { installId, source, inviteCode: davetKodu(kod), via })
    await tercih.yaz('kaynakSecimi', '1')
  } catch {
    // Another link, or the question in the intro, reports it later.
  }
}

async function bulunaniBildir(api: Istemci, bulunan: BulunanKaynak | null, via: Yol) {
  if (bulunan) await kaynakBildir(api, bulunan.kaynak, bulunan.davetKodu, via)
}

export function baglantidanKaynak(api: Istemci, adres: string | null): Promise<void> {
  return bulunaniBildir(api, baglantiKaynagi(adres), 'baglanti')
}

/** The store tells its referrer once per installation, whatever becomes of the report. */
export async function magazadanKaynak(api: Istemci): Promise<void> {
  if ((await tercih.oku('kaynakMagaza').catch(() => null)) === '1') return
  const referrer = await kurulumKaynagi().catch(() => null)
  await tercih.yaz('kaynakMagaza', '1').catch(() => {})
  await bulunaniBildir(api, referrerKaynagi(referrer), 'magaza')
}
