import { useMemo, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { fmtTry, type ServisKaydi, type TamirFiyati, tamirFiyatAra } from '@/domain'
import { useKur } from '@/features/records'
import { AramaKutusu, Dugme, FormHatasi, Metin } from '@/ui'
import { useFiyattanEkle, useTamirAcik, useTamirListesi } from './sorgular'

type Props = {
  kayit: Pick<ServisKaydi, 'id' | 'deviceLabel'>
  /** The item is on the bill. */
  bitti: () => void
}

/** Offers the prices that fit a repair's phone. Where there is no list, there is nothing to offer. */
export function FiyatListesinden(props: Props) {
  const { data } = useTamirListesi(useTamirAcik())
  return data?.length ? <Secilecekler {...props} fiyatlar={data} /> : null
}

const EN_COK_ADAY = 6

function Secilecekler({ kayit, bitti, fiyatlar }: Props & { fiyatlar: readonly TamirFiyati[] }) {
  const { deviceLabel: cihaz } = kayit
  const kur = useKur()
  const [aranan, setAranan] = useState('')
  const ekleme = useFiyattanEkle(kayit.id)
  const adaylar = useMemo(
    () => tamirFiyatAra(fiyatlar, aranan, cihaz).slice(0, EN_COK_ADAY),
    [fiyatlar, aranan, cihaz],
  )
  return (
    <View style={{ gap: space[3] }} testID="kalem-fiyat-listesi">
      <Metin tur="dipnot">Fiyat listesinden · {kurVarsa(kur, `${cihaz} için uyanlar`)}</Metin>
      <AramaKutusu
        degisti={setAranan}
        deger={aranan}
        placeholder="ekran, batarya, şarj"
        testID="kalem-liste-ara"
      />
      {adaylar.map(({ id, model, work, priceTry }, sira) => (
        <Dugme
          baslik={`${work} · ${fmtTry(priceTry)}${model ? '' : ' (her model)'}`}
          devreDisi={!kur.data || ekleme.isPending}
          key={id}
          onPress={() =>
            kur.data && ekleme.mutate({ fiyatId: id, kur: kur.data }, { onSuccess: bitti })
          }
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

function kurVarsa(
  { data, isPending }: Pick<ReturnType<typeof useKur>, 'data' | 'isPending'>,
  metin: string,
): string {
  if (data) return metin
  return isPending ? 'Kur alınıyor' : 'Döviz kuru alınamadı; listeden şimdilik eklenemez.'
}
