/*
 * Shows the legal texts in two parts: those still to be accepted, with a form, and all current
 * ones for reading. Both parts open the same reader through the state held at the top. Accepting
 * takes the texts out of the cached pending list, and the form gives way to the notice that
 * nothing is waiting.
 */
import { useState } from 'react'
import { fmtDate, type LegalDocument } from '@/domain'
import { Bekleme, Bos, Dugme, FormHatasi, Grup, Onay, Satir, Sayfa, Uyari } from '@/ui'
import { SozlesmeMetni } from './SozlesmeMetni'
import { useBekleyenSozlesmeler, useGuncelSozlesmeler, useSozlesmeOnayi } from './sozlesmeSorgulari'
import { useOnaylar } from './useOnaylar'

type OkuProps = { oku: (belge: LegalDocument) => void }

export function Sozlesmeler() {
  // The parts below call the same hooks again. Equal query keys share one cache entry, so the page
  // and its parts see the same data.
  const bekleyenler = useBekleyenSozlesmeler()
  const guncel = useGuncelSozlesmeler()
  // One reader serves both lists; null closes it.
  const [okunan, setOkunan] = useState<LegalDocument | null>(null)
  return (
    <Sayfa okumalar={[bekleyenler, guncel]}>
      <Bekleyenler oku={setOkunan} />
      <ButunMetinler oku={setOkunan} />
      <SozlesmeMetni belge={okunan} kapat={() => setOkunan(null)} />
    </Sayfa>
  )
}

/**
 * Three states: not loaded, something to accept, nothing to accept. The empty list must not reach
 * OnayFormu, where every() would be true and the button enabled with nothing to send.
 */
function Bekleyenler({ oku }: OkuProps) {
  const bekleyenler = useBekleyenSozlesmeler()
  if (!bekleyenler.data) return <Bekleme okumalar={[bekleyenler]} />
  if (bekleyenler.data.length) return <OnayFormu metinler={bekleyenler.data} oku={oku} />
  return (
    <Uyari simge="checkmark.circle" ton="success">
      Onay bekleyen metin yok.
    </Uyari>
  )
}

/**
 * The ticks live in this component, so they are gone once it is unmounted. All texts are accepted
 * in one request, which is why a single missing tick keeps the button disabled.
 */
function OnayFormu({ metinler, oku }: OkuProps & { metinler: LegalDocument[] }) {
  const { isaretli, isaretle } = useOnaylar()
  const onay = useSozlesmeOnayi()
  return (
    <>
      <Uyari baslik="Güncellenen metinler" simge="exclamationmark.triangle" ton="warning">
        Devam etmek için aşağıdaki metinleri okuyup onaylayın.
      </Uyari>
      <Grup>
        {metinler.map((metin) => (
          <Onay
            degistir={(secili) => isaretle(metin, secili)}
            etiket={onayEtiketi(metin)}
            key={metin.docKey}
            oku={() => oku(metin)}
            secili={isaretli(metin)}
          />
        ))}
      </Grup>
      <FormHatasi hata={onay.error} />
      <Dugme
        baslik="Onaylıyorum"
        devreDisi={!metinler.every(isaretli)}
        yazma={onay}
        neden="Onaylamak için bütün metinleri işaretleyin."
        onPress={() => onay.mutate(metinler)}
      />
    </>
  )
}

/**
 * Title "Terms", version 3 and note "New fees" give "Terms (sürüm 3) · New fees"; without a note
 * the label ends at the bracket.
 */
function onayEtiketi({ title, version, changeNote }: LegalDocument): string {
  return `${title} (sürüm ${version})${changeNote ? ` · ${changeNote}` : ''}`
}

function ButunMetinler({ oku }: OkuProps) {
  const guncel = useGuncelSozlesmeler()
  if (!guncel.data) return <Bekleme okumalar={[guncel]} />
  // Loaded but empty is told apart from still loading, which the line above has dealt with.
  if (!guncel.data.length) {
    return <Bos baslik="Henüz yayınlanmış metin yok" simge="doc.text" />
  }
  return (
    <Grup baslik="Tüm metinler">
      {guncel.data.map((metin, sira) => (
        <Satir
          alt={`Sürüm ${metin.version} · ${fmtDate(metin.publishedAt)}`}
          baslik={metin.title}
          key={metin.docKey}
          onPress={() => oku(metin)}
          simge="doc.text"
          son={sira === guncel.data.length - 1}
        />
      ))}
    </Grup>
  )
}
