import { useState } from 'react'
import { odemeAdi } from '@/domain'
import { isaretli, KasayaIsle, useKasayaIslenir } from '@/features/records'
import { Metin, SatirGrubu } from '@/ui'
import { type Kagit, topluMu } from '../kagitlar'
import { onEk } from './kagit'
import { useKagitOdemesi } from './sorgular'

/** A paper's money in the cash book, or the card that posts it: on the day of issue that may be closed. */
export function KagitKasasi({ kagit }: { kagit: Kagit }) {
  const islenir = useKasayaIslenir() && kagit.status === 'issued'
  const { data: odeme, isPending: araniyor } = useKagitOdemesi(kagit, islenir)
  // What the card says of its own posting stays to be read.
  const [acildi, setAcildi] = useState(false)
  if (islenir && !araniyor && !odeme && !acildi) setAcildi(true)

  if (!islenir) return null
  if (odeme && !acildi) {
    return (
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
    )
  }
  // Of a trade-in only its difference is posted, and its papers don't name it to the cash book.
  const { id, kind } = kagit
  if (!acildi || takasin(kagit) || (kind !== 'purchase' && kind !== 'sale')) return null
  const satilanlar = topluMu(kagit) ? kagit.lines.map((satir) => satir.id) : [id]
  return (
    <KasayaIsle
      refId={id}
      satislar={kind === 'sale' ? satilanlar : undefined}
      sonradan
      tur={kind}
      tutar={topluMu(kagit) ? kagit.totalTry : kagit.priceTry}
    />
  )
}

const takasin = (kagit: Kagit) => !topluMu(kagit) && kagit.swap !== null

/** Cancelling a paper takes back only the money that was posted from it, not what was entered by hand. */
export function ElleYazilan({ kagit }: { kagit: Kagit }) {
  const islenir = useKasayaIslenir()
  const { data: odeme } = useKagitOdemesi(kagit, islenir)
  if (!islenir || odeme) return null
  return (
    <Metin testID="iptal-elle-yazilan" tur="dipnot">
      Bu belge için kasaya elle yazdığınız para iptalle geri dönmez; onu Kasa ekranından siz geri
      alın.
    </Metin>
  )
}
