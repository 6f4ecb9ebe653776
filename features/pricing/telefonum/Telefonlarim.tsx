import { TELEFON_DEGISIM_YUZDE, type TelefonumKaydi } from '@/domain'
import { useOturum } from '@/session'
import { UyelikDaveti, useGit } from '@/shell'
import { Bekleme, Bos, Dugme, FormHatasi, Metin, Sayfa, useBildirimSozu } from '@/ui'
import { IzlenenGrubu } from '../izleme/IzlenenGrubu'
import { useTelefonIslemleri, useTelefonlarim } from './sorgular'
import { alisMetni, degerBasligi, degerMetni, garantiMetni } from './telefonMetni'

/** The phones that the user owns: what they are worth today, and how long their warranty lasts. */
export function Telefonlarim() {
  const { durum } = useOturum()
  const telefonlar = useTelefonlarim()
  const { sil } = useTelefonIslemleri()
  if (durum !== 'acik') {
    return (
      <UyelikDaveti
        baslik="Telefonlarım"
        donus={{ pathname: '/hesabim/telefonlarim' }}
        simge="iphone"
        testID="telefonlarim-giris"
        neden="Üye olunca telefonunuzun bugünkü yaklaşık değerini görür, garantisi bitmeden hatırlatma alırsınız."
      />
    )
  }
  const { items = [], limit = 0 } = telefonlar.data ?? {}
  return (
    <Sayfa alt={sil.error && <FormHatasi hata={sil.error} />} okumalar={[telefonlar]}>
      {items.map((telefon) => (
        <IzlenenGrubu
          key={telefon.id}
          satirlar={telefonSatirlari(telefon)}
          sil={sil}
          silAdi="Listeden çıkar"
          silID={`telefon-sil-${telefon.id}`}
          telefon={telefon}
        />
      ))}
      {!telefonlar.data ? (
        <Bekleme okumalar={[telefonlar]} />
      ) : items.length ? (
        <>
          <EkleDugmesi adet={items.length} limit={limit} />
          <TelefonNotu sayi={`${items.length} / ${limit} telefon.`} />
        </>
      ) : (
        <Bos
          baslik="Henüz telefon yok"
          eylem={<EkleDugmesi adet={0} limit={limit} />}
          simge="iphone"
          testID="telefonlarim-bos"
        >
          Telefonunuzun modelini ve alış tarihini ekleyin; bugünkü yaklaşık değerini gösterir,
          garanti bitişini hatırlatırız. IMEI istemiyoruz.
        </Bos>
      )}
    </Sayfa>
  )
}

function TelefonNotu({ sayi }: { sayi: string }) {
  const deger = `${sayi} Değer kesin değildir: 9/10 durum, pil %90 varsayımıyla varnocuların ödeyebileceği aralık; cihazı gören varnocu belirler.`
  const soz = useBildirimSozu(
    `${deger} Garanti bitişine 30 ve 7 gün kala, değer %${TELEFON_DEGISIM_YUZDE}'dan çok değişince bildirim gelir.`,
    { duruyor: true, sozsuz: deger },
  )
  return <Metin tur="dipnot">{soz}</Metin>
}

function telefonSatirlari(telefon: TelefonumKaydi) {
  const { id } = telefon
  return [
    {
      alt: degerMetni(telefon),
      baslik: degerBasligi(telefon),
      simge: 'turkishlirasign.circle',
      testID: `telefon-deger-${id}`,
    },
    { alt: alisMetni(telefon), baslik: 'Alış', simge: 'clock' },
    {
      alt: garantiMetni(telefon),
      baslik: 'Garanti',
      simge: 'checkmark.shield',
      testID: `telefon-garanti-${id}`,
    },
  ] as const
}

function EkleDugmesi({ adet, limit }: { adet: number; limit: number }) {
  const git = useGit()
  return (
    <Dugme
      baslik="Telefon ekle"
      devreDisi={adet >= limit}
      neden={`En çok ${limit} telefon eklenebilir; yenisi için birini kaldırın.`}
      onPress={() => git('/hesabim/telefonlarim/ekle')}
      simge="plus.circle"
      testID="telefonlarim-ekle"
    />
  )
}
