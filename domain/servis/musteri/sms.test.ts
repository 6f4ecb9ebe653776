import { expect, it } from 'vitest'
import { SITE_ADRESI } from '../../kaynak'
import { SERVIS_DURUMLARI } from '../durum'
import { davetSmsMetni, SMS_TEK_PARCA, servisSmsMetni, smsAscii } from './sms'

it.each([
  ['Çok teşekkürler, ığdır ĞÜŞİÖÇ âîû', 'Cok tesekkurler, igdir GUSIOC aiu'],
  ['“Varnocu”’nun ´ürünü`', `"Varnocu"'nun 'urunu'`],
  [' iki\n satır 📱 [not] ', 'iki satir not'],
  ['Café – 1.500 ₺…', 'Cafe 1.500 ...'],
])('writes %j as %j', (metin, sade) => {
  expect(smsAscii(metin)).toBe(sade)
})

const UZUN_AD = `Çağdaş İletişim ${'ve Teknik Servis Hizmetleri '.repeat(5)}`

it('keeps every message in one, with as much of the name as fits', () => {
  const mesajlar = [
    ...SERVIS_DURUMLARI.map((status) =>
      servisSmsMetni({ status, code: 'ABCDEFG2', shopName: UZUN_AD }),
    ),
    davetSmsMetni({ shopName: UZUN_AD, days: 7 }),
  ]
  for (const mesaj of mesajlar) {
    expect(mesaj.length).toBeLessThanOrEqual(SMS_TEK_PARCA)
    expect(mesaj).toMatch(/^Cagdas Iletisim [a-z ]*\w\.:? /i)
    expect(smsAscii(mesaj)).toBe(mesaj)
  }
})

it('names the shop, or does without', () => {
  const kayit = { status: 'hazir', code: 'ABCDEFG2' } as const
  const metin = `Telefonunuz hazir, teslim alabilirsiniz. Durum: ${SITE_ADRESI}/servis/ABCDEFG2`
  expect(servisSmsMetni({ ...kayit, shopName: 'Işık' })).toBe(`Isik: ${metin}`)
  expect(servisSmsMetni({ ...kayit, shopName: '📱' })).toBe(metin)
  expect(servisSmsMetni({ ...kayit, shopName: 'Cep.net' })).toBe(`Cep net: ${metin}`)
  expect(davetSmsMetni({ shopName: '', days: 7 })).toMatch(/^Bir isletme sizi .*\(7 gun gecerli\)/)
})
