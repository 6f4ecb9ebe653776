import { useCallback, useMemo, useState } from 'react'
import {
  type FisOzeti,
  fisEslesir,
  fisNoMetni,
  fmtPhone,
  fmtTry,
  kasaSaati,
  odemeAdi,
  type SatisGunu,
} from '@/domain'
import { useStokKatalog } from '@/features/records'
import { useGit } from '@/shell'
import { Bekleme, Bos, GunSecici, ListeSayfasi, Rozet, Satir, SatirGrubu, useBugun } from '@/ui'
import { KarRozeti } from './KarRozeti'
import { SepetOkuyucusu } from './SepetOkuyucusu'
import { useSatisGunu } from './sorgular'

/** The receipts of one business day. */
export function SatisFisler() {
  const git = useGit()
  const bugunku = useBugun()
  const [gun, setGun] = useState(bugunku)
  const katalog = useStokKatalog()
  const satisGunu = useSatisGunu(gun)
  const ac = useCallback((id: string) => git({ pathname: '/satis/fis', params: { id } }), [git])

  const okumalar = [katalog, satisGunu]
  const gorunen = katalog.data && satisGunu.data
  const sahip = katalog.data?.owner ?? false
  const fisler = gorunen?.sales ?? HIC
  const arama = useMemo(
    () => ({
      bul: (sorgu: string) =>
        fisler.filter((fis) =>
          fisEslesir({ ...fis, methods: fis.payments.map(({ method }) => method) }, sorgu),
        ),
      placeholder: 'Fiş no, kalem, ödeme, tutar',
      testID: 'satis-fis-ara',
    }),
    [fisler],
  )
  return (
    <SepetOkuyucusu>
      <ListeSayfasi
        anahtar={({ id }) => id}
        arama={fisler.length ? arama : undefined}
        baslik={(adet) => `${adet} fiş`}
        bos={gorunen && (fisler.length ? <EslesenYok /> : <FisYok bugunku={gun === bugunku} />)}
        kayitlar={fisler}
        okumalar={okumalar}
        satir={(fis, _sira, son) => <FisSatiri ac={ac} fis={fis} sahip={sahip} son={son} />}
      >
        {/* It stays whatever the day holds, so that a day that can't be read can be left again. */}
        <GunSecici gun={gun} sec={setGun} testID="satis-gun" />
        {gorunen ? <Ozet gun={gorunen} sahip={sahip} /> : <Bekleme okumalar={okumalar} />}
      </ListeSayfasi>
    </SepetOkuyucusu>
  )
}

const HIC: FisOzeti[] = []

type OzetProps = { gun: SatisGunu; sahip: boolean }

function Ozet({ gun: { count, totalTry, profitTry, costKnown }, sahip }: OzetProps) {
  return (
    <SatirGrubu
      baslik={sahip ? 'Günün satışı' : 'Kestiğiniz fişler'}
      satirlar={[
        { baslik: 'Fiş', sag: <Rozet>{count}</Rozet>, testID: 'satis-ozet-sayi' },
        { baslik: 'Ciro', sag: <Rozet>{fmtTry(totalTry)}</Rozet>, testID: 'satis-ozet-ciro' },
        sahip &&
          profitTry !== null && {
            alt: costKnown ? undefined : 'Alış fiyatı bilinmeyen kalem var',
            baslik: 'Kâr',
            sag: <KarRozeti costKnown={costKnown} profitTry={profitTry} />,
            testID: 'satis-ozet-kar',
          },
      ]}
    />
  )
}

type SatirProps = { fis: FisOzeti; sahip: boolean; son: boolean; ac: (id: string) => void }

function FisSatiri({ fis, sahip, son, ac }: SatirProps) {
  const { id, no, at, items, payments, totalTry, mine, byPhone, canceledAt, cancelReason } = fis
  const bilgiler = [
    kasaSaati(at),
    payments.map(({ method }) => odemeAdi(method)).join(' + '),
    fisNoMetni(no),
    sahip && (mine ? 'Siz' : byPhone && fmtPhone(byPhone)),
  ]
  const alt = bilgiler.filter(Boolean).join(' · ')
  return (
    <Satir
      alt={canceledAt ? `${alt}\nİptal: ${cancelReason ?? ''}` : alt}
      baslik={items.join(', ')}
      baslikSatiri={2}
      onPress={() => ac(id)}
      sag={canceledAt ? <Rozet ton="warning">İptal</Rozet> : <Rozet>{fmtTry(totalTry)}</Rozet>}
      son={son}
      testID={`satis-fis-${no}`}
    />
  )
}

function EslesenYok() {
  return (
    <Bos baslik="Eşleşen fiş yok" simge="questionmark.circle">
      Aramayı değiştirin.
    </Bos>
  )
}

function FisYok({ bugunku }: { bugunku: boolean }) {
  return (
    <Bos baslik="Bu gün fiş yok" simge="cart" testID="satis-fis-bos">
      {bugunku ? 'Satış ekranından fiş kestiğinizde burada görünür.' : 'Başka bir güne bakın.'}
    </Bos>
  )
}
