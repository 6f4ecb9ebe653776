import { z } from 'zod'
import { type AgNabzi, katla, type NetworkReport } from '@/domain'
import { isletmeOku } from '../isletme'
import type { Veritabani } from '../veritabani'
import { GUN, iso } from '../zaman'

/** What the shops of the network see of one another. */

export const AgSorgusu = z.object({
  brand: z.string().max(40).default(''),
  city: z.string().max(40).default(''),
})

type OkunanKayip = Omit<NetworkReport, 'evidenceBacked'> & { evidenceBacked: number }

/** Every published report that fits, the newest first. */
export function agdakiKayiplar(
  db: Veritabani,
  { brand, city }: z.infer<typeof AgSorgusu>,
): NetworkReport[] {
  const gecer = (metin: string | null, aranan: string) => katla(metin ?? '').includes(katla(aranan))
  return db
    .hepsi<OkunanKayip>(
      `SELECT imei1, imei2, brand, model, status, evidenceKind <> 'none' AS evidenceBacked, r.city,
         incidentType, incidentDate, s.name AS reporterShopName, publishedAt
       FROM device_reports r JOIN shops s ON s.id = shopId
       WHERE status IN ('active', 'under_review') ORDER BY publishedAt DESC`,
    )
    .filter((kayip) => gecer(kayip.brand, brand) && gecer(kayip.city, city))
    .map((kayip) => ({ ...kayip, evidenceBacked: Boolean(kayip.evidenceBacked) }))
}

/** A figure from fewer shops could tell what a single one does. */
const EN_AZ_DUKKAN = 3

/** How lively the network is among the verified shops of the shop's province. */
export function agNabzi(db: Veritabani, shopId: string, simdi: number): AgNabzi {
  const { city } = isletmeOku(db, shopId)
  const uyeler = db.hepsi<{ id: string; city: string }>(
    `SELECT id, city FROM shops WHERE verification = 'verified'`,
  )
  const ildekiler = uyeler.filter((uye) => katla(uye.city) === katla(city)).map(({ id }) => id)

  const say = (kayitlar: { shopId: string; adet: number }[]) => {
    const sayilan = kayitlar.filter((kayit) => ildekiler.includes(kayit.shopId))
    if (sayilan.length < EN_AZ_DUKKAN) return null
    return sayilan.reduce((toplam, { adet }) => toplam + adet, 0)
  }
  return {
    city,
    members: say(ildekiler.map((id) => ({ shopId: id, adet: 1 }))),
    lookups7d: say(
      db.hepsi(
        'SELECT shopId, count(*) AS adet FROM imei_lookups WHERE at > ? GROUP BY shopId',
        iso(simdi - 7 * GUN),
      ),
    ),
    reportsActive: say(
      db.hepsi(
        `SELECT shopId, count(*) AS adet FROM device_reports
         WHERE status IN ('active', 'under_review') GROUP BY shopId`,
      ),
    ),
    threshold: EN_AZ_DUKKAN,
  }
}
