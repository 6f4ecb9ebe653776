import {
  gunKaydir,
  type KasaYonu,
  nakitSayildi,
  type OdemeYolu,
  type SonrakiSayim,
  sayimUyarisi,
} from '@/domain'
import { useIsletme, useOturum } from '@/session'
import { Uyari, useOkuma } from '@/ui'
import { kasaAnahtari } from './anahtar'
import { kasaGununuOku, kasaKatalogunuOku } from './oku'

export interface ParaninGunu {
  /** The day on which the money changed hands. */
  gun: string
  /** As `SonrakiSayim` has it. */
  iadeli?: SonrakiSayim['iadeli']
  /** How it was paid, where that is known. */
  odeme?: OdemeYolu
}

type Props = Omit<ParaninGunu, 'odeme'> & { yon: KasaYonu }

/** Warns whoever is about to post cash that a count may hold already. */
export function SayimUyarisi({ yon, ...para }: Props) {
  const sayim = useSonrakiSayim(para)
  const uyari = sayim && sayimUyarisi(sayim, yon)
  return (
    uyari && (
      <Uyari
        baslik={sayim.iadeli ? 'Sonraki sayımda fark çıkabilir' : 'Bu nakit sayılmış olabilir'}
        simge="exclamationmark.triangle"
        testID="kasa-sayilmis"
        ton="warning"
      >
        {uyari}
      </Uyari>
    )
  )
}

/** A shop that counts more rarely than that hears of its last count. */
const ARANAN_GUN = 14

function useSonrakiSayim({ gun, iadeli = false }: ParaninGunu): SonrakiSayim | null {
  const { api } = useOturum()
  const { id } = useIsletme()
  const { data = null } = useOkuma({
    queryKey: [...kasaAnahtari(id), 'sayim', gun, iadeli],
    queryFn: async (): Promise<SonrakiSayim | null> => {
      const { today } = await kasaKatalogunuOku(api, id)
      const { lastClosed } = await kasaGununuOku(api, id, today)
      if (!lastClosed || !nakitSayildi(gun, lastClosed)) return null
      // The first count holds the money. Most shops count every day.
      const gunler = Array.from({ length: ARANAN_GUN }, (_, sira) => gunKaydir(gun, sira))
      for (const sayilan of [...gunler.filter((biri) => biri < lastClosed), lastClosed]) {
        const { closed, closing } = await kasaGununuOku(api, id, sayilan)
        const { diffTry: fark = null, reason: gerekce = null } = closing ?? {}
        if (closed) return { gun: sayilan, fark, gerekce, iadeli }
      }
      return null
    },
  })
  return data
}
