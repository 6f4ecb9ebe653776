import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite'

type Deger = SQLInputValue | boolean | undefined

const sqlDegeri = (deger: Deger): SQLInputValue =>
  typeof deger === 'boolean' ? Number(deger) : (deger ?? null)

/** What is asked of any object: whether it is a promise, how it is written as JSON, what a test makes of it. */
const SUTUN_OLMAYAN = /^(?:then|toJSON|asymmetricMatch|nodeType|[_$].*)$/

/** The compiler takes a query's word for its columns. One that the query forgot would pass for an empty value. */
function satirDenetimi(sql: string): ProxyHandler<object> {
  return {
    get(satir, ad) {
      if (typeof ad === 'string' && !(ad in satir) && !SUTUN_OLMAYAN.test(ad)) {
        throw new Error(`The query reads no column "${ad}": ${sql}`)
      }
      return Reflect.get(satir, ad)
    },
  }
}

/** The server's one file of data. Columns are named like the reply fields they feed. */
export class Veritabani {
  private readonly sqlite: DatabaseSync
  private readonly hazir = new Map<string, StatementSync>()

  constructor(dosya = ':memory:') {
    this.sqlite = new DatabaseSync(dosya)
    this.sqlite.exec('PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;')
  }

  calistir(sql: string): void {
    this.sqlite.exec(sql)
  }

  tek<T>(sql: string, ...degerler: Deger[]): T | undefined {
    const satir = this.hazirla(sql).get(...degerler.map(sqlDegeri))
    return satir && (new Proxy(satir, satirDenetimi(sql)) as T)
  }

  hepsi<T>(sql: string, ...degerler: Deger[]): T[] {
    const denetim = satirDenetimi(sql)
    return this.hazirla(sql)
      .all(...degerler.map(sqlDegeri))
      .map((satir) => new Proxy(satir, denetim) as T)
  }

  /** Returns how many rows the write changed. */
  yaz(sql: string, ...degerler: Deger[]): number {
    return Number(this.hazirla(sql).run(...degerler.map(sqlDegeri)).changes)
  }

  /** Inserts one row whose columns are the record's keys. Keys come from the code, never from a request. */
  ekle(tablo: string, kayit: Record<string, Deger>): void {
    const sutunlar = Object.keys(kayit)
    const yerler = sutunlar.map(() => '?').join(', ')
    this.yaz(
      `INSERT INTO ${tablo} (${sutunlar.join(', ')}) VALUES (${yerler})`,
      ...Object.values(kayit),
    )
  }

  /** All or nothing. An error with `yazilanKalsin` keeps what was written, e.g. a counted wrong try. */
  islem<T>(is: () => T): T {
    if (this.sqlite.isTransaction) return is()
    this.sqlite.exec('BEGIN IMMEDIATE')
    try {
      const sonuc = is()
      this.sqlite.exec('COMMIT')
      return sonuc
    } catch (hata) {
      const kalsin = (hata as { yazilanKalsin?: boolean }).yazilanKalsin === true
      // On a full disk it has taken all back by itself.
      if (this.sqlite.isTransaction) this.sqlite.exec(kalsin ? 'COMMIT' : 'ROLLBACK')
      throw hata
    }
  }

  /** A copy of all data, to start another database from. */
  kopya(): Uint8Array {
    return this.sqlite.serialize()
  }

  yukle(kopya: Uint8Array): void {
    this.hazir.clear()
    this.sqlite.deserialize(kopya)
  }

  kapat(): void {
    this.sqlite.close()
  }

  private hazirla(sql: string): StatementSync {
    const eski = this.hazir.get(sql)
    if (eski) return eski
    const yeni = this.sqlite.prepare(sql)
    this.hazir.set(sql, yeni)
    return yeni
  }
}
