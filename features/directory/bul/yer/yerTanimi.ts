import { type Place, uzaklikMetni } from '@/domain'

/** What a place is, and another word about it, as far as either is known. */
export const yerTanimi = ({ member, category }: Place, ek: string | null) =>
  [member ? 'varnocu üyesi' : category, ek].filter(Boolean).join(' · ')

export const uzakligi = ({ km }: Place) => (km === null ? null : uzaklikMetni(km))
