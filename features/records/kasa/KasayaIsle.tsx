import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  ayrilmaz,
  bugun,
  type Gelen,
  type IslemYonu,
  type KasaHareketi,
  kasaDuzeltmesi,
  type OdemeYolu,
  odemeAdi,
  type TlTutar,
  YON_ADI,
} from '@/domain'
import { ApiHatasi, useIsletme, useOturum } from '@/session'
import { useGit } from '@/shell'
import { Dugme, FormHatasi, Grup, Kart, Satir, Uyari, useOkuma, useOndeyken } from '@/ui'
import { useEtkinKaporalar } from '../kapora/sorgular'
import { useKaporaYazma } from '../kapora/useKaporaYazma'
import { kasaAnahtari } from './anahtar'
import { type BelgeOdemesi, belgeyiKasayaIsle, GUN_KAPALI } from './belgeOdemesi'
import { isaretli } from './isaretli'
import { KasaNotu } from './KasaNotu'
import { OdemeSecimi } from './OdemeSecimi'
import { kasaGununuOku } from './oku'
import { type ParaninGunu, SayimUyarisi } from './SayimUyarisi'
import { useKasaYolu } from './useKasaYolu'

type Props = BelgeOdemesi & {
  /** A purchase takes money out, anything else brings it in. */
  tur: IslemYonu
  tutar: TlTutar
  /** Hears how it was paid. */
  islendi?: (odeme: Gelen<OdemeYolu>) => void
  /** The record has no screen that could post it later: then it is entered by hand. */
  elleKalir?: boolean
  /** It wasn't issued just now, so its money may have been posted before, or entered by hand. */
  sonradan?: boolean
  /** This member knows even so that it hasn't been posted. */
  bilir?: boolean
  /** When the money changed hands. */
  para?: ParaninGunu
}

/** Posts the money of a document that has been issued. */
export function KasayaIsle(props: Props) {
  return Number(props.tutar) > 0 ? <KasaKarti {...props} /> : null
}

function KasaKarti({
  refId,
  satislar,
  tur,
  tutar,
  islendi,
  elleKalir,
  sonradan,
  bilir,
  para,
}: Props) {
  const { api } = useOturum()
  const { id, role } = useIsletme()
  const sahip = role === 'owner'
  const git = useGit()
  const yolu = useKasaYolu({ baskasiIslemisOlabilir: sonradan && !bilir })
  const [secilen, setSecilen] = useState<OdemeYolu>()
  const odeme = secilen ?? para?.odeme ?? 'nakit'
  const { acik: kaporali } = useEtkinKaporalar()
  const isle = useKaporaYazma(
    (method: OdemeYolu) =>
      belgeyiKasayaIsle(api, id, { refId, satislar: kaporali ? satislar : [] }, method),
    { konu: `belge kasasi ${refId}` },
  )
  useGeriAlininca(isle.data, isle.reset)
  const dir = tur === 'purchase' ? 'cikis' : 'giris'
  // That the day was closed meanwhile shows by itself, and ends with the day.
  const kapandi = isle.error instanceof ApiHatasi && isle.error.kod === GUN_KAPALI
  const hata = kapandi ? null : isle.error

  if (isle.data) {
    const duran = `${odemeAdi(isle.data.method)} ${isaretli(isle.data)}`
    return (
      <Grup baslik="Kasa">
        {isle.data.method === isle.variables ? (
          <Uyari
            baslik="Kasaya işlendi"
            simge="checkmark.circle"
            testID="bitti-kasa-tamam"
            ton="success"
          >
            {`${duran}. Belge iptal edilirse kasaya iade kendiliğinden düşer.`}
          </Uyari>
        ) : (
          // An earlier try had got through, or another phone was faster.
          <Uyari
            baslik="Kasaya önceden işlenmiş"
            simge="exclamationmark.triangle"
            testID="bitti-kasa-onceki"
            ton="warning"
          >
            {`Kasada ${duran} duruyor; seçtiğiniz ödeme yolu yazılmadı. ${kasaDuzeltmesi(sahip)}`}
          </Uyari>
        )}
        <Satir baslik="Kasayı aç" onPress={() => git('/kasa')} son testID="bitti-kasa-ac" />
      </Grup>
    )
  }
  if (yolu !== 'simdi') {
    return hata ? (
      <FormHatasi hata={hata} />
    ) : (
      <KasaNotu
        nereden={elleKalir ? `Kasa ekranından "${YON_ADI[dir]}" ile` : 'bu belgenin ekranından'}
        // Staff can't see there whether a colleague has posted it meanwhile.
        sahibinden={!sahip && !elleKalir}
        testID="bitti-kasa-kapali"
        yolu={yolu}
      />
    )
  }
  return (
    <Grup
      baslik="Kasa"
      not={`${
        dir === 'cikis'
          ? 'Ödediğiniz tutar kasadan çıkış olarak yazılır.'
          : 'Aldığınız tutar kasaya giriş olarak yazılır.'
      }${sonradan ? ' Belgeden işlendiyse ikinci kez yazılmaz; kasaya elle yazıldıysa işlemeyin.' : ''}`}
    >
      <Kart>
        <OdemeSecimi deger={odeme} sec={setSecilen} testID="bitti-kasa" />
        {para && odeme === 'nakit' && <SayimUyarisi {...para} yon={dir} />}
        <FormHatasi hata={hata} />
        <Dugme
          baslik={`Kasaya işle ${ayrilmaz(`(${isaretli({ dir, amountTry: tutar })})`)}`}
          yazma={isle}
          onPress={() => isle.mutate(odeme, { onSuccess: ({ method }) => islendi?.(method) })}
          testID="bitti-kasa"
          tur="ikincil"
        />
      </Kart>
    </Grup>
  )
}

/** Runs once a move that was posted here has been cancelled in the cash book: then it can be posted anew. */
function useGeriAlininca(hareket: KasaHareketi | undefined, is: () => void): void {
  const { api } = useOturum()
  const { id } = useIsletme()
  // Only whoever was away can have cancelled it.
  const [donuldu, setDonuldu] = useState(false)
  const acildi = useRef(false)
  useOndeyken(
    useCallback(() => {
      if (acildi.current) setDonuldu(true)
      acildi.current = true
    }, []),
  )
  const { data: geriAlindi = false } = useOkuma({
    queryKey: [...kasaAnahtari(id), 'islenen', hareket?.id],
    queryFn: async () => {
      const { moves } = await kasaGununuOku(api, id, bugun(hareket?.at))
      return moves.some((olan) => olan.id === hareket?.id && Boolean(olan.canceledAt))
    },
    enabled: donuldu && hareket !== undefined,
  })
  const birak = useEffectEvent(is)
  useEffect(() => {
    if (geriAlindi) birak()
  }, [geriAlindi])
}
