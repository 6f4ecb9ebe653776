import type { IslemYonu } from '../../fiyat/cevaplar'
import { KARARSIZ, kontrolSonucu } from '../../imei/kontrolSonucu'
import { eksigiTamamla, kayitMi } from '../../temel/kayit'
import { BOS_CIHAZ_ICERIGI } from '../icerik'
import { bosTaslak, type Taslak } from './taslak'

// Drafts outlive the version of the app that kept them.

const SORGUSUZ = { lookupId: '', tac: null, resultHidden: false, matched: false } as const

/** Found out or chosen as a whole: where something is missing it has to be done again. */
const BUTUNLER = {
  stok: { id: '', imeiBidx: '' },
  stokCihaz: BOS_CIHAZ_ICERIGI,
  kapaliKayit: { id: '', imeiBidx: '' },
  okunan: { imei1: '', imei2: null },
  imei: {
    ...kontrolSonucu({ imei1: '', imei2: null, lookup: SORGUSUZ }, null, KARARSIZ),
    zaman: 0,
  },
  fatura: {
    karekod: {
      satici: '',
      no: '',
      tarih: null,
      senaryo: null,
      odenecek: null,
      matrah: [],
      kdv: [],
    },
    gib: null,
  },
} satisfies Partial<Record<keyof Taslak, object>>

function butunMu(kayit: unknown, ornek: object): boolean {
  return (
    kayitMi(kayit) &&
    Object.entries(ornek).every(
      ([ad, alan]) => ad in kayit && (!kayitMi(alan) || butunMu(kayit[ad], alan)),
    )
  )
}

/** A stored draft as this version knows it. What it lacks is as in an empty one. */
export function taslakTamamla(kayitli: Taslak | undefined, tur: IslemYonu): Taslak {
  const bos = bosTaslak(tur)
  if (!kayitMi(kayitli)) return bos
  const tam = eksigiTamamla<Taslak>(yeniAdlarla(kayitli), bos)
  for (const [ad, ornek] of Object.entries(BUTUNLER)) {
    if (!butunMu(tam[ad as keyof Taslak], ornek)) Object.assign(tam, { [ad]: null })
  }
  // One doesn't count without the other.
  return tam.stok && tam.stokCihaz ? tam : { ...tam, stok: null, stokCihaz: null }
}

/** Fields that had other names once. */
function yeniAdlarla(kayitli: Taslak): Taslak {
  if (!kayitMi(kayitli.cihaz) || !('katalogTac' in kayitli.cihaz)) return kayitli
  const { katalogTac, ...cihaz } = kayitli.cihaz
  return { ...kayitli, cihaz: { ...cihaz, modelTac: katalogTac as string | null } }
}
