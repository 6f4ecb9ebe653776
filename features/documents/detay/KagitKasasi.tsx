import { useState } from 'react'
import { type Gelen, type OdemeYolu, odemeAdi, takasFarkindan } from '@/domain'
import { isaretli, KaporaDus, KasayaIsle, useKasayaIslenir } from '@/features/records'
import { useIsletme } from '@/session'
import { HataDurumu, Metin, SatirGrubu } from '@/ui'
import { type Kagit, satilanlar, takasKimlikleri, topluMu } from '../kagitlar'
import { useParaninGunu } from '../kesim'
import { TakasKasasi } from '../takas/TakasKasasi'
import { onEk } from './kagit'
import { useKagitOdemesi } from './sorgular'

/** A paper's money in the cash book, or the card that posts it: on the day of issue that may be closed. */
export function KagitKasasi({ kagit }: { kagit: Kagit }) {
  const gecerli = kagit.status === 'issued'
  const islenir = useKasayaIslenir() && gecerli
  const okuma = useKagitOdemesi(kagit, islenir)
  const odeme = okuma.data?.hareket
  // What the card says of its own posting stays to be read.
  const [acildi, setAcildi] = useState(false)
  if (islenir && odeme === null && !acildi) setAcildi(true)

  return (
    <>
      <Kaporalar kagit={kagit} odeme={odeme?.method} />
      {islenir && okuma.isLoadingError && (
        <HataDurumu
          hata={okuma.error}
          metin="Bu belgenin parası kasaya işlenmiş mi, bakılamadı."
          yeniden={() => void okuma.refetch()}
        />
      )}
      {gecerli && (acildi || !islenir) && (
        <Islenecek bilir={okuma.data?.bilir ?? false} kagit={kagit} />
      )}
      {islenir && odeme && !acildi && (
        <SatirGrubu
          baslik="Kasa"
          satirlar={[
            {
              alt: `${odemeAdi(odeme.method)} · kasada`,
              baslik: isaretli(odeme),
              simge: 'banknote',
              testID: `${onEk(kagit)}-kasada`,
            },
          ]}
        />
      )}
    </>
  )
}

type KaporaProps = { kagit: Kagit; odeme: Gelen<OdemeYolu> | undefined }

/** What customers had paid before is in the till already. */
function Kaporalar({ kagit, odeme }: KaporaProps) {
  if (kagit.status !== 'issued' || takasi(kagit)) return null
  return satilanlar(kagit).map((satis) => <KaporaDus {...satis} key={satis.docId} odeme={odeme} />)
}

function Islenecek({ kagit, bilir }: { kagit: Kagit; bilir: boolean }) {
  const { id, kind } = kagit
  const takas = takasi(kagit)
  const para = useParaninGunu(topluMu(kagit) ? 'toplu' : 'belge', id, takas ? null : undefined)
  if (takas) {
    const fark = takasFarkindan(takas.diffTry)
    if (fark.yon === 'esit') return null
    const swapId = takasKimlikleri.get(id)
    return (
      <TakasKasasi bilir={bilir} fark={fark} para={para} sonradan swapId={swapId} takas={takas} />
    )
  }
  if (kind !== 'purchase' && kind !== 'sale') return null
  return (
    <KasayaIsle
      bilir={bilir}
      para={para}
      refId={id}
      satislar={kind === 'sale' ? satilanlar(kagit).map(({ docId }) => docId) : undefined}
      sonradan
      tur={kind}
      tutar={topluMu(kagit) ? kagit.totalTry : kagit.priceTry}
    />
  )
}

const takasi = (kagit: Kagit) => (topluMu(kagit) ? null : kagit.swap)

/** Cancelling a paper takes back only the money that was posted from it, not what was entered by hand. */
export function IptalinKasasi({ kagit }: { kagit: Kagit }) {
  const islenir = useKasayaIslenir()
  const sahip = useIsletme().role === 'owner'
  const odeme = useKagitOdemesi(kagit, islenir).data?.hareket
  if (!islenir) return null
  if (odeme) {
    const iade = { ...odeme, dir: odeme.dir === 'giris' ? 'cikis' : 'giris' } as const
    return (
      <Metin testID="iptal-iade" tur="dipnot">
        {`Kasaya iadesi ödendiği yoldan yazılır: ${odemeAdi(odeme.method)} ${isaretli(iade)}.`}
      </Metin>
    )
  }
  return (
    <Metin testID="iptal-elle-yazilan" tur="dipnot">
      {sahip
        ? 'Parayı kasaya elle yazdıysanız belgeyle birlikte iptal olmaz; onu da Kasa ekranından iptal edin.'
        : 'Para kasaya bu belgeden işlendiyse iadesi ödendiği yoldan yazılır. Elle yazıldıysa belgeyle birlikte iptal olmaz; onu işletme sahibi kasadan iptal eder.'}
    </Metin>
  )
}
