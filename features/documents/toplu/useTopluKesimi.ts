import { useState } from 'react'
import type { TopluTaslak } from '@/domain'
import { topluOku } from '../kagitlar'
import { type Bilinenler, type KesimIzleyicisi, ortakGirdi, resimAyirici, useKesim } from '../kesim'
import { sorguEskidi } from '../kesim/belgeHazirla'
import { topluPdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'
import {
  type TopluBaslangici,
  type TopluKaydi,
  topluFormu,
  topluTaslaklari,
} from './formBaslangici'
import { sorgulariYenile } from './sorgulariYenile'

interface Kesilecek extends Bilinenler {
  bilgi: KesimBilgisi
  toplu: TopluTaslak
  /** Takes over what issuing has found out about the phones. */
  satirlariYaz: (satirlar: TopluTaslak['satirlar']) => void
}

/** Issues the batch of a form. */
export function useTopluKesimi(
  { bilgi, toplu, satirlariYaz, ...bilinenler }: Kesilecek,
  baslangic: TopluBaslangici,
) {
  const { batchId, yerine, eskiKayit, kesilen } = baslangic
  const [kesici] = useState(baslangic.kesici)
  const [ayir] = useState(resimAyirici)
  return useKesim({
    alt: topluFormu(toplu.tur),
    bilgi,
    doldu: toplu !== baslangic.toplu || eskiKayit !== undefined,
    eski: eskiKayit,
    etiket: `${toplu.satirlar.length} cihaz`,
    icerik() {
      const { surumler, personelAdi } = bilinenler
      const gonderildi = kesici.gonderildi()
      const kayit: TopluKaydi = { batchId, toplu, yerine, surumler, personelAdi, gonderildi }
      return ayir(kayit)
    },
    async kes(kanal, izleyici: KesimIzleyicisi) {
      const girdi = { toplu, ...ortakGirdi(kanal.kullaniciId, bilinenler) }
      const { asama } = izleyici
      const yenileVeKes = async (hepsi: boolean) => {
        const satirlar = await sorgulariYenile(kanal, toplu, { hepsi, asama, satirlariYaz })
        return kesici.kes(kanal, { ...girdi, toplu: { ...toplu, satirlar } }, izleyici)
      }
      const onceki = await kesici.bul(kanal, girdi)
      if (onceki) return onceki
      return yenileVeKes(false).catch((hata) => {
        // A lookup has grown old while the photos went up, or by the server's clock only.
        if (sorguEskidi(hata)) return yenileVeKes(true)
        throw hata
      })
    },
    kagitlar: ({ id }) => [
      {
        baslik: "PDF'i paylaş",
        testID: 'bitti-paylas',
        hazirla: async (kanal, baski) => topluPdfTamamla(kanal, baski, await topluOku(kanal, id)),
      },
    ],
    onceki: kesilen,
    taslaklar: topluTaslaklari(toplu),
  })
}
