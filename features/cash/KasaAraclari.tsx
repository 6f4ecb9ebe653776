import { gunAdi, gunKapatilir, type KasaGunu } from '@/domain'
import { useAcikYol, useGit } from '@/shell'
import { Grup, Satir, SatirGrubu } from '@/ui'

interface Props {
  gun: string
  bugun: string
  kasaGunu: KasaGunu
}

export function SahipAraclari({ gun, bugun, kasaGunu: { closed, lastClosed } }: Props) {
  const git = useGit()
  return (
    <Grup>
      {gunKapatilir({ gun, bugun, kapali: closed }) && (
        <Satir
          alt={lastClosed ? `Son gün sonu: ${gunAdi(lastClosed)}` : 'Kasadaki nakdi sayıp yazın'}
          baslik="Gün sonu"
          onPress={() => git({ pathname: '/kasa/gun-sonu', params: { gun } })}
          simge="lock"
          testID="kasa-gun-sonu"
        />
      )}
      <Satir
        alt="Kategoriye ve güne göre"
        baslik="Ay özeti"
        onPress={() => git({ pathname: '/kasa/ay', params: { ay: gun.slice(0, 7) } })}
        simge="chart.bar"
        testID="kasa-ay"
      />
      <Satir
        alt="Kira, maaş, fatura; günü gelince hatırlatılır"
        baslik="Sabit giderler"
        onPress={() => git('/kasa/sabit')}
        simge="clock"
        testID="kasa-sabit"
      />
      <Satir
        baslik="Kategoriler"
        onPress={() => git('/kasa/kategori')}
        simge="tag"
        son
        testID="kasa-kategoriler"
      />
    </Grup>
  )
}

const PARA_VE_KAR = [
  {
    yol: '/veresiye',
    baslik: 'Alacak (veresiye)',
    alt: 'Borç, ödeme, vade',
    simge: 'person.2',
    testID: 'kasa-veresiye',
  },
  {
    yol: '/toptanci',
    baslik: 'Borç (toptancı)',
    alt: 'Toptancıya borç, ödeme, vade',
    simge: 'building.2',
    testID: 'kasa-toptanci',
  },
  {
    yol: '/gun-sonu',
    baslik: 'Gün sonu özeti',
    alt: 'Alım, satış, kasa, kişi başı iş',
    simge: 'sun.max',
    testID: 'kasa-gunsonu-ozet',
  },
  {
    yol: '/ay-ozeti',
    baslik: 'Ay özeti',
    alt: 'Net kâr, geçen aya fark',
    simge: 'chart.bar',
    testID: 'kasa-ayozeti',
  },
  {
    yol: '/kar',
    baslik: 'Kâr',
    alt: 'Cihaz bazlı kâr',
    simge: 'turkishlirasign.circle',
    testID: 'kasa-kar',
  },
] as const

/** What is owed and earned beyond the cash book, as far as this member may see it. */
export function ParaVeKar() {
  const git = useGit()
  const acikYol = useAcikYol()
  // The summaries alone are no reason for the group.
  if (!['/veresiye', '/toptanci', '/kar'].some(acikYol)) return null
  return (
    <SatirGrubu
      baslik="Bekleyen para ve kâr"
      satirlar={PARA_VE_KAR.filter(({ yol }) => acikYol(yol)).map(({ yol, ...satir }) => ({
        ...satir,
        onPress: () => git(yol),
      }))}
    />
  )
}
