import { useRouter } from 'expo-router'
import { type IslemYonu, type TakasFarki, takasFarkindan, takasFarkMetni } from '@/domain'
import { KasayaIsle, useKasayaIslenir } from '@/features/records'
import { useGit } from '@/shell'
import { Dugme, Metin, SatirGrubu, Sayfa, Uyari } from '@/ui'
import { KesildiKarti, KesilenPdf, type KesilenPdfleri, useGuncelDurum } from '../kesim'
import { useBelgeYolu } from '../useBelgeYolu'
import { type KesilenTakas, takasBelgeleri } from './takasKesici'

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
  return (
    <Sayfa>
      <KesildiKarti
        baslik="Takas kesildi"
        belge={{ ...takas, status, docNo: belgeler.map(({ docNo }) => docNo).join(' + ') }}
      >
        <Metin sayi style={{ textAlign: 'center' }} testID="bitti-fark">
          {takasFarkMetni(fark)}
        </Metin>
      </KesildiKarti>
      <KesilenPdf {...takas.pdf} />
      <SatirGrubu
        baslik="Belgeler"
        satirlar={belgeler.map(({ ad, ek, id, docNo }) => ({
          alt: 'Belgeyi aç',
          baslik: `${ad} ${docNo}`,
          onPress: () => router.replace({ pathname: belgeYolu('belge'), params: { id } }),
          testID: `bitti-ac-${ek}`,
        }))}
      />
      {status === 'issued' && <Kasa {...takas} fark={fark} />}
      <Dugme baslik="Yeni takas" onPress={yeni} testID="bitti-yeni" tur="sade" />
    </Sayfa>
  )
}

type KasaProps = Pick<KesilenTakas, 'swapId' | 'saleDocId'> & { fark: TakasFarki }

function Kasa({ fark, swapId, saleDocId }: KasaProps) {
  if (fark.yon === 'esit') {
    return (
      <Metin testID="bitti-kasa-yok" tur="dipnot">
        Fark yok; kasaya işlenecek tutar yok.
      </Metin>
    )
  }
  const tur = fark.yon === 'musteri_oder' ? 'sale' : 'purchase'
  return swapId ? (
    <KasayaIsle elleKalir refId={swapId} satislar={[saleDocId]} tur={tur} tutar={fark.tutarTry} />
  ) : (
    <ElleYaz tur={tur} />
  )
}

/** Without the trade-in's id, which got lost with the answer, the cash book takes the difference by hand. */
function ElleYaz({ tur }: { tur: IslemYonu }) {
  const git = useGit()
  if (!useKasayaIslenir()) return null
  const yon = tur === 'purchase' ? 'cikis' : 'giris'
  return (
    <Uyari
      // Not the difference: a deposit is in the cash book already.
      baslik={`${tur === 'purchase' ? 'Ödediğinizi' : 'Aldığınızı'} kasaya elle yazın`}
      eylem={
        <Dugme
          baslik="Kasa hareketi ekle"
          kucuk
          onPress={() => git({ pathname: '/kasa/yeni', params: { yon } })}
        />
      }
      simge="turkishlirasign.circle"
      ton="warning"
    >
      Takas kesilirken bağlantı koptu; fark buradan kendiliğinden işlenemiyor. Takası iptal
      ederseniz elle yazdığınızı da kasadan iptal edin.
    </Uyari>
  )
}
