import { useCallback, useMemo, useRef, useState } from 'react'
import { View } from 'react-native'
import {
  bugun,
  eslesmeleriBul,
  markaGruplari,
  STOK_SIRALARI,
  type StokSirasi,
  stokDizini,
  stokSirala,
  TUM_MARKALAR,
} from '@/domain'
import {
  BekleyenMusteri,
  cihazAdi,
  type ElimdekiSatir,
  MarkaIzgarasi,
  siraAnahtari,
  useAcikIstekler,
  type useElimdekiSatirlar,
} from '@/features/devices'
import { markaLogosu } from '@/features/market'
import { useEtkinKaporalar } from '@/features/records'
import { useGit } from '@/shell'
import {
  Bos,
  Katlanan,
  type ListeAramaKutusu,
  ListeAramasi,
  Metin,
  Okuyucu,
  Secim,
  UzunGrup,
  useUsteGetir,
} from '@/ui'
import { CihazSatiri } from './CihazSatiri'

type Props = Pick<
  ReturnType<typeof useElimdekiSatirlar>,
  'satirlar' | 'markalar' | 'markaAdlari' | 'acilamadi'
> & {
  /** Shows the phones of one brand, or with `TUM_MARKALAR` all. Without it there are the brands. */
  marka: string | undefined
}

export function EldekiListesi({ satirlar, markalar, markaAdlari, acilamadi, marka }: Props) {
  const git = useGit()
  const { cihaz: kaporalar } = useEtkinKaporalar()
  const [yazilan, setYazilan] = useState('')
  const aranan = yazilan.trim()
  const [sira, setSira] = useState<StokSirasi>('yeni')
  const [aciklar, setAciklar] = useState<ReadonlySet<string>>(new Set())
  const aramaYeri = useUsteGetir(aranan !== '')
  const eslesmeler = useEslesmeler(satirlar, kaporalar)
  const bekleyenler = [...eslesmeler.values()].flat()
  const kutu = useRef<ListeAramaKutusu>(null)

  const bul = useMemo(() => bulucu(satirlar, marka), [satirlar, marka])
  const bulunanlar = useMemo(() => bul(aranan, sira), [bul, aranan, sira])
  const tekMarka = marka && marka !== TUM_MARKALAR
  const listede = marka !== undefined || aranan !== ''

  const acKapat = useCallback((id: string) => {
    setAciklar((onceki) => {
      const yeni = new Set(onceki)
      if (!yeni.delete(id)) yeni.add(id)
      return yeni
    })
  }, [])

  return (
    // Phones in the glass case are counted by their IMEI.
    <Okuyucu okundu={(kod) => kutu.current?.yaz(kod)}>
      <View ref={aramaYeri}>
        <ListeAramasi
          ara={setYazilan}
          bulunan={bulunanlar.length}
          placeholder={tekMarka ? `${marka} içinde ara` : 'Marka, model, renk ya da kimden alındı'}
          ref={kutu}
          testID="stok-ara"
        />
      </View>
      {listede && (
        <Secim
          sorgu
          deger={sira}
          etiket="Sırala"
          sec={setSira}
          secenekler={STOK_SIRALARI.map((secenek) => ({
            ...secenek,
            testID: `stok-sira-${secenek.id}`,
          }))}
        />
      )}
      {acilamadi && (
        <Metin testID="stok-acilamadi" tur="dipnot">
          Bu telefonda şifreli bilgiler açılamadı; renk ve kimden alındı aranamaz.
        </Metin>
      )}
      {!listede && bekleyenler.length > 0 && (
        <Katlanan
          alt="Elinizdeki telefonlara uyuyor"
          baslik={`${new Set(bekleyenler.map(({ istek }) => istek.id)).size} müşteri telefon bekliyor`}
          simge="person.crop.circle"
          testID="stok-bekleyenler"
        >
          <BekleyenMusteri eslesmeler={bekleyenler} />
        </Katlanan>
      )}
      {!listede ? (
        <MarkaIzgarasi
          gruplar={markaGruplari(
            satirlar.map(({ o }) => o),
            markaAdlari,
          )}
          logo={(ad) => markaLogosu(markalar, ad)}
          onEk="stok"
          sec={(secilen) => git({ pathname: '/elimdeki-cihazlar', params: { marka: secilen } })}
          toplam={satirlar.length}
        />
      ) : bulunanlar.length ? (
        <UzunGrup
          anahtar={({ i }) => i.deviceId}
          baslik={`${bulunanlar.length} ${aranan ? 'sonuç' : 'cihaz'}`}
          kayitlar={bulunanlar}
          satir={(s, _, son) => (
            <CihazSatiri
              acik={aciklar.has(s.i.deviceId)}
              acKapat={acKapat}
              bekleyen={eslesmeler.get(s.i.deviceId)}
              kapora={kaporalar.get(s.i.deviceId)}
              logo={markaLogosu(markalar, s.o.marka)}
              s={s}
              son={son}
            />
          )}
          testID="stok-liste"
        />
      ) : (
        <Bos baslik="Eşleşen cihaz yok" simge="magnifyingglass" testID="stok-sonuc-yok">
          Marka, model, renk ya da satıcı adının bir kısmını yazın.
        </Bos>
      )}
    </Okuyucu>
  )
}

/** Folds the phones of a brand once, so that each key press only compares. */
function bulucu(satirlar: readonly ElimdekiSatir[], marka: string | undefined) {
  const markaninkiler =
    marka && marka !== TUM_MARKALAR ? satirlar.filter(({ o }) => o.marka === marka) : satirlar
  const dizin = stokDizini(
    markaninkiler,
    ({ o }) => o,
    ({ cihaz }) => cihaz,
  )
  return (aranan: string, sira: StokSirasi) => stokSirala(dizin.suz(aranan), sira, siraAnahtari)
}

/** The customers who wait for each phone that no deposit keeps for another one, by its id. */
function useEslesmeler(
  satirlar: readonly ElimdekiSatir[],
  kaporalar: ReturnType<typeof useEtkinKaporalar>['cihaz'],
) {
  const { istekler } = useAcikIstekler()
  return useMemo(() => {
    const bostakiler = satirlar.filter(({ i }) => !kaporalar.has(i.deviceId))
    const cihazlar = bostakiler.map(({ i, o: { marka, model, storageGb }, o }) => ({
      id: i.deviceId,
      etiket: cihazAdi(o),
      marka,
      model,
      storageGb,
      alisTry: i.purchasePriceTry,
    }))
    return eslesmeleriBul(istekler, cihazlar, bugun())
  }, [istekler, satirlar, kaporalar])
}
