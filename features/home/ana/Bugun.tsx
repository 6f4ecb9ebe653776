import type { ReactNode } from 'react'
import type { SimgeAdi, Ton } from '@/design'
import { type BugunAnahtarlari, type BugunHedefi, type BugunKalemi, bugunOzeti } from '@/domain'
import { useAcikIstekler, useUyanSayilari } from '@/features/devices'
import { useGununIsi } from '@/features/records'
import { type Hedef, useAcikYol, useGit } from '@/shell'
import { SatirGrubu } from '@/ui'

const HEDEFLER: Readonly<Record<BugunHedefi, { hedef: Hedef; simge: SimgeAdi }>> = {
  servis: {
    hedef: { pathname: '/servis', params: { suzgec: 'takvim' } },
    simge: 'wrench.and.screwdriver',
  },
  veresiye: { hedef: { pathname: '/veresiye' }, simge: 'person.text.rectangle' },
  toptanci: { hedef: { pathname: '/toptanci' }, simge: 'building.2' },
  kapora: { hedef: { pathname: '/kapora' }, simge: 'tag' },
  sabit: { hedef: { pathname: '/kasa/sabit' }, simge: 'clock' },
  istek: { hedef: { pathname: '/istek' }, simge: 'magnifyingglass' },
}

const TONLAR: Readonly<Record<BugunKalemi['ton'], Ton>> = {
  danger: 'red',
  warning: 'orange',
  accent: 'blue',
}

type Props = {
  baslik?: string
  /** Shown when nothing is due. */
  bos?: ReactNode
}

/** The shop's late and due work. */
export function Bugun({ baslik = 'Bugün', bos }: Props) {
  const git = useGit()
  const { data, isSuccess } = useGununIsi()
  const kalemler = bugunOzeti(data, useAnahtarlar())
  if (!kalemler.length) return isSuccess ? bos : null
  return (
    <SatirGrubu
      baslik={baslik}
      satirlar={kalemler.map(({ id, baslik, alt, ton, hedef }) => ({
        alt,
        baslik,
        onPress: () => git(HEDEFLER[hedef].hedef),
        simge: HEDEFLER[hedef].simge,
        testID: `bugun-${id}`,
        ton: TONLAR[ton],
      }))}
    />
  )
}

/** A row is only for who may open its screen. */
function useAnahtarlar(): BugunAnahtarlari {
  const acikYol = useAcikYol()
  const { istekler } = useAcikIstekler()
  const { size: istekEslesen } = useUyanSayilari(istekler)
  return {
    istekEslesen,
    servis: acikYol('/servis'),
    veresiye: acikYol('/veresiye'),
    toptanci: acikYol('/toptanci'),
    kapora: acikYol('/kapora'),
    sabit: acikYol('/kasa/sabit'),
  }
}
