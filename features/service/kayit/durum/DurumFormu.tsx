import { View } from 'react-native'
import { space } from '@/design'
import {
  bugun,
  type DurumHatalari,
  durumFormuDenetle,
  type DurumFormu as Form,
  fmtTry,
  kalacakUcret,
  kalemToplami,
  SERVIS_DURUM_ADI,
  type ServisDurumu,
  servisKapali,
  servisTamirsiz,
  servisTeslimKonusu,
  servisUcretli,
  stoktanTakilanlar,
  ucretOnerisi,
  yeniDurumFormu,
} from '@/domain'
import { useImzaKonusu } from '@/features/documents'
import { useKurluDenetim } from '@/features/market'
import { useKasaYolu } from '@/features/records'
import { eminMi } from '@/platform/soru'
import { cevapsiz } from '@/session'
import {
  Alan,
  Dugme,
  FormHatasi,
  HataSatiri,
  Kart,
  Metin,
  Uyari,
  useAlanSirasi,
  useFormHatalari,
  useKayitliForm,
  useUsteGetir,
} from '@/ui'
import type { AcilanServis } from '../../sorgular'
import { GarantiUcreti } from '../GarantiUcreti'
import { DisServisAlanlari } from './DisServisAlanlari'
import { IMZASIZ, ImzaDustu } from './ImzaDustu'
import { TeslimAlan } from './TeslimAlan'
import { GarantiSecimi, TeslimOdemesi } from './teslimSecimleri'
import type { DurumAkisi } from './useDurumAkisi'

/** The text fields from top to bottom; each status asks for some of them. */
const YAZI_ALANLARI = ['ucret', 'iadeUcreti', 'alanAdi', 'disYer', 'not'] as const
type YaziAlani = (typeof YAZI_ALANLARI)[number]

/** Errors bear the server's names. */
const HATA_ADLARI: Partial<Record<string, string>> = { ucret: 'priceFinalTry', not: 'note' }
const hataAdi = (ad: string) => HATA_ADLARI[ad] ?? ad

type Props = { kayit: AcilanServis; hedef: ServisDurumu; akis: DurumAkisi }

/** Asks what the next status has to know. */
export function DurumFormu({ kayit, hedef, akis }: Props) {
  const { degisim, kaydet } = akis
  const { ic } = kayit
  const { bekleme, denetle } = useKurluDenetim()
  const kasaYolu = useKasaYolu({ enabled: hedef === 'teslim_edildi' })
  const kasa = kasaYolu === 'simdi'
  // A price that nobody has typed follows the bill, which may grow while the form is open.
  const { error } = degisim
  const belirsiz = cevapsiz(error)
  const { form: girilen, degistir: yaz } = useKayitliForm<Form>(yeniDurumFormu(kayit), { error })
  const sartlar = { hedef, kayit, icerik: ic, bugun: bugun() }
  const { tutar: imzaTutar, imzalandi } = useImzaKonusu(girilen.imza, () =>
    servisTeslimKonusu(girilen, sartlar, kayit.items),
  )
  const form = imzaTutar ? girilen : { ...girilen, imza: null }
  const hatalar = useFormHatalari<string>(YAZI_ALANLARI.map(hataAdi), error)
  const sira = useAlanSirasi(YAZI_ALANLARI.length, () => {})
  const teslim = hedef === 'teslim_edildi'
  // The final price isn't what the customer is asked for.
  const sorulan = ucretOnerisi({ ...kayit, priceFinalTry: null }).tutar
  const eksik = [...YAZI_ALANLARI, 'yedekAlindi'].some((ad) => hatalar.hatasi(hataAdi(ad)))

  const kaydetYeri = useUsteGetir(true, akis.kaydeteGidis)

  function degistir(degisen: Partial<Form>) {
    yaz(degisen)
    if (degisen.imza) imzalandi()
    hatalar.degisti(...Object.keys(degisen).map(hataAdi))
  }
  const alan = (ad: YaziAlani) => ({
    ref: sira.alan(YAZI_ALANLARI.indexOf(ad)).ref,
    hata: hatalar.hatasi(hataAdi(ad)),
    onChangeText: (yazilan: string) => degistir({ [ad]: yazilan }),
    value: form[ad],
  })

  async function gonder() {
    const denetim = await denetle((usdTry) => durumFormuDenetle(form, { ...sartlar, kasa, usdTry }))
    if (denetim.ok) {
      const { ok, ...adimlar } = denetim
      hatalar.goster({})
      if (!imzaTutar && !(await eminMi(IMZASIZ))) return
      return kaydet(adimlar)
    }
    const bulunanlar = Object.keys(denetim.hatalar) as (keyof DurumHatalari)[]
    hatalar.goster(Object.fromEntries(bulunanlar.map((ad) => [hataAdi(ad), denetim.hatalar[ad]])))
  }

  return (
    <Kart style={{ gap: space[4] }} testID="durum-formu">
      {servisUcretli(hedef) && (
        <>
          <GarantiUcreti kayit={kayit} testID="durum-garanti-donusu" />
          <Alan
            {...alan('ucret')}
            etiket="Son ücret"
            ipucu={ucretIpucu(kayit, form)}
            keyboardType="decimal-pad"
            testID="durum-ucret"
          />
        </>
      )}
      {teslim && <GarantiSecimi deger={form.garanti} sec={(garanti) => degistir({ garanti })} />}
      {hedef === 'iade' && ic && (
        <Alan
          {...alan('iadeUcreti')}
          etiket="Alınan ücret (isteğe bağlı)"
          ipucu="Boşsa ücretsiz iade edilir. Tutanağa yazılır; kasaya kendiliğinden işlenmez."
          keyboardType="decimal-pad"
          testID="durum-iade-ucreti"
        />
      )}
      {/* Before the signature, with which the customer leaves. */}
      {teslim && kasaYolu !== 'yok' && (
        <TeslimOdemesi
          deger={form.odeme}
          sec={(odeme) => degistir({ odeme })}
          ucret={kalacakUcret(form, kayit)}
          yolu={kasaYolu}
        />
      )}
      {servisKapali(hedef) && (
        <TeslimAlan
          akis={akis}
          adAlani={alan('alanAdi')}
          degistir={degistir}
          form={form}
          hedef={hedef}
          tutulan={girilen.imza}
          yedekCihaz={ic?.yedekCihaz}
          yedekHatasi={hatalar.hatasi('yedekAlindi')}
        />
      )}
      {hedef === 'dis_serviste' && (
        <DisServisAlanlari
          donusGunu={form.donusGunu}
          donusHatasi={hatalar.hatasi('donusGunu')}
          sec={(donusGunu) => degistir({ donusGunu })}
          yerAlani={ic && alan('disYer')}
        />
      )}
      {servisTamirsiz(hedef) && <DonenParcalar kayit={kayit} />}
      <View ref={kaydetYeri} style={{ gap: space[4] }}>
        <Alan
          {...alan('not')}
          etiket="Müşteriye not (isteğe bağlı)"
          ipucu="Müşteri uygulamada görür; kişisel bilgi yazmayın."
          maxLength={200}
          testID="durum-not"
        />
        {!imzaTutar && <ImzaDustu />}
        {akis.donenler.length > 0 && !degisim.isPending && (
          <Uyari
            baslik={belirsiz ? 'Parçalar stoğa döndü' : 'Parçalar stoğa döndü, kayıt açık kaldı'}
            simge="exclamationmark.triangle"
            testID="durum-parcalar-dondu"
            ton="warning"
          >
            {`${akis.donenler.map(({ label }) => label).join(', ')} hesaptan düştü. ${
              belirsiz
                ? 'Kayıt kapanmış olabilir; emin olmak için yeniden kaydedin.'
                : 'İade ya da iptal için yeniden kaydedin; tamir sürecekse parçayı yeniden ekleyin.'
            }`}
          </Uyari>
        )}
        {eksik && <HataSatiri>Eksik ya da hatalı alanları düzeltin.</HataSatiri>}
        <FormHatasi hata={hatalar.formHatasi} />
        <Dugme
          baslik={degisim.isPending ? 'Kaydediliyor' : `${SERVIS_DURUM_ADI[hedef]} olarak kaydet`}
          devreDisi={hedef === 'onay_bekliyor' && !sorulan}
          neden="Önce ücreti yazın: “Parça ve işçilik” bölümüne ekleyin. Müşteri o tutarı onaylar."
          onPress={gonder}
          testID="durum-kaydet"
          yazma={[degisim, bekleme]}
        />
      </View>
    </Kart>
  )
}

/** What the repair has taken from stock goes back there with the phone's return. */
function DonenParcalar({ kayit }: Pick<Props, 'kayit'>) {
  const adlar = stoktanTakilanlar(kayit.items).map(({ label }) => label)
  if (!adlar.length) return null
  return (
    <Metin testID="durum-donen-parcalar" tur="dipnot">
      {`Stoktan takılan ${adlar.length} parça stoğa döner: ${adlar.join(', ')}.`}
    </Metin>
  )
}

function ucretIpucu(kayit: AcilanServis, { ucret }: Form): string {
  if (kayit.priceFinalTry && !ucret.trim()) {
    return `Boş bırakırsanız ${fmtTry(kayit.priceFinalTry)} kalır. Ücretsizse 0 yazın.`
  }
  const { tutar, kalemlerden } = ucretOnerisi(kayit)
  if (kalemlerden) {
    return `Kalem toplamı ${fmtTry(tutar)} önerildi; değiştirebilirsiniz. Müşteri uygulamada görür.`
  }
  // Something may have been sold or left out since the price was fixed.
  const toplam = kalemToplami(kayit.items)
  return Number(toplam) > 0 && toplam !== tutar
    ? `Kalem toplamı şimdi ${fmtTry(toplam)}. Müşteri ücreti uygulamada görür.`
    : 'Müşteri uygulamada görür. Boş bırakılabilir.'
}
