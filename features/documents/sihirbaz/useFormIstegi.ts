import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'

interface FormIstegi {
  /** One that waits on this phone. */
  bekleyen?: string
  /** A cancelled document to be written anew. */
  yerine?: string
  /** A phone that another screen has read. */
  imei?: string
}

/** What a document's form is to begin with, and the way to the next one on the same screen. */
export function useFormIstegi() {
  const router = useRouter()
  const params = useLocalSearchParams()
  const [{ sira, istek }, sec] = useState(() => ({ sira: 0, istek: istekOku(params) }))
  return {
    ...istek,
    /** Counts the documents of this screen. */
    sira,
    yeni() {
      sec({ sira: sira + 1, istek: {} })
      // Or coming back to this address would bring the old document back.
      router.setParams({ bekleyen: undefined, imei: undefined, yerine: undefined })
    },
  }
}

/** A link may say anything, and the same thing twice. */
function istekOku({ yerine, bekleyen, imei }: Record<string, unknown>): FormIstegi {
  const metin = (deger: unknown) => (typeof deger === 'string' ? deger : undefined)
  return { yerine: metin(yerine), bekleyen: metin(bekleyen), imei: metin(imei) }
}
