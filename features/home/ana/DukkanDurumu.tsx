import type { YapilacaklarGirdisi } from '@/domain'
import { type SifreDurumu, useSifre } from '@/features/keys'
import { LevhaYukle, useBekleyenSozlesmeler } from '@/features/user'
import { useIsletme, useIsletmeGorunumu } from '@/session'
import { Bekleme, Uyari } from '@/ui'
import { Yapilacaklar } from './Yapilacaklar'

/** Where the shop stands: its approval, and what is left to do. */
export function DukkanDurumu() {
  const { id, role } = useIsletme()
  const okuma = useIsletmeGorunumu(id)
  const { data: sozlesmeler } = useBekleyenSozlesmeler()
  const { durum, cihazlar } = useSifre()
  const gorunum = okuma.data
  if (!gorunum) return <Bekleme okumalar={[okuma]} />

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
      <Yapilacaklar
        bekleyenler={cihazlar.filter(({ status }) => status === 'pending').length}
        cihaz={cihazDurumu(durum)}
        gorunum={gorunum}
        sozlesme={!!sozlesmeler?.length}
      />
    </>
  )
}

function cihazDurumu(durum: SifreDurumu | undefined): YapilacaklarGirdisi['cihaz'] {
  if (!durum || durum === 'kurulmamis') return null
  return durum === 'iptal' || durum === 'cihazYok' ? 'yetkisiz' : durum
}
