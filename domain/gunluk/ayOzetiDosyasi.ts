import { html } from '../kagit/html'
import { raporSayfasi } from '../rapor/sayfa'
import { type RaporTablosu, raporXlsx } from '../rapor/tablo'
import { fmtDateTimeTr, fmtTry } from '../temel/bicim'
import { ayAdi } from '../temel/gun'
import type { Zaman } from '../temel/istanbul'
import { suAn } from '../temel/suAn'
import type { AyBelgeleri, AySonuOzeti } from './ayOzeti'

// The month summary for the accountant, as a workbook and on paper.

type OzetTablosu = RaporTablosu

export const ayOzetiDosyaAdi = (ay: string, uzanti: 'xlsx' | 'pdf') => `ay-ozeti-${ay}.${uzanti}`

function ayOzetiTablolari(ozet: AySonuOzeti): OzetTablosu[] {
  const { kalemler, netKar, oncekiNetKar, netFark, alim, satis, giderler, kasa } = ozet
  const belge = (ad: string, { adet, tutar, oncekiTutar, fark }: AyBelgeleri) => [
    ad,
    adet,
    tutar,
    oncekiTutar,
    fark,
  ]
  const tablolar: OzetTablosu[] = [
    {
      baslik: 'Özet',
      sutunlar: ['Kalem', 'Bu ay', 'Geçen ay', 'Fark'],
      tutar: [1, 2, 3],
      satirlar: [
        ...kalemler.map(({ ad, tutar, onceki, fark }) => [ad, tutar, onceki, fark]),
        ['Net kâr', netKar, oncekiNetKar, netFark],
      ],
      toplam: true,
    },
    {
      baslik: 'Cihaz belgeleri',
      sutunlar: ['Belge', 'Adet', 'Bu ay', 'Geçen ay', 'Fark'],
      tutar: [2, 3, 4],
      satirlar: [belge('Alım', alim), belge('Satış', satis)],
    },
  ]
  if (!kasa) return tablolar
  return [
    ...tablolar,
    {
      baslik: 'Giderler',
      sutunlar: ['Kategori', 'Tutar', 'Kâra'],
      tutar: [1],
      satirlar: giderler.map(({ ad, tutar, karaGirer }) => [
        ad,
        tutar,
        karaGirer ? 'Gider' : 'Mal alımı (girmez)',
      ]),
      sagda: true,
    },
    {
      baslik: 'Kasa',
      sutunlar: ['Kalem', 'Tutar'],
      tutar: [1],
      satirlar: [
        ['Giriş', kasa.giris],
        ['Çıkış', kasa.cikis],
        ['Net', kasa.net],
      ],
      toplam: true,
    },
  ]
}

const DIPNOT =
  'Tutarlar Türk lirası; iptal edilen işlemler sayılmaz. Müşteri bilgisi rapora girmez.'

export function ayOzetiXlsx(ozet: AySonuOzeti, dukkan: string): Uint8Array {
  return raporXlsx(ayOzetiTablolari(ozet), [
    [],
    ['Dükkân', dukkan],
    ['Ay', ayAdi(ozet.ay)],
    ...[...ozet.notlar, DIPNOT].map((not) => ['Not', not]),
  ])
}

export function ayOzetiHtml(ozet: AySonuOzeti, dukkan: string, simdi: Zaman = suAn()): string {
  const { ay, netKar, notlar } = ozet
  return raporSayfasi({
    dosyaAdi: ayOzetiDosyaAdi(ay, 'pdf'),
    kenar: '14mm',
    punto: 10,
    baslik: `Ay özeti · ${ayAdi(ay)}`,
    kunye: `${dukkan} · ${fmtDateTimeTr(simdi)}`,
    ozet: html`<p class="net">Net kâr: ${netKar === null ? 'hesaplanmadı' : fmtTry(netKar)}</p>`,
    tablolar: ayOzetiTablolari(ozet),
    notlar,
    son: `${DIPNOT} Bu özet muhasebe kaydı yerine geçmez.`,
  })
}
