/**
 * This phone's part in a shop's encryption: an X25519 key pair for one user and one shop. The private
 * half lies in the phone's secret store, readable only while the phone is unlocked, and never leaves
 * it. The server keeps the shop's data keys sealed to the public half, and can't open them.
 */
import {
  anahtarAkisi,
  b64,
  createCrypto,
  type Grant,
  hazirla,
  KeyflowError,
  type KeyMap,
  type KeyPair,
  wipe,
  wipeAll,
} from '@/crypto'
import {
  type AnahtarSurumu,
  type CihazListesi,
  jsonOku,
  type KayitliCihaz,
  type Kimlik,
  taninan,
  type VerilenAnahtarlar,
} from '@/domain'
import { sistem } from '@/platform/uygulama'
import { cevapsiz, gizli, type Istemci, TELEFON_ADI, yol } from '@/session'
import { CIHAZ_ON_EKI } from './kilit/kurallar'
import { gecerliSurumler, surumleriOku } from './surum'
import { tekSefer } from './tekSefer'

/** Both keys in Base64. */
type AnahtarCifti = { publicKey: string; privateKey: string }

/** The device key record on the phone. */
type CihazAnahtari = AnahtarCifti & { deviceId: string }

export type YerelCihaz = Pick<CihazAnahtari, 'deviceId' | 'publicKey'>

/** This phone holds no device key for the user and the shop. */
class CihazYok extends Error {
  override readonly name = 'CihazYok'

  constructor() {
    super('cihaz_yok')
  }
}

const kripto = createCrypto()

const kayitAdi = (kullaniciId: string, isletmeId: string) =>
  `${CIHAZ_ON_EKI}${kullaniciId}.${isletmeId}`

async function kaydiOku(kullaniciId: string, isletmeId: string): Promise<CihazAnahtari | null> {
  const metin = await gizli.oku(kayitAdi(kullaniciId, isletmeId), true)
  const kayit = jsonOku(metin ?? '') as CihazAnahtari | null | undefined
  if (!kayit?.deviceId) return null
  await hazirla()
  return ciftMi(kayit) ? kayit : null
}

/** A damaged key opens nothing any more, and counts for none: so the phone can be added again. */
function ciftMi({ publicKey, privateKey }: CihazAnahtari): boolean {
  try {
    const cift = { publicKey: b64.dec(publicKey), privateKey: b64.dec(privateKey) }
    const deneme = kripto.sealTo(cift.publicKey, new Uint8Array(1))
    const acildi = kripto.openSealed(cift.publicKey, cift.privateKey, deneme).length === 1
    wipe(cift.privateKey)
    return acildi
  } catch {
    return false
  }
}

export async function yerelCihaz(
  kullaniciId: string,
  isletmeId: string,
): Promise<YerelCihaz | null> {
  const kayit = await kaydiOku(kullaniciId, isletmeId)
  return kayit && { deviceId: kayit.deviceId, publicKey: kayit.publicKey }
}

/**
 * Enrols this phone under a new key pair, which takes the place of an earlier one. Two runs at once
 * could leave the phone with the key of one device while the shop's keys go to the other.
 */
export function cihazEkle(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
): Promise<YerelCihaz> {
  return tekSefer(kayitAdi(kullaniciId, isletmeId), () => ekle(api, kullaniciId, isletmeId))
}

async function ekle(api: Istemci, kullaniciId: string, isletmeId: string): Promise<YerelCihaz> {
  const cift = await yeniCift(kullaniciId, isletmeId)
  const { publicKey } = cift
  const kaydet = () =>
    api.post<Kimlik>(yol`/shops/${isletmeId}/devices`, {
      publicKey,
      platform: sistem,
      label: TELEFON_ADI,
    })
  // By the same key the server knows a device again, so a lost answer leaves no stray one behind.
  const { id: deviceId } = await kaydet().catch((hata) => {
    if (cevapsiz(hata)) return kaydet()
    throw hata
  })
  const kayit: CihazAnahtari = { deviceId, ...cift }
  await gizli.yaz(kayitAdi(kullaniciId, isletmeId), JSON.stringify(kayit), true)
  await gizli.sil(ciftAdi(kullaniciId, isletmeId), true).catch(() => {})
  return { deviceId, publicKey }
}

/** Of a device that the server may know already, though this phone has no id for it yet. */
const ciftAdi = (kullaniciId: string, isletmeId: string) =>
  `vr.yeniCihaz.${kullaniciId}.${isletmeId}`

/**
 * The key pair to enrol. It is kept before the server hears of it, and until this phone has the device's id:
 * another try brings the same one, and no device is listed whose key is nowhere.
 */
async function yeniCift(kullaniciId: string, isletmeId: string): Promise<AnahtarCifti> {
  const ad = ciftAdi(kullaniciId, isletmeId)
  const [kayitli, eski] = await Promise.all([
    gizli.oku(ad, true).then(ciftiCoz),
    yerelCihaz(kullaniciId, isletmeId),
  ])
  // A pair whose device is already known here was only left behind: it couldn't be deleted.
  if (kayitli && kayitli.publicKey !== eski?.publicKey) return kayitli
  const { publicKey, privateKey } = kripto.deviceKeyPair()
  const yeni = { publicKey: b64.enc(publicKey), privateKey: b64.enc(privateKey) }
  wipe(privateKey)
  await gizli.yaz(ad, JSON.stringify(yeni), true)
  return yeni
}

function ciftiCoz(metin: string | null): AnahtarCifti | null {
  try {
    const { publicKey, privateKey } = JSON.parse(metin ?? '')
    const tam = [publicKey, privateKey].every((anahtar) => b64.dec(anahtar).length === 32)
    return tam ? { publicKey, privateKey } : null
  } catch {
    return null
  }
}

export async function cihazlariOku(api: Istemci, isletmeId: string): Promise<KayitliCihaz[]> {
  return (await api.get<CihazListesi>(yol`/shops/${isletmeId}/devices`)).devices
}

/** This phone's pending device, enrolled anew unless there is one. */
export function bekleyenCihaz(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
): Promise<YerelCihaz> {
  return uygunCihaz(api, kullaniciId, isletmeId, (durum) => durum === 'pending')
}

/** This phone's device, enrolled anew if there is none or it was revoked. */
export function sifirlamaCihazi(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
): Promise<YerelCihaz> {
  return uygunCihaz(
    api,
    kullaniciId,
    isletmeId,
    (durum) => taninan(['approved', 'pending'], durum) !== undefined,
  )
}

async function uygunCihaz(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  uygun: (durum: KayitliCihaz['status']) => boolean,
): Promise<YerelCihaz> {
  const yerel = await yerelCihaz(kullaniciId, isletmeId)
  const kayitli = yerel && benimCihazim(await cihazlariOku(api, isletmeId), yerel.deviceId)
  if (yerel && kayitli && uygun(kayitli.status)) return yerel
  // The old key pair stays until the new one is enrolled: a failed call must not cost it.
  return cihazEkle(api, kullaniciId, isletmeId)
}

export function benimCihazim(
  cihazlar: readonly KayitliCihaz[],
  deviceId: string | undefined,
): KayitliCihaz | undefined {
  return cihazlar.find(({ id, mine }) => id === deviceId && mine)
}

/** The device holds every key in force, and can hand them on. */
export function anahtariTam(cihaz: KayitliCihaz | null | undefined): boolean {
  return cihaz?.status === 'approved' && !cihaz.missingKey
}

/** As the server has it by now. */
export async function buTelefonDurumu(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
): Promise<KayitliCihaz['status'] | undefined> {
  const yerel = await yerelCihaz(kullaniciId, isletmeId)
  const cihazlar = await cihazlariOku(api, isletmeId)
  return benimCihazim(cihazlar, yerel?.deviceId)?.status
}

/** Opens this phone's grants. The caller wipes the keys. */
export async function sdkVeSurumler(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
): Promise<{ sdks: KeyMap; surumler: AnahtarSurumu[] }> {
  const kayit = await kayitOlmali(kullaniciId, isletmeId)
  const [grants, surumler] = await Promise.all([
    verilenler(api, isletmeId, kayit),
    surumleriOku(api, isletmeId),
  ])
  return { sdks: verilenleriAc(kayit, grants), surumler }
}

/** As above, without the versions. With `hepsi` every valid version must be among the keys. */
export async function sdkleriAc(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  hepsi = false,
): Promise<KeyMap> {
  if (!hepsi) {
    const kayit = await kayitOlmali(kullaniciId, isletmeId)
    return verilenleriAc(kayit, await verilenler(api, isletmeId, kayit))
  }
  const { sdks, surumler } = await sdkVeSurumler(api, kullaniciId, isletmeId)
  const eksik = gecerliSurumler(surumler).filter((surum) => !sdks.has(surum))
  if (eksik.length > 0) {
    wipeAll(sdks)
    throw new KeyflowError('missing_versions', eksik)
  }
  return sdks
}

async function kayitOlmali(kullaniciId: string, isletmeId: string): Promise<CihazAnahtari> {
  const kayit = await kaydiOku(kullaniciId, isletmeId)
  if (!kayit) throw new CihazYok()
  return kayit
}

async function verilenler(
  api: Istemci,
  isletmeId: string,
  { deviceId }: CihazAnahtari,
): Promise<Grant[]> {
  const adres = yol`/shops/${isletmeId}/devices/${deviceId}/grants`
  return (await api.get<VerilenAnahtarlar>(adres)).grants
}

function verilenleriAc(kayit: CihazAnahtari, grants: readonly Grant[]): KeyMap {
  const cift: KeyPair = {
    publicKey: b64.dec(kayit.publicKey),
    privateKey: b64.dec(kayit.privateKey),
  }
  try {
    return anahtarAkisi.openGrants(cift, grants)
  } finally {
    wipe(cift.privateKey)
  }
}
