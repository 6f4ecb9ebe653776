import { describe, expect, it } from 'vitest'
import {
  cesitSayisi,
  istanbulYerelAn,
  istanbulYerelDeger,
  metniCesitle,
  PAZARLAMA_ALT_VARSAYILAN,
  PAZARLAMA_SINIR_VARSAYILAN,
  pazarlamaEpostaHtml,
  pazarlamaEpostaMetni,
  pazarlamaGunlukSinir,
  pazarlamaMaliyeti,
  pazarlamaSaatiMi,
  pazarlamaVarsayilanZaman,
  pazarlamaZamanHatasi,
  personalize,
  retKodu,
  smsParcaSayisi,
  telefonMetniHatasi,
  telefonOnizleme,
  telefonRetLinki,
  whatsappAralikSn,
  whatsappRetYanitiMi,
} from '.'

const YER = { name: 'Ada {il|x} İletişim', il: 'İzmir', ilce: null }

describe('texts', () => {
  it.each<[string, number | undefined, string, number]>([
    ['{Merhaba|Selam} {iyi günler|kolay gelsin|}', undefined, 'Merhaba iyi günler', 6],
    ['{Merhaba|Selam} {iyi günler|kolay gelsin|}', 0.9999, 'Selam ', 6],
    ['{Merhaba|Selam}', -1, 'Merhaba', 2],
    ['{a|{b|c}}', undefined, '{a|b}', 2],
    ['{dukkan}', 0.5, '{dukkan}', 0],
  ])('%j at %s', (metin, sans, secilen, sayi) => {
    expect(metniCesitle(metin, sans === undefined ? undefined : () => sans)).toBe(secilen)
    expect(cesitSayisi(metin)).toBe(sayi)
  })

  it('name the shop, whatever it is called', () => {
    expect(personalize('Sayın {dukkan},\n{ilce}  {il}', YER)).toBe(
      'Sayın Ada {il|x} İletişim,\n İzmir',
    )
  })

  it('are shown as they will arrive', () => {
    const mesaj = {
      govde: '{Merhaba|Selam} {dukkan} 📱',
      yer: { ...YER, name: 'Işık' },
      retUrl: 'https://x.test/ret/A',
    }
    expect(telefonOnizleme({ ...mesaj, kanal: 'sms', alt: PAZARLAMA_ALT_VARSAYILAN.sms })).toEqual({
      metin: 'Merhaba Isik varnocu. SMS almamak icin: https://x.test/ret/A',
      karakter: 60,
      parca: 1,
      hata: null,
      ascii: ['ş→s', 'ı→i', '📱→✕'],
    })
    expect(telefonOnizleme({ ...mesaj, kanal: 'whatsapp', alt: ' Ada: ' })).toMatchObject({
      metin: 'Merhaba Işık 📱\n\n—\nAda: https://x.test/ret/A',
      parca: null,
      ascii: [],
    })
  })

  it('count as a network counts them', () => {
    const parcalar = [0, 1, 155, 156, 301, 302, 454, 455].map((boy) =>
      smsParcaSayisi('x'.repeat(boy)),
    )
    expect(parcalar).toEqual([0, 1, 1, 2, 2, 3, 3, 4])
    expect([
      telefonMetniHatasi('sms', ' '),
      telefonMetniHatasi('sms', 'x'.repeat(455)),
      telefonMetniHatasi('sms', 'dağ'),
      telefonMetniHatasi('whatsapp', 'ğ'.repeat(4096)),
      telefonMetniHatasi('whatsapp', 'ğ'.repeat(4097)),
    ]).toEqual(['bos', 'uzun', 'karakter', null, 'uzun'])
  })
})

describe('sending', () => {
  const an = (yerel: string) => Date.parse(`${yerel}:00+03:00`)

  it.each<[string | null, string | null]>([
    [null, 'gecersiz'],
    ['2026-03-02T10:00', 'gecmis'],
    ['2026-04-02T10:00', null],
    ['2026-04-02T10:01', 'cok_ileri'],
    ['2026-03-03T08:59', 'saat_disi'],
    ['2026-03-03T09:00', null],
    ['2026-03-03T19:59', null],
    ['2026-03-03T20:00', 'saat_disi'],
  ])('at %s: %s', (zaman, hata) => {
    expect(pazarlamaZamanHatasi(zaman === null ? null : an(zaman), an('2026-03-02T10:00'))).toBe(
      hata,
    )
  })

  it('reads and writes the clock of Istanbul', () => {
    expect(istanbulYerelAn('2026-03-02T01:30')).toBe(Date.parse('2026-03-01T22:30:00Z'))
    expect(['2026-02-31T10:00', '2026-3-2T10:00', '2026-03-02T25:00'].map(istanbulYerelAn)).toEqual(
      [null, null, null],
    )
    expect(istanbulYerelDeger(Date.parse('2026-03-01T22:30:59Z'))).toBe('2026-03-02T01:30')
    expect(pazarlamaVarsayilanZaman(an('2026-03-02T23:30'))).toBe('2026-03-03T10:00')
    expect(pazarlamaSaatiMi(Date.parse('2026-03-01T06:00:00Z'))).toBe(true)
  })

  it('grows with a new sender', () => {
    const { whatsapp, email } = PAZARLAMA_SINIR_VARSAYILAN
    const baslayan = { ...whatsapp, isinmaBaslangic: '2026-03-02' }
    const sinir = (gun: string) => pazarlamaGunlukSinir(baslayan, gun)
    const ilkGunler = Array.from({ length: 10 }, (_, i) =>
      sinir(`2026-03-${`${i + 2}`.padStart(2, '0')}`),
    )
    expect(ilkGunler.map((gun) => gun.sinir)).toEqual([40, 50, 62, 78, 97, 122, 152, 190, 238, 298])
    expect(ilkGunler[3]?.isinmaGunu).toBe(3)
    expect(sinir('2026-03-12')).toEqual({ sinir: 300, isinmaGunu: null })
    expect(sinir('2026-03-01')).toEqual({ sinir: 40, isinmaGunu: 0 })
    expect(pazarlamaGunlukSinir(whatsapp, '2026-05-01').sinir).toBe(40)
    expect(pazarlamaGunlukSinir(email, '2026-05-01')).toEqual({ sinir: 1500, isinmaGunu: null })
    expect(pazarlamaGunlukSinir({ ...baslayan, isinmaBas: 300 }, '2026-03-02').sinir).toBe(300)
  })

  it('pauses, and costs', () => {
    expect([-1, 0, 0.5, 1, 7].map(whatsappAralikSn)).toEqual([45, 45, 83, 120, 120])
    expect(pazarlamaMaliyeti(3, '0.115')).toBe('0.35')
  })
})

describe('being left alone', () => {
  it('draws every letter alike', () => {
    const baytlar = [255, 248, 247, 0, 61, 62]
    const kod = retKodu((adet) => Uint8Array.from({ length: adet }, (_, i) => baytlar[i % 6] ?? 0))
    expect(kod).toBe('9A9A9A9A9A9A')
    expect(telefonRetLinki('https://x.test//', kod)).toBe('https://x.test/ret/9A9A9A9A9A9A')
  })

  it.each([
    ['ÇIKARIN!', true],
    ['Lütfen beni listeden silin', true],
    ['stop.', true],
    ['Tamam, teşekkürler', false],
    ['Durum nedir', false],
    [`dur ${'x'.repeat(77)}`, false],
    ['👍', false],
  ])('%j: %s', (yanit, ret) => {
    expect(whatsappRetYanitiMi(yanit)).toBe(ret)
  })
})

describe('an e-mail', () => {
  const EPOSTA = {
    konu: 'Ada <3',
    govde:
      'Merhaba & selam,\nBakın: https://x.test/a?b=1&c=2.\n\n- Bir\n• "https://x.test/iki"\n\nhttps://x.test\'ten <b>',
    site: 'https://x.test',
    marka: 'varnocu',
    renk: '#12AB34',
    alt: 'Ada',
    retUrl: 'https://x.test/ret/"A"',
    dugme: { metin: 'Aç', url: 'https://x.test/ac' },
  }
  const sayfa = pazarlamaEpostaHtml(EPOSTA)

  it('links each address whole, and nothing else', () => {
    const baglantilar = [...sayfa.matchAll(/<a href="([^"]*)"[^>]*>([^<]*)</g)].map(
      ([, ...ikisi]) => ikisi,
    )
    expect(baglantilar).toEqual([
      ['https://x.test', 'varnocu'],
      ['https://x.test/a?b=1&amp;c=2', 'https://x.test/a?b=1&amp;c=2'],
      ['https://x.test/iki', 'https://x.test/iki'],
      ['https://x.test', 'https://x.test'],
      ['https://x.test/ac', 'Aç'],
      ['https://x.test/ret/&quot;A&quot;', 'Listeden çık'],
    ])
    expect(sayfa).toContain('&lt;b&gt;')
    expect(sayfa).toContain('<title>Ada &lt;3</title>')
  })

  it('has paragraphs and lists, and a colour that is one', () => {
    expect(sayfa.match(/<li>/g)).toHaveLength(2)
    expect(sayfa).toContain('#12AB34')
    expect(pazarlamaEpostaHtml({ ...EPOSTA, renk: 'red;x:y' })).toContain('#0a63c9')
  })

  it('says the same in plain text', () => {
    expect(pazarlamaEpostaMetni({ ...EPOSTA, govde: ' Selam \n' })).toBe(
      'Selam\n\nAç: https://x.test/ac\n\n—\nAda https://x.test/ret/"A"',
    )
  })
})
