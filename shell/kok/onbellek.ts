import { type Query, QueryCache, type QueryCacheNotifyEvent } from '@tanstack/react-query'
import { okumayiIzle } from '@/session'

/**
 * What the server has answered. An answer from the future is an old one: the phone's clock has been put back
 * since, and would otherwise have to catch up before anything is read again.
 */
export class Onbellek extends QueryCache {
  override add(sorgu: Query): void {
    const yasaGore = sorgu.isStaleByTime.bind(sorgu)
    sorgu.isStaleByTime = (tazelik) => sorgu.state.dataUpdatedAt > Date.now() || yasaGore(tazelik)
    super.add(sorgu)
  }

  override notify(olay: QueryCacheNotifyEvent): void {
    okumayiIzle(olay)
    super.notify(olay)
  }
}
