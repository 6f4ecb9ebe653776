import { type PropsWithChildren, useCallback, useMemo, useState } from 'react'
import { View } from 'react-native'
import { bugun, gunAdi, gunKaydir, type KasaKatalogu } from '@/domain'
import { useHatSifre } from '@/features/records'
import { useGit } from '@/shell'
import { Bekleme, Bos, Dugme, ListeSayfasi, Metin, Sayfa } from '@/ui'
import { GunOzeti } from './GunOzeti'
import { HareketSatiri } from './HareketSatiri'
import { adBul, hareketleriSuz } from './hareket'
import { type AcilanGun, useKasaGunu, useKasaKatalog, useSabitGider } from './sorgular'

/** One business day of the shop's money. */
export function Kasa() {
  const [gun, setGun] = useState(() => bugun())
  const [sorgu, setSorgu] = useState('')
  const katalog = useKasaKatalog()
  const kasaGunu = useKasaGunu(gun, useHatSifre())
  const sabitGiderler = useSabitGider(katalog.data?.owner ?? false)
  // Its reminder stands on top: coming in late, it would push the buttons from under the finger.
  const hatirlatmaBekleniyor =
    gun === katalog.data?.today && sabitGiderler.isLoading && !sabitGiderler.failureCount

  // It stays whatever the day holds, so that a day that can't be read can be left again.
  const gunSecici = <GunSecici bugun={katalog.data?.today ?? bugun()} gun={gun} sec={setGun} />
  if (!katalog.data || !kasaGunu.data || hatirlatmaBekleniyor) {
    return (
      <Sayfa>
        {gunSecici}
        <Bekleme okumalar={[katalog, kasaGunu]} />
      </Sayfa>
    )
  }
  return (
    <Gun
      ara={setSorgu}
      gun={gun}
      kasaGunu={kasaGunu.data}
      katalog={katalog.data}
      sorgu={sorgu}
      yenile={() => {
        void katalog.refetch()
        void kasaGunu.refetch()
      }}
      yenileniyor={kasaGunu.isRefetching}
    >
      {gunSecici}
      <GunOzeti
        gun={gun}
        kasaGunu={kasaGunu.data}
        katalog={katalog.data}
        vadeler={sabitGiderler.data?.ozet.bekleyen}
      />
    </Gun>
  )
}

type GunProps = PropsWithChildren<{
  gun: string
  katalog: KasaKatalogu
  kasaGunu: AcilanGun
  sorgu: string
  ara: (sorgu: string) => void
  yenile: () => void
  yenileniyor: boolean
}>

function Gun({ gun, katalog, kasaGunu, sorgu, ara, children, ...yenileme }: GunProps) {
  const git = useGit()
  const hareketAc = useCallback(
    (id: string) => git({ pathname: '/kasa/hareket', params: { id, gun } }),
    [git, gun],
  )
  const { categories, owner, today } = katalog
  const { moves } = kasaGunu
  const eslesen = useMemo(
    () => hareketleriSuz(moves, categories, sorgu),
    [moves, categories, sorgu],
  )

  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      arama={
        moves.length
          ? {
              deger: sorgu,
              degisti: ara,
              placeholder: 'Kategori, ödeme, tutar, not',
              testID: 'kasa-ara',
            }
          : undefined
      }
      baslik={`${eslesen.length} hareket`}
      bos={moves.length ? <EslesenYok /> : <HareketYok bugunku={gun === today} />}
      kayitlar={eslesen}
      satir={(hareket, sira, son) => (
        <HareketSatiri
          ac={hareketAc}
          hareket={hareket}
          kategori={adBul(categories, hareket.categoryId)}
          sahip={owner}
          son={son}
          testID={`kasa-hareket-${sira}`}
        />
      )}
      {...yenileme}
    >
      {children}
    </ListeSayfasi>
  )
}

interface GunSeciciProps {
  gun: string
  sec: (gun: string) => void
  bugun: string
}

function GunSecici({ gun, sec, bugun }: GunSeciciProps) {
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row' }} testID="kasa-gun">
      <Dugme
        baslik="‹"
        etiket="Önceki gün"
        onPress={() => sec(gunKaydir(gun, -1))}
        testID="kasa-gun-geri"
        tur="sade"
      />
      <Metin style={{ flex: 1, textAlign: 'center' }} tur="baslik">
        {gunAdi(gun)}
      </Metin>
      <Dugme
        baslik="›"
        devreDisi={gun >= bugun}
        etiket="Sonraki gün"
        onPress={() => sec(gunKaydir(gun, 1))}
        testID="kasa-gun-ileri"
        tur="sade"
      />
    </View>
  )
}

function EslesenYok() {
  return (
    <Bos baslik="Eşleşen hareket yok" simge="magnifyingglass">
      Aramayı değiştirin.
    </Bos>
  )
}

function HareketYok({ bugunku }: { bugunku: boolean }) {
  return (
    <Bos baslik="Bu gün hareket yok" simge="banknote" testID="kasa-bos">
      {bugunku
        ? 'Satış, tahsilat ya da gider olduğunda "Giriş" ya da "Çıkış"la kaydedin.'
        : 'Geçmiş güne hareket girilmez.'}
    </Bos>
  )
}
