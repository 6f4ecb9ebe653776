import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import type { GomuluSayfaProps } from './gomuluSayfa'

/** Gives the page the way to answer that it has on phones. */
const KOPRU = `<script>
globalThis.ReactNativeWebView = { postMessage: (mesaj) => parent.postMessage(mesaj, '*') }
</script>`

export function GomuluSayfa({ etiket, html, cevapGeldi, elci }: GomuluSayfaProps) {
  const cerceve = useRef<HTMLIFrameElement>(null)
  const [yukleme] = useState(() => Promise.withResolvers<void>())

  useImperativeHandle(elci, () => ({
    async gonder(mesaj) {
      await yukleme.promise
      cerceve.current?.contentWindow?.postMessage(mesaj, '*')
    },
  }))
  const dinle = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source === cerceve.current?.contentWindow) cevapGeldi(data)
  })
  useEffect(() => {
    const dinleyici = (olay: MessageEvent) => dinle(olay)
    window.addEventListener('message', dinleyici)
    return () => window.removeEventListener('message', dinleyici)
  }, [])
  return (
    <iframe
      onLoad={() => yukleme.resolve()}
      ref={cerceve}
      // It runs its own script and nothing else: no way out, and none into the app.
      sandbox="allow-scripts"
      srcDoc={html.replace('<head>', (bas) => bas + KOPRU)}
      style={{ border: 0, display: 'block', flex: 1 }}
      title={etiket}
    />
  )
}
