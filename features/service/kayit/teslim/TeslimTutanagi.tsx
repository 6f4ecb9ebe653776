import { useState } from 'react'
import {
  SERVIS_TESLIM_SURUMU,
  type ServisTeslimKaydi,
  servisTeslimSartlari,
  servisTeslimSuresiVar,
  servisTeslimTutanagiHtml,
} from '@/domain'
import { useImzaKonusu } from '@/features/documents'
import { useSifre } from '@/features/keys'
import { PaylasDugmesi } from '@/features/records'
import { eminMi } from '@/platform/soru'
import { gorunumNedeni, useIsletme, useIsletmeGorunumu } from '@/session'
import { Alan, Bekleme, Dugme, duyur, FormHatasi, Grup, Kart, Metin, Uyari } from '@/ui'
import type { AcilanServis } from '../../sorgular'
import { IMZASIZ, ImzaDustu } from '../durum/ImzaDustu'
import { ImzaAlinamaz, TeslimImzasi } from '../durum/TeslimAlan'
import type { DurumAkisi } from '../durum/useDurumAkisi'
import { useTeslimKaydi } from '../ekler'

type Props = { kayit: AcilanServis; akis: DurumAkisi; simdi: number }

/** Who took the phone, and the paper that says so. */
export function TeslimTutanagi({ kayit, akis, simdi }: Props) {
  const { id, no, delivery, ic } = kayit
  const okuma = useTeslimKaydi(id, delivery !== null)
  const { muhurler } = useSifre()
  const gorunum = useIsletmeGorunumu(useIsletme().id)
  // While the closing is still being saved, its own signature is on the way.
  const eklenir = !delivery && !akis.degisim.isPending && servisTeslimSuresiVar(kayit, simdi)
  const dukkan = gorunum.data
  return (
    <Grup baslik="Teslim tutanağı" not={tutanakNotu(delivery !== null, eklenir)}>
      <Kart testID="servis-teslim">
        {delivery &&
          (okuma.data === undefined ? (
            <Bekleme okumalar={[okuma]} />
          ) : (
            <TeslimAlanKisi imzalanan={akis.imzalanan} teslim={okuma.data} />
          ))}
        {eklenir &&
          (muhurler || akis.imzalanan || akis.imzali ? (
            <SonradanImza akis={akis} kayit={kayit} />
          ) : (
            <ImzaAlinamaz />
          ))}
        <PaylasDugmesi
          baslik="Teslim tutanağını paylaş / yazdır"
          devreDisi={!ic || !dukkan || okuma.isLoading}
          hazirlaniyor="Tutanak hazırlanıyor"
          dosya={async () => {
            if (!ic || !dukkan || (akis.imzali && !(await eminMi(KAYDEDILMEDI)))) return
            return {
              ad: `teslim-tutanagi-${no}.pdf`,
              boy: 'A5',
              html: servisTeslimTutanagiHtml(dukkan, kayit, ic, okuma.data ?? null),
            }
          }}
          neden={ic ? gorunumNedeni(gorunum) : 'Müşteri bilgileri bu telefonda açılamıyor.'}
          testID="teslim-tutanak"
        />
      </Kart>
    </Grup>
  )
}

const KAYDEDILMEDI = {
  baslik: 'İmza henüz kaydedilmedi',
  metin: 'Tutanakta çıkması için önce “İmzayı kaydet”e dokunun.',
  eylem: 'İmzasız yazdır',
}

function tutanakNotu(kayitli: boolean, eklenir: boolean): string | undefined {
  if (kayitli) return 'İmza ve teslim alan değiştirilemez.'
  return eklenir
    ? 'İmza yoksa kayıt kapandıktan sonraki 7 gün içinde bir kez eklenebilir.'
    : undefined
}

type KisiProps = { teslim: ServisTeslimKaydi | null } & Pick<DurumAkisi, 'imzalanan'>

function TeslimAlanKisi({ teslim, imzalanan }: KisiProps) {
  const { alan = null, imza = null } = teslim ?? {}
  return (
    <>
      <Metin testID="teslim-alan">
        {alan ? `Teslim alan: ${alan}` : 'Müşterinin kendisi teslim aldı'}
      </Metin>
      <Metin testID="teslim-imza-durum" tur="dipnot">
        {imza ? 'İmzalı' : 'İmzasız'}
      </Metin>
      {/* An earlier try had got through, or another phone was faster. */}
      {imzalanan && (imzalanan.alan !== alan || imzalanan.imza !== imza) && (
        <Uyari
          baslik="Tutanak önceden kaydedilmiş"
          simge="exclamationmark.triangle"
          testID="teslim-onceki"
          ton="warning"
        >
          Bu ekranda son girdiğiniz ad ve imza yazılmadı.
        </Uyari>
      )}
    </>
  )
}

type ImzaProps = Pick<Props, 'kayit' | 'akis'>

/** For a phone that left without a signature, or whose signature didn't get through. */
function SonradanImza({ akis, kayit }: ImzaProps) {
  const { tutanak, imzalanan } = akis
  const [alan, setAlan] = useState(imzalanan?.alan ?? '')
  const [atilan, setAtilan] = useState((akis.imza !== 'gecersiz' && imzalanan?.imza) || null)
  const ad = alan.trim() || null
  const { tutar: imzaTutar, imzalandi } = useImzaKonusu(atilan, () =>
    JSON.stringify([ad, servisTeslimSartlari(kayit)]),
  )
  const imza = imzaTutar ? atilan : null
  // Somebody may have taken the phone without signing, and that didn't get through.
  const adYeter = imzalanan !== null && ad !== null

  async function kaydet() {
    if (!imzaTutar && !(await eminMi(IMZASIZ))) return
    tutanak.mutate(
      { v: SERVIS_TESLIM_SURUMU, alan: ad, imza },
      { onSuccess: () => duyur('Teslim tutanağı kayıtlı') },
    )
  }
  return (
    <>
      <Alan
        autoCapitalize="words"
        autoComplete="off"
        autoCorrect={false}
        etiket="Teslim alan başkasıysa adı (isteğe bağlı)"
        maxLength={80}
        onChangeText={setAlan}
        testID="teslim-sonra-alan"
        value={alan}
      />
      <TeslimImzasi
        akis={akis}
        degisti={(yeni) => {
          setAtilan(yeni)
          imzalandi()
        }}
        hedef={kayit.status}
        imza={imza}
        tutulan={atilan}
      />
      {!imzaTutar && <ImzaDustu />}
      <FormHatasi hata={tutanak.error} />
      <Dugme
        baslik="İmzayı kaydet"
        devreDisi={!imza && !adYeter}
        yazma={tutanak}
        neden="Önce imza alın."
        onPress={kaydet}
        testID="teslim-sonra-kaydet"
      />
    </>
  )
}
