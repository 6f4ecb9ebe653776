import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { TextInputInstance } from 'react-native'
import { type ImeiReading, type OkuyucuKarari, okuyucuKarari } from '@/domain'
import * as titresim from '@/platform/titresim'
import { tercih } from '@/session'
import { Alan, Dugme, duyur, Metin } from '@/ui'

type KodProps = {
  /** Takes the code or refuses it, and says so; null for a blank one. */
  oku: (metin: string) => OkuyucuKarari | null
  ipucu: string
  /** Called when the field has taken the focus by itself: phones scroll the page to it, which may have to be undone. */
  odaklandi?: () => void
  testID?: string
}

type Props = Omit<KodProps, 'oku' | 'ipucu'> & {
  /** Takes the phone or refuses it, and says so. */
  okundu: (sonuc: ImeiReading) => OkuyucuKarari
}

/** For handheld readers with which one phone after another is read. */
export function OkuyucuKutusu({ okundu, ...props }: Props) {
  return (
    <KodOkuyucu
      {...props}
      ipucu="USB ya da Bluetooth okuyucuyla IMEI barkodlarını art arda okutun."
      oku={(metin) => okuyucuKarari(metin, okundu)}
    />
  )
}

/** For handheld readers, which type a code and then press Enter. Once opened it stays open. */
export function KodOkuyucu({ odaklandi, testID = 'okuyucu', ...alan }: KodProps) {
  const [acik, setAcik] = useState<'tercihle' | 'dugmeyle' | null>(null)
  useEffect(() => {
    tercih
      .oku('okuyucu')
      .then((kayitli) => kayitli === '1' && setAcik('tercihle'))
      .catch(() => {}) // The button still opens it.
  }, [])
  if (acik) {
    const kendiliginden = acik === 'tercihle' ? odaklandi : undefined
    return <OkuyucuAlani {...alan} odaklandi={kendiliginden} testID={testID} />
  }
  return (
    <Dugme
      baslik="Barkod okuyucuyla okut"
      onPress={() => {
        setAcik('dugmeyle')
        tercih.yaz('okuyucu', '1').catch(() => {})
      }}
      simge="barcode.viewfinder"
      testID={`${testID}-ac`}
      tur="sade"
    />
  )
}

function OkuyucuAlani({ oku, ipucu, odaklandi, testID }: KodProps) {
  const alan = useRef<TextInputInstance>(null)
  // Readers type faster than the field can be drawn anew, so it keeps its text itself.
  const yazilan = useRef('')
  const [karar, setKarar] = useState<OkuyucuKarari | null>(null)
  const bildir = useEffectEvent(() => odaklandi?.())
  useEffect(() => bildir(), [])

  function okundu(metin: string) {
    yazilan.current = ''
    alan.current?.clear()
    const yeni = oku(metin)
    if (!yeni) return
    setKarar(yeni)
    duyur(yeni.mesaj)
    if (yeni.ok) titresim.basari()
    else titresim.hata()
    alan.current?.focus()
  }

  return (
    <>
      <Alan
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        autoFocus
        blurOnSubmit={false}
        etiket="Barkod okuyucu"
        ipucu={ipucu}
        onChangeText={(metin) => {
          yazilan.current = metin
        }}
        onSubmitEditing={({ nativeEvent }) => okundu(nativeEvent.text || yazilan.current)}
        placeholder="Okutun"
        ref={alan}
        returnKeyType="done"
        showSoftInputOnFocus={false}
        style={{ fontVariant: ['tabular-nums'] }}
        testID={testID}
      />
      {karar && (
        <Metin testID={`${testID}-sonuc`} tur={karar.ok ? 'ikincil' : 'hata'}>
          {karar.mesaj}
        </Metin>
      )}
    </>
  )
}
