import { katalogOku } from '../../katalog/katalog'
import type { Veritabani } from '../../veritabani'
import { iso } from '../../zaman'
import { sonCarpanlar } from '../carpanKaydi'
import { sonKur } from '../kur/kurKaydi'
import type { UsedBase } from '../model/girdi'
import { tavsiyeListesi, telefonAnahtari } from './tavsiye'
import { tabanListesiOku } from './tavsiyeDosyasi'

/** Recommended used prices, each with the condition, the day and the rate it was set for. */
export const TAVSIYE_SEMASI = `
  CREATE TABLE used_bases (
    catalogId TEXT PRIMARY KEY REFERENCES catalog (id), source TEXT NOT NULL, buyTry TEXT NOT NULL,
    sellTry TEXT NOT NULL, usdTry TEXT NOT NULL, setAt TEXT NOT NULL, condition TEXT NOT NULL);
`

/** Takes an administrator's list in place of the last one, with what follows from it for other phones. */
export function tavsiyeListesiAl(db: Veritabani, csv: string, simdi: number): void {
  const factors = sonCarpanlar(db)
  const kur = sonKur(db)
  if (!factors || !kur) throw new Error('Recommended prices need factors and an exchange rate')
  const katalog = katalogOku(db, simdi).telefonlar.map(({ bilgi, ...telefon }) => ({
    ...telefon,
    releaseMonth: bilgi.releaseDate?.slice(0, 7) ?? null,
    family: bilgi.family,
  }))
  const idler = new Map(katalog.map((telefon) => [telefonAnahtari(telefon), telefon.catalogId]))
  const { tabanlar: liste } = tabanListesiOku(csv)

  db.yaz('DELETE FROM used_bases')
  for (const satir of tavsiyeListesi({ liste, katalog, factors, at: simdi }).satirlar) {
    const catalogId = idler.get(telefonAnahtari(satir))
    if (!catalogId) continue
    db.ekle('used_bases', {
      catalogId,
      source: satir.kaynak,
      buyTry: satir.buyTry,
      sellTry: satir.sellTry,
      usdTry: kur.usdTry,
      setAt: iso(simdi),
      condition: JSON.stringify(satir.condition),
    })
  }
}

type TavsiyeFiyati = Pick<
  UsedBase,
  'buyTry' | 'sellTry' | 'usdTry' | 'setAt' | 'condition' | 'estimated'
>

export function tavsiyeOku(db: Veritabani, catalogId: string): TavsiyeFiyati | null {
  const satir = db.tek<Omit<TavsiyeFiyati, 'condition'> & { condition: string }>(
    `SELECT buyTry, sellTry, usdTry, setAt, condition, source = 'tahmin' AS estimated
     FROM used_bases WHERE catalogId = ?`,
    catalogId,
  )
  return satir
    ? { ...satir, condition: JSON.parse(satir.condition), estimated: Boolean(satir.estimated) }
    : null
}
