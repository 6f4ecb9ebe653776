import type { SimgeAdi } from '@/design'
import {
  type AyKalemi,
  type AySonuOzeti,
  ayrilmaz,
  farkMetni,
  fmtAdet,
  fmtPct,
  fmtTry,
  type TlTutar,
} from '@/domain'
import { Kart, Metin, paraTonu, Rozet, SatirGrubu } from '@/ui'
import { KarTutari } from '../KarTutari'

// The parts of the month summary, from top to bottom.

const gecenAya = (fark: TlTutar | null) => `geçen aya ${ayrilmaz(farkMetni(fark))}`

export function NetKar({ ozet: { netKar, netFark, netFarkYuzde } }: { ozet: AySonuOzeti }) {
  const yuzde = netFarkYuzde ? ` (${fmtPct(netFarkYuzde)})` : ''
  return (
    <Kart style={{ gap: 2 }} testID="ay-ozet">
      <Metin tur="dipnot">Net kâr</Metin>
      {netKar === null ? (
        <Metin testID="ay-net-yok" tur="baslik">
          Hesaplanmadı
        </Metin>
      ) : (
        <>
          <KarTutari testID="ay-net" tutar={netKar} />
          <Metin tur="ikincil">
            {netFark === null
              ? 'Geçen ay hesaplanamadı'
              : `Geçen aya göre ${farkMetni(netFark)}${yuzde}`}
          </Metin>
        </>
      )}
    </Kart>
  )
}

const SIMGELER: Readonly<Record<AyKalemi['anahtar'], SimgeAdi>> = {
  cihaz: 'iphone.gen3',
  servis: 'wrench.and.screwdriver',
  aksesuar: 'square.stack.3d.up',
  hat: 'antenna.radiowaves.left.and.right',
  gider: 'banknote',
}

export function AyKalemleri({ kalemler }: Pick<AySonuOzeti, 'kalemler'>) {
  return (
    <SatirGrubu
      baslik="Kâr nereden geldi"
      satirlar={kalemler.map(({ anahtar, ad, alt, tutar, fark }) => ({
        baslik: ad,
        dip: fark === null ? alt : `${alt} · ${gecenAya(fark)}`,
        simge: SIMGELER[anahtar],
        ton: anahtar === 'gider' ? 'red' : undefined,
        sag: <Rozet ton={tutar === null ? 'neutral' : paraTonu(tutar)}>{fmtTry(tutar)}</Rozet>,
        testID: `ay-kalem-${anahtar}`,
      }))}
    />
  )
}

export function AyBelgeleri({ ozet: { alim, satis } }: { ozet: AySonuOzeti }) {
  const satir = ({ adet, tutar, fark }: typeof alim) => ({
    dip: `${fmtAdet(adet)} belge · ${gecenAya(fark)}`,
    sag: <Rozet>{fmtTry(tutar)}</Rozet>,
  })
  return (
    <SatirGrubu
      baslik="Cihaz belgeleri"
      satirlar={[
        {
          ...satir(alim),
          baslik: 'Alım',
          simge: 'arrow.down.doc',
          ton: 'blue',
          testID: 'ay-alim',
        },
        {
          ...satir(satis),
          baslik: 'Satış',
          simge: 'arrow.up.doc',
          ton: 'green',
          testID: 'ay-satis',
        },
      ]}
    />
  )
}

export function AyGiderleri({ ozet: { giderler, kasa } }: { ozet: AySonuOzeti }) {
  if (!kasa) return null
  return (
    <SatirGrubu
      baslik="Giderler"
      not={
        giderler.length
          ? 'Mal alımı (cihaz alışı, tedarikçi ödemesi) kâra gider olarak girmez.'
          : 'Bu ay kasaya elle gider yazılmamış.'
      }
      satirlar={[
        ...giderler.map(({ ad, tutar, karaGirer }) => ({
          baslik: ad,
          alt: karaGirer ? 'Gider' : 'Mal alımı, girmez',
          simge: 'minus.circle' as const,
          ton: karaGirer ? ('red' as const) : ('gray' as const),
          sag: <Rozet>{fmtTry(tutar)}</Rozet>,
        })),
        {
          baslik: 'Kasa net',
          dip: `Giriş ${fmtTry(kasa.giris)} · çıkış ${fmtTry(kasa.cikis)}`,
          simge: 'banknote',
          ton: 'teal',
          sag: <Rozet ton={paraTonu(kasa.net)}>{fmtTry(kasa.net)}</Rozet>,
          testID: 'ay-kasa',
        },
      ]}
    />
  )
}

export function AyNotlari({ notlar }: Pick<AySonuOzeti, 'notlar'>) {
  return (
    <SatirGrubu
      baslik="Hesaba nasıl girdi"
      satirlar={notlar.map((not) => ({ baslik: not, simge: 'info.circle', ton: 'gray' }))}
    />
  )
}
