import type { IslemYonu } from '@/domain'
import { dosyalariBagla } from '../anahtarlar'
import { alanHatasi, cakisma } from '../hata'
import { yayinlanmisOlmali } from '../sozlesme'
import type { Veritabani } from '../veritabani'
import type { OrtakGovde } from './govde'
import { type KagitTuru, kagitBul, saklamaSonu, siradakiNo } from './kagit'

export interface Kesen {
  shopId: string
  userId: string
}

interface KagitEki {
  id: string
  amount: number
  swapId?: string
  deviceCount?: number
  encPayload?: string
}

/** Numbers a paper and keeps all of it that isn't one of its phones. */
export function kagitYaz(
  db: Veritabani,
  { shopId, userId }: Kesen,
  govde: OrtakGovde,
  ek: KagitEki,
  an: string,
) {
  const { kind, replaces, idPhotoConsent, idPhotoFileId, signatureFileId, keyVersion } = govde
  if (idPhotoConsent !== Boolean(idPhotoFileId)) {
    throw alanHatasi('idPhotoFileId', 'Kimlik fotoğrafı yalnız müşterinin rızasıyla eklenir.')
  }
  for (const [docKey, { v: version, sha256 }] of Object.entries(govde.legalVersions)) {
    yayinlanmisOlmali(db, { docKey, version, sha256 })
  }
  if (replaces) {
    yerineGec(db, { shopId, kind, eski: replaces, yeni: ek.id, toplu: Boolean(ek.deviceCount) })
  }
  const kagit = {
    ...ek,
    shopId,
    kind,
    docNo: siradakiNo(db, shopId, an),
    createdAt: an,
    retainUntil: saklamaSonu(an),
    keyVersion,
    usdTry: govde.usdTry,
  }
  db.ekle('trade_papers', {
    ...kagit,
    createdBy: userId,
    signature: signatureFileId,
    idPhoto: idPhotoFileId,
    idPhotoConsent,
    minorWithGuardian: govde.minorWithGuardian,
    legalVersions: JSON.stringify(govde.legalVersions),
    customerTcBidx: govde.customerTcBidx,
    customerEnc: govde.customerEnc,
  })
  const dosyalar = idPhotoFileId ? [signatureFileId, idPhotoFileId] : [signatureFileId]
  dosyalariBagla(db, { shopId, recordId: ek.id }, dosyalar)
  return kagit
}

interface Degisim {
  shopId: string
  kind: IslemYonu
  eski: string
  yeni: string
  toplu: boolean
}

/** Only a cancelled paper is replaced, by one of its kind, and only once. */
function yerineGec(db: Veritabani, { shopId, kind, eski, yeni, toplu }: Degisim): void {
  const tur: KagitTuru = toplu ? 'toplu' : 'belge'
  const kagit = kagitBul(db, { shopId, id: eski, tur })
  if (kagit.kind !== kind || kagit.status !== 'cancelled') {
    throw cakisma('yerine_kesilmez', 'Yalnız iptal edilmiş bir belgenin yerine yenisi kesilir.')
  }
  if (kagit.replacedBy) {
    throw cakisma('yerine_kesilmis', `${kagit.docNo} numaralı belgenin yerine yenisi kesilmiş.`)
  }
  db.yaz('UPDATE trade_papers SET replacedBy = ? WHERE id = ?', yeni, eski)
}
