import { cagriTablosu } from './cagriDili'

/*
 * Every call that the shop server knows, with the fields that it takes and gives; what isn't here, it
 * ignores. Journeys run against a server that is held to this table.
 *
 *   POST= /shops/:shop/kasa/hareket?query&fields  body fields > reply fields{with fields of their own}
 *
 * The name of a schema stands for its fields, `*` for any, and "bytes" is a file. Phones read each reply by its
 * line here, and give it one form:
 *
 *   lines[fields of an entry]  a list; empty where the server leaves it out
 *   note                       a value or record; null where it is left out
 *   phone?                     it is left out where there is none
 *   priceTry, net₺             an amount with two decimals
 *   matched!                   what lacks it is no reply
 *
 * The sign after the method says what the server makes of a request that arrives a second time:
 *
 *   =  the same record, known by its id or by another field that is sent
 *   !  refused, or it may be, although the first one holds
 *   +  a second record, message or count
 *
 * Without a sign a repeat does no harm, and phones ask again by themselves. Where a record is named by an `id`
 * in the body, the sign is for requests that lack it. Files that nothing names go by themselves.
 */

const KISI = 'user!{id! name phone email}'
const GIRIS = `accessToken! accessExpiresInSec! refreshToken! ${KISI}`
const SOZLESMELER = 'documents[docKey version sha256 title changeNote publishedAt]'

const ISLETME =
  'id! name legalName taxNo taxOffice city district address phone operators[] activities[] mainActivity ' +
  'verification reviewNote hasTaxDocument encryptionReady demo idPhotoEnabled hasLogo recoveryNextCheckAt'
const MODULLER = 'modules[id displayName blurb description suggested on canToggle]'

/** How a phone was found when it was bought, sold or put on the shelf. */
const DURUM =
  'batteryHealth cosmeticGrade warrantyType warrantyMonthsLeft hasBox hasInvoice replacedParts[] faceidOk ' +
  'cameraOk deviceKind screenScore bodyScore screenCracked backGlassCracked'
const SORGU_SONUCU =
  'registration checklist{account_signed_out? frp_off?} networkResult edevletResult edevletNote overrideWarning'
const CIHAZ =
  `tac catalogId modelSource ${DURUM} ${SORGU_SONUCU} edevletCheckedAt lookupId priceTry suggestedMinTry ` +
  'suggestedMaxTry suggestionId deviceId imeiBidx docEnc deviceEnc photoFileIds'
const TARAFLAR =
  'kind minorWithGuardian idPhotoConsent usdTry legalVersions{*} keyVersion customerTcBidx customerEnc ' +
  'signatureFileId idPhotoFileId'
const TEK_BELGE = `${CIHAZ} ${TARAFLAR} invoiceCheck`
const BELGE_BASI =
  'id! docNo! kind! status! createdAt createdBy retainUntil usdTry encPayload hasPdf legalVersions{*} ' +
  'idPhotoConsent idPhotoDeletedAt replacedBy cancelledAt cancelReason'
const BELGE =
  `${BELGE_BASI} tac catalogId modelSource ${DURUM} ${SORGU_SONUCU} edevletCheckedAt lookupId priceTry ` +
  'suggestedMinTry suggestedMaxTry suggestionId deviceId minorWithGuardian invoiceCheck files{signature idPhoto photos[]} ' +
  'batchId swap{purchaseDocId purchaseDocNo saleDocId saleDocNo diffTry status}'
const TOPLU_BELGE =
  `${BELGE_BASI} totalTry deviceCount files{signature idPhoto} ` +
  `lines[id line docNo deviceId priceTry status ${DURUM} ${SORGU_SONUCU}]`
const GARANTI = 'docId docNo model days startsOn endsOn active canceled'

const SERVIS =
  'id! no code deviceLabel status! createdAt updatedAt promisedAt priceEstimateTry priceFinalTry ' +
  'outsideSentAt outsideDueAt deliveredAt warrantyDays warrantyOf{id no} warrantyReturns[id no status] ' +
  'approval{valid decision totalTry at} cash{method amountTry} delivery{signedAt} ' +
  'items[id kind label qty unitPriceTry unitCostTry productId voidedAt] photos[id] ' +
  'events[status at note] links[phone consentAt] technicianUserId enc'
const TEKLIF =
  'quote{items[label qty lineTry] source totalTry} approval{valid decision totalTry at}'
const SERVIS_KARTLARI = 'favorites[placeId name] reviews[placeId name]'

const KASA_HAREKETI =
  'id! dir amountTry method! categoryId at source refNo byPhone mine canceledAt cancelReason enc keyVersion'
const MUTABAKAT_KALEMI = 'id paidOn amount₺ note'
const STOK_URUNU = 'id categoryId name barcode sellTry buyTry minQty qty active'
const KAPORA =
  'id! label qty deviceId productId depositTry priceTry dueOn createdAt closedAt status overdue ' +
  'deviceStatus saleDocId saleDocNo cash{deposit refund offset} enc'
const ISTEK = 'id! model storageGb budgetTry expiresOn createdAt closedAt status enc'
const HESAP_HAREKETI = 'id kind amountTry dueOn createdAt canceled cancelReason enc'
const HESAP =
  'id! enc debtTry paidTry overdueDebtTry archived archivedAt nextDueOn lastOverdueOn updatedAt'
const VERESIYE = `${HESAP} remindedAt moves[${HESAP_HAREKETI}]`
const TOPTANCI = `${HESAP} moves[${HESAP_HAREKETI} cash{method}]`

const ONERI =
  'ok! reason detail? sellMinTry sellMaxTry buyMinTry buyMaxTry confidence nObs nShops modelVersion ' +
  'factors[key factor] network[kind nObs nShops weight windowDays? jump ' +
  'city{name nObs nShops weight windowDays? jump} pool?] daysToSell{all low mid high nObs} ' +
  'rate{usdTry source isFallback receivedAt} ' +
  'ref{priceTry source store observedAt proxy{kind brand model storageGb}} ' +
  'usedBase{kind storageGb setAt estimated model refurb{store}} suggestionId'
const SIFIR =
  'items[brand model storageGb offers[store priceTry observedAt fresh url color] ' +
  'official{store priceTry observedAt url} colors[color store priceTry observedAt fresh url] ' +
  'modelColors[] releaseDate]'

const YER =
  'id! name type member sponsored pro lat lng km category mahalle ilce il address phone website ' +
  'openHours{*} rating reviewCount vrRating vrCount'
const YER_DURUMU = 'owner! favorite! claimStatus claimWaitsShop'
const SAHIP =
  'id! name phone website address openHours{*} lat lng locationSetBy category businessType photos[id] photoLimit'
const YORUM = 'id rating body reply createdAt hidden?'

const AY_RAPORU =
  'month purchases{count totalTry} sales{count totalTry} ' +
  'deviceProfit{knownSaleTry knownPurchaseTry unknown} ' +
  'service{delivered revenueTry partCostTry unpriced unknownCost} ' +
  'accessory{count totalTry costTry unknownCost} line{qty shopTry staffTry unpriced} ' +
  'cash{inTry outTry expenses[name totalTry]}'

/** Why the server refuses, where the app may go by it. Any other code is its own affair. */
export const RET_KODLARI: readonly string[] = [
  'imei_sorgusu_eski',
  'imei_sorgusu_kullanildi',
  'isletme_gerekli',
  'kapora_belge_kasada_yok',
  'kapora_kasada_yok',
  'kendi_dukkanin',
  'onay_tutar_degisti',
  'sahibi_degil',
]

export const CAGRILAR = cagriTablosu(`
# Signing in
POST+ /auth/otp                    OtpRequestBody > challengeId!
POST! /auth/verify                 OtpVerifyBody > ${GIRIS}
POST+ /auth/email/register         EmailRegisterBody > challengeId!
POST! /auth/email/verify           EmailCodeBody > ${GIRIS}
POST  /auth/email/login            EmailLoginBody > ${GIRIS}
POST+ /auth/email/reset            EmailResetBody > challengeId!
POST! /auth/email/reset/confirm    EmailResetConfirmBody > ${GIRIS}
GET   /auth/oauth                  > providers[]
POST  /auth/oauth/baslat           OauthStartBody > url! binder!
POST! /auth/oauth/tamamla          OauthFinishBody > ${GIRIS}
POST= /auth/refresh                RefreshBody > accessToken! accessExpiresInSec! refreshToken!
POST  /auth/logout                 refreshToken
GET   /auth/me                     > ${KISI}

# The user's own
POST  /me/name                     SetNameBody > ${KISI}
POST+ /me/phone                    AddPhoneBody > challengeId!
POST! /me/phone/verify             AddPhoneConfirmBody > ${KISI}
POST+ /me/email                    AddEmailBody > challengeId!
POST! /me/email/verify             AddEmailConfirmBody > ${KISI}
POST! /me/delete                   DeleteAccountBody
PUT   /me/push-token               PushTokenBody
POST  /me/push-token/remove        PushTokenRemoveBody
GET   /me/shops                    > shops[id name role city verification mainActivity canReport]
GET   /me/invites                  > invites[id shopName city role canReport expiresAt]
POST! /me/invites/:invite/accept   > shopId!
POST! /me/invites/:invite/decline
POST  /me/kaynak/bagla             LinkBody

# Legal texts, support, app versions, install source
GET   /legal/current               > ${SOZLESMELER}
GET   /legal/pending               > ${SOZLESMELER}
GET   /legal/:docKey/:version      > version! publishedAt bodyMd! sha256!
POST= /legal/accept                AcceptLegalBody
GET   /destek                      > whatsapp hours
GET   /surum/android               > minBuild latestBuild latestVersion message updateUrl
POST= /kaynak/acilis               OpenBody
POST= /kaynak/secim                SourceBody

# A shop, its profile and its people. The same tax number again is the same shop.
GET   /shop-types                          > types[id title]
POST= /shops                               RegisterShopBody > ${ISLETME}
GET   /shops/:shop                         > ${ISLETME}
PATCH /shops/:shop                         UpdateShopBody > ${ISLETME}
PUT   /shops/:shop/id-photo-flow           IdPhotoFlowBody > ${ISLETME}
POST  /shops/:shop/tax-document            bytes > shop!{${ISLETME}}
POST  /shops/:shop/logo                    bytes > shop!{${ISLETME}}
GET   /shops/:shop/logo                    > bytes
DELETE! /shops/:shop/logo                   > ${ISLETME}
GET   /shops/:shop/members
      > members[userId role active displayName canReport phone email] invites[id phone role expiresAt]
PATCH /shops/:shop/members/:user           UpdateMemberBody
DELETE! /shops/:shop/members/:user          > devicesRevoked
POST+ /shops/:shop/invites                 InviteBody > sms
DELETE! /shops/:shop/invites/:invite
GET   /shops/:shop/davet                   > code! url!
GET   /shops/:shop/ui?surface
      > permissions[] modules[id displayName] locked[id displayName description free]
        menu[id moduleId label path icon group?] news[moduleId title body path?]
POST  /shops/:shop/ui/yenilik/:module
GET   /shops/:shop/moduller?surface        > ${MODULLER}
PUT   /shops/:shop/moduller/:module?surface  ShopModuleToggleBody > ${MODULLER}
GET   /shops/:shop/notifications?unread&before&limit
      > notifications[id kind title body createdAt readAt
        payload?{report_id? place_id? ticket_id? day? reservation_id? account_id?}] unread
POST  /shops/:shop/notifications/read      MarkReadBody

# A shop's keys and the phones that hold them
GET   /shops/:shop/devices
      > devices[id label platform status mine missingKey missingVersions[] publicKey createdAt]
POST= /shops/:shop/devices                 RegisterDeviceBody > id!
GET   /shops/:shop/devices/:device/grants  > grants[keyVersion wrappedKey]
POST+ /shops/:shop/devices/:device/code    DeviceCodeBody > channel to challengeId!
POST! /shops/:shop/devices/:device/approve ApproveDeviceBody
POST! /shops/:shop/devices/:device/revoke  RevokeDeviceBody
GET   /shops/:shop/keys                    > versions[keyVersion active createdAt lostAt]
POST! /shops/:shop/keys/rotate             RotateKeyBody
POST! /shops/:shop/keys/reset              ResetKeyBody
POST= /shops/:shop/encryption/setup        SetupEncryptionBody
PUT   /shops/:shop/recovery                RenewRecoveryBody
POST  /shops/:shop/recovery/fetch          > items[keyVersion recoverySalt recoveryWrapped active]
POST  /shops/:shop/recovery/checked        > nextCheckAt
POST! /shops/:shop/recovery/restore        RestoreDeviceBody > revokedDevices
POST  /shops/:shop/demo/acilis             > words[]
POST! /shops/:shop/demo/onay               deviceId grants{keyVersion wrappedKey}

# Catalog and market
GET   /catalog?q&brand&limit               > items[id brand model storageGb releaseDate colors[]]
GET   /catalog/brands                      > brands[name logo sort]
GET   /public/fiyat/modeller
      > items[catalogId brand model storageGb releaseDate photo abroad] brands[name logo sort]
GET   /public/fiyat/sifir                  > ${SIFIR}
GET   /public/fiyat/ilanlar?brand&model&gb > items[store seller color priceTry observedAt fresh url]
GET   /public/fiyat/ikinci-el
      > items[catalogId brand model storageGb medianTry minTry maxTry nObs nShops lastAt releaseDate]
        rate{usdTry isFallback}
GET   /public/fiyat/ozellik?brand&model
      > specs[name value] source url gsmUrl photo{large} abroad abroadPrice{text approxTry rateFallback}
GET   /public/fiyat/karsilastir?ids
      > items[catalogId brand model storageGb photo specs[name value] newMinTry used{medianTry}
        loss1y{ok percent reason} releaseDate abroad]
POST  /public/fiyat/secim                  PublicPickRequest
      > items[catalogId brand model storageGb kind used priceTry score reasons[]]
        inBudget unknown eliminated[must missing noInfo]
POST  /public/fiyat/kac-eder               PublicEstimateBody > ${ONERI}
GET   /public/fiyat/foto/:photo            > bytes
GET   /shops/:shop/price-suggestions/new-prices  > ${SIFIR}
GET   /shops/:shop/price-suggestions/rate  > rate!{usdTry! source isFallback receivedAt}
POST  /shops/:shop/price-suggestions       SuggestionBody > ${ONERI}
GET   /fiyat/alarmlar
      > items[id brand model storageGb kind targetTry changePct active nowTry lastFiredAt] limit
POST+ /fiyat/alarmlar                      PriceAlertBody
DELETE! /fiyat/alarmlar/:alarm
GET   /fiyat/telefonlarim
      > items[id brand model storageGb active value{midTry minTry maxTry} valueReason change{pct base}
        purchasedOn purchasePriceTry warrantyUntil warrantyDaysLeft] limit
POST+ /fiyat/telefonlarim                  OwnedPhoneBody
DELETE! /fiyat/telefonlarim/:phone

# Lost phones
POST  /public/imei-model                   imei > brand model source
POST+ /shops/:shop/imei-lookups            imei context
      > lookupId! tac{brand model source catalogId} resultHidden matched! status evidenceBacked reporterCity
        reporterShopName incidentDate incidentType
POST  /shops/:shop/imei-lookups/:lookup/baglam  context
GET   /shops/:shop/reports
      > reports[id imei1 imei2 brand model status incidentType incidentDate city district evidenceKind
        evidenceRef hasEvidenceFile createdAt publishedAt reviewDueAt reviewPriority reviewNote
        reconfirmAskedAt reconfirmDueAt closedAt onBehalfOfVictim edevletReported victimContactEnc]
POST+ /shops/:shop/reports
      imei1 imei2 brand model color incidentType incidentDate city district evidenceKind evidenceRef
      onBehalfOfVictim edevletReported pledge{docKey version sha256} victimContactEnc victimKeyVersion
      evidenceFileId > reportId!
POST  /shops/:shop/report-evidence         bytes > id!
POST! /shops/:shop/reports/:report/reconfirm
POST! /shops/:shop/reports/:report/close   reason
POST! /shops/:shop/reports/:report/evidence  kind ref fileId
GET   /shops/:shop/network/reports?brand&city
      > reports[imei1 imei2 brand model status evidenceBacked city incidentType incidentDate
        reporterShopName publishedAt]
GET   /shops/:shop/network/pulse           > city members lookups7d reportsActive threshold
POST! /shops/:shop/disputes                lookupId reason

# Documents. A lookup serves one of them, so a repeat is refused; a batch is known by its id.
POST  /shops/:shop/files                   bytes > id!
GET   /shops/:shop/documents?limit&kind&status&from&to&before
      > documents[id docNo kind status createdAt priceTry deviceCount lookupId encPayload hasPdf]
POST! /shops/:shop/documents               ${TEK_BELGE} replaces > docId! docNo! retainUntil deviceId?
GET   /shops/:shop/documents/usage         > used
POST  /shops/:shop/documents/audit-export  from to count
GET   /shops/:shop/documents/:doc          > ${BELGE}
GET   /shops/:shop/documents/:doc/files/:file  > bytes
POST  /shops/:shop/documents/:doc/pdf      bytes > ${BELGE}
POST! /shops/:shop/documents/:doc/cancel   reason > ${BELGE}
DELETE! /shops/:shop/documents/:doc/id-photo  > ${BELGE}
POST= /shops/:shop/document-batches
      batchId ${TARAFLAR} batchEnc replaces lines{${CIHAZ}}
      > batchId! docNo! totalTry retainUntil lines[deviceId?]
GET   /shops/:shop/document-batches/:batch > ${TOPLU_BELGE}
GET   /shops/:shop/document-batches/:batch/files/:file  > bytes
POST  /shops/:shop/document-batches/:batch/pdf  bytes > ${TOPLU_BELGE}
POST! /shops/:shop/document-batches/:batch/cancel  reason > ${TOPLU_BELGE}
DELETE! /shops/:shop/document-batches/:batch/id-photo  > ${TOPLU_BELGE}
POST! /shops/:shop/swaps                   purchase{${TEK_BELGE}} sale{${TEK_BELGE}}
      > swapId! diffTry! purchase!{docId! docNo!} sale!{docId! docNo!}
GET   /shops/:shop/garanti                 > [${GARANTI}]
GET   /shops/:shop/garanti/imei/:index     > warranty{${GARANTI}}
GET   /shops/:shop/garanti/belge/:doc      > warranty{${GARANTI}}
POST! /shops/:shop/garanti/belge/:doc      days > warranty{${GARANTI}}

# Phones on hand. One that is there can't be added again.
GET   /shops/:shop/documents/stock
      > devices[id imeiBidx encPayload acquiredAt priceTry catalogId modelSource ${DURUM}]
POST! /shops/:shop/documents/stock
      keyVersion imeiBidx tac catalogId priceTry usdTry batteryHealth deviceKind screenScore bodyScore
      screenCracked backGlassCracked acquiredOn deviceEnc
POST! /shops/:shop/documents/stock/:device/remove  reason
GET   /shops/:shop/insights/stock
      > items[deviceId imeiBidx encPayload tac tacBrand tacModel model{brand model storageGb} source
        acquiredAt daysInStock purchasePriceTry suggestedMinTry suggestedMaxTry purchaseDocId purchaseDocNo
        purchaseLookupId purchaseEnc deviceKind batteryHealth warrantyType warrantyMonthsLeft screenScore
        bodyScore screenCracked backGlassCracked cosmeticGrade]
        summary!{devices capitalTry unknownPrice avgDaysInStock aging}
GET   /shops/:shop/insights/profit?from&to
      > items[saleDocId saleDocNo soldAt model{brand model storageGb} purchasePriceTry salePriceTry]
        summary!{sales revenueTry profitTry knownRevenueTry marginPct unknown avgDaysHeld
        lines[saleDocId known reason profitTry profitUsd marginPct daysHeld]}

# Repairs
GET   /shops/:shop/servis?limit&durum&q    > tickets[${SERVIS}]
POST= /shops/:shop/servis
      id deviceLabel priceEstimateTry usdTry promisedAt publicNote warrantyOf keyVersion enc > ${SERVIS}
GET   /shops/:shop/servis/uygulama-musterileri  > total last30d
GET   /shops/:shop/servis/:ticket          > ${SERVIS}
PATCH /shops/:shop/servis/:ticket          enc keyVersion
POST! /shops/:shop/servis/:ticket/durum    status note warrantyDays outsideDueAt priceFinalTry usdTry
POST! /shops/:shop/servis/:ticket/atama    userId
POST+ /shops/:shop/servis/:ticket/kalem    kind label qty unitPriceTry unitCostTry usdTry
POST! /shops/:shop/servis/:ticket/kalem/:item/iptal
POST! /shops/:shop/servis/:ticket/foto     fileId
GET   /shops/:shop/servis/:ticket/foto/:photo  > bytes
POST! /shops/:shop/servis/:ticket/teslim   fileId
GET   /shops/:shop/servis/:ticket/teslim   > bytes
GET   /shops/:shop/servis/:ticket/satis-garanti  > warranty{${GARANTI}}
POST  /shops/:shop/servis/:ticket/satis-garanti  docId
POST+ /shops/:shop/servis/:ticket/sms      phone
GET   /shops/:shop/sms/custom?refKind&refId  > messages[id enc createdAt failed]
POST= /shops/:shop/sms/custom              SendCustomSmsBody
GET   /shops/:shop/tamir-fiyat             > [id model work kind priceTry costTry]
POST+ /shops/:shop/tamir-fiyat             id model work kind priceTry costTry usdTry
POST! /shops/:shop/tamir-fiyat/:price/kaldir
POST+ /shops/:shop/tamir-fiyat/:price/servis  ticketId usdTry
GET   /public/servis/:code
      > found! status shop{name district? city?} promisedAt deliveredAt updatedAt
POST= /servis/bagla                        code shareContact > ticketId!
GET   /me/servis
      > tickets[id code status deviceLabel shop{name district? city? phone?} promisedAt deliveredAt updatedAt
        priceEstimateTry priceFinalTry warrantyDays events[status at note]]
DELETE! /me/servis/:ticket
GET   /me/servis/:ticket/teklif            > ${TEKLIF}
POST  /me/servis/:ticket/onay              decision totalTry > ${TEKLIF}

# Cash book
GET   /shops/:shop/kasa/katalog            > owner today! categories[id dir name active]
GET   /shops/:shop/kasa/gun/:day
      > moves[${KASA_HAREKETI}] totals!{net₺ giris₺ cikis₺ nakit₺ kart₺ havale₺} expectedCash₺ closed!
        closing{countedTry expectedTry diffTry reason} lastClosed
POST= /shops/:shop/kasa/hareket            id dir amountTry method categoryId keyVersion enc > *
POST! /shops/:shop/kasa/hareket/:move/iptal  reason
POST! /shops/:shop/kasa/gun/:day/kapat     countedTry reason
GET   /shops/:shop/kasa/ay/:month
      > totals!{giris₺ cikis₺ net₺} canceled closings closingDiff₺ byCategory[id name dir count total₺]
        byDay[day giris₺ cikis₺]
POST! /shops/:shop/kasa/kategori           id dir name active
GET   /shops/:shop/kasa/sabit
      > items[id name categoryId amountTry method dayOfMonth active thisMonth prevMonth] today
POST! /shops/:shop/kasa/sabit              id categoryId amountTry method dayOfMonth active
POST  /shops/:shop/kasa/sabit/:expense/isaret  month action moveId
POST= /shops/:shop/kasa/belge              refId method > ${KASA_HAREKETI}
POST= /shops/:shop/kasa/kapora             reservationId method
POST! /shops/:shop/kasa/servis             ticketId method

# SIM lines
GET   /shops/:shop/operator/katalog
      > operators[id name active] kinds[id name active] recent[operatorId kindId] owner
POST+ /shops/:shop/operator/katalog        kind id name active
GET   /shops/:shop/operator/ay/:month
      > summary!{qty canceled unpriced shopTry staffTry tierShopTry tierStaffTry clawShopTry clawStaffTry
        netShopTry netStaffTry
        clawbacks[id operatorId kindId qty soldAt saleMonth createdAt reason shopTry staffTry]
        byOperator[id name qty shopTry staffTry] byKind[id name qty shopTry staffTry]
        bySeller?[userId owner phone qty shopTry staffTry tierStaffTry clawStaffTry]}
        sales[id operatorId kindId qty soldAt sellerPhone documentNo priced shopTry staffTry canceledAt
        cancelReason clawedAt clawMonth clawReason enc]
POST= /shops/:shop/operator/satis          id operatorId kindId qty documentId keyVersion enc > *
POST! /shops/:shop/operator/satis/:sale/kesinti  reason
POST! /shops/:shop/operator/satis/:sale/iptal    reason
GET   /shops/:shop/operator/tablo/:month
      > rows[operatorId kindId shopTry staffTry tiers[afterQty shopTry staffTry]]
PUT   /shops/:shop/operator/tablo/:month
      rows{operatorId kindId shopTry staffTry tiers{afterQty shopTry staffTry}} > rows! filled
POST! /shops/:shop/operator/tablo/:month/kopyala  from > rows!
GET   /shops/:shop/operator/hedef/:month
      > targets[id userId phone metric operatorId kindId goal actual] owner members?[userId role phone]
PUT   /shops/:shop/operator/hedef/:month   rows{userId metric operatorId kindId goal} > rows!
POST! /shops/:shop/operator/hedef/:month/kopyala  from > rows!
GET   /shops/:shop/operator/mutabakat/:month
      > owner operators?[operatorId name expected₺ received₺ unpriced entries[${MUTABAKAT_KALEMI}]]
        staff[userId phone owner earned₺ paid₺ entries[${MUTABAKAT_KALEMI}]]
POST+ /shops/:shop/operator/mutabakat/:month/yatan  operatorId amount paidOn note
POST+ /shops/:shop/operator/mutabakat/:month/odeme  userId amount paidOn note

# Day and month
GET   /shops/:shop/daily/today
      > service?{late today outside waiting} credit?{late lateTry today todayTry}
        supplier?{late lateTry today todayTry} reserve?{late today}
        recurring?{late lateTry today todayTry}
GET   /shops/:shop/daily/summary?day
      > purchases!{count totalTry} sales!{count totalTry} cashNetTry serviceDelivered staff[userId jobs]
GET   /shops/:shop/daily/settings          > enabled sendHour
PUT   /shops/:shop/daily/settings          enabled sendHour > enabled sendHour
GET   /shops/:shop/daily/month?month       > current!{${AY_RAPORU}} previous!{${AY_RAPORU}}

# Stock and counter
GET   /shops/:shop/stok/katalog            > owner categories[id name active]
POST+ /shops/:shop/stok/kategori           id name active
GET   /shops/:shop/stok/urunler            > [${STOK_URUNU}]
GET   /shops/:shop/stok/urun/:product
      > product!{${STOK_URUNU}} moves[id kind qty at reason unitCost₺ byPhone ticket{id no}]
POST= /shops/:shop/stok/urun               ${STOK_URUNU} > id!
POST+ /shops/:shop/stok/urun/:product/giris  qty unitCost > qty!
POST+ /shops/:shop/stok/urun/:product/sayim  counted reason > diff!
POST+ /shops/:shop/stok/urun/:product/servis  ticketId usdTry qty > label! stockQty minQty
POST= /shops/:shop/satis
      id lines{productId name qty unitTry discountTry} discountTry payments{method amountTry} totalTry > *
GET   /shops/:shop/satis/:sale
      > id! no at byPhone mine lines[lineNo name qty unitTry discountTry totalTry] subtotalTry discountTry
        totalTry payments[method amountTry] profitTry costKnown canceledAt cancelReason canceledByPhone
GET   /shops/:shop/satis/gun/:day
      > count totalTry profitTry costKnown
        sales[id no at totalTry items[] payments[method] mine byPhone canceledAt cancelReason]
POST! /shops/:shop/satis/:sale/iptal       reason

# Deposits, wishes, credit, wholesalers
GET   /shops/:shop/kapora?durum            > [${KAPORA}]
GET   /shops/:shop/kapora/etkin            > [${KAPORA}]
GET   /shops/:shop/kapora/:deposit         > ${KAPORA}
POST= /shops/:shop/kapora                  id deviceId productId qty depositTry priceTry dueOn keyVersion enc > ${KAPORA}
POST= /shops/:shop/kapora/:deposit/kapat   status docId > ${KAPORA}
GET   /shops/:shop/istek?durum             > [${ISTEK}]
POST= /shops/:shop/istek                   id model storageGb budgetTry expiresOn usdTry keyVersion enc > ${ISTEK}
POST= /shops/:shop/istek/:wish/kapat       status deviceId
POST  /shops/:shop/istek/:wish/uzat        expiresOn
GET   /shops/:shop/veresiye?durum          > [${HESAP} remindedAt]
GET   /shops/:shop/veresiye/:account       > ${VERESIYE}
POST= /shops/:shop/veresiye                id keyVersion enc > ${VERESIYE}
POST= /shops/:shop/veresiye/:account/hareket  id kind amountTry dueOn keyVersion enc > ${VERESIYE}
POST! /shops/:shop/veresiye/:account/hareket/:move/iptal  reason > ${VERESIYE}
POST  /shops/:shop/veresiye/:account/kapat    archived > ${VERESIYE}
POST  /shops/:shop/veresiye/:account/hatirlat > ${VERESIYE}
POST  /shops/:shop/veresiye/:account/musteri  keyVersion enc > ${VERESIYE}
GET   /shops/:shop/toptanci?durum          > [${HESAP}]
GET   /shops/:shop/toptanci/:account       > ${TOPTANCI}
POST= /shops/:shop/toptanci                id keyVersion enc > ${TOPTANCI}
POST= /shops/:shop/toptanci/:account/hareket  id kind amountTry dueOn keyVersion enc cashMethod > ${TOPTANCI}
POST! /shops/:shop/toptanci/:account/hareket/:move/kasa   method > ${TOPTANCI}
POST! /shops/:shop/toptanci/:account/hareket/:move/iptal  reason > ${TOPTANCI}
POST  /shops/:shop/toptanci/:account/kapat    archived > ${TOPTANCI}
POST  /shops/:shop/toptanci/:account/bilgi    keyVersion enc > ${TOPTANCI}

# Shop finder
GET   /public/varnocular/yakin?lat&lng&km  > places[${YER}]
GET   /public/varnocular/alan?s&w&n&e      > places[${YER}]
GET   /public/varnocular/ara?q&lat&lng&il  > places[${YER}]
GET   /public/varnocular/bolge?il&ilce&q&sayfa  > places[${YER}]
GET   /public/varnocular/iller             > cities[il ilceler[]]
GET   /public/varnocular/:place            > ${YER} favoriteCount photoIds[]
GET   /public/varnocular/:place/foto/:photo  > bytes
GET   /public/varnocular/:place/yorumlar?limit&offset
      > summary{count avg} google{count rating url?} reviews[${YORUM}]
POST+ /public/varnocular/:place/bildir     PlaceReportBody
POST+ /public/varnocular/reklam/gorulme    AdViewBody
GET   /varnocular/favoriler                > places[${YER}]
GET   /varnocular/servis-kartlari          > ${SERVIS_KARTLARI}
POST  /varnocular/:place/servis-karti      ServicePromptDismissBody > ${SERVIS_KARTLARI}
GET   /varnocular/:place/durum             > ${YER_DURUMU}
PUT   /varnocular/:place/favori            FavoriteBody > ${YER_DURUMU}
POST  /varnocular/:place/sahiplen          ClaimBody > ${YER_DURUMU}
GET   /varnocular/:place/sahip             > ${SAHIP}
PUT   /varnocular/:place/sahip             OwnerUpdateBody > ${SAHIP}
DELETE! /varnocular/:place/sahip            > ${YER_DURUMU}
PUT   /varnocular/:place/sahip/konum       PinMoveBody > ${SAHIP}
POST+ /varnocular/:place/sahip/foto        bytes > ${SAHIP}
DELETE! /varnocular/:place/sahip/foto/:photo  > ${SAHIP}
GET   /varnocular/:place/yorumum           > review{${YORUM}}
PUT   /varnocular/:place/yorumum           ReviewBody > review{${YORUM}}
DELETE! /varnocular/:place/yorumum          > review{${YORUM}}
PUT   /varnocular/yorumlar/:review/yanit   ReviewReplyBody
POST+ /varnocular/yorumlar/:review/sikayet ReviewReportBody
GET   /shops/:shop/reklam
      > credits paused viewsPerCredit days[views] places[id name il ilce] ledger[at delta note balance]
PUT   /shops/:shop/reklam/durum            AdPauseBody
`)
