import type { Ton } from './tonlar'

// The tint that a job carries on every screen, so that people find it by colour.
export const IS_TON: Readonly<Record<string, Ton>> = {
  'documents.purchase': 'blue',
  'documents.sale': 'green',
  'network.check': 'indigo',
  'documents.invoice': 'teal',
  'documents.list': 'blue',
  'documents.audit': 'gray',
  'network.reports': 'teal',
  'network.live': 'purple',
  'daily.summary': 'yellow',
  'reserve.list': 'pink',
  'service.list': 'orange',
  'service.new': 'orange',
  'repair.prices': 'orange',
  'wanted.list': 'teal',
  'pricing.ask': 'red',
  'pricing.new_prices': 'teal',
  'pricing.pick': 'blue',
  'pricing.compare': 'indigo',
  'pricing.specs': 'gray',
  'insights.stock': 'brown',
  'insights.profit': 'green',
  'operator.sales': 'purple',
  'operator.new': 'purple',
  'stock.sales': 'red',
  'stock.products': 'brown',
  'stock.cash': 'teal',
  'credit.list': 'indigo',
  'supplier.list': 'brown',
  'directory.owner': 'teal',
  'directory.ads': 'yellow',
  'attribution.invite': 'pink',
  'core.staff': 'purple',
}

/** A job without a tint of its own takes `yedek`. */
export function isTonu(is: string, yedek: Ton): Ton {
  return Object.hasOwn(IS_TON, is) ? (IS_TON[is] ?? yedek) : yedek
}
