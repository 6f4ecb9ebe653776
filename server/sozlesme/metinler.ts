import { readFileSync } from 'node:fs'
import type { Veritabani } from '../veritabani'
import { metinYayinla } from '.'

const BASLIKLAR = {
  terms: 'Kullanım Şartları',
  dpa: 'Veri İşleme Sözleşmesi',
  platform_notice: 'Platform Aydınlatma Metni',
  customer_notice: 'Müşteri Aydınlatma Metni',
  seller_declaration: 'Satıcı Beyan ve Taahhüdü',
  buyer_declaration: 'Alıcı Beyanı',
  id_photo_consent: 'Kimlik Fotoğrafı Açık Rıza Metni',
  report_pledge: 'Bildirim Taahhütnamesi',
}

/** Publishes the texts of `metinler/`. One that was edited since becomes a new version. */
export function metinleriYayinla(db: Veritabani, simdi: number): void {
  for (const [docKey, title] of Object.entries(BASLIKLAR)) {
    const bodyMd = readFileSync(new URL(`metinler/${docKey}.md`, import.meta.url), 'utf8')
    metinYayinla(db, { docKey, title, bodyMd }, simdi)
  }
}
