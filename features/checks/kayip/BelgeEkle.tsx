import { useState } from 'react'
import { belgeEklenir, type DeviceReport, EVIDENCE_LABEL } from '@/domain'
import { Alan, Dugme, duyur, FormHatasi, Kart, SatirGrubu, useCikisSorusu } from '@/ui'
import { KanitSec } from './KanitSec'
import { type Kanit, kanitAcik } from './kanit'
import { useBelgeEkle } from './sorgular'

const BELGELER = ['karakol_tutanagi', 'savcilik_belgesi'] as const
type Belge = (typeof BELGELER)[number]

const EN_KISA_NO = 2

const GONDERILMEDI = {
  baslik: 'Belge henüz gönderilmedi',
  metin: 'Çıkarsanız eklediğiniz fotoğraf silinir.',
}

/** Gives a report the official document that it was opened without. */
export function BelgeEkle({ kayip }: { kayip: DeviceReport }) {
  const [kind, setKind] = useState<Belge>('karakol_tutanagi')
  const [no, setNo] = useState('')
  const [kanit, setKanit] = useState<Kanit>()
  const ekleme = useBelgeEkle(kayip.id)
  const eklenir = belgeEklenir(kayip)
  useCikisSorusu(eklenir && kanit !== undefined, GONDERILMEDI)

  // Somebody else may have been faster: what was entered here hasn't arrived then.
  if (!eklenir) return <FormHatasi hata={ekleme.error} />
  const ref = no.trim()
  function gonder() {
    if (!kanit) return
    ekleme.mutate(
      { kind, ref, kanit },
      {
        onSuccess: () => {
          setKanit(undefined)
          duyur('Belge eklendi')
        },
      },
    )
  }
  return (
    <>
      <SatirGrubu
        baslik="Belge ekle"
        not={'Tutanak eklenirse bildirim öncelikli incelenir ve "belgesiz" etiketi kalkar.'}
        satirlar={BELGELER.map((belge) => ({
          baslik: EVIDENCE_LABEL[belge],
          onPress: () => setKind(belge),
          secili: belge === kind,
          testID: `ek-belge-${belge}`,
        }))}
      />
      <Kart>
        <Alan
          etiket="Tutanak / başvuru numarası"
          maxLength={60}
          onChangeText={setNo}
          testID="ek-belge-no"
          value={no}
        />
      </Kart>
      <KanitSec degisti={setKanit} kanit={kanit} />
      <FormHatasi hata={ekleme.error} />
      <Dugme
        baslik="Belgeyi gönder"
        devreDisi={ref.length < EN_KISA_NO || !kanit}
        yazma={ekleme}
        neden={
          !kanitAcik
            ? 'Belge fotoğrafı yükleme şu an kapalı.'
            : ref.length < EN_KISA_NO
              ? 'Tutanak ya da başvuru numarasını yazın.'
              : 'Belgenin fotoğrafını ekleyin.'
        }
        onPress={gonder}
        testID="ek-belge-gonder"
      />
    </>
  )
}
