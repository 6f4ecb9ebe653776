import { fmtAdet, iyelikli, type OnerOlcutu, ozellikOku, ozellikSayi, type Zaman } from '@/domain'
import { kalanDestek, type Telefon } from './oneriOlcutleri'

// Why a phone is recommended, in words.

export function siraMetni(sira: number, adet: number): string {
  if (sira === 1) return `bütçedeki ${adet} modelin en iyisi`
  const yuzde = (100 * sira) / adet
  const dilim = yuzde <= 5 ? 5 : Math.ceil(yuzde / 10) * 10
  return dilim <= 50
    ? `bütçedeki ${adet} modelin en iyi %${iyelikli(dilim)}`
    : `bütçedeki ${adet} model içinde ${sira}.`
}

function yaz(deger: number | null, birim: string, bicim: (deger: number) => string = String) {
  return deger === null ? '' : bicim(deger) + birim
}

const virgullu = (deger: number) => String(deger).replace('.', ',')

function suMetni(ip: [toz: number, su: number] | null): string {
  if (!ip) return ''
  const [toz, su] = ip
  return su === 0 ? 'suya dayanıklılık yok' : `IP${toz || 'X'}${su}`
}

function destekMetni(yil: number | null): string {
  return yil === 0 ? 'büyük güncellemeler bitti' : yaz(yil, ' yıl daha büyük güncelleme')
}

const PARCALAR: Record<OnerOlcutu, (telefon: Telefon, simdi: Zaman) => string[]> = {
  kamera({ ozellikler }) {
    const zoom = ozellikOku.zoom(ozellikler)
    return [
      yaz(ozellikSayi(ozellikler, 'kamera'), ' MP'),
      ozellikOku.ois(ozellikler) ? 'OIS' : '',
      zoom === 1 ? '' : yaz(zoom, 'x optik', virgullu),
    ]
  },
  pil: ({ ozellikler }) => [
    yaz(ozellikSayi(ozellikler, 'pil'), ' mAh', fmtAdet),
    yaz(ozellikOku.sarjW(ozellikler), ' W'),
  ],
  performans: ({ ozellikler }) => [
    yaz(ozellikOku.antutu(ozellikler)?.n ?? null, '', (puan) => `AnTuTu ${fmtAdet(puan)}`),
    yaz(ozellikSayi(ozellikler, 'ram'), ' GB RAM'),
  ],
  ekran: ({ ozellikler }) => [
    ozellikOku.oled(ozellikler) ? 'OLED' : '',
    yaz(ozellikSayi(ozellikler, 'hz'), ' Hz'),
    yaz(ozellikOku.nit(ozellikler), ' nit', fmtAdet),
  ],
  kompakt: ({ ozellikler }) => [
    yaz(ozellikOku.gram(ozellikler), ' g'),
    yaz(ozellikOku.ekranInc(ozellikler), '"', virgullu),
  ],
  dayaniklilik: ({ ozellikler }) => [suMetni(ozellikOku.ip(ozellikler))],
  destek: (telefon, simdi) => [destekMetni(kalanDestek(telefon, simdi))],
  deger: ({ kayip }) => [kayip.ok ? degerKaybiMetni(kayip.yuzde) : ''],
}

export function degerKaybiMetni(yuzde: string): string {
  return `1 yılda beklenen değer kaybı %${yuzde}`
}

/** What a phone has to offer on a priority; empty when nothing is known. */
export function olcutMetni(telefon: Telefon, olcut: OnerOlcutu, simdi: Zaman): string {
  return PARCALAR[olcut](telefon, simdi).filter(Boolean).join(', ')
}
