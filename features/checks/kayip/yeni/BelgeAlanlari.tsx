import { BILDIRIM_BELGELERI, EVIDENCE_LABEL } from '@/domain'
import { Alan, Kart, SatirGrubu } from '@/ui'
import { KanitSec } from '../KanitSec'
import type { KayipTaslagi } from './useKayipFormu'

/** The official document that the report rests on. */
export function BelgeAlanlari({ kayip }: { kayip: KayipTaslagi }) {
  const { form, alan, degistir, kanit } = kayip
  const belgeli = form.belge !== 'none'
  return (
    <>
      <SatirGrubu
        baslik="Resmi belge"
        not={
          belgeli
            ? 'Belgeli bildirim öncelikli incelenir.'
            : 'Belgesiz bildirim daha geç incelenir ve "belgesiz" etiketiyle yayınlanır. Belgeyi sonradan ekleyebilirsiniz.'
        }
        satirlar={BILDIRIM_BELGELERI.map((belge) => ({
          baslik: belge === 'none' ? 'Belge yok' : EVIDENCE_LABEL[belge],
          onPress: () => degistir({ belge }),
          secili: belge === form.belge,
          testID: `belge-${belge}`,
        }))}
      />
      {belgeli && (
        <>
          <Kart>
            <Alan
              {...alan('belgeNo')}
              etiket="Tutanak / başvuru numarası"
              maxLength={60}
              testID="yeni-belge-no"
            />
          </Kart>
          <KanitSec {...kanit} />
        </>
      )}
    </>
  )
}
