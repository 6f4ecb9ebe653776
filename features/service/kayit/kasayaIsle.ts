import type { Gelen, OdemeYolu } from '@/domain'
import type { Kanal } from '@/features/records'
import { birKez, yol } from '@/session'
import { servisBul } from '../sorgular'

/**
 * Enters the final price of a repair into the cash book, where it stands once. Gives how it was paid there:
 * another phone may have been faster.
 */
export const servisiKasayaIsle = (
  kanal: Pick<Kanal, 'api' | 'isletmeId'>,
  ticketId: string,
  method: OdemeYolu,
): Promise<Gelen<OdemeYolu>> =>
  birKez(
    async () => {
      await kanal.api.post(yol`/shops/${kanal.isletmeId}/kasa/servis`, { ticketId, method })
      return method
    },
    async () => (await servisBul(kanal, ticketId))?.cash?.method,
  )
