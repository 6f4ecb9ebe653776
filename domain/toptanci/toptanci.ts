import { normalizeTrMobile } from '../temel/iletisim'
import { type KisiIcerigi, type KisiYazisi, kisiOku } from '../temel/kisi'
import { tekBosluk } from '../temel/metin'
import { type VeresiyeDurumu, type VeresiyeOzeti, veresiyeDurumu } from '../veresiye/hesap'

// What is said of wholesalers. Their accounts follow the rules of credit, the other way round.

export interface ToptanciIcerigi extends KisiIcerigi {
  /** Whom the shop talks to there. */
  yetkili: string | null
}

export interface ToptanciYazisi extends KisiYazisi {
  yetkili: string
}

const EN_UZUN_YETKILI = 80

export function toptanciFormu({ yetkili: yazilanYetkili, ...yazilan }: ToptanciYazisi): {
  hatalar: Partial<Record<keyof ToptanciYazisi, string>>
  icerik: ToptanciIcerigi | null
} {
  const { hatalar, icerik } = kisiOku(yazilan, {
    adHatasi: 'Toptancının adını yazın.',
    telefonHatasi: 'Telefon numarası yazın ya da boş bırakın.',
    numaraOku,
  })
  const yetkili = tekBosluk(yazilanYetkili) || null
  if (yetkili && yetkili.length > EN_UZUN_YETKILI) {
    const yetkiliHatasi = `Yetkili adı en çok ${EN_UZUN_YETKILI} karakter.`
    return { hatalar: { ...hatalar, yetkili: yetkiliHatasi }, icerik: null }
  }
  return { hatalar, icerik: icerik && { ...icerik, yetkili } }
}

/** A landline stays as it was typed. */
function numaraOku(yazilan: string): string | null {
  const cep = normalizeTrMobile(yazilan)
  if (cep.ok) return cep.phone
  const rakamSayisi = yazilan.replace(/\D/g, '').length
  const olur = /^[\d\s()+-]+$/.test(yazilan) && rakamSayisi >= 10 && rakamSayisi <= 13
  return olur ? tekBosluk(yazilan) : null
}

export const TOPTANCI_IPTAL_NEDENLERI = {
  yanlis_tutar: 'Yanlış tutar',
  yanlis_toptanci: 'Yanlış toptancı',
  mukerrer: 'İki kez yazılmış',
  diger: 'Diğer',
} as const

const TOPTANCI_ICERIK_SURUMU = 1

/** Where a wholesaler's sealed content belongs. Copied to another account it doesn't open. */
export const toptanciAad = (shopId: string, toptanciId: string) => ({
  table: 'suppliers',
  rowId: toptanciId,
  shopId,
  schemaVersion: TOPTANCI_ICERIK_SURUMU,
})

export const toptanciHareketAad = (shopId: string, hareketId: string) => ({
  table: 'supplier_moves',
  rowId: hareketId,
  shopId,
  schemaVersion: TOPTANCI_ICERIK_SURUMU,
})

export const toptanciDurumu = (ozet: VeresiyeOzeti, kapali: boolean): VeresiyeDurumu =>
  veresiyeDurumu(ozet, kapali, { borclu: 'Borcunuz var', borcsuz: 'Ödendi' })
