import {
  cozunurluk,
  enBuyukOlcu,
  type Ozellik,
  type OzellikAdi,
  olcu,
  ozellikSirala,
  TUM_OZELLIK_ADLARI,
  yenilemeHz,
} from '../ozellikler'
import type { GsmHafizasi } from './kurallar'
import type { HamSatir } from './tablo'

// The site's English specifications in the words of the catalog.

type Kural = (deger: string) => string | null

/** Each value by the site's own key. */
const KURALLAR: [OzellikAdi, anahtar: string, Kural][] = [
  ['Ekran Boyutu', 'displaysize', (deger) => olcu(deger, /(\d{1,2}(?:\.\d{1,2})?) inches/, 'inç')],
  ['Ekran Teknolojisi', 'displaytype', ekranTuru],
  ['Ekran Yenileme Hızı', 'displaytype', (deger) => `${yenilemeHz(deger) ?? 60} Hz`],
  ['Ekran Çözünürlüğü', 'displayresolution', (deger) => cozunurluk(deger, PIKSELLER)],
  ['Batarya Kapasitesi', 'batdescription1', (deger) => olcu(deger, /(\d{3,5}) mAh/, 'mAh')],
  ['Arka Kamera', 'cam1modules', (deger) => megapiksel(ilkSatir(deger))],
  ['Ön Kamera', 'cam2modules', megapiksel],
  ['İşlemci Hızı', 'cpu', (deger) => enBuyukOlcu(deger, /(\d(?:\.\d{1,2})?) GHz/g, ' GHz')],
  ['Mobil Erişim Teknolojisi', 'nettech', mobilNesil],
  ['İşletim Sistemi', 'os', (deger) => ISLETIM_SISTEMI.exec(deger)?.[0] ?? null],
  ['İşlemci', 'chipset', islemci],
  ['Performans Puanı', 'tbench', antutu],
  ['Ekran Parlaklık Değeri', 'displaytype', (deger) => enBuyukOlcu(deger, NIT, ' nits')],
  ['Optik Yakınlaştırma', 'cam1modules', (deger) => enBuyukOlcu(deger, ZUM, 'x') ?? 'Yok'],
  ['Optik Görüntü Sabitleme', 'cam1modules', (deger) => varYok(/\bOIS\b/.test(ilkSatir(deger)))],
  ['Suya Dayanıklılık', 'bodyother', suyaDayaniklilik],
  ['Ağırlık', 'weight', (deger) => olcu(deger, /^(\d{2,4}(?:\.\d)?) g\b/, 'g')],
  ['Kalınlık', 'dimensions', kalinlik],
  ['NFC', 'nfc', nfc],
  ['eSIM', 'sim', (deger) => varYok(/eSIM/i.test(deger))],
  ['Hafıza Kartı', 'memoryslot', (deger) => varYok(!/^No\b/i.test(deger))],
  ['Güncelleme Desteği', 'os', guncellemeDestegi],
]

const PIKSELLER = /(\d{3,4}) x (\d{3,4}) pixels/
const ISLETIM_SISTEMI = /^(?:Android|iOS|iPadOS|HarmonyOS|Windows|Tizen|KaiOS)/i
const NIT = /(\d{3,5})\s?nits/gi
const ZUM = /(\d{1,3}(?:\.\d)?)x optical zoom/gi

export function gsmOzellikleri(
  ham: readonly HamSatir[],
  hafizalar: readonly GsmHafizasi[],
  cikis: string | null,
): Ozellik[] {
  const degerler = new Map<OzellikAdi, string | null>()
  for (const [ad, anahtar, kural] of KURALLAR) {
    const satir = ham.find((aday) => aday.anahtar === anahtar)
    if (satir) degerler.set(ad, kural(satir.deger))
  }
  const ramlar = new Set(hafizalar.flatMap(({ ramGb }) => ramGb ?? []))
  degerler.set(
    'RAM Kapasitesi',
    [...ramlar]
      .sort((a, b) => a - b)
      .map((ram) => `${Number(ram.toFixed(2))} GB`)
      .join(' / '),
  )
  const sarj = ham.find(({ kategori, ad }) => kategori === 'Battery' && ad === 'Charging')
  if (sarj) {
    degerler.set('Hızlı Şarj', olcu(sarj.deger, /(\d{1,3}(?:\.\d)?)W wired/i, 'W'))
    degerler.set('Kablosuz Şarj', kablosuzSarj(sarj.deger))
  }
  if (cikis) {
    degerler.set('Çıkış Yılı', cikis.slice(0, 4))
    degerler.set('Çıkış Tarihi', cikis)
  }
  return ozellikSirala(TUM_OZELLIK_ADLARI, degerler)
}

// --- Single values

function ilkSatir(deger: string): string {
  return deger.split('\n', 1)[0] ?? ''
}

function varYok(varMi: boolean): string {
  return varMi ? 'Var' : 'Yok'
}

function megapiksel(deger: string): string | null {
  return olcu(deger, /(\d{1,3}(?:\.\d)?) MP/, 'MP')
}

/** The first of the names whose pattern occurs. */
function ilkUyan(metin: string, adlar: readonly [desen: RegExp, ad: string][]): string | null {
  return adlar.find(([desen]) => desen.test(metin))?.[1] ?? null
}

function ekranTuru(deger: string): string | null {
  return ilkUyan(deger.split(',', 1)[0] ?? '', [
    [/AMOLED/i, 'AMOLED'],
    [/OLED/i, 'OLED'],
    [/IPS/, 'IPS LCD'],
    [/LCD/, 'LCD'],
  ])
}

function mobilNesil(deger: string): string {
  const nesil = ilkUyan(deger, [
    [/\b5G\b/, '5G'],
    [/\bLTE\b/, '4.5G'],
    [/HSPA|UMTS|CDMA2000/, '3G'],
  ])
  return nesil ?? '2G'
}

/** "Qualcomm SM8750-AB Snapdragon 8 Elite (3 nm)" without its part number and process. */
function islemci(deger: string): string {
  return ilkSatir(deger)
    .replace(/ ?\([^()]*\)/g, '')
    .replace(/\b(?:SM|MT|SDM|MSM)\d[\w-]* ?/g, '')
    .replace(/^Mediatek\b/i, 'MediaTek')
    .trim()
}

/** Scores of different versions don't compare, so the newest one is told with its version. */
function antutu(deger: string): string | null {
  const satir = deger.split('\n').find((aday) => aday.startsWith('AnTuTu:')) ?? ''
  const [yeni] = Array.from(satir.matchAll(/(?<!\d)(\d+) \(v(\d+)\)/g), ([, puan, surum]) => ({
    puan,
    surum: Number(surum),
  })).sort((a, b) => b.surum - a.surum)
  return yeni ? `${yeni.puan} (AnTuTu v${yeni.surum})` : null
}

function kablosuzSarj(deger: string): string {
  const satir = deger.split('\n').find((aday) => /wireless/i.test(aday) && !/reverse/i.test(aday))
  if (satir === undefined) return 'Yok'
  const [, watt] = /(\d{1,3}(?:\.\d)?)W/.exec(satir) ?? []
  return watt ? `Var (${watt} W)` : 'Var'
}

/** Of several classes the one that keeps out most water, then most dust. */
function suyaDayaniklilik(deger: string): string | null {
  const [sinif] = Array.from(deger.matchAll(/\bIP(\d)(\d)\b/g), ([, toz, su]) => ({
    toz,
    su,
  })).sort((a, b) => Number(b.su) - Number(a.su) || Number(b.toz) - Number(a.toz))
  return sinif ? `IP${sinif.toz}${sinif.su}` : null
}

/** A folding phone is as thick as it is in the pocket. */
function kalinlik(deger: string): string | null {
  const katli = deger.split('\n').find((satir) => /^folded/i.test(satir))
  return olcu(katli ?? ilkSatir(deger), /x (\d+(?:\.\d+)?) mm/, 'mm')
}

function nfc(deger: string): string {
  if (/^no/i.test(deger)) return 'Yok'
  if (!/^yes/i.test(deger)) return deger
  return /market|region/i.test(deger) ? 'Var (bazı pazarlarda)' : 'Var'
}

function guncellemeDestegi(deger: string): string | null {
  const [, adet] = /up to (\d{1,2}) major (?:OS|Android) (?:updates|upgrades)/i.exec(deger) ?? []
  if (adet) return `${adet} büyük sürüm`
  const [, sonSurum] = /up to ((?:iOS|Android|HarmonyOS) \d+(?:\.\d+)*)/i.exec(deger) ?? []
  return sonSurum ? `En son ${sonSurum}` : null
}
