import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import {
  type DurumAdimlari,
  SERVIS_DURUM_ADI,
  type ServisDurumu,
  type ServisTeslimKaydi,
  servisKapali,
} from '@/domain'
import { kasaAnahtari, useKanal } from '@/features/records'
import { duyur, useYazma } from '@/ui'
import { type AcilanServis, servisAnahtari, useYazilaniGoster } from '../../sorgular'
import { teslimGonder } from '../ekler'
import { durumDegistir, gecirilmis } from './durumDegistir'

/** The form stands under the button for the next step, or under its row in the list of all steps. */
type FormYeri = 'adim' | 'liste'

/**
 * A repair's way from status to status on this screen. It stands above the forms, which go as soon as the
 * repair has moved: what the customer has signed by then mustn't go with them.
 */
export function useDurumAkisi(kayit: AcilanServis) {
  const { id, status, delivery } = kayit
  const kanal = useKanal()
  const onbellek = useQueryClient()
  const goster = useYazilaniGoster(id)
  const anahtar = servisAnahtari(kanal.isletmeId)
  const [acik, setAcik] = useState<{ hedef: ServisDurumu; yer: FormYeri } | null>(null)
  const [gorulen, setGorulen] = useState(status)
  const [kaydedilen, setKaydedilen] = useState<ServisDurumu | null>(null)

  const tutanak = useYazma(async (teslim: ServisTeslimKaydi) => {
    await teslimGonder(kanal, id, teslim)
    goster(() => ({ delivery: { signedAt: new Date().toISOString() } }))
  }, anahtar)
  const degisim = useYazma(async ({ teslim, ...adimlar }: DurumAdimlari) => {
    const { buradan, olan } = await durumDegistir(kanal, kayit, adimlar)
    if (adimlar.odeme) {
      void onbellek.invalidateQueries({ queryKey: kasaAnahtari(kanal.isletmeId) })
    }
    // The phone is out of the shop by now, whatever becomes of the record.
    if (teslim) await tutanak.mutateAsync(teslim).catch(() => {})
    goster((simdiki) => {
      if (!olan) return gecirilmis(simdiki, adimlar, new Date().toISOString())
      const ic = (buradan && adimlar.icerik) || simdiki.ic
      return { ...olan, ic, delivery: simdiki.delivery ?? olan.delivery }
    })
    return buradan
  }, anahtar)

  const denenen = degisim.variables
  const mesgul = degisim.isPending || tutanak.isPending
  // A signature stands under the statement of one closing, and not of another.
  const denenenTeslim = denenen?.govde.status === status ? denenen.teslim : null
  const imzalanan = tutanak.variables ?? denenenTeslim
  return {
    degisim,
    tutanak,
    /** What was signed here for the status that holds, whether it could be sent or not. */
    imzalanan,
    tutanakBekliyor:
      imzalanan !== null && servisKapali(status) && !delivery && !mesgul && !tutanak.isSuccess,
    /** It has moved since the user last chose something here, and not by what was entered last. */
    aradaDegisti:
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
