import {
  type ComponentProps,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import type { TextInput, TextInputInstance } from 'react-native'
import { ortuluMu, ortuyuDinle } from '@/platform/ortu'

/** Whether something lies over the whole app, such as its lock. */
export const useOrtulu = () => useSyncExternalStore(ortuyuDinle, ortuluMu, ortuluMu)

/** A field that begins with the focus gets it once it can be seen: nobody types beneath a cover. */
export function useIlkOdak({ autoFocus, ref }: ComponentProps<typeof TextInput>) {
  const ortulu = useOrtulu()
  const [ertelendi, setErtelendi] = useState(Boolean(autoFocus) && ortulu)
  const alan = useRef<TextInputInstance>(null)
  useImperativeHandle(ref, () => alan.current as TextInputInstance)
  useEffect(() => {
    if (ortulu || !ertelendi) return
    alan.current?.focus()
    setErtelendi(false)
  }, [ortulu, ertelendi])
  return { autoFocus: autoFocus && !ortulu, ref: alan }
}
