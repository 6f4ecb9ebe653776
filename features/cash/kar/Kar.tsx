import { useState } from 'react'
import { View } from 'react-native'
import {
  fmtPct,
  fmtTry,
  type KarRaporu,
  type ProfitSummary,
  RANGE_LABEL,
  RANGE_PRESETS,
  rangeFor,
  suAn,
} from '@/domain'
import { Bekleme, Bos, Kart, Metin, Sayfa, Secim, UzunGrup, YanYana } from '@/ui'
import { KarTutari } from '../KarTutari'
import { KarSatiri } from './KarSatiri'
import { useKarRaporu } from './sorgular'

/** What the shop has earned on the phones that it sold. */
export function Kar() {
  const [secilen, setSecilen] = useState(() => donem('month'))
  const rapor = useKarRaporu(secilen.aralik)
  return (
    <Sayfa sorgu okumalar={[rapor]}>
      <Secim
        deger={secilen.id}
        etiket="Dönem"
        sec={(id) => setSecilen(donem(id))}
        secenekler={RANGE_PRESETS.map((id) => ({
          id,
          ad: RANGE_LABEL[id],
          testID: `kar-aralik-${id}`,
        }))}
      />
      {!rapor.data && <Bekleme okumalar={[rapor]} />}
      {rapor.data &&
        (rapor.data.items.length > 0 ? (
          <>
            <KarOzeti summary={rapor.data.summary} />
            <Satislar rapor={rapor.data} />
          </>
        ) : (
          <Bos baslik="Bu aralıkta satış yok" simge="chart.bar" testID="kar-bos">
            Kestiğiniz satış belgeleri burada kârıyla görünür.
          </Bos>
        ))}
    </Sayfa>
  )
}

/** Its days are those of the moment in which it was chosen. */
const donem = (id: (typeof RANGE_PRESETS)[number]) => ({ id, aralik: rangeFor(id, suAn()) })

function KarOzeti({ summary }: { summary: ProfitSummary }) {
  const { profitTry, unknown, revenueTry, sales, marginPct, avgDaysHeld } = summary
  return (
    <Kart testID="kar-ozet">
      <View style={{ gap: 2 }}>
        <Metin tur="dipnot">Kâr</Metin>
        <KarTutari testID="kar-toplam" tutar={profitTry} />
        {unknown > 0 && (
          <Metin tur="dipnot">{`${unknown} satışın alışı bilinmiyor, toplama girmedi.`}</Metin>
        )}
      </View>
      <YanYana oranlar={[2, 1, 1]}>
        <Rakam ad="Ciro" alt={`${sales} satış`} deger={fmtTry(revenueTry)} />
        <Rakam ad="Marj" deger={fmtPct(marginPct)} />
        <Rakam ad="Elde tutma" deger={avgDaysHeld === null ? '-' : `${avgDaysHeld} gün`} />
      </YanYana>
    </Kart>
  )
}

function Rakam({ ad, deger, alt }: { ad: string; deger: string; alt?: string }) {
  return (
    <View>
      <Metin tur="dipnot">{ad}</Metin>
      <Metin sayi>{deger}</Metin>
      {alt && <Metin tur="dipnot">{alt}</Metin>}
    </View>
  )
}

function Satislar({ rapor: { items, summary } }: { rapor: KarRaporu }) {
  const karlar = new Map(summary.lines.map((line) => [line.saleDocId, line]))
  return (
    <UzunGrup
      anahtar={({ saleDocId }) => saleDocId}
      baslik="Satışlar"
      kayitlar={items}
      not="Dolar bazında kâr, her belgenin kendi kuruyla hesaplanır."
      satir={(satis, _, son) => (
        <KarSatiri kar={karlar.get(satis.saleDocId)} satis={satis} son={son} />
      )}
    />
  )
}
