import { useRouter } from 'expo-router'
import { type ReactNode, useState } from 'react'
import {
  adimTanimlari,
  bugun,
  DENEME_ADIMLARI,
  type DenemeAdimi,
  denemeEksik,
  denemeTaslagi,
  fmtTry,
  parsePriceTry,
  SELLER_DECLARATION_LABEL,
} from '@/domain'
import { useKokeGit } from '@/shell'
import { Alan, Bos, Dugme, Grup, Kart, Metin, Onay, Rozet, SatirGrubu, Sayfa, Uyari } from '@/ui'
import { type AdimProps, CihazAdimi, KisiAdimi } from '../adimlar'
import { ImzaAlani } from '../imza'
import { SihirbazSayfasi, useBelgeAdimlari } from '../sihirbaz'
import { useBelgeYolu } from '../useBelgeYolu'
import { DENEME_REHBERI } from './rehber'
import { useDenemeGorenler } from './useDenemeGorenler'

const ADIMLAR = adimTanimlari<DenemeAdimi>(DENEME_ADIMLARI)

/** A purchase document to try out: the real steps, and nothing comes of it. */
export function DenemeBelge() {
  const [t, set] = useState(denemeTaslagi)
  const [bitti, setBitti] = useState(false)
  const { goruldu } = useDenemeGorenler()
  const akis = useBelgeAdimlari(ADIMLAR, {
    eksik: (adim) => denemeEksik(adim, t, bugun()),
    serbest: true,
  })
  if (bitti) return <Bitti />

  const { adim, arandi } = akis
  const bitir = () => {
    setBitti(true)
    goruldu()
  }
  const ileri = () => akis.ilerle(bitir)
  const icerikler: Record<DenemeAdimi, () => ReactNode> = {
    kisi: () => <KisiAdimi bugun={bugun()} goster={arandi > 0} ileri={ileri} set={set} t={t} />,
    imei: () => <OrnekSorgu />,
    cihaz: () => <CihazAdimi set={set} t={t} tac={null} />,
    fiyat: () => <Fiyat ileri={ileri} set={set} t={t} />,
    imza: () => <Imza set={set} t={t} />,
  }
  const { simge, baslik, metin } = DENEME_REHBERI[adim]
  return (
    <SihirbazSayfasi
      akis={akis}
      alt={<Metin tur="dipnot">Bu bir deneme: bilgiler kaydedilmez, sunucuya gönderilmez.</Metin>}
      bitir={bitir}
      ileri={
        adim === 'imza'
          ? { baslik: 'Denemeyi bitir', simge: 'checkmark.seal' }
          : { baslik: 'İleri' }
      }
      onEk="deneme"
      rozet={<Rozet ton="warning">Deneme</Rozet>}
      yaziOnEki="deneme"
    >
      <Uyari baslik={baslik} key={adim} simge={simge} testID={`deneme-rehber-${adim}`}>
        {metin}
      </Uyari>
      {icerikler[adim]()}
    </SihirbazSayfasi>
  )
}

function OrnekSorgu() {
  return (
    <SatirGrubu
      baslik="Örnek cihaz"
      not="Denemede sorgu yapılmaz; gerçek belgede sonuç ve uyarılar burada görünür."
      satirlar={[
        {
          alt: 'Kamerayla okunur ya da yazılır (Luhn kontrolü)',
          baslik: 'IMEI 1',
          simge: 'barcode.viewfinder',
        },
        {
          alt: 'Bildirim varsa almadan önce görürsünüz',
          baslik: 'IMEI ağı',
          simge: 'checkmark.shield',
        },
        {
          alt: 'Sistem tarayıcısında açılır, sonucu siz seçersiniz',
          baslik: 'e-Devlet kayıt ekranı',
          simge: 'building.2',
        },
      ]}
    />
  )
}

function Fiyat({ t: { fiyat }, set, ileri }: AdimProps & { ileri: () => void }) {
  const tutar = parsePriceTry(fiyat)
  return (
    <Kart>
      <Alan
        eksik={!tutar}
        etiket="Ödenen tutar (TL)"
        ipucu={tutar ? fmtTry(tutar) : 'Ör. 18.500'}
        keyboardType="decimal-pad"
        onChangeText={(yazilan) => set((eski) => ({ ...eski, fiyat: yazilan }))}
        onSubmitEditing={ileri}
        returnKeyType="go"
        testID="deneme-fiyat"
        value={fiyat}
      />
    </Kart>
  )
}

function Imza({ t, set }: AdimProps) {
  return (
    <>
      <Grup baslik="Beyan">
        <Onay
          degistir={(beyan) => set((eski) => ({ ...eski, beyan }))}
          eksik={!t.beyan}
          etiket={SELLER_DECLARATION_LABEL}
          secili={t.beyan}
          testID="deneme-beyan"
        />
      </Grup>
      <ImzaAlani
        degisti={(imza) => set((eski) => ({ ...eski, imza }))}
        eksik={!t.imza}
        imza={t.imza}
        kim="Satıcı"
      />
    </>
  )
}

function Bitti() {
  const router = useRouter()
  const kokeGit = useKokeGit()
  const belgeYolu = useBelgeYolu()
  return (
    <Sayfa>
      <Bos baslik="Deneme bitti" simge="checkmark.seal" testID="deneme-bitti">
        Gerçek belgede bu noktada belge numarası verilir, PDF telefonda üretilip şifrelenir ve
        arşive girer. Bu deneme hiçbir yere kaydedilmedi.
      </Bos>
      <Dugme
        baslik="İlk gerçek belgeyi kes"
        onPress={() => router.replace(belgeYolu('alim'))}
        testID="deneme-gercek"
      />
      <Dugme
        baslik="Ana sayfaya dön"
        onPress={() => kokeGit('/')}
        testID="deneme-kapat"
        tur="ikincil"
      />
    </Sayfa>
  )
}
