// The shop finder: places on a map and in lists, and what people do with them.
export * from './sorgular'
export { TUR_SIMGESI } from './turSimgesi'
export { haritaKoku } from './yol'
