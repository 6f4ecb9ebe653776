import { uuidV4 } from '@/domain'
import { sodium } from './sodyum'

/** A new record's id, made on the phone and kept until the server has answered. */
export function yeniKimlik(): string {
  return uuidV4(sodium.randombytes_buf(16))
}
