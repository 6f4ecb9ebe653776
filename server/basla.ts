import { createHash } from 'node:crypto'
import { once } from 'node:events'
import { accessSync, constants, mkdirSync, readdirSync, rmSync } from 'node:fs'
import { createServer } from 'node:net'
import { networkInterfaces } from 'node:os'
import { parseArgs } from 'node:util'
import { dinle } from './dinle'
import { gidenler, gidenSatiri } from './giden'
import { ORNEK_PERSONEL, ORNEK_SAHIP, ornekDukkanKur } from './ornek'
import { PdfBasici } from './pdf'
import { SEMA } from './sunucu'
import { Veritabani } from './veritabani'
import { vaktiGeleniYap } from './zamanliIsler'

/** `npm start`: the server with its demonstration shop, until it is stopped. */

const KLASOR = '.veri'
const PORT = Number(process.env.PORT || 4410)

// SQLite's numbers of errors.
const KILITLI = 5
const DOLU = 13
const BOZUK = [11, 26]

// Data of other tables than today's can't be read; the demonstration shop is soon made again.
const surum = createHash('sha256').update(SEMA).digest().readInt32BE() >>> 1

const bosBirak = () => rmSync(KLASOR, { recursive: true, force: true })

/** As long as it is open, no other server gets at the data. */
function dosyayiAc(): Veritabani {
  mkdirSync(KLASOR, { recursive: true })
  // What was left in the middle of its work SQLite opens to read, and fails only later.
  for (const ad of ['.', ...readdirSync(KLASOR)]) accessSync(`${KLASOR}/${ad}`, constants.W_OK)
  const db = new Veritabani(`${KLASOR}/dukkan.sqlite`)
  db.calistir('PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; COMMIT')
  return db
}

/** Fails where this server couldn't start, or would take the data from another one. */
async function baslayabilmeli(temiz: boolean): Promise<void> {
  try {
    dosyayiAc().kapat()
  } catch (hata) {
    // Other faults go with the data.
    if (!temiz || sqliteKodu(hata) === KILITLI || yazilamaz(hata)) throw hata
  }
  const deneme = createServer().listen(PORT, '127.0.0.1')
  await once(deneme, 'listening')
  await once(deneme.close(), 'close')
}

function veriyiAc(): Veritabani {
  const db = dosyayiAc()
  const eski = db.tek<{ user_version: number }>('PRAGMA user_version')?.user_version
  if (eski === surum) return db
  if (eski) {
    console.log('The tables have changed: the demonstration shop begins anew.')
    db.kapat()
    bosBirak()
    return veriyiAc()
  }
  db.islem(() => ornekDukkanKur(db, Date.now()))
  db.calistir(`PRAGMA user_version = ${surum}`)
  return db
}

/** The terminal is the phone network: codes and messages show up here. */
function gidenleriYaz(db: Veritabani): void {
  let son = gidenler(db).at(-1)?.id ?? 0
  setInterval(() => {
    for (const giden of gidenler(db, son)) {
      console.log(`  ${gidenSatiri(giden)}`)
      son = giden.id
    }
  }, 300)
}

/** The app gets along with the real server only without these, so this one drops them too. */
function listedeYokuYaz(): (ne: string) => void {
  const yazilanlar = new Set<string>()
  return (ne) => {
    if (yazilanlar.has(ne)) return
    yazilanlar.add(ne)
    console.log(`  Dropped, as the real server doesn't know it (contract/cagrilar.ts): ${ne}`)
  }
}

function isleriYap(db: Veritabani): void {
  const yap = () => vaktiGeleniYap(db, Date.now(), arizayiYaz)
  yap()
  setInterval(yap, 30_000)
}

/** SQLite's own number for what went wrong, without its details. */
const sqliteKodu = (hata: unknown) => ((hata as { errcode?: number }).errcode ?? 0) & 0xff

function yazilamaz(hata: unknown): boolean {
  const { code = '', message } = hata as NodeJS.ErrnoException
  // SQLite tells of a missing right in words only.
  return ['EACCES', 'EPERM'].includes(code) || /unable to open|readonly/.test(message)
}

/** What lets a phone of the same network find this server. */
function telefonSatiri(): string {
  const adresler = Object.values(networkInterfaces()).flatMap((ag) => ag ?? [])
  const adres = adresler.find(({ family, internal }) => family === 'IPv4' && !internal)?.address
  return adres
    ? `API_URL=http://${adres}:${PORT}/api npx expo run:android (or run:ios)`
    : 'This computer is in no network that a phone could reach it through.'
}

try {
  const { values } = parseArgs({
    options: {
      temiz: { type: 'boolean', default: false },
      ag: { type: 'boolean', default: false },
    },
  })
  // Before the app is built, the start only asks whether it would succeed.
  const yalnizBak = Boolean(process.env.YALNIZ_BAK)
  if (yalnizBak || values.temiz) await baslayabilmeli(values.temiz)
  if (yalnizBak) process.exit()
  if (values.temiz) bosBirak()
  const db = veriyiAc()
  const { adres } = await dinle({
    db,
    uygulama: 'dist/web',
    port: PORT,
    agda: values.ag,
    pdf: new PdfBasici(process.env.CHROMIUM),
    arizaOldu: arizayiYaz,
    siki: { listedeYok: listedeYokuYaz() },
  })
  gidenleriYaz(db)
  isleriYap(db)
  const { phone, email, password } = ORNEK_SAHIP
  console.log(`
  The app:  ${adres}
  Owner:    ${phone.slice(3)} (the code appears here), or ${email} with "${password}"
  Staff:    ${ORNEK_PERSONEL.phone.slice(3)}, in a private window, which is a phone of its own. To read the
            sealed records there, tap "Bu telefonu ekle" under Ayarlar › Cihazlar; the owner
            finds the phone on the same screen and taps "Onayla".
  Stop:     Ctrl+C. The data stays; "npm start -- --temiz" begins anew.
`)
  if (values.ag) console.log(`  A phone:  ${telefonSatiri()}\n`)
} catch (hata) {
  arizayiYaz(hata)
  process.exit(1)
}

function arizayiYaz(hata: unknown): void {
  console.error(neden(hata as NodeJS.ErrnoException))
}

function neden(hata: NodeJS.ErrnoException): string {
  const { code, message, stack } = hata
  const sqlite = sqliteKodu(hata)
  if (code?.startsWith('ERR_PARSE_ARGS')) {
    const yazilan = process.argv.slice(2).join(' ')
    return `"npm start -- ${yazilan}" isn't known: there are --temiz and --ag.`
  }
  if (code === 'ERR_SOCKET_BAD_PORT') {
    return `PORT=${process.env.PORT} is no port: give a number up to 65535, as in PORT=4411 npm start.`
  }
  if (code === 'EADDRINUSE') {
    return `Port ${PORT} is in use: name another one with PORT=${PORT + 1} npm start.`
  }
  if (sqlite === KILITLI) {
    return `Another server is at work on the data in ${KLASOR}/: stop that one first.`
  }
  if (code === 'ENOSPC' || sqlite === DOLU) {
    return `The disk is full, so nothing can be written to ${KLASOR}/: make room and try again.`
  }
  if (BOZUK.includes(sqlite)) {
    return `The data in ${KLASOR}/ is damaged: "npm start -- --temiz" begins anew.`
  }
  if (yazilamaz(hata)) {
    return `The data in ${KLASOR}/ can't be written, as after a run with sudo: "sudo chown -R $(id -un) ." gives this folder back to you.`
  }
  return stack ?? message
}
