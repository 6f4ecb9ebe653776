import type { TlTutar } from '../temel/bicim'
import { gunKaydir, gunMu } from '../temel/gun'
import { type KisiIcerigi, type KisiYazisi, kisiOku } from '../temel/kisi'
import { tekBosluk } from '../temel/metin'
import { EN_COK_TUTAR, tlSayi, tlYaz } from '../temel/para'
import type { IstekKaydi } from './cevaplar'
import { ISTEK_EN_UZUN_GUN } from './istek'

/** As typed, apart from the last day. */
export interface IstekFormu extends Required<KisiYazisi> {
  model: string
  hafiza: string
  butce: string
  sonGun: string
}

export interface IstekFormuSonucu {
  hatalar: Partial<Record<keyof IstekFormu, string>>
  govde: Pick<IstekKaydi, 'model' | 'storageGb' | 'budgetTry' | 'expiresOn'> | null
  /** To be sealed, apart from what the server may read. */
  icerik: KisiIcerigi<string> | null
}

export const ISTEK_SURE_HATASI = `Süre 1 ile ${ISTEK_EN_UZUN_GUN} gün arasında olmalı.`

/** A request has to last longer than today. */
export const istekSonGunu = (gun: string, bugun: string) =>
  gunMu(gun) && gun > bugun && gun <= gunKaydir(bugun, ISTEK_EN_UZUN_GUN)

const EN_BUYUK_HAFIZA = 2048

export function istekFormu(
  { model: yazilanModel, hafiza, butce, sonGun, ...kisi }: IstekFormu,
  bugun: string,
): IstekFormuSonucu {
  const model = tekBosluk(yazilanModel)
  const storageGb = hafizaOku(hafiza.trim())
  const budgetTry = butceOku(butce.trim())
  const { hatalar: kisiHatalari, icerik } = kisiOku(kisi, {
    telefonHatasi: TELEFON_HATASI,
    telefonsuz: TELEFON_HATASI,
  })
  const hatalar: IstekFormuSonucu['hatalar'] = {
    ...kisiHatalari,
    ...((model.length < 2 || model.length > 80) && {
      model: 'Aranan modeli yazın (örn. iPhone 13).',
    }),
    ...(storageGb === undefined && { hafiza: 'Hafızayı seçin ya da "Fark etmez" bırakın.' }),
    ...(budgetTry === undefined && {
      butce: 'Bütçeyi yazın (1 – 10.000.000 ₺) ya da boş bırakın.',
    }),
    ...(!istekSonGunu(sonGun, bugun) && { sonGun: ISTEK_SURE_HATASI }),
  }
  if (storageGb === undefined || budgetTry === undefined || Object.keys(hatalar).length) {
    return { hatalar, govde: null, icerik: null }
  }
  return { hatalar, govde: { model, storageGb, budgetTry, expiresOn: sonGun }, icerik }
}

const TELEFON_HATASI = 'Haber verebilmek için cep telefonu yazın.'

// Null where nothing was typed, and undefined for what can't be read.

function hafizaOku(yazilan: string): number | null | undefined {
  if (!yazilan) return null
  const gb = /^\d{1,4}$/.test(yazilan) ? Number(yazilan) : 0
  return gb >= 1 && gb <= EN_BUYUK_HAFIZA ? gb : undefined
}

function butceOku(yazilan: string): TlTutar | null | undefined {
  if (!yazilan) return null
  const butce = tlSayi(yazilan)
  return butce?.gte(1) && butce.lte(EN_COK_TUTAR) ? tlYaz(butce) : undefined
}
