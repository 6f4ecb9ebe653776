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
import { aktar } from '@/features/checks'
import { useStokCihazlari } from '@/features/devices'
import { KasaNotu, OdemeSecimi, SayimUyarisi, useKasaYolu } from '@/features/records'
import { cevapsiz } from '@/session'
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
import { kasayaIslenecek, ODEME_SORULARI } from './kasayaIslenecek'
import {
  type AcilanKapora,
  type KaporaKapanisi,
  useKapora,
  useKaporaKapat,
  useKaporaOdemesi,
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
  const { id, status, cash, deviceId, deviceStatus, saleDocId, saleDocNo } = kapora
  const git = useGit()
  const kasaYolu = useKasaYolu()
  const islenir = kasaYolu === 'simdi' && cash !== null
  const [yolSecimi, setYolSecimi] = useState<OdemeYolu>()
  const [secilen, setSecilen] = useState<KaporaKapanisi | null>(null)
  const kapatma = useKaporaKapat(id)
  const isleme = useKaporayiKasayaIsle(id)
  const islenecek = cash && kasayaIslenecek(kapora)
  const etkin = status === 'active'
  const satilir = etkin && deviceId !== null && deviceStatus === 'in_stock'
  const stok = useStokCihazlari(satilir)
  const ayrilan = stok.data?.find(({ s }) => s.id === deviceId)?.c
  const kapanis = etkin ? secilen : null
  const kapanisSorusu =
    kapanis === 'refunded' ? 'iade' : kapanis === 'sold' && saleDocId === null ? 'satis' : null
  const parasiVar = kapanisSorusu ? cash?.deposit : islenecek
  // What is kept can't be posted any more.
  const islenmeden = kapanis === 'kept' && islenecek !== null
  const soru = kapanisSorusu ?? islenecek?.soru
  const alinan = useKaporaOdemesi(kapora, islenir && soru === 'iade')
  const odeme = yolSecimi ?? (soru === 'iade' ? alinan : null) ?? 'nakit'

  function satisBelgesi() {
    const imei = ayrilan?.imei1
    if (imei && kapora.ic) aktar.ayiranKoy({ imei1: imei, kisi: kapora.ic })
    git({ pathname: '/belge/satis', params: { imei } })
  }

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

  const odemeSecimi = soru && (
    <OdemeSecimi
      adli
      deger={odeme}
      etiket={ODEME_SORULARI[soru]}
      sec={setYolSecimi}
      testID="kapora-yol"
    />
  )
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
      {!etkin && (islenecek || !cevapsiz(kapatma.error)) && <FormHatasi hata={kapatma.error} />}
      {parasiVar && (
        <KasaNotu nereden="ayırmanın ekranından" testID="kapora-kasasi" yolu={kasaYolu} />
      )}
      {islenecek && islenir && (!kapanis || islenmeden) && (
        <Kart>
          {odemeSecimi}
          {odemeSecimi && odeme === 'nakit' && (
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
            {islenir && parasiVar && kapanisSorusu && odemeSecimi}
            {islenmeden && (
              <Uyari
                baslik="Kapora kasaya işlenmedi"
                simge="exclamationmark.triangle"
                testID="kapora-islenmeden"
                ton="warning"
              >
                Gelir yazılan kapora artık kasaya işlenemez. Kasaya elle yazmadıysanız önce işleyin.
              </Uyari>
            )}
          </KapanisOnayi>
        ) : (
          <KapanisSecimi
            kapora={kapora}
            satisBelgesi={stok.isLoading ? undefined : satisBelgesi}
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
