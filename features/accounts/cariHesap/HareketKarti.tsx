import { useEffect, useRef, useState } from 'react'
import { type HostInstance, View } from 'react-native'
import { space } from '@/design'
import { bugun, fmtAn, fmtTry, type OdemeYolu, veresiyeIptalEdilebilir } from '@/domain'
import { KasaNotu, OdemeSecimi, SayimUyarisi, useKasaYolu } from '@/features/records'
import { cevapsiz, useIsletme } from '@/session'
import {
  Dugme,
  duyur,
  FormHatasi,
  type Gonderim,
  Kart,
  Metin,
  Satir,
  Uyari,
  useSayfaKaydirmasi,
} from '@/ui'
import { useDefter } from './defter'
import { ODEMEDEN } from './HareketFormu'
import { type AcilanHareket, type AcilanHesap, useHareketIptal, useKasayaIsle } from './sorgular'

type Props = {
  hesap: AcilanHesap
  hareket: AcilanHareket
  /** Not while the account is closed. */
  yazilir: boolean
  kapat: () => void
}

/** What can be done with a move that has been written. */
export function HareketKarti({ hesap, hareket, yazilir, kapat }: Props) {
  const { ad, kasadan, iptalNedenleri, hareket: metin } = useDefter()
  const kasaYolu = useKasaYolu({ enabled: kasadan })
  const sahip = useIsletme().role === 'owner'
  const isleme = useKasayaIsle(hesap.id, hareket.id)
  const iptal = useHareketIptal(hesap.id, hareket.id)
  const yer = useRef<HostInstance>(null)
  const { usteGetir } = useSayfaKaydirmasi()
  // The move stands somewhere below in a long list, and the page goes back there with this card.
  useEffect(() => usteGetir(yer.current), [usteGetir])
  const bitti = (sonuc: string) => ({
    onSuccess() {
      duyur(sonuc)
      kapat()
    },
  })

  const { kind, amountTry, createdAt, canceled, cancelReason, cash, not } = hareket
  // What this card has done itself shows on the account a moment before the card closes.
  const islendi = isleme.isPending || isleme.isSuccess
  const iptalEdildi = iptal.isPending || iptal.isSuccess
  const hata = iptal.error ?? isleme.error
  if (!yazilir && !hata) return null
  return (
    <View ref={yer}>
      <Kart testID={metin.kart.testID}>
        <Metin role="heading" tur="baslik">
          {metin.kart.baslik(kind, fmtTry(amountTry))}
        </Metin>
        <Metin tur="dipnot">{[fmtAn(createdAt), not].filter(Boolean).join(' · ')}</Metin>
        {!yazilir ? (
          <FormHatasi hata={hata} />
        ) : canceled && !iptalEdildi ? (
          <Uyari ton="neutral">{`İptal edilmiş: ${iptalNedenleri[cancelReason ?? ''] ?? ''}`}</Uyari>
        ) : (
          <>
            {kasadan &&
              kind === 'payment' &&
              (!cash || islendi) &&
              (kasaYolu === 'simdi' ? (
                <KasayaIsle
                  devreDisi={iptal.isPending}
                  gun={bugun(createdAt)}
                  isle={(yol) => isleme.mutate(yol, bitti('Kasaya işlendi'))}
                  yazma={isleme}
                />
              ) : (
                <KasaNotu nereden={ODEMEDEN} testID={`${ad}-kasasi`} yolu={kasaYolu} />
              ))}
            {/* Another phone was faster, with another way of paying. */}
            {cash && !islendi && !cevapsiz(isleme.error) && <FormHatasi hata={isleme.error} />}
            {cash && !sahip ? (
              <Uyari simge="lock" testID={`${ad}-iptal-sahibin`} ton="neutral">
                Kasaya işlenen ödemeyi işletme sahibi iptal eder.
              </Uyari>
            ) : iptalEdildi || veresiyeIptalEdilebilir(hareket, hesap.bakiye) ? (
              <Iptal
                devreDisi={isleme.isPending}
                iptalEt={(neden) => iptal.mutate(neden, bitti('Hareket iptal edildi'))}
                kasada={Boolean(cash)}
                yazma={iptal}
              />
            ) : (
              <Uyari simge="exclamationmark.triangle" testID={`${ad}-iptal-olmaz`} ton="warning">
                {metin.kart.iptalOlmaz}
              </Uyari>
            )}
          </>
        )}
        <Dugme
          baslik="Vazgeç"
          devreDisi={isleme.isPending || iptal.isPending}
          onPress={kapat}
          testID={`${metin.kart.testID}-vazgec`}
          tur="sade"
        />
      </Kart>
    </View>
  )
}

type IsProps = {
  yazma: Gonderim
  /** The other thing is being done. */
  devreDisi: boolean
}

type KasaProps = IsProps & {
  /** The day of the payment. */
  gun: string
  isle: (yol: OdemeYolu) => void
}

/** For a payment that isn't in the cash book yet. */
function KasayaIsle({ gun, isle, ...dugme }: KasaProps) {
  const { ad } = useDefter()
  const [yol, setYol] = useState<OdemeYolu>('nakit')
  return (
    <>
      <OdemeSecimi adli deger={yol} etiket="Kasaya işle" sec={setYol} testID={`${ad}-kasa-yol`} />
      {yol === 'nakit' && <SayimUyarisi gun={gun} yon="cikis" />}
      <FormHatasi hata={dugme.yazma.error} />
      <Dugme
        {...dugme}
        baslik="Kasaya işle"
        onPress={() => isle(yol)}
        simge="tray.and.arrow.up"
        testID={`${ad}-kasa-onayla`}
      />
    </>
  )
}

type IptalProps = IsProps & { kasada: boolean; iptalEt: (neden: string) => void }

function Iptal({ kasada, iptalEt, ...dugme }: IptalProps) {
  const { ad, iptalNedenleri, hareket } = useDefter()
  const nedenler = Object.entries(iptalNedenleri)
  const [secilen, setSecilen] = useState(nedenler[0]?.[0] ?? '')
  return (
    <>
      <Metin tur="dipnot">
        {`${hareket.kart.iptal}${kasada ? ' Kasadaki ödeme de geri alınır.' : ''}`}
      </Metin>
      <View style={TASAN}>
        {nedenler.map(([neden, adi], sira) => (
          <Satir
            baslik={adi}
            key={neden}
            onPress={() => setSecilen(neden)}
            secili={neden === secilen}
            son={sira === nedenler.length - 1}
            testID={`${ad}-neden-${neden}`}
          />
        ))}
      </View>
      <FormHatasi hata={dugme.yazma.error} olmadi="İptal edilmedi" />
      <Dugme
        {...dugme}
        baslik="İptal et"
        onPress={() => iptalEt(secilen)}
        testID={`${ad}-iptal-onayla`}
        tur="yikici"
      />
    </>
  )
}

/** Rows have an edge of their own. */
const TASAN = { marginHorizontal: -space[4] }
