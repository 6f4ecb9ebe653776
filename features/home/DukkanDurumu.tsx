import type { YapilacaklarGirdisi } from '@/domain'
import { LevhaYukle, useBekleyenSozlesmeler } from '@/features/account'
import { type SifreDurumu, useSifre } from '@/features/keys'
import { useIsletme, useIsletmeGorunumu } from '@/session'
import { HataDurumu, Uyari, Yukleniyor } from '@/ui'
import { Yapilacaklar } from './Yapilacaklar'

/** Where the shop stands: its approval, and what is left to do. */
export function DukkanDurumu() {
  const { id, role } = useIsletme()
  const { data: gorunum, error, refetch } = useIsletmeGorunumu(id)
  const { data: sozlesmeler } = useBekleyenSozlesmeler()
  const { durum } = useSifre()
  if (!gorunum) return error ? <HataDurumu hata={error} yeniden={refetch} /> : <Yukleniyor />

  const reddedildi = gorunum.verification === 'rejected'
  return (
    <>
      {(reddedildi || gorunum.verification === 'suspended') && (
        <Uyari
          baslik={reddedildi ? 'Kayıt onaylanmadı' : 'İşletme askıya alındı'}
          simge="exclamationmark.triangle"
          ton="danger"
        >
          {gorunum.reviewNote || 'Ayrıntı için destekle iletişime geçin.'}
        </Uyari>
      )}
      {reddedildi && role === 'owner' && <LevhaYukle shopId={id} />}
      <Yapilacaklar cihaz={cihazDurumu(durum)} gorunum={gorunum} sozlesme={!!sozlesmeler?.length} />
    </>
  )
}

function cihazDurumu(durum: SifreDurumu | undefined): YapilacaklarGirdisi['cihaz'] {
  if (!durum || durum === 'kurulmamis') return null
  return durum === 'iptal' || durum === 'cihazYok' ? 'yetkisiz' : durum
}
