import {
  musteriKarari,
  servisHatirlatmaMetni,
  servisPaylasMetni,
  suAn,
  teslimHatirlatma,
} from '@/domain'
import { Disari } from '@/features/keys'
import { enCok, useIsletme } from '@/session'
import { Dugme, FormHatasi, useKonusuzIs } from '@/ui'
import { type AcilanServis, useKayitTazele } from '../../sorgular'

type Props = { kayit: AcilanServis; testID: string }

/** Nobody is kept waiting any longer for what another phone may have changed. */
const TAZELEME_SINIRI_MS = 3000

/** Hands what the customer should know to the app that the user then picks. */
export function MetinPaylas({ kayit, testID }: Props) {
  const { name: shopName } = useIsletme()
  const tazele = useKayitTazele(kayit.id)
  const paylasim = useKonusuzIs(async () => {
    const olan = await enCok(TAZELEME_SINIRI_MS, tazele()).catch(() => kayit)
    await Disari.paylas(metni(olan, shopName))
  })
  return (
    <>
      <Dugme
        baslik="Paylaş (WhatsApp, Mesajlar)"
        mesgul={paylasim.isPending}
        onPress={() => paylasim.mutate()}
        simge="square.and.arrow.up"
        testID={testID}
        tur="ikincil"
      />
      <FormHatasi hata={paylasim.error} />
    </>
  )
}

function metni(kayit: AcilanServis, shopName: string): string {
  const { code, status, approval } = kayit
  const hatirlatma = teslimHatirlatma(kayit, suAn())
  if (hatirlatma) return servisHatirlatmaMetni({ shopName, code, gun: hatirlatma.gun })
  const kararVerildi = musteriKarari(status, approval) !== null
  return servisPaylasMetni({ shopName, code, status, kararVerildi })
}
