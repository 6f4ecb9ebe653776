import { Grup, Kart } from '@/ui'
import type { ServisTaslagi } from './useServisFormu'
import { Yazi } from './Yazi'

/** One note for the customer, and one that never leaves the shop. */
export function Notlar({ taslak }: { taslak: ServisTaslagi }) {
  return (
    <Grup not="Müşteriye görünen not uygulamada görünür; kişisel bilgi yazmayın. İç not yalnız işletmede, şifreli.">
      <Kart>
        <Yazi
          ad="musteriNotu"
          taslak={taslak}
          etiket="Müşteriye görünen not (isteğe bağlı)"
          maxLength={200}
        />
        <Yazi
          ad="not"
          taslak={taslak}
          etiket="İç not (isteğe bağlı)"
          maxLength={1000}
          style={{ minHeight: 72 }}
          testID="servis-not"
        />
      </Kart>
    </Grup>
  )
}
