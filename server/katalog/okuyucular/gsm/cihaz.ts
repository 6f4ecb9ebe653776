import { etiketler, oznitelik } from '@/domain'
import { GSMARENA } from '../adresler'
import { ilkOge, ozniteligi } from '../html'
import type { Ozellik } from '../ozellikler'
import {
  bicimHatasi,
  engelDenetle,
  type GsmDurumu,
  type GsmFiyati,
  type GsmHafizasi,
  gsmDurum,
  gsmFiyatlar,
  gsmHafizalar,
  gsmKimlik,
  gsmTarih,
  hucreMetni,
  isaretinTarihi,
  parantezKapat,
} from './kurallar'
import { gsmOzellikleri } from './ozellik'
import { type HamSatir, hamSatirlar, ozellikTablolari } from './tablo'

export interface GsmCihazi {
  gsmId: number
  /** Its page, below the site's address. */
  yol: string
  ad: string
  duyuru: string | null
  cikis: string | null
  /** Of a device that isn't on sale yet. */
  beklenenCikis: string | null
  durum: GsmDurumu
  ham: HamSatir[]
  ozellikler: Ozellik[]
  hafizalar: GsmHafizasi[]
  /** In English. */
  renkler: string[]
  fiyatHam: string | null
  fiyatlar: GsmFiyati[]
  foto: string | null
  resimSayfasi: string | null
}

/** The page of one device. */
export function gsmCihaz(html: string): GsmCihazi {
  engelDenetle(html)
  const kanonik = etiketler(html, 'link').find(ozniteligi('rel', 'canonical')) ?? ''
  const [, yol = ''] = oznitelik(kanonik, 'href')?.split(GSMARENA) ?? []
  if (gsmKimlik(yol) === null) throw bicimHatasi('cihaz sayfası adresi (canonical) yok')
  const ad = cihazAdi(ilkOge(html, 'h1', ozniteligi('class', 'specs-phone-name-title')))
  const tablolar = ozellikTablolari(html)
  if (!tablolar) throw bicimHatasi('specs-list yok')

  const [, baglanti = '', resim = ''] =
    /class="specs-photo-main">\s*(<a\b[^>]{0,500}>)(<img\b[^>]{0,1000}>)/.exec(html) ?? []
  return cihazKur({
    yol,
    ad,
    ham: hamSatirlar(tablolar, 0),
    foto: oznitelik(resim, 'src'),
    resimSayfasi: oznitelik(baglanti, 'href'),
  })
}

export function cihazAdi(baslik: string | undefined): string {
  const ad = parantezKapat(hucreMetni(baslik ?? ''))
  if (!ad) throw bicimHatasi('cihaz adı yok')
  return ad
}

const EN_UZUN_RENK = 40
export const RESIM_SAYFASI = /^[\w()+.-]+-pictures-\d+\.php$/i

/** Makes sense of what a page shows of one device. */
export function cihazKur({
  yol,
  ad,
  ham,
  foto = '',
  resimSayfasi = '',
}: {
  yol: string
  ad: string
  ham: HamSatir[]
  foto?: string
  resimSayfasi?: string
}): GsmCihazi {
  if (ham.length === 0) throw bicimHatasi('özellik satırı yok')
  const deger = (anahtar: string) => ham.find((satir) => satir.anahtar === anahtar)?.deger
  const yil = deger('year') ?? ''
  const duyuru = /not announced|^exp\./i.test(yil) ? null : gsmTarih(yil.split('.')[0] ?? '')
  const { durum, beklenenCikis, ...satis } = gsmDurum(deger('status') ?? '')
  const cikis = satis.cikis ?? isaretinTarihi(yil, /released\s/i)
  const hafizalar = gsmHafizalar(deger('internalmemory') ?? '')
  const renkler = (deger('colors') ?? '').split(/[,\n]/).map((renk) => renk.trim())
  const fiyatHam = deger('price') ?? null
  return {
    gsmId: gsmKimlik(yol) ?? 0,
    yol,
    ad,
    duyuru,
    cikis,
    beklenenCikis,
    durum,
    ham,
    ozellikler: gsmOzellikleri(ham, hafizalar, cikis ?? duyuru),
    hafizalar,
    renkler: [...new Set(renkler)].filter((renk) => renk && renk.length <= EN_UZUN_RENK),
    fiyatHam,
    fiyatlar: gsmFiyatlar(fiyatHam ?? ''),
    foto: foto.startsWith('https://') ? foto : null,
    resimSayfasi: RESIM_SAYFASI.test(resimSayfasi) ? resimSayfasi : null,
  }
}
