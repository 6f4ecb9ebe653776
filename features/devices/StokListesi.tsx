import { type PropsWithChildren, useMemo, useState } from 'react'
import { View } from 'react-native'
import { type CihazImeileri, type StockDevice, type StokKaydi, TUM_MARKALAR } from '@/domain'
import { markaLogosu, useMarkalar, useMisafirModeller } from '@/features/market'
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
import type { KatalogModeli, StokSecimi, StokTaramasi } from './okunanCihaz'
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
  const [stokDisi, setStokDisi] = useState<CihazImeileri>()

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
      {tarama && (
        <StokTarama
          secim={secim}
          setStokDisi={setStokDisi}
          stok={stok.data}
          stokDisi={stokDisi}
          tarama={tarama}
        />
      )}
      {stok.data.length ? (
        <Secenekler
          {...secim}
          kapaliSec={
            secim.kapaliyaDokun &&
            ((cihaz, model) => {
              setStokDisi(undefined)
              secim.kapaliyaDokun?.(cihaz, model, stokDisi)
            })
          }
          stok={stok.data}
        />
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

type SeceneklerProps = Pick<StokSecimi, 'secili' | 'dokun'> & {
  stok: readonly StokKaydi[]
  kapaliSec: ((cihaz: StockDevice, model: KatalogModeli | undefined) => void) | undefined
}

function Secenekler({ stok, secili, dokun, kapaliSec }: SeceneklerProps) {
  const markalar = useMarkalar().data?.brands
  const modeller = useKapaliModeller(stok)
  const { cihaz: kaporalar } = useEtkinKaporalar()
  const { gruplar, bul } = useMemo(
    () => stokSecenekleri(stok, markalar?.map(({ name }) => name) ?? [], modeller),
    [stok, markalar, modeller],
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
          satir={(kayit, sira, son) => {
            const { s, c } = kayit
            const model = modeller?.get(s.catalogId ?? '')
            return (
              <StokSatiri
                dokun={c ? () => dokun(s, c, false) : kapaliSec && (() => kapaliSec(s, model))}
                kapora={kaporalar.get(s.id)}
                kayit={kayit}
                model={model}
                secili={secili(s.id)}
                son={son}
                testID={`stok-${sira}`}
              />
            )
          }}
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

/** The models of the phones whose records don't open here, by their place in the catalog. */
function useKapaliModeller(stok: readonly StokKaydi[]) {
  const kapaliVar = stok.some(({ s, c }) => !c && s.catalogId)
  const { data } = useMisafirModeller(kapaliVar)
  return useMemo(
    () =>
      data &&
      new Map(
        data.items.map(({ catalogId: id, brand, model, storageGb }) => [
          id,
          { id, brand, model, storageGb },
        ]),
      ),
    [data],
  )
}
