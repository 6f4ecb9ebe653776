/** The soft background and strong foreground a status is drawn with. */
export type DurumTonu = 'success' | 'warning' | 'danger' | 'accent' | 'neutral'

export interface DurumEtiketi {
  label: string
  tone: DurumTonu
}
