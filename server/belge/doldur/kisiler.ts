import { PAYLASILMADI, type Party, TC_PAYLASILMADI, validateTcKimlik } from '@/domain'

// Customers who don't exist.

const ADLAR = [
  'Ayşe',
  'Mehmet',
  'Zeynep',
  'Mustafa',
  'Elif',
  'Emre',
  'Fatma',
  'Burak',
  'Şule',
  'Onur',
  'Gülcan',
  'İbrahim',
  'Derya',
  'Serkan',
  'Nur',
  'Çağrı',
  'Hatice',
  'Kerem',
  'Özge',
  'Yusuf',
]
const SOYADLAR = [
  'Yılmaz',
  'Çelik',
  'Öztürk',
  'Kara',
  'Şahin',
  'Arslan',
  'Koç',
  'Aydın',
  'Güneş',
  'Işık',
  'Polat',
  'Erdoğan',
  'Tekin',
  'Ünal',
  'Bulut',
  'Kılıç',
  'Sezer',
  'Taş',
]
const SEMTLER = [
  'Kurtuluş Mah., Çankaya',
  'Etlik Mah., Keçiören',
  'Demetevler Mah., Yenimahalle',
  'Abidinpaşa Mah., Mamak',
  'Bahçelievler Mah., Çankaya',
  'Eryaman Mah., Etimesgut',
]

const GIZLEYEN = 0.12
const RESIT_OLMAYAN = 0.02

export function ornekKisi(sans: () => number): Party {
  const sec = (liste: readonly string[]) => liste[Math.floor(sans() * liste.length)] ?? ''
  const rakamlar = (adet: number) => String(Math.floor(sans() * 10 ** adet)).padStart(adet, '0')
  const telefon = () => `+9053${rakamlar(8)}`
  const soyad = sec(SOYADLAR)
  const kucuk = sans() < RESIT_OLMAYAN
  const gizli = sans() < GIZLEYEN
  const yil = kucuk ? 2012 : 1955 + Math.floor(sans() * 48)
  const ikiHane = (enCok: number) => String(1 + Math.floor(sans() * enCok)).padStart(2, '0')
  return {
    fullName: `${sec(ADLAR)} ${soyad}`,
    tcNo: gizli ? TC_PAYLASILMADI : tcYap(rakamlar(8)),
    birthDate: `${yil}-${ikiHane(12)}-${ikiHane(28)}`,
    address: gizli
      ? PAYLASILMADI
      : `${sec(SEMTLER)} / Ankara, ${ikiHane(90)}. Sok. No: ${ikiHane(60)}`,
    phone: telefon(),
    guardian: kucuk
      ? {
          fullName: `${sec(ADLAR)} ${soyad}`,
          tcNo: tcYap(rakamlar(8)),
          phone: telefon(),
          relation: 'Baba',
        }
      : null,
  }
}

/** Puts the check digits behind nine others. */
function tcYap(sekizHane: string): string {
  const adaylar = Array.from({ length: 100 }, (_, son) => {
    return `1${sekizHane}${String(son).padStart(2, '0')}`
  })
  return adaylar.find((tc) => validateTcKimlik(tc).ok) ?? ''
}
