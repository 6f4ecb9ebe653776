import type { z } from 'zod'
import { AdminFactorsBody, type PriceFactors } from '@/contract'
import type { Veritabani } from '../veritabani'

/** Every set of factors that prices were worked out with; the newest one counts. */
export const CARPAN_SEMASI = `
  CREATE TABLE price_factors (version INTEGER PRIMARY KEY, factors TEXT NOT NULL);
`

export function carpanlarYaz(db: Veritabani, yeni: z.input<typeof AdminFactorsBody>): void {
  db.ekle('price_factors', { factors: JSON.stringify(AdminFactorsBody.parse(yeni)) })
}

export function sonCarpanlar(db: Veritabani): PriceFactors | null {
  const satir = db.tek<{ version: number; factors: string }>(
    'SELECT version, factors FROM price_factors ORDER BY version DESC LIMIT 1',
  )
  return satir ? { ...JSON.parse(satir.factors), version: satir.version } : null
}
