import { anahtarAilesi } from './anahtarlar'
import { bildirimAilesi } from './bildirim'
import { gelecekAilesi } from './gelecek'
import { genelAilesi } from './genel'
import { gunlukAilesi } from './gunluk'
import { hesapAilesi } from './hesap'
import { isletmeAilesi } from './isletme'
import { kasaAilesi } from './kasa'
import { sozlesmeAilesi } from './sozlesme'
import type { Aile } from './yollar'

/** Every path family of the server. A new area adds its line here. */
export const AILELER: readonly Aile[] = [
  hesapAilesi,
  sozlesmeAilesi,
  isletmeAilesi,
  anahtarAilesi,
  kasaAilesi,
  gunlukAilesi,
  bildirimAilesi,
  genelAilesi,
  gelecekAilesi,
]
