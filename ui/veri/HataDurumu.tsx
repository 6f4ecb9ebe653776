import { ApiHatasi, useDestek } from '@/session'
import { Dugme } from '../dugme/Dugme'
import { Kart } from '../kart/Kart'
import { YetkiYok } from '../sayfa/YetkiYok'
import { Simge } from '../simge/Simge'
import { useDuyuru } from '../tema/useDuyuru'
import { Metin } from '../yazi/Metin'
import { hataMetni } from './hataMetni'

type Props = {
  hata: unknown
  /** Tries again. */
  yeniden?: () => void
  /** Stands in place of the error's own text. */
  metin?: string
}

/** What a screen shows when its data didn't load. */
export function HataDurumu({ hata, yeniden, metin = hataMetni(hata) }: Props) {
  const destek = useDestek()
  useDuyuru(metin, true)
  if (hata instanceof ApiHatasi && hata.durum === 403) return <YetkiYok neden={metin} />
  return (
    <Kart style={{ alignItems: 'center' }} testID="hata-durumu">
      <Simge ad="exclamationmark.triangle" boyut={28} />
      <Metin style={{ textAlign: 'center' }} tur="ikincil">
        {metin}
      </Metin>
      {yeniden && <Dugme baslik="Tekrar dene" onPress={yeniden} tur="ikincil" />}
      {destek && (
        <Dugme
          baslik="WhatsApp'tan destek"
          onPress={destek.ac}
          simge="message.fill"
          testID="hata-destek"
          tur="sade"
        />
      )}
    </Kart>
  )
}
