import type { TekYer } from '@/domain'
import { useOturum } from '@/session'
import { Bekleme, Metin, Sayfa, useSayfaAdi, useUzadi, Yukleniyor } from '@/ui'
import { DukkanKapisi } from '../DukkanKapisi'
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
  return <DukkanKapisi>{(id) => <Yer id={id} />}</DukkanKapisi>
}

function Yer({ id }: { id: string }) {
  const okumalar = useOkumalar(id)
  const yer = okumalar.yer.data
  useSayfaAdi(yer?.name)
  // Owners see other rows: coming in late, those would push the buttons from under the finger.
  const durumBekleniyor = okumalar.durum.isLoading
  const yeterinceBeklendi = useUzadi(durumBekleniyor, EN_COK_BEKLEME_MS)
  if (yer && (!durumBekleniyor || yeterinceBeklendi)) {
    return <DukkanSayfasi okumalar={okumalar} yer={yer} />
  }
  return <Sayfa>{yer ? <Yukleniyor /> : <Bekleme okumalar={[okumalar.yer]} />}</Sayfa>
}

const EN_COK_BEKLEME_MS = 1500

/** All that the page shows is asked for at once, and only here: each further reader would ask again. */
function useOkumalar(yerId: string) {
  return {
    yer: useDukkan(yerId),
    durum: useDukkanDurumu(yerId),
    yorumlar: useYorumlar(yerId),
    yorumum: useYorumum(yerId),
  }
}

interface Props {
  yer: TekYer
  okumalar: ReturnType<typeof useOkumalar>
}

function DukkanSayfasi({ yer, okumalar }: Props) {
  const { id, openHours } = yer
  const girisli = useOturum().durum === 'acik'
  const { yorumlar, ...digerleri } = okumalar
  const durum = digerleri.durum.data
  const yorumum = digerleri.yorumum.data
  // Guests have no part in the place, so nothing of that is read for them.
  const okunanlar = girisli ? Object.values(okumalar) : [okumalar.yer, yorumlar]
  return (
    <Sayfa
      okumalar={okunanlar.filter(({ data }) => data !== undefined)}
      yenile={() => {
        for (const { refetch } of okunanlar) void refetch()
      }}
    >
      <Fotolar yer={yer} />
      <Kunye yer={yer} />
      <Iletisim yer={yer} />
      {openHours && <Saatler saatler={openHours} />}
      <Degerlendirmeler durum={durum} yerId={id} yorumlar={yorumlar} yorumum={yorumum} />
      <FavoriSatiri durum={digerleri.durum} yer={yer} />
      <Sahiplik durum={digerleri.durum} yer={yer} />
      <Bildirme yerId={id} />
      <Metin tur="dipnot">
        Bilgiler işletmelerin herkese açık kayıtlarından derlendi. İşletme isterse kaldırılır.
      </Metin>
    </Sayfa>
  )
}
