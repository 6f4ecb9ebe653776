import { useState } from 'react'
import { stoktaBul, type Taslak } from '@/domain'
import { useStokCihazlari } from '@/features/devices'
import { useEtkinKaporalar } from '@/features/records'

/** The entry on hand of a phone whose number was typed. */
export interface BulunanCihaz {
  imei1: string
  id: string
}

/**
 * The entry on hand of the phone that a draft sells, also where nobody has chosen it there and its number was
 * typed. Once sold it is no longer on hand, so what was found is remembered: `ilk` by a form that was put aside.
 */
export function useEldekiKaydi({ tur, stok, imei }: Taslak, ilk?: BulunanCihaz) {
  const yazilan = tur === 'sale' && !stok ? imei : null
  // Only deposits need the entry, so without any the stock isn't read.
  const { cihaz: kaporalar } = useEtkinKaporalar()
  const { data } = useStokCihazlari(yazilan !== null && kaporalar.size > 0)
  const [bulunan, setBulunan] = useState(ilk)
  const id = yazilan && data && stoktaBul(data, yazilan)?.s.id
  if (id && id !== bulunan?.id) setBulunan({ imei1: yazilan.imei1, id })
  const kaydi = (imei1: string | undefined) =>
    stok?.id ?? (bulunan?.imei1 === imei1 ? bulunan?.id : undefined)
  return { id: kaydi(yazilan?.imei1), kaydi, bulunan }
}
