import { DocFileTooLarge } from '@/features/keys'
import { cevapsiz } from '@/session'
import { HataSatiri, hataMetni, Metin, Uyari, useDuyuru, useUzadi } from '@/ui'

type Props = {
  /** What is being done. */
  asama: string | null
  hata?: unknown
  /** The document lies on the phone and goes out by itself. */
  bekliyor?: boolean
}

/** How far issuing has got, or why it hasn't worked. */
export function KesimSonucu({ asama, hata, bekliyor = false }: Props) {
  // Without a network each new attempt ends at once: what is said of it would only flicker.
  const suruyor = useUzadi(asama !== null, KISA_DENEME_MS)
  const bekledigi = bekliyor && !suruyor
  useDuyuru(bekledigi ? null : asama, true)
  return (
    <>
      {asama && !bekledigi && (
        <Metin testID="asama" tur="dipnot">
          {asama}…
        </Metin>
      )}
      {bekledigi ? (
        <Uyari
          baslik="İnternet yok"
          cevap
          simge="wifi.exclamationmark"
          testID="belge-bekliyor"
          ton="warning"
        >
          Belge bu telefonda şifreli bekliyor; bağlantı gelince kendiliğinden kesilir. Ekrandan
          çıkarsanız Ana sayfadan devam edebilirsiniz.
        </Uyari>
      ) : (
        Boolean(hata) && (
          <>
            <HataSatiri testID="kes-hata">
              {hata instanceof DocFileTooLarge ? hata.message : hataMetni(hata)}
            </HataSatiri>
            {cevapsiz(hata) && (
              <Metin tur="dipnot">
                Yeniden deneyin: ikinci kez kesilmez. Vazgeçerseniz önce Belgeler listesine bakın,
                kesilmiş olabilir.
              </Metin>
            )}
          </>
        )
      )}
    </>
  )
}

const KISA_DENEME_MS = 1000
