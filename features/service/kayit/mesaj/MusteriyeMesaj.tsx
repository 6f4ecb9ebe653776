import { useState } from 'react'
import { fmtAn, fmtPhone, SMS_RED_METNI, servisSmsMetni, smsFiltre } from '@/domain'
import { useIsletme } from '@/session'
import { Alan, Bekleme, Dugme, FormHatasi, Grup, Kart, Metin, Rozet, Satir, Uyari } from '@/ui'
import type { AcilanServis } from '../../sorgular'
import { mesajNumarasi } from './numara'
import { useGidenMesajlar, useMesajGonder, useTakipSmsleri } from './sorgular'

/** The shop's own words to the customer, and what it has written before. */
export function MusteriyeMesaj({ kayit }: { kayit: AcilanServis }) {
  const { id, ic } = kayit
  const { numara, neden } = mesajNumarasi(ic)
  const gonderim = useMesajGonder(id)
  const [acik, setAcik] = useState(false)
  const [metin, setMetin] = useState('')
  return (
    <Grup
      baslik="Müşteriye mesaj"
      not="Kampanya, indirim, başka site bağlantısı, kimlik no ya da IMEI yazılmaz."
    >
      <Kart testID="musteri-mesaj">
        {acik ? (
          <MesajFormu
            gonderim={gonderim}
            gonderildi={() => {
              setMetin('')
              setAcik(false)
            }}
            metin={metin}
            numara={numara}
            vazgec={() => setAcik(false)}
            yaz={setMetin}
          />
        ) : (
          <>
            {gonderim.data === null && (
              <Uyari
                baslik="Mesaj gönderildi"
                simge="checkmark.seal"
                testID="mesaj-gitti"
                ton="success"
              />
            )}
            <Dugme
              baslik="Mesaj yaz"
              devreDisi={!numara}
              onPress={() => setAcik(true)}
              simge="square.and.pencil"
              testID="mesaj-yaz"
              tur="ikincil"
            />
          </>
        )}
        <Metin testID="mesaj-durum" tur="dipnot">
          {neden ?? 'Kendi metninizle SMS'}
        </Metin>
      </Kart>
      <GidenMesajlar kayit={kayit} />
    </Grup>
  )
}

type FormProps = {
  metin: string
  yaz: (metin: string) => void
  numara: string | null
  gonderim: ReturnType<typeof useMesajGonder>
  gonderildi: () => void
  vazgec: () => void
}

function MesajFormu({ metin, yaz, numara, gonderim, gonderildi, vazgec }: FormProps) {
  const { name: shopName } = useIsletme()
  const mesaj = smsFiltre({ metin, shopName })
  const giden = mesaj.ok ? mesaj.metin : null

  function gonder() {
    if (!numara || !giden) return
    gonderim.mutate(
      { yazilan: metin, icerik: { telefon: numara, metin: giden } },
      { onSuccess: (onceki) => onceki === null && gonderildi() },
    )
  }
  return (
    <>
      <Alan
        autoFocus
        etiket="Mesaj"
        hata={mesaj.ok || mesaj.neden === 'bos' ? undefined : SMS_RED_METNI[mesaj.neden]}
        maxLength={1000}
        multiline
        onChangeText={yaz}
        style={{ minHeight: 96 }}
        testID="mesaj-metni"
        value={metin}
      />
      <Metin sayi testID="mesaj-sayac" tur="dipnot">
        {mesaj.uzunluk}/{mesaj.sinir} karakter
      </Metin>
      {giden && (
        <Uyari baslik="Müşteriye giden" simge="message.fill" testID="mesaj-onizleme">
          {giden}
        </Uyari>
      )}
      {gonderim.data && (
        <Uyari
          baslik="İlk yazdığınız mesaj gitmiş"
          simge="info.circle"
          testID="mesaj-onceki"
          ton="warning"
        >
          Sonradan değiştirdiğiniz metin gönderilmedi. Gerekiyorsa yeniden gönderin.
        </Uyari>
      )}
      <FormHatasi hata={gonderim.error} />
      <Dugme
        baslik={gonderim.isPending ? 'Gönderiliyor' : `Gönder · ${numara ? fmtPhone(numara) : ''}`}
        devreDisi={!giden || !numara}
        yazma={gonderim}
        onPress={gonder}
        testID="mesaj-gonder"
      />
      <Dugme baslik="Vazgeç" onPress={vazgec} testID="mesaj-vazgec" tur="ikincil" />
    </>
  )
}

/** The shop's own messages, and the tracking ones that this phone has sent. The newest stand on top. */
function GidenMesajlar({ kayit: { id: kayitId, code, events } }: { kayit: AcilanServis }) {
  const { name: shopName } = useIsletme()
  const mesajlar = useGidenMesajlar(kayitId)
  const takipler = useTakipSmsleri(kayitId).data ?? []
  if (!mesajlar.data) return <Bekleme okumalar={[mesajlar]} />
  const gidenler = [
    ...mesajlar.data.map(({ id, ic, createdAt, failed }) => ({
      id,
      an: Date.parse(createdAt),
      metin: ic?.metin ?? 'Mesaj açılamadı',
      kime: ic && fmtPhone(ic.telefon),
      rozet: failed && 'Gönderilemedi',
    })),
    ...takipler.map(({ olay, an, belirsiz }) => ({
      id: `takip ${an}`,
      an,
      metin: servisSmsMetni({ status: events[olay - 1]?.status ?? 'alindi', code, shopName }),
      kime: 'takip SMS’i',
      rozet: belirsiz && 'Yanıt gelmedi',
    })),
  ].sort((a, b) => b.an - a.an)
  if (!gidenler.length) {
    return (
      <Satir
        alt="Başka telefondan gönderilen takip SMS’leri burada görünmez."
        baslik="Burada görünen mesaj yok"
        son
        testID="mesaj-yok"
      />
    )
  }
  return gidenler.map(({ id, an, metin, kime, rozet }, sira) => (
    <Satir
      alt={[fmtAn(an), kime].filter(Boolean).join(' · ')}
      baslik={metin}
      key={id}
      sag={rozet && <Rozet ton="warning">{rozet}</Rozet>}
      simge="message.fill"
      son={sira === gidenler.length - 1}
      testID={`mesaj-${sira}`}
    />
  ))
}
