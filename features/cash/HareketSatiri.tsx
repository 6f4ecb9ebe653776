import { fmtPhone, kasaKaynakAdi, kasaSaati, odemeAdi } from '@/domain'
import { isaretli } from '@/features/records'
import { Rozet, Satir } from '@/ui'
import type { AcilanHareket } from './sorgular'

interface Props {
  hareket: AcilanHareket
  kategori: string
  /** The owner sees who entered it. */
  sahip: boolean
  son: boolean
  ac: (hareketId: string) => void
  testID: string
}

export function HareketSatiri({ hareket, kategori, sahip, son, ac, testID }: Props) {
  const { id, method, at, enc, ic, canceledAt, cancelReason } = hareket
  const satirlar = [
    kasaSaati(at),
    kasaKaynakAdi(hareket),
    ic?.not ?? (enc && 'Not şifreli'),
    sahip && girenAdi(hareket),
    canceledAt && cancelReason && `İptal: ${cancelReason}`,
  ]
  return (
    <Satir
      alt={satirlar.filter(Boolean).join('\n')}
      baslik={`${kategori} · ${odemeAdi(method)}`}
      onPress={() => ac(id)}
      sag={canceledAt ? <Rozet ton="warning">İptal</Rozet> : <TutarRozeti {...hareket} />}
      son={son}
      testID={testID}
    />
  )
}

/** Who entered a move, for the owner's eyes. */
export function girenAdi({ mine, byPhone }: AcilanHareket): string | null {
  if (mine) return 'Siz'
  return byPhone ? fmtPhone(byPhone) : null
}

export function TutarRozeti(hareket: Parameters<typeof isaretli>[0]) {
  return <Rozet ton={hareket.dir === 'giris' ? 'success' : 'neutral'}>{isaretli(hareket)}</Rozet>
}
