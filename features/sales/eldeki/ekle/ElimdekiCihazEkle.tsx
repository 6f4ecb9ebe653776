import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  BOS_ELLE_FORMU,
  type CihazImeileri,
  type ElleFormu,
  elleHatalari,
  formatDateTr,
  type ImeiCheckResult,
  modeliBelli,
  type PhoneBrand,
  todayIstanbul,
} from '@/domain'
import { ImeiCheck } from '@/features/checks'
import { useMarkalar } from '@/features/market'
import { KisiKapisi, OncekiDeneme } from '@/features/records'
import { useIsletme } from '@/session'
import { useEkranRouter, useYarimAdi } from '@/shell'
import {
  Bekleme,
  Dugme,
  duyur,
  FormHatasi,
  Gizlenen,
  HataSatiri,
  Metin,
  Sayfa,
  useYaziFormu,
} from '@/ui'
import {
  AlisAlanlari,
  DurumAlanlari,
  ElleModelAlanlari,
  RenkAlani,
  SaticiAlanlari,
} from './alanlar'
import { ModelAdimi, SECILMEDI } from './ModelAdimi'
import { useElleEkleme } from './useElleEkleme'

/** Enters a phone that came into the shop without a purchase document. */
export function ElimdekiCihazEkle() {
  const markalar = useMarkalar()
  if (markalar.data) {
    return (
      <KisiKapisi ne="Cihazın IMEI'si" testID="ekle-kilit">
        <EkleFormu markalar={markalar.data.brands} />
      </KisiKapisi>
    )
  }
  return (
    <Sayfa>
      <Bekleme okumalar={[markalar]} />
    </Sayfa>
  )
}

/** The typed fields from top to bottom. */
const YAZILANLAR = [
  'marka',
  'model',
  'hafiza',
  'renk',
  'kimden',
  'telefon',
  'pil',
  'fiyat',
  'tarih',
  'not',
] as const

function EkleFormu({ markalar }: { markalar: readonly PhoneBrand[] }) {
  const router = useEkranRouter()
  const { id: shopId } = useIsletme()
  const [secim, setSecim] = useState(SECILMEDI)
  const [renkler, setRenkler] = useState<readonly string[]>([])
  const [imeiler, setImeiler] = useState<CihazImeileri | null>(null)
  const [kontrol, setKontrol] = useState<ImeiCheckResult | null>(null)
  const ekleme = useElleEkleme()
  const yazi = useYaziFormu<ElleFormu>({
    alanlar: YAZILANLAR,
    baslangic: () => ({ ...BOS_ELLE_FORMU, tarih: formatDateTr(todayIstanbul()) }),
    gorunur: (ad, { turu }) =>
      ad === 'pil' ? turu === 'used' : secim.elle || !MODEL_YAZILARI.has(ad),
    kaydet,
    sunucuHatasi: ekleme.error,
  })
  const { form, degistir } = yazi
  useYarimAdi('cihaz', [form.marka, form.model].join(' '), form.kimden)

  const hatalar = elleHatalari(form, todayIstanbul())
  const hatali = Object.keys(hatalar).length > 0
  // What was typed of a phone that the catalog lacks stays in the form.
  const belli = secim.elle ? modeliBelli(form) : form.katalog !== null
  const [oldu, setOldu] = useState(belli)
  if (belli && !oldu) setOldu(true)
  const onaysiz = Boolean(kontrol?.ozet.needsConfirm && !kontrol.onay)

  function kaydet() {
    if (!belli || !imeiler || onaysiz || hatali) return
    ekleme.mutate(
      { form, imeiler },
      {
        onSuccess: (onceki) => {
          if (onceki) return
          duyur('Cihaz eklendi')
          router.back()
        },
      },
    )
  }

  if (ekleme.data) return <OncekiCihaz />
  const alanlar = { hatalar, yazi }
  const kayit = belli && (
    <>
      {onaysiz && <HataSatiri>Ağ sorgusundaki uyarıyı onaylamadan eklenmez.</HataSatiri>}
      <FormHatasi hata={ekleme.error} />
      <Dugme
        baslik="Elimdeki cihazlara ekle"
        devreDisi={!imeiler || onaysiz || hatali}
        yazma={ekleme}
        neden={eksik(imeiler !== null, hatali)}
        onPress={kaydet}
        simge="checkmark"
        testID="ekle-kaydet"
      />
    </>
  )
  return (
    <Sayfa alt={kayit}>
      <ModelAdimi
        katalog={form.katalog}
        katalogSec={(katalog, renkleri) => {
          degistir({ katalog })
          setRenkler(renkleri)
        }}
        markalar={markalar}
        sec={(yeni) => {
          setSecim(yeni)
          setRenkler([])
          degistir({ katalog: null, renk: '' })
        }}
        secim={secim}
      />
      {secim.elle && <ElleModelAlanlari {...alanlar} />}
      {(belli || oldu) && (
        // What was entered about the phone stays while its model is chosen anew.
        <Gizlenen gorunur={belli}>
          <RenkAlani {...alanlar} renkler={renkler} />
          <View style={{ gap: space[1] }}>
            <Metin role="heading" tur="baslik">
              IMEI
            </Metin>
            <Metin tur="dipnot">
              Ağ sorgusu isteğe bağlı: "Sorgula"ya basmadan da ekleyebilirsiniz.
            </Metin>
          </View>
          <ImeiCheck
            baglam="manual"
            degisti={setKontrol}
            girdi={(yeni) => {
              setImeiler(yeni)
              // What the server has said was about the phone that stood here.
              if (ekleme.isError) ekleme.reset()
            }}
            onayIste
            onEk="ekle-"
            shopId={shopId}
          />
          <SaticiAlanlari {...alanlar} />
          <DurumAlanlari {...alanlar} />
          <AlisAlanlari {...alanlar} />
        </Gizlenen>
      )}
    </Sayfa>
  )
}

const MODEL_YAZILARI: ReadonlySet<string> = new Set(['marka', 'model', 'hafiza'])

function eksik(imeiVar: boolean, hatali: boolean): string | undefined {
  if (!imeiVar) return 'Eklemek için geçerli bir IMEI yazın ya da taratın.'
  return hatali ? 'Kırmızı yazılı alanları düzeltin.' : undefined
}

function OncekiCihaz() {
  const router = useEkranRouter()
  return (
    <OncekiDeneme
      ac={() => router.back()}
      dugme="Elimdeki cihazlara dön"
      metin="Sonradan değiştirdikleriniz kaydedilmedi; cihaz yanlışsa stoktan çıkarıp yeniden ekleyin."
      testID="ekle-onceki"
    />
  )
}
