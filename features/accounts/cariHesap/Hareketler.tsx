import { fmtAn, fmtDate, fmtTry, odemeAdi, tablodan } from '@/domain'
import { useKasayaIslenir } from '@/features/records'
import { Grup, Rozet, Satir, UzunGrup } from '@/ui'
import { type Defter, useDefter } from './defter'
import type { AcilanHareket } from './sorgular'

type Props = {
  hareketler: readonly AcilanHareket[]
  /** None while no move can be chosen. */
  sec?: (hareketId: string) => void
}

/** All that was written into an account, newest first. */
export function Hareketler({ hareketler, sec }: Props) {
  const defter = useDefter()
  const kasaya = useKasayaIslenir() && defter.kasadan
  if (!hareketler.length) {
    return (
      <Grup baslik="Hareketler">
        <Satir
          alt={defter.hareket.yok}
          baslik="Henüz hareket yok"
          son
          testID={`${defter.ad}-hareket-yok`}
        />
      </Grup>
    )
  }
  return (
    <UzunGrup
      anahtar={({ id }) => id}
      baslik="Hareketler"
      kayitlar={hareketler}
      not={kasaya ? KASALI_NOT : IPTAL_NOTU}
      satir={(hareket, sira, son) => (
        <HareketSatiri
          defter={defter}
          hareket={hareket}
          kasaya={kasaya}
          onPress={sec && !hareket.canceled ? () => sec(hareket.id) : undefined}
          son={son}
          testID={`${defter.ad}-hareket-${sira}`}
        />
      )}
    />
  )
}

const IPTAL_NOTU =
  'Yanlış yazılan hareketi iptal etmek için dokunun; silinmez, iptal sebebiyle kalır.'
const KASALI_NOT =
  'Kasaya işlemek ya da yanlış yazılanı iptal etmek için dokunun; silinmez, iptal sebebiyle kalır.'

type SatirProps = {
  hareket: AcilanHareket
  defter: Defter
  /** Payments belong into the cash book. */
  kasaya: boolean
  onPress?: () => void
  son: boolean
  testID: string
}

const GORUNUMLER = {
  debt: { isaret: '+', ton: 'warning', renk: 'orange' },
  payment: { isaret: '−', ton: 'success', renk: 'green' },
} as const
const YABANCI = { isaret: '', ton: 'neutral', renk: 'gray' } as const

function HareketSatiri({ hareket, defter, kasaya, ...satir }: SatirProps) {
  const { kind, amountTry, createdAt, dueOn, canceled, cancelReason, cash, not } = hareket
  const odeme = kind === 'payment'
  const bilgiler = [
    fmtAn(createdAt),
    dueOn && `vade ${fmtDate(dueOn)}`,
    cash ? `kasa: ${odemeAdi(cash.method)}` : kasaya && odeme && !canceled && 'kasada değil',
    canceled && `iptal: ${defter.iptalNedenleri[cancelReason ?? ''] ?? 'Diğer'}`,
  ]
  const tur = tablodan(defter.hareket.turAdi, kind, 'Hareket')
  const { isaret, ton, renk } = tablodan(GORUNUMLER, kind, YABANCI)
  return (
    <Satir
      {...satir}
      baslik={not ? `${tur} · ${not}` : tur}
      dip={bilgiler.filter(Boolean).join(' · ')}
      sag={<Rozet ton={canceled ? 'neutral' : ton}>{`${isaret}${fmtTry(amountTry)}`}</Rozet>}
      simge={odeme ? 'banknote' : defter.borcSimgesi}
      ton={canceled ? 'gray' : renk}
    />
  )
}
