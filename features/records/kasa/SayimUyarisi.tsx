import { type KasaYonu, nakitSayildi, type SonrakiSayim, sayimUyarisi } from '@/domain'
import { useIsletme, useOturum } from '@/session'
import { Uyari, useOkuma } from '@/ui'
import { kasaAnahtari } from './anahtar'
import { kasaGununuOku, kasaKatalogunuOku } from './oku'

export interface ParaninGunu {
  /** The day on which the money changed hands. */
  gun: string
  /** As `SonrakiSayim` has it. */
  iadeli?: SonrakiSayim['iadeli']
}

type Props = ParaninGunu & { yon: KasaYonu }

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

function useSonrakiSayim({ gun, iadeli = false }: ParaninGunu): SonrakiSayim | null {
  const { api } = useOturum()
  const { id } = useIsletme()
  const { data = null } = useOkuma({
    queryKey: [...kasaAnahtari(id), 'sayim', gun, iadeli],
    queryFn: async (): Promise<SonrakiSayim | null> => {
      const { today } = await kasaKatalogunuOku(api, id)
      const { lastClosed } = await kasaGununuOku(api, id, today)
      if (!lastClosed || !nakitSayildi(gun, lastClosed)) return null
      const gunu = await kasaGununuOku(api, id, gun)
      const sayilan = gunu.closed ? gun : lastClosed
      const { closing } = gunu.closed ? gunu : await kasaGununuOku(api, id, lastClosed)
      const { diffTry: fark = null, reason: gerekce = null } = closing ?? {}
      return { gun: sayilan, fark, gerekce, iadeli }
    },
  })
  return data
}
