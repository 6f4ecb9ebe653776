import { useState } from 'react'
import { Dugme, FormHatasi, Grup, Kart, Metin, Onay, type Yazma } from '@/ui'
import { RECOVERY_WARNINGS } from '../../kurtarmaIfadesi'

type Props = {
  /** New words take the place of those on an earlier card. */
  yenileme: boolean
  devam: Yazma
}

/** What the owner has to agree to before seeing the words. */
export function UyariAdimi({ yenileme, devam }: Props) {
  const [kabul, setKabul] = useState<readonly string[]>([])
  return (
    <>
      <Kart>
        <Metin role="heading" tur="baslik">
          {yenileme ? 'Yeni kasa anahtarı' : '12 kelimelik kasa anahtarı'}
        </Metin>
        <Metin tur="ikincil">
          Bir sonraki ekranda 12 kelime göreceksiniz. Bunları kâğıda, sırasıyla, elle yazın. Bütün
          telefonlarınızı kaybederseniz işletmenizin şifreli verilerine yalnız bu kelimelerle
          ulaşırsınız.
          {yenileme && ' Yeni kelimeler kaydedilince eski kartınız işe yaramaz.'}
        </Metin>
      </Kart>
      <Grup>
        {RECOVERY_WARNINGS.map((metin, sira) => (
          <Onay
            degistir={(secili) =>
              setKabul(secili ? [...kabul, metin] : kabul.filter((digeri) => digeri !== metin))
            }
            etiket={metin}
            key={metin}
            secili={kabul.includes(metin)}
            testID={`kabul-${sira + 1}`}
          />
        ))}
      </Grup>
      <FormHatasi hata={devam.error} />
      <Dugme
        baslik="Devam"
        devreDisi={kabul.length < RECOVERY_WARNINGS.length}
        mesgul={devam.isPending}
        neden="Devam etmek için maddelerin hepsini işaretleyin."
        onPress={() => devam.mutate()}
        testID="uyari-devam"
      />
    </>
  )
}
