import { useLocalSearchParams } from 'expo-router'
import { useMemo, useState } from 'react'
import {
  ETIKET_A4_ADET,
  type EtiketDuzeni,
  type EtiketGirdisi,
  etiketFiyatOku,
  etiketlerFisSatirlari,
  stokSirala,
  vitrinEtiketHtml,
} from '@/domain'
import { type ElimdekiSatir, siraAnahtari, useElimdekiSatirlar } from '@/features/devices'
import { useDosyaPaylasimi, YaziciDugmesi } from '@/features/records'
import { useIsletme } from '@/session'
import { Bekleme, Bos, Dugme, FormHatasi, Grup, Metin, Sayfa, Secim, useAlanSirasi } from '@/ui'
import { CihazListesi } from './CihazListesi'
import { FiyatKarti } from './FiyatKarti'
import { etiketGirdisi, onerilenFiyat } from './girdi'

/** Price cards for the phones in the window. */
export function VitrinEtiketi() {
  const { eldekiler, satirlar } = useElimdekiSatirlar()
  if (satirlar.length > 0) return <Etiketler eldekiler={eldekiler} satirlar={satirlar} />
  return (
    <Sayfa okumalar={[eldekiler]}>
      {eldekiler.data ? (
        <Bos baslik="Stokta cihaz yok" simge="tag" testID="etiket-bos">
          Alım belgesi kestiğiniz ya da elle eklediğiniz cihazlar için vitrin etiketi basılır.
        </Bos>
      ) : (
        <Bekleme okumalar={[eldekiler]} />
      )}
    </Sayfa>
  )
}

type Props = Pick<ReturnType<typeof useElimdekiSatirlar>, 'eldekiler' | 'satirlar'>

function Etiketler({ eldekiler, satirlar }: Props) {
  const { id } = useLocalSearchParams()
  const { name } = useIsletme()
  const [duzen, setDuzen] = useState<EtiketDuzeni>(id ? 'tek' : 'a4')
  const [secili, setSecili] = useState<ReadonlySet<string>>(
    () => new Set(typeof id === 'string' ? [id] : []),
  )
  const [yazilanlar, setYazilanlar] = useState<Readonly<Record<string, string>>>({})
  const [hatalilar, setHatalilar] = useState<ReadonlySet<string>>(new Set())
  const cihazlar = useMemo(() => stokSirala(satirlar, 'yeni', siraAnahtari), [satirlar])
  const secilenler = cihazlar.filter(({ i }) => secili.has(i.deviceId))
  const fiyatMetni = (s: ElimdekiSatir) => yazilanlar[s.i.deviceId] ?? onerilenFiyat(s)

  /** Nothing while a price can't be read; the fields then say so. */
  function etiketleriOku(): EtiketGirdisi[] | null {
    const etiketler: EtiketGirdisi[] = []
    const okunamayanlar = new Set<string>()
    for (const s of secilenler) {
      const fiyat = etiketFiyatOku(fiyatMetni(s))
      if (fiyat === undefined) okunamayanlar.add(s.i.deviceId)
      else etiketler.push(etiketGirdisi(s, fiyat))
    }
    setHatalilar(okunamayanlar)
    if (!okunamayanlar.size) return etiketler
    odaklan(secilenler.findIndex(({ i }) => okunamayanlar.has(i.deviceId)))
    return null
  }
  const { paylas, mesgul, hata } = useDosyaPaylasimi(() => {
    const etiketler = etiketleriOku()
    return (
      etiketler && {
        ad: `vitrin-etiketi-${etiketler.length}.pdf`,
        boy: duzen === 'tek' ? 'etiket' : 'A4-etiket',
        html: vitrinEtiketHtml(name, etiketler, duzen),
      }
    )
  })

  const adet = secilenler.length
  const { alan, odaklan } = useAlanSirasi(adet, () => paylas())
  return (
    <Sayfa
      alt={
        <>
          <FormHatasi hata={hata} />
          <Dugme
            baslik={adet ? `${adet} etiket · PDF paylaş` : 'Cihaz seçin'}
            devreDisi={!adet}
            mesgul={mesgul}
            onPress={() => paylas()}
            simge="printer"
            testID="etiket-pdf"
          />
          {adet > 0 && (
            <YaziciDugmesi
              satirlar={() => {
                const etiketler = etiketleriOku()
                return etiketler && etiketlerFisSatirlari(name, etiketler)
              }}
              testID="etiket-yazici"
            />
          )}
        </>
      }
      okumalar={[eldekiler]}
    >
      <Secim sorgu deger={duzen} etiket="Düzen" sec={setDuzen} secenekler={DUZENLER} />
      <Metin tur="dipnot">{DUZEN_NOTU[duzen]}</Metin>
      {adet > 0 && (
        <Grup baslik="Etiket fiyatı">
          {secilenler.map((s, sira) => (
            <FiyatKarti
              alan={alan(sira)}
              hatali={hatalilar.has(s.i.deviceId)}
              key={s.i.deviceId}
              s={s}
              yaz={(metin) => setYazilanlar((once) => ({ ...once, [s.i.deviceId]: metin }))}
              yazilan={fiyatMetni(s)}
            />
          ))}
        </Grup>
      )}
      <CihazListesi cihazlar={cihazlar} sec={setSecili} secili={secili} />
    </Sayfa>
  )
}

const DUZENLER = [
  { id: 'tek', ad: 'Tek etiket (10×7 cm)', testID: 'etiket-duzen-tek' },
  { id: 'a4', ad: `A4'e ${ETIKET_A4_ADET}'li`, testID: 'etiket-duzen-a4' },
] as const

const DUZEN_NOTU: Readonly<Record<EtiketDuzeni, string>> = {
  tek: 'Her etiket ayrı sayfa (10×7 cm); etiket yazıcısına ya da kesip vitrine.',
  a4: `A4 sayfaya ${ETIKET_A4_ADET} etiket, kesim çizgili. Etiketin QR'ı müşteriye modelin özelliklerini ve sıfır fiyatını gösterir.`,
}
