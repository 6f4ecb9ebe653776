import { useState } from 'react'
import { BelgeKapisi } from '../BelgeKapisi'
import { KesimKapisi } from '../sihirbaz'
import { TakasFormu } from './TakasFormu'

/** The customer gives one phone and takes another. */
export function BelgeTakas() {
  return (
    <BelgeKapisi>
      <TakasSihirbaz />
    </BelgeKapisi>
  )
}

/** Issues trade-ins, one after the other. */
function TakasSihirbaz() {
  const [sira, setSira] = useState(0)
  return (
    <KesimKapisi key={sira}>
      {(bilgi) => <TakasFormu bilgi={bilgi} yeni={() => setSira(sira + 1)} />}
    </KesimKapisi>
  )
}
