import { z } from 'zod'
import { SERVIS_FOTO_SINIRI, servisKapali, servisTeslimSuresiVar } from '@/domain'
import { dosyalariBagla, muhurluDosya } from '../anahtarlar'
import { bulunamadi, cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import type { Dosya } from '../yollar'
import { iso } from '../zaman'
import { acikKayitBul, fotolari, type KayitYeri, kayitBul } from './kayit'

// Sealed files of a repair: how the phone looked when it came in, and who signed when it left.

export const DosyaGovdesi = z.object({ fileId: z.guid() })

export function fotoEkle(db: Veritabani, yeri: KayitYeri, fileId: string): void {
  const kayit = acikKayitBul(db, yeri)
  const fotolar = fotolari(kayit)
  if (fotolar.length >= SERVIS_FOTO_SINIRI) {
    throw cakisma('foto_siniri', `Bir kayda en çok ${SERVIS_FOTO_SINIRI} fotoğraf eklenir.`)
  }
  dosyalariBagla(db, { shopId: kayit.shopId, recordId: kayit.id }, [fileId])
  const photos = JSON.stringify([...fotolar, fileId])
  db.yaz('UPDATE service_tickets SET photos = ? WHERE id = ?', photos, kayit.id)
}

export function fotoOku(db: Veritabani, yeri: KayitYeri, fotoId: string | undefined): Dosya {
  const kayit = kayitBul(db, yeri)
  const id = fotolari(kayit).find((foto) => foto === fotoId)
  if (!id) throw bulunamadi('Bu fotoğraf kayıtta yok.')
  return muhurluDosya(db, { id, recordId: kayit.id })
}

/** Once only: nobody's signature is replaced. */
export function teslimKaydet(db: Veritabani, yeri: KayitYeri, fileId: string, simdi: number): void {
  const kayit = kayitBul(db, yeri)
  const { id, shopId, status, delivery } = kayit
  if (delivery) {
    throw cakisma('tutanak_var', 'Bu kaydın teslim tutanağı imzalanmış; sonradan değişmez.')
  }
  if (!servisKapali(status)) {
    throw cakisma('kayit_acik', 'Teslim tutanağı, telefon geri verilince imzalanır.')
  }
  if (!servisTeslimSuresiVar(kayit, simdi)) {
    throw cakisma('tutanak_gecikti', 'İmza, kayıt kapandıktan sonraki 7 gün içinde eklenir.')
  }
  dosyalariBagla(db, { shopId, recordId: id }, [fileId])
  db.yaz(
    'UPDATE service_tickets SET delivery = ?, signedAt = ? WHERE id = ?',
    fileId,
    iso(simdi),
    id,
  )
}

export function teslimOku(db: Veritabani, yeri: KayitYeri): Dosya {
  const { id: recordId, delivery } = kayitBul(db, yeri)
  if (!delivery) throw bulunamadi('Bu kaydın teslim tutanağı yok.')
  return muhurluDosya(db, { id: delivery, recordId })
}
