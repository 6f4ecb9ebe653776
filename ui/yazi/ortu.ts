import {
  type ComponentProps,
  createContext,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import type { TextInput, TextInputInstance } from 'react-native'

/** Something lies over the whole app, such as its lock. */
export const OrtuBaglami = createContext(false)

/** A field that begins with the focus gets it once it can be seen: nobody types beneath a cover. */
export function useIlkOdak({ autoFocus, ref }: ComponentProps<typeof TextInput>) {
  const ortulu = useContext(OrtuBaglami)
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
