import { BATCH_KIND_LABEL, fmtTry, satirImeileri, type TopluTaslak } from '@/domain'
import { belgelerAnahtari, useEtkinKaporalar, useKanal } from '@/features/records'
import { Metin, useOkuma } from '@/ui'
import { satilanlar, topluOku } from '../kagitlar'
import { KesildiSayfasi, type KesilenPdfleri } from '../kesim'
import type { KesilenToplu } from './topluTuru'

type Props = {
  toplu: KesilenToplu & { pdf: KesilenPdfleri }
  taslak: TopluTaslak
  /** The cancelled batch in whose place it was issued. */
  yerine: string | undefined
  /** Begins another batch of the same kind. */
  yeni: () => void
}

export function Bitti({ toplu, taslak: { tur, satirlar }, yerine, yeni }: Props) {
  const { id, totalTry, deviceCount } = toplu
  const { okuma, satilan } = useSatilanlar(id, tur === 'sale')
  return (
    <KesildiSayfasi
      alinan={
        tur === 'purchase'
          ? satirlar.flatMap((satir) => satirImeileri(satir)?.imei1 ?? [])
          : undefined
      }
      baslik={`${BATCH_KIND_LABEL[tur]} belgesi kesildi`}
      belge={toplu}
      dayanak={okuma}
      ekran="toplu"
      satilan={satilan}
      tur={tur}
      tutar={totalTry}
      yerine={yerine}
      yeni={{
        baslik: `Yeni ${tur === 'purchase' ? 'toplu alım' : 'toplu satış'}`,
        onPress: yeni,
      }}
    >
      <Metin sayi style={{ textAlign: 'center' }} testID="bitti-toplam">
        {deviceCount} cihaz · {fmtTry(totalTry)}
      </Metin>
    </KesildiSayfasi>
  )
}

/**
 * Each phone's own document, in a shop that takes deposits: without them the till would get what was paid before
 * once more. `okuma` is there while they are missing.
 */
function useSatilanlar(batchId: string, satis: boolean) {
  const kanal = useKanal()
  const { acik: kaporali } = useEtkinKaporalar()
  const gerekir = satis && kaporali
  const okuma = useOkuma({
    queryKey: [...belgelerAnahtari(kanal.isletmeId), 'satilanlar', batchId],
    queryFn: async () => satilanlar(await topluOku(kanal, batchId)),
    enabled: gerekir,
  })
  return { okuma: gerekir && !okuma.data ? okuma : undefined, satilan: okuma.data }
}
