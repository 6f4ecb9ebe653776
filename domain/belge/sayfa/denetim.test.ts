import { expect, it } from 'vitest'
import { duzMetin } from '../../temel/htmlOku'
import { auditCsv, auditReportHtml, type DenetimBilgisi, type DenetimGirdisi } from './denetim'
import { belge, DUKKAN, IMZA, toplu } from './ornekler'

const BILGI = {
  from: '2026-03-01',
  to: '2026-04-01',
  generatedAt: '2026-04-02T09:00:00Z',
  skippedOld: 0,
  bozuk: [],
}

const iptal = { status: 'cancelled', cancelReason: '-yanlış; tutar' } as const
const GIRDILER: DenetimGirdisi[] = [
  belge({
    doc: { legalVersions: { customer_notice: { v: 3, sha256: 'ab' } } },
    party: { tcNo: '11111111111' },
  }),
  toplu(belge({ doc: iptal }), belge(), belge()),
  belge({ doc: { kind: 'sale', legalVersions: { customer_notice: { v: 3, sha256: 'ab' } } } }),
]

const rapor = (girdiler: DenetimGirdisi[], bilgi: DenetimBilgisi = BILGI) =>
  auditReportHtml({ ...DUKKAN, logoDataUri: IMZA }, bilgi, girdiler, {}, async () => {})

it('lists every phone on the cover, and prints every document after it', async () => {
  const html = await rapor(GIRDILER)
  const metin = duzMetin(html)
  expect(metin).toContain(
    '01.03.2026 – 01.04.2026 · 3 belge (5 cihaz) · 1 belgede müşteri T.C. paylaşmadı Hazırlanma: 02.04.2026 12:00',
  )
  expect(metin).toContain(
    'A-1 01.04.2026 Alım Ayşe Kaya Paylaşılmadı (müşteri istemedi) Apple iPhone 13 128 GB 356938035643809 15.000,00 ₺ Geçerli T-1/1',
  )
  expect(html.match(/<article>/g)).toHaveLength(4)
})

it('holds each drawing once, and all that its papers refer to', async () => {
  const html = await rapor(GIRDILER)
  const cizimler = Array.from(html.matchAll(/ id="([^"]+)"/g), ([, ad]) => ad)
  const gosterilenler = Array.from(html.matchAll(/href="#([^"]+)"/g), ([, ad]) => ad)
  expect(cizimler).toEqual(['logo', 'metin-customer_notice-3'])
  expect(new Set(gosterilenler)).toEqual(new Set(cizimler))
})

it('says what a report lacks, and which part of one it is', async () => {
  expect(duzMetin(await rapor([]))).toContain('0 belge Hazırlanma: 02.04.2026 12:00 Bu aralıkta')
  expect(duzMetin(await rapor([], { ...BILGI, skippedOld: 2 }))).toContain('2 belge sıfırlanan')
  expect(duzMetin(await rapor([], { ...BILGI, bozuk: ['A-7', 'T-2'] }))).toContain('A-7, T-2.')
  expect(duzMetin(await rapor([], { ...BILGI, bolum: 2 }))).toContain('01.04.2026 · 2. bölüm · 0')
})

it('pauses after each document', async () => {
  const hazirlar: number[] = []
  await auditReportHtml(DUKKAN, BILGI, GIRDILER, {}, async (hazir) => {
    hazirlar.push(hazir)
  })
  expect(hazirlar).toEqual([1, 2, 3])
})

it('writes a row of the table for each phone', () => {
  const [basliklar, ilk, iptalSatiri, ...kalanlar] = auditCsv(GIRDILER).split('\r\n')
  expect(basliklar).toBe(
    '\uFEFFBelge no;Tür;Durum;Tarih;Ad soyad;T.C. kimlik no;Doğum tarihi;Telefon;Adres;Veli/vasi;Veli/vasi T.C.;IMEI 1;IMEI 2;Cihaz;Renk;Tutar (TL);Kur (USD/TRY);e-Devlet;IMEI ağı;İptal sebebi',
  )
  expect(ilk).toBe(
    'A-1;Alım;Geçerli;01.04.2026 01:30;Ayşe Kaya;Paylaşılmadı (müşteri istemedi);05.03.1990;0532 111 22 33;Çınar Mah. 3. Sok. No 5;;;356938035643809;;Apple iPhone 13 128 GB;;15000.00;43.1250;İthalat yoluyla kayıtlı;Sorgu anında ağda aktif bildirim yoktu;',
  )
  expect(iptalSatiri).toMatch(/^T-1\/1;Alım;İptal;.*;"'-yanlış; tutar"$/)
  expect(kalanlar).toHaveLength(4)
})
