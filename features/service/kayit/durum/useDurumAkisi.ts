import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import {
  type DurumAdimlari,
  SERVIS_DURUM_ADI,
  type ServisDurumu,
  type ServisTeslimKaydi,
  servisKapali,
} from '@/domain'
import { kasaAnahtari } from '@/features/records'
import { duyur, useYazma } from '@/ui'
import { type AcilanServis, servisAnahtari, useServisHatti } from '../../sorgular'
import { teslimGonder } from '../ekler'
import { durumDegistir } from './durumDegistir'

/** The form stands under the button for the next step, or under its row in the list of all steps. */
type FormYeri = 'adim' | 'liste'

/**
 * A repair's way from status to status on this screen. It stands above the forms, which go as soon as the
 * repair has moved: what the customer has signed by then mustn't go with them.
 */
export function useDurumAkisi(kayit: AcilanServis) {
  const { id, status, delivery } = kayit
  const hat = useServisHatti()
  const onbellek = useQueryClient()
  const anahtar = servisAnahtari(hat.isletmeId)
  const [acik, setAcik] = useState<{ hedef: ServisDurumu; yer: FormYeri } | null>(null)
  const [gorulen, setGorulen] = useState(status)
  const [kaydedilen, setKaydedilen] = useState<ServisDurumu | null>(null)

  const tutanak = useYazma((teslim: ServisTeslimKaydi) => teslimGonder(hat, id, teslim), anahtar)
  const degisim = useYazma(async ({ teslim, ...adimlar }: DurumAdimlari) => {
    const buradan = await durumDegistir(hat, kayit, adimlar)
    if (adimlar.odeme) {
      void onbellek.invalidateQueries({ queryKey: kasaAnahtari(hat.isletmeId) })
    }
    // The phone is out of the shop by now, whatever becomes of the record.
    if (teslim) await tutanak.mutateAsync(teslim).catch(() => {})
    return buradan
  }, anahtar)

  const denenen = degisim.variables
  const mesgul = degisim.isPending || tutanak.isPending
  const imzalanan = tutanak.variables ?? denenen?.teslim ?? null
  return {
    degisim,
    tutanak,
    /** What was signed here, also when it couldn't be sent. */
    imzalanan,
    imzaBekliyor:
      imzalanan !== null && servisKapali(status) && !delivery && !mesgul && !tutanak.isSuccess,
    /** Moved by somebody else since the user last chose something here. */
    baskaTelefonda:
      !mesgul &&
      (degisim.data === false || (status !== gorulen && status !== denenen?.govde.status)),
    /** The last status that was saved here. */
    kaydedilen,
    acikMi: (hedef: ServisDurumu, yer: FormYeri) => acik?.hedef === hedef && acik.yer === yer,

    /** Opens the form of a status, or closes it. */
    sec(hedef: ServisDurumu, yer: FormYeri) {
      if (mesgul) return
      setAcik(acik?.hedef === hedef && acik.yer === yer ? null : { hedef, yer })
      setGorulen(status)
      degisim.reset()
    },

    kaydet(adimlar: DurumAdimlari) {
      const hedef = adimlar.govde.status
      degisim.mutate(adimlar, {
        onSuccess(buradan) {
          setAcik(null)
          setGorulen(hedef)
          if (!buradan) return
          setKaydedilen(hedef)
          duyur(`${SERVIS_DURUM_ADI[hedef]} olarak kaydedildi`)
        },
      })
    },
  }
}

export type DurumAkisi = ReturnType<typeof useDurumAkisi>
