import { anahtarAilesi } from './anahtarlar'
import { belgeAilesi } from './belge'
import { bildirimAilesi } from './bildirim'
import { fiyatAilesi } from './fiyat'
import { genelAilesi } from './genel'
import { gunlukAilesi } from './gunluk'
import { hesapAilesi } from './hesap'
import { imeiAilesi } from './imei'
import { isletmeAilesi } from './isletme'
import { kasaAilesi } from './kasa'
import { katalogAilesi } from './katalog'
import { servisAilesi } from './servis'
import { sozlesmeAilesi } from './sozlesme'
import type { Aile } from './yollar'

/** Every path family of the server. A new area adds its line here. */
export const AILELER: readonly Aile[] = [
  hesapAilesi,
  sozlesmeAilesi,
  isletmeAilesi,
  anahtarAilesi,
  kasaAilesi,
  katalogAilesi,
  fiyatAilesi,
  imeiAilesi,
  belgeAilesi,
  servisAilesi,
  gunlukAilesi,
  bildirimAilesi,
  genelAilesi,
]
