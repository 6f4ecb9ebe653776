import { useState } from 'react'
import type { YaziciBilgisi } from '@/domain'
import { konumlaDuy, konumsuzDuymaz, yaziciAra } from '@/platform/fisYazici'
import { Bos, Dugme, FormHatasi, SatirGrubu, Uyari, useKonusuzIs } from '@/ui'

type Props = {
  yazici: YaziciBilgisi | null
  sec: (yazici: YaziciBilgisi | null) => void
  /** Bluetooth is on, as far as the phone can tell. */
  aranabilir: boolean
}

/** The printer that was chosen, and those that are around. */
export function YaziciSecimi({ yazici, sec, aranabilir }: Props) {
  const [bulunanlar, setBulunanlar] = useState<readonly YaziciBilgisi[]>()
  const [konumIster, setKonumIster] = useState(false)
  const arama = useKonusuzIs(async () => {
    setBulunanlar(await yaziciAra())
    setKonumIster(await konumsuzDuymaz())
  })
  const konum = useKonusuzIs(async () => {
    await konumlaDuy()
    arama.mutate()
  })
  return (
    <>
      {yazici ? (
        <SatirGrubu
          baslik="Yazıcı"
          satirlar={[
            {
              alt: yazici.tur === 'klasik' ? 'Eşlenmiş Bluetooth' : 'Bluetooth LE',
              baslik: yazici.ad,
              simge: 'printer',
              testID: 'yazici-secili',
            },
            {
              baslik: 'Yazıcıyı kaldır',
              onPress: () => sec(null),
              testID: 'yazici-kaldir',
              yikici: true,
            },
          ]}
        />
      ) : (
        <SatirGrubu
          baslik="Yazıcı"
          not="Klasik Bluetooth yazıcıyı (Android) önce telefonun Bluetooth ayarından eşleyin; BLE yazıcı aramada kendiliğinden çıkar."
          satirlar={[
            {
              alt: 'Aşağıdan arayın',
              baslik: 'Yazıcı seçilmedi',
              simge: 'printer',
              testID: 'yazici-yok',
            },
          ]}
        />
      )}
      {aranabilir && (
        <Dugme
          baslik={arama.isPending ? 'Aranıyor…' : 'Yazıcı ara'}
          mesgul={arama.isPending}
          onPress={() => arama.mutate()}
          simge="antenna.radiowaves.left.and.right"
          testID="yazici-ara"
          tur="ikincil"
        />
      )}
      <FormHatasi hata={arama.error ?? konum.error} />
      {konumIster && (
        <Uyari
          baslik="Yalnız eşlenmiş yazıcılar arandı"
          eylem={
            <Dugme
              baslik="Konumla ara"
              mesgul={konum.isPending}
              onPress={() => konum.mutate()}
              testID="yazici-konumla"
            />
          }
          simge="location.fill"
          testID="yazici-konum"
        >
          Bu telefon, Bluetooth LE yazıcıları yalnız konum açıkken ve konum izniyle bulur. Konumunuz
          okunmaz.
        </Uyari>
      )}
      {bulunanlar?.length === 0 && (
        <Bos baslik="Yazıcı bulunamadı" simge="printer" testID="yazici-bulunamadi">
          Yazıcı açık ve yakında mı? Klasik yazıcıyı önce telefonun Bluetooth ayarından eşleyin,
          sonra yeniden arayın.
        </Bos>
      )}
      <SatirGrubu
        baslik="Bulunanlar"
        not="Yazıcınızı seçin. Adı tanıdık değilse yazıcının altındaki etikete bakın."
        satirlar={(bulunanlar ?? []).map(({ id, ad, tur }, sira) => ({
          alt: tur === 'klasik' ? 'Eşlenmiş' : 'Bluetooth LE',
          baslik: ad,
          onPress: () => sec({ id, ad, tur }),
          secili: id === yazici?.id,
          simge: 'printer',
          testID: `yazici-bulunan-${sira}`,
        }))}
      />
    </>
  )
}
