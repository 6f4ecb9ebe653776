import { OTURUM_SEMASI } from '../oturum'
import type { Aile } from '../yollar'
import { girisYollari } from './giris'
import { hesabimYollari, PUSH_SEMASI } from './hesabim'
import { KOD_SEMASI } from './kod'
import { KULLANICI_SEMASI } from './kullanici'
import { SAGLAYICI_SEMASI, saglayiciYollari } from './saglayici'

export { kullaniciBulVeyaAc, kullaniciOku } from './kullanici'

/** Signing in and the signed-in person's own account. */
export const hesapAilesi: Aile = {
  sema: [KULLANICI_SEMASI, OTURUM_SEMASI, KOD_SEMASI, PUSH_SEMASI, SAGLAYICI_SEMASI].join('\n'),
  yollar(yol) {
    girisYollari(yol)
    saglayiciYollari(yol)
    hesabimYollari(yol)
  },
}
