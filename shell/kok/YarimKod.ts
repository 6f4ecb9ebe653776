import { useRouter } from 'expo-router'
import { useEffect, useRef } from 'react'
import { useYarimKod } from '@/features/user'
import { useOturum } from '@/session'
import { KURULMA_MS } from './kurulma'

/** Leads back to the form that waited for a code when the phone closed the app. */
export function YarimKod(): null {
  const girisli = useOturum().durum === 'acik'
  const { kod } = useYarimKod()
  const router = useRouter()
  const bakildi = useRef(false)
  useEffect(() => {
    // Later codes have their screen in front.
    if (kod === undefined || bakildi.current) return
    const bekle = setTimeout(() => {
      bakildi.current = true
      if (kod) router.navigate(girisli ? '/hesap' : '/giris')
    }, KURULMA_MS)
    return () => clearTimeout(bekle)
  }, [kod, girisli, router])
  return null
}
