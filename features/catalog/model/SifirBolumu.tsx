import {
  disFiyatBaglantilari,
  fiyatVar,
  hafizaEtiketi,
  type MisafirModel,
  type ModelOzellik,
  type SifirSatiri,
} from '@/domain'
import type { useMisafirSifir } from '@/features/market'
import { Bekleme, Kart, Metin, SatirGrubu, Simge, useBuyukYazi } from '@/ui'
import { SifirDipnotu } from '../SifirDipnotu'
import { tarayicidaAcan } from '../tarayicidaAcan'
import { SifirTeklifleri } from './SifirTeklifleri'
import { YurtDisiKarti } from './YurtDisiKarti'

interface Props {
  telefon: MisafirModel
  fiyatlar: ReturnType<typeof useMisafirSifir>
  /** The new prices of all the model's storages. */
  satirlar: readonly SifirSatiri[]
  ozellik: ModelOzellik | undefined
}

/** What the phone costs new, and where. */
export function SifirBolumu({ telefon, fiyatlar, satirlar, ozellik }: Props) {
  const satir = satirlar.find(({ storageGb }) => storageGb === telefon.storageGb)
  return (
    <>
      {!fiyatlar.data ? (
        <Bekleme okumalar={[fiyatlar]} />
      ) : satir && fiyatVar(satir) ? (
        <SifirTeklifleri satir={satir} satirlar={satirlar} />
      ) : ozellik?.abroad ? (
        <YurtDisiKarti ek={ozellik} />
      ) : (
        <Kart testID="model-sifir-yok">
          <Metin tur="ikincil">
            {`${hafizaEtiketi(telefon.storageGb)} için güncel sıfır fiyatı görülmedi. Aşağıdaki sitelerde anlık fiyata bakabilirsiniz.`}
          </Metin>
        </Kart>
      )}
      <DisFiyatlar telefon={telefon} />
      <SifirDipnotu />
    </>
  )
}

function DisFiyatlar({ telefon: { brand, model, storageGb } }: { telefon: MisafirModel }) {
  const buyukYazi = useBuyukYazi()
  return (
    <SatirGrubu
      baslik="Anlık fiyatı başka sitede gör"
      satirlar={disFiyatBaglantilari(brand, model, storageGb).map(({ site, ad, url }) => ({
        baslik: ad,
        onPress: tarayicidaAcan(url),
        // In large text the icon would get a line of its own under the title.
        sag: !buyukYazi && <Simge ad="arrow.up.right.square" boyut={15} />,
        testID: `sifir-dis-${site}`,
      }))}
    />
  )
}
