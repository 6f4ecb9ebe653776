import { useRouter } from 'expo-router'
import type { ComponentProps, PropsWithChildren } from 'react'
import type { IslemYonu, TlTutar } from '@/domain'
import { KasayaIsle } from '@/features/records'
import { Bekleme, Dugme, Sayfa } from '@/ui'
import { useBelgeYolu } from '../useBelgeYolu'
import { KesildiKarti } from './KesildiKarti'
import { KesilenIsler } from './KesilenIsler'
import { KesilenPdf } from './KesilenPdf'
import { useGuncelDurum } from './useGuncelDurum'
import type { KesilenPdfleri } from './useKesilenPdf'
import { useParaninGunu } from './useParaninGunu'

type Props = PropsWithChildren<
  Pick<ComponentProps<typeof KesilenIsler>, 'alinan' | 'satilan'> & {
    baslik: string
    belge: ComponentProps<typeof KesildiKarti>['belge'] & { id: string; pdf: KesilenPdfleri }
    tur: IslemYonu
    tutar: TlTutar
    /** The document's own screen. */
    ekran: 'belge' | 'toplu'
    /** The cancelled paper in whose place it was issued. */
    yerine?: string
    /** What the paper's money rests on: until that is read, none is posted. */
    dayanak?: ComponentProps<typeof Bekleme>['okumalar'][number]
    /** Begins another document of the same kind. */
    yeni: { baslik: string; onPress: () => void }
  }
>

/** One document stands. What is left to do with it can wait, or be done on its own screen. */
export function KesildiSayfasi({
  baslik,
  belge,
  tur,
  tutar,
  ekran,
  yeni,
  alinan,
  satilan,
  dayanak,
  yerine,
  children,
}: Props) {
  const router = useRouter()
  const belgeYolu = useBelgeYolu()
  const { id } = belge
  const status = useGuncelDurum(ekran, belge)
  const para = useParaninGunu(ekran, id, yerine ?? null)
  return (
    <Sayfa>
      <KesildiKarti baslik={baslik} belge={{ ...belge, status }}>
        {children}
      </KesildiKarti>
      <KesilenPdf {...belge.pdf} status={status} />
      {status === 'issued' && dayanak && (
        <Bekleme
          metin="Kapora alınmış mı, bakılamadı; bu bilinmeden para kasaya işlenmez."
          okumalar={[dayanak]}
        />
      )}
      {status === 'issued' && !dayanak && (
        <KesilenIsler alinan={alinan} satilan={satilan}>
          {(kasa) => <KasayaIsle {...kasa} para={para} refId={id} tur={tur} tutar={tutar} />}
        </KesilenIsler>
      )}
      <Dugme
        baslik="Belgeyi aç"
        onPress={() => router.replace({ pathname: belgeYolu(ekran), params: { id } })}
        testID="bitti-ac"
        tur="ikincil"
      />
      <Dugme {...yeni} testID="bitti-yeni" tur="sade" />
    </Sayfa>
  )
}
