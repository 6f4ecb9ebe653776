import type { ReactNode } from 'react'
import { View } from 'react-native'
import { type SimgeAdi, space } from '@/design'
import { ANA_IS_ACIKLAMASI, type IsTipi, OPERATOR_ADI, OPERATORLER } from '@/domain'
import { Dugme, Grup, Metin, Satir, Yukleniyor } from '@/ui'
import { useIsTipleri } from './useIsTipleri'

// What a shop does, as its registration and its profile ask for it. The caller keeps the choice.

type Ortak = { kilitli?: boolean; hata?: string; baslik?: string }

const SIMGELER: Record<string, SimgeAdi> = {
  ikinci_el: 'iphone',
  tamirci: 'wrench.and.screwdriver',
  operator_bayi: 'simcard',
  aksesuar: 'shippingbox',
}

type AnaIsProps = Ortak & { deger?: string | null; degistir: (id: string) => void }

/** A single choice: it can be changed, but not taken back. */
export function AnaIsSecici({ deger, degistir, kilitli, hata, baslik = 'Ana işiniz' }: AnaIsProps) {
  return (
    <IsTipleri baslik={baslik}>
      {(tipler) => (
        <Grup
          baslik={baslik}
          hata={hata}
          not="En çok yaptığınız iş. Ana sayfanın solundaki tuş buna göre gelir; sonra Ayarlar’dan değişir."
        >
          {tipler.map(({ id, title }, sira) => (
            <Satir
              alt={ANA_IS_ACIKLAMASI[id]}
              baslik={title}
              key={id}
              onPress={kilitli ? undefined : () => id !== deger && degistir(id)}
              secili={id === deger}
              simge={SIMGELER[id] ?? 'building.2'}
              son={sira === tipler.length - 1}
              testID={`ana-is-${id}`}
            />
          ))}
        </Grup>
      )}
    </IsTipleri>
  )
}

type Cokluk = Ortak & { deger: readonly string[]; degistir: (secilenler: string[]) => void }

type IsProps = Cokluk & {
  /** Left out: the main activity has its own picker. */
  haric?: string | null
}

export function IsSecici({ baslik = 'Yaptığınız işler', haric, ...secim }: IsProps) {
  return (
    <IsTipleri baslik={baslik}>
      {(tipler) => (
        <CokluSecim
          {...secim}
          baslik={baslik}
          not="Size uygun modülleri önermek için. Sonra Ayarlar'dan değişir."
          onEk="is"
          secenekler={tipler.filter(({ id }) => id !== haric)}
        />
      )}
    </IsTipleri>
  )
}

type OperatorProps = Omit<Cokluk, 'deger' | 'baslik'> & { operators: readonly string[] }

export function OperatorSecici({ operators, ...secim }: OperatorProps) {
  return (
    <CokluSecim
      {...secim}
      baslik="Operatörler"
      deger={operators}
      not="Bayisi olduğunuz operatörleri seçin (birden çok olabilir)."
      onEk="operator"
      secenekler={OPERATORLER.map((id) => ({ id, title: OPERATOR_ADI[id] }))}
    />
  )
}

type CokluSecimProps = Cokluk & {
  baslik: string
  not: string
  secenekler: readonly IsTipi[]
  /** Begins the test identifiers of the rows. */
  onEk: string
}

function CokluSecim({
  baslik,
  not,
  hata,
  secenekler,
  deger,
  degistir,
  kilitli,
  onEk,
}: CokluSecimProps) {
  if (!secenekler.length) return null
  return (
    <Grup baslik={baslik} hata={hata} not={not}>
      {secenekler.map(({ id, title }, sira) => {
        const secili = deger.includes(id)
        const cevir = () =>
          degistir(secili ? deger.filter((diger) => diger !== id) : [...deger, id])
        return (
          <Satir
            baslik={title}
            key={id}
            onPress={kilitli ? undefined : cevir}
            secili={secili}
            son={sira === secenekler.length - 1}
            testID={`${onEk}-${id}`}
          />
        )
      })}
    </Grup>
  )
}

type IsTipleriProps = { baslik: string; children: (tipler: IsTipi[]) => ReactNode }

function IsTipleri({ baslik, children }: IsTipleriProps) {
  const { data, error, refetch } = useIsTipleri()
  if (data) return children(data.types)
  return (
    <Grup baslik={baslik}>
      {error ? (
        <View style={{ alignItems: 'flex-start', paddingTop: space[3] }}>
          <Metin style={{ paddingHorizontal: space[4] }} tur="dipnot">
            İş listesi alınamadı.
          </Metin>
          <Dugme baslik="Yeniden dene" onPress={refetch} tur="sade" />
        </View>
      ) : (
        <Yukleniyor />
      )}
    </Grup>
  )
}
