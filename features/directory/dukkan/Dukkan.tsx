import { useLocalSearchParams } from 'expo-router'
import type { Place } from '@/domain'
import { useOturum } from '@/session'
import { Bekleme, Bos, Metin, Sayfa, useSayfaAdi, useUzadi, Yukleniyor } from '@/ui'
import { useDukkan, useDukkanDurumu } from '../sorgular'
import { Degerlendirmeler } from '../yorum/Degerlendirmeler'
import { useYorumlar, useYorumum } from '../yorum/sorgular'
import { Bildirme } from './Bildirme'
import { FavoriSatiri } from './FavoriSatiri'
import { Fotolar } from './Fotolar'
import { Iletisim } from './Iletisim'
import { Kunye } from './Kunye'
import { Saatler } from './Saatler'
import { Sahiplik } from './Sahiplik'

/** A place of the directory: how to reach it, what people say of it, and whose it is. */
export function Dukkan() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>()
  const yer = useDukkan(id)
  useSayfaAdi(yer.data?.name)
  if (!id) {
    return (
      <Sayfa>
        <Bos baslik="Dükkân bulunamadı" simge="map">
          Bağlantı eksik; dükkânı haritadan yeniden seçin.
        </Bos>
      </Sayfa>
    )
  }
  if (yer.data) return <DukkanSayfasi yer={yer.data} />
  return (
    <Sayfa>
      <Bekleme okumalar={[yer]} />
    </Sayfa>
  )
}

const EN_COK_BEKLEME_MS = 1500

function DukkanSayfasi({ yer }: { yer: Place }) {
  const { id, openHours } = yer
  const durum = useDukkanDurumu(id)
  const okumalar = useOkumalar(id)
  // Owners see other rows: coming in late, those would push the buttons from under the finger.
  const yeterinceBeklendi = useUzadi(durum.isLoading, EN_COK_BEKLEME_MS)
  if (durum.isLoading && !yeterinceBeklendi) {
    return (
      <Sayfa>
        <Yukleniyor />
      </Sayfa>
    )
  }
  return (
    <Sayfa
      okumalar={okumalar.filter(({ data }) => data !== undefined)}
      yenile={() => {
        for (const { refetch } of okumalar) void refetch()
      }}
    >
      <Fotolar yer={yer} />
      <Kunye yer={yer} />
      <Iletisim yer={yer} />
      {openHours && <Saatler saatler={openHours} />}
      <Degerlendirmeler durum={durum.data} yerId={id} />
      <FavoriSatiri yerId={id} />
      <Sahiplik durum={durum.data} yer={yer} />
      <Bildirme yerId={id} />
      <Metin tur="dipnot">
        Bilgiler işletmelerin herkese açık kayıtlarından derlendi. İşletme isterse kaldırılır.
      </Metin>
    </Sayfa>
  )
}

/** All that the page shows. Guests have no part in the place, so nothing of that is read for them. */
function useOkumalar(yerId: string) {
  const girisli = useOturum().durum === 'acik'
  const yer = useDukkan(yerId)
  const yorumlar = useYorumlar(yerId)
  const durum = useDukkanDurumu(yerId)
  const yorumum = useYorumum(yerId)
  return girisli ? [yer, yorumlar, durum, yorumum] : [yer, yorumlar]
}
