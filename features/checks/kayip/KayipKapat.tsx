import { useState } from 'react'
import { type DeviceReport, kayipAcik } from '@/domain'
import { Dugme, duyur, FormHatasi, Kart, Metin } from '@/ui'
import { useKayipKapat } from './sorgular'

/** Takes a report out of the network for good, in two steps. */
export function KayipKapat({ kayip }: { kayip: DeviceReport }) {
  const [soruluyor, setSoruluyor] = useState(false)
  const kapatma = useKayipKapat(kayip.id)
  const kapat = (neden: 'found' | 'withdrawn') =>
    kapatma.mutate(neden, { onSuccess: () => duyur('Bildirim kapatıldı') })

  if (!kayipAcik(kayip)) return <FormHatasi hata={kapatma.error} />
  if (!soruluyor) {
    return (
      <Dugme
        baslik="Bildirimi kapat"
        onPress={() => setSoruluyor(true)}
        testID="kapat"
        tur="yikici"
      />
    )
  }
  const yayinlanmadi = kayip.status === 'pending_review'
  const { isPending } = kapatma
  return (
    <Kart>
      <Metin role="heading" tur="baslik">
        Bildirimi kapat
      </Metin>
      <Metin tur="ikincil">
        {yayinlanmadi
          ? 'Bildirim henüz yayına alınmadı; kapatılınca geri çekilir.'
          : 'Kapanan bildirim sorgularda görünmez ve yeniden açılmaz.'}
      </Metin>
      {!yayinlanmadi && (
        <Dugme
          baslik="Cihaz bulundu"
          mesgul={isPending}
          onPress={() => kapat('found')}
          testID="kapat-bulundu"
        />
      )}
      <Dugme
        baslik="Bildirimi geri çek"
        devreDisi={isPending}
        mesgul={isPending && yayinlanmadi}
        onPress={() => kapat('withdrawn')}
        testID="kapat-geri"
        tur={yayinlanmadi ? 'birincil' : 'ikincil'}
      />
      <Dugme
        baslik="Vazgeç"
        devreDisi={isPending}
        onPress={() => {
          setSoruluyor(false)
          kapatma.reset()
        }}
        tur="sade"
      />
      <FormHatasi hata={kapatma.error} />
    </Kart>
  )
}
