import { type ComponentProps, useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  acikKalemler,
  ayrilmaz,
  fmtTry,
  kalemSatirTutari,
  kalemToplami,
  kalemTuruAdi,
  parcaMaliyeti,
  type ServisKalemi,
  type ServisKaydi,
  servisAcik,
  servisKari,
} from '@/domain'
import { useFormNobeti } from '@/features/records'
import { cevapsiz } from '@/session'
import {
  Dugme,
  FormHatasi,
  Grup,
  HataSatiri,
  Kart,
  Metin,
  Satir,
  useDuyuru,
  useUsteGetir,
} from '@/ui'
import { KIMLIKSIZ } from '../../useKalemGonderici'
import { KalemEkleFormu } from './KalemEkleFormu'
import { useKalemIptal } from './sorgular'

type Props = {
  kayit: ServisKaydi
  /** Costs and profit are for the owner alone. */
  sahip: boolean
}

/** The bill of a repair. */
export function Kalemler({ kayit, sahip }: Props) {
  const { items, status } = kayit
  const [acik, setAcik] = useState<string | null>(null)
  const [formAcik, setFormAcik] = useState(false)
  const [haber, setHaber] = useState<string>()
  useDuyuru(haber ?? null)
  const [ekleniyor, setEkleniyor] = useState(false)
  const [denendi, setDenendi] = useState(false)
  const nobet = useFormNobeti()
  const iptal = useKalemIptal(kayit.id)
  const [eklenen, setEklenen] = useState(0)
  // The form that has just gone stood below the bill, and was longer than the screen.
  const sonKalemYeri = useUsteGetir(true, eklenen)
  const kapali = !servisAcik(status)
  const yarimKaldi = kapali && (acik !== null || formAcik)
  // What was just pressed stood below a form that is gone by now.
  const haberYeri = useUsteGetir(yarimKaldi && (denendi || iptal.isError))

  function ac(hangisi: string) {
    setAcik(acik === hangisi ? null : hangisi)
    iptal.reset()
  }
  const iptalEt = (kalem: ServisKalemi) =>
    iptal.mutate(kalem, {
      onSuccess() {
        setAcik(null)
        const { productId, label, qty } = kalem
        setHaber(productId ? `${label} iptal edildi; ${qty} adet stoka döndü.` : undefined)
      },
    })

  return (
    <>
      <Grup baslik="Parça ve işçilik" not={items.length ? undefined : bosNotu(kapali)}>
        {items.map((kalem, sira) => {
          const degisir = !kapali && !kalem.voidedAt && kalem.id !== KIMLIKSIZ
          const secili = degisir && acik === kalem.id
          return (
            <View key={kalem.id} ref={sira === items.length - 1 ? sonKalemYeri : undefined}>
              <KalemSatiri
                acilir={degisir ? secili : undefined}
                devreDisi={iptal.isPending}
                kalem={kalem}
                onPress={degisir ? () => ac(kalem.id) : undefined}
                sahip={sahip}
              />
              {secili && <KalemIptali iptal={iptal} kalem={kalem} onPress={() => iptalEt(kalem)} />}
            </View>
          )
        })}
        {items.length > 0 && <Toplamlar kayit={kayit} sahip={sahip} son={kapali} />}
        {!kapali && (
          <Satir
            acilir={formAcik}
            baslik="Kalem ekle"
            devreDisi={ekleniyor}
            onPress={() =>
              nobet.birak(() => {
                setFormAcik(!formAcik)
                setDenendi(false)
                setHaber(undefined)
              })
            }
            simge="plus.circle"
            son
            testID="kalem-ekle"
          />
        )}
        {!kapali && formAcik && (
          <KalemEkleFormu
            bitti={(not) => {
              setFormAcik(false)
              setHaber(not)
              setEklenen((kez) => kez + 1)
            }}
            haberVer={setHaber}
            ekleniyor={(mesgul) => {
              setEkleniyor(mesgul)
              if (mesgul) setDenendi(true)
            }}
            kayit={kayit}
            nobet={nobet}
            sahip={sahip}
          />
        )}
      </Grup>
      {/* A closed repair has no form any more. Without this, it would look as if the item had been saved. */}
      {yarimKaldi && (
        <View ref={haberYeri}>
          <HataSatiri style={{ paddingHorizontal: space[4] }} testID="kalem-kapandi">
            {nobet.yanitsiz || cevapsiz(iptal.error)
              ? 'Kayıt kapandı. Son kalem işleminize yanıt gelmedi; yapılmış olabilir. Bağlantı gelince listeden bakın.'
              : 'Kayıt kapandı; burada yarım kalan kalem işlemi yapılmadı.'}
          </HataSatiri>
        </View>
      )}
      {haber && (
        <Metin style={{ paddingHorizontal: space[4] }} testID="kalem-stok-notu" tur="dipnot">
          {haber}
        </Metin>
      )}
    </>
  )
}

const bosNotu = (kapali: boolean) =>
  kapali
    ? 'Bu kayda kalem yazılmadı.'
    : 'Parça ve işçiliği yazın; son ücret önerisi buradan hesaplanır.'

type SatirProps = Pick<ComponentProps<typeof Satir>, 'acilir' | 'devreDisi' | 'onPress'> & {
  kalem: ServisKalemi
  sahip: boolean
}

function KalemSatiri({ kalem, sahip, ...satir }: SatirProps) {
  const { id, kind, label, qty, unitPriceTry, unitCostTry, productId, voidedAt } = kalem
  const bilgiler = [
    kalemTuruAdi(kind),
    ayrilmaz(`${qty} × ${fmtTry(unitPriceTry)}`),
    productId && 'stoktan',
  ]
  const maliyet = unitCostTry ? `Maliyet ${fmtTry(unitCostTry)}` : 'Maliyet yazılmadı'
  const alt = bilgiler.filter(Boolean).join(' · ')
  return (
    <Satir
      {...satir}
      alt={sahip && kind === 'parca' ? `${alt}\n${maliyet}` : alt}
      baslik={voidedAt ? `${label} (iptal)` : label}
      sag={
        voidedAt ? (
          <Metin tur="dipnot">İptal</Metin>
        ) : (
          <Metin sayi>{fmtTry(kalemSatirTutari(kalem))}</Metin>
        )
      }
      testID={`kalem-${id}`}
    />
  )
}

type IptalProps = {
  kalem: ServisKalemi
  iptal: ReturnType<typeof useKalemIptal>
  onPress: () => void
}

function KalemIptali({ kalem: { id, productId, qty }, iptal, onPress }: IptalProps) {
  return (
    <Kart>
      <Metin tur="dipnot">
        Kalem silinmez; toplamdan düşer, iptal olarak görünür. Doğrusu için yeni kalem ekleyin.
      </Metin>
      {productId && (
        <Metin testID="kalem-iptal-stok" tur="dipnot">
          Parça stoktan düşmüştü; iptal edince {qty} adet stoka geri gelir.
        </Metin>
      )}
      <FormHatasi hata={iptal.error} />
      <Dugme
        baslik={iptal.isPending ? 'İptal ediliyor' : 'Kalemi iptal et'}
        mesgul={iptal.isPending}
        onPress={onPress}
        testID={`kalem-iptal-${id}`}
        tur="yikici"
      />
    </Kart>
  )
}

function Toplamlar({ kayit, sahip, son }: Props & { son: boolean }) {
  const { items } = kayit
  const maliyet = parcaMaliyeti(kayit)
  const kar = servisKari(kayit)
  return (
    <>
      <Satir
        baslik={`Toplam (${acikKalemler(items).length} kalem)`}
        sag={
          <Metin sayi testID="kalem-toplam">
            {fmtTry(kalemToplami(items))}
          </Metin>
        }
        son={son && !sahip}
      />
      {sahip && (
        <>
          <Satir
            alt={
              maliyet.bilinmeyen ? `${maliyet.bilinmeyen} parçanın maliyeti yazılmadı` : undefined
            }
            baslik="Parça maliyeti"
            sag={
              <Metin sayi testID="kalem-maliyet">
                {fmtTry(maliyet.toplam)}
              </Metin>
            }
          />
          <Satir
            alt={karNotu(kar, son)}
            baslik="Kâr"
            sag={
              kar && (
                <Metin sayi testID="kalem-kar">
                  {fmtTry(kar.kar)}
                </Metin>
              )
            }
            son={son}
          />
        </>
      )}
    </>
  )
}

function karNotu(kar: ReturnType<typeof servisKari>, kapali: boolean): string {
  if (!kar) return kapali ? 'Son ücret yazılmadı' : 'Son ücret yazılınca hesaplanır'
  return kar.bilinmeyen
    ? `Son ücret − bilinen parça maliyeti; ${kar.bilinmeyen} parçanın maliyeti yok`
    : 'Son ücret − parça maliyeti'
}
