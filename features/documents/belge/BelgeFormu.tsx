import { type BelgeAdimi, DOC_KIND_LABEL } from '@/domain'
import { ImeiAlani, parcaYaz, SatisUyarilari, SecimAdimi, useEldekiKaydi } from '../adimlar'
import { type FormProps, KagitSihirbazi, KesimSayfasi, useKagitFormu } from '../kesim'
import { BeyanVeImza, TaslakAdimi, useBelgeOnerisi } from '../sihirbaz'
import { Bitti } from './Bitti'
import { type BelgeFormu, belgeTuru, type KesilenBelge } from './belgeTuru'
import { Ozet } from './Ozet'

const ALIM = belgeTuru('purchase')
const SATIS = belgeTuru('sale')

export const BelgeAlim = () => (
  <KagitSihirbazi tur={ALIM}>{(props) => <Belge {...props} tur={ALIM} />}</KagitSihirbazi>
)

export const BelgeSatis = () => (
  <KagitSihirbazi tur={SATIS}>{(props) => <Belge {...props} tur={SATIS} />}</KagitSihirbazi>
)

type Props = FormProps<BelgeFormu, BelgeAdimi, KesilenBelge> & { tur: typeof ALIM }

function Belge({ tur, yeni, ...props }: Props) {
  const formu = useKagitFormu(tur, props)
  const { akis, form, kesim, eksik, yasal, personel } = formu
  const { baslangic, bilgi } = props
  const { adim } = akis
  const taslak = { set: parcaYaz(formu.yaz, 'taslak'), t: form.taslak }
  const { t } = taslak
  const fiyatli = !kesim.kesilen && (adim === 'fiyat' || adim === 'imza')
  const oneri = useBelgeOnerisi(t, fiyatli, taslak.set)
  const eldekiId = useEldekiKaydi(t)
  if (kesim.kesilen) {
    return <Bitti belge={kesim.kesilen} tur={t.tur} yeni={yeni} yerine={formu.yerine?.id} />
  }

  const kisiTamam = !eksik('kisi') && !eksik('aydinlatma')
  return (
    <KesimSayfasi
      akis={akis}
      formu={formu}
      ileriBasligi={adim === 'fatura' && !t.fatura ? 'Faturasız devam' : undefined}
      ust={DOC_KIND_LABEL[t.tur]}
      uyari={adim === (t.stok ? 'secim' : 'imei') && <SatisUyarilari cihazId={eldekiId} t={t} />}
    >
      {adim === 'secim' ? (
        <SecimAdimi {...taslak} okundu={() => akis.git(kisiTamam ? 'imei' : 'kisi')} />
      ) : adim === 'imza' ? (
        <>
          <Ozet t={t} />
          <SatisUyarilari cihazId={eldekiId} t={t} />
          <BeyanVeImza {...taslak} {...yasal} personel={personel} />
        </>
      ) : (
        adim !== 'imei' && (
          <TaslakAdimi
            {...taslak}
            {...yasal}
            adim={adim}
            arandi={akis.arandi}
            bilgi={bilgi}
            ileri={() => akis.ilerle(formu.kes)}
            oneri={oneri}
          />
        )
      )}
      {/* It goes on working on every step. */}
      <ImeiAlani
        {...taslak}
        arandi={adim === 'imei' ? akis.arandi : 0}
        bekledi={baslangic.kayit?.listede}
        devralinan={baslangic.devralinan}
        gorunur={adim === 'imei'}
        sayac={formu.sorguSayaci}
      />
    </KesimSayfasi>
  )
}
