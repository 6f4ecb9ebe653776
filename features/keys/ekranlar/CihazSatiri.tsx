import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { anahtarAkisi, fingerprint, wipeAll } from '@/crypto'
import { space } from '@/design'
import { BILINMIYOR, fmtDate, type KayitliCihaz, tablodan } from '@/domain'
import { ApiHatasi, birKez, useIsletme, useOturum, yol } from '@/session'
import {
  Dugme,
  FormHatasi,
  Metin,
  Rozet,
  RozetliBaslik,
  Uyari,
  useDuyuru,
  useTema,
  useYazma,
} from '@/ui'
import { anahtariTam, buTelefonDurumu, cihazlariOku, sdkleriAc } from '../cihaz'
import { cihazlarAnahtari } from '../useSifre'
import { CihazKodu, type CihazKoduGirdisi } from './CihazKodu'

export type CihazIslemi = 'onay' | 'kaldir'

const PLATFORMLAR = {
  ios: 'iPhone',
  android: 'Android',
  web: 'Web paneli',
}

const DURUMLAR = {
  approved: { ton: 'success', metin: 'Yetkili' },
  pending: { ton: 'warning', metin: 'Onay bekliyor' },
  revoked: { ton: 'neutral', metin: 'Kaldırıldı' },
} as const
const ANAHTAR_BEKLIYOR = { ton: 'warning', metin: 'Yeni anahtar bekliyor' } as const

type Props = {
  cihaz: KayitliCihaz
  buTelefon: boolean
  /** This phone can give the device the shop's keys. */
  onaylar: boolean
  /** This phone may shut the device out. */
  kaldirir: boolean
  /** No other device holds the shop's keys. */
  tekYetkili: boolean
  /** What is being asked about the device. */
  acik: CihazIslemi | null
  ac: (islem: CihazIslemi | null) => void
  kaldirildi: () => void
  son: boolean
}

export function CihazSatiri(props: Props) {
  const { cihaz, buTelefon, onaylar, kaldirir, tekYetkili, acik, ac, kaldirildi, son } = props
  const { id, label, platform, status, mine, missingKey, createdAt, publicKey } = cihaz
  const { renk } = useTema()
  // Only a device that is known to be trusted gets the keys that it lacks.
  const eksik = missingKey && status === 'approved'
  const { ton, metin } = eksik
    ? ANAHTAR_BEKLIYOR
    : tablodan(DURUMLAR, status, { ton: 'warning', metin: BILINMIYOR } as const)
  const platformu = tablodan(PLATFORMLAR, platform, 'Cihaz')
  const kimin = buTelefon ? ' · bu telefon' : mine ? '' : ' · personel'
  const onaylanir = onaylar && !buTelefon && (status === 'pending' || eksik)
  const kaldirilir = kaldirir && !buTelefon && status !== 'revoked'
  // What was done after all, though the answer was lost or came to a screen that was left, isn't asked again.
  const yapilmis = acik === 'onay' ? !onaylanir : status === 'revoked'
  const kart = yapilmis ? null : acik
  const kapat = () => ac(null)
  const ad = `${label ?? platformu}${kimin}`
  const onayAdi = eksik ? 'Yeni anahtarı ver' : 'Onayla'
  const kaldirmaAdi = status === 'pending' ? 'Reddet' : 'Yetkiyi kaldır'
  useDuyuru(`${ad}: ${metin}`)
  return (
    <View
      style={[
        SATIR,
        { borderColor: renk.separator, borderBottomWidth: son ? 0 : StyleSheet.hairlineWidth },
      ]}
      testID={`cihaz-${id}`}
    >
      <RozetliBaslik>
        <Metin style={{ flexShrink: 1 }}>{ad}</Metin>
        <Rozet ton={ton}>{metin}</Rozet>
      </RozetliBaslik>
      <Metin sayi tur="dipnot">
        {`${platformu} · ${fmtDate(createdAt)} · parmak izi ${fingerprint(publicKey)}`}
      </Metin>
      {kart === 'onay' && <OnayKarti cihaz={cihaz} kapat={kapat} />}
      {kart === 'kaldir' && (
        <KaldirmaKarti
          cihaz={cihaz}
          kaldirildi={kaldirildi}
          kapat={kapat}
          tekYetkili={tekYetkili}
        />
      )}
      {!kart && (onaylanir || kaldirilir) && (
        <View style={DUGMELER}>
          {onaylanir && (
            <Dugme
              baslik={onayAdi}
              etiket={`${onayAdi}, ${ad}`}
              kucuk
              onPress={() => ac('onay')}
              testID={`onayla-${id}`}
              tur="ikincil"
            />
          )}
          {kaldirilir && (
            <Dugme
              baslik={kaldirmaAdi}
              etiket={`${kaldirmaAdi}, ${ad}`}
              kucuk
              onPress={() => ac('kaldir')}
              testID={`kaldir-${id}`}
              tur="sade"
            />
          )}
        </View>
      )}
    </View>
  )
}

type KartProps = { cihaz: KayitliCihaz; kapat: () => void }

/** The owner compares the fingerprint on both screens, then the device gets the keys it lacks. */
function OnayKarti({ cihaz, kapat }: KartProps) {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  // The keys go to the device whose fingerprint was compared, whatever the list says meanwhile.
  const [publicKey] = useState(cihaz.publicKey)
  const onay = useYazma(
    async (kod: CihazKoduGirdisi) => {
      const sdks = await sdkleriAc(api, kullanici?.id ?? '', id, true)
      try {
        const grants = anahtarAkisi
          .grantsFor(sdks, publicKey)
          .filter(({ keyVersion }) => cihaz.missingVersions.includes(keyVersion))
        await birKez<unknown>(
          () => api.post(yol`/shops/${id}/devices/${cihaz.id}/approve`, { grants, ...kod }),
          // The code has gone with the first try.
          async () => {
            const simdiki = (await cihazlariOku(api, id)).find((biri) => biri.id === cihaz.id)
            return anahtariTam(simdiki) || undefined
          },
        )
      } finally {
        wipeAll(sdks)
      }
      kapat()
    },
    cihazlarAnahtari(id),
    { gorunur: true, konu: cihaz.id, is: 'onayla' },
  )
  return (
    <View style={ISLEM}>
      <Metin>
        {cihaz.missingKey
          ? 'Bu cihaza yeni kasa anahtarı verilecek. Cihazın ekranında şu parmak izi görünüyor mu?'
          : 'Onaylanacak cihazın ekranında şu parmak izi görünüyor mu?'}
      </Metin>
      <Metin sayi testID={`onay-izi-${cihaz.id}`} tur="baslik">
        {fingerprint(publicKey)}
      </Metin>
      <Metin tur="dipnot">
        Onaylanan cihaz müşteri bilgilerini açabilir. Onay için telefonunuza kod gelir.
      </Metin>
      <CihazKodu
        action="approve"
        deviceId={cihaz.id}
        gonderBaslik="Aynı, kod gönder"
        islem={onay}
        yapBaslik={cihaz.missingKey ? 'Anahtarı ver' : 'Onayla'}
      />
      <Dugme baslik="Vazgeç" devreDisi={onay.isPending} onPress={kapat} tur="sade" />
    </View>
  )
}

const YETKI_KALKMIS =
  'Bu telefonun yetkisi bu arada başka bir cihazdan kaldırılmış; buradan cihaz kaldırılamaz.'

type KaldirmaProps = KartProps & Pick<Props, 'kaldirildi' | 'tekYetkili'>

function KaldirmaKarti({ cihaz, kapat, kaldirildi, tekYetkili }: KaldirmaProps) {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  const kaldirma = useYazma(
    async (kod: CihazKoduGirdisi | undefined) => {
      // Two phones that remove each other would leave the shop with none.
      if (kod && (await buTelefonDurumu(api, kullanici?.id ?? '', id)) !== 'approved') {
        throw new ApiHatasi(409, 'cihaz_kaldirilmis', YETKI_KALKMIS)
      }
      await birKez<unknown>(
        () => api.post(yol`/shops/${id}/devices/${cihaz.id}/revoke`, kod),
        async () => {
          const simdiki = (await cihazlariOku(api, id)).find((biri) => biri.id === cihaz.id)
          return simdiki?.status === 'revoked' || undefined
        },
      )
      kapat()
      // A device that was refused never had a key. It needs no code, either.
      if (kod) kaldirildi()
    },
    cihazlarAnahtari(id),
    { gorunur: true, konu: cihaz.id, is: 'kaldir' },
  )
  const bekliyor = cihaz.status === 'pending'
  return (
    <View style={ISLEM}>
      <Metin>
        {bekliyor
          ? 'Bu cihaz reddedilsin mi? Henüz anahtarı yok; yeniden eklenirse yine onay bekler.'
          : 'Bu cihazın yetkisi kaldırılsın mı? Şifreli verileri bir daha açamaz; yeniden eklenirse onay bekler. İşlem için telefonunuza kod gelir.'}
      </Metin>
      {tekYetkili && (
        <Uyari
          baslik="İşletmenin tek yetkili cihazı"
          simge="exclamationmark.triangle"
          testID={`son-cihaz-${cihaz.id}`}
          ton="danger"
        >
          Kaldırırsanız hiçbir cihaz müşteri bilgilerini açamaz. Yeniden açmak için kurtarma ifadesi
          gerekir.
        </Uyari>
      )}
      {cihaz.missingKey && (
        <Uyari
          baslik="Eski kayıtları açan cihaz"
          simge="exclamationmark.triangle"
          testID={`eskiyi-acan-${cihaz.id}`}
          ton="danger"
        >
          Kasa anahtarı sıfırlanmadan önceki kayıtlar bu cihazda açılıyor. Kaldırırsanız onları bir
          daha açamaz; başka cihazda açılmıyorlarsa tümden kaybolurlar.
        </Uyari>
      )}
      {bekliyor ? (
        <>
          <Dugme
            baslik="Reddet"
            mesgul={kaldirma.isPending}
            onPress={() => kaldirma.mutate(undefined)}
            testID={`kaldir-evet-${cihaz.id}`}
            tur="yikici"
          />
          <FormHatasi hata={kaldirma.error} />
        </>
      ) : (
        <CihazKodu
          action="revoke"
          deviceId={cihaz.id}
          gonderBaslik="Kod gönder"
          islem={kaldirma}
          yapBaslik="Yetkiyi kaldır"
          yikici
        />
      )}
      <Dugme baslik="Vazgeç" devreDisi={kaldirma.isPending} onPress={kapat} tur="sade" />
    </View>
  )
}

const SATIR = { gap: space[2], padding: space[4] } as const

const DUGMELER = { flexDirection: 'row', flexWrap: 'wrap', gap: space[4] } as const

const ISLEM = { gap: space[3], paddingTop: space[2] } as const
