/*
 * Shows a ledger's accounts as a searchable list, open or closed by a switch. The ledger comes
 * from the context; `useHesaplar` delivers the rows with their contents opened where that is
 * possible, their figures worked out and their order set. The screen adds the search, the totals
 * and the texts of each row. Moving the switch changes the query, so each of the two lists has its
 * own place in the cache.
 */
import { useCallback, useMemo, useState } from 'react'
import { fmtDate, fmtTry, kisiDizini, veresiyeGenelToplam } from '@/domain'
import { useGit } from '@/shell'
import {
  Bekleme,
  Bos,
  Dugme,
  Grup,
  ListeSayfasi,
  Metin,
  Rozet,
  Satir,
  Secim,
  useBildirimSozu,
} from '@/ui'
import { type Defter, useDefter } from './defter'
import { type AcilanKayit, type HesapListesiAdi, useHesaplar } from './sorgular'

/** The open or the closed accounts of a ledger, the most urgent first. */
export function HesapListesi() {
  const defter = useDefter()
  const { ad, liste } = defter
  const git = useGit()
  const [durum, setDurum] = useState<HesapListesiAdi>('open')
  const { okuma, acilir } = useHesaplar(durum)
  // Empty before the first answer as well as for a ledger without accounts; below, `okuma.data`
  // tells the two apart, so that nobody reads "no accounts" while the list is still on its way.
  const hesaplar = okuma.data ?? []
  // The index is built again only when `hesaplar` is another array. An account whose holder
  // doesn't open here has `ic` null and gives the search nothing to go by.
  const bul = useMemo(() => {
    const dizin = kisiDizini(hesaplar, ({ ic }) => ic && arananlar(ic))
    return (sorgu: string) => dizin(sorgu)
  }, [hesaplar])
  const hesapAc = useCallback(
    (id: string) => git({ pathname: `/${ad}/hesap`, params: { id } }),
    [git, ad],
  )

  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      arama={hesaplar.length ? { bul, placeholder: liste.aranan, testID: `${ad}-ara` } : undefined}
      bos={okuma.data && (hesaplar.length ? <EslesenYok /> : <HesapYok durum={durum} />)}
      devam={
        okuma.data &&
        !acilir && <Metin tur="dipnot">{`${defter.kim.acilmiyor}; adlar "Şifreli" görünür.`}</Metin>
      }
      kayitlar={hesaplar}
      okumalar={[okuma]}
      satir={(hesap, sira, son) => (
        <HesapSatiri
          ac={hesapAc}
          defter={defter}
          hesap={hesap}
          son={son}
          testID={`${ad}-${sira}`}
        />
      )}
    >
      <Dugme
        baslik={liste.yeni}
        onPress={() => git(`/${ad}/yeni`)}
        simge="plus"
        testID={`${ad}-yeni`}
      />
      <Secim
        deger={durum}
        etiket="Durum"
        sec={setDurum}
        secenekler={[
          { id: 'open', ad: 'Açık', testID: `${ad}-acik` },
          { id: 'archived', ad: 'Kapatılan', testID: `${ad}-kapali` },
        ]}
      />
      {okuma.data ? (
        durum === 'open' && hesaplar.length > 0 && <Toplamlar hesaplar={hesaplar} />
      ) : (
        <Bekleme okumalar={[okuma]} />
      )}
    </ListeSayfasi>
  )
}

/**
 * The note is left out of the search. The phone is handed over twice, as a text and as a number.
 */
const arananlar = ({ ad, yetkili, telefon }: NonNullable<AcilanKayit['ic']>) => ({
  metinler: [ad, yetkili, telefon],
  numaralar: [telefon],
})

/**
 * Gets the whole open list and not what a search has left of it, so the sums stay as they are
 * while somebody types.
 */
function Toplamlar({ hesaplar }: { hesaplar: readonly AcilanKayit[] }) {
  const { ad, liste } = useDefter()
  const { bakiye, gecikmis } = veresiyeGenelToplam(hesaplar)
  // With nothing overdue the second row is dropped, and the first has to be marked as the last
  // one.
  const geciken = Number(gecikmis) > 0
  return (
    <Grup>
      <Satir
        baslik={liste.toplam}
        sag={
          <Rozet testID={`${ad}-toplam`} ton="accent">
            {fmtTry(bakiye)}
          </Rozet>
        }
        son={!geciken}
      />
      {geciken && (
        <Satir
          baslik="Vadesi geçen"
          sag={
            <Rozet testID={`${ad}-gecikmis`} ton="warning">
              {fmtTry(gecikmis)}
            </Rozet>
          }
          son
        />
      )}
    </Grup>
  )
}

interface SatirProps {
  hesap: AcilanKayit
  defter: Defter
  son: boolean
  ac: (hesapId: string) => void
  testID: string
}

/**
 * The badge shows the overdue amount of an open account if there is one, otherwise the name of its
 * state; the tone is that of the state either way.
 */
function HesapSatiri({ hesap, defter, son, ac, testID }: SatirProps) {
  const { id, ic, archived, archivedAt, bakiye, gecikmis, nextDueOn } = hesap
  const durum = defter.durumu(hesap, archived)
  // `nextDueOn` may be null; the filter below then drops it, so that no separator hangs behind the
  // balance.
  const bilgiler = archived
    ? [`kapatıldı ${fmtDate(archivedAt)}`]
    : [`${defter.liste.bakiye} ${fmtTry(bakiye)}`, nextDueOn && `vade ${fmtDate(nextDueOn)}`]
  return (
    <Satir
      baslik={ic?.ad ?? 'Şifreli'}
      dip={bilgiler.filter(Boolean).join(' · ')}
      onPress={() => ac(id)}
      sag={
        <Rozet ton={durum.ton}>
          {!archived && Number(gecikmis) > 0 ? fmtTry(gecikmis) : durum.ad}
        </Rozet>
      }
      simge={defter.simge}
      son={son}
      testID={testID}
    />
  )
}

function EslesenYok() {
  const { ad, liste } = useDefter()
  return <Bos baslik={liste.eslesenYok} simge="magnifyingglass" testID={`${ad}-ara-bos`} />
}

/**
 * `soz` is optional; where no sentence comes of it, the filter leaves `metin` standing alone.
 */
function HesapYok({ durum }: { durum: HesapListesiAdi }) {
  const { ad, liste } = useDefter()
  const { baslik, metin, soz } = liste.bos[durum]
  const bildirim = useBildirimSozu(soz)
  return (
    <Bos baslik={baslik} simge={liste.bosSimgesi} testID={`${ad}-bos`}>
      {[metin, bildirim].filter(Boolean).join(' ')}
    </Bos>
  )
}
