import { type FunctionComponent, memo, useDeferredValue } from 'react'
import { View } from 'react-native'
import {
  type CihazFormu,
  cihazUygula,
  DEVICE_KIND_LABEL,
  DEVICE_KINDS,
  hafizaGb,
  type ImeiLookup,
  MANUAL_REGISTRATION_LABEL,
  MANUAL_REGISTRATIONS,
  modelUymaz,
  pilSagligi,
  REPLACED_PART_LABEL,
  REPLACED_PARTS,
  tacKodu,
  WARRANTY_LABEL,
  type WarrantyType,
} from '@/domain'
import { Ikili, KalanGarantiSecici, KozmetikAlanlari } from '@/features/pricing'
import {
  Alan,
  Grup,
  Kart,
  Metin,
  Onay,
  SatirGrubu,
  useAlanSirasi,
  useHataYeri,
  YanYana,
} from '@/ui'
import type { AdimProps } from './adim'
import { KatalogSecimi } from './KatalogSecimi'

type Props = AdimProps & {
  /** Which phone the IMEI belongs to, as far as its lookup tells. */
  tac: ImeiLookup['tac']
}

/** The phone as it lies on the counter. Its price follows from what is said here. */
export function CihazAdimi({ t, set, tac }: Props) {
  const { cihaz } = t
  const kullanilmis = cihaz.turu === 'used'
  const adli = Boolean(cihaz.katalog || cihaz.marka || cihaz.model)
  // Drawing the rest takes a while, in which the step is already there.
  const devami = useDeferredValue(true, false)
  const yaz: BolumProps['yaz'] = (degisen) =>
    set(({ cihaz, ...eski }) => ({
      ...eski,
      cihaz: cihazUygula(cihaz, typeof degisen === 'function' ? degisen(cihaz) : degisen),
    }))

  const yazilanlar = YAZILANLAR.filter((ad) =>
    ad === 'pil' ? kullanilmis : ad === 'renk' || !cihaz.katalog,
  )
  const sira = useAlanSirasi(yazilanlar.length, () => {})
  const eksikler: Partial<Record<(typeof YAZILANLAR)[number], boolean>> = {
    marka: !adli,
    hafiza: hafizaGb(cihaz.hafiza) === 'hata',
    pil: pilSagligi(cihaz) === 'hata',
  }
  const alan = (ad: (typeof YAZILANLAR)[number]) => ({
    ...sira.alan(yazilanlar.indexOf(ad)),
    eksik: eksikler[ad],
    onChangeText: (yazilan: string) => yaz({ [ad]: yazilan }),
    testID: `cihaz-${ad}`,
    value: cihaz[ad],
  })

  return (
    <>
      <Model
        cihaz={cihaz}
        imeiTac={t.imei && tacKodu(t.imei)}
        tac={tac}
        uymaz={modelUymaz(t)}
        yaz={yaz}
      />
      {!cihaz.katalog && (
        <Kart>
          <YanYana>
            <Alan {...alan('marka')} autoCapitalize="words" etiket="Marka" maxLength={40} />
            <Alan {...alan('model')} autoCorrect={false} etiket="Model" maxLength={80} />
          </YanYana>
          <Alan
            {...alan('hafiza')}
            etiket="Hafıza (GB)"
            keyboardType="number-pad"
            maxLength={6}
            placeholder="128"
          />
        </Kart>
      )}
      <TurVeKayit cihaz={cihaz} edevletten={Boolean(t.imei?.edevlet)} yaz={yaz} />
      <Kart>
        <Alan {...alan('renk')} autoCapitalize="words" etiket="Renk" maxLength={30} />
        {kullanilmis && (
          <Alan {...alan('pil')} etiket="Pil sağlığı (%)" keyboardType="number-pad" maxLength={3} />
        )}
        {kullanilmis && Number.parseInt(cihaz.pil, 10) < DUSUK_PIL && (
          <Metin testID="pil-uyari" tur="dipnot">
            Pil %80'in altında: fiyat belirgin düşer.
          </Metin>
        )}
      </Kart>
      {devami && (
        <>
          {kullanilmis && <Kozmetik cihaz={cihaz} istenir={t.tur === 'purchase'} yaz={yaz} />}
          <Garanti cihaz={cihaz} yaz={yaz} />
          {kullanilmis && <Durum cihaz={cihaz} yaz={yaz} />}
          <Kart>
            <Alan
              etiket="Not (isteğe bağlı)"
              maxLength={200}
              multiline
              onChangeText={(not) => yaz({ not })}
              style={{ minHeight: 96 }}
              testID="cihaz-not"
              value={cihaz.not}
            />
          </Kart>
        </>
      )}
    </>
  )
}

// In the order in which they are typed.
const YAZILANLAR = ['marka', 'model', 'hafiza', 'renk', 'pil'] as const

const DUSUK_PIL = 80

type Degisim = Partial<CihazFormu>
type BolumProps = {
  cihaz: CihazFormu
  /** What follows from the form itself is given as a function: two taps may follow each other at once. */
  yaz: (degisen: Degisim | ((cihaz: CihazFormu) => Degisim)) => void
}

/** All that a part shows which holds none of the text fields. */
function yazilanlarsiz({ cihaz, yaz: _, ...digerleri }: BolumProps): string {
  const { marka, model, hafiza, renk, pil, not, ...secilenler } = cihaz
  return JSON.stringify([secilenler, digerleri])
}

/** Drawing the many buttons of such a part for each key press would hold up the next one. */
const yazisiz = <Props extends BolumProps>(Bolum: FunctionComponent<Props>) =>
  memo(Bolum, (once, simdi) => yazilanlarsiz(once) === yazilanlarsiz(simdi))

type ModelProps = BolumProps & Pick<Props, 'tac'> & { imeiTac: string | null; uymaz: boolean }

const Model = yazisiz(({ cihaz, yaz, imeiTac, ...digerleri }: ModelProps) => (
  <KatalogSecimi
    {...digerleri}
    katalog={cihaz.katalog}
    sec={(katalog) => yaz({ katalog, modelTac: katalog && imeiTac })}
  />
))

type KayitProps = BolumProps & {
  /** The state's register has told already. */
  edevletten: boolean
}

const TurVeKayit = yazisiz(({ cihaz, yaz, edevletten }: KayitProps) => (
  <>
    <SatirGrubu
      baslik="Cihaz türü"
      not={
        cihaz.turu === 'used'
          ? undefined
          : 'Sıfır cihazda fiyat, Türkiye sıfır fiyatından hesaplanır; pil, kozmetik ve parça sorulmaz.'
      }
      satirlar={DEVICE_KINDS.map((turu) => ({
        baslik: DEVICE_KIND_LABEL[turu],
        onPress: () => yaz({ turu }),
        secili: turu === cihaz.turu,
        testID: `tur-${turu}`,
      }))}
    />
    {edevletten ? (
      <Metin testID="kayit-edevlet" tur="dipnot">
        Kayıt durumu e-Devlet sonucundan alındı; fiyat önerisi buna göre hesaplanır.
      </Metin>
    ) : (
      <SatirGrubu
        baslik="Kayıt durumu"
        not="e-Devlet sonucu girilmediyse buradan seçin. Yurt dışı kayıtsız cihaz fiyatı belirgin düşürür."
        satirlar={MANUAL_REGISTRATIONS.map((kayit) => ({
          baslik: MANUAL_REGISTRATION_LABEL[kayit],
          onPress: () => yaz({ kayit: kayit === cihaz.kayit ? null : kayit }),
          secili: kayit === cihaz.kayit,
          testID: `kayit-${kayit}`,
        }))}
      />
    )}
  </>
))

const Kozmetik = yazisiz(({ cihaz, yaz, istenir }: BolumProps & { istenir: boolean }) => {
  const yer = useHataYeri({ eksik: istenir && !cihaz.kozmetik })
  return (
    <View ref={yer}>
      <Grup baslik={istenir ? 'Kozmetik durum' : 'Kozmetik durum (isteğe bağlı)'}>
        <KozmetikAlanlari cihaz={cihaz} yaz={yaz} />
      </Grup>
    </View>
  )
})

const GARANTILER = Object.keys(WARRANTY_LABEL) as WarrantyType[]

const Garanti = yazisiz(({ cihaz: { turu, garantiTur, garantiAy }, yaz }: BolumProps) => {
  return (
    <>
      <SatirGrubu
        baslik="Garanti"
        not={
          turu === 'used' ? undefined : 'Sıfır cihaz 24 ay garantiyle gelir; farklıysa değiştirin.'
        }
        satirlar={GARANTILER.map((garanti) => ({
          baslik: WARRANTY_LABEL[garanti],
          onPress: () => yaz({ garantiTur: garanti }),
          secili: garanti === garantiTur,
          testID: `garanti-${garanti}`,
        }))}
      />
      {garantiTur !== 'none' && garantiTur !== 'unknown' && (
        <Kart>
          <KalanGarantiSecici
            deger={garantiAy}
            degistir={(ay) => yaz({ garantiAy: ay })}
            testID="garanti-ay"
          />
        </Kart>
      )}
    </>
  )
})

const Durum = yazisiz(({ cihaz, yaz }: BolumProps) => {
  return (
    <>
      <Grup baslik="Durum">
        <Ikili baslik="Kutu" deger={cihaz.kutu} degistir={(kutu) => yaz({ kutu })} testID="kutu" />
        <Ikili
          baslik="Fatura"
          deger={cihaz.fatura}
          degistir={(fatura) => yaz({ fatura })}
          testID="fatura"
        />
        <Ikili
          {...CALISMA}
          baslik="Face ID / parmak izi"
          deger={cihaz.faceid}
          degistir={(faceid) => yaz({ faceid })}
          testID="faceid"
        />
        <Ikili
          {...CALISMA}
          baslik="Kamera"
          deger={cihaz.kamera}
          degistir={(kamera) => yaz({ kamera })}
          son
          testID="kamera"
        />
      </Grup>
      <Grup baslik="Değişen parça">
        {REPLACED_PARTS.map((parca) => (
          <Onay
            degistir={(degismis) =>
              yaz(({ parcalar }) => {
                const digerleri = parcalar.filter((diger) => diger !== parca)
                return { parcalar: degismis ? [...digerleri, parca] : digerleri }
              })
            }
            etiket={REPLACED_PART_LABEL[parca]}
            key={parca}
            secili={cihaz.parcalar.includes(parca)}
            testID={`parca-${parca}`}
          />
        ))}
      </Grup>
    </>
  )
})

const CALISMA = { evet: 'Çalışıyor', hayir: 'Bozuk' }
