/*
 * Gathers the notices on a phone above each other. Once an IMEI is in the draft, a purchase adds
 * `EldekiUyarisi`, and a sale from outside the stock looks for a waiting purchase of the same
 * phone.
 */
import type { ComponentProps } from 'react'
import { type Taslak, tablodan } from '@/domain'
import { EldekiUyarisi } from '@/features/devices'
import { AyriliUyari, BELGE_FORMLARI, useBekleyenler } from '@/features/records'
import { useGit } from '@/shell'
import { Dugme, Uyari } from '@/ui'

type Props = ComponentProps<typeof AyriliUyari> & { t: Taslak }

/** What to know of a phone before it changes hands. */
export function SatisUyarilari({ t, ...ayrilan }: Props) {
  return (
    <>
      <AyriliUyari {...ayrilan} />
      {t.tur === 'purchase' && t.imei && <EldekiUyarisi ad={ayrilan.ad} imeiler={t.imei} />}
      {t.tur === 'sale' && t.imei && !t.stok && <BekleyenAlim ad={ayrilan.ad} imei={t.imei} />}
    </>
  )
}

type AlimProps = { ad?: string; imei: NonNullable<Taslak['imei']> }

/** The server hears of that purchase after the sale, and would take the phone for one that has come back. */
function BekleyenAlim({ ad = 'Bu cihaz', imei }: AlimProps) {
  const git = useGit()
  // Until the waiting records are read the list is empty, and no notice shows.
  const { data = [] } = useBekleyenler()
  // One shared number is enough, be it the first or the second IMEI. Records whose `alinan` is no
  // list are passed over.
  const bekleyen = data.find(
    ({ alinan }) =>
      Array.isArray(alinan) && alinan.some((no) => no === imei.imei1 || no === imei.imei2),
  )
  // A record whose form isn't in the table shows no notice, as the button would have no page to
  // open.
  const form = bekleyen?.alt && tablodan(BELGE_FORMLARI, bekleyen.alt, null)
  if (!form) return null
  return (
    <Uyari
      baslik={`${ad} için alım belgesi bekliyor`}
      eylem={
        <Dugme
          baslik="Alımı aç"
          kucuk
          onPress={() => git({ pathname: form.pathname, params: { bekleyen: bekleyen.id } })}
          testID="satis-alimi-bekliyor-ac"
          tur="ikincil"
        />
      }
      simge="tray.and.arrow.up"
      testID="satis-alimi-bekliyor"
      ton="warning"
    >
      Önce alımı kesin. Satıştan sonra kesilirse telefon stokta kalır.
    </Uyari>
  )
}
