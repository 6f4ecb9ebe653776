import { useState } from 'react'
import {
  type AlarmlarYaniti,
  type HafizaliModel,
  type MisafirModel,
  modelAnahtari,
  type TelefonlarimYaniti,
} from '@/domain'
import { formuEkle, kaydiSil, useYeniKayit } from '@/features/records'
import { useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

// Phones that the server watches for somebody: their price alarms and the phones they own.

type Yanit = AlarmlarYaniti | TelefonlarimYaniti
type Kayit<Y extends Yanit> = Y['items'][number]

interface IzlemeFormu {
  telefon: MisafirModel
}

export interface Izleme<Y extends Yanit, Form extends IzlemeFormu> {
  adres: '/fiyat/alarmlar' | '/fiyat/telefonlarim'
  anahtar: readonly string[]
  /** What is sent beside the phone. */
  govde: (form: Form) => object
  /** Whether a record of the same phone may have come of this form. */
  ayni: (kayit: Kayit<Y>, form: Form) => boolean
}

/** Nothing is read for somebody who isn't signed in. */
export function useIzlenenler<Y extends Yanit, Form extends IzlemeFormu>({
  adres,
  anahtar,
}: Izleme<Y, Form>) {
  const { api, durum } = useOturum()
  return useOkuma({
    queryKey: anahtar,
    queryFn: () => api.get<Y>(adres),
    enabled: durum === 'acik',
  })
}

/** A row that went at once would bring the next one under a finger that taps twice. */
const EN_AZ_SILME_MS = 600

export function useIzlemeIslemleri<Y extends Yanit, Form extends IzlemeFormu>({
  adres,
  anahtar,
  govde,
  ayni,
}: Izleme<Y, Form>) {
  const { api } = useOturum()
  const kur = () => {
    const liste = {
      oku: async (): Promise<Kayit<Y>[]> => (await api.get<Y>(adres)).items,
      ekle: (form: Form) => api.post(adres, { catalogId: form.telefon.catalogId, ...govde(form) }),
      sil: (id: string) => api.del(adres + yol`/${id}`),
      ayni: (kayit: Kayit<Y>, form: Form) => ayniTelefon(kayit, form.telefon) && ayni(kayit, form),
    }
    return { api, liste, formEkle: formuEkle(liste) }
  }
  const [kurulu, setKurulu] = useState(kur)
  // Customers' screens stay where they are when somebody signs in.
  if (kurulu.api !== api) setKurulu(kur)
  const { liste, formEkle } = kurulu
  return {
    ekle: useYeniKayit(formEkle, anahtar),
    sil: useYazma(
      (id: string) => Promise.all([kaydiSil(liste, id), bekle(EN_AZ_SILME_MS)]),
      anahtar,
      { gorunur: true, konu: adres, hangi: (id) => id },
    ),
  }
}

const ayniTelefon = (a: HafizaliModel, b: HafizaliModel) =>
  modelAnahtari(a) === modelAnahtari(b) && a.storageGb === b.storageGb

const bekle = (ms: number) => new Promise((gec) => setTimeout(gec, ms))
