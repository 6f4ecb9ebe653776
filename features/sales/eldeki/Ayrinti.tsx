import { type PropsWithChildren, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { radius, space } from '@/design'
import {
  AGING_DAYS,
  ayrilmaz,
  expectedProfit,
  fmtDate,
  fmtGb,
  fmtTry,
  formatTrMobile,
  type TlTutar,
  type TradeDoc,
} from '@/domain'
import { cihazAdi, type ElimdekiSatir } from '@/features/devices'
import { belgeDosyasi, useSifre, veriAdresi } from '@/features/keys'
import { CihazKaporasi, useKanal } from '@/features/records'
import { yol } from '@/session'
import { useGit } from '@/shell'
import {
  Dugme,
  FormHatasi,
  FormSiniri,
  Metin,
  Rozet,
  useBuyukYazi,
  useKonusuzIs,
  useTema,
  YanYana,
} from '@/ui'
import { StoktanCikar } from './StoktanCikar'
import { cihazSozleri } from './sozler'

type Props = { s: ElimdekiSatir; son: boolean }

/** All that is known of a phone on hand, and what can be done with it. */
export function Ayrinti({ s, son }: Props) {
  const { renk } = useTema()
  const { i, o } = s
  const git = useGit()
  const { altinda: sozler } = cihazSozleri(i)
  const { deviceId, purchaseDocId } = i
  return (
    <View
      style={[
        KUTU,
        { borderBottomWidth: son ? 0 : StyleSheet.hairlineWidth, borderColor: renk.separator },
      ]}
    >
      {sozler.length > 0 && (
        <View style={SARILAN}>
          {sozler.map((soz) => (
            <Rozet key={soz} ton={soz.startsWith('Garantili') ? 'success' : 'neutral'}>
              {soz}
            </Rozet>
          ))}
        </View>
      )}
      <Tutarlar s={s} />
      <Bilgiler s={s} />
      <Nereden s={s} />
      {purchaseDocId && <AlisBelgesi cihazId={deviceId} docId={purchaseDocId} />}
      <YanYana>
        <Dugme
          baslik="Vitrin etiketi"
          onPress={() => git({ pathname: '/elimdeki-cihazlar/etiket', params: { id: deviceId } })}
          simge="printer"
          testID={`stok-etiket-${deviceId}`}
          tur="ikincil"
        />
        <Dugme
          baslik="İlan metni"
          onPress={() => git({ pathname: '/elimdeki-cihazlar/ilan', params: { id: deviceId } })}
          simge="doc.on.doc"
          testID={`stok-ilan-${deviceId}`}
          tur="ikincil"
        />
      </YanYana>
      <CihazKaporasi ad={cihazAdi(o)} cihazId={deviceId} />
      {i.source === 'manual' && (
        <FormSiniri>
          <StoktanCikar cihazId={deviceId} />
        </FormSiniri>
      )}
    </View>
  )
}

const KUTU = { gap: space[3], padding: space[4], paddingTop: space[3] } as const

const SARILAN = { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] } as const

const aralik = (enAz: TlTutar, enCok: TlTutar) =>
  enAz === enCok ? fmtTry(enAz) : `${ayrilmaz(fmtTry(enAz))} – ${ayrilmaz(fmtTry(enCok))}`

function Tutarlar({ s: { i } }: Pick<Props, 's'>) {
  const { renk } = useTema()
  const { purchasePriceTry, suggestedMinTry, suggestedMaxTry } = i
  const kar = expectedProfit(purchasePriceTry, suggestedMinTry, suggestedMaxTry)
  const zararda = (tutar: TlTutar) => tutar.startsWith('-')
  return (
    <>
      <YanYana oranlar={[2, 3]}>
        <Deger etiket="Alış">{fmtTry(purchasePriceTry)}</Deger>
        <Deger etiket="Satış önerisi">
          {suggestedMinTry && suggestedMaxTry ? aralik(suggestedMinTry, suggestedMaxTry) : '-'}
        </Deger>
      </YanYana>
      {kar && (
        <Deger
          etiket="Beklenen kâr"
          renk={zararda(kar.maxTry) ? renk.danger : zararda(kar.minTry) ? undefined : renk.success}
        >
          {aralik(kar.minTry, kar.maxTry)}
        </Deger>
      )}
    </>
  )
}

type DegerProps = PropsWithChildren<{ etiket: string; renk?: string }>

function Deger({ etiket, renk, children }: DegerProps) {
  return (
    <View>
      <Metin tur="dipnot">{etiket}</Metin>
      <Metin sayi style={renk !== undefined && { color: renk }} tur="baslik">
        {children}
      </Metin>
    </View>
  )
}

function Bilgiler({ s: { i, o, cihaz } }: Pick<Props, 's'>) {
  const altAlta = useBuyukYazi()
  const bilgiler = [
    ['IMEI 1', cihaz?.imei1],
    ['IMEI 2', cihaz?.imei2],
    ['Hafıza', o.storageGb && fmtGb(o.storageGb)],
    ['Renk', o.renk],
    ['Not', cihaz?.notes],
  ].filter(([, deger]) => deger)
  if (!bilgiler.length) return null
  return (
    <View style={{ gap: space[1] }} testID={`stok-bilgi-${i.deviceId}`}>
      {bilgiler.map(([etiket, deger]) => (
        <View key={etiket} style={!altAlta && { flexDirection: 'row' }}>
          <Metin style={!altAlta && { width: 72 }} tur="dipnot">
            {etiket}
          </Metin>
          <Metin sayi selectable style={{ flexShrink: 1 }} tur="ikincil">
            {deger}
          </Metin>
        </View>
      ))}
    </View>
  )
}

/** How the phone came into the shop, and when. */
function Nereden({ s: { i, o } }: Pick<Props, 's'>) {
  const { renk } = useTema()
  const gelis = i.source === 'manual' ? 'elle eklendi' : 'alındı'
  return (
    <View style={{ gap: space[1] }}>
      {o.kimden && (
        <Metin sayi tur="ikincil">
          {['Kimden: ', o.kimden, o.kimdenTelefon && ` · ${formatTrMobile(o.kimdenTelefon)}`]}
        </Metin>
      )}
      <Metin sayi tur="dipnot">
        {[
          `${fmtDate(i.acquiredAt)} tarihinde ${gelis}`,
          `${i.daysInStock} gündür stokta`,
          i.purchaseDocNo,
        ]
          .filter(Boolean)
          .join(' · ')}
      </Metin>
      {i.daysInStock > AGING_DAYS && (
        <Metin style={{ color: renk.warning }} tur="dipnot">
          {`${AGING_DAYS} günden uzun stokta; fiyatı gözden geçirmek isteyebilirsiniz.`}
        </Metin>
      )}
    </View>
  )
}

/** The document with which the phone was bought, and the photos that were taken then. */
function AlisBelgesi({ cihazId, docId }: { cihazId: string; docId: string }) {
  const git = useGit()
  const { renk } = useTema()
  const oku = useFotoOku(docId)
  const { durum } = useSifre()
  const [fotolar, setFotolar] = useState<readonly string[]>()
  return (
    <>
      <YanYana>
        <Dugme
          baslik="Fotoğraflar"
          devreDisi={durum !== undefined && durum !== 'yetkili'}
          mesgul={oku.isPending}
          neden="Bu telefonda kasa anahtarı yok."
          onPress={() => {
            setFotolar(undefined)
            oku.mutate(undefined, { onSuccess: setFotolar })
          }}
          simge="photo.on.rectangle"
          testID={`stok-foto-${cihazId}`}
          tur="ikincil"
        />
        <Dugme
          baslik="Alış belgesi"
          onPress={() => git({ pathname: '/belge/belge', params: { id: docId } })}
          simge="doc.text"
          testID={`stok-belge-${cihazId}`}
          tur="ikincil"
        />
      </YanYana>
      <FormHatasi hata={oku.error} />
      {fotolar?.length === 0 && (
        <Metin testID="stok-foto-yok" tur="dipnot">
          Alış belgesinde cihaz fotoğrafı yok.
        </Metin>
      )}
      {fotolar !== undefined && fotolar.length > 0 && (
        <View style={SARILAN}>
          {fotolar.map((adres, sira) => (
            <Image
              accessible
              aria-label={`Cihaz fotoğrafı ${sira + 1}`}
              key={adres}
              resizeMode="cover"
              source={{ uri: adres }}
              style={[FOTO, { backgroundColor: renk.surfaceAlt }]}
              testID={`stok-gorsel-${sira}`}
            />
          ))}
        </View>
      )}
    </>
  )
}

const FOTO = { aspectRatio: 0.75, borderRadius: radius.control, width: '31%' } as const

function useFotoOku(docId: string) {
  const { api, isletmeId, anahtarla } = useKanal()
  return useKonusuzIs(async (): Promise<readonly string[]> => {
    const belge = await api.get<TradeDoc>(yol`/shops/${isletmeId}/documents/${docId}`)
    const { photos } = belge.files
    if (!belge.lookupId || !photos.length) return []
    return anahtarla(async (anahtarlik) => {
      const adresler: string[] = []
      for (const foto of photos) {
        const bayt = await belgeDosyasi(api, anahtarlik, isletmeId, belge, foto, 'foto')
        adresler.push(veriAdresi('image/jpeg', bayt))
      }
      return adresler
    })
  })
}
