import { RestoreDeviceBody } from '@/contract'
import type { OrnekKelimeleri } from '@/domain'
import { yetkisiz } from '../hata'
import type { Veritabani } from '../veritabani'
import type { IsletmeIstegi, Yollar } from '../yollar'
import { anahtarlariVer, bekleyenCihazim } from './cihaz'

/**
 * A demonstration shop opens on every phone of its owner without another phone's approval. For that
 * the server holds its recovery words; it never does so for a real shop.
 */

export const ORNEK_SEMASI = `
  CREATE TABLE demo_words (shopId TEXT PRIMARY KEY REFERENCES shops (id), words TEXT NOT NULL);
`

export function ornekYollari(yol: Yollar): void {
  yol.isletme(
    'POST',
    '/demo/acilis',
    { sahip: true },
    (istek): OrnekKelimeleri => ({ words: ornekKelimeleri(istek) }),
  )
  yol.isletme('POST', '/demo/onay', { sahip: true, govde: RestoreDeviceBody }, (istek) => {
    ornekKelimeleri(istek)
    const { db, govde } = istek
    anahtarlariVer(db, bekleyenCihazim(istek, govde.deviceId), govde.grants)
  })
}

function ornekKelimeleri({ db, isletmeId }: IsletmeIstegi<unknown>): string[] {
  const kayit = db.tek<{ words: string }>(
    'SELECT words FROM demo_words JOIN shops ON id = shopId WHERE shopId = ? AND demo = 1',
    isletmeId,
  )
  if (!kayit) throw yetkisiz('Bu işlem yalnız örnek işletmede yapılır.')
  return JSON.parse(kayit.words)
}

/** Does nothing for a shop that isn't marked as a demonstration. */
export function ornekKelimeleriYaz(
  db: Veritabani,
  shopId: string,
  kelimeler: readonly string[],
): void {
  db.yaz(
    'INSERT INTO demo_words SELECT id, ? FROM shops WHERE id = ? AND demo = 1',
    JSON.stringify(kelimeler),
    shopId,
  )
}
