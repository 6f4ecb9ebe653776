import { useContext } from 'react'
import {
  checkParty,
  ID_PHOTO_CONSENT_TEXT,
  ID_PHOTO_HINT,
  LEGAL_TITLE_FALLBACK,
  type LegalDocument,
  NOTICE_SHOWN_LABEL,
  NOTICE_SHOWN_MINOR_LABEL,
  noticeSummary,
} from '@/domain'
import { useSozlesmeMetni } from '@/features/user'
import { Dugme, Grup, HataSatiri, Kart, Metin, Onay, Satir, Yukleniyor } from '@/ui'
import type { AdimProps, YasalMetinler } from './adim'
import { FotoSahibi, useFotoAl } from './foto'

type Props = AdimProps &
  YasalMetinler & {
    /** Whether the shop keeps photos of ID cards. */
    kimlikAkisi: boolean
    /** The day in Istanbul, as "2026-03-17". */
    bugun: string
  }

/** Records that the person was told how the shop treats personal data. */
export function AydinlatmaAdimi({ t, set, legal, kimlikAkisi, oku, bugun }: Props) {
  const { customer_notice: metin, id_photo_consent: rizaMetni } = legal
  return (
    <>
      <Kart testID="aydinlatma-ozet">
        <Metin role="heading" tur="baslik">
          {metin?.title ?? LEGAL_TITLE_FALLBACK.customer_notice}
        </Metin>
        {metin ? (
          <>
            <MetinOzeti metin={metin} />
            <Metin tur="dipnot">Sürüm {metin.version} · tam metin ve SHA-256 belgeye yazılır</Metin>
          </>
        ) : (
          <Metin tur="ikincil">Metin henüz yayınlanmadı; kişiyi bilgilendirip devam edin.</Metin>
        )}
      </Kart>
      <Grup not="Aydınlatma metni onaya bağlı değildir: kişiye gösterildiği kaydedilir (sürüm ve SHA-256 belgede).">
        <Onay
          degistir={(aydinlatma) => set((eski) => ({ ...eski, aydinlatma }))}
          eksik={!t.aydinlatma}
          etiket={checkParty(t.kisi, bugun).minor ? NOTICE_SHOWN_MINOR_LABEL : NOTICE_SHOWN_LABEL}
          oku={metin && (() => oku(metin))}
          secili={t.aydinlatma}
          testID="aydinlatma"
        />
      </Grup>
      {/* Who has agreed can take it back, also once the shop keeps no photos any more. */}
      {((kimlikAkisi && rizaMetni) || t.kimlikRiza) && (
        <KimlikFotografi oku={oku} rizaMetni={rizaMetni} set={set} t={t} />
      )}
    </>
  )
}

/** What the notice says in short. The step can be passed without it: the whole text is there to read. */
function MetinOzeti({ metin }: { metin: LegalDocument }) {
  const { data, isPending, refetch } = useSozlesmeMetni(metin)
  if (isPending) return <Yukleniyor />
  if (!data) {
    return (
      <>
        <HataSatiri testID="aydinlatma-hata">
          Özet yüklenemedi. Bağlantıyı kontrol edin ya da metni "Oku" ile kişiyle birlikte okuyun.
        </HataSatiri>
        <Dugme
          baslik="Tekrar dene"
          kucuk
          onPress={() => void refetch()}
          testID="aydinlatma-yeniden"
          tur="ikincil"
        />
      </>
    )
  }
  const ozet = noticeSummary(data.bodyMd) ?? ['Metni kişiyle birlikte "Oku" düğmesinden okuyun.']
  return ozet.map((paragraf) => (
    <Metin key={paragraf} tur="ikincil">
      {paragraf}
    </Metin>
  ))
}

function KimlikFotografi({
  t: { kimlikRiza, kimlikFoto },
  set,
  rizaMetni,
  oku,
}: AdimProps & Pick<YasalMetinler, 'oku'> & { rizaMetni: LegalDocument | undefined }) {
  const { fotoAl, hata } = useFotoAl(`${useContext(FotoSahibi)} kimlik`, (adres) =>
    set((eski) => ({ ...eski, kimlikFoto: adres })),
  )
  const kaldir = () => set((eski) => ({ ...eski, kimlikFoto: null }))
  return (
    <>
      <Grup
        baslik="Kimlik fotoğrafı (isteğe bağlı)"
        not={`${ID_PHOTO_HINT} Rıza verilmezse belge yine kesilir.`}
      >
        <Onay
          degistir={(riza) =>
            set((eski) => ({
              ...eski,
              kimlikRiza: riza,
              kimlikFoto: riza ? eski.kimlikFoto : null,
            }))
          }
          eksik={kimlikRiza && !kimlikFoto}
          etiket={ID_PHOTO_CONSENT_TEXT}
          oku={rizaMetni && (() => oku(rizaMetni))}
          secili={kimlikRiza}
          testID="kimlik-riza"
        />
        {kimlikRiza && !kimlikFoto && (
          <>
            <Satir
              baslik="Ön yüzü çek"
              onPress={() => fotoAl('kamera')}
              simge="camera"
              testID="kimlik-kamera"
            />
            <Satir
              baslik="Fotoğraflardan seç"
              onPress={() => fotoAl('galeri')}
              simge="photo.on.rectangle"
              son
              testID="kimlik-galeri"
            />
          </>
        )}
        {kimlikRiza && kimlikFoto && (
          <>
            <Satir baslik="Ön yüz çekildi" simge="checkmark.circle.fill" testID="kimlik-var" />
            <Satir baslik="Kaldır" onPress={kaldir} simge="trash" son yikici />
          </>
        )}
      </Grup>
      {hata && <HataSatiri>{hata}</HataSatiri>}
    </>
  )
}
