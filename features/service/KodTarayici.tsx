import { useRef, useState } from 'react'
import { servisKoduQrdan } from '@/domain'
import { Cerceve, KameraPenceresi, KameraSayfasi, KodKamerasi } from '@/features/checks'

type Props = {
  acik: boolean
  kapat: () => void
  /** The scanner stays open until the screen closes it. */
  bulundu: (kod: string) => void
}

/** The camera that reads the tracking code on repair receipts and labels. */
export function KodTarayici({ acik, ...tarama }: Props) {
  return (
    <KameraPenceresi acik={acik} kapat={tarama.kapat}>
      <TakipKodu {...tarama} />
    </KameraPenceresi>
  )
}

function TakipKodu({ kapat, bulundu }: Omit<Props, 'acik'>) {
  const sonOkunan = useRef<string>(null)
  const [baskaKod, setBaskaKod] = useState(false)

  function okundu(metin: string) {
    // The camera sees the same code many times a second.
    if (metin === sonOkunan.current) return
    sonOkunan.current = metin
    const kod = servisKoduQrdan(metin)
    if (kod) bulundu(kod)
    else setBaskaKod(true)
  }

  return (
    <KameraSayfasi
      kapat={kapat}
      mesaj={
        baskaKod
          ? "Bu QR servis fişine ait değil. Fişin üzerindeki QR'ı gösterin."
          : "Servis fişindeki QR'ı çerçeveye alın."
      }
      okunan="Fişteki QR'ı"
      testID="kod-tarayici"
    >
      <KodKamerasi kodlar={['qr']} okundu={okundu}>
        <Cerceve baslik="Fişi okut" />
      </KodKamerasi>
    </KameraSayfasi>
  )
}
