import { type ComponentProps, useState } from 'react'
import { type Fatura, type FaturaAlani, fmtDate, gibSorguAlanlari } from '@/domain'
import { duyur, Rozet, SatirGrubu } from '@/ui'
import { FaturaDuzeltme } from './FaturaDuzeltme'
import { senaryoAdi } from './senaryoAdi'

type Props = Pick<ComponentProps<typeof FaturaDuzeltme>, 'yazilan' | 'yaziliyor' | 'denetle'> & {
  fatura: Fatura
  /** Hears the invoice as it was corrected by hand. */
  degisti: (fatura: Fatura) => void
  /** Before every test id. */
  on: string
  /** Only what tells one invoice from another. */
  ozet?: boolean
}

/** What an invoice says, and the way to correct it. Without a payable the correction comes first. */
export function FaturaBilgileri({ fatura, degisti, on, ozet = false, ...duzeltme }: Props) {
  const [duzeltiliyor, setDuzeltiliyor] = useState(!fatura.odenecek || Boolean(duzeltme.yazilan))
  if (duzeltiliyor) {
    const bitir = () => setDuzeltiliyor(false)
    const vazgec = () => {
      bitir()
      duzeltme.yaziliyor?.(undefined)
    }
    return (
      <FaturaDuzeltme
        {...duzeltme}
        fatura={fatura}
        kaydet={(duzeltilen) => {
          bitir()
          degisti(duzeltilen)
          duyur('Fatura bilgileri kaydedildi')
        }}
        on={on}
        vazgec={fatura.odenecek ? vazgec : undefined}
      />
    )
  }

  const elle = (...alanlar: FaturaAlani[]) =>
    alanlar.some((alan) => fatura.elle?.includes(alan)) && <Rozet ton="warning">Elle</Rozet>
  const senaryo = fatura.senaryo && senaryoAdi(fatura.senaryo)
  const tarih = fatura.tarih && fmtDate(fatura.tarih)
  const satici = {
    alt: fatura.satici,
    baslik: 'Satıcı VKN/TCKN',
    sag: elle('satici'),
    simge: 'building.2',
  } as const
  const kunye = ozet
    ? ([
        {
          alt: yanYana(senaryo, tarih),
          baslik: fatura.no,
          sag: elle('no', 'tarih'),
          simge: 'doc.text',
          testID: `${on}-no`,
        },
        satici,
      ] as const)
    : ([
        { ...satici, testID: `${on}-satici` },
        {
          alt: fatura.no,
          baslik: 'Fatura no',
          sag: elle('no'),
          simge: 'doc.text',
          testID: `${on}-no`,
        },
        { alt: tarih ?? 'Okunamadı', baslik: 'Tarih', sag: elle('tarih'), simge: 'clock' },
        {
          alt: yanYana(senaryo, fatura.tip) ?? 'Bilinmiyor',
          baslik: 'Tür',
          sag: elle('senaryo'),
          simge: 'doc',
        },
      ] as const)
  return (
    <SatirGrubu
      baslik="Fatura"
      satirlar={[
        ...kunye,
        {
          alt: tutarYazisi(fatura),
          baslik: 'Ödenecek',
          sag: elle('odenecek'),
          simge: 'turkishlirasign.circle',
          testID: `${on}-tutar`,
        },
        {
          alt: 'Karekod yanlış ya da eksik okunduysa',
          baslik: 'Bilgileri düzenle',
          onPress: () => setDuzeltiliyor(true),
          simge: 'pencil',
          testID: `${on}-duzenle`,
        },
      ]}
    />
  )
}

const yanYana = (...parcalar: (string | null)[]) =>
  parcalar.filter(Boolean).join(' · ') || undefined

function tutarYazisi(fatura: Fatura): string {
  const { odenecek } = gibSorguAlanlari(fatura)
  if (!odenecek) return 'Okunamadı'
  return fatura.paraBirimi ? `${odenecek} ${fatura.paraBirimi}` : odenecek
}
