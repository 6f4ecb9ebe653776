import type { BelgeKosulu } from '../belge/cevaplar'
import { COSMETIC_LABEL } from '../belge/etiketler'
import { DEVICE_KIND_LABEL, garantisi, WARRANTY_LABEL } from '../fiyat/cihazDurumu'
import { fmtGb, type TlTutar } from '../temel/bicim'
import { tablodan, taninan } from '../temel/gelen'
import { ilanCihazAdi } from './etiket'
import { etiketFiyati } from './fiyat'

// What a shop pastes into a marketplace. It names neither the phone's seller nor its IMEI.

export interface IlanGirdisi
  extends Pick<
    BelgeKosulu,
    | 'deviceKind'
    | 'batteryHealth'
    | 'warrantyType'
    | 'warrantyMonthsLeft'
    | 'cosmeticGrade'
    | 'screenScore'
    | 'bodyScore'
    | 'screenCracked'
    | 'backGlassCracked'
  > {
  marka: string | null
  model: string
  storageGb: number | null
  renk: string | null
  fiyatTry: TlTutar | null
  dukkan: { ad: string; ilce: string | null; il: string | null } | null
}

interface Ilan {
  baslik: string
  aciklama: string
}

/** Marketplaces cut longer titles. */
const ILAN_BASLIK_SINIR = 70

type Parca = string | number | false | null | undefined

const birlestir = (parcalar: readonly Parca[], ara: string) => parcalar.filter(Boolean).join(ara)

export function ilanMetni(cihaz: IlanGirdisi): Ilan {
  const { marka, model, storageGb, renk, batteryHealth, warrantyType, fiyatTry, dukkan } = cihaz
  const sifir = taninan(['new_af', 'new_mf'], cihaz.deviceKind)
  const pil = !sifir && batteryHealth !== null
  const garanti = garantisi(warrantyType)
  const kunye = [ilanCihazAdi(marka, model), storageGb && fmtGb(storageGb), renk]

  const ekler = [sifir && 'Sıfır', pil && `Pil %${batteryHealth}`, garanti && 'Garantili']
  const baslik = ekler.reduce<string>(
    (yazilan, ek) => {
      const uzun = `${yazilan} · ${ek}`
      return ek && uzun.length <= ILAN_BASLIK_SINIR ? uzun : yazilan
    },
    birlestir(kunye, ' '),
  )

  const aciklama = [
    `${birlestir(kunye, ', ')}.`,
    sifir && `${DEVICE_KIND_LABEL[sifir]}.`,
    pil && `Pil sağlığı %${batteryHealth}.`,
    warrantyType === 'none' && 'Garantisi yok.',
    garanti && `Garanti: ${birlestir([WARRANTY_LABEL[garanti], kalanGaranti(cihaz)], ', ')}.`,
    ...(sifir ? [] : gorunus(cihaz)),
    fiyatTry && `Fiyat: ${etiketFiyati(fiyatTry)}`,
  ]
  const son = [
    'Satışta ikinci el alım-satım belgesi düzenlenir. Dükkânda görüp deneyebilirsiniz.',
    dukkan?.ad && birlestir([dukkan.ad, birlestir([dukkan.ilce, dukkan.il], ', ')], ' · '),
  ]
  return { baslik, aciklama: `${birlestir(aciklama, '\n')}\n\n${birlestir(son, '\n')}` }
}

const kalanGaranti = ({ warrantyMonthsLeft }: IlanGirdisi) =>
  warrantyMonthsLeft && `${warrantyMonthsLeft} ay kaldı`

function gorunus(cihaz: IlanGirdisi): Parca[] {
  const { screenScore, bodyScore, cosmeticGrade, screenCracked, backGlassCracked } = cihaz
  const puanli = screenScore !== null && bodyScore !== null
  const [harf, soz] = cosmeticGrade ? tablodan(COSMETIC_LABEL, cosmeticGrade, '').split(' · ') : []
  return [
    puanli
      ? `Ekran ${screenScore}/10, gövde ${bodyScore}/10.`
      : harf && `Kozmetik: ${soz} (${harf} sınıfı).`,
    screenCracked && 'Ekranı kırık.',
    backGlassCracked && 'Arka camı kırık.',
  ]
}

export const ilanPanoMetni = ({ baslik, aciklama }: Ilan): string => `${baslik}\n\n${aciklama}`
