import { useLocalSearchParams } from 'expo-router'
import { AY_RE, ayBasi, bugun, gunMu } from '@/domain'

// Days and months travel between screens in the address, where anything may stand.

/** A day after `enGec` opens today. */
export function useGunParametresi(enGec = '9'): string {
  const { gun } = useLocalSearchParams()
  return typeof gun === 'string' && gunMu(gun) && gun <= enGec ? gun : bugun()
}

/** A month after `enGec` opens the current one. */
export function useAyParametresi(enGec = ayBasi()): string {
  const { ay } = useLocalSearchParams()
  return typeof ay === 'string' && AY_RE.test(ay) && ay <= enGec ? ay : ayBasi()
}
