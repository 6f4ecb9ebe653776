import { fmtTry, type StockSummary } from '@/domain'
import { useIsletme, useOturum, usePermission, yol } from '@/session'
import { useGit } from '@/shell'
import { Grup, Rozet, Satir, useOkuma } from '@/ui'

/** Leads to the phones on hand, for who may see them. */
export function Telefonlar() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const git = useGit()
  const izinli = usePermission('insights.stock.view') ?? false
  const { data, isError } = useOkuma({
    queryKey: ['shop', id, 'insights', 'stock'],
    queryFn: () => api.get<{ summary: StockSummary }>(yol`/shops/${id}/insights/stock`),
    enabled: izinli,
  })
  if (!izinli) return null
  return (
    <Grup baslik="Telefonlar">
      <Satir
        alt={
          data
            ? bagliPara(data.summary)
            : isError
              ? 'Açılamadı; ekranda yeniden deneyin.'
              : 'Yükleniyor…'
        }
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
