import { anahtarAilesi } from './anahtarlar'
import { belgeAilesi } from './belge'
import { bildirimAilesi } from './bildirim'
import { eldekiAilesi } from './eldeki'
import { fiyatAilesi } from './fiyat'
import { genelAilesi } from './genel'
import { gunlukAilesi } from './gunluk'
import { hatAilesi } from './hat'
import { hesapAilesi } from './hesap'
import { imeiAilesi } from './imei'
import { isletmeAilesi } from './isletme'
import { istekAilesi } from './istek'
import { kaporaAilesi } from './kapora'
import { karAilesi } from './kar'
import { kasaAilesi } from './kasa'
import { katalogAilesi } from './katalog'
import { rehberAilesi } from './rehber'
import { satisAilesi } from './satis'
import { servisAilesi } from './servis'
import { sozlesmeAilesi } from './sozlesme'
import { stokAilesi } from './stok'
import { toptanciAilesi } from './toptanci'
import { veresiyeAilesi } from './veresiye'
import type { Aile } from './yollar'

/** Every path family of the server. A new area adds its line here. */
export const AILELER: readonly Aile[] = [
  hesapAilesi,
  sozlesmeAilesi,
  isletmeAilesi,
  anahtarAilesi,
  kasaAilesi,
  hatAilesi,
  katalogAilesi,
  fiyatAilesi,
  imeiAilesi,
  eldekiAilesi,
  belgeAilesi,
  stokAilesi,
  satisAilesi,
  rehberAilesi,
  servisAilesi,
  kaporaAilesi,
  istekAilesi,
  veresiyeAilesi,
  toptanciAilesi,
  karAilesi,
  gunlukAilesi,
  bildirimAilesi,
  genelAilesi,
]
