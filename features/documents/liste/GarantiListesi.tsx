import { ayrilmaz, bugun, fmtDate, satisGarantiDurumu, satisGarantiGunAdi } from '@/domain'
import { useGit } from '@/shell'
import { Bekleme, Bos, Rozet, Satir, UzunGrup } from '@/ui'
import { useBelgeYolu } from '../useBelgeYolu'
import type { useGarantiler } from './sorgular'

/** The sales for which the shop's own warranty still runs. */
export function GarantiListesi({ garantiler }: { garantiler: ReturnType<typeof useGarantiler> }) {
  const git = useGit()
  const belgeYolu = useBelgeYolu()
  if (!garantiler.data) return <Bekleme okumalar={[garantiler]} />
  if (!garantiler.data.length) {
    return (
      <Bos baslik="Garantisi süren satış yok" simge="checkmark.shield" testID="garanti-bos">
        Satış belgesini açıp "Dükkân garantisi" verdiğiniz cihazlar burada, bitişi yakın olan önce
        görünür.
      </Bos>
    )
  }
  const gun = bugun()
  return (
    <UzunGrup
      anahtar={({ docId }) => docId}
      baslik="Garantide"
      kayitlar={garantiler.data}
      satir={(garanti, sira, son) => {
        const { docId, docNo, model, days, endsOn } = garanti
        const durum = satisGarantiDurumu(garanti, gun)
        return (
          <Satir
            baslik={model ?? `Belge ${docNo}`}
            dip={`Belge ${docNo} · ${satisGarantiGunAdi(days)} · ${ayrilmaz(`bitiş ${fmtDate(endsOn)}`)}`}
            onPress={() => git({ pathname: belgeYolu('belge'), params: { id: docId } })}
            sag={<Rozet ton={durum.ton}>{durum.ad}</Rozet>}
            simge="checkmark.shield"
            son={son}
            testID={`garanti-${sira}`}
          />
        )
      }}
    />
  )
}
