/**
 * A new key for the records to come, which only the devices approved today get. After a recovery it is
 * owed: the lost phones still hold the key in force. So it is sealed before the recovery is sent, and
 * kept until the server has it: this phone brings it to its end without the words, also after a
 * restart. What is kept are sealed keys, which nobody else can open.
 */
import { anahtarAkisi } from '@/crypto'
import { jsonOku, type KurtarmaAnahtari, kayitMi } from '@/domain'
import { cevapsiz, gizli, type Istemci, yol } from '@/session'
import { cihazlariOku } from './cihaz'
import { kesinGonder } from './kesinGonder'
import { kurtarmaAnahtarlari } from './surum'

export type Dondurme = ReturnType<typeof anahtarAkisi.rotate>

/** Seals a new key for the devices that are approved now. */
export async function dondurmeHazirla(
  api: Istemci,
  isletmeId: string,
  deviceId: string,
  kelimeler: readonly string[],
): Promise<Dondurme> {
  const [anahtarlar, cihazlar] = await Promise.all([
    kurtarmaAnahtarlari(api, isletmeId),
    cihazlariOku(api, isletmeId),
  ])
  const yetkililer = cihazlar.filter(({ status }) => status === 'approved')
  return anahtarAkisi.rotate(isletmeId, kelimeler, anahtarlar, yetkililer, deviceId)
}

export async function dondurmeGonder(
  api: Istemci,
  isletmeId: string,
  dondurme: Dondurme,
  yeniden?: boolean,
): Promise<void> {
  await kesinGonder(
    () => api.post(yol`/shops/${isletmeId}/keys/rotate`, dondurme),
    async () =>
      (await kurtarmaAnahtarlari(api, isletmeId)).some(
        ({ recoveryWrapped }) => recoveryWrapped === dondurme.recoveryWrapped,
      ),
    yeniden,
  )
}

const borcAdi = (kullaniciId: string, isletmeId: string) =>
  `vr.dondurme.${kullaniciId}.${isletmeId}`

/**
 * With the phones that the recovery shuts out: while one of them is approved, it hasn't taken place. Notes of older
 * versions don't name them.
 */
type Borc = Dondurme & { kalkacaklar?: readonly string[] }
type BozukBorc = Pick<Dondurme, 'newVersion'> & { grants?: undefined }

export function borcYaz(
  kullaniciId: string,
  isletmeId: string,
  dondurme: Dondurme,
  kalkacaklar: readonly string[] = [],
): Promise<void> {
  const borc: Borc = { ...dondurme, kalkacaklar }
  return gizli.yaz(borcAdi(kullaniciId, isletmeId), JSON.stringify(borc))
}

/** Of a damaged note only the version that is owed counts; null when it doesn't even tell that. */
function borcuCoz(kayit: string): Borc | BozukBorc | null {
  const borc = jsonOku(kayit)
  if (!kayitMi(borc) || typeof borc.newVersion !== 'number') return null
  const { newVersion, recoveryWrapped, recoverySalt, grants, kalkacaklar } = borc
  if (!recoveryWrapped || !recoverySalt || !Array.isArray(grants)) return { newVersion }
  return { ...(borc as Dondurme), ...(Array.isArray(kalkacaklar) && { kalkacaklar }) }
}

const sonSurum = (anahtarlar: readonly KurtarmaAnahtari[]) =>
  Math.max(0, ...anahtarlar.map(({ keyVersion }) => keyVersion))

let sira: Promise<unknown> = Promise.resolve()

/** Work on what is owed, one after the other: each has to see what the one before it has reached. */
export function borcSirasi<Sonuc>(is: () => Promise<Sonuc>): Promise<Sonuc> {
  const sonuc = sira.then(is)
  sira = sonuc.catch(() => {})
  return sonuc
}

/** "ifadeGerek": what was sealed no longer fits, or is damaged, and only the owner's words can make another key. */
export type BorcSonucu = 'yok' | 'odendi' | 'ifadeGerek'

/** Sends the key that is owed; inside `borcSirasi`. */
export async function borcuOde(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
): Promise<BorcSonucu> {
  const ad = borcAdi(kullaniciId, isletmeId)
  const kayit = await gizli.oku(ad)
  if (!kayit) return 'yok'
  const [anahtarlar, cihazlar] = await Promise.all([
    kurtarmaAnahtarlari(api, isletmeId),
    cihazlariOku(api, isletmeId),
  ])
  const borc: Borc | BozukBorc = borcuCoz(kayit) ?? { newVersion: sonSurum(anahtarlar) + 1 }
  if (!anahtarlar.some(({ keyVersion }) => keyVersion >= borc.newVersion)) {
    if (!borc.grants) {
      // From the next new key on nothing is owed any more, whoever makes it.
      await gizli.yaz(ad, JSON.stringify(borc))
      return 'ifadeGerek'
    }
    const { kalkacaklar, ...dondurme } = borc
    const alanlar = new Set(dondurme.grants.map(({ deviceId }) => deviceId))
    const yetkililer = cihazlar.filter(({ status }) => status === 'approved')
    const oldu = kalkacaklar
      ? !yetkililer.some(({ id }) => kalkacaklar.includes(id))
      : cihazlar.some(({ status }) => status === 'revoked')
    if (!oldu) return 'yok'
    const ayniCihazlar =
      yetkililer.length === alanlar.size && yetkililer.every(({ id }) => alanlar.has(id))
    const ayniIfade = anahtarlar.some(
      ({ active, recoverySalt }) => active && recoverySalt === dondurme.recoverySalt,
    )
    if (!ayniCihazlar || !ayniIfade) return 'ifadeGerek'
    try {
      await dondurmeGonder(api, isletmeId, dondurme)
    } catch (hata) {
      if (cevapsiz(hata)) throw hata
      return 'ifadeGerek'
    }
  }
  // A note that stays is only found paid once more.
  await gizli.sil(ad).catch(() => {})
  return 'odendi'
}
