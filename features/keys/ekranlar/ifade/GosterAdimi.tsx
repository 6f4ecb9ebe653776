import { useEffect, useState } from 'react'
import { sirYanindaBas } from '@/platform/yazdir'
import { Dugme, Kart, Metin, useKonusuzIs } from '@/ui'
import { RECOVERY_CARD_HTML, RECOVERY_REVEAL_WAIT_SEC } from '../../kurtarmaIfadesi'
import { KelimeTablosu } from './KelimeTablosu'

type Props = {
  kelimeler: readonly string[]
  /** The app is away from the foreground, where others may see it. */
  arkada: boolean
  devam: () => void
}

/** Shows the words, and leaves time to write them on paper. */
export function GosterAdimi({ kelimeler, arkada, devam }: Props) {
  const [acik, setAcik] = useState(false)
  const kalan = useBekleme(acik)
  const yazdirma = useKonusuzIs(() => sirYanindaBas(RECOVERY_CARD_HTML, 'anahtarKarti'))
  const sayac = acik && kalan > 0 ? ` (${kalan})` : ''
  return (
    <>
      <Kart>
        <KelimeTablosu acik={acik && !arkada} kelimeler={kelimeler} />
        {!acik && (
          <Dugme
            baslik="Göster"
            onPress={() => setAcik(true)}
            simge="eye"
            testID="kelime-goster"
            tur="ikincil"
          />
        )}
      </Kart>
      <Metin tur="dipnot">
        Kelimeleri kâğıda elle yazın. Fotoğraf, ekran görüntüsü, not uygulaması veya mesaj
        kullanmayın.
      </Metin>
      <Dugme
        baslik="Boş anahtar kartı yazdır"
        onPress={() => yazdirma.mutate()}
        simge="printer"
        testID="kart-yazdir"
        tur="sade"
      />
      <Dugme
        baslik={`Yazdım, devam et${sayac}`}
        devreDisi={kalan > 0}
        neden={
          acik
            ? 'Yazmanız için kısa bir bekleme; sayaç bitince açılır.'
            : 'Önce "Göster" ile kelimeleri açıp kâğıda yazın.'
        }
        onPress={devam}
        testID="goster-devam"
      />
    </>
  )
}

/** Seconds left until the words can have been written down, counted from when they were shown. */
function useBekleme(acik: boolean): number {
  const [kalan, setKalan] = useState(RECOVERY_REVEAL_WAIT_SEC)
  useEffect(() => {
    if (!acik) return
    // Not the phone's clock: set back meanwhile, it would hold the owner here.
    const acildi = performance.now()
    const saat = setInterval(() => {
      const gecen = Math.floor((performance.now() - acildi) / 1000)
      setKalan(Math.max(0, RECOVERY_REVEAL_WAIT_SEC - gecen))
    }, 500)
    return () => clearInterval(saat)
  }, [acik])
  return kalan
}
