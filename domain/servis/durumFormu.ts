import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'
import { gunKaydir } from '../temel/gun'
import type { OdemeYolu } from '../temel/para'
import { type ServisDurumu, servisKapali, servisTamirsiz } from './durum'
import type { GARANTI_SECENEKLERI } from './garanti'
import {
  SERVIS_TESLIM_SURUMU,
  type ServisIcerigi,
  type ServisKaydi,
  type ServisTeslimKaydi,
} from './kayit'
import { TUTAR_RAKAMLA, UCRET_KURSUZ } from './kayitFormu'
import { type DIS_SERVIS_DONUS_GUNLERI, disServisDenetle } from './sozGunu'
import { kalemToplami, kalemTutari } from './ucret/kalem'

// A repair moves to another status: what is asked on the way, and what is saved of the answers.

/** As typed and chosen. Only some of it is asked for each status. */
export interface DurumFormu {
  ucret: string
  garanti: (typeof GARANTI_SECENEKLERI)[number]
  alan: 'kendisi' | 'baskasi'
  alanAdi: string
  /** The lent phone is back. */
  yedekAlindi: boolean
  imza: string | null
  /** What is taken for a phone that wasn't repaired. */
  iadeUcreti: string
  disYer: string
  donusGunu: (typeof DIS_SERVIS_DONUS_GUNLERI)[number]
  odeme: OdemeYolu | 'yok'
  not: string
}

/** Here a repair has its final price. */
export const servisUcretli = (hedef: Gelen<ServisDurumu>) =>
  hedef === 'hazir' || hedef === 'teslim_edildi'

/** The price to begin with, and whether it is the sum of parts and labour. */
export function ucretOnerisi({
  priceFinalTry,
  priceEstimateTry,
  items,
}: Pick<ServisKaydi, 'priceFinalTry' | 'priceEstimateTry' | 'items'>): {
  tutar: TlTutar | null
  kalemlerden: boolean
} {
  if (priceFinalTry) return { tutar: priceFinalTry, kalemlerden: false }
  const toplam = kalemToplami(items)
  // Free parts alone don't make the repair free.
  return Number(toplam) > 0
    ? { tutar: toplam, kalemlerden: true }
    : { tutar: priceEstimateTry, kalemlerden: false }
}

/**
 * The price that holds once the form is saved: an emptied field leaves the one that stands. Undefined while what
 * is typed can't be read.
 */
export function kalacakUcret(
  { ucret }: Pick<DurumFormu, 'ucret'>,
  { priceFinalTry }: Pick<ServisKaydi, 'priceFinalTry'>,
): TlTutar | null | undefined {
  return ucret.trim() ? (kalemTutari(ucret) ?? undefined) : priceFinalTry
}

/**
 * What the customer has to pay. A phone that is given back unrepaired costs nothing, whatever had been agreed for its
 * repair, unless the shop wrote down a fee.
 */
export const gecerliUcret = (
  { status, priceFinalTry }: Pick<ServisKaydi, 'status' | 'priceFinalTry'>,
  icerik: ServisIcerigi | null,
): TlTutar | null => (servisTamirsiz(status) ? (icerik?.iadeUcreti ?? null) : priceFinalTry)

/** What was received for a repair has yet to be entered into the cash book. */
export const servisParasiAcik = ({
  status,
  cash,
  priceFinalTry,
}: Pick<ServisKaydi, 'status' | 'cash' | 'priceFinalTry'>): boolean =>
  status === 'teslim_edildi' && !cash && Number(priceFinalTry) > 0

export function yeniDurumFormu(kayit: ServisKaydi): DurumFormu {
  return {
    ucret: ucretOnerisi(kayit).tutar?.replace('.', ',') ?? '',
    garanti: 0,
    alan: 'kendisi',
    alanAdi: '',
    yedekAlindi: false,
    imza: null,
    iadeUcreti: '',
    disYer: '',
    donusGunu: 7,
    odeme: 'nakit',
    not: '',
  }
}

interface DurumGovdesi {
  status: ServisDurumu
  /** The customer reads it in the app. */
  note?: string
  warrantyDays?: number
  outsideDueAt?: string
  priceFinalTry?: TlTutar
  usdTry?: string
}

/** What a move saves, in this order. */
export interface DurumAdimlari {
  /** To be sealed anew, as it now says where the phone is, or what was taken for it. */
  icerik: ServisIcerigi | null
  govde: DurumGovdesi
  /** How the final price enters the cash book. */
  odeme: OdemeYolu | null
  teslim: ServisTeslimKaydi | null
}

export type DurumHatalari = Partial<
  Record<'ucret' | 'iadeUcreti' | 'alanAdi' | 'yedekAlindi' | 'disYer' | 'donusGunu', string>
>

export interface DurumSartlari {
  hedef: ServisDurumu
  kayit: Pick<ServisKaydi, 'priceFinalTry'>
  /** Null when it doesn't open on this phone. */
  icerik: ServisIcerigi | null
  usdTry: string | null
  bugun: string
  /** The member may enter money into the cash book. */
  kasa: boolean
}

type DurumDenetimi = ({ ok: true } & DurumAdimlari) | { ok: false; hatalar: DurumHatalari }

/** Tells of one thing at a time, in the form's order. */
export function durumFormuDenetle(form: DurumFormu, sartlar: DurumSartlari): DurumDenetimi {
  const { hedef, kayit, icerik, usdTry, bugun, kasa } = sartlar
  const hata = (hatalar: DurumHatalari) => ({ ok: false, hatalar }) as const
  const kapanis = servisKapali(hedef)
  const teslim = hedef === 'teslim_edildi'

  const alan = form.alan === 'baskasi' ? form.alanAdi.trim() : null
  if (kapanis && alan !== null && alan.length < 2) {
    return hata({ alanAdi: 'Teslim alan kişinin adını yazın.' })
  }
  if (kapanis && icerik?.yedekCihaz && !form.yedekAlindi) {
    return hata({ yedekAlindi: 'Önce yedek cihazı geri alın.' })
  }

  // Where the content doesn't open, nobody is asked for the place.
  const dis =
    hedef === 'dis_serviste'
      ? disServisDenetle(icerik ? form.disYer : 'yok', gunKaydir(bugun, form.donusGunu), bugun)
      : null
  if (dis?.ok === false) return hata({ disYer: dis.hatalar.yer, donusGunu: dis.hatalar.donus })

  const iade = hedef === 'iade' ? icerik : null
  const iadeUcreti = kalemTutari(form.iadeUcreti.trim() || '0')
  if (iade && !iadeUcreti) return hata({ iadeUcreti: TUTAR_RAKAMLA })

  const ucret = servisUcretli(hedef) ? kalacakUcret(form, kayit) : null
  if (ucret === undefined) return hata({ ucret: TUTAR_RAKAMLA })
  const priceFinalTry = form.ucret.trim() ? ucret : null
  // A price that stays has its rate already.
  if (priceFinalTry && priceFinalTry !== kayit.priceFinalTry && !usdTry) {
    return hata({ ucret: UCRET_KURSUZ })
  }

  const note = form.not.trim()
  const odenecek = teslim && kasa && Number(ucret) > 0
  return {
    ok: true,
    icerik:
      icerik && dis
        ? { ...icerik, disServis: { yer: dis.yer } }
        : iade && iadeUcreti && Number(iadeUcreti) !== Number(iade.iadeUcreti ?? 0)
          ? { ...iade, iadeUcreti }
          : null,
    govde: {
      status: hedef,
      ...(note && { note }),
      ...(teslim && { warrantyDays: form.garanti }),
      ...(dis && { outsideDueAt: dis.donusAt }),
      ...(priceFinalTry && usdTry && { priceFinalTry, usdTry }),
    },
    odeme: odenecek && form.odeme !== 'yok' ? form.odeme : null,
    teslim:
      kapanis && (form.imza || alan) ? { v: SERVIS_TESLIM_SURUMU, alan, imza: form.imza } : null,
  }
}
