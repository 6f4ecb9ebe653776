import { useState } from 'react'
import { fmtDate, fmtTry, kaporaAdi, kaporaDurumu } from '@/domain'
import { useHatSifre } from '@/features/records'
import { useGit } from '@/shell'
import {
  Bekleme,
  Bos,
  Dugme,
  ListeSayfasi,
  Metin,
  Rozet,
  Satir,
  Secim,
  useBildirimSozu,
  useBugun,
} from '@/ui'
import { type AcilanKapora, type KaporaListesi, useKaporalar } from './sorgular'

/** What the shop keeps for customers who have paid in advance. */
export function Kapora() {
  const git = useGit()
  const [liste, setListe] = useState<KaporaListesi>('active')
  const kaporalar = useKaporalar(liste)
  const sifreAcik = useHatSifre()
  const gun = useBugun()
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      bos={kaporalar.data && <KaporaYok liste={liste} />}
      devam={
        !sifreAcik &&
        kaporalar.data && (
          <Metin tur="dipnot">
            Bu telefonda müşteri bilgisi açılamıyor; adlar "Şifreli" görünür.
          </Metin>
        )
      }
      kayitlar={kaporalar.data ?? []}
      okumalar={[kaporalar]}
      satir={(kapora, sira, son) => (
        <KaporaSatiri
          ac={() => git({ pathname: '/kapora/ayrinti', params: { id: kapora.id } })}
          gun={gun}
          kapora={kapora}
          son={son}
          testID={`kapora-${sira}`}
        />
      )}
    >
      <Dugme
        baslik="Cihaz ya da ürün ayır"
        onPress={() => git('/kapora/yeni')}
        simge="plus"
        testID="kapora-yeni"
      />
      <Secim
        deger={liste}
        etiket="Durum"
        sec={setListe}
        secenekler={[
          { id: 'active', ad: 'Ayrılı', testID: 'kapora-etkin' },
          { id: 'closed', ad: 'Kapanan', testID: 'kapora-kapanan' },
        ]}
      />
      {!kaporalar.data && <Bekleme okumalar={[kaporalar]} />}
    </ListeSayfasi>
  )
}

type SatirProps = {
  kapora: AcilanKapora
  gun: string
  ac: () => void
  son: boolean
  testID: string
}

function KaporaSatiri({ kapora, gun, ...satir }: SatirProps) {
  const { depositTry, dueOn, closedAt, status, ic } = kapora
  const { label, tone } = kaporaDurumu(kapora, gun)
  const tarih = status === 'active' ? `son gün ${fmtDate(dueOn)}` : fmtDate(closedAt)
  return (
    <Satir
      dip={[ic?.ad ?? 'Şifreli', `${fmtTry(depositTry)} kapora`, tarih].join(' · ')}
      baslik={kaporaAdi(kapora)}
      onPress={satir.ac}
      sag={<Rozet ton={tone}>{label}</Rozet>}
      simge="tag"
      son={satir.son}
      testID={satir.testID}
    />
  )
}

function KaporaYok({ liste }: { liste: KaporaListesi }) {
  const ayirin = 'Müşteri kapora bırakınca cihazı ya da ürünü buradan ayırın'
  const soz = useBildirimSozu(`${ayirin}; son günü geçince bildirim gelir.`, {
    sozsuz: `${ayirin}.`,
  })
  return liste === 'active' ? (
    <Bos baslik="Ayrılı cihaz yok" simge="tag" testID="kapora-bos">
      {soz}
    </Bos>
  ) : (
    <Bos baslik="Kapanan ayırma yok" simge="tag" testID="kapora-bos">
      Satılan, kaporası iade edilen ya da gelir yazılan ayırmalar burada görünür.
    </Bos>
  )
}
