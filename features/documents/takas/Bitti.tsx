import { useRouter } from 'expo-router'
import { takasFarkindan, takasFarkMetni } from '@/domain'
import { Dugme, Metin, SatirGrubu, Sayfa } from '@/ui'
import {
  KesildiKarti,
  KesilenPdf,
  type KesilenPdfleri,
  useGuncelDurum,
  useParaninGunu,
} from '../kesim'
import { useBelgeYolu } from '../useBelgeYolu'
import { TakasKasasi } from './TakasKasasi'
import { type KesilenTakas, takasBelgeleri } from './takasTuru'

type Props = {
  takas: KesilenTakas & { pdf: KesilenPdfleri }
  /** Begins another trade-in. */
  yeni: () => void
}

/** Both documents stand. What is left to do with them can wait, or be done on their own screens. */
export function Bitti({ takas, yeni }: Props) {
  const router = useRouter()
  const belgeYolu = useBelgeYolu()
  const fark = takasFarkindan(takas.diffTry)
  const belgeler = takasBelgeleri(takas)
  // Both are cancelled at once.
  const status = useGuncelDurum('belge', { id: takas.purchaseDocId, status: takas.status })
  const para = useParaninGunu('belge', takas.purchaseDocId, null)
  return (
    <Sayfa>
      <KesildiKarti baslik="Takas kesildi" belge={{ ...takas, status }}>
        <Metin sayi style={{ textAlign: 'center' }} testID="bitti-fark">
          {takasFarkMetni(fark)}
        </Metin>
      </KesildiKarti>
      <KesilenPdf {...takas.pdf} status={status} />
      <SatirGrubu
        baslik="Belgeler"
        satirlar={belgeler.map(({ ad, ek, id, docNo }) => ({
          alt: 'Belgeyi aç',
          baslik: `${ad} ${docNo}`,
          onPress: () => router.replace({ pathname: belgeYolu('belge'), params: { id } }),
          testID: `bitti-ac-${ek}`,
        }))}
      />
      {status === 'issued' &&
        (fark.yon === 'esit' ? (
          <Metin testID="bitti-kasa-yok" tur="dipnot">
            Fark yok; kasaya işlenecek tutar yok.
          </Metin>
        ) : (
          <TakasKasasi fark={fark} para={para} swapId={takas.swapId} takas={takas} />
        ))}
      <Dugme baslik="Yeni takas" onPress={yeni} testID="bitti-yeni" tur="sade" />
    </Sayfa>
  )
}
