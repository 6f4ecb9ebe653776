import { fmtAn } from '@/domain'
import {
  type BekleyenFormu,
  type BekleyenOzet,
  bekleyenAnahtari,
  bekleyenSil,
  useBekleyenler,
} from '@/features/records'
import { eminMi } from '@/platform/soru'
import { useIsletme, useOturum } from '@/session'
import { useGit } from '@/shell'
import { Grup, hataMetni, Satir, useYazma } from '@/ui'
import { useBekleyenServisGonderici } from './useBekleyenServisGonderici'

/** What waits on this phone to be sent. Repairs go by themselves while this is on the screen. */
export function BekleyenKayitlar({ yalniz }: { yalniz?: BekleyenOzet['tur'] }) {
  const redler = useBekleyenServisGonderici()
  const { data = [] } = useBekleyenler()
  const bekleyenler = data.filter(({ tur }) => !yalniz || tur === yalniz)
  const sil = useSil()
  if (!bekleyenler.length) return null
  return (
    <Grup
      baslik="Gönderilmeyi bekleyen"
      not={
        bekleyenler.some(({ donem }) => donem)
          ? 'Bu telefonda şifreli duruyor, bir hafta içinde gönderilmezse silinir.'
          : 'İnternet yokken kaydedildi; bu telefonda şifreli duruyor, bir hafta içinde gönderilmezse silinir.'
      }
    >
      {bekleyenler.map((ozet, sira) => {
        const son = sira === bekleyenler.length - 1
        return ozet.tur === 'servis' ? (
          <ServisSatiri red={redler[ozet.id]} key={ozet.id} ozet={ozet} sil={sil} son={son} />
        ) : (
          <BelgeSatiri key={ozet.id} ozet={ozet} son={son} />
        )
      })}
    </Grup>
  )
}

type SatirProps = { ozet: BekleyenOzet; son: boolean }

type ServisProps = SatirProps & {
  /** Why the server refuses it. */
  red: unknown
  sil: (id: string) => void
}

function ServisSatiri({ ozet: { id, etiket, zaman }, red, sil, son }: ServisProps) {
  return (
    <Satir
      alt={red ? hataMetni(red) : `${fmtAn(zaman)} · bağlantı gelince gönderilecek`}
      baslik={`Servis · ${etiket}`}
      onPress={() => sil(id)}
      simge="tray.and.arrow.up"
      son={son}
      testID="bekleyen-servis"
      yikici={Boolean(red)}
    />
  )
}

const FORMLAR = {
  purchase: { ad: 'Alım belgesi', pathname: '/belge/alim' },
  sale: { ad: 'Satış belgesi', pathname: '/belge/satis' },
  swap: { ad: 'Takas', pathname: '/belge/takas' },
  batch_purchase: { ad: 'Toplu alım', pathname: '/belge/toplu-alim' },
  batch_sale: { ad: 'Toplu satış', pathname: '/belge/toplu-satis' },
} as const satisfies Record<BekleyenFormu, { ad: string; pathname: string }>

function BelgeSatiri({ ozet: { id, alt, etiket, zaman }, son }: SatirProps) {
  const git = useGit()
  const { ad, pathname } = FORMLAR[alt ?? 'purchase']
  return (
    <Satir
      alt={`${fmtAn(zaman)} · açıp kesmeyi tamamlayın`}
      baslik={`${ad} · ${etiket}`}
      onPress={() => git({ pathname, params: { bekleyen: id } })}
      simge="tray.and.arrow.up"
      son={son}
      testID="bekleyen-belge"
    />
  )
}

function useSil() {
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const { id: isletmeId } = useIsletme()
  const { mutate } = useYazma(
    (id: string) => bekleyenSil(kullaniciId, isletmeId, id),
    bekleyenAnahtari(kullaniciId, isletmeId),
  )
  return async (id: string) => {
    const silinsin = await eminMi({
      baslik: 'Kayıt silinsin mi?',
      metin: 'Bu kayıt henüz gönderilmedi; silinirse geri gelmez.',
      eylem: 'Sil',
    })
    if (silinsin) mutate(id)
  }
}
