import type { Gelen } from '../temel/gelen'
import type { IncidentType, KayipBelgesi, KayipDurumu } from './etiketler'

// What the server tells of IMEIs and of the shops' network.

/** The model that an IMEI's first eight digits stand for. */
export interface ImeiModeli {
  brand: string | null
  model: string | null
  /** From the makers' table, or learned from the shops' documents. */
  source: Gelen<'tac' | 'learned'> | null
}

/** The report that a looked-up IMEI stands in. */
export interface AgEslesmesi {
  status: Gelen<'active' | 'under_review'>
  /** Whether the report rests on an official document. */
  evidenceBacked: boolean
  reporterCity: string
  reporterShopName: string
  incidentDate: string
  incidentType: Gelen<IncidentType>
}

export type ImeiLookup = {
  lookupId: string
  tac: (ImeiModeli & { catalogId: string | null }) | null
  /** The shop isn't verified yet: the lookup is kept, its answer isn't shown. */
  resultHidden: boolean
} & ({ matched: false } | ({ matched: true } & AgEslesmesi))

/** A shop's own report. */
export interface DeviceReport {
  id: string
  imei1: string
  imei2: string | null
  brand: string | null
  model: string | null
  status: Gelen<KayipDurumu>
  incidentType: Gelen<IncidentType>
  incidentDate: string
  city: string
  district: string | null
  evidenceKind: Gelen<KayipBelgesi>
  evidenceRef: string | null
  hasEvidenceFile: boolean
  createdAt: string
  publishedAt: string | null
  reviewDueAt: string
  /** Reports with a document are reviewed first. */
  reviewPriority: Gelen<'fast' | 'normal'>
  /** Why the review didn't publish it. */
  reviewNote: string | null
  /** After a year the server asks whether the report still holds. */
  reconfirmAskedAt: string | null
  reconfirmDueAt: string | null
  closedAt: string | null
  onBehalfOfVictim: boolean
  edevletReported: boolean
  /** The victim's name and phone, sealed for the shop alone. */
  victimContactEnc: string | null
}

export interface KayiplarimYaniti {
  reports: DeviceReport[]
}

export interface YeniKayipYaniti {
  reportId: string
}

/** A report as the network shows it to verified shops. */
export interface NetworkReport extends Omit<AgEslesmesi, 'reporterCity'> {
  imei1: string
  imei2: string | null
  brand: string | null
  model: string | null
  city: string
  publishedAt: string
}

export interface AgdakiKayiplarYaniti {
  reports: NetworkReport[]
}

/** How lively the network is in the shop's province. */
export interface AgNabzi {
  city: string
  /** Each figure is null while fewer shops than `threshold` stand behind it. */
  members: number | null
  lookups7d: number | null
  reportsActive: number | null
  threshold: number
}
