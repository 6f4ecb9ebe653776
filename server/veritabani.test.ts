import { expect, it } from 'vitest'
import { Veritabani } from './veritabani'

it('says so when the disk is full, and keeps nothing of what was half written', () => {
  const db = new Veritabani()
  db.calistir('CREATE TABLE notes (text); PRAGMA max_page_count = 9')
  const doldur = () => {
    for (;;) db.ekle('notes', { text: 'x'.repeat(4000) })
  }
  expect(() => db.islem(doldur)).toThrow('disk is full')
  expect(db.hepsi('SELECT text FROM notes')).toEqual([])
})

it('names a column that a query forgot', () => {
  const satir = new Veritabani().tek<{ id: number; name?: string }>('SELECT 1 AS id')
  expect(satir?.id).toBe(1)
  expect(() => satir?.name).toThrow('no column "name"')
})
