import { aramaPuani } from '../temel/arama'
import type { DurumEtiketi } from '../temel/etiket'
import { tablodan } from '../temel/gelen'
import type { DeviceReport, NetworkReport } from './cevaplar'
import { EVIDENCE_LABEL, REPORT_STATUS } from './etiketler'
import { markaModel } from './markaModel'

// What may still be done with a report, and how lists and details name it.

type Alanlar<Ad extends keyof DeviceReport> = Pick<DeviceReport, Ad>

/** Only an open report can be closed, and none is opened again. */
export function kayipAcik({ status }: Alanlar<'status'>): boolean {
  return status === 'pending_review' || status === 'active' || status === 'under_review'
}

/** The server asked whether the report still holds. */
export function yenidenOnayBekler({
  status,
  reconfirmAskedAt,
}: Alanlar<'status' | 'reconfirmAskedAt'>): boolean {
  return status === 'active' && !!reconfirmAskedAt
}

/** A report without a document can be given one later. */
export function belgeEklenir({
  status,
  evidenceKind,
}: Alanlar<'status' | 'evidenceKind'>): boolean {
  return evidenceKind === 'none' && (status === 'pending_review' || status === 'active')
}

/** The badge of a report in its shop's own list. */
export function kayipRozeti(kayip: Alanlar<'status' | 'reconfirmAskedAt'>): DurumEtiketi {
  const { status } = kayip
  const etiket = tablodan(REPORT_STATUS, status, {
    label: String(status),
    tone: 'neutral',
  } as const)
  return yenidenOnayBekler(kayip) ? { ...etiket, tone: 'warning' } : etiket
}

/** The badge of a report in the network's list. */
export function agdakiKayipRozeti({
  status,
  evidenceBacked,
}: Pick<NetworkReport, 'status' | 'evidenceBacked'>): DurumEtiketi {
  if (status === 'under_review') return { label: 'İtiraz incelemesinde', tone: 'warning' }
  return evidenceBacked
    ? { label: 'Belgeli', tone: 'accent' }
    : { label: EVIDENCE_LABEL.none, tone: 'neutral' }
}

/** "Karakol tutanağı · 2026/14 · fotoğraf var" */
export function kayipBelgesi({
  evidenceKind,
  evidenceRef,
  hasEvidenceFile,
}: Alanlar<'evidenceKind' | 'evidenceRef' | 'hasEvidenceFile'>): string {
  if (evidenceKind === 'none') return 'Belgesiz bildirim'
  return [
    tablodan(EVIDENCE_LABEL, evidenceKind, 'Belge'),
    evidenceRef,
    hasEvidenceFile && 'fotoğraf var',
  ]
    .filter(Boolean)
    .join(' · ')
}

const EN_KISA_IMEI_PARCASI = 4

/** Whether a report of the network fits a search: by a part of its IMEIs, or by words. */
export function agBildirimiEslesir(kayip: NetworkReport, sorgu: string): boolean {
  const aranan = sorgu.trim()
  if (!aranan) return true
  const rakamlar = aranan.replace(/\s/g, '')
  if (/^\d+$/.test(rakamlar) && rakamlar.length >= EN_KISA_IMEI_PARCASI) {
    return [kayip.imei1, kayip.imei2].some((imei) => imei?.includes(rakamlar))
  }
  const yer = `${kayip.city} ${kayip.reporterShopName}`
  return aramaPuani(markaModel(kayip), yer, aranan) !== null
}
