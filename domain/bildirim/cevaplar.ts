import type { BildirimIcerigi } from './bildirim'

// What the server tells of a shop's inbox.

export interface GelenBildirim {
  id: string
  kind: string
  title: string
  body: string
  createdAt: string
  readAt: string | null
  payload?: BildirimIcerigi
}

export interface GelenSayfasi {
  notifications: GelenBildirim[]
  /** In the whole inbox, not only on this page. */
  unread: number
}
