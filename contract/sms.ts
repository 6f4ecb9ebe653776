import { z } from 'zod'
import { PhoneField } from './alanlar'
import { base64ByteLength, SMS_MESSAGE_ENC_MAX } from './sabitler'

// Messages that a shop writes to a repair's customer.

const muhurluMesaj = z
  .string()
  .max(6000)
  .regex(/^[A-Za-z0-9+/]*={0,2}$/, 'Şifreli alan base64 olmalı')
  .refine((metin) => {
    const boy = base64ByteLength(metin)
    return boy >= 40 && boy <= SMS_MESSAGE_ENC_MAX
  }, 'Şifreli alan boyu geçersiz')

export const SendCustomSmsBody = z
  .strictObject({
    id: z.guid(),
    phone: PhoneField,
    text: z.string().max(1000),
    keyVersion: z.number().int().min(1),
    enc: muhurluMesaj,
    refKind: z.literal('service_ticket').optional(),
    refId: z.guid().optional(),
  })
  .refine(({ refKind, refId }) => !refKind === !refId, {
    path: ['refId'],
    error: 'Bağlı kayıt eksik',
  })
export type SendCustomSmsBody = z.infer<typeof SendCustomSmsBody>

export const CustomSmsQuery = z.object({
  refKind: z.literal('service_ticket'),
  refId: z.guid(),
})
export type CustomSmsQuery = z.infer<typeof CustomSmsQuery>
