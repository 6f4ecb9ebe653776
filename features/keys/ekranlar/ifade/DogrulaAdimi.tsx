import { useState } from 'react'
import { Dugme, FormHatasi, HataSatiri, Kart, Metin } from '@/ui'
import { RECOVERY_CHECK_ATTEMPTS, yazilanlariIsaretle } from '../../kurtarmaIfadesi'
import { IfadeGirisi, useIfadeGirisi } from './IfadeGirisi'
import { EKSIK_KELIME } from './ifadeYaz'

type Props = {
  kelimeler: readonly string[]
  arkada: boolean
  /** Of the work that followed the last right try. */
  hata: unknown
  mesgul: boolean
  /** Called after the last wrong try. */
  geri: () => void
  tamam: () => void
}

/** The owner types the words back from paper, which proves that they were written down. */
export function DogrulaAdimi({ kelimeler, arkada, hata, mesgul, geri, tamam }: Props) {
  const giris = useIfadeGirisi()
  const [yanlis, setYanlis] = useState(0)
  const [denenen, setDenenen] = useState<readonly string[]>([])
  const sonuc = yazilanlariIsaretle(denenen, kelimeler)
  // A word that was changed since loses its mark.
  const isaretler = giris.kelimeler.map((kelime, sira) =>
    kelime === denenen[sira] ? sonuc[sira] : undefined,
  )

  function dogrula() {
    setDenenen(giris.kelimeler)
    if (!yazilanlariIsaretle(giris.kelimeler, kelimeler).includes('yanlis')) tamam()
    else if (yanlis + 1 < RECOVERY_CHECK_ATTEMPTS) setYanlis(yanlis + 1)
    else geri()
  }

  return (
    <Kart>
      <Metin role="heading" tur="baslik">
        Kartınızdan yazın
      </Metin>
      <Metin tur="ikincil">Her kelimeyi kâğıda yazdığınız sırayla, tam olarak yazın.</Metin>
      {!arkada && (
        <IfadeGirisi giris={giris} isaretler={isaretler} kilitli={mesgul} titret={yanlis} />
      )}
      {yanlis > 0 && (
        <HataSatiri testID="dogrula-yanlis">
          {`Kırmızı kutulardaki kelimeler yanlış. ${RECOVERY_CHECK_ATTEMPTS - yanlis} deneme hakkınız kaldı.`}
        </HataSatiri>
      )}
      <FormHatasi hata={hata} />
      <Dugme
        baslik="Doğrula ve kaydet"
        devreDisi={!giris.dolu}
        mesgul={mesgul}
        neden={EKSIK_KELIME}
        onPress={dogrula}
        testID="dogrula"
      />
    </Kart>
  )
}
