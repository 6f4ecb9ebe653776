import type { Registration } from '../fiyat/cihazDurumu'
import { type AgUyarisi, lookupAlert } from './agUyarisi'
import type { ImeiLookup, ImeiModeli } from './cevaplar'
import { EDEVLET_LABEL, type KayitDurumu, REGISTRATION_LABEL, registrationOf } from './etiketler'
import { markaModel } from './markaModel'

// A phone's checks in four lines, and what they ask of whoever buys or sells it.

export interface KontrolGirdisi {
  tac: ImeiModeli | null
  lookup: ImeiLookup | null
  /** The note describes the result "other". */
  edevlet: { result: Registration; note?: string | null } | null
}

export type KontrolTonu = 'ok' | 'danger' | 'info' | 'warning' | 'neutral'

export interface KontrolSatiri {
  key: 'model' | 'network' | 'edevlet' | 'registration'
  label: string
  value: string
  tone: KontrolTonu
}

export type AgSonucu = 'hidden' | 'clear' | 'match'

export interface KontrolOzeti {
  rows: KontrolSatiri[]
  alert: AgUyarisi | null
  red: boolean
  needsConfirm: boolean
  networkResult: AgSonucu | null
  registration: KayitDurumu | null
  complete: boolean
  /** The first thing still to be done. */
  missing: string | null
}

type Deger = Pick<KontrolSatiri, 'value' | 'tone'>

export function checkSummary({ tac, lookup, edevlet }: KontrolGirdisi): KontrolOzeti {
  const ag = agSatiri(lookup)
  const kapali = edevlet?.result === 'closed_lost_stolen'
  const missing = eksik(lookup, edevlet)
  return {
    rows: [
      { key: 'model', label: 'Model', ...modelSatiri(tac, lookup) },
      { key: 'network', label: 'Ağ', value: ag.value, tone: ag.tone },
      { key: 'edevlet', label: 'e-Devlet', ...edevletSatiri(edevlet) },
      { key: 'registration', label: 'Kayıt durumu', ...kayitSatiri(edevlet) },
    ],
    alert: lookup && lookupAlert(lookup),
    red: ag.tone === 'danger' || kapali,
    needsConfirm: ag.sonuc === 'match' || kapali,
    networkResult: ag.sonuc,
    registration: edevlet && registrationOf(edevlet.result),
    complete: !missing,
    missing,
  }
}

function modelSatiri(tac: ImeiModeli | null, lookup: ImeiLookup | null): Deger {
  const ad = tac && markaModel(tac)
  const tone = ad ? 'neutral' : 'warning'
  if (!lookup) return { value: 'Sorgudan sonra', tone }
  if (!ad) return { value: 'Bilinmiyor: TAC tablosunda yok', tone }
  return { value: `${ad} (${tac?.source === 'learned' ? 'belgelerden' : 'TAC'})`, tone }
}

function agSatiri(lookup: ImeiLookup | null): Deger & { sonuc: AgSonucu | null } {
  if (!lookup) return { value: 'Sorgulanmadı', tone: 'neutral', sonuc: null }
  if (lookup.resultHidden) {
    return { value: 'Doğrulama sonrası görünür', tone: 'neutral', sonuc: 'hidden' }
  }
  if (!lookup.matched) return { value: 'Aktif bildirim yok', tone: 'ok', sonuc: 'clear' }
  if (lookup.status === 'under_review') {
    return { value: 'Bildirim var, itiraz incelemesinde', tone: 'info', sonuc: 'match' }
  }
  const value = `Aktif bildirim var${lookup.evidenceBacked ? '' : ' (belgesiz)'}`
  return { value, tone: 'danger', sonuc: 'match' }
}

const EDEVLET_TONU: Readonly<Record<Registration, KontrolTonu>> = {
  import_registered: 'neutral',
  passport_registered: 'neutral',
  unregistered: 'warning',
  closed_lost_stolen: 'danger',
  other: 'neutral',
}

function edevletSatiri(edevlet: KontrolGirdisi['edevlet']): Deger {
  if (!edevlet) return { value: 'Kontrol edilmedi', tone: 'warning' }
  const { result, note } = edevlet
  const ek = result === 'other' ? `: ${note?.trim() || 'açıklama yok'}` : ''
  return { value: EDEVLET_LABEL[result] + ek, tone: EDEVLET_TONU[result] }
}

const KAYIT_TONU: Readonly<Record<KayitDurumu, KontrolTonu>> = {
  import_registered: 'ok',
  passport_registered: 'ok',
  unregistered: 'warning',
  unknown: 'neutral',
}

function kayitSatiri(edevlet: KontrolGirdisi['edevlet']): Deger {
  if (!edevlet) return { value: 'e-Devlet sonucundan', tone: 'neutral' }
  const kayit = registrationOf(edevlet.result)
  return { value: REGISTRATION_LABEL[kayit], tone: KAYIT_TONU[kayit] }
}

function eksik(lookup: ImeiLookup | null, edevlet: KontrolGirdisi['edevlet']): string | null {
  if (!lookup) return 'Ağ sorgusu yapılmadı'
  if (!edevlet) return 'e-Devlet sonucunu seçin'
  return edevlet.result === 'other' && !edevlet.note?.trim()
    ? 'e-Devlet "Diğer" için açıklama yazın'
    : null
}
