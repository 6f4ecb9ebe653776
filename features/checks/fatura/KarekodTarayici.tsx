import { useRef, useState } from 'react'
import { type Fatura, karekodOku } from '@/domain'
import { Cerceve } from '../tarayici/Cerceve'
import { KameraPenceresi, KameraSayfasi } from '../tarayici/KameraSayfasi'
import { KodKamerasi } from '../tarayici/KodKamerasi'

type Props = {
  acik: boolean
  kapat: () => void
  /** The scanner stays open until the screen closes it. */
  bulundu: (fatura: Fatura) => void
}

/** The camera that reads the QR code in an invoice's corner. */
export function KarekodTarayici({ acik, kapat, bulundu }: Props) {
  return (
    <KameraPenceresi acik={acik} kapat={kapat}>
      <KarekodKamerasi bulundu={bulundu} kapat={kapat} />
    </KameraPenceresi>
  )
}

function KarekodKamerasi({ kapat, bulundu }: Omit<Props, 'acik'>) {
  const sonOkunan = useRef<string>(null)
  const [baskaKod, setBaskaKod] = useState(false)

  function okundu(metin: string) {
    // The camera sees the same code many times a second.
    if (metin === sonOkunan.current) return
    sonOkunan.current = metin
    const sonuc = karekodOku(metin)
    if (sonuc.ok) bulundu(sonuc.fatura)
    else setBaskaKod(true)
  }

  return (
    <KameraSayfasi
      kapat={kapat}
      mesaj={
        baskaKod
          ? 'Bu karekod bir e-Fatura / e-Arşiv faturasına ait değil. Faturadaki karekodu gösterin.'
          : 'Faturadaki karekodu çerçeveye alın. Küçükse telefonu yaklaştırın.'
      }
      okunan="Faturadaki karekodu"
      testID="fatura-tarayici"
    >
      <KodKamerasi kodlar={['qr']} okundu={okundu}>
        <Cerceve baslik="Karekodu okut" />
      </KodKamerasi>
    </KameraSayfasi>
  )
}
