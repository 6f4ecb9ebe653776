import { describe, expect, it } from 'vitest'
import { BOS_SERVIS_FORMU, type ServisFormu, servisFormuDenetle } from './kayitFormu'
import { servisIcerigi } from './ornekler'

const BUGUN = '2026-03-05'
const FORM: ServisFormu = {
  ...BOS_SERVIS_FORMU,
  cihaz: ' iPhone  13 ',
  ad: 'Ayşe  Kaya',
  telefon: '0532 111 22 33',
  ariza: ' Ekran kırık\nSes yok ',
}

describe('a phone that comes in', () => {
  it('needs only its owner and what is wrong with it', () => {
    expect(servisFormuDenetle(FORM, BUGUN)).toEqual({
      ok: true,
      cihaz: 'iPhone 13',
      icerik: servisIcerigi({ ariza: 'Ekran kırık\nSes yok' }),
      tahminiTry: null,
      teslimAt: null,
      musteriNotu: null,
    })
  })

  it('keeps apart what the server may read and what is sealed', () => {
    const dolu = servisFormuDenetle(
      {
        ...FORM,
        imei: '35-693803-564380-9',
        sifre: ' 1234 ',
        hal: ['sivi', 'ekran_cizik'],
        halNot: ' köşe ',
        veriYedegi: 'istemedi',
        yedekCihaz: 'Redmi  9',
        tahmini: '1.500',
        teslim: BUGUN,
        musteriNotu: ' Parça  soruldu ',
        not: 'VIP',
      },
      BUGUN,
    )
    expect(dolu).toMatchObject({
      tahminiTry: '1500.00',
      teslimAt: '2026-03-05T18:00:00+03:00',
      musteriNotu: 'Parça soruldu',
      icerik: {
        imei: '356938035643809',
        sifre: '1234',
        hal: ['ekran_cizik', 'sivi'],
        halNot: 'köşe',
        yedekCihaz: 'Redmi 9',
        veriYedegi: 'istemedi',
        not: 'VIP',
      },
    })
  })

  it.each<[Partial<ServisFormu>, string]>([
    [{ cihaz: 'i' }, 'Cihazın marka ve modelini yazın.'],
    [{ ad: ' ' }, 'Müşterinin adını yazın.'],
    [{ telefon: ' ' }, 'Müşterinin cep telefonunu yazın.'],
    [{ telefon: '0212 555 44 33' }, 'Geçerli bir cep telefonu yazın.'],
    [{ imei: '356938035643808' }, 'Kontrol hanesi tutmuyor; numarayı tekrar okuyun.'],
    [{ ariza: 'x' }, 'Arızayı kısaca yazın.'],
    [{ ariza: 'x'.repeat(1001) }, 'Arıza en çok 1000 karakter.'],
    [{ musteriNotu: 'x'.repeat(201) }, 'En çok 200 karakter.'],
    [{ tahmini: 'bin' }, 'Tutarı rakamla yazın (ör. 1.500 ya da 1.500,50).'],
    [{ teslim: '2026-02-30' }, 'Geçerli bir gün seçin.'],
    [{ teslim: '2026-03-04' }, 'Geçmiş bir gün seçilemez.'],
  ])('is refused for %j', (degisen, metin) => {
    const [alan = ''] = Object.keys(degisen)
    const sonuc = servisFormuDenetle({ ...FORM, ...degisen }, BUGUN)
    expect(sonuc).toEqual({ ok: false, hatalar: { [alan]: metin } })
  })
})
