import type { OwnerUpdateBody } from '@/contract'
import {
  CALISMA_GUNLERI,
  type CalismaGunu,
  type CalismaSaatleri,
  fmtTrPhone,
  type SahipGorunumu,
  saatOku,
} from '@/domain'

// What an owner types of a place: four texts, and the hours of each day.

const BILGI_ALANLARI = ['name', 'phone', 'website', 'address'] as const
export type BilgiAlani = (typeof BILGI_ALANLARI)[number]

export const FORM_ALANLARI = [...BILGI_ALANLARI, ...CALISMA_GUNLERI] as const
export type FormAlani = (typeof FORM_ALANLARI)[number]

type YerFormu = Record<FormAlani, string>

export function yerFormu(yer: SahipGorunumu): YerFormu {
  const saatler = CALISMA_GUNLERI.map((gun) => [gun, yer.openHours?.[gun]?.join(', ') ?? ''])
  return {
    name: yer.name,
    phone: fmtTrPhone(yer.phone ?? ''),
    website: yer.website ?? '',
    address: yer.address ?? '',
    ...(Object.fromEntries(saatler) as Record<CalismaGunu, string>),
  }
}

type Sonuc =
  | { govde: Partial<OwnerUpdateBody> }
  /** A day whose hours can't be read. */
  | { gun: CalismaGunu }

/** What is sent of a form in which `degisen` was typed. One day brings the whole week along. */
export function yerGovdesi(degisen: Partial<YerFormu>, form: YerFormu): Sonuc {
  const govde: Partial<OwnerUpdateBody> = {}
  if (degisen.name !== undefined) govde.name = degisen.name
  for (const alan of ['phone', 'website', 'address'] as const) {
    const yazilan = degisen[alan]
    if (yazilan !== undefined) govde[alan] = yazilan.trim() || null
  }
  if (CALISMA_GUNLERI.some((gun) => degisen[gun] !== undefined)) {
    const saatler: CalismaSaatleri = {}
    for (const gun of CALISMA_GUNLERI) {
      const okunan = saatOku(form[gun])
      if (okunan === 'hata') return { gun }
      if (okunan) saatler[gun] = okunan
    }
    govde.openHours = Object.keys(saatler).length > 0 ? saatler : null
  }
  return { govde }
}

/** The stored week with the typed days in it; null when nothing is known of any. */
export function haftaya(
  kayitli: CalismaSaatleri | null,
  yazilan: CalismaSaatleri | null,
  gunler: readonly CalismaGunu[],
): CalismaSaatleri | null {
  const hafta: CalismaSaatleri = {}
  for (const gun of CALISMA_GUNLERI) {
    const saatler = (gunler.includes(gun) ? yazilan : kayitli)?.[gun]
    if (saatler) hafta[gun] = saatler
  }
  return Object.keys(hafta).length > 0 ? hafta : null
}
