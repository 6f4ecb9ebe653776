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
import { eminMi } from '@/platform/soru'
import { cevapsiz } from '@/session'
import { duyur, useYazma } from '@/ui'
import { type AcilanServis, servisAnahtari, useYazilaniGoster } from '../../sorgular'
import { cikisSorusu } from '../../useCikisSorusu'
import { teslimGonder } from '../ekler'
import { servisiKasayaIsle } from '../kasayaIsle'
import { durumDegistir, type Gecirilecek, gecirilmis } from './durumDegistir'

/** How a change of status ended: it was made here, or another phone was faster. */
type Sonuc = 'buradan' | 'gecKaldi'

/**
 * What others have done with the repair since something was last chosen here: nothing, or they have moved it on. By
 * that the form that was open may have gone, or what was to be saved came too late.
 */
type Arada = 'ayni' | 'degisti' | 'formGitti' | 'gecKaldi'

/**
 * Where a signature of this screen is: there is none to send, it is on its way, as far as anybody knows, or that has
 * failed. Until it has arrived it would go with the screen.
 */
type Imza = 'yok' | 'yolda' | 'gitmedi'

/** The form stands under the button for the next step, or under its row in the list of all steps. */
type FormYeri = 'adim' | 'liste'

/** A customer who has left can't sign again. */
export const TUTANAK_GITMEDI = {
  baslik: 'Teslim tutanağı henüz gönderilmedi',
  metin: 'Çıkarsanız teslim alanın adı ve imzası silinir; yeniden almanız gerekir.',
}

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
    async ({
      teslim,
      ...gecirilecek
    }: Gecirilecek & Pick<DurumAdimlari, 'teslim'>): Promise<Sonuc> => {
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
      return buradan ? 'buradan' : 'gecKaldi'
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

  function imzaDurumu(): Imza {
    if (delivery) return 'yok'
    // Perhaps behind the status that it belongs to.
    if (tutanak.isPending || (degisim.isPending && denenen?.teslim)) return 'yolda'
    const bekler = imzalanan !== null && servisKapali(status)
    if (bekler && !mesgul && !tutanak.isSuccess) return 'gitmedi'
    return denenen?.teslim && cevapsiz(degisim.error) ? 'yolda' : 'yok'
  }
  const imza = imzaDurumu()
  function aradaOlan(): Arada {
    if (degisim.isPending) return 'ayni'
    if (degisim.data === 'gecKaldi') return 'gecKaldi'
    if (status === gorulen || status === denenen?.govde.status) return 'ayni'
    return acik !== null && !yollar.includes(acik.hedef) ? 'formGitti' : 'degisti'
  }
  return {
    degisim,
    tutanak,
    /** What was signed here for the status that holds, whether it could be sent or not. */
    imzalanan,
    imza,
    /** How it was paid according to the form of the status that holds. */
    odeme: gecirilen?.odeme,
    /** Nothing else can be chosen while this is being saved. */
    mesgul,
    arada: aradaOlan(),
    /** The last status that was saved here. */
    kaydedilen,
    acikMi: (hedef: ServisDurumu, yer: FormYeri) => acik?.hedef === hedef && acik.yer === yer,

    /** Opens the form of a status, or closes it. */
    async sec(hedef: ServisDurumu, yer: FormYeri) {
      if (mesgul) return
      if (imza !== 'yok' && !(await eminMi(cikisSorusu(TUTANAK_GITMEDI)))) return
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
          onSuccess(sonuc) {
            setAcik(null)
            setGorulen(hedef)
            if (sonuc === 'gecKaldi') return
            setKaydedilen(hedef)
            duyur(`${SERVIS_DURUM_ADI[hedef]} olarak kaydedildi`)
          },
        },
      )
    },
  }
}

export type DurumAkisi = ReturnType<typeof useDurumAkisi>
