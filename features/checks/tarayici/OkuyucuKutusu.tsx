import { useEffect, useRef, useState } from 'react'
import type { TextInputInstance } from 'react-native'
import { type ImeiReading, type OkuyucuKarari, okuyucuKarari } from '@/domain'
import * as titresim from '@/platform/titresim'
import { tercih } from '@/session'
import { Alan, Dugme, Metin } from '@/ui'

type Props = {
  /** Takes the phone or refuses it, and says so. */
  okundu: (sonuc: ImeiReading) => OkuyucuKarari
  /** The user looks at something else on the page, which focus would scroll away. */
  bekler?: boolean
  testID?: string
}

/** For handheld readers, which type a code and then press Enter. Once opened it stays open. */
export function OkuyucuKutusu({ okundu, bekler = false, testID = 'okuyucu' }: Props) {
  const [acik, setAcik] = useState<'tercihle' | 'dugmeyle' | null>(null)
  useEffect(() => {
    tercih
      .oku('okuyucu')
      .then((kayitli) => kayitli === '1' && setAcik('tercihle'))
      .catch(() => {}) // The button still opens it.
  }, [])
  if (acik) {
    return <OkuyucuAlani odakli={acik === 'dugmeyle' || !bekler} okundu={okundu} testID={testID} />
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

type AlanProps = Pick<Props, 'okundu' | 'testID'> & { odakli: boolean }

function OkuyucuAlani({ okundu, odakli, testID }: AlanProps) {
  const alan = useRef<TextInputInstance>(null)
  // Readers type faster than the field can be drawn anew, so it keeps its text itself.
  const yazilan = useRef('')
  const [karar, setKarar] = useState<OkuyucuKarari | null>(null)

  function oku(metin: string) {
    yazilan.current = ''
    alan.current?.clear()
    const yeni = okuyucuKarari(metin, okundu)
    if (!yeni) return
    setKarar(yeni)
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
        autoFocus={odakli}
        blurOnSubmit={false}
        etiket="Barkod okuyucu"
        ipucu="USB ya da Bluetooth okuyucuyla IMEI barkodlarını art arda okutun."
        onChangeText={(metin) => {
          yazilan.current = metin
        }}
        onSubmitEditing={({ nativeEvent }) => oku(nativeEvent.text || yazilan.current)}
        placeholder="Okutun"
        ref={alan}
        returnKeyType="done"
        showSoftInputOnFocus={false}
        style={{ fontVariant: ['tabular-nums'] }}
        testID={testID}
      />
      {karar && (
        <Metin aria-live="polite" testID={`${testID}-sonuc`} tur={karar.ok ? 'ikincil' : 'hata'}>
          {karar.mesaj}
        </Metin>
      )}
    </>
  )
}
