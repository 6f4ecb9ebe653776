import type { Surface } from './sabitler'
import type { AdminPermission } from './yoneticiRolleri'

interface ModuleMenuEntry {
  id: string
  label: string
  path: string
  icon: string
  surfaces: readonly Surface[]
  /** Place among the menu entries of all modules. */
  order: number
  /** The shop menu's group that the entry stands in. */
  group?: string
  /** An admin needs one of these to see the entry. */
  adminPermissions?: readonly AdminPermission[]
}

interface ModuleJob {
  id: string
  label: string
  everyMinutes: number
}

/** What a server module brings: its menu entries, its repeated jobs and the events it deals in. */
export interface ModuleManifest {
  id: string
  version: string
  displayName: string
  description?: string
  dbSchema: string
  events?: { emits: readonly string[]; consumes: readonly string[] }
  jobs?: readonly ModuleJob[]
  ui: { menu: readonly ModuleMenuEntry[] }
}
