import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import { anaIsTusu, markaModel, suAn, validateImei } from '@/domain'
import { ImeiCheck } from '@/features/checks'
import { useIsletme, useIsletmeBaglami } from '@/session'
import { useAcikYol, useGit } from '@/shell'
import { Bos, Dugme, SatirGrubu, Sayfa } from '@/ui'
import { CihazFiyati } from './CihazFiyati'
import { CIHAZ_ISLERI, type CihazKontrolu, useIsAc } from './cihazIsleri'
import { DukkanGecmisi } from './DukkanGecmisi'

/** One phone, reached by its IMEI: its check, what the shop knows of it, and the jobs that may follow. */
export function OkutCihaz() {
  const router = useRouter()
  const params = useLocalSearchParams<{ imei?: string; imei2?: string }>()
  const okunan = validateImei(params.imei ?? '')
  const ikinci = validateImei(params.imei2 ?? '')
  if (okunan.ok) {
    const imei2 = ikinci.ok ? ikinci.imei : null
    return <Cihaz imei={okunan.imei} imei2={imei2} key={okunan.imei} />
  }
  return (
    <Sayfa>
      <Bos
        baslik="IMEI okunamadı"
        eylem={<Dugme baslik="Yeniden okut" onPress={router.back} testID="cihaz-yeniden" />}
        simge="barcode.viewfinder"
        testID="cihaz-gecersiz"
      >
        Barkodu yeniden okutun ya da 15 haneyi elle yazın.
      </Bos>
    </Sayfa>
  )
}

function Cihaz({ imei, imei2 }: { imei: string; imei2: string | null }) {
  const git = useGit()
  const acikYol = useAcikYol()
  const { id: shopId, mainActivity } = useIsletme()
  const { ui } = useIsletmeBaglami()
  const [kontrol, setKontrol] = useState<CihazKontrolu>()
  const acma = useIsAc({ imei1: imei, imei2 }, kontrol)

  const isler = CIHAZ_ISLERI.filter((is) => acikYol(is.yol))
  const tus = anaIsTusu(mainActivity, ui?.modules.map(({ id }) => id) ?? [])
  const ana = isler.find(({ id }) => id === (tus === 'servis' ? 'servis' : 'alim')) ?? isler[0]
  const tac = kontrol?.sonuc.lookup.tac
  const ara = tac?.brand && tac.model ? markaModel(tac) : undefined
  return (
    <Sayfa
      sorgu
      alt={
        ana && (
          <Dugme
            baslik={ana.baslik}
            mesgul={acma.isPending}
            onPress={() => acma.mutate(ana)}
            simge={ana.simge}
            testID="cihaz-ana"
          />
        )
      }
    >
      <ImeiCheck
        baglam="manual"
        degisti={(sonuc) =>
          setKontrol((onceki) => {
            if (!sonuc) return undefined
            // A later answer of the register doesn't make the lookup any younger.
            const ayni = onceki?.sonuc.lookup.lookupId === sonuc.lookup.lookupId
            return { sonuc, zaman: ayni && onceki ? onceki.zaman : suAn() }
          })
        }
        hemenSorgula
        onEk="okut-"
        sabit={{ imei1: imei, imei2: null }}
        shopId={shopId}
      />
      <DukkanGecmisi imei1={imei} imei2={imei2} />
      {tac && ara && acikYol('/fiyat') && <CihazFiyati tac={tac} />}
      <SatirGrubu
        baslik="Bu cihazla"
        satirlar={[
          ...isler
            .filter((is) => is !== ana)
            .map((is) => ({
              alt: is.alt,
              baslik: is.baslik,
              devreDisi: acma.isPending,
              onPress: () => acma.mutate(is),
              simge: is.simge,
              testID: `cihaz-${is.id}`,
              ton: is.ton,
            })),
          acikYol('/fiyat') && {
            alt: ara
              ? `${ara}: durumuna göre alış ve satış`
              : 'Model seçip alış ve satış aralığını görün',
            baslik: 'Fiyatına bak',
            onPress: () => git({ pathname: '/fiyat', params: { ara } }),
            simge: 'turkishlirasign.circle',
            testID: 'cihaz-fiyat',
            ton: 'red',
          },
        ]}
      />
    </Sayfa>
  )
}
