import { aramaDizini, katla } from '../../temel/arama'
import { fmtTryKisa, type TlTutar } from '../../temel/bicim'
import type { Gelen } from '../../temel/gelen'
import { tekBosluk } from '../../temel/metin'
import { parsePriceTry } from '../../temel/para'
import type { KalemTuru, TamirFiyati } from '../kayit'
import { MALIYET_HATASI, maliyetOku } from './kalem'

// What the shop asks for the repairs that it often makes.

export const TAMIR_ISLEM_ONERILERI = [
  'Ekran değişimi',
  'Batarya değişimi',
  'Şarj soketi',
  'Kasa değişimi',
  'Arka cam',
  'Kamera',
  'Hoparlör',
  'Yazılım',
] as const

export interface TamirFiyatFormu {
  model: string
  islem: string
  tur: Gelen<KalemTuru>
  ucret: string
  maliyet: string
}

export const BOS_TAMIR_FIYAT_FORMU: TamirFiyatFormu = {
  model: '',
  islem: '',
  tur: 'parca',
  ucret: '',
  maliyet: '',
}

/** "2.500", as people type it. */
const yazili = (tutar: TlTutar) => fmtTryKisa(tutar).replace(/ ₺$/, '')

export function tamirFiyatFormu({
  model,
  work,
  kind,
  priceTry,
  costTry,
}: TamirFiyati): TamirFiyatFormu {
  return {
    model: model ?? '',
    islem: work,
    tur: kind,
    ucret: yazili(priceTry),
    maliyet: costTry ? yazili(costTry) : '',
  }
}

type TamirFiyatHatalari = Partial<Record<Exclude<keyof TamirFiyatFormu, 'tur'>, string>>

export interface TamirFiyatGovdesi extends Omit<TamirFiyati, 'id'> {
  costTry: TlTutar | null
  usdTry: string
}

type TamirFiyatDenetimi =
  { ok: true; govde: TamirFiyatGovdesi } | { ok: false; hatalar: TamirFiyatHatalari }

const adMi = (ad: string) => ad.length >= 2 && ad.length <= 80

export function tamirFiyatDenetle(
  form: TamirFiyatFormu,
  usdTry: string | null,
): TamirFiyatDenetimi {
  const model = tekBosluk(form.model)
  const work = tekBosluk(form.islem)
  const priceTry = parsePriceTry(form.ucret)
  const costTry = maliyetOku(form.tur, form.maliyet)
  const hatalar: TamirFiyatHatalari = {
    ...(model &&
      !adMi(model) && { model: 'Modeli 2–80 karakter yazın ya da boş bırakın (her model).' }),
    ...(!adMi(work) && { islem: 'İşlemi yazın (ör. Ekran değişimi).' }),
    ...(!priceTry && { ucret: 'Ücreti rakamla yazın (ör. 2.500).' }),
    ...(costTry === undefined && { maliyet: MALIYET_HATASI }),
  }
  if (!priceTry || costTry === undefined || Object.keys(hatalar).length) {
    return { ok: false, hatalar }
  }
  if (!usdTry) {
    return {
      ok: false,
      hatalar: { ucret: 'Döviz kuru alınamadı; fiyat şimdilik kaydedilemez.' },
    }
  }
  return {
    ok: true,
    govde: {
      model: model || null,
      work,
      kind: form.tur,
      priceTry,
      costTry,
      usdTry,
    },
  }
}

// --- The list

/** Words that make another model of one: "iPhone 11" is no "iPhone 11 Pro". */
const MODEL_EKLERI = new Set(['pro', 'max', 'plus', 'mini', 'ultra', 'lite', 'fe'])

function modelUyar(model: string, cihaz: readonly string[]): boolean {
  const kelimeler = katla(model).split(' ')
  if (!kelimeler.every((kelime) => cihaz.includes(kelime))) return false
  const sonraki = cihaz[cihaz.indexOf(kelimeler.at(-1) ?? '') + 1] ?? ''
  return !MODEL_EKLERI.has(sonraki) || kelimeler.includes(sonraki)
}

/** How well a price's model names the phone: by as many words as possible that stand there as they do here. */
function modelYakinligi({ model }: TamirFiyati, cihaz: readonly string[]): number {
  if (!model) return 0
  const adi = katla(model)
  return ` ${cihaz.join(' ')} `.includes(` ${adi} `) ? 1 + adi.split(' ').length : 1
}

/**
 * The prices that answer the search, best first. With a phone only those that hold for it: the ones of
 * its very model, then what fits less closely, and last those of every model.
 */
export function tamirFiyatAra(
  fiyatlar: readonly TamirFiyati[],
  aranan: string,
  cihaz?: string,
): TamirFiyati[] {
  const cihazKelimeleri = katla(cihaz ?? '').split(' ')
  const uyanlar = cihaz
    ? fiyatlar.filter(({ model }) => !model || modelUyar(model, cihazKelimeleri))
    : fiyatlar
  const bulunanlar = katla(aranan)
    ? aramaDizini(uyanlar, ({ model, work }) => [`${model ?? ''} ${work}`])
        .ara(aranan)
        .map(({ satir }) => satir)
    : [...uyanlar]
  const yakinligi = (fiyat: TamirFiyati) => modelYakinligi(fiyat, cihazKelimeleri)
  return cihaz ? bulunanlar.sort((a, b) => yakinligi(b) - yakinligi(a)) : bulunanlar
}
