import {
  type HatAyOzeti as AyOzeti,
  ayAdi,
  ayrilmaz,
  fmtAn,
  fmtTry,
  type HatGrubu,
  type HatKatalogu,
  type HatSaticisi,
  hatNet,
  type TlTutar,
} from '@/domain'
import { Rozet, Satir, SatirGrubu, Uyari, UzunGrup } from '@/ui'
import { saticiAdi, satilanAdi } from './satis'

interface Props {
  ay: string
  ozet: AyOzeti
  katalog: HatKatalogu
}

const sifirMi = (tutar: TlTutar | null) => Number(tutar ?? 0) === 0
const eksi = (tutar: TlTutar | null) => `−${fmtTry(tutar ?? '0.00')}`

/** What a month brings: to the shop and its staff for the owner, to themselves for others. */
export function AyToplamlari({ ozet, katalog: { owner } }: Omit<Props, 'ay'>) {
  const { qty, canceled, unpriced, clawbacks, shopTry, staffTry } = ozet
  const kademeli = !sifirMi(ozet.tierShopTry) || !sifirMi(ozet.tierStaffTry)
  const kesintili = clawbacks.length > 0
  const gorulen = (dukkan: TlTutar | null, personel: TlTutar) =>
    (owner ? dukkan : personel) ?? '0.00'
  const personelin = (tutar: TlTutar) => (owner ? `Personel ${fmtTry(tutar)}` : undefined)
  return (
    <>
      <SatirGrubu
        baslik="Ay özeti"
        satirlar={[
          { baslik: 'Satış', sag: <Rozet>{`${qty} adet`}</Rozet>, testID: 'hat-ozet-adet' },
          owner &&
            shopTry !== null && {
              baslik: 'Dükkân primi',
              alt: unpriced ? `${unpriced} satışın tutarı yok` : undefined,
              sag: <Rozet ton="success">{fmtTry(shopTry)}</Rozet>,
              testID: 'hat-ozet-dukkan',
            },
          {
            baslik: owner ? 'Personel payı' : 'Sizin payınız',
            sag: <Rozet>{fmtTry(staffTry)}</Rozet>,
            testID: 'hat-ozet-pay',
          },
          kademeli && {
            baslik: 'Kademe farkı',
            alt: personelin(ozet.tierStaffTry),
            sag: (
              <Rozet ton="success">{fmtTry(gorulen(ozet.tierShopTry, ozet.tierStaffTry))}</Rozet>
            ),
            testID: 'hat-ozet-kademe',
          },
          kesintili && {
            baslik: 'Kesinti',
            alt: `${clawbacks.length} hat${owner ? ` · personel ${eksi(ozet.clawStaffTry)}` : ''}`,
            sag: <Rozet ton="danger">{eksi(gorulen(ozet.clawShopTry, ozet.clawStaffTry))}</Rozet>,
            testID: 'hat-ozet-kesinti',
          },
          (kademeli || kesintili) && {
            baslik: 'Net',
            alt: personelin(ozet.netStaffTry),
            sag: <Rozet>{fmtTry(gorulen(ozet.netShopTry, ozet.netStaffTry))}</Rozet>,
            testID: 'hat-ozet-net',
          },
          canceled > 0 && {
            baslik: 'İptal',
            sag: <Rozet ton="warning">{String(canceled)}</Rozet>,
          },
        ]}
      />
      {unpriced > 0 && (
        <Uyari
          baslik={`${unpriced} satışın tutarı yok`}
          simge="exclamationmark.triangle"
          testID="hat-tutarsiz"
          ton="warning"
        >
          {owner
            ? 'Bu ayın prim tablosunda o satırlar boş. Tabloyu doldurunca tutarlar kendiliğinden yazılır.'
            : 'İşletme sahibi prim tablosunu doldurunca tutarlar yazılır.'}
        </Uyari>
      )}
    </>
  )
}

/** Lines that the operators closed early, of whichever month they were. */
export function Kesintiler({ ay, ozet: { clawbacks }, katalog }: Props) {
  if (!clawbacks.length) return null
  return (
    <UzunGrup
      anahtar={({ id }) => id}
      baslik="Kesintiler"
      kayitlar={clawbacks}
      not="Operatörün erken iptal ettiği hatlar; prim bu aydan düşülür."
      satir={(kesinti, sira, son) => {
        const { soldAt, saleMonth, reason, shopTry, staffTry } = kesinti
        const satisAyi = saleMonth === ay ? '' : ` (${ayAdi(saleMonth)} satışı)`
        return (
          <Satir
            alt={`${fmtAn(soldAt)}${satisAyi}\n${reason}`}
            baslik={satilanAdi(katalog, kesinti)}
            sag={<Rozet ton="danger">{eksi(katalog.owner ? shopTry : staffTry)}</Rozet>}
            son={son}
            testID={`hat-kesinti-${sira}`}
          />
        )
      }}
    />
  )
}

/** The month by operator, by kind and, for the owner, by seller. */
export function Dagilimlar({ ozet, katalog: { owner } }: Omit<Props, 'ay'>) {
  const grupSatiri = ({ id, name, qty, shopTry, staffTry }: HatGrubu) => ({
    baslik: name,
    alt: `${qty} adet${owner ? ` · pay ${fmtTry(staffTry)}` : ''}`,
    sag: <Rozet>{fmtTry((owner ? shopTry : staffTry) ?? '0.00')}</Rozet>,
    testID: `hat-grup-${id}`,
  })
  return (
    <>
      <SatirGrubu baslik="Operatöre göre" satirlar={ozet.byOperator.map(grupSatiri)} />
      <SatirGrubu baslik="İşleme göre" satirlar={ozet.byKind.map(grupSatiri)} />
      {owner && (
        <SatirGrubu
          baslik="Personele göre"
          satirlar={(ozet.bySeller ?? []).map((satici, sira) => ({
            baslik: saticiAdi(satici),
            alt: saticiOzeti(satici),
            sag: <Rozet>{fmtTry(satici.shopTry)}</Rozet>,
            testID: `hat-satici-${sira}`,
          }))}
        />
      )}
    </>
  )
}

function saticiOzeti({ owner, qty, staffTry, tierStaffTry, clawStaffTry }: HatSaticisi): string {
  const pay = `${qty} adet · pay ${ayrilmaz(fmtTry(staffTry))}`
  if (owner || (sifirMi(tierStaffTry) && sifirMi(clawStaffTry))) return pay
  return `${pay} · net ${ayrilmaz(fmtTry(hatNet(staffTry, tierStaffTry, clawStaffTry)))}`
}
