import { fmtDate, type LegalDocument } from '@/domain'
import { Bekleme, Metin, Sayfa, UstSayfa } from '@/ui'
import { useSozlesmeMetni } from './sozlesmeSorgulari'

type Props = {
  /** The text to read; nothing while the reader is closed. */
  belge: LegalDocument | null | undefined
  kapat: () => void
}

/** Reads one legal text, over the screen that asks for its acceptance. */
export function SozlesmeMetni({ belge, kapat }: Props) {
  return (
    <UstSayfa acik={Boolean(belge)} baslik={belge?.title ?? ''} kapat={kapat} testID="sozlesme">
      {belge && <Okuyucu belge={belge} />}
    </UstSayfa>
  )
}

function Okuyucu({ belge }: { belge: LegalDocument }) {
  const metin = useSozlesmeMetni(belge)
  return (
    <Sayfa>
      {metin.data ? (
        <>
          <Metin tur="dipnot">
            Sürüm {belge.version} · {fmtDate(metin.data.publishedAt)}
          </Metin>
          <Metin selectable>{metin.data.bodyMd}</Metin>
          <Metin sayi selectable tur="dipnot">
            SHA-256: {metin.data.sha256}
          </Metin>
        </>
      ) : (
        <Bekleme okumalar={[metin]} />
      )}
    </Sayfa>
  )
}
