import { SITE_ADRESI } from '../../kaynak'
import { tablodan } from '../../temel/gelen'
import type { ServisDurumu } from '../durum'
import { baglantisiz } from './baglanti'
import type { TakipBilgisi } from './musteriMetni'
import { servisTakipAdresi } from './takipKodu'

// Text messages. They keep to letters that every network knows: with Turkish ones a message would cost
// as much as several.

/** Networks add signs of their own, so a message stays below their limit of 160. */
export const SMS_TEK_PARCA = 155

export function smsAscii(metin: string): string {
  return metin
    .replaceAll('ı', 'i')
    .replace(/[‘’`´]/g, "'")
    .replace(/[“”«»]/g, '"')
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^\w "!#$%&'()*+,\-./:;<=>?@]/g, ' ')
    .replace(/ +/g, ' ')
    .trim()
}

const DURUM_CUMLELERI: Readonly<Record<ServisDurumu, string>> = {
  alindi: 'Telefonunuz servise alindi.',
  inceleniyor: 'Telefonunuz inceleniyor.',
  onay_bekliyor: 'Tamir ucreti icin onayiniz bekleniyor.',
  parca_bekliyor: 'Telefonunuz icin parca bekleniyor.',
  tamirde: 'Telefonunuz tamirde.',
  dis_serviste: 'Telefonunuz onarim icin uzman atolyeye gonderildi.',
  hazir: 'Telefonunuz hazir, teslim alabilirsiniz.',
  teslim_edildi: 'Telefonunuz teslim edildi.',
  iade: 'Telefonunuz tamirsiz iade edilecek.',
  iptal: 'Servis kaydiniz iptal edildi.',
}

/** The shop's name as far as the rest of the message leaves room for it. */
function sigan(ad: string, yer: number): string {
  const sade = smsAscii(ad)
  if (sade.length <= yer) return baglantisiz(sade)
  return yer < 4 ? '' : `${baglantisiz(sade.slice(0, yer - 1).trimEnd())}.`
}

/** Tells a repair's customer where it stands, and where to follow it. */
export function servisSmsMetni({ status, code, shopName }: TakipBilgisi): string {
  const metin = `${tablodan(DURUM_CUMLELERI, status, 'Servis kaydiniz guncellendi.')} Durum: ${servisTakipAdresi(code)}`
  const ad = sigan(shopName, SMS_TEK_PARCA - metin.length - 2)
  return ad ? `${ad}: ${metin}` : metin
}

/** Invites somebody to work in a shop. */
export function davetSmsMetni({ shopName, days }: { shopName: string; days: number }): string {
  const metin = `sizi Varnocu PRO'da personel olarak davet etti. Uygulamayi indirip bu numarayla girin (${days} gun gecerli): ${SITE_ADRESI}/indir`
  const ad = sigan(shopName, SMS_TEK_PARCA - metin.length - 1)
  return `${ad || 'Bir isletme'} ${metin}`
}
