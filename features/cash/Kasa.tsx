import { useFocusEffect } from 'expo-router'
import { useCallback, useEffectEvent, useRef, useState } from 'react'
import { adBul, bugun, type KasaKatalogu, type KasaYonu } from '@/domain'
import { useAcilir } from '@/features/records'
import { useGit } from '@/shell'
import { Bekleme, Bos, GunSecici, ListeSayfasi, useUzadi } from '@/ui'
import { GunOzeti } from './GunOzeti'
import { HareketSatiri } from './HareketSatiri'
import { hareketleriSuz } from './hareket'
import { useKasaGunu, useKasaKatalog, useSabitGider } from './sorgular'

/** One business day of the shop's money. */
export function Kasa() {
  const git = useGit()
  const katalog = useKasaKatalog()
  const { gun, setGun, hareketGir } = useGun(katalog)
  const { acilir, bilinir } = useAcilir()
  const kasaGunu = useKasaGunu(gun, acilir, bilinir)
  const { vadeler, bekleniyor } = useVadeler(gun, katalog.data)
  const hareketAc = useCallback(
    (id: string) => git({ pathname: '/kasa/hareket', params: { id, gun } }),
    [git, gun],
  )

  const okumalar = [katalog, kasaGunu]
  const { categories = [], owner = false, today = bugun() } = katalog.data ?? {}
  const gorunen = katalog.data && !bekleniyor ? kasaGunu.data : undefined
  const hareketler = gorunen?.moves ?? []
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      arama={
        hareketler.length
          ? {
              bul: (sorgu) => hareketleriSuz(hareketler, categories, sorgu),
              placeholder: 'Kategori, ödeme, tutar, not',
              testID: 'kasa-ara',
            }
          : undefined
      }
      baslik={(adet) => `${adet} hareket`}
      bos={
        gorunen &&
        (hareketler.length ? (
          <EslesenYok />
        ) : (
          <HareketYok bugunku={gun === today} kapali={gorunen.closed} />
        ))
      }
      kayitlar={hareketler}
      okumalar={okumalar}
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
    >
      {/* It stays whatever the day holds, so that a day that can't be read can be left again. */}
      <GunSecici gun={gun} sec={setGun} testID="kasa-gun" />
      {katalog.data && gorunen ? (
        <GunOzeti
          gun={gun}
          hareketGir={hareketGir}
          kasaGunu={gorunen}
          katalog={katalog.data}
          vadeler={vadeler}
        />
      ) : (
        <Bekleme okumalar={okumalar} />
      )}
    </ListeSayfasi>
  )
}

/**
 * The viewed day, at first the one that the server calls today. It stays as midnight passes, unless a move is
 * entered: that shows on its own day.
 */
function useGun({ data: katalog, isFetchedAfterMount }: ReturnType<typeof useKasaKatalog>) {
  const git = useGit()
  const [acilista] = useState(() => bugun())
  const [secilen, setGun] = useState<string>()
  if (!secilen && katalog && isFetchedAfterMount) setGun(katalog.today)
  const gun = secilen ?? acilista
  const giriliyor = useRef(false)
  const don = useEffectEvent(() => {
    if (giriliyor.current && katalog) setGun(katalog.today)
    giriliyor.current = false
  })
  useFocusEffect(useCallback(() => don(), []))
  return {
    gun,
    setGun,
    hareketGir: (yon: KasaYonu) => {
      giriliyor.current = true
      git({ pathname: '/kasa/yeni', params: { yon } })
    },
  }
}

const EN_COK_BEKLEME_MS = 1500

/**
 * The fixed expenses that the owner is reminded of today. The reminder stands on top: coming in late, it
 * would push the buttons from under the finger, so the page waits a moment for it.
 */
function useVadeler(gun: string, katalog?: KasaKatalogu) {
  const { data, isLoading } = useSabitGider(katalog?.owner ?? false)
  const okunuyor = isLoading && gun === katalog?.today
  const yeterinceBeklendi = useUzadi(okunuyor, EN_COK_BEKLEME_MS)
  return { vadeler: data?.ozet.bekleyen, bekleniyor: okunuyor && !yeterinceBeklendi }
}

function EslesenYok() {
  return (
    <Bos baslik="Eşleşen hareket yok" simge="magnifyingglass">
      Aramayı değiştirin.
    </Bos>
  )
}

function HareketYok({ bugunku, kapali }: { bugunku: boolean; kapali: boolean }) {
  const girilir = 'Satış, tahsilat ya da gider olduğunda "Giriş" ya da "Çıkış"la kaydedin.'
  return (
    <Bos baslik="Bu gün hareket yok" simge="banknote" testID="kasa-bos">
      {/* Of a closed day the page has already said that nothing is entered any more. */}
      {bugunku ? !kapali && girilir : 'Geçmiş güne hareket girilmez.'}
    </Bos>
  )
}
