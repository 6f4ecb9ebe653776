import { useState } from 'react'

/** What a long page says at its top once something is saved. With `bolum` the page goes there. */
export function useMesaj() {
  const [{ mesaj, sira }, setDurum] = useState({ mesaj: '', sira: 0 })
  return {
    mesaj,
    bolum: String(sira),
    soyle: (mesaj: string) => setDurum(({ sira }) => ({ mesaj, sira: sira + 1 })),
    sil: () => setDurum(({ sira }) => ({ mesaj: '', sira })),
  }
}
