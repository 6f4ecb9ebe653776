import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { Keyboard } from 'react-native'
import {
  type KodDurumu,
  SERVIS_KOD_YOK,
  SERVIS_ONAY_YOLU,
  servisKodu,
  servisKoduMetni,
} from '@/domain'
import { useOturum } from '@/session'
import { Alan, Bekleme, Dugme, Kart, Sayfa, Uyari } from '@/ui'
import { KodTarayici } from '../KodTarayici'
import { DurumKarti } from './DurumKarti'
import { HesabaBagla, UyeOlun } from './HesabaBagla'
import { useKodDurumu } from './sorgular'

/** From the code on a slip to the repair, for everybody; members take it into their account. */
export function ServisKod() {
  const istenen = String(useLocalSearchParams().kod ?? '')
  // The link of another slip may be opened while this screen is in front.
  return <KodSayfasi istenen={istenen} key={istenen} />
}

function KodSayfasi({ istenen }: { istenen: string }) {
  const [kod, setKod] = useState(() => servisKodu(istenen))
  const [yazilan, setYazilan] = useState(() => (kod ? servisKoduMetni(kod) : ''))
  const [hata, setHata] = useState<string>()
  const [kamera, setKamera] = useState(false)
  const durum = useKodDurumu(kod)

  function goster(girilen: string) {
    const yeni = servisKodu(girilen)
    setHata(yeni ? undefined : 'Kod 8 karakter olmalı (fişte yazar).')
    if (!yeni) return
    Keyboard.dismiss()
    setYazilan(servisKoduMetni(yeni))
    if (yeni === kod) void durum.refetch()
    else setKod(yeni)
  }

  return (
    <Sayfa sorgu okumalar={kod ? [durum] : []}>
      <Kart>
        <Alan
          autoCapitalize="characters"
          autoComplete="off"
          autoCorrect={false}
          etiket="Takip kodu"
          hata={hata}
          ipucu="Servis fişinde, QR'ın yanında yazar."
          onChangeText={(metin) => {
            setYazilan(metin)
            setHata(undefined)
          }}
          onSubmitEditing={() => goster(yazilan)}
          placeholder="ABCD-EFGH"
          returnKeyType="search"
          testID="servis-kod-alani"
          value={yazilan}
        />
        <Dugme
          baslik="Durumu göster"
          mesgul={durum.isFetching}
          onPress={() => goster(yazilan)}
          testID="servis-kod-goster"
        />
        <Dugme
          baslik="Fişteki QR'ı okut"
          onPress={() => setKamera(true)}
          simge="qrcode.viewfinder"
          testID="servis-kod-qr"
          tur="ikincil"
        />
      </Kart>
      <KodTarayici
        acik={kamera}
        bulundu={(okunan) => {
          setKamera(false)
          goster(okunan)
        }}
        kapat={() => setKamera(false)}
      />
      {kod &&
        (durum.data ? <KodSonucu durum={durum.data} kod={kod} /> : <Bekleme okumalar={[durum]} />)}
    </Sayfa>
  )
}

function KodSonucu({ durum, kod }: { durum: KodDurumu; kod: string }) {
  const girisli = useOturum().durum === 'acik'
  if (!durum.found || !durum.status || !durum.shop) {
    return (
      <Uyari cevap simge="exclamationmark.triangle" testID="servis-kod-yok" ton="warning">
        {SERVIS_KOD_YOK}
      </Uyari>
    )
  }
  const { status } = durum
  const { name, district, city } = durum.shop
  return (
    <>
      <DurumKarti {...durum} dukkan={[name, district, city].filter(Boolean).join(' · ')} />
      {status === 'onay_bekliyor' && <Uyari simge="checkmark.seal">{SERVIS_ONAY_YOLU}</Uyari>}
      {/* What was agreed to for one repair doesn't hold for the next. */}
      {girisli ? (
        <HesabaBagla key={kod} kod={kod} status={status} />
      ) : (
        <UyeOlun kod={kod} status={status} />
      )}
    </>
  )
}
