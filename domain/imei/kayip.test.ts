import { expect, it } from 'vitest'
import type { NetworkReport } from './cevaplar'
import type { KayipDurumu } from './etiketler'
import { agBildirimiEslesir, belgeEklenir, kayipAcik, kayipBelgesi, kayipRozeti } from './kayip'

it('asks about a published report, and closes only open ones', () => {
  const reconfirmAskedAt = '2026-01-05T10:00:00Z'
  expect(kayipRozeti({ status: 'active', reconfirmAskedAt })).toEqual({
    label: 'Yayında',
    tone: 'warning',
  })
  expect(kayipRozeti({ status: 'resolved', reconfirmAskedAt }).tone).toBe('success')
  expect(kayipRozeti({ status: 'yeni' as KayipDurumu, reconfirmAskedAt: null })).toEqual({
    label: 'yeni',
    tone: 'neutral',
  })

  const durumlar = ['pending_review', 'active', 'under_review', 'rejected', 'withdrawn'] as const
  expect(durumlar.filter((status) => kayipAcik({ status }))).toEqual(durumlar.slice(0, 3))
  expect(durumlar.filter((status) => belgeEklenir({ status, evidenceKind: 'none' }))).toEqual(
    durumlar.slice(0, 2),
  )
  expect(belgeEklenir({ status: 'active', evidenceKind: 'savcilik_belgesi' })).toBe(false)
})

it('names the document of a report', () => {
  const belge = { evidenceRef: '2026/14', hasEvidenceFile: true }
  expect(kayipBelgesi({ ...belge, evidenceKind: 'karakol_tutanagi' })).toBe(
    'Karakol tutanağı · 2026/14 · fotoğraf var',
  )
  expect(kayipBelgesi({ ...belge, evidenceKind: 'none' })).toBe('Belgesiz bildirim')
})

it.each([
  [' ', true],
  ['3803 5643', true],
  ['0154', true],
  ['9999', false],
  ['380', false], // too short for an IMEI, and no word of the report
  ['13', true],
  ['iphone BURSA ada', true],
  ['iphone izmir', false],
])('the search %j finds the report: %j', (sorgu, beklenen) => {
  const kayip: NetworkReport = {
    imei1: '356938035643809',
    imei2: '490154203237518',
    brand: null,
    model: 'iPhone 13',
    status: 'active',
    evidenceBacked: true,
    city: 'Bursa',
    incidentType: 'lost',
    incidentDate: '2026-01-05',
    reporterShopName: 'Ada İletişim',
    publishedAt: '2026-01-06T10:00:00Z',
  }
  expect(agBildirimiEslesir(kayip, sorgu)).toBe(beklenen)
})
