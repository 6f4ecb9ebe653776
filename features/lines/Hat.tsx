import { useLocalSearchParams } from 'expo-router'
import { useCallback, useMemo, useState } from 'react'
import { fmtSaat, type HatKatalogu, hatRaporDosyaAdi, hatRaporHtml, hatRaporXlsx } from '@/domain'
import { RaporPaylas } from '@/features/records'
import { useIsletme } from '@/session'
import { useGit } from '@/shell'
import {
  AySecici,
  Bekleme,
  Bos,
  Dugme,
  ListeSayfasi,
  SatirGrubu,
  Uyari,
  useAyParametresi,
  useUzadi,
} from '@/ui'
import { AyToplamlari, Dagilimlar, Kesintiler } from './HatAyOzeti'
import { HatSatisSatiri } from './HatSatisSatiri'
import { HedefKartlari } from './HedefKartlari'
import type { AcilanHatSatisi } from './musteriler'
import { hatDizini, satilanAdi } from './satis'
import { type AcilanHatAyi, useHatAyi, useHatHedef, useHatKatalog } from './sorgular'

/** A month of SIM lines: the owner finds everybody's, others their own. */
export function Hat() {
  const git = useGit()
  const [ay, setAy] = useState(useAyParametresi())
  const katalog = useHatKatalog()
  const hatAyi = useHatAyi(ay)
  const hedefler = useHedefler(ay)
  const satisAc = useCallback(
    (id: string) => git({ pathname: '/hat/satis', params: { id, ay } }),
    [git, ay],
  )

  const okumalar = [katalog, hatAyi]
  const gorunen = katalog.data && !hedefler.bekleniyor ? hatAyi.data : undefined
  const satislar = gorunen?.sales ?? SATIS_YOK
  const tamAy = gorunen?.surer ? undefined : gorunen
  const adlar = katalog.data ?? AD_YOK
  const bul = useMemo(() => hatDizini(satislar, adlar), [satislar, adlar])
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      arama={
        satislar.length
          ? {
              bul,
              placeholder: 'Operatör, işlem, numara, ad',
              testID: 'hat-ara',
            }
          : undefined
      }
      baslik={(adet) => `${tamAy ? adet : '…'} satış`}
      bos={tamAy && (satislar.length ? <EslesenYok /> : <SatisYok />)}
      kayitlar={satislar}
      okumalar={[...okumalar, hedefler.okuma]}
      satir={(satis, sira, son) => (
        <HatSatisSatiri
          ac={satisAc}
          baslik={satilanAdi(adlar, satis)}
          sahip={adlar.owner}
          satis={satis}
          son={son}
          testID={`hat-satis-${sira}`}
        />
      )}
    >
      <Kaydedilen katalog={adlar} satislar={satislar} />
      {katalog.data && (
        <>
          <Yollar ay={ay} sahip={katalog.data.owner} />
          {/* It stays whatever the month holds, so that one that can't be read can be left again. */}
          <AySecici ay={ay} setAy={setAy} />
        </>
      )}
      {katalog.data && gorunen ? (
        <AyIcerigi ay={ay} hatAyi={gorunen} hedefler={hedefler.okuma.data} katalog={katalog.data} />
      ) : (
        <Bekleme okumalar={okumalar} />
      )}
    </ListeSayfasi>
  )
}

type KaydedilenProps = { satislar: readonly AcilanHatSatisi[]; katalog: HatKatalogu }

/** The sale that has just been entered stands far below, or in another month. */
function Kaydedilen({ satislar, katalog }: KaydedilenProps) {
  const { kaydedilen } = useLocalSearchParams<{ kaydedilen?: string }>()
  if (!kaydedilen) return null
  const satis = satislar.find(({ id }) => id === kaydedilen)
  return (
    <Uyari baslik="Satış kaydedildi" simge="checkmark.seal" testID="hat-kaydedildi" ton="success">
      {satis && `${satilanAdi(katalog, satis)} · ${fmtSaat(satis.soldAt)}`}
    </Uyari>
  )
}

const SATIS_YOK: readonly AcilanHatSatisi[] = []
const AD_YOK: HatKatalogu = { operators: [], kinds: [], recent: [], owner: false }

const EN_COK_BEKLEME_MS = 1500

/**
 * Targets stand above the sales: coming in late, they would push the rows from under the finger, so the page
 * waits a moment for them. Without them it is whole as well.
 */
function useHedefler(ay: string) {
  const hedefler = useHatHedef(ay)
  const yeterinceBeklendi = useUzadi(hedefler.isLoading, EN_COK_BEKLEME_MS)
  return {
    okuma: { ...hedefler, data: hedefler.data ?? null },
    bekleniyor: hedefler.isLoading && !yeterinceBeklendi,
  }
}

function Yollar({ ay, sahip }: { ay: string; sahip: boolean }) {
  const git = useGit()
  const params = { ay }
  return (
    <>
      <Dugme
        baslik="Yeni hat satışı"
        onPress={() => git('/hat/yeni')}
        simge="plus"
        testID="hat-yeni"
      />
      <SatirGrubu
        satirlar={[
          sahip && {
            baslik: 'Prim tablosu',
            alt: 'Operatör ve işlem başına prim, personel payı',
            simge: 'tablecells',
            onPress: () => git({ pathname: '/hat/tablo', params }),
            testID: 'hat-tablo',
          },
          sahip && {
            baslik: 'Hedefler',
            alt: 'Dükkân ve personel için aylık hedef',
            simge: 'flag',
            onPress: () => git({ pathname: '/hat/hedef', params }),
            testID: 'hat-hedef-git',
          },
          {
            baslik: sahip ? 'Mutabakat' : 'Ödemelerim',
            alt: sahip ? 'Operatörün yatırdığı, personele ödenen' : 'Hak ettiğiniz pay ve ödemeler',
            simge: 'turkishlirasign.circle',
            onPress: () => git({ pathname: '/hat/mutabakat', params }),
            testID: 'hat-mutabakat-git',
          },
        ]}
      />
    </>
  )
}

interface IcerikProps {
  ay: string
  katalog: HatKatalogu
  hatAyi: AcilanHatAyi
  hedefler: ReturnType<typeof useHatHedef>['data'] | null
}

/** Everything about a month except its sales. */
function AyIcerigi({ ay, katalog, hatAyi, hedefler }: IcerikProps) {
  const ozet = hatAyi.summary
  return (
    <>
      <AyToplamlari katalog={katalog} ozet={ozet} />
      <Kesintiler ay={ay} katalog={katalog} ozet={ozet} />
      {hedefler && hedefler.targets.length > 0 && (
        <HedefKartlari ay={ay} katalog={katalog} veri={hedefler} />
      )}
      <Dagilimlar katalog={katalog} ozet={ozet} />
      <AyRaporu ay={ay} hatAyi={hatAyi} katalog={katalog} />
    </>
  )
}

function AyRaporu({ ay, katalog, hatAyi }: Omit<IcerikProps, 'hedefler'>) {
  const { name: dukkan } = useIsletme()
  const girdi = () => ({
    ay,
    dukkan,
    sahip: katalog.owner,
    operatorler: katalog.operators,
    turler: katalog.kinds,
    ozet: hatAyi.summary,
    satislar: hatAyi.sales,
  })
  return (
    <RaporPaylas
      baslik="Ay raporu"
      dosyaAdi={(uzanti) => hatRaporDosyaAdi(ay, uzanti)}
      hazir={!hatAyi.surer}
      html={() => hatRaporHtml(girdi())}
      not="Bu telefonda hazırlanır; müşteri numarası ve adı girmez."
      onEk="hat"
      xlsx={() => hatRaporXlsx(girdi())}
    />
  )
}

function EslesenYok() {
  return (
    <Bos baslik="Eşleşen satış yok" simge="questionmark.circle">
      Aramayı değiştirin.
    </Bos>
  )
}

function SatisYok() {
  return (
    <Bos baslik="Bu ay satış yok" simge="simcard" testID="hat-bos">
      Hat ya da fatura sattığınızda "Yeni satış"la kaydedin; prim tablosundaki tutar satışa yazılır.
    </Bos>
  )
}
