import { parsePriceTry } from '../../temel/para'
import { PURCHASE_CHECKLIST } from '../etiketler'
import { garantiAyi, hafizaGb, pilSagligi } from './cihazFormu'
import { checkParty } from './kisi'
import { type Taslak, yazilanFatura } from './taslak'

// The steps of a document, and what each still lacks.

export const ADIM_BASLIGI = {
  secim: 'Cihaz',
  kisi: 'Kişi bilgileri',
  aydinlatma: 'Aydınlatma',
  imei: 'IMEI kontrolü',
  cihaz: 'Cihaz bilgileri',
  kontrol: 'Kontrol listesi',
  fatura: 'Fatura',
  fiyat: 'Fiyat',
  foto: 'Fotoğraflar',
  imza: 'Beyan ve imza',
} as const
export type BelgeAdimi = keyof typeof ADIM_BASLIGI

type Adimlar<Adim> = readonly [Adim, ...Adim[]]

/** Steps with their titles, for a form. */
export function adimTanimlari<Adim extends BelgeAdimi>([ilk, ...digerleri]: Adimlar<Adim>) {
  const tanim = (id: Adim) => ({ id, ad: ADIM_BASLIGI[id] })
  return [tanim(ilk), ...digerleri.map(tanim)] as const
}

export function adimlar({ tur, stok }: Pick<Taslak, 'tur' | 'stok'>): Adimlar<BelgeAdimi> {
  if (tur === 'purchase') {
    return ['kisi', 'aydinlatma', 'imei', 'cihaz', 'kontrol', 'fatura', 'fiyat', 'foto', 'imza']
  }
  // A phone in stock was described when the shop bought it.
  const cihaz: BelgeAdimi[] = stok ? [] : ['cihaz']
  return ['secim', 'kisi', 'aydinlatma', 'imei', ...cihaz, 'fatura', 'fiyat', 'imza']
}

/** How long an IMEI lookup carries a document. */
export const SORGU_OMRU_MS = 30 * 60_000

/** The first thing that a step lacks, in words; null when it may be left. */
export function eksik(
  adim: BelgeAdimi,
  taslak: Taslak,
  bugun: string,
  simdi: number,
): string | null {
  switch (adim) {
    case 'secim':
      return taslak.stok || taslak.yeniCihaz
        ? null
        : 'Stoktan bir cihaz seçin ya da "Stokta olmayan cihaz" deyin.'
    case 'kisi':
      return checkParty(taslak.kisi, bugun).ok ? null : 'Eksik ya da hatalı alanları düzeltin.'
    case 'aydinlatma':
      return aydinlatmaEksigi(taslak)
    case 'imei':
      return imeiEksigi(taslak, simdi)
    case 'cihaz':
      return cihazEksigi(taslak)
    case 'kontrol':
      return PURCHASE_CHECKLIST.every(({ key }) => taslak.kontrol[key])
        ? null
        : 'Kontrol listesindeki iki maddeyi de doğrulayın.'
    case 'fatura':
      return taslak.fatura && yazilanFatura(taslak.fatura).yazilan
        ? 'Fatura bilgilerindeki hataları düzeltin ya da faturayı kaldırın.'
        : null
    case 'fiyat':
      return parsePriceTry(taslak.fiyat) ? null : 'Tutarı yazın (ör. 15.000 ya da 15.000,50).'
    case 'imza':
      return imzaEksigi(taslak)
    default:
      return null
  }
}

function aydinlatmaEksigi({ aydinlatma, kimlikRiza, kimlikFoto }: Taslak): string | null {
  if (!aydinlatma) return 'Aydınlatma metninin gösterildiğini işaretleyin.'
  return kimlikRiza && !kimlikFoto
    ? 'Kimlik kartının ön yüzünü çekin ya da rıza kutusunu kaldırın.'
    : null
}

/** A check that somebody has begun and not finished, whatever its age. */
export const yarimKontrol = ({ imei }: Taslak) =>
  imei && imeiEksigi({ imei }, imei.zaman) ? imei : null

function imeiEksigi({ imei }: Pick<Taslak, 'imei'>, simdi: number): string | null {
  if (!imei) return 'IMEI sorgusunu yapın.'
  if (!imei.ozet.complete) return imei.ozet.missing
  if (imei.ozet.needsConfirm && !imei.onay) return 'Uyarıyı okuyup ikinci onayı işaretleyin.'
  return simdi - imei.zaman > SORGU_OMRU_MS
    ? "Sorgu 30 dakikadan eski. IMEI'yi yeniden sorgulayın."
    : null
}

function cihazEksigi({ tur, cihaz }: Taslak): string | null {
  const kullanilmis = cihaz.turu === 'used'
  if (!cihaz.katalog && !cihaz.marka.trim() && !cihaz.model.trim()) {
    return 'Modeli katalogdan seçin ya da marka ve modeli yazın.'
  }
  // What was typed before stays in the form, also where nobody is asked for it any more.
  if (!cihaz.katalog && hafizaGb(cihaz.hafiza) === 'hata')
    return 'Hafızayı GB olarak yazın (ör. 128).'
  if (kullanilmis && pilSagligi(cihaz) === 'hata') return 'Pil sağlığı 0 ile 100 arasında olmalı.'
  if (garantiAyi(cihaz) === 'hata') return 'Kalan garanti 0 ile 60 ay arasında olmalı.'
  return tur === 'purchase' && kullanilmis && !cihaz.kozmetik
    ? 'Ekran ve gövde durumunu puanlayın.'
    : null
}

function imzaEksigi({ tur, beyan, imza, personel }: Taslak): string | null {
  if (!beyan) return `${tur === 'purchase' ? 'Satıcı' : 'Alıcı'} beyanını işaretleyin.`
  if (!imza) return 'Müşteri imzalasın.'
  return personel ? null : 'Personel onayını işaretleyin.'
}
