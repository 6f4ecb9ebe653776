import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import {
  type Html,
  html,
  htmlSayfasi,
  resimAdresi,
  satirlar,
  type Yazilan,
  yanYana,
} from '../../kagit/html'
import { bilgiTablosu, bolum } from '../../kagit/tablo'
import { fmtDateTimeTr, ymdTr } from '../../temel/bicim'
import { tablodan } from '../../temel/gelen'
import type { KesilmisBelge } from '../cevaplar'
import { TARAF, TARAF_ADI } from '../etiketler'
import type { Party, TradeDocPayload } from '../icerik'
import { phoneLocal, tcGoster } from '../taslak/kisi'
import { cizimler, logo, metinKarekodu } from './cizimler'
import { BELGE_STILI } from './stil'
import { LEGAL_TITLE_FALLBACK, legalUrl, type MetinBasliklari } from './yasalMetin'

// What single documents, batches and the audit report print alike.

/** The shop at the top of its papers. */
export interface ShopHeader
  extends Pick<
    IsletmeGorunumu,
    'name' | 'legalName' | 'taxNo' | 'taxOffice' | 'address' | 'district' | 'city' | 'phone'
  > {
  /** PNG or JPEG; any other picture isn't printed. */
  logoDataUri: string | null
}

const unvan = (shop: ShopHeader) => shop.legalName || shop.name

export function shopHeader(shop: ShopHeader): Html {
  const { name, taxOffice, taxNo, phone } = shop
  const bilgiler = satirlar([
    html`<b>${unvan(shop)}</b>`,
    name !== unvan(shop) && name,
    yanYana([shop.address, shop.district, shop.city], ', '),
    `Vergi dairesi / no: ${taxOffice || '-'} / ${taxNo ?? ''}`,
    phone && `Tel: ${phoneLocal(phone)}`,
  ])
  return html`<header><p>${bilgiler}</p>${shop.logoDataUri && logo()}</header>`
}

export function cancelledBlock(belge: KesilmisBelge): Html | null {
  if (belge.status !== 'cancelled') return null
  const { cancelledAt, cancelReason } = belge
  const yazi = yanYana([
    'İPTAL EDİLDİ',
    cancelledAt && fmtDateTimeTr(cancelledAt),
    cancelReason && `Sebep: ${cancelReason}`,
  ])
  return html`<p class="iptal">${yazi}</p>`
}

export function partyTable({ guardian, ...kisi }: Party): Html {
  return bilgiTablosu([
    ['Ad soyad', kisi.fullName],
    ['T.C. kimlik no', tcGoster(kisi.tcNo)],
    ['Doğum tarihi', ymdTr(kisi.birthDate)],
    ['Telefon', phoneLocal(kisi.phone)],
    ['Adres', kisi.address],
    guardian && [
      'Veli / vasi',
      `${guardian.fullName} (${guardian.relation}) · T.C. ${guardian.tcNo} · ${phoneLocal(guardian.phone)}`,
    ],
  ])
}

/** Tells on a later sheet what it belongs to. */
export const kagitAdi = ({ docNo, status }: KesilmisBelge) =>
  yanYana([`Belge no: ${docNo}`, status === 'cancelled' && 'İPTAL EDİLDİ'])

/** Legal texts, signatures and how long the document is kept. */
export function tail(
  shop: ShopHeader,
  belge: KesilmisBelge,
  { party, staffName }: Pick<TradeDocPayload, 'party' | 'staffName'>,
  signatureDataUri: string | null,
  basliklar: MetinBasliklari,
): Html {
  return html`${metinler(belge, basliklar)}${kimlikNotu(belge)}
<div class="imzalar">
<div><p>${satirlar([
    `${tablodan(TARAF_ADI, belge.kind, TARAF)}: ${party.fullName}`,
    party.guardian && `Veli / vasi: ${party.guardian.fullName}`,
  ])}</p>${imza(signatureDataUri)}</div>
<div><p>${satirlar([
    yanYana(['Dükkân personeli', staffName], ': '),
    `${unvan(shop)} adına bilgileri kontrol edip onayladı.`,
  ])}</p></div>
</div>
<p class="not"><b>${kagitAdi(belge)}</b> · Saklama sonu: ${ymdTr(belge.retainUntil)}. Kesilen belge değiştirilemez; düzeltme iptal ve yeni belgeyle yapılır.</p>`
}

function imza(adres: string | null): Html {
  const resim = resimAdresi(adres)
  return resim ? html`<img src="${resim}" alt="İmza">` : html`<i>İmza görüntüsü açılamadı</i>`
}

function metinler({ legalVersions }: KesilmisBelge, basliklar: MetinBasliklari): Yazilan {
  const surumler = Object.entries(legalVersions).sort(([a], [b]) => (a < b ? -1 : 1))
  const bloklar = surumler.map(
    ([anahtar, { v, sha256 }]) => html`
<div>${metinKarekodu(anahtar, v)}<p><b>${basliklar[anahtar] ?? LEGAL_TITLE_FALLBACK[anahtar] ?? anahtar}</b> · sürüm ${v}<br>${legalUrl(anahtar, v)}<br><code>SHA-256 ${sha256}</code></p></div>`,
  )
  return bloklar.length > 0 && bolum('Metinler', html`<div class="metinler">${bloklar}</div>`)
}

function kimlikNotu({ idPhotoConsent, idPhotoDeletedAt }: KesilmisBelge): Yazilan {
  if (!idPhotoConsent) return null
  return html`<p class="not">${
    idPhotoDeletedAt
      ? `Kimlik fotoğrafı müşterinin ayrı açık rızasıyla alınmıştı; müşteri rızasını geri aldığı için ${fmtDateTimeTr(idPhotoDeletedAt)} tarihinde silindi.`
      : 'Kimlik fotoğrafı müşterinin ayrı açık rızasıyla alındı; fotoğraf bu belgede yer almaz, şifreli saklanır ve saklama süresi sonunda ya da rıza geri alınınca silinir.'
  }</p>`
}

export function belgeSayfasi(
  baslik: string,
  shop: ShopHeader,
  belgeler: readonly KesilmisBelge[],
  govde: Yazilan,
): string {
  return htmlSayfasi(baslik, BELGE_STILI, html`${cizimler(shop.logoDataUri, belgeler)}${govde}`)
}
