import { fmtDate, fmtGb, fmtTryKisa } from '@/domain'

// Titles and bodies of the notices about followed and owned phones.

type Veri = Readonly<Record<string, unknown>>
type Metin = { title: string; body: string }

function alan(veri: Veri, ad: string): string {
  const deger = veri[ad]
  return typeof deger === 'string' || typeof deger === 'number' ? String(deger) : ''
}

function telefonAdi(veri: Veri): string {
  const gb = Number(alan(veri, 'storage_gb'))
  return [alan(veri, 'brand'), alan(veri, 'model'), gb > 0 && fmtGb(gb)].filter(Boolean).join(' ')
}

function tutar(veri: Veri, ad: string, once: string, sonra = ''): string {
  const deger = alan(veri, ad)
  return deger && `${once}${fmtTryKisa(deger)}${sonra}`
}

/** " %12 düştü" */
function degisim(veri: Veri): string {
  const yuzde = alan(veri, 'pct')
  return `${yuzde && ` %${yuzde}`} ${yon(veri)}`
}

const yon = (veri: Veri) => (veri.reason === 'dustu' ? 'düştü' : 'yükseldi')

export function alarmBildirimMetni(veri: Veri): Metin {
  const ad = telefonAdi(veri) || 'Takip ettiğiniz telefon'
  if (veri.kind === 'used_change') {
    return {
      title: `${ad}: ikinci el fiyatı ${yon(veri)}`,
      body: `Varnocuların ikinci el satış fiyatı${degisim(veri)}${tutar(veri, 'value_try', '; şimdi ortası ')}.`,
    }
  }
  const olan = veri.reason === 'daha_da_indi' ? 'daha da indi' : 'alarmınıza indi'
  return {
    title: `${ad}: sıfır fiyatı ${olan}`,
    body: `Sıfır en ucuz fiyat${tutar(veri, 'value_try', ' ')}${tutar(veri, 'target_try', ' (alarmınız ', ')')}.`,
  }
}

export function telefonBildirimMetni(tur: string, veri: Veri): Metin {
  const ad = telefonAdi(veri) || 'Telefonunuz'
  if (tur === 'pricing.warranty') {
    const gun = Number(alan(veri, 'days_left'))
    const bitis = alan(veri, 'warranty_until')
    return {
      title: `${ad}: garanti ${gun > 0 ? `${gun} gün sonra` : 'bugün'} bitiyor`,
      body: `Garanti${bitis && ` ${fmtDate(bitis)} tarihinde`} bitiyor. Bir arızası varsa garanti bitmeden servise gösterin.`,
    }
  }
  return {
    title: `${ad}: değeri ${yon(veri)}`,
    body: `Telefonunuzun yaklaşık değeri${degisim(veri)}${tutar(veri, 'value_try', '; şimdi yaklaşık ')} (kesin değildir).`,
  }
}
