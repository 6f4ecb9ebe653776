import { useState } from 'react'
import { fmtDate, istekDurumu, istekEtiketi, uyanCihazMetni } from '@/domain'
import { type AcilanIstek, useIstekler, useUyanSayilari } from '@/features/devices'
import { useHatSifre } from '@/features/records'
import { useGit } from '@/shell'
import { Bekleme, Bos, Dugme, ListeSayfasi, Metin, Rozet, Satir, Secim, useBugun } from '@/ui'

/** What customers asked for and the shop didn't have. */
export function Istek() {
  const git = useGit()
  const [liste, setListe] = useState<'open' | 'closed'>('open')
  const istekler = useIstekler(liste)
  const uyanlar = useUyanSayilari(liste === 'open' ? istekler.data : undefined)
  const sifreAcik = useHatSifre()
  const gun = useBugun()
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      bos={istekler.data && <IstekYok acik={liste === 'open'} />}
      devam={
        !sifreAcik &&
        istekler.data && (
          <Metin tur="dipnot">
            Bu telefonda müşteri bilgisi ve cihaz modelleri açılamıyor; adlar "Şifreli" görünür,
            uyan cihaz aranmaz.
          </Metin>
        )
      }
      kayitlar={istekler.data ?? []}
      okumalar={[istekler]}
      satir={(istek, sira, son) => (
        <IstekSatiri
          ac={() => git({ pathname: '/istek/ayrinti', params: { id: istek.id } })}
          gun={gun}
          istek={istek}
          son={son}
          testID={`istek-${sira}`}
          uyan={uyanlar.get(istek.id) ?? 0}
        />
      )}
    >
      <Dugme
        baslik="İstek yaz"
        onPress={() => git('/istek/yeni')}
        simge="plus"
        testID="istek-yeni"
      />
      <Secim
        deger={liste}
        etiket="Durum"
        sec={setListe}
        secenekler={[
          { id: 'open', ad: 'Aranıyor', testID: 'istek-acik' },
          { id: 'closed', ad: 'Kapanan', testID: 'istek-kapanan' },
        ]}
      />
      {!istekler.data && <Bekleme okumalar={[istekler]} />}
    </ListeSayfasi>
  )
}

type SatirProps = {
  istek: AcilanIstek
  /** How many phones on hand fit it. */
  uyan: number
  gun: string
  ac: () => void
  son: boolean
  testID: string
}

function IstekSatiri({ istek, uyan, gun, ...satir }: SatirProps) {
  const { status, expiresOn, closedAt, ic } = istek
  const { label, tone } = istekDurumu(istek, gun)
  const tarih = status === 'open' ? `son gün ${fmtDate(expiresOn)}` : fmtDate(closedAt)
  return (
    <Satir
      dip={[ic?.ad ?? 'Şifreli', tarih, uyanCihazMetni(uyan)].filter(Boolean).join(' · ')}
      baslik={istekEtiketi(istek)}
      onPress={satir.ac}
      sag={uyan ? <Rozet ton="success">Elinizde var</Rozet> : <Rozet ton={tone}>{label}</Rozet>}
      simge="magnifyingglass"
      son={satir.son}
      testID={satir.testID}
    />
  )
}

function IstekYok({ acik }: { acik: boolean }) {
  return acik ? (
    <Bos baslik="Aranan cihaz yok" simge="magnifyingglass" testID="istek-bos">
      Müşteri bir model sorup elinizde yoksa buradan not alın; o cihaz gelince haber verirsiniz.
    </Bos>
  ) : (
    <Bos baslik="Kapanan istek yok" simge="magnifyingglass" testID="istek-bos">
      Bulunan ya da vazgeçilen istekler burada görünür.
    </Bos>
  )
}
