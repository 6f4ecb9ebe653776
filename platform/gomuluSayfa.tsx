/** A small page of our own inside a screen, for what needs a browser to draw it. */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Platform, View } from 'react-native'
import { WebView } from 'react-native-webview'

export type SayfaElcisi = {
  /** The page gets it as a `message` event, if need be once it has loaded. */
  gonder: (mesaj: string) => void
}

export type GomuluSayfaProps = {
  /** What the page shows, for screen readers. */
  etiket: string
  /** A whole page that goes nowhere. It answers with `ReactNativeWebView.postMessage(text)`. */
  html: string
  cevapGeldi: (mesaj: string) => void
  elci: Ref<SayfaElcisi>
}

/** Fills what it stands in. */
export function GomuluSayfa({ etiket, html, cevapGeldi, elci }: GomuluSayfaProps) {
  const sayfa = useRef<WebView<object>>(null)
  const [yukleme] = useState(() => {
    let bitti = () => {}
    const bekle = new Promise<void>((resolve) => {
      bitti = resolve
    })
    return { bekle, bitti }
  })
  // The system may take the page's process away, and with it all that the page can do.
  const [dogus, setDogus] = useState(0)
  const yenidenAc = () => setDogus((onceki) => onceki + 1)

  useImperativeHandle(elci, () => ({
    async gonder(mesaj) {
      await yukleme.bekle
      sayfa.current?.injectJavaScript(`postMessage(${JSON.stringify(mesaj)}, '*'); true`)
    },
  }))
  return (
    <View
      accessibilityLabel={etiket}
      // An iPhone's screen reader then leaves the fingers to the page. Android has no such role, and would fail.
      accessibilityRole={Platform.OS === 'ios' ? 'allowsDirectInteraction' : undefined}
      accessible
      style={{ flex: 1 }}
    >
      <WebView<object>
        bounces={false}
        key={dogus}
        onContentProcessDidTerminate={yenidenAc}
        onLoadEnd={yukleme.bitti}
        onMessage={({ nativeEvent: { data, url } }) => {
          // Our own page has no address on the network.
          if (!/^https?:/.test(url)) cevapGeldi(data)
        }}
        onRenderProcessGone={yenidenAc}
        onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
        // Any address that isn't listed here would open in the phone's browser.
        originWhitelist={['*']}
        overScrollMode="never"
        ref={sayfa}
        scrollEnabled={false}
        setSupportMultipleWindows={false}
        source={{ html }}
        textZoom={100}
      />
    </View>
  )
}
