import {
  fmtTry,
  hareketGirilir,
  type KasaGunu,
  type KasaKatalogu,
  type KasaYonu,
  ODEME_ADI,
  ODEME_YOLLARI,
  type SabitGiderSatiri,
} from '@/domain'
import { useDuzen } from '@/shell'
import { Grup, Ozet, OzetSerit, paraTonu, Rozet, Satir, Uyari } from '@/ui'
import { ParaVeKar, SahipAraclari } from './KasaAraclari'
import { SabitGiderUyarisi } from './SabitGiderUyarisi'

interface Props {
  gun: string
  katalog: KasaKatalogu
  kasaGunu: KasaGunu
  /** Opens the form of a new move. */
  hareketGir: (yon: KasaYonu) => void
  /** The fixed expenses that ask for attention; none while they can't be read. */
  vadeler?: readonly SabitGiderSatiri[]
}

/** Everything about a day except its moves. */
export function GunOzeti({
  gun,
  katalog: { owner, today },
  kasaGunu,
  hareketGir,
  vadeler = [],
}: Props) {
  const yeniDuzen = useDuzen() === 'yeni'
  const { totals, closed } = kasaGunu
  return (
    <>
      {yeniDuzen && owner && <SahipSeridi totals={totals} />}
      {gun === today && vadeler.length > 0 && <SabitGiderUyarisi vadeler={vadeler} />}
      {hareketGirilir({ gun, bugun: today, kapali: closed }) && <HareketEkle gir={hareketGir} />}
      <Toplamlar kasaGunu={kasaGunu} sahip={owner} />
      {closed && <Kapanis closing={owner ? kasaGunu.closing : null} />}
      {owner && <SahipAraclari bugun={today} gun={gun} kasaGunu={kasaGunu} />}
      {yeniDuzen && <ParaVeKar />}
    </>
  )
}

function SahipSeridi({ totals: { net, giris, cikis } }: Pick<KasaGunu, 'totals'>) {
  return (
    <OzetSerit testID="kasa-ozet">
      <Ozet deger={fmtTry(net)} etiket="Günün neti" ton={paraTonu(net)} />
      <Ozet deger={fmtTry(giris)} etiket="Giriş" />
      <Ozet deger={fmtTry(cikis)} etiket="Çıkış" />
    </OzetSerit>
  )
}

function HareketEkle({ gir }: { gir: Props['hareketGir'] }) {
  return (
    <Grup>
      <Satir
        alt="Satış, tahsilat"
        baslik="Giriş"
        onPress={() => gir('giris')}
        simge="plus.circle.fill"
        testID="kasa-giris"
        ton="green"
      />
      <Satir
        alt="Gider, ödeme"
        baslik="Çıkış"
        onPress={() => gir('cikis')}
        simge="minus.circle.fill"
        son
        testID="kasa-cikis"
        ton="orange"
      />
    </Grup>
  )
}

function Toplamlar({ sahip, kasaGunu }: { sahip: boolean; kasaGunu: KasaGunu }) {
  const { totals, expectedCash } = kasaGunu
  return (
    <Grup baslik={sahip ? 'Günün toplamı' : 'Girdiğiniz hareketler'}>
      {ODEME_YOLLARI.map((yol) => (
        <Satir
          alt={
            yol === 'nakit' && sahip && expectedCash
              ? `Kasada beklenen ${fmtTry(expectedCash)}`
              : undefined
          }
          baslik={ODEME_ADI[yol]}
          key={yol}
          sag={<Rozet>{fmtTry(totals[yol])}</Rozet>}
          testID={`kasa-${yol}`}
        />
      ))}
      <Satir
        alt={`Giriş ${fmtTry(totals.giris)} · Çıkış ${fmtTry(totals.cikis)}`}
        baslik="Net"
        sag={<Rozet ton={paraTonu(totals.net)}>{fmtTry(totals.net)}</Rozet>}
        son
        testID="kasa-net"
      />
    </Grup>
  )
}

/** The count that closed the day; only the owner learns its figures. */
function Kapanis({ closing }: Pick<KasaGunu, 'closing'>) {
  const farkYok = !closing || closing.diffTry === '0.00'
  return (
    <Uyari
      baslik="Gün sonu yapıldı"
      simge="lock"
      testID="kasa-kapandi"
      ton={farkYok ? 'success' : 'warning'}
    >
      {closing ? kapanisMetni(closing) : 'Bu günün kasası kapandı; hareket eklenmez.'}
    </Uyari>
  )
}

function kapanisMetni({
  countedTry,
  expectedTry,
  diffTry,
  reason,
}: NonNullable<KasaGunu['closing']>): string {
  const fark = diffTry === '0.00' ? 'fark yok' : `fark ${fmtTry(diffTry)}`
  const sayim = `Sayılan ${fmtTry(countedTry)}, beklenen ${fmtTry(expectedTry)}, ${fark}.`
  const neden = reason && (/[.!?…]$/.test(reason) ? reason : `${reason}.`)
  return [sayim, neden, 'Bu güne hareket eklenmez.'].filter(Boolean).join(' ')
}
