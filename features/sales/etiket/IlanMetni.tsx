import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { font, space } from '@/design'
import { etiketFiyatOku, ilanMetni, ilanPanoMetni } from '@/domain'
import { type ElimdekiSatir, useElimdekiSatirlar } from '@/features/devices'
import { panoyaYaz } from '@/platform/pano'
import { useIsletme } from '@/session'
import {
  AcKapa,
  Alan,
  Bekleme,
  Bos,
  Dugme,
  duyur,
  Grup,
  Kart,
  Metin,
  Satir,
  Sayfa,
  YanYana,
} from '@/ui'
import { ilanGirdisi, onerilenFiyat } from './girdi'

/** The words with which a phone on hand is offered on a marketplace. */
export function IlanMetni() {
  const { id } = useLocalSearchParams()
  const { eldekiler, satirlar } = useElimdekiSatirlar()
  const satir = satirlar.find(({ i }) => i.deviceId === id)
  if (satir) return <Ilan s={satir} />
  return (
    <Sayfa okumalar={[eldekiler]}>
      {eldekiler.data ? (
        <Bos baslik="Cihaz stokta değil" simge="doc.text" testID="ilan-yok">
          Cihaz satılmış ya da stoktan çıkmış olabilir. Elimdeki cihazlardan bir cihaz seçin.
        </Bos>
      ) : (
        <Bekleme okumalar={[eldekiler]} />
      )}
    </Sayfa>
  )
}

type Kopya = 'baslik' | 'aciklama' | 'hepsi'

function Ilan({ s }: { s: ElimdekiSatir }) {
  const { name, city } = useIsletme()
  const [yazilan, setYazilan] = useState<string>()
  const [dukkanli, setDukkanli] = useState(true)
  const [kopyalanan, setKopyalanan] = useState<Kopya>()
  const fiyatMetni = yazilan ?? onerilenFiyat(s)
  const fiyat = etiketFiyatOku(fiyatMetni)
  const ilan = ilanMetni({
    ...ilanGirdisi(s),
    fiyatTry: fiyat ?? null,
    dukkan: dukkanli ? { ad: name, ilce: null, il: city } : null,
  })

  const kopyala = (ne: Kopya, baslik: string, metin: string, testID: string) => ({
    baslik: kopyalanan === ne ? 'Kopyalandı' : baslik,
    devreDisi: fiyat === undefined,
    async onPress() {
      try {
        await panoyaYaz(metin)
      } catch {
        return
      }
      setKopyalanan(ne)
      duyur('Kopyalandı')
    },
    testID,
  })
  return (
    <Sayfa
      alt={
        <Dugme
          {...kopyala('hepsi', 'Başlık ve açıklamayı kopyala', ilanPanoMetni(ilan), 'ilan-kopyala')}
          simge={kopyalanan === 'hepsi' ? 'checkmark' : 'doc.on.doc'}
        />
      }
    >
      <Grup
        baslik="İlan"
        not="Pazaryerine yapıştırın. Kişi bilgisi ve IMEI yazılmaz; renk bu telefonda açılan kayıttan."
      >
        <Kart testID="ilan-onizleme">
          <Metin selectable style={{ fontWeight: font.weight.semibold }} testID="ilan-baslik">
            {ilan.baslik}
          </Metin>
          <Metin selectable testID="ilan-aciklama">
            {ilan.aciklama}
          </Metin>
        </Kart>
      </Grup>
      <YanYana>
        <Dugme
          {...kopyala('baslik', 'Başlık', ilan.baslik, 'ilan-baslik-kopyala')}
          simge="doc.on.doc"
          tur="ikincil"
        />
        <Dugme
          {...kopyala('aciklama', 'Açıklama', ilan.aciklama, 'ilan-aciklama-kopyala')}
          simge="doc.on.doc"
          tur="ikincil"
        />
      </YanYana>
      <Grup baslik="Seçenekler">
        <View style={{ padding: space[4], paddingBottom: space[2] }}>
          <Alan
            etiket="Fiyat (₺, isteğe bağlı)"
            hata={
              fiyat === undefined
                ? 'Fiyatı rakamla yazın (ör. 24.900) ya da boş bırakın'
                : undefined
            }
            ipucu={
              s.i.suggestedMaxTry && yazilan === undefined
                ? 'Satış önerisinden yuvarlandı.'
                : undefined
            }
            keyboardType="decimal-pad"
            onChangeText={(metin) => {
              setYazilan(metin)
              setKopyalanan(undefined)
            }}
            placeholder="ör. 24.900"
            testID="ilan-fiyat"
            value={fiyatMetni}
          />
        </View>
        <Satir
          baslik="Dükkân adı ve il"
          sag={
            <AcKapa
              acik={dukkanli}
              degistir={(acik) => {
                setDukkanli(acik)
                setKopyalanan(undefined)
              }}
              etiket="Dükkân adı ve il"
              testID="ilan-dukkan"
            />
          }
          son
        />
      </Grup>
    </Sayfa>
  )
}
