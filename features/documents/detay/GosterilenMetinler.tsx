import { LEGAL_TITLE_FALLBACK, type MetinSurumleri } from '@/domain'
import { useGuncelSozlesmeler } from '@/features/user'
import { SatirGrubu } from '@/ui'
import { metinBasliklari } from '../pdf'

/** The legal texts that the person was shown, in the versions of that day. */
export function GosterilenMetinler({ surumler }: { surumler: MetinSurumleri }) {
  const basliklar = { ...LEGAL_TITLE_FALLBACK, ...metinBasliklari(useGuncelSozlesmeler().data) }
  return (
    <SatirGrubu
      baslik="Gösterilen metinler"
      satirlar={Object.entries(surumler).map(([anahtar, { v, sha256 }]) => ({
        alt: `Sürüm ${v} · SHA-256 ${sha256.slice(0, 16)}…`,
        baslik: basliklar[anahtar] ?? anahtar,
        testID: `metin-${anahtar}`,
      }))}
    />
  )
}
