import { randomInt, randomUUID } from 'node:crypto'
import type { RegisterShopBody, UpdateShopBody } from '@/contract'
import type { Dogrulama, IsletmeGorunumu } from '@/domain'
import { type AlanHatasi, alanHatasi, SunucuHatasi } from '../hata'
import { MODULLER } from '../moduller'
import { onaylariYaz, sahipOnaylariTamOlmali } from '../sozlesme'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'

export const ISLETME_SEMASI = `
  CREATE TABLE shops (
    id TEXT PRIMARY KEY, name TEXT NOT NULL, legalName TEXT, taxNo TEXT NOT NULL, taxOffice TEXT,
    city TEXT NOT NULL, district TEXT, address TEXT, phone TEXT, kind TEXT NOT NULL,
    operators TEXT NOT NULL, activities TEXT NOT NULL, mainActivity TEXT, referralCode TEXT,
    inviteCode TEXT NOT NULL UNIQUE,
    verification TEXT NOT NULL DEFAULT 'pending', reviewNote TEXT,
    encryptionReady INTEGER NOT NULL DEFAULT 0, recoveryNextCheckAt TEXT,
    demo INTEGER NOT NULL DEFAULT 0, idPhotoEnabled INTEGER NOT NULL DEFAULT 0,
    createdAt TEXT NOT NULL, lastRecordAt INTEGER NOT NULL DEFAULT 0);
  CREATE TABLE shop_files (
    shopId TEXT NOT NULL REFERENCES shops (id), kind TEXT NOT NULL, type TEXT NOT NULL,
    bytes BLOB NOT NULL, PRIMARY KEY (shopId, kind));
  CREATE TABLE shop_modules (
    shopId TEXT NOT NULL REFERENCES shops (id), moduleId TEXT NOT NULL,
    PRIMARY KEY (shopId, moduleId));
`

interface IsletmeSatiri {
  id: string
  name: string
  legalName: string | null
  taxNo: string
  taxOffice: string | null
  city: string
  district: string | null
  address: string | null
  phone: string | null
  kind: 'varnocu' | 'operator'
  operators: string
  activities: string
  mainActivity: string | null
  verification: Dogrulama
  reviewNote: string | null
  encryptionReady: number
  recoveryNextCheckAt: string | null
  demo: number
  idPhotoEnabled: number
  inviteCode: string
}

export function isletmeOku(db: Veritabani, id: string) {
  const satir = db.tek<IsletmeSatiri>('SELECT * FROM shops WHERE id = ?', id)
  if (!satir) throw new Error(`No such shop: ${id}`)
  return {
    ...satir,
    operators: JSON.parse(satir.operators) as string[],
    activities: JSON.parse(satir.activities) as string[],
  }
}

/** The shop's full record, as its members see it. */
export function isletmeGorunumu(db: Veritabani, id: string): IsletmeGorunumu {
  const isletme = isletmeOku(db, id)
  const dosyalar = db.hepsi<{ kind: string }>('SELECT kind FROM shop_files WHERE shopId = ?', id)
  const dosyaVar = (tur: IsletmeDosyasi) => dosyalar.some(({ kind }) => kind === tur)
  return {
    id,
    name: isletme.name,
    legalName: isletme.legalName,
    taxNo: isletme.taxNo,
    taxOffice: isletme.taxOffice,
    city: isletme.city,
    district: isletme.district,
    address: isletme.address,
    phone: isletme.phone,
    operators: isletme.operators,
    activities: isletme.activities,
    mainActivity: isletme.mainActivity,
    verification: isletme.verification,
    reviewNote: isletme.reviewNote,
    hasTaxDocument: dosyaVar('levha'),
    encryptionReady: Boolean(isletme.encryptionReady),
    demo: Boolean(isletme.demo),
    idPhotoEnabled: Boolean(isletme.idPhotoEnabled),
    hasLogo: dosyaVar('logo'),
    recoveryNextCheckAt: isletme.recoveryNextCheckAt,
  }
}

/**
 * Registers a shop for its owner. The very same form, sent again, gives the shop already made. A further
 * branch under the same tax number differs in some field, and is a shop of its own.
 */
export function isletmeKaydet(
  db: Veritabani,
  sahipId: string,
  { acceptances, ...bilgi }: RegisterShopBody,
  simdi: number,
): string {
  const satir = sutunlar({ ...bilgi, ...isTuru(bilgi) })
  const id = kayitliIsletme(db, sahipId, satir) ?? isletmeAc(db, sahipId, satir, simdi)
  onaylariYaz(db, { userId: sahipId, items: acceptances, shopId: id }, simdi)
  sahipOnaylariTamOlmali(db, sahipId)
  return id
}

const KAYIT_SUTUNLARI = [
  'name',
  'legalName',
  'taxNo',
  'taxOffice',
  'city',
  'district',
  'address',
  'phone',
  'kind',
  'operators',
  'activities',
  'mainActivity',
  'referralCode',
] as const satisfies readonly (keyof RegisterShopBody)[]

type KayitSatiri = ReturnType<typeof sutunlar>

function kayitliIsletme(db: Veritabani, sahipId: string, satir: KayitSatiri): string | undefined {
  const ayni = KAYIT_SUTUNLARI.map((sutun) => `s.${sutun} IS ?`).join(' AND ')
  return db.tek<{ id: string }>(
    `SELECT s.id FROM shops s JOIN members m ON m.shopId = s.id
     WHERE m.userId = ? AND m.role = 'owner' AND ${ayni}`,
    sahipId,
    ...KAYIT_SUTUNLARI.map((sutun) => satir[sutun]),
  )?.id
}

function isletmeAc(db: Veritabani, sahipId: string, satir: KayitSatiri, simdi: number): string {
  const id = randomUUID()
  const createdAt = iso(simdi)
  db.ekle('shops', { id, ...satir, inviteCode: yeniDavetKodu(db), createdAt })
  db.ekle('members', { shopId: id, userId: sahipId, role: 'owner', canReport: true, createdAt })
  for (const modul of MODULLER.filter(({ temel }) => temel)) {
    db.ekle('shop_modules', { shopId: id, moduleId: modul.id })
  }
  return id
}

const DAVET_HARFLERI = '23456789ABCDEFGHJKLMNPQRSTUVWXYZ'

/** The code that customers name when the shop recommended the app to them. */
function yeniDavetKodu(db: Veritabani): string {
  const kod = Array.from({ length: 6 }, () => DAVET_HARFLERI[randomInt(32)]).join('')
  return db.tek('SELECT 1 FROM shops WHERE inviteCode = ?', kod) ? yeniDavetKodu(db) : kod
}

/** What a review has checked no longer changes by itself. */
const ONAYLANAN = ['legalName', 'taxNo', 'taxOffice', 'city'] as const

export function isletmeDegistir(db: Veritabani, id: string, degisen: UpdateShopBody): void {
  const isletme = isletmeOku(db, id)
  if (isletme.verification === 'verified') {
    const alanlar: AlanHatasi[] = ONAYLANAN.filter(
      (alan) => (degisen[alan] ?? isletme[alan] ?? '') !== (isletme[alan] ?? ''),
    ).map((path) => ({ path, message: 'Onaylı işletmede değişmez.' }))
    if (alanlar.length > 0) {
      throw new SunucuHatasi(
        400,
        'onayli_bilgi',
        'Onaylı bilgiler değişmez. Değişiklik için destekle iletişime geçin.',
        alanlar,
      )
    }
  }
  const yeni = sutunlar({ ...degisen, ...isTuru({ ...isletme, ...degisen }) })
  const atamalar = Object.keys(yeni).map((sutun) => `${sutun} = ?`)
  db.yaz(`UPDATE shops SET ${atamalar.join(', ')} WHERE id = ?`, ...Object.values(yeni), id)
}

/** The main activity is one of the activities, and a dealer names its operators. */
function isTuru(bilgi: {
  kind: string
  operators: string[]
  activities: string[]
  mainActivity?: string | null
}) {
  if (bilgi.kind === 'operator' && bilgi.operators.length === 0) {
    throw alanHatasi('operators', 'Bayisi olduğunuz operatörleri seçin.')
  }
  const ana = bilgi.mainActivity ? [bilgi.mainActivity] : []
  return { activities: [...new Set([...ana, ...bilgi.activities])] }
}

/** Lists are kept as JSON, and an emptied text as none. */
const sutunlar = (bilgi: Record<string, string | string[] | undefined>) =>
  Object.fromEntries(
    Object.entries(bilgi)
      .filter(([, deger]) => deger !== undefined)
      .map(([sutun, deger]) => [
        sutun,
        Array.isArray(deger) ? JSON.stringify(deger) : deger || null,
      ]),
  )

type IsletmeDosyasi = 'levha' | 'logo'

export function dosyaYaz(
  db: Veritabani,
  shopId: string,
  kind: IsletmeDosyasi,
  bytes: Uint8Array,
  type: string,
): void {
  dosyaSil(db, shopId, kind)
  db.ekle('shop_files', { shopId, kind, type, bytes })
}

export function dosyaSil(db: Veritabani, shopId: string, kind: IsletmeDosyasi): void {
  db.yaz('DELETE FROM shop_files WHERE shopId = ? AND kind = ?', shopId, kind)
}
