import { useQueryClient } from '@tanstack/react-query'
import { useCallback } from 'react'
import { Platform } from 'react-native'
import { bildirimeHazirla, izinDurumu, useOturum } from '@/session'
import { useOkuma } from './useOkuma'
import { useOndeyken } from './useOndeyken'

export const BILDIRIM_IZNI = ['push', 'izin'] as const

/** Whether this phone shows notifications. */
export const useBildirimIzni = () => useOkuma({ queryKey: BILDIRIM_IZNI, queryFn: izinDurumu })

/** Where the phone's own settings allow them. */
export const BILDIRIM_YERI =
  Platform.OS === 'android'
    ? 'Ayarlar → Uygulamalar → varnocu → Bildirimler'
    : 'Ayarlar → varnocu → Bildirimler'

const KAPALI = `Bu telefonda bildirimler kapalı; telefonun ${BILDIRIM_YERI} bölümünden açabilirsiniz.`

interface Ayar {
  /** What stands in its place on a phone that shows none, before the way to allow them. */
  sozsuz?: string
  /** What the promise is about holds already. Otherwise it does once something is saved on this screen. */
  duruyor?: boolean
}

/**
 * The words of a promise that this phone will show a notification; undefined makes none. Once the promise holds, a
 * phone that was never asked whether it may show them is asked. One that has refused is promised nothing.
 */
export function useBildirimSozu(soz: string, ayar?: Ayar): string
export function useBildirimSozu(soz: string | undefined, ayar?: Ayar): string | undefined
export function useBildirimSozu(
  soz: string | undefined,
  { sozsuz, duruyor = false }: Ayar = {},
): string | undefined {
  const { api, durum } = useOturum()
  const onbellek = useQueryClient()
  const { data: izin } = useBildirimIzni()
  const sorulur = soz !== undefined && izin === 'sorulmadi' && durum === 'acik'
  useOndeyken(
    useCallback(() => {
      if (!sorulur) return
      const sor = () =>
        bildirimeHazirla(api).then(() => onbellek.invalidateQueries({ queryKey: BILDIRIM_IZNI }))
      if (duruyor) return void sor()
      return onbellek.getMutationCache().subscribe((olay) => {
        if (olay.type === 'updated' && olay.action.type === 'success') void sor()
      })
    }, [sorulur, duruyor, api, onbellek]),
  )
  if (soz === undefined || izin !== 'reddedildi') return soz
  return [sozsuz, KAPALI].filter(Boolean).join(' ')
}
