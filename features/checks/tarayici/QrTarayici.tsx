import { useRef, useState } from 'react'
import type { KodTuru } from '@/platform/kamera'
import { Cerceve } from './Cerceve'
import { KameraPenceresi, KameraSayfasi } from './KameraSayfasi'
import { KodKamerasi } from './KodKamerasi'

export type QrTaramasi<Okunan> = {
  acik: boolean
  kapat: () => void
  /** Hears the first code of this kind. The screen closes the scanner then. */
  bulundu: (okunan: Okunan) => void
}

type Icerik<Okunan> = {
  /** Left out: QR codes. */
  kodlar?: readonly KodTuru[]
  /** Null for a code of another kind. */
  oku: (metin: string) => Okunan | null
  baslik: string
  /** What to do, and what is said instead once another kind of code was held there. */
  yonerge: string
  baskaKod: string
  /** What the camera is for, where its permission is asked for. */
  okunan: string
  testID: string
}

/** The camera that reads one kind of code. */
export function QrTarayici<Okunan>({ acik, ...tarama }: QrTaramasi<Okunan> & Icerik<Okunan>) {
  return (
    <KameraPenceresi acik={acik} kapat={tarama.kapat}>
      <Kamera {...tarama} />
    </KameraPenceresi>
  )
}

function Kamera<Okunan>({
  bulundu,
  oku,
  kodlar = ['qr'],
  baslik,
  yonerge,
  baskaKod,
  ...sayfa
}: Omit<QrTaramasi<Okunan>, 'acik'> & Icerik<Okunan>) {
  const bitti = useRef(false)
  const [baskasi, setBaskasi] = useState(false)

  function okundu(metin: string) {
    // The camera sees on while the scanner closes.
    if (bitti.current) return
    const okunan = oku(metin)
    if (okunan === null) {
      setBaskasi(true)
      return
    }
    bitti.current = true
    bulundu(okunan)
  }
  return (
    <KameraSayfasi {...sayfa} mesaj={baskasi ? baskaKod : yonerge}>
      <KodKamerasi kodlar={kodlar} okundu={okundu}>
        <Cerceve baslik={baslik} />
      </KodKamerasi>
    </KameraSayfasi>
  )
}
