import { fmtTry, type StockSummary } from '@/domain'
import { useEldekiler } from '@/features/devices'
import { usePermission } from '@/session'
import { useGit } from '@/shell'
import { Grup, Rozet, Satir } from '@/ui'

/** Leads to the phones on hand, for who may see them. */
export function Telefonlar() {
  return usePermission('insights.stock.view') ? <TelefonKarti /> : null
}

function TelefonKarti() {
  const git = useGit()
  const { data, isError } = useEldekiler()
  const bekleyen = isError ? 'Açılamadı; ekranda yeniden deneyin.' : 'Yükleniyor…'
  return (
    <Grup baslik="Telefonlar">
      <Satir
        alt={data ? bagliPara(data.summary) : bekleyen}
        baslik="Elimdeki cihazlar"
        onPress={() => git('/elimdeki-cihazlar')}
        sag={data && <Rozet>{`${data.summary.devices} cihaz`}</Rozet>}
        simge="iphone"
        son
        testID="stok-telefonlar"
      />
    </Grup>
  )
}

const bagliPara = ({ devices, capitalTry }: StockSummary) =>
  devices > 0
    ? `Bağlı para ${fmtTry(capitalTry)}`
    : 'Elde telefon yok; alım belgesi kesince burada sayılır.'
