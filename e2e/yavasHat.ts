import { connect, createServer, type Socket } from 'node:net'
import { setTimeout as bekle } from 'node:timers/promises'

interface Hal {
  /** Bytes a second each way, which all connections share. */
  hiz: number
  /** How long the way there and back takes. */
  gecikmeMs: number
}

/** As fast as this computer. */
export const TAM: Hal = { hiz: Number.POSITIVE_INFINITY, gecikmeMs: 0 }

/** What a shop has in the basement of an arcade: 100 kbit/s. */
export const BODRUM: Hal = { hiz: 12_500, gecikmeMs: 1500 }

/** So much passes before another connection has its turn. */
const PAKET = 1400

/** Each call begins with its method and path. */
const CAGRI = /^[A-Z]+ (\S+) HTTP/

/** A line to the server that is as slow as the test wants it. It begins fast, so that the app itself loads. */
export async function yavasHat(sunucu: string) {
  let hal = TAM
  let kayip: { yol: RegExp; kayboldu: () => void } | undefined
  const { hostname, port } = new URL(sunucu)
  const soketler = new Set<Socket>()

  function yon() {
    let bosalir = 0
    return async (nereden: Socket, nereye: Socket, gecer: (parca: Buffer) => boolean) => {
      for await (const parca of nereden as AsyncIterable<Buffer>) {
        if (!gecer(parca)) continue
        for (let yer = 0; yer < parca.length; yer += PAKET) {
          const paket = parca.subarray(yer, yer + PAKET)
          const simdi = performance.now()
          bosalir = Math.max(bosalir, simdi) + (paket.length / hal.hiz) * 1000
          if (hal !== TAM) await bekle(bosalir - simdi)
          setTimeout(() => nereye.write(paket), hal.gecikmeMs / 2)
        }
      }
      setTimeout(() => nereye.end(), hal.gecikmeMs / 2)
    }
  }
  const [gidis, gelis] = [yon(), yon()]

  const hat = createServer((telefon) => {
    const karsisi = connect(Number(port), hostname)
    let koptu = false
    const gider = (parca: Buffer) => {
      const yol = CAGRI.exec(parca.toString('latin1', 0, 500))?.[1]
      if (yol && kayip?.yol.test(yol)) {
        koptu = true
        kayip.kayboldu()
        kayip = undefined
      }
      return !koptu
    }
    for (const soket of [telefon, karsisi]) {
      soketler.add(soket.setNoDelay())
      soket.on('close', () => soketler.delete(soket))
    }
    const kapat = () => {
      telefon.destroy()
      karsisi.destroy()
    }
    gidis(telefon, karsisi, gider).catch(kapat)
    gelis(karsisi, telefon, () => !koptu).catch(kapat)
  })
  await new Promise<void>((dinler) => hat.listen(0, hostname, dinler))
  const adres = hat.address()
  return {
    adres: `http://${hostname}:${typeof adres === 'object' && adres?.port}`,
    /** From now on the line is like this. */
    olsun: (yeni: Hal) => {
      hal = yeni
    },
    /** The next call to such a path gets lost with its connection, and nobody hears of that. Ends when it has. */
    kaybet: (yol: RegExp) =>
      new Promise<void>((kayboldu) => {
        kayip = { yol, kayboldu }
      }),
    kapat: () => {
      hat.close()
      for (const soket of soketler) soket.destroy()
    },
  }
}
