import { useState } from 'react'
import { space } from '@/design'
import {
  bugun,
  fmtAn,
  fmtDate,
  fmtTry,
  kaporaAdi,
  kaporaDurumu,
  kaporaKalan,
  type OdemeYolu,
} from '@/domain'
import { OdemeSecimi, SayimUyarisi, useKasayaIslenir } from '@/features/records'
import { useGit } from '@/shell'
import {
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  Kart,
  KayitKapisi,
  Metin,
  Rozet,
  SatirGrubu,
  Sayfa,
  Uyari,
} from '@/ui'
import { Musteri } from '../Musteri'
import { KapanisOnayi, KapanisSecimi } from './Kapat'
import { kasayaIslenecek } from './kasayaIslenecek'
import {
  type AcilanKapora,
  type KaporaKapanisi,
  useKapora,
  useKaporaKapat,
  useKaporayiKasayaIsle,
} from './sorgular'

/** One deposit: for whom, until when, how it ends, and what of it stands in the cash book. */
export function KaporaAyrinti() {
  return (
    <KayitKapisi
      yok={
        <Bos baslik="Ayırma bulunamadı" simge="tag">
          Bağlantı eksik; ayırmayı listeden yeniden seçin.
        </Bos>
      }
    >
      {(id) => <Ayirma id={id} />}
    </KayitKapisi>
  )
}

function Ayirma({ id }: { id: string }) {
  const kapora = useKapora(id)
  return (
    <Sayfa okumalar={[kapora]}>
      {kapora.data ? <Ayrinti kapora={kapora.data} /> : <Bekleme okumalar={[kapora]} />}
    </Sayfa>
  )
}

function Ayrinti({ kapora }: { kapora: AcilanKapora }) {
  const { id, status, cash, deviceStatus, saleDocId, saleDocNo } = kapora
  const git = useGit()
  const islenir = useKasayaIslenir() && cash !== null
  const [odeme, setOdeme] = useState<OdemeYolu>('nakit')
  const [secilen, setSecilen] = useState<KaporaKapanisi | null>(null)
  const kapatma = useKaporaKapat(id)
  const isleme = useKaporayiKasayaIsle(id)
  const islenecek = islenir ? kasayaIslenecek(kapora) : null
  const etkin = status === 'active'
  const kapanis = etkin ? secilen : null
  // An offset goes the way that the sale was paid.
  const odemeSorulur = kapanis === 'refunded' || (kapanis === 'sold' && saleDocId === null)

  function kapat(status: KaporaKapanisi) {
    const satis = status === 'sold' && saleDocId ? { docId: saleDocId } : {}
    kapatma.mutate(
      { ...satis, status, odeme: islenir && status !== 'kept' ? odeme : undefined },
      {
        onSuccess: () => {
          setSecilen(null)
          duyur('Ayırma kapandı')
        },
      },
    )
  }

  const odemeSecimi = <OdemeSecimi deger={odeme} sec={setOdeme} testID="kapora-yol" />
  return (
    <>
      <Kunye kapora={kapora} />
      <Musteri ic={kapora.ic} onEk="kapora" />
      {cash && (
        <Metin style={{ paddingHorizontal: space[4] }} testID="kapora-kasa" tur="dipnot">
          {[
            cash.deposit ? 'Kapora kasada' : 'Kapora kasaya işlenmedi',
            cash.refund && 'iade kasadan çıktı',
            cash.offset && 'satışta düşüldü',
          ]
            .filter(Boolean)
            .join(' · ')}
        </Metin>
      )}
      {etkin && deviceStatus && deviceStatus !== 'in_stock' && (
        <Uyari
          baslik="Cihaz artık stokta değil"
          simge="exclamationmark.triangle"
          testID="kapora-stokta-yok"
          ton="warning"
        >
          {saleDocNo
            ? `${saleDocNo} numaralı belgeyle satıldı. Ayıran müşteriye sattıysanız kaporayı o satıştan düşün; başkasına sattıysanız iade edin ya da gelir yazın.`
            : 'Cihaz başka bir belgeyle satıldı ya da stoktan çıktı. Kaporayı iade edin ya da gelir yazın.'}
        </Uyari>
      )}
      {/* A closing that went through without its money, or that another phone was faster with. */}
      {!etkin && <FormHatasi hata={kapatma.error} />}
      {islenecek && !kapanis && (
        <Kart>
          {islenecek.odemeSorulur && odemeSecimi}
          {islenecek.odemeSorulur && odeme === 'nakit' && (
            <SayimUyarisi
              gun={bugun(kapora.closedAt ?? kapora.createdAt)}
              yon={etkin ? 'giris' : 'cikis'}
            />
          )}
          <FormHatasi hata={isleme.error} />
          <Dugme
            baslik={islenecek.baslik}
            yazma={[isleme, kapatma]}
            onPress={() =>
              isleme.mutate(odeme, {
                onSuccess: () => {
                  kapatma.reset()
                  duyur('Kasaya işlendi')
                },
              })
            }
            simge="banknote"
            testID="kapora-kasaya"
            tur="ikincil"
          />
        </Kart>
      )}
      {etkin &&
        (kapanis ? (
          <KapanisOnayi
            kapanis={kapanis}
            kapora={kapora}
            yazma={kapatma}
            onayla={() => kapat(kapanis)}
            vazgec={() => {
              kapatma.reset()
              setSecilen(null)
            }}
          >
            {islenir && cash?.deposit && odemeSorulur && odemeSecimi}
          </KapanisOnayi>
        ) : (
          <KapanisSecimi
            kapora={kapora}
            satisBelgesi={() => git('/belge/satis')}
            sec={setSecilen}
          />
        ))}
    </>
  )
}

function Kunye({ kapora }: { kapora: AcilanKapora }) {
  const { depositTry, priceTry, dueOn, createdAt, closedAt, status, saleDocId } = kapora
  const git = useGit()
  const { label, tone } = kaporaDurumu(kapora, bugun())
  return (
    <>
      <Metin role="heading" tur="buyuk">
        {kaporaAdi(kapora)}
      </Metin>
      <SatirGrubu
        satirlar={[
          { baslik: 'Durum', sag: <Rozet ton={tone}>{label}</Rozet>, testID: 'kapora-durum' },
          { baslik: 'Kapora', sag: <Rozet>{fmtTry(depositTry)}</Rozet>, testID: 'kapora-kapora' },
          priceTry !== null && {
            alt: `Satışta kalan ${fmtTry(kaporaKalan(priceTry, depositTry))}`,
            baslik: 'Anlaşılan fiyat',
            sag: <Rozet>{fmtTry(priceTry)}</Rozet>,
            testID: 'kapora-fiyat',
          },
          {
            baslik: 'Son gün',
            sag: (
              <Rozet ton={kapora.overdue && status === 'active' ? 'warning' : 'neutral'}>
                {fmtDate(dueOn)}
              </Rozet>
            ),
          },
          { baslik: 'Ayrıldı', sag: <Rozet>{fmtAn(createdAt)}</Rozet> },
          closedAt !== null && { baslik: 'Kapandı', sag: <Rozet>{fmtAn(closedAt)}</Rozet> },
          saleDocId !== null && {
            alt: kapora.saleDocNo ?? undefined,
            baslik: 'Satış belgesi',
            onPress: () => git({ pathname: '/belge/belge', params: { id: saleDocId } }),
            simge: 'doc.text',
            testID: 'kapora-belge',
          },
        ]}
      />
    </>
  )
}
