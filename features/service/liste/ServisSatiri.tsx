import {
  ayrilmaz,
  fmtDate,
  fmtTry,
  servisParasiAcik,
  servisTakvimi,
  servisTakvimRozeti,
  servisTamirsiz,
} from '@/domain'
import { useKasayaIslenir } from '@/features/records'
import { Rozet, Satir } from '@/ui'
import { DurumRozeti, SatirRozetleri } from '../DurumRozeti'
import type { AcilanServis } from '../sorgular'

interface Props {
  kayit: AcilanServis
  /** Who has it on the bench. */
  atanan: string
  /** When the list was read. */
  simdi: number
  son: boolean
  ac: (kayitId: string) => void
}

export function ServisSatiri({ kayit, atanan, simdi, son, ac }: Props) {
  const { id, no, status, deviceLabel, promisedAt, priceFinalTry, priceEstimateTry, ic } = kayit
  const kasayaIslenir = useKasayaIslenir()
  const takvim = servisTakvimi(kayit, simdi)
  const tahmin = !servisTamirsiz(status) && priceEstimateTry
  const bilgiler = [
    atanan,
    promisedAt && ayrilmaz(`Söz: ${fmtDate(promisedAt)}`),
    priceFinalTry ? fmtTry(priceFinalTry) : tahmin && `~${fmtTry(tahmin)}`,
    kasayaIslenir && servisParasiAcik(kayit) && 'kasada değil',
    no,
  ]
  return (
    <Satir
      alt={ic?.musteri.ad ?? 'Bu telefonda açılamadı'}
      baslik={deviceLabel}
      dip={bilgiler.filter(Boolean).join(' · ')}
      onPress={() => ac(id)}
      sag={
        <SatirRozetleri>
          <DurumRozeti status={status} />
          {takvim && <TakvimRozeti {...servisTakvimRozeti(takvim)} no={no} />}
        </SatirRozetleri>
      }
      son={son}
      testID={`servis-${no}`}
    />
  )
}

type RozetProps = ReturnType<typeof servisTakvimRozeti> & { no: number }

function TakvimRozeti({ metin, ton, no }: RozetProps) {
  return (
    <Rozet testID={`servis-takvim-rozet-${no}`} ton={ton}>
      {metin}
    </Rozet>
  )
}
