import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { agdakiKayipRozeti, formatDateTr, markaModel, type NetworkReport, olayAdi } from '@/domain'
import { useIsletme } from '@/session'
import {
  Alan,
  Bekleme,
  Bos,
  Dugme,
  Kart,
  ListeSayfasi,
  Metin,
  Rozet,
  Sayfa,
  useTema,
  YanYana,
} from '@/ui'
import { IMEI_YAZISI } from '../imeiYazisi'
import { type AgSuzgeci, useAgdakiKayiplar } from './sorgular'

/** The phones that the network warns of right now. */
export function ImeiAg() {
  if (useIsletme().verification === 'verified') return <AgListesi />
  return (
    <Sayfa>
      <Bos baslik="Doğrulama sonrası görünür" simge="lock" testID="ag-kapali">
        Ağdaki bildirimleri yalnız doğrulanmış işletmeler görür. Vergi levhanız onaylanınca açılır.
      </Bos>
    </Sayfa>
  )
}

function AgListesi() {
  const [suzgec, setSuzgec] = useState<AgSuzgeci>({})
  const kayiplar = useAgdakiKayiplar(suzgec)
  return (
    <ListeSayfasi
      anahtar={({ imei1, publishedAt }) => `${imei1} ${publishedAt}`}
      bos={
        kayiplar.data && (
          <Bos baslik="Yayında bildirim yok" simge="checkmark.shield" testID="ag-bos">
            {suzgec.brand || suzgec.city
              ? 'Bu süzgeçle eşleşen yayında bildirim yok.'
              : 'Ağda şu an yayında bildirim yok.'}
          </Bos>
        )
      }
      kayitlar={kayiplar.data ?? []}
      okumalar={[kayiplar]}
      satir={(kayip) => <BildirimKarti kayip={kayip} />}
    >
      <Suzgec sec={setSuzgec} />
      {!kayiplar.data && <Bekleme okumalar={[kayiplar]} />}
    </ListeSayfasi>
  )
}

const EN_KISA_IL = 2

/** Filters when its button is pressed, not while somebody types. */
function Suzgec({ sec }: { sec: (suzgec: AgSuzgeci) => void }) {
  const [marka, setMarka] = useState('')
  const [il, setIl] = useState('')
  function suz() {
    const city = il.trim()
    sec({
      brand: marka.trim() || undefined,
      city: city.length < EN_KISA_IL ? undefined : city,
    })
  }
  return (
    <Kart>
      <YanYana>
        <Alan
          {...ALAN}
          etiket="Marka"
          onChangeText={setMarka}
          onSubmitEditing={suz}
          placeholder="Apple"
          testID="ag-marka"
          value={marka}
        />
        <Alan
          {...ALAN}
          etiket="İl"
          onChangeText={setIl}
          onSubmitEditing={suz}
          placeholder="Bursa"
          testID="ag-il"
          value={il}
        />
      </YanYana>
      <Dugme
        baslik="Süz"
        onPress={suz}
        simge="line.3.horizontal.decrease"
        testID="ag-suz"
        tur="ikincil"
      />
    </Kart>
  )
}

const ALAN = { autoCapitalize: 'words', maxLength: 40, returnKeyType: 'search' } as const

/** Each report stands on a card of its own, on the page's ground. */
function BildirimKarti({ kayip }: { kayip: NetworkReport }) {
  const { renk } = useTema()
  const { imei1, imei2, city, incidentType, incidentDate, reporterShopName } = kayip
  const { label, tone } = agdakiKayipRozeti(kayip)
  return (
    <View style={{ backgroundColor: renk.bg, paddingBottom: space[3] }}>
      <Kart style={{ gap: space[2] }} testID={`ag-${imei1}`}>
        <Metin tur="baslik">{markaModel(kayip) || 'Model belirtilmedi'}</Metin>
        <Rozet ton={tone}>{label}</Rozet>
        <Metin {...IMEI_YAZISI} selectable>
          {[imei1, imei2].filter(Boolean).join(' · ')}
        </Metin>
        <Metin tur="ikincil">
          {`${city} · ${olayAdi(incidentType)} · ${formatDateTr(incidentDate)}`}
        </Metin>
        <Metin tur="dipnot">Bildiren: {reporterShopName}</Metin>
      </Kart>
    </View>
  )
}
