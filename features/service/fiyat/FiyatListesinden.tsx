import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  fmtTry,
  type ServisKalemi,
  type ServisKaydi,
  type TamirFiyati,
  tamirFiyatAra,
} from '@/domain'
import type { useKur } from '@/features/market'
import { AramaKutusu, Dugme, FormHatasi, Metin, useBuyukYazi } from '@/ui'
import { kurNotu } from '../kurNotu'
import { Okunamadi } from '../Okunamadi'
import { type useFiyattanEkle, useTamirAcik, useTamirListesi } from './sorgular'

type Props = {
  kayit: Pick<ServisKaydi, 'deviceLabel'>
  kur: ReturnType<typeof useKur>
  ekleme: ReturnType<typeof useFiyattanEkle>
  /** Something is on its way to the bill. */
  mesgul: boolean
  /** The price is on the bill, or else the one that an earlier attempt had put there. */
  eklendi: (onceki: ServisKalemi | null) => void
}

/** Offers the prices that fit a repair's phone. Where there is no list, there is nothing to offer. */
export function FiyatListesinden(props: Props) {
  const liste = useTamirListesi(useTamirAcik())
  if (liste.data?.length) return <Secilecekler {...props} fiyatlar={liste.data} />
  return (
    <Okunamadi metin="Fiyat listesi okunamadı." okumalar={[liste]} testID="kalem-liste-okunamadi" />
  )
}

const EN_COK_ADAY = 6

type SecimProps = Props & { fiyatlar: readonly TamirFiyati[] }

function Secilecekler({ kayit, kur, ekleme, mesgul, eklendi, fiyatlar }: SecimProps) {
  const { deviceLabel: cihaz } = kayit
  const [aranan, setAranan] = useState('')
  // A label of two lines would leave the dot alone at the end of the first. Large letters need the room.
  const nokta = useBuyukYazi() ? ' · ' : '\u00a0·\u00a0'
  const adaylar = useMemo(
    () => tamirFiyatAra(fiyatlar, aranan, cihaz).slice(0, EN_COK_ADAY),
    [fiyatlar, aranan, cihaz],
  )
  return (
    <View style={{ gap: space[3] }} testID="kalem-fiyat-listesi">
      <Metin tur="dipnot">
        Fiyat listesinden ·{' '}
        {kur.data
          ? `${cihaz} için uyanlar`
          : kurNotu(kur, 'Döviz kuru alınamadı; listeden şimdilik eklenemez.')}
      </Metin>
      <AramaKutusu
        bulunan={adaylar.length}
        degisti={setAranan}
        deger={aranan}
        placeholder="ekran, batarya, şarj"
        testID="kalem-liste-ara"
      />
      {adaylar.map((fiyat, sira) => (
        <Dugme
          baslik={`${fiyat.work}${nokta}${fmtTry(fiyat.priceTry)} (${fiyat.model ?? 'her model'})`}
          devreDisi={!kur.data || mesgul}
          key={fiyat.id}
          onPress={() => ekleme.mutateAsync(fiyat).then(eklendi, () => {})}
          simge="plus.circle"
          testID={`kalem-liste-${sira}`}
          tur="ikincil"
        />
      ))}
      {!adaylar.length && (
        <Metin tur="ikincil">Bu cihaza uyan fiyat yok; aşağıya elle yazın.</Metin>
      )}
      <FormHatasi hata={ekleme.error} />
    </View>
  )
}
