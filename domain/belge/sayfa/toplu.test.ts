import { expect, it } from 'vitest'
import { duzMetin } from '../../temel/htmlOku'
import { belge, type Degisen, DUKKAN, toplu } from './ornekler'
import { tradeBatchHtml } from './toplu'

const sayfa = (...belgeler: [Degisen, ...Degisen[]]) => {
  const [ilk, ...otekiler] = belgeler
  return duzMetin(tradeBatchHtml(DUKKAN, toplu(belge(ilk), ...otekiler.map(belge))))
}

it('lists the phones of a purchase, each with what is known of it', () => {
  const metin = sayfa(
    {
      doc: { cosmeticGrade: 'B', hasBox: true, warrantyType: 'importer', warrantyMonthsLeft: 6 },
      device: { imei2: '490154203237518', color: 'Mavi', notes: 'Çizik' },
    },
    {
      doc: {
        cosmeticGrade: 'A',
        deviceKind: 'new_af',
        edevletResult: 'other',
        edevletNote: 'Boş',
        overrideWarning: true,
        status: 'cancelled',
      },
    },
  )
  expect(metin).toContain('Belge no: T-1 · 2 cihaz')
  expect(metin).toContain(
    '1 Apple iPhone 13 128 GB Mavi Çizik 356938035643809 490154203237518 ' +
      'B sınıfı · Garanti: İthalatçı garantisi, 6 ay · Kutu var / fatura belirtilmedi ' +
      'Ağda bildirim yok e-Devlet: İthalat yoluyla kayıtlı ✓ Hesaptan çıkıldı · ✗ FRP kapalı 15.000,00 ₺',
  )
  expect(metin).toContain(
    '2 Apple iPhone 13 128 GB İptal 356938035643809 Sıfır · ada fatura (AF) ' +
      'Ağda bildirim yok e-Devlet: Diğer (Boş) Uyarı vardı; dükkânın ikinci onayıyla',
  )
  expect(metin).toContain('Ödenen toplam · işlem anı kuru 43,1250 USD/TRY 99,00 ₺')
})

it('has no checklist for a sale', () => {
  const metin = sayfa({ doc: { kind: 'sale' } }, {})
  expect(metin).toContain('Satış toplamı')
  expect(metin).not.toMatch(/[✓✗]/)
})
