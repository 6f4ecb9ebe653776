import {
  bugun,
  fmtDate,
  type SatisGarantiYaniti,
  satisGarantiDurumu,
  satisGarantiGunAdi,
} from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useAcikYol, useGit } from '@/shell'
import { Grup, Rozet, Satir, useOkuma } from '@/ui'
import { servisAnahtari } from '../sorgular'

/** For a phone that the shop itself had sold. */
export function SatistanGaranti({ kayitId }: { kayitId: string }) {
  const git = useGit()
  const belgeAcilir = useAcikYol()('/belgeler/belge')
  const garanti = useKaydinSatisi(kayitId).data?.warranty
  if (!garanti) return null
  const { docId, docNo, days, endsOn } = garanti
  const { ad, ton } = satisGarantiDurumu(garanti, bugun())
  return (
    <Grup baslik="Sizden satılan cihaz">
      <Satir
        alt={`bitiş ${fmtDate(endsOn)}`}
        baslik={`Belge ${docNo} · dükkân garantisi ${satisGarantiGunAdi(days)}`}
        onPress={
          belgeAcilir
            ? () => git({ pathname: '/belgeler/belge', params: { id: docId } })
            : undefined
        }
        sag={<Rozet ton={ton}>{ad}</Rozet>}
        simge="checkmark.shield"
        son
        testID="servis-satis-garantisi"
      />
    </Grup>
  )
}

/** The sale that a repair is linked to, with its warranty. */
export function useKaydinSatisi(kayitId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...servisAnahtari(id), kayitId, 'satis-garanti'],
    queryFn: () => api.get<SatisGarantiYaniti>(yol`/shops/${id}/servis/${kayitId}/satis-garanti`),
  })
}
