import { type PropsWithChildren, useMemo, useState } from 'react'
import { View } from 'react-native'
import { type StokKaydi, TUM_MARKALAR } from '@/domain'
import { markaLogosu, useMarkalar } from '@/features/market'
import { useEtkinKaporalar } from '@/features/records'
import {
  Bekleme,
  ListeAramasi,
  SatirGrubu,
  UzunGrup,
  useEskiUyarisi,
  useUsteGetir,
  useUzadi,
} from '@/ui'
import { MarkaIzgarasi } from './MarkaIzgarasi'
import type { StokSecimi, StokTaramasi } from './okunanCihaz'
import { StokSatiri } from './StokSatiri'
import { StokTarama } from './StokTarama'
import { stokSecenekleri } from './stokSecenekleri'
import { useStokCihazlari } from './useStokCihazlari'

type Props = PropsWithChildren<
  StokSecimi & {
    /** Without it there is no scanning. */
    tarama?: StokTaramasi
  }
>

const EN_COK_BEKLEME_MS = 3000

/**
 * Picks phones from the shop's stock. Stands in a `Sayfa`. Another phone may have sold some since the
 * stock was last read, so it waits for a new answer, or says that it shows an old one. Its content is the
 * way on for who finds nothing, and stands under the list.
 */
export function StokListesi({ tarama, children, ...secim }: Props) {
  const stok = useStokCihazlari()
  const { isLoading: markalarOkunuyor } = useMarkalar()
  const eskiUyarisi = useEskiUyarisi([stok])
  const okunuyor = !stok.isFetchedAfterMount || markalarOkunuyor
  const yeterinceBeklendi = useUzadi(okunuyor, EN_COK_BEKLEME_MS)

  if (!stok.data || (okunuyor && !yeterinceBeklendi)) {
    return (
      <>
        <Bekleme okumalar={[stok]} />
        {stok.isLoadingError && children}
      </>
    )
  }
  return (
    <>
      {eskiUyarisi}
      {tarama && <StokTarama secim={secim} stok={stok.data} tarama={tarama} />}
      {stok.data.length ? (
        <Secenekler {...secim} stok={stok.data} />
      ) : (
        <SatirGrubu
          baslik={BASLIK}
          satirlar={[
            {
              alt: 'Alım belgesi kesilen cihazlar burada görünür.',
              baslik: 'Stokta cihaz yok',
              testID: 'stok-bos',
            },
          ]}
        />
      )}
      {children}
    </>
  )
}

const BASLIK = 'Stoktaki cihazlar'

function Secenekler({ stok, secili, dokun }: StokSecimi & { stok: readonly StokKaydi[] }) {
  const markalar = useMarkalar().data?.brands
  const { cihaz: kaporalar } = useEtkinKaporalar()
  const { gruplar, bul } = useMemo(
    () => stokSecenekleri(stok, markalar?.map(({ name }) => name) ?? []),
    [stok, markalar],
  )
  const [marka, setMarka] = useState<string | null>(null)
  const [yazilan, setYazilan] = useState('')
  const aranan = yazilan.trim()
  const bulunanlar = useMemo(() => bul(aranan, marka), [bul, aranan, marka])
  const aramaYeri = useUsteGetir(aranan !== '')

  return (
    <>
      <View ref={aramaYeri}>
        <ListeAramasi
          ara={setYazilan}
          autoCorrect={false}
          bulunan={bulunanlar.length}
          placeholder={
            marka && marka !== TUM_MARKALAR
              ? `${marka} içinde ara`
              : 'Marka, model, renk ya da IMEI'
          }
          testID="secim-ara"
        />
      </View>
      {marka && (
        <SatirGrubu
          satirlar={[
            {
              alt: 'Markayı değiştir',
              baslik: marka === TUM_MARKALAR ? 'Tüm cihazlar' : marka,
              onPress: () => setMarka(null),
              testID: 'secim-marka-degistir',
            },
          ]}
        />
      )}
      {!marka && !aranan ? (
        <MarkaIzgarasi
          gruplar={gruplar}
          logo={(ad) => markaLogosu(markalar, ad)}
          onEk="secim"
          sec={setMarka}
          toplam={stok.length}
        />
      ) : bulunanlar.length ? (
        <UzunGrup
          anahtar={({ s }) => s.id}
          baslik={aranan ? `${bulunanlar.length} sonuç` : BASLIK}
          kayitlar={bulunanlar}
          not="Alım belgesiyle stoğa giren cihazlar. Satınca kâr bu alımla eşleşir."
          satir={(kayit, sira, son) => (
            <StokSatiri
              dokun={dokun}
              kapora={kaporalar.get(kayit.s.id)}
              kayit={kayit}
              secili={secili(kayit.s.id)}
              son={son}
              testID={`stok-${sira}`}
            />
          )}
        />
      ) : (
        <SatirGrubu
          baslik={aranan ? '0 sonuç' : BASLIK}
          satirlar={[
            {
              alt: "Marka, model, renk ya da IMEI'nin bir kısmını yazın.",
              baslik: 'Eşleşen cihaz yok',
              testID: 'secim-sonuc-yok',
            },
          ]}
        />
      )}
    </>
  )
}
