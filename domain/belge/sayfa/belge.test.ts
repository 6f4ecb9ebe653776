import { expect, it } from 'vitest'
import { duzMetin } from '../../temel/htmlOku'
import { deviceCondition } from '../cihazMetni'
import { tradeDocHtml } from './belge'
import { belge, type Degisen, DUKKAN, IMZA, toplu } from './ornekler'
import { tradeBatchHtml } from './toplu'

const sayfa = (degisen?: Degisen) => tradeDocHtml(DUKKAN, belge(degisen))

function satirlar(html: string): Record<string, string> {
  const bulunanlar = html.matchAll(/<th>(.*?)<\/th><td>(.*?)<\/td>/g)
  return Object.fromEntries(
    Array.from(bulunanlar, ([, ad = '', deger = '']) => [ad, duzMetin(deger)]),
  )
}

const veli = { fullName: 'Can Kaya', tcNo: '12345678950', phone: '+905321234568', relation: 'baba' }
const fatura = {
  no: 'GIB1',
  ettn: null,
  date: '2026-01-15',
  sellerTaxNo: '1',
  buyerId: null,
  scenario: 'EARSIVFATURA',
  type: null,
  payable: '61710.00',
  currency: null,
  edited: ['no' as const],
}
const takas = {
  purchaseDocId: '1',
  purchaseDocNo: 'A-1',
  saleDocId: '2',
  saleDocNo: 'S-2',
  diffTry: '-250.50',
  status: 'issued' as const,
}

it.each([
  ['T.C. kimlik no', { party: { tcNo: '11111111111' } }, 'Paylaşılmadı (müşteri istemedi)'],
  ['Doğum tarihi', {}, '05.03.1990'],
  ['Veli / vasi', {}, undefined],
  [
    'Veli / vasi',
    { party: { guardian: veli } },
    'Can Kaya (baba) · T.C. 12345678950 · 0532 123 45 68',
  ],
  ['Pil sağlığı', { doc: { batteryHealth: 0 } }, '%0'],
  [
    'Ekran / gövde',
    { doc: { bodyScore: 0, backGlassCracked: true } },
    'Gövde 0/10 · arka cam kırık',
  ],
  ['Kozmetik', { doc: { cosmeticGrade: 'B' } }, 'B · Hafif kullanım izi'],
  ['Kozmetik', { doc: { cosmeticGrade: 'A', deviceKind: 'new_mf' } }, undefined],
  ['Garanti', { doc: { warrantyType: 'shop', warrantyMonthsLeft: 0 } }, 'Dükkân garantisi'],
  [
    'Garanti',
    { doc: { warrantyType: 'shop', warrantyMonthsLeft: 3 } },
    'Dükkân garantisi, 3 ay kaldı',
  ],
  ['Kutu / fatura', { doc: { hasBox: false } }, 'Yok / Belirtilmedi'],
  ['Değişen parça', { doc: { replacedParts: ['screen', 'battery'] } }, 'Ekran, Batarya'],
  ['Face ID / kamera', {}, undefined],
  ['Face ID / kamera', { doc: { faceidOk: true } }, 'Çalışıyor / Belirtilmedi'],
  [
    'e-Devlet',
    { doc: { edevletResult: 'other', edevletNote: 'Boş döndü' } },
    'Diğer: Boş döndü (01.04.2026 01:20, işaretleyen dükkân personeli)',
  ],
  ['Fatura', {}, undefined],
  [
    'Fatura',
    { doc: { invoiceCheck: 'format_only' } },
    'Yalnız karekod denetlendi, GİB sonucu işaretlenmedi',
  ],
  [
    'Fatura',
    { doc: { invoiceCheck: 'gib_found' }, invoice: fatura },
    'e-Arşiv fatura · GIB1 · 15.01.2026 · 61.710,00 TRY · elle düzeltildi: GİB sorgusunda bulundu (işaretleyen dükkân personeli)',
  ],
  ['Ödenen tutar', {}, '15.000,00 ₺ · işlem anı kuru 43,1250 USD/TRY'],
  ['Takas', { doc: { swap: takas } }, 'A-1 alım + S-2 satış · Dükkân öder 250,50 ₺'],
] satisfies [string, Degisen, string | undefined][])('%s of %j', (ad, degisen, deger) => {
  expect(satirlar(sayfa(degisen))[ad]).toBe(deger)
})

it('reads the same where a server leaves out what nobody said', () => {
  const bosuz = <Deger>(deger: Deger): Deger =>
    JSON.parse(JSON.stringify(deger, (_, alan) => alan ?? undefined))
  const soylenmeyen = { ...DUKKAN, taxNo: null }
  for (const girdi of [belge(), belge({ doc: { hasBox: true, cameraOk: false, bodyScore: 7 } })]) {
    expect(tradeDocHtml(bosuz(soylenmeyen), bosuz(girdi))).toBe(tradeDocHtml(soylenmeyen, girdi))
    const birlikte = toplu(girdi, girdi)
    expect(tradeBatchHtml(DUKKAN, bosuz(birlikte))).toBe(tradeBatchHtml(DUKKAN, birlikte))
    expect(deviceCondition(bosuz(girdi.doc))).toEqual(deviceCondition(girdi.doc))
  }
  expect(duzMetin(tradeDocHtml(soylenmeyen, belge()))).toContain('Vergi dairesi / no: - / Tel:')
})

it('tells who sells and who buys', () => {
  const alim = duzMetin(sayfa())
  expect(alim).toContain('İKİNCİ EL CEP TELEFONU ALIM BELGESİ')
  expect(alim).toContain('Satıcı: Ayşe Kaya')
  expect(alim).toContain(
    '✓ iCloud / Google hesabından çıkış yapıldı · ✗ Cihaz sıfırlandı, aktivasyon kilidi (FRP) kapalı',
  )
  const satis = duzMetin(sayfa({ doc: { kind: 'sale' }, party: { guardian: veli } }))
  expect(satis).toContain('CEP TELEFONU SATIŞ BELGESİ')
  expect(satis).toContain('Alıcı: Ayşe Kaya Veli / vasi: Can Kaya')
  expect(satis).not.toMatch(/Satıcı|✗/)
})

it('says that a document was cancelled, and why', () => {
  const iptal = {
    status: 'cancelled',
    cancelledAt: '2026-04-02T09:00:00Z',
    cancelReason: 'Ad <yanlış>',
  }
  expect(sayfa({ doc: iptal as Degisen['doc'] })).toContain(
    'İPTAL EDİLDİ · 02.04.2026 12:00 · Sebep: Ad &lt;yanlış&gt;',
  )
  expect(sayfa({ doc: { status: 'cancelled' } })).toContain('>İPTAL EDİLDİ<')
  // The signatures may stand on a sheet of their own.
  expect(sayfa({ doc: iptal as Degisen['doc'] })).toMatch(
    /Belge no: [^<]+ · İPTAL EDİLDİ<\/b> · Saklama sonu/,
  )
  expect(sayfa()).not.toContain('İPTAL')
})

it('names the legal texts by their current titles, or else by those it knows', () => {
  const sha256 = 'ab'
  const legalVersions = {
    seller_declaration: { v: 2, sha256 },
    customer_notice: { v: 3, sha256 },
    yeni_metin: { v: 1, sha256 },
  }
  const girdi = belge({ doc: { legalVersions } })
  const metin = duzMetin(tradeDocHtml(DUKKAN, girdi, { customer_notice: 'Aydınlatma' }))
  expect(metin).toContain(
    'Metinler Aydınlatma · sürüm 3 https://varnocu.example/sozlesme/customer_notice/3 SHA-256 ab Satıcı Beyan ve Taahhüdü · sürüm 2',
  )
  expect(metin).toContain('yeni_metin · sürüm 1')
  expect(sayfa()).not.toContain('Metinler')
})

it('prints a signature only when it is a picture', () => {
  expect(sayfa()).toContain(`<img src="${IMZA}"`)
  const acilmayan = { ...belge(), signatureDataUri: null }
  expect(tradeDocHtml(DUKKAN, acilmayan)).toContain('İmza görüntüsü açılamadı')
})

it('heads the paper with the registered name, and the other one below', () => {
  const unvanli = { ...DUKKAN, legalName: 'Mert Ltd. Şti.', taxOffice: 'Kadıköy' }
  expect(duzMetin(tradeDocHtml(unvanli, belge()))).toContain(
    'Mert Ltd. Şti. Mert İletişim Moda Cad. 42, İstanbul Vergi dairesi / no: Kadıköy / 6120847315 Tel: 0532 123 45 67',
  )
  expect(duzMetin(sayfa())).toContain(
    'Mert İletişim Moda Cad. 42, İstanbul Vergi dairesi / no: - /',
  )
})
