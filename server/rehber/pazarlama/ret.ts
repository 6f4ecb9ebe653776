import { katla, tekBosluk } from '@/domain'

/** How a shop asks to be left alone: by a link with a code of its own, or in its own words. */

const HARFLER = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'
const KOD_BOYU = 12
/** A byte above this would make the first letters likelier than the last. */
const SON_BAYT = 256 - (256 % HARFLER.length)

export function retKodu(rastgeleBayt: (adet: number) => Uint8Array): string {
  let kod = ''
  while (kod.length < KOD_BOYU) {
    for (const bayt of rastgeleBayt(16)) {
      if (bayt < SON_BAYT) kod += HARFLER[bayt % HARFLER.length]
    }
  }
  return kod.slice(0, KOD_BOYU)
}

export const telefonRetLinki = (site: string, kod: string) =>
  `${site.replace(/\/+$/, '')}/ret/${kod}`

const EN_UZUN_RET = 80
const RET_KELIMELERI = new Set(
  'cik cikar cikarin cikartin stop dur iptal istemiyorum istemiyoruz ilgilenmiyorum ilgilenmiyoruz engel unsubscribe'.split(
    ' ',
  ),
)
const RET_SOZLERI = [
  'beni listeden',
  'listeden cikar',
  'rahatsiz etmeyin',
  'mesaj atmayin',
  'mesaj gondermeyin',
  'yazmayin',
  'gondermeyin',
  'aramayin',
]

/** Whether an answer asks for no more messages. Long ones are for people to read. */
export function whatsappRetYanitiMi(yanit: string): boolean {
  const metin = tekBosluk(katla(yanit).replace(/[^a-z0-9 ]/g, ' '))
  if (!metin || metin.length > EN_UZUN_RET) return false
  return (
    metin.split(' ').some((kelime) => RET_KELIMELERI.has(kelime)) ||
    RET_SOZLERI.some((soz) => metin.includes(soz))
  )
}
