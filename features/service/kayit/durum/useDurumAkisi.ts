import { useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import {
  type DurumAdimlari,
  fmtTry,
  type MusteriOnayi,
  musteriKarari,
  type OdemeYolu,
  SERVIS_DURUM_ADI,
  type ServisDurumu,
  type ServisKalemi,
  type ServisTeslimKaydi,
  servisHedefleri,
  servisKapali,
  servisTeslimSartlari,
  stoktanTakilanlar,
  suAnIso,
} from '@/domain'
import { gununIsiAnahtari, kasaAnahtari, stokAnahtari, useKanal } from '@/features/records'
import { eminMi } from '@/platform/soru'
import { cevapsiz } from '@/session'
import { cikisSorusu, duyur, useYazma } from '@/ui'
import { type AcilanServis, kayitlariAc, servisAnahtari, useYazilaniGoster } from '../../sorgular'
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
 * failed. Or it doesn't hold for the repair any more, which was closed with other terms.
 */
type Imza = 'yok' | 'yolda' | 'gitmedi' | 'gecersiz'

interface Kaydedilecek extends Gecirilecek, Pick<DurumAdimlari, 'teslim'> {
  /** What stood above the signature. */
  sartlar: string
}

/** The form stands under the button for the next step, or under its row in the list of all steps. */
type FormYeri = 'adim' | 'liste'

/** A customer who has left can't sign again. */
export const TUTANAK_GITMEDI = {
  baslik: 'Teslim tutanağı henüz gönderilmedi',
  metin: 'Çıkarsanız teslim alanın adı ve imzası silinir; yeniden almanız gerekir.',
}

const redSorusu = ({ totalTry }: MusteriOnayi) => ({
  baslik: 'Müşteri ücreti onaylamadı',
  metin: `Uygulamadan ${fmtTry(totalTry)} için “Onaylamıyorum” dedi. Tamire yine de devam edilsin mi?`,
  eylem: 'Devam et',
})

/**
 * A repair's way from status to status on this screen. It stands above the forms, which go as soon as the
 * repair has moved: what the customer has signed by then mustn't go with them.
 */
export function useDurumAkisi(kayit: AcilanServis) {
  const { id, status, delivery, approval, items } = kayit
  const kanal = useKanal()
  const onbellek = useQueryClient()
  const goster = useYazilaniGoster(id)
  const anahtar = servisAnahtari(kanal.isletmeId)
  const [acik, setAcik] = useState<{ hedef: ServisDurumu; yer: FormYeri } | null>(null)
  const [gorulen, setGorulen] = useState(status)
  const [kaydedilen, setKaydedilen] = useState<ServisDurumu | null>(null)
  const [donenler, setDonenler] = useState<readonly ServisKalemi[]>([])
  /** The user knows of the customer's refusal, and goes on. */
  const redBiliniyor = useRef(false)
  const [imzali, imzalandi] = useState(false)
  const [kaydeteGidis, setKaydeteGidis] = useState(0)

  const tutanak = useYazma(
    async (teslim: ServisTeslimKaydi) => {
      await teslimGonder(kanal, id, teslim)
      goster(() => ({ delivery: { signedAt: suAnIso() } }))
    },
    anahtar,
    { gosterir: true, konu: `teslim ${id}` },
  )
  /** Where this fails the repair itself offers it again. Whoever has left by then is told. */
  const kasa = useYazma(
    (odeme: OdemeYolu) => servisiKasayaIsle(kanal, id, odeme),
    kasaAnahtari(kanal.isletmeId),
    { gosterir: true, konu: `servis kasasi ${id}`, is: 'teslim' },
  )
  const degisim = useYazma(
    async ({ teslim, sartlar, ...gecirilecek }: Kaydedilecek): Promise<Sonuc> => {
      const { icerik, odeme } = gecirilecek
      const { buradan, olan: bulunan } = await durumDegistir(kanal, kayit, gecirilecek, {
        parcaDondu(parca) {
          setDonenler((oncekiler) => [...oncekiler, parca])
          void onbellek.invalidateQueries({ queryKey: stokAnahtari(kanal.isletmeId) })
        },
        async redeRagmen(onay) {
          redBiliniyor.current ||= await eminMi(redSorusu(onay))
          return redBiliniyor.current
        },
      })
      const acilan = bulunan && (await kayitlariAc(kanal, [bulunan]).catch(() => null))
      const olan = acilan?.[0] ?? (bulunan && { ...bulunan, ic: kayit.ic })
      // The phone is out of the shop by now, whatever becomes of its money and of the record.
      const islenir = buradan && odeme && !olan?.cash
      const method = islenir ? await kasa.mutateAsync(odeme).catch(() => null) : null
      const gecerli = !teslim?.imza || !olan || servisTeslimSartlari(olan) === sartlar
      if (teslim && gecerli && !olan?.delivery) await tutanak.mutateAsync(teslim).catch(() => {})
      goster((simdiki) => {
        const yeni = olan ?? gecirilmis(simdiki, gecirilecek, suAnIso())
        const { priceFinalTry: amountTry } = yeni
        return {
          ...yeni,
          ic: (buradan && icerik) || (olan?.ic ?? simdiki.ic),
          cash: method && amountTry ? { method, amountTry } : yeni.cash,
          delivery: simdiki.delivery ?? yeni.delivery,
        }
      })
      // On a slow line the user has gone home by now.
      void onbellek.invalidateQueries({ queryKey: gununIsiAnahtari(kanal.isletmeId) })
      return buradan ? 'buradan' : 'gecKaldi'
    },
    anahtar,
    { gosterir: true, konu: `durum ${id}` },
  )

  const denenen = degisim.variables
  const mesgul = degisim.isPending || tutanak.isPending
  // A signature stands under the statement of one closing, and not of another.
  const gecirilen = denenen?.govde.status === status ? denenen : null
  const imzalanan = tutanak.variables ?? gecirilen?.teslim ?? null
  // One that is given afterwards stands under the repair as it was closed.
  const gecersiz =
    !tutanak.variables &&
    !!gecirilen?.teslim?.imza &&
    servisTeslimSartlari(kayit) !== gecirilen.sartlar

  function imzaDurumu(): Imza {
    if (delivery) return 'yok'
    // Perhaps behind the status that it belongs to.
    if (tutanak.isPending || (degisim.isPending && denenen?.teslim)) return 'yolda'
    const bekler = imzalanan !== null && servisKapali(status)
    if (bekler && !mesgul && !tutanak.isSuccess) return gecersiz ? 'gecersiz' : 'gitmedi'
    return denenen?.teslim && cevapsiz(degisim.error) ? 'yolda' : 'yok'
  }
  const imza = imzaDurumu()
  const imzaKaybolur = imzali || imza === 'yolda' || imza === 'gitmedi'
  function aradaOlan(): Arada {
    if (degisim.isPending) return 'ayni'
    if (degisim.data === 'gecKaldi') return 'gecKaldi'
    if (status === gorulen || status === denenen?.govde.status) return 'ayni'
    return acik !== null && !servisHedefleri(status).includes(acik.hedef) ? 'formGitti' : 'degisti'
  }
  return {
    degisim,
    tutanak,
    /** What was signed here for the status that holds, whether it could be sent or not. */
    imzalanan,
    imza,
    /** What was signed here would go with the screen. */
    imzaKaybolur,
    /** An open form holds a signature that isn't saved yet, or somebody is signing. */
    imzali,
    /** Hears so from the form. */
    imzalandi,
    /** Counts how often the button that had opened the form was pressed to save what was signed there. */
    kaydeteGidis,
    /** How it was paid according to the form of the status that holds. */
    odeme: gecirilen?.odeme,
    /** Nothing else can be chosen while this is being saved. */
    mesgul,
    arada: aradaOlan(),
    /** Parts that have gone back to stock from a repair that couldn't be closed then, and weren't added again. */
    donenler: donenler.filter(
      (donen) =>
        !stoktanTakilanlar(items).some(
          (takilan) => takilan.id !== donen.id && takilan.productId === donen.productId,
        ),
    ),
    /** The last status that was saved here. */
    kaydedilen,
    acikMi: (hedef: ServisDurumu, yer: FormYeri) => acik?.hedef === hedef && acik.yer === yer,

    /** Opens the form of a status, or closes it. One in which somebody has signed is to be saved. */
    async sec(hedef: ServisDurumu, yer: FormYeri) {
      if (mesgul) return
      if (acik?.hedef === hedef && imzali) return setKaydeteGidis(kaydeteGidis + 1)
      if (imzaKaybolur && !(await eminMi(cikisSorusu(TUTANAK_GITMEDI)))) return
      setAcik(acik?.hedef === hedef && acik.yer === yer ? null : { hedef, yer })
      setKaydeteGidis(0)
      setGorulen(status)
      redBiliniyor.current = musteriKarari(status, approval) === 'rejected'
      degisim.reset()
    },

    kaydet(adimlar: DurumAdimlari) {
      const hedef = adimlar.govde.status
      const denendi = cevapsiz(degisim.error) && denenen?.govde.status === hedef
      degisim.mutate(
        {
          ...adimlar,
          denendi,
          sartlar: servisTeslimSartlari(gecirilmis(kayit, adimlar, suAnIso())),
        },
        {
          onSuccess(sonuc) {
            setAcik(null)
            setDonenler([])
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
