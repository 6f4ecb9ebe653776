import { fmtDate, garantiAdi, garantiDurumu, type ServisKaydi, servisDurumAdi } from '@/domain'
import { useGit } from '@/shell'
import { SatirGrubu } from '@/ui'
import { GarantiRozeti } from '../GarantiRozeti'

/** The warranty on this repair, and the repairs that are tied together by one. */
export function Garanti({ kayit, simdi }: { kayit: ServisKaydi; simdi: number }) {
  const git = useGit()
  const { id, status, deliveredAt, warrantyDays, warrantyOf, warrantyReturns } = kayit
  const ac = (kayitId: string) => () => git({ pathname: '/servis/kayit', params: { id: kayitId } })
  const garanti = garantiDurumu(deliveredAt, warrantyDays, simdi)
  const teslim = status === 'teslim_edildi'
  return (
    <SatirGrubu
      baslik="Garanti"
      satirlar={[
        warrantyOf !== null && {
          baslik: `Garanti dönüşü: Kayıt ${warrantyOf.no}`,
          onPress: ac(warrantyOf.id),
          simge: 'arrow.counterclockwise',
          testID: 'garanti-eski',
        },
        teslim && {
          alt: garanti.tur === 'yok' ? undefined : `Bitiş ${fmtDate(garanti.bitis)}`,
          baslik: garantiAdi(warrantyDays ?? 0),
          sag: garanti.tur !== 'yok' && <GarantiRozeti garanti={garanti} />,
          simge: 'checkmark.shield',
          testID: 'servis-garanti',
        },
        teslim &&
          garanti.tur === 'devam' && {
            baslik: 'Garanti dönüşü aç',
            onPress: () => git({ pathname: '/servis/yeni', params: { garanti: id } }),
            simge: 'plus.circle',
            testID: 'garanti-donusu-ac',
          },
        ...warrantyReturns.map((donus) => ({
          alt: servisDurumAdi(donus.status),
          baslik: `Garanti dönüşü: Kayıt ${donus.no}`,
          onPress: ac(donus.id),
          simge: 'arrow.counterclockwise' as const,
          testID: `garanti-donus-${donus.no}`,
        })),
      ]}
    />
  )
}
