import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import {
  type DurumAdimlari,
  type Gelen,
  type OdemeYolu,
  SERVIS_DURUM_ADI,
  type ServisDurumu,
  type ServisTeslimKaydi,
  servisHedefleri,
  servisKapali,
  servisSonrakiAdim,
  servisTamirsiz,
  suAnIso,
} from '@/domain'
import { kasaAnahtari, stokAnahtari, useKanal } from '@/features/records'
import { cevapsiz } from '@/session'
import { duyur, useYazma } from '@/ui'
import { type AcilanServis, servisAnahtari, useYazilaniGoster } from '../../sorgular'
import { teslimGonder } from '../ekler'
import { servisiKasayaIsle } from '../kasayaIsle'
import { durumDegistir, type Gecirilecek, gecirilmis } from './durumDegistir'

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

  const tutanak = useYazma(
    async (teslim: ServisTeslimKaydi) => {
      await teslimGonder(kanal, id, teslim)
      goster(() => ({ delivery: { signedAt: suAnIso() } }))
    },
    anahtar,
    { gosterir: true, konu: `teslim ${id}` },
  )
  const degisim = useYazma(
    async ({ teslim, ...gecirilecek }: Gecirilecek & Pick<DurumAdimlari, 'teslim'>) => {
      const { icerik, odeme } = gecirilecek
      const { buradan, olan } = await durumDegistir(kanal, kayit, gecirilecek)
      if (servisTamirsiz(gecirilecek.govde.status)) {
        void onbellek.invalidateQueries({ queryKey: stokAnahtari(kanal.isletmeId) })
      }
      // The phone is out of the shop by now, whatever becomes of its money and of the record.
      const method = buradan && odeme && !olan?.cash ? await kasayaIsle(odeme) : null
      if (teslim && !olan?.delivery) await tutanak.mutateAsync(teslim).catch(() => {})
      goster((simdiki) => {
        const yeni = olan ?? gecirilmis(simdiki, gecirilecek, suAnIso())
        const { priceFinalTry: amountTry } = yeni
        return {
          ...yeni,
          ic: (buradan && icerik) || simdiki.ic,
          cash: method && amountTry ? { method, amountTry } : yeni.cash,
          delivery: simdiki.delivery ?? yeni.delivery,
        }
      })
      return buradan
    },
    anahtar,
    { gosterir: true, konu: `durum ${id}` },
  )

  /** Null when it couldn't be entered: that can still be done from the repair itself. */
  async function kasayaIsle(odeme: OdemeYolu): Promise<Gelen<OdemeYolu> | null> {
    const odenen = await servisiKasayaIsle(kanal, id, odeme).catch(() => null)
    void onbellek.invalidateQueries({ queryKey: kasaAnahtari(kanal.isletmeId) })
    return odenen
  }

  const yollar = acik?.yer === 'adim' ? [servisSonrakiAdim(status)?.hedef] : servisHedefleri(status)
  const denenen = degisim.variables
  const mesgul = degisim.isPending || tutanak.isPending
  // A signature stands under the statement of one closing, and not of another.
  const gecirilen = denenen?.govde.status === status ? denenen : null
  const imzalanan = tutanak.variables ?? gecirilen?.teslim ?? null
  return {
    degisim,
    tutanak,
    /** What was signed here for the status that holds, whether it could be sent or not. */
    imzalanan,
    tutanakBekliyor:
      imzalanan !== null && servisKapali(status) && !delivery && !mesgul && !tutanak.isSuccess,
    /** What was signed here is on its way, perhaps behind the status that it belongs to. */
    imzaYolda: !delivery && (tutanak.isPending || (degisim.isPending && Boolean(denenen?.teslim))),
    /** How it was paid according to the form of the status that holds. */
    odeme: gecirilen?.odeme,
    /** Nothing else can be chosen while this is being saved. */
    mesgul,
    /** It has moved since the user last chose something here, and not by what was entered last. */
    aradaDegisti:
      !degisim.isPending &&
      (degisim.data === false || (status !== gorulen && status !== denenen?.govde.status)),
    /** What was to be saved here came too late. */
    gecKaldi: degisim.data === false,
    /** The form that was open can't be saved any more, and has gone. */
    formGitti: acik !== null && !yollar.includes(acik.hedef),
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
      const denendi = cevapsiz(degisim.error) && denenen?.govde.status === hedef
      degisim.mutate(
        { ...adimlar, denendi },
        {
          onSuccess(buradan) {
            setAcik(null)
            setGorulen(hedef)
            if (!buradan) return
            setKaydedilen(hedef)
            duyur(`${SERVIS_DURUM_ADI[hedef]} olarak kaydedildi`)
          },
        },
      )
    },
  }
}

export type DurumAkisi = ReturnType<typeof useDurumAkisi>
