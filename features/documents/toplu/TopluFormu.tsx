/*
 * Runs the form of a batch, for purchases and sales alike. One of four views shows, tested in this
 * order: the issued result, the editor of one phone, the stock selection, then the wizard's
 * current step. The batch itself lives in the form state of `useKagitFormu`; here only the open
 * editor and the stock selection are kept. Changes to rows and to the shared part all pass through
 * `yaz`.
 */
import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import {
  BATCH_KIND_LABEL,
  listedeVar,
  satirImeileri,
  type TopluAdim,
  type TopluSatir,
  type TopluTaslak,
  yeniSatir,
} from '@/domain'
import { fotolariSil, kapaliSec, parcaYaz } from '../adimlar'
import { type FormProps, KagitSihirbazi, KesimSayfasi, useKagitFormu } from '../kesim'
import { BeyanVeImza, TaslakAdimi } from '../sihirbaz'
import { Bitti } from './Bitti'
import { CihazlarAdimi } from './CihazlarAdimi'
import { SatirDuzenleyici } from './SatirDuzenleyici'
import { StokSecimi } from './StokSecimi'
import { TopluOzet } from './TopluOzet'
import { type KesilenToplu, type TopluForm, topluTuru } from './topluTuru'

/**
 * Made once at module level, so every render hands on the same object.
 */
const ALIM = topluTuru('purchase')
const SATIS = topluTuru('sale')

/** Buys several phones from one person. */
export const BelgeTopluAlim = () => (
  <KagitSihirbazi tur={ALIM}>{(props) => <Toplu {...props} tur={ALIM} />}</KagitSihirbazi>
)

/** Sells several phones to one person. */
export const BelgeTopluSatis = () => (
  <KagitSihirbazi tur={SATIS}>{(props) => <Toplu {...props} tur={SATIS} />}</KagitSihirbazi>
)

type Props = FormProps<TopluForm, TopluAdim, KesilenToplu> & { tur: typeof ALIM }

function Toplu({ tur: formTuru, yeni, ...props }: Props) {
  // Closing the editor sets `acik` to false but keeps the id, by which the list finds the row to
  // scroll back to.
  const [duzenlenen, setDuzenlenen] = useState<{ id: string; acik: boolean } | null>(null)
  const [stoktan, setStoktan] = useState<{ hemenTara: boolean } | null>(null)
  const icerde = duzenlenen?.acik || stoktan !== null
  const formu = useKagitFormu(formTuru, props, icerde)
  const { akis, kesim, yasal, personel } = formu
  const { toplu } = formu.form
  const { tur, ortak, satirlar } = toplu
  const acikSira = duzenlenen?.acik ? satirlar.findIndex(({ id }) => id === duzenlenen.id) : -1
  // With no editor open, or with its row gone, the index is -1 and this is undefined, so the
  // editor view is skipped.
  const acikSatir = satirlar[acikSira]

  /** What the server said of the form doesn't hold any more once the user changes it. */
  const yaz = (degistir: (eski: TopluTaslak) => TopluTaslak) => {
    // Must come with every change, which is why rows and the shared part are written through `yaz`
    // and not straight through `formu.yaz`.
    kesim.degisti()
    formu.yaz((eski) => ({ ...eski, toplu: degistir(eski.toplu) }))
  }
  const ortakYaz = parcaYaz(yaz, 'ortak')
  const satirlariYaz = (degistir: (eski: readonly TopluSatir[]) => readonly TopluSatir[]) =>
    yaz((eski) => ({ ...eski, satirlar: degistir(eski.satirlar) }))

  // Appends to the latest list, not the rendered one, so phones scanned in quick succession don't
  // overwrite each other.
  const ekle = (satir: TopluSatir) => satirlariYaz((eski) => [...eski, satir])
  function cikar(satirId: string) {
    // The photos are looked up while the row is still in the list; afterwards its draft could no
    // longer be found here.
    fotolariSil(satirlar.flatMap(({ id, t }) => (id === satirId ? [t] : [])))
    satirlariYaz((eski) => eski.filter(({ id }) => id !== satirId))
    // Forgets the id too, since there is no row left to return to.
    setDuzenlenen(null)
  }
  const ac = (id: string) => setDuzenlenen({ id, acik: true })

  if (kesim.kesilen) {
    return <Bitti taslak={toplu} toplu={kesim.kesilen} yeni={yeni} yerine={formu.yerine?.id} />
  }
  if (acikSatir) {
    // Changes from the editor are matched by this id, not by position, so they reach the right row
    // even if the list has shifted.
    const { id } = acikSatir
    return (
      <SatirDuzenleyici
        ayniVar={listedeVar(
          satirlar.filter((satir) => satir !== acikSatir),
          satirImeileri(acikSatir),
        )}
        cikar={() => cikar(id)}
        kapat={() => setDuzenlenen({ id, acik: false })}
        key={id}
        kur={props.bilgi.kur}
        satir={acikSatir}
        set={(degistir) =>
          satirlariYaz((eski) =>
            eski.map((satir) => (satir.id === id ? { ...satir, t: degistir(satir.t) } : satir)),
          )
        }
        sira={acikSira}
      />
    )
  }
  if (stoktan) {
    return (
      <StokSecimi
        cikar={cikar}
        ekle={(stok, okutuldu) => ekle(yeniSatir(yeniKimlik(), tur, { stok, okutuldu }))}
        hemenTara={stoktan.hemenTara}
        kapaliEkle={(stok, model) => {
          // A closed record is chosen into the draft of an otherwise empty row, whereas an open
          // one is passed to `yeniSatir` directly.
          const satir = yeniSatir(yeniKimlik(), tur)
          ekle({ ...satir, t: kapaliSec(satir.t, stok, model ?? null, null) })
        }}
        kapat={() => setStoktan(null)}
        stokDisiEkle={(onImei) => ekle(yeniSatir(yeniKimlik(), tur, { onImei, okutuldu: true }))}
        toplu={toplu}
      />
    )
  }

  const { adim } = akis
  return (
    <KesimSayfasi akis={akis} formu={formu} ust={BATCH_KIND_LABEL[tur]}>
      {adim === 'cihazlar' ? (
        <CihazlarAdimi
          ac={ac}
          bakilan={duzenlenen?.id ?? null}
          ekle={(onImei) => {
            const satir = yeniSatir(yeniKimlik(), tur, onImei && { onImei, okutuldu: true })
            ekle(satir)
            // A scanned phone stays in the list so that the next can be read at once; one added by
            // hand has no number yet and opens its editor.
            if (!onImei) ac(satir.id)
          }}
          stoktan={(hemenTara) => setStoktan({ hemenTara })}
          toplu={toplu}
        />
      ) : adim === 'imza' ? (
        <>
          <TopluOzet toplu={toplu} />
          <BeyanVeImza {...yasal} personel={personel} set={ortakYaz} t={ortak} />
        </>
      ) : (
        <TaslakAdimi
          {...yasal}
          adim={adim}
          arandi={akis.arandi}
          bilgi={props.bilgi}
          ileri={() => akis.ilerle(formu.kes)}
          oneri={null}
          set={ortakYaz}
          t={ortak}
        />
      )}
    </KesimSayfasi>
  )
}
