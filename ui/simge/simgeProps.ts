import type { SimgeAdi } from '@/design'

export type SimgeProps = { ad: SimgeAdi; boyut?: number; renk?: string }
