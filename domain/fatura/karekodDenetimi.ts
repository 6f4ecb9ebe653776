/*
 * Puts an invoice through a fixed series of checks on its own fields and sums them up in two
 * conclusions. Each check gives a level and a sentence for people, or null when it has nothing to
 * say. The nulls drop out, the rest keep the order of the table, and the conclusions are then read
 * from that list by code and level. So changing a check's level or code can change a conclusion
 * too. Nothing is kept between calls, and the invoice isn't altered.
 */
import { Decimal } from 'decimal.js'
import { todayIstanbul } from '../temel/bicim'
import { gunFarki } from '../temel/gun'
import type { Zaman } from '../temel/istanbul'
import { validateTaxNo, validateTcKimlik } from '../temel/kimlikNo'
import { tlTopla } from '../temel/para'
import {
  FATURA_ALAN_LABEL,
  FATURA_TIPLERI,
  type Fatura,
  type FaturaAlani,
  SENARYOLAR,
} from './fatura'

// What an invoice's own data tells of it, without asking anybody. That it agrees with itself doesn't
// make it genuine.

export type KontrolDurumu = 'tamam' | 'uyari' | 'bilgi'

export interface KarekodKontrolu {
  kod: FaturaAlani | 'ettn' | 'tur' | 'tutar' | 'alici' | 'iptal_suresi' | 'elle'
  durum: KontrolDurumu
  metin: string
}

export interface KarekodDegerlendirmesi {
  kontroller: KarekodKontrolu[]
  /** The code is written as such codes are. */
  bicimTutarli: boolean
  /** The seller can still cancel the invoice. */
  iptalEdilebilir: boolean
}

/** Until it is so many days old, the seller may cancel an invoice. */
const FATURA_IPTAL_GUNU = 8

type Sonuc = [durum: KontrolDurumu, metin: string]

/** `musteriTc` is whom a document is made for; without it the buyer isn't checked. */
export function karekodDegerlendir(
  fatura: Fatura,
  simdi: Zaman,
  musteriTc?: string | null,
): KarekodDegerlendirmesi {
  // Taken once and handed on, so that the date check and the cancellation check can't disagree
  // about the day.
  const bugun = todayIstanbul(simdi)
  const sonuclar: [KarekodKontrolu['kod'], Sonuc | null][] = [
    ['satici', saticiKontrolu(fatura)],
    ['no', noKontrolu(fatura)],
    ['tarih', tarihKontrolu(fatura, bugun)],
    ['ettn', ettnKontrolu(fatura)],
    ['tur', turKontrolu(fatura)],
    ['tutar', tutarKontrolu(fatura)],
    ['alici', musteriTc ? aliciKontrolu(fatura, musteriTc) : null],
    ['iptal_suresi', iptalKontrolu(fatura, bugun)],
    ['elle', elleKontrolu(fatura)],
  ]
  const kontroller = sonuclar.flatMap(([kod, sonuc]) =>
    sonuc ? [{ kod, durum: sonuc[0], metin: sonuc[1] }] : [],
  )
  // Both are read from the list: bicimTutarli falls with a warning from one of the four format
  // checks, while iptalEdilebilir needs only the presence of an iptal_suresi line, whatever its
  // level.
  return {
    kontroller,
    bicimTutarli: !kontroller.some(
      ({ kod, durum }) => durum === 'uyari' && BICIM_KONTROLLERI.includes(kod),
    ),
    iptalEdilebilir: kontroller.some(({ kod }) => kod === 'iptal_suresi'),
  }
}

/**
 * The checks of how the code is written. The others judge the sale, and a return or another buyer
 * can stand in a perfectly written code.
 */
const BICIM_KONTROLLERI: readonly KarekodKontrolu['kod'][] = ['satici', 'no', 'tarih', 'ettn']

function saticiKontrolu({ satici }: Fatura): Sonuc {
  const sonuc = validateTaxNo(satici)
  if (!sonuc.ok) return ['uyari', 'Satıcı vergi numarası biçime uymuyor.']
  // Sellers may be known by either kind of number, and the sentence names the one that was
  // recognised.
  const numara = sonuc.kind === 'vkn' ? 'vergi' : 'T.C. kimlik'
  return ['tamam', `Satıcı ${numara} numarasının sağlaması tutuyor.`]
}

function noKontrolu({ no, tarih }: Fatura): Sonuc {
  // 3 letters or digits, 4 digits for the year and 9 more make the 16: GIB2024000000001 gives
  // "2024". Without a match, yil is undefined.
  const [, yil] = /^[A-Z\d]{3}(\d{4})\d{9}$/.exec(no) ?? []
  if (!yil) return ['uyari', 'Fatura numarası 16 karakterlik GİB biçimine uymuyor.']
  // Without a date there is no year to compare, so the form alone decides; tarihKontrolu warns of
  // the missing date.
  return !tarih || tarih.startsWith(yil)
    ? ['tamam', 'Fatura numarası GİB biçiminde.']
    : ['uyari', `Fatura numarasındaki yıl (${yil}) fatura tarihinin yılıyla aynı değil.`]
}

function tarihKontrolu({ tarih }: Fatura, bugun: string): Sonuc {
  if (!tarih) return ['uyari', 'Fatura tarihi okunamadı.']
  // Days written year first sort as text just as they do in time. Today itself isn't ahead and
  // passes.
  return tarih > bugun
    ? ['uyari', 'Fatura tarihi bugünden ileri.']
    : ['tamam', 'Fatura tarihi geçmişte.']
}

function ettnKontrolu({ ettn }: Fatura): Sonuc {
  if (!ettn) return ['bilgi', 'Karekodda ETTN yok.']
  // Takes small letters only, which holds for a scanned code because karekodOku lowers them.
  return /^[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}$/.test(ettn)
    ? ['tamam', 'ETTN biçimi doğru.']
    : ['uyari', 'ETTN biçime uymuyor.']
}

const IADELER = ['IADE', 'TEVKIFATIADE', 'YTBIADE']

function turKontrolu({ senaryo, tip }: Fatura): Sonuc {
  // Comes first so that a return warns even when its senaryo is unknown.
  if (tip && IADELER.includes(tip)) {
    return ['uyari', 'Bu bir iade faturası: ürün satıcıya geri verilmiş olabilir.']
  }
  // The wide list type lets includes be asked about any text or null, which a list of literal
  // types would refuse.
  const taninan = (liste: readonly (string | null)[], kod: string | null) => liste.includes(kod)
  if (!tip || !taninan(SENARYOLAR, senaryo) || !taninan(FATURA_TIPLERI, tip)) {
    return ['bilgi', 'Fatura türü tanınmadı.']
  }
  const sistem = senaryo === 'EARSIVFATURA' ? 'e-Arşiv' : 'e-Fatura'
  // SATIS has a word of its own because lower-casing would give "satis" without the Turkish
  // letters; ISTISNA simply becomes "istisna".
  return ['tamam', `${sistem}, ${tip === 'SATIS' ? 'satış' : tip.toLowerCase()} faturası.`]
}

/**
 * In lira, and still allowed itself: 6171.05 against a sum of 6171.00 passes, 6170.94 doesn't.
 */
const TUTAR_PAYI = '0.05'

/**
 * The first reason not to compare wins, so the order decides which sentence is shown: an amount
 * typed by hand in a USD invoice is reported as typed. Only an invoice in lira, or without a
 * currency, that has both matrah and vergiDahil reaches the sum.
 */
function tutarKontrolu(fatura: Fatura): Sonuc {
  const { odenecek, paraBirimi, matrah, kdv, vergiDahil } = fatura
  if (!odenecek) return ['uyari', 'Ödenecek tutar okunamadı; "Düzenle" ile faturadan yazın.']
  if (fatura.elle?.includes('odenecek')) {
    return ['bilgi', 'Ödenecek tutar elle yazıldı; karekoddaki tutarlarla karşılaştırılmadı.']
  }
  if (fatura.odenecekTahmin) {
    return [
      'bilgi',
      'Karekodda ödenecek tutar yok; vergi dahil tutar kullanıldı. Faturadaki "ödenecek tutar" farklıysa düzenleyin.',
    ]
  }
  if (paraBirimi && paraBirimi !== 'TRY') {
    return ['bilgi', `Fatura ${paraBirimi} cinsinden; tutarlar karşılaştırılmadı.`]
  }
  if (!matrah.length || !vergiDahil) {
    return ['bilgi', 'Karekodda matrah ya da vergi dahil tutar yok; tutarlar karşılaştırılmadı.']
  }
  // An empty kdv adds nothing, so matrah alone must then reach vergiDahil. Decimal keeps the 0.05
  // limit exact, where binary fractions could tip it over.
  const toplam = tlTopla([...matrah, ...kdv].map(({ tutar }) => tutar))
  return new Decimal(toplam).minus(vergiDahil).abs().lte(TUTAR_PAYI)
    ? ['tamam', 'Matrah ile KDV toplamı vergi dahil tutarı tutuyor.']
    : [
        'bilgi',
        'Vergi dahil tutar matrah + KDV toplamından farklı; karekoda yazılmayan başka kalemler olabilir.',
      ]
}

/** Sellers write it for buyers who didn't give their number. */
const KIMLIKSIZ_ALICI = '11111111111'

function aliciKontrolu({ alici }: Fatura, musteriTc: string): Sonuc {
  if (!alici || alici === KIMLIKSIZ_ALICI) {
    return ['bilgi', 'Faturada alıcı kimlik numarası yok; kime kesildiği karekoddan anlaşılmıyor.']
  }
  // Ten digits are a company's tax number; a person's has eleven. Without this line every company
  // would be reported as another person.
  if (alici.length === 10) return ['bilgi', 'Fatura bir şirkete kesilmiş.']
  const musteri = validateTcKimlik(musteriTc)
  return musteri.ok && musteri.tc === alici
    ? ['tamam', 'Fatura bu müşteriye kesilmiş.']
    : ['uyari', 'Fatura başka bir kişiye kesilmiş.']
}

function iptalKontrolu({ tarih }: Fatura, bugun: string): Sonuc | null {
  // A missing or future date takes the limit itself as its age, so the next line returns null for
  // it as for an old invoice. From 13 to 20 May is 7 days and gives a line, from 12 May is 8 and
  // gives none.
  const gun = tarih && tarih <= bugun ? gunFarki(tarih, bugun) : FATURA_IPTAL_GUNU
  if (gun >= FATURA_IPTAL_GUNU) return null
  return ['bilgi', `Fatura ${gun} günlük: satıcı ${FATURA_IPTAL_GUNU} gün dolmadan iptal edebilir.`]
}

function elleKontrolu({ elle }: Fatura): Sonuc | null {
  if (!elle?.length) return null
  const alanlar = elle.map((alan) => FATURA_ALAN_LABEL[alan]).join(', ')
  // Tells the reader that these findings rest on typed values, so a passed check no longer speaks
  // for the code.
  return ['bilgi', `Elle düzeltildi: ${alanlar}. Bu alanlar karekodla değil yazılanla denetlendi.`]
}
