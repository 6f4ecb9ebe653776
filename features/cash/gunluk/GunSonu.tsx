import { useState } from 'react'
import {
  bugun,
  fmtAdet,
  fmtTry,
  type GunSonuVerisi,
  gunSonuBos,
  gunSonuKisi,
  kasaNetMetni,
} from '@/domain'
import { useUyeler } from '@/features/records'
import { useGit } from '@/shell'
import {
  Bekleme,
  Bos,
  GunSecici,
  paraTonu,
  Rozet,
  SatirGrubu,
  Sayfa,
  useGunParametresi,
} from '@/ui'
import { AksamBildirimi } from './AksamBildirimi'
import { useGunSonu } from './sorgular'

/** What a day has brought, and when the owner is told of it. */
export function GunSonu() {
  const git = useGit()
  const [gun, setGun] = useState(useGunParametresi(bugun()))
  const okuma = useGunSonu(gun)
  const { data } = okuma
  return (
    <Sayfa okumalar={[okuma]}>
      <GunSecici gun={gun} sec={setGun} testID="gunsonu-gun" tuslarID="gunsonu" />
      {!data && <Bekleme okumalar={[okuma]} />}
      {data && gunSonuBos(data) && (
        <Bos baslik="Bu gün işlem yok" simge="chart.bar" testID="gunsonu-bos">
          Belge, satış ya da kasa hareketi olunca özet burada görünür. İşlemsiz günde bildirim
          gitmez.
        </Bos>
      )}
      {data && !gunSonuBos(data) && (
        <>
          <Belgeler veri={data} />
          <KisiBasi staff={data.staff} />
        </>
      )}
      {/* The day's figures would push them away from under a finger. */}
      {!okuma.isLoading && (
        <>
          <SatirGrubu
            satirlar={[
              {
                baslik: 'Ay özeti',
                alt: 'Net kâr, geçen aya fark, muhasebeciye Excel ve PDF',
                simge: 'chart.bar',
                onPress: () => git('/ay-ozeti'),
                testID: 'gunsonu-ay',
              },
            ]}
          />
          <AksamBildirimi />
        </>
      )}
    </Sayfa>
  )
}

function Belgeler({ veri }: { veri: GunSonuVerisi }) {
  const { purchases, sales, cashNetTry, serviceDelivered } = veri
  return (
    <SatirGrubu
      baslik="Belgeler"
      satirlar={[
        {
          baslik: 'Alım',
          alt: `${fmtAdet(purchases.count)} belge`,
          simge: 'arrow.down.doc',
          ton: 'blue',
          sag: <Rozet>{fmtTry(purchases.totalTry)}</Rozet>,
          testID: 'gunsonu-alim',
        },
        {
          baslik: 'Satış',
          alt: `${fmtAdet(sales.count)} belge`,
          simge: 'arrow.up.doc',
          ton: 'green',
          sag: <Rozet>{fmtTry(sales.totalTry)}</Rozet>,
          testID: 'gunsonu-satis',
        },
        cashNetTry !== null && {
          baslik: 'Kasa net',
          alt: 'Giriş eksi çıkış, iptaller hariç',
          simge: 'banknote',
          ton: 'teal',
          sag: <Rozet ton={paraTonu(cashNetTry)}>{kasaNetMetni(cashNetTry)}</Rozet>,
          testID: 'gunsonu-kasa',
        },
        serviceDelivered !== null && {
          baslik: 'Servis teslim',
          simge: 'wrench.and.screwdriver',
          ton: 'orange',
          sag: <Rozet>{fmtAdet(serviceDelivered)}</Rozet>,
          testID: 'gunsonu-servis',
        },
      ]}
    />
  )
}

function KisiBasi({ staff }: Pick<GunSonuVerisi, 'staff'>) {
  const { data } = useUyeler()
  const kisi = (userId: string) =>
    data ? gunSonuKisi(data.members.find((uye) => uye.active && uye.userId === userId)) : '…'
  return (
    <SatirGrubu
      baslik="Kişi başı iş"
      not="Kesilen belge, açılan servis kaydı ve kasa satışı sayılır."
      satirlar={staff.map(({ userId, jobs }, sira) => ({
        baslik: kisi(userId),
        simge: 'person.crop.circle',
        sag: <Rozet>{`${fmtAdet(jobs)} iş`}</Rozet>,
        testID: `gunsonu-kisi-${sira}`,
      }))}
    />
  )
}
