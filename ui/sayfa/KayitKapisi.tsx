import { useLocalSearchParams } from 'expo-router'
import type { ReactNode } from 'react'
import { Sayfa } from './Sayfa'

interface Props {
  /** What the page says when its path names no record. */
  yok: ReactNode
  children: (id: string) => ReactNode
}

/** Opens the screen of the record that its path names. A link could name anything, or have lost its end. */
export function KayitKapisi({ yok, children }: Props) {
  const { id } = useLocalSearchParams()
  return typeof id === 'string' && kimlikOlabilir(id) ? children(id) : <Sayfa>{yok}</Sayfa>
}

const kimlikOlabilir = (id: string) => !/^\.{0,2}$|[/\\]/.test(id)
