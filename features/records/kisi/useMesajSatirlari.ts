import type { ComponentProps } from 'react'
import { Platform } from 'react-native'
import { smsBaglantisi, whatsappBaglantisi } from '@/domain'
import { Disari } from '@/features/keys'
import { disariAc } from '@/platform/tarayici'
import { type SatirGrubu, useKonusuzIs } from '@/ui'

type MesajYolu = 'sms' | 'whatsapp' | 'paylas'

interface Gonderilecek {
  metin: string
  /** Null where nobody knows the number. */
  telefon: string | null
}

interface Mesaj extends Gonderilecek {
  /** Gives the text as it should read by now, and to whom it goes; null when there is nothing left to say. */
  tazele?: () => Promise<Gonderilecek | null>
  /** What the message does: "hatırlat" gives "SMS ile hatırlat". */
  ne: string
  /** The row that stands in place of both where there is no mobile number. */
  paylas: { baslik: string; alt?: string }
  testID: (yol: MesajYolu) => string
  /** Runs once the text has been handed over. Whether it is sent is up to the user. */
  gonderildi?: () => Promise<unknown>
}

/** Rows of a `SatirGrubu` that hand a text to the phone's messages, to WhatsApp or to the share sheet. */
export function useMesajSatirlari({
  metin,
  telefon,
  tazele = async () => ({ metin, telefon }),
  ne,
  paylas,
  testID,
  gonderildi,
}: Mesaj): Pick<ComponentProps<typeof SatirGrubu>, 'satirlar'> & { hata: unknown } {
  const gonderim = useKonusuzIs(async (yol: MesajYolu) => {
    const son = await tazele()
    if (son === null) return
    const sohbet = whatsappBaglantisi(son.telefon, son.metin)
    if (yol === 'paylas' || !son.telefon || !sohbet) await Disari.paylas(son.metin)
    else if (yol === 'whatsapp') await disariAc(sohbet)
    else await disariAc(smsBaglantisi(son.telefon, son.metin, Platform.OS === 'ios'))
    await gonderildi?.()
  })
  const satir = (yol: MesajYolu) => ({
    onPress: () => gonderim.mutate(yol),
    simge: yol === 'sms' ? ('message.fill' as const) : ('square.and.arrow.up' as const),
    testID: testID(yol),
  })
  return {
    satirlar: whatsappBaglantisi(telefon, metin)
      ? [
          { ...satir('sms'), baslik: `SMS ile ${ne}` },
          { ...satir('whatsapp'), baslik: `WhatsApp ile ${ne}` },
        ]
      : [{ ...satir('paylas'), ...paylas }],
    hata: gonderim.error,
  }
}
