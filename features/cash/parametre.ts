import { useLocalSearchParams } from 'expo-router'
import { AY_RE, ayBasi, bugun, gunMu } from '@/domain'

// Days and months travel between screens in the address, where anything may stand.

export function useGunParametresi(): string {
  const { gun } = useLocalSearchParams()
  return typeof gun === 'string' && gunMu(gun) ? gun : bugun()
}

export function useAyParametresi(): string {
  const { ay } = useLocalSearchParams()
  return typeof ay === 'string' && AY_RE.test(ay) ? ay : ayBasi()
}
