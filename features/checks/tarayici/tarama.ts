import {
  type CanliOkuma,
  type Fatura,
  type ImeiReading,
  imeiFromText,
  kareyiDegerlendir,
  type OkumaAlani,
  type OkutKipi,
  okutKarari,
  okuyucuKipi,
  yaziyiDegerlendir,
} from '@/domain'

/** What a screen does with codes other than IMEIs. Those without a handler aren't known to it. */
export interface DigerKodlar {
  fatura?: (fatura: Fatura) => void
  servis?: (kod: string) => void
  urun?: (barkod: string) => void
}

export interface TaramaHedefi {
  bulundu: (sonuc: ImeiReading) => void
  diger?: DigerKodlar
  /** What the scanner says of the last code; null once it was a good one. */
  uyar: (mesaj: string | null) => void
}

const IMEI_YOK =
  'Bu barkodda IMEI yok. Kutudaki "IMEI" yazan barkodu ya da IMEI yazısını çerçeveye alın.'
const TANINMADI =
  'Bu kod tanınmadı. IMEI barkodu, fatura karekodu ya da servis fişindeki karekodu gösterin.'
const URUN_DEGIL = 'Bu bir ürün barkodu değil. Ürünün üzerindeki çizgili barkodu çerçeveye alın.'

/** While a phone's number is in sight, another one beside it is that phone's second. */
const ETIKET_MS = 1000

/**
 * One showing of the scanner. Its first reading is the only one, unless it reads on: then each phone is
 * reported once, however long it lies there.
 */
export function taramaBaslat(surekli = false) {
  let bitti = false
  let sonImei: string | null = null
  let sonGorulme = 0
  let sonKod: string | null = null
  let sonYazi: string | null = null

  function imeiBildir({ bulundu, uyar }: TaramaHedefi, sonuc: ImeiReading) {
    const simdi = Date.now()
    if (sonuc.imei1 === sonImei) sonGorulme = simdi
    if (bitti || simdi - sonGorulme < ETIKET_MS) return
    bitti = !surekli
    sonImei = sonuc.imei1
    sonGorulme = simdi
    uyar(null)
    bulundu(sonuc)
  }

  function kodBildir({ uyar }: TaramaHedefi, anahtar: string, bildir: () => void) {
    if (anahtar === sonKod) return
    bitti = !surekli
    sonKod = anahtar
    uyar(null)
    bildir()
  }

  /** Codes seen at once, none of which holds an IMEI. */
  function digerleri(hedef: TaramaHedefi, metinler: readonly string[], kip: OkutKipi) {
    if (bitti) return
    const { fatura, servis, urun } = hedef.diger ?? {}
    const karar = okutKarari(metinler, kip)
    if (karar.tur === 'fatura' && fatura) {
      const { ettn, no } = karar.fatura
      kodBildir(hedef, `f:${ettn ?? no}`, () => fatura(karar.fatura))
    } else if (karar.tur === 'servis' && servis) {
      kodBildir(hedef, `servis:${karar.kod}`, () => servis(karar.kod))
    } else if (karar.tur === 'urun' && urun) {
      kodBildir(hedef, `urun:${karar.kod}`, () => urun(karar.kod))
    } else {
      hedef.uyar(kip === 'urun' ? URUN_DEGIL : hedef.diger ? TANINMADI : IMEI_YOK)
    }
  }

  function kod(hedef: TaramaHedefi, metin: string, kip: OkutKipi) {
    const sonuc = kip === 'cihaz' ? imeiFromText([metin]) : null
    if (sonuc?.imei1) imeiBildir(hedef, sonuc)
    else digerleri(hedef, [metin], kip)
  }

  return {
    kod,

    /** What a hand-held reader types while the camera is open. */
    okuyucu(hedef: TaramaHedefi, metin: string) {
      if (metin.trim()) kod(hedef, metin, okuyucuKipi(metin))
    },

    /** A frame of the live view, of which only the text in the frame on the screen counts. */
    kare(hedef: TaramaHedefi, kare: CanliOkuma, alan: OkumaAlani) {
      const karar = kareyiDegerlendir(kare, alan, sonYazi)
      sonYazi = karar.tur === 'bekle' ? karar.anahtar : null
      if (karar.tur === 'imei') imeiBildir(hedef, karar.sonuc)
      if (karar.tur === 'imeisiz_barkod') digerleri(hedef, kare.barkodlar, 'cihaz')
    },

    /** What a still picture says. */
    yazi(hedef: TaramaHedefi, sonuc: ImeiReading) {
      const karar = yaziyiDegerlendir(sonuc, sonYazi)
      sonYazi = karar.tur === 'bekle' ? karar.anahtar : null
      if (karar.tur === 'imei') imeiBildir(hedef, karar.sonuc)
    },

    /** The other mode was chosen, in which the same code is a new one. */
    kipDegisti() {
      sonKod = null
      sonYazi = null
    },
  }
}

export type Tarama = ReturnType<typeof taramaBaslat>
