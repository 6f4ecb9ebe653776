import { useState } from 'react'
import { parsePriceTry, type Taslak } from '@/domain'

/** The phones and their amounts, which a customer signs for. Null while one of them isn't known. */
function imzaKonusu(taslaklar: readonly Taslak[]): string | null {
  const konular = taslaklar.map(({ stokCihaz, imei, okunan, fiyat }) => {
    const cihaz = stokCihaz ?? imei ?? okunan
    const tutar = parsePriceTry(fiyat)
    return cihaz && tutar && `${cihaz.imei1} ${tutar}`
  })
  return konular.every(Boolean) ? konular.join() : null
}

/** A signature holds for what the customer has seen: `birak` drops it once that is something else. */
export function useImzaKonusu(
  taslaklar: readonly Taslak[],
  imza: string | null,
  birak: () => void,
): void {
  const konu = imzaKonusu(taslaklar)
  const [imzalanan, setImzalanan] = useState({ imza, konu })
  if (imza !== imzalanan.imza) setImzalanan({ imza, konu })
  else if (imza && konu && konu !== imzalanan.konu) birak()
}
