import { useState } from 'react'
import { fmtTry, gunAdi, type KasaAyi, tablodan, YON_ADI } from '@/domain'
import { AySecici, Bekleme, Bos, Grup, paraTonu, Rozet, Satir, Sayfa, useAyParametresi } from '@/ui'
import { TutarRozeti } from './HareketSatiri'
import { useKasaAyi } from './sorgular'

/** A month of the cash book, by category and by day. */
export function KasaAy() {
  const [ay, setAy] = useState(useAyParametresi())
  const kasaAyi = useKasaAyi(ay)
  return (
    <Sayfa okumalar={[kasaAyi]}>
      <AySecici ay={ay} setAy={setAy} />
      {kasaAyi.data ? <AyOzeti kasaAyi={kasaAyi.data} /> : <Bekleme okumalar={[kasaAyi]} />}
    </Sayfa>
  )
}

function AyOzeti({ kasaAyi }: { kasaAyi: KasaAyi }) {
  const { totals, canceled, closings, closingDiff, byCategory, byDay } = kasaAyi
  return (
    <>
      <Grup baslik="Ay toplamı">
        <Satir baslik="Giriş" sag={<Rozet ton="success">{fmtTry(totals.giris)}</Rozet>} />
        <Satir baslik="Çıkış" sag={<Rozet>{fmtTry(totals.cikis)}</Rozet>} />
        <Satir
          alt={canceled ? `${canceled} iptal ayrı` : undefined}
          baslik="Net"
          sag={<Rozet ton={paraTonu(totals.net)}>{fmtTry(totals.net)}</Rozet>}
          testID="kasa-ay-net"
        />
        <Satir
          alt={`${closings} gün sonu`}
          baslik="Gün sonu farkı"
          sag={
            <Rozet ton={closingDiff.startsWith('-') ? 'danger' : 'neutral'}>
              {fmtTry(closingDiff)}
            </Rozet>
          }
          son
          testID="kasa-ay-fark"
        />
      </Grup>
      {byCategory.length ? (
        <>
          <Grup baslik="Kategoriye göre">
            {byCategory.map(({ id, name, dir, count, total }, sira) => (
              <Satir
                alt={`${tablodan(YON_ADI, dir, 'Diğer')} · ${count} hareket`}
                baslik={name}
                key={id}
                sag={<TutarRozeti amountTry={total} dir={dir} />}
                son={sira === byCategory.length - 1}
                testID={`kasa-ay-kategori-${sira}`}
              />
            ))}
          </Grup>
          <Grup baslik="Güne göre">
            {byDay.map(({ day, giris, cikis }, sira) => (
              <Satir
                alt={`Giriş ${fmtTry(giris)} · Çıkış ${fmtTry(cikis)}`}
                baslik={gunAdi(day).replace(/^(Bugün|Dün) · /, '')}
                key={day}
                son={sira === byDay.length - 1}
              />
            ))}
          </Grup>
        </>
      ) : (
        <Bos baslik="Bu ay hareket yok" simge="chart.bar" testID="kasa-ay-bos" />
      )}
    </>
  )
}
