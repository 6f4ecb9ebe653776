import { useState } from 'react'
import type { SimgeAdi } from '@/design'
import {
  ONER_OLCUT_ADI,
  ONER_OLCUTLERI,
  ONER_ZORUNLU_ADI,
  ONER_ZORUNLULARI,
  type OnerOlcutu,
  type OnerZorunlusu,
  tamLiraYazisi,
} from '@/domain'
import {
  SECIM_TAZELIGI_MS,
  type SecimIstegi,
  type TelefonYigini,
  useMisafirSecim,
} from '@/features/market'
import {
  Alan,
  Bekleme,
  Bos,
  Dugme,
  Rozet,
  SatirGrubu,
  Sayfa,
  Secim,
  useEskiUyarisi,
  useYaziFormu,
} from '@/ui'
import { Oneriler } from './Oneriler'
import { BOS_FORM, EN_COK_ONCELIK, oncelikDegistir, secimHatalari } from './secimFormu'

/** Finds the phones for a budget and for what matters to its owner. */
export function TelefonSec({ yigin }: { yigin: TelefonYigini }) {
  const [istek, setIstek] = useState<SecimIstegi | null>(null)
  const secim = useMisafirSecim(istek)
  const eskiUyarisi = useEskiUyarisi([secim])
  const { form, degistir, alan, hatasi, hatalariGoster } = useYaziFormu({
    baslangic: BOS_FORM,
    alanlar: ['budgetTry'],
    sunucuHatasi: null,
    kaydet: oner,
  })

  function oner() {
    const bulunan = secimHatalari(form)
    hatalariGoster(bulunan)
    if (Object.keys(bulunan).length) return
    setIstek(form)
    // The same question is asked again after a failure, or once its answer has grown old.
    const ayni = JSON.stringify(istek) === JSON.stringify(form)
    const eski = !(Math.abs(Date.now() - secim.dataUpdatedAt) < SECIM_TAZELIGI_MS)
    if (ayni && eski) void secim.refetch()
  }

  return (
    <Sayfa sorgu alt={eskiUyarisi}>
      <Alan
        {...alan('budgetTry')}
        etiket="Bütçeniz (TL)"
        keyboardType="number-pad"
        onChangeText={(yazilan) => degistir({ budgetTry: tamLiraYazisi(yazilan) })}
        placeholder="ör. 25000"
        style={{ fontVariant: ['tabular-nums'] }}
        testID="sec-butce"
      />
      <Secim
        deger={form.kind}
        etiket="Sıfır mı ikinci el mi"
        sec={(kind) => degistir({ kind })}
        secenekler={[
          { id: 'sifir', ad: 'Sıfır', testID: 'sec-tur-sifir' },
          { id: 'ikinci', ad: 'İkinci el', testID: 'sec-tur-ikinci' },
          { id: 'ikisi', ad: 'İkisi de', testID: 'sec-tur-ikisi' },
        ]}
      />
      <Oncelikler
        hata={hatasi('priorities')}
        sec={(olcut) => {
          const priorities = oncelikDegistir(form.priorities, olcut)
          if (priorities) degistir({ priorities })
          else hatalariGoster({ priorities: DOLU })
        }}
        secilenler={form.priorities}
      />
      <Zorunlular degistir={(musts) => degistir({ musts })} secilenler={form.musts} />
      <Dugme
        baslik="Öner"
        mesgul={secim.isFetching}
        onPress={oner}
        simge="checkmark.circle"
        testID="sec-oner"
      />
      {secim.data ? (
        <Oneriler secim={secim.data} yigin={yigin} />
      ) : istek ? (
        <Bekleme okumalar={[secim]} />
      ) : (
        <Bos baslik="Bütçenizi ve önceliklerinizi seçin" simge="iphone" testID="sec-bos">
          Bütçenize uyan telefonlar, önceliklerinize göre sıralı ve nedenleriyle.
        </Bos>
      )}
    </Sayfa>
  )
}

const DOLU = `En çok ${EN_COK_ONCELIK} öncelik seçebilirsiniz; önce birini kaldırın.`

const OLCUTLER: Readonly<Record<OnerOlcutu, { simge: SimgeAdi; alt: string }>> = {
  kamera: { simge: 'camera', alt: 'Çözünürlük, optik sabitleme, optik yakınlaştırma' },
  pil: { simge: 'battery.100', alt: 'Batarya ve hızlı şarj' },
  performans: { simge: 'cpu', alt: 'Performans puanı ve RAM' },
  ekran: { simge: 'iphone.gen3', alt: 'OLED, yenileme hızı, parlaklık' },
  kompakt: { simge: 'hand.raised', alt: 'Hafif gövde, küçük ekran' },
  dayaniklilik: { simge: 'checkmark.shield', alt: 'Suya ve toza dayanıklılık sınıfı' },
  destek: { simge: 'arrow.triangle.2.circlepath', alt: 'Kalan büyük güncelleme yılı' },
  deger: { simge: 'chart.bar', alt: '1 yılda en az değer kaybı' },
}

interface OncelikProps {
  secilenler: readonly OnerOlcutu[]
  sec: (olcut: OnerOlcutu) => void
  hata: string | undefined
}

function Oncelikler({ secilenler, sec, hata }: OncelikProps) {
  return (
    <SatirGrubu
      baslik="Neye önem veriyorsunuz?"
      hata={hata}
      not={`Önem sırasıyla en çok ${EN_COK_ONCELIK} tane seçin; ilk seçtiğiniz en ağır basar.`}
      satirlar={ONER_OLCUTLERI.map((olcut) => {
        const sira = secilenler.indexOf(olcut) + 1
        return {
          ...OLCUTLER[olcut],
          baslik: ONER_OLCUT_ADI[olcut],
          onPress: () => sec(olcut),
          sag: sira > 0 && <Rozet ton="accent">{`${sira}.`}</Rozet>,
          secili: sira > 0,
          testID: `sec-oncelik-${olcut}`,
        }
      })}
      testID="sec-oncelik"
    />
  )
}

const ZORUNLU_SIMGELERI: Readonly<Record<OnerZorunlusu, SimgeAdi>> = {
  '5g': 'cellularbars',
  nfc: 'wave.3.right',
  esim: 'simcard',
  kart: 'square.stack.3d.up',
  ip67: 'checkmark.shield',
  kucuk: 'hand.raised',
}

interface ZorunluProps {
  secilenler: readonly OnerZorunlusu[]
  degistir: (secilenler: readonly OnerZorunlusu[]) => void
}

function Zorunlular({ secilenler, degistir }: ZorunluProps) {
  return (
    <SatirGrubu
      baslik="Olmazsa olmaz"
      not="Seçtiğiniz özelliği olmayan ya da bilgisi bulunmayan model önerilmez."
      satirlar={ONER_ZORUNLULARI.map((zorunlu) => {
        const secili = secilenler.includes(zorunlu)
        return {
          baslik: ONER_ZORUNLU_ADI[zorunlu],
          onPress: () =>
            degistir(
              secili
                ? secilenler.filter((secilen) => secilen !== zorunlu)
                : [...secilenler, zorunlu],
            ),
          secili,
          simge: ZORUNLU_SIMGELERI[zorunlu],
          testID: `sec-zorunlu-${zorunlu}`,
        }
      })}
    />
  )
}
