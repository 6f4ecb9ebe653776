/*
 * Reads accounts from the server, opens their sealed parts and sends the writes that change them.
 * Both reads add the figures of `veresiyeOzet`. Writes run through `isle` of `useHesapIsi`, which
 * merges the answered account into the cache entry that `useHesap` reads, keeping the names and
 * notes already opened there. Since an answer can get lost after the server has done its work, new
 * records keep their ids between tries, and work on a move is checked against the account.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { buildAad, yeniKimlik } from '@/crypto'
import {
  BOS_KISI_ICERIGI,
  type OdemeYolu,
  type VeresiyeHareketGovdesi,
  type VeresiyeHareketi,
  type VeresiyeHareketSonucu,
  type VeresiyeHesabi,
  type VeresiyeKaydi,
  type VeresiyeOzeti,
  veresiyeOzet,
  veresiyeSirasi,
} from '@/domain'
import {
  duranKayit,
  icerikleriAc,
  icerikMuhurle,
  kasaAnahtari,
  kaydiDegistir,
  useAcilir,
  useHatSifre,
  useKanal,
  useYeniKayit,
} from '@/features/records'
import { ApiHatasi, birKez, enCok, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { type Defter, type HesapSahibi, useDefter } from './defter'

/**
 * `ic` is null where the holder's contents don't open on this phone.
 */
export type AcilanKayit = VeresiyeKaydi & VeresiyeOzeti & { ic: HesapSahibi | null }

/** A move with its note, which is null where there is none or it doesn't open here. */
export type AcilanHareket = VeresiyeHareketi & { not: string | null }

export type AcilanHesap = VeresiyeHesabi<AcilanHareket> & AcilanKayit

/**
 * The common beginning of a ledger's keys. React Query matches keys by prefix, so invalidating
 * this one reaches both lists and each single account.
 */
const defterAnahtari = (isletmeId: string, { anahtar }: Defter) =>
  ['shop', isletmeId, anahtar] as const

// --- Reads

export type HesapListesiAdi = 'open' | 'archived'

export function useHesaplar(durum: HesapListesiAdi) {
  const defter = useDefter()
  const { api, isletmeId, anahtarla } = useKanal()
  const { acilir, bilinir } = useAcilir()
  // Waits for `bilinir`, because `acilir` decides both the key and whether contents are opened at
  // all.
  const okuma = useOkuma({
    queryKey: [...defterAnahtari(isletmeId, defter), 'liste', durum, acilir],
    queryFn: async (): Promise<AcilanKayit[]> => {
      const hesaplar = api.get<VeresiyeKaydi[]>(
        yol`/shops/${isletmeId}/${defter.ad}?durum=${durum}`,
      )
      // Each holder is opened with the associated data of its own account id, which has to equal
      // what it was sealed with.
      const acilanlar = await icerikleriAc<HesapSahibi, VeresiyeKaydi>(
        acilir ? anahtarla : null,
        hesaplar,
        BOS_KISI_ICERIGI,
        ({ id }) => buildAad(defter.hesapAad(isletmeId, id)),
      )
      return acilanlar.map((hesap) => ({ ...hesap, ...veresiyeOzet(hesap) })).sort(veresiyeSirasi)
    },
    enabled: bilinir,
  })
  return { okuma, acilir }
}

export function useHesap(hesapId: string) {
  const { acilir, bilinir } = useAcilir()
  return { okuma: useOkuma({ ...useHesapSorgusu(hesapId), enabled: bilinir }), acilir }
}

/**
 * Plain options instead of a hook's result, so that `useHesap` can subscribe to them,
 * `useHesapTazele` can fetch them, and `useKimDegistir` can call the `queryFn` past the cache.
 */
function useHesapSorgusu(hesapId: string) {
  const defter = useDefter()
  const { api, isletmeId, anahtarla } = useKanal()
  const acilir = useHatSifre()
  return {
    queryKey: hesapAnahtari(isletmeId, defter, hesapId, acilir),
    queryFn: async (): Promise<AcilanHesap> => {
      // Not awaited yet: the same promise feeds the opening and is awaited again below, so the
      // account is asked for once.
      const cevap = api.get<VeresiyeHesabi>(yol`/shops/${isletmeId}/${defter.ad}/${hesapId}`)
      // The holder comes first, then the moves in the order of the answer. The results are taken
      // apart by position: for moves a and b the list is holder, a, b, so `notlar[1]` belongs to
      // b. Leaving out a move without a note would shift the others.
      const muhurluler = cevap.then(({ enc, moves }) => [
        { enc, yer: defter.hesapAad(isletmeId, hesapId) },
        ...moves.map(({ id, enc }) => ({ enc, yer: defter.hareketAad(isletmeId, id) })),
      ])
      const [kim, ...notlar] = await icerikleriAc<HesapSahibi, Awaited<typeof muhurluler>[number]>(
        acilir ? anahtarla : null,
        muhurluler,
        BOS_KISI_ICERIGI,
        ({ yer }) => buildAad(yer),
      )
      const hesap = await cevap
      const moves = hesap.moves.map((hareket, i) => ({
        ...hareket,
        not: notlar[i]?.ic?.not ?? null,
      }))
      // `moves` has to follow the spread of `hesap`, or the moves without their opened notes would
      // replace it.
      return { ...hesap, ...veresiyeOzet(hesap), ic: kim?.ic ?? null, moves }
    },
  }
}

/** Gives the account as it stands by now, or as it was read last where that takes too long. */
export function useHesapTazele(hesap: AcilanHesap) {
  // The same key as in `useHesap`, so what is fetched here also shows on the open page.
  const sorgu = useHesapSorgusu(hesap.id)
  const onbellek = useQueryClient()
  return (): Promise<AcilanHesap> =>
    enCok(TAZELEME_SINIRI_MS, onbellek.fetchQuery(sorgu)).catch(() => hesap)
}

const TAZELEME_SINIRI_MS = 3000

/**
 * `acilir` is part of the key so that a reading with closed contents isn't taken for an opened
 * one.
 */
const hesapAnahtari = (isletmeId: string, defter: Defter, hesapId: string, acilir: boolean) =>
  [...defterAnahtari(isletmeId, defter), 'hesap', hesapId, acilir] as const

// --- Writes

interface Yazilan {
  hesap: VeresiyeHesabi
  /** What has just been sealed here, and so needs no opening. */
  ic?: HesapSahibi | null
  not?: { hareketId: string; metin: string | null }
}

/**
 * For writes that the server makes once and answers with the account. That shows at once; whatever rests on it
 * is read again behind it, also after a failure.
 */
function useHesapIsi() {
  const defter = useDefter()
  const { isletmeId } = useKanal()
  const acilir = useHatSifre()
  const onbellek = useQueryClient()

  // The server's answer holds notes only in sealed form, so the opened ones are carried over from
  // the cache by move id. Say the cache knows the note of A, the answer brings A and B, and `not`
  // names B: both notes show. A move known to neither gets null until the account is read again.
  function goster({ hesap, ic, not }: Yazilan): void {
    const anahtar = hesapAnahtari(isletmeId, defter, hesap.id, acilir)
    onbellek.setQueryData<AcilanHesap>(anahtar, (eski) => {
      const notlar = new Map(eski?.moves.map((hareket) => [hareket.id, hareket.not]))
      if (not) notlar.set(not.hareketId, not.metin)
      const moves = hesap.moves.map((hareket) => ({
        ...hareket,
        not: notlar.get(hareket.id) ?? null,
      }))
      // A holder just sealed goes first, then the one in the cache; a write that touches only
      // moves thus keeps the name on screen.
      return { ...hesap, ...veresiyeOzet(hesap), ic: ic ?? eski?.ic ?? null, moves }
    })
  }
  return {
    anahtar: defterAnahtari(isletmeId, defter),
    async isle<Cevap extends Yazilan>(yaz: () => Promise<Cevap>): Promise<Cevap> {
      try {
        const yazilan = await yaz()
        goster(yazilan)
        return yazilan
      } finally {
        // Stands in `finally` because a write that failed here may still have reached the server
        // and changed the cash book. Nobody waits for the reading.
        if (defter.kasadan) void onbellek.invalidateQueries({ queryKey: kasaAnahtari(isletmeId) })
      }
    },
  }
}

/**
 * `isle` lies inside the write, so the cache already has the new account when `useYazma` learns of
 * the success.
 */
function useHesapYazma<Girdi, Cevap extends Yazilan>(
  yaz: (girdi: Girdi) => Promise<Cevap>,
  /** What exists already and is decided about. */
  konu: string | null,
) {
  const { anahtar, isle } = useHesapIsi()
  return useYazma((girdi: Girdi) => isle(() => yaz(girdi)), anahtar, { gosterir: true, konu })
}

/** Sends to one of the ledger's paths. */
function useGonder() {
  const { ad } = useDefter()
  const { api, isletmeId } = useKanal()
  // An empty `yolu` posts to the ledger itself, which is how an account is opened.
  return (yolu: string, govde: object) =>
    api.post<VeresiyeHesabi>(`${yol`/shops/${isletmeId}/${ad}`}${yolu}`, govde)
}

/**
 * `govde` is sent as it is; `not` has to be sealed first.
 */
type YeniHareket = Pick<VeresiyeHareketSonucu, 'not'> & {
  govde: VeresiyeHareketGovdesi & { cashMethod?: OdemeYolu }
}

interface YeniHesap {
  icerik: HesapSahibi
  /** The first debt, if there is one. */
  ilk: YeniHareket | null
}

/**
 * Opens an account with its first debt. Both keep their ids however often they are sent. `onceki` is the
 * debt that an earlier attempt left, where the form says something else by now.
 */
export function useYeniHesap() {
  const defter = useDefter()
  const { isletmeId, anahtarla } = useKanal()
  const gonder = useGonder()
  const { anahtar, isle } = useHesapIsi()
  // Made once for the life of the form, so a second try names the same debt.
  const [ilkHareketId] = useState(yeniKimlik)

  // Two requests in a fixed order, as the debt is posted beneath the account. If the second one
  // fails, the next try sends the account again and looks in the answer for what has been left.
  async function yaz({ icerik, ilk }: YeniHesap, id: string) {
    const kim = await icerikMuhurle(anahtarla, buildAad(defter.hesapAad(isletmeId, id)), icerik)
    const acilan = await gonder('', { id, ...kim })
    // From here on the id given back counts, not `ilkHareketId`: the associated data and the
    // request must name the same move.
    const { id: hareketId, kayit: duran } = await duranKayit(ilkHareketId, hareketBul(acilan))
    // Say 100 was stored, the answer got lost and the form now says 150: `onceki` is the debt of
    // 100 and nothing more is posted. With 100 still in the form, the move goes out again under
    // its id. An amount emptied since counts as different too.
    const onceki = duran && !ayniHareket(duran, ilk?.govde) ? duran : undefined
    if (onceki || !ilk) return { hesap: acilan, ic: icerik, onceki }
    const yer = buildAad(defter.hareketAad(isletmeId, hareketId))
    const not = await icerikMuhurle(anahtarla, yer, ilk.not ? { not: ilk.not } : null)
    const hesap = await gonder(`/${id}/hareket`, { id: hareketId, ...ilk.govde, ...not })
    return { hesap, ic: icerik, not: { hareketId, metin: ilk.not }, onceki }
  }
  return useYeniKayit((yeni: YeniHesap, id) => isle(() => yaz(yeni, id)), anahtar, {
    gosterir: true,
  })
}

const hareketBul =
  ({ moves }: VeresiyeHesabi) =>
  async (hareketId: string) =>
    moves.find(({ id }) => id === hareketId)

/**
 * The note isn't compared, so a change to it alone doesn't make another debt.
 */
const ayniHareket = (hareket: VeresiyeHareketi, govde?: VeresiyeHareketGovdesi) =>
  govde !== undefined &&
  (['kind', 'amountTry', 'dueOn'] as const).every((alan) => hareket[alan] === govde[alan])

/** `id` names the new move, so that the form can see it on the account when only the answer got lost. */
export function useHareketYaz(hesapId: string) {
  const defter = useDefter()
  const { api, isletmeId, anahtarla } = useKanal()
  const gonder = useGonder()
  const [{ id: denenen, denendi }, setDenenen] = useState(() => ({
    id: yeniKimlik(),
    denendi: false,
  }))
  const { anahtar, isle } = useHesapIsi()

  /** What an earlier try has left and somebody has cancelled since is none. */
  async function kimlikBul(): Promise<string> {
    // A first try can't have left anything, so it needs no look at the account.
    if (!denendi) return denenen
    const hesap = await api.get<VeresiyeHesabi>(yol`/shops/${isletmeId}/${defter.ad}/${hesapId}`)
    return (await duranKayit(denenen, hareketBul(hesap))).id
  }
  const yazma = useYeniKayit(
    ({ govde, not }: YeniHareket) =>
      isle(async () => {
        const id = await kimlikBul()
        // Set before sending: if the answer gets lost, the form already knows which move to look
        // for, and the next try knows that it has to check.
        setDenenen({ id, denendi: true })
        const yer = buildAad(defter.hareketAad(isletmeId, id))
        const muhurlu = await icerikMuhurle(anahtarla, yer, not ? { not } : null)
        const hesap = await gonder(`/${hesapId}/hareket`, { id, ...govde, ...muhurlu })
        return { hesap, not: { hareketId: id, metin: not } }
      }),
    anahtar,
    { gosterir: true },
  )
  return { id: denenen, yazma, birak: yazma.birak }
}

export function useKimDegistir(hesapId: string) {
  const { ad, hesapAad, kim, kimYolu } = useDefter()
  const { api, isletmeId, anahtarla } = useKanal()
  const { queryFn: hesabiOku } = useHesapSorgusu(hesapId)
  return useHesapYazma(async (degisen: Partial<HesapSahibi>) => {
    // Set by `oku` and replaced by `yaz`, so the latest account is returned, be it read or
    // written.
    let hesap: VeresiyeHesabi | undefined
    const ic = await kaydiDegistir(degisen, {
      async oku() {
        // Read from the server and not from the cache. The contents are sealed as one piece, so an
        // old copy would bring back fields that another phone has changed.
        const duran = await hesabiOku()
        hesap = duran
        // Nobody would know what is written over.
        if (!duran.ic) throw new ApiHatasi(409, 'acilmiyor', `${kim.acilmiyor}.`)
        return duran.ic
      },
      async yaz(yeni) {
        const aad = buildAad(hesapAad(isletmeId, hesapId))
        const muhurlu = await icerikMuhurle(anahtarla, aad, yeni)
        hesap = await api.post(yol`/shops/${isletmeId}/${ad}/${hesapId}/${kimYolu}`, muhurlu)
      },
    })
    // The cast is needed because TypeScript doesn't follow assignments made inside the callbacks.
    return { hesap: hesap as VeresiyeHesabi, ic }
  }, `kim ${hesapId}`)
}

/**
 * `archived` names the state that is wanted and doesn't toggle. `Kapama` compares it with the
 * account to see whether a failed call took effect after all.
 */
export function useHesapKapat(hesapId: string) {
  const gonder = useGonder()
  return useHesapYazma(
    async (archived: boolean) => ({
      hesap: await gonder(`/${hesapId}/kapat`, { archived }),
    }),
    `kapat ${hesapId}`,
  )
}

export function useHareketIptal(hesapId: string, hareketId: string) {
  const yap = useHareketIsi(hesapId, hareketId)
  // Only a move cancelled for this very reason counts as done by this call.
  return useHesapYazma(
    async (reason: string) => ({
      hesap: await yap('iptal', { reason }, ({ cancelReason }) => cancelReason === reason),
    }),
    `iptal ${hareketId}`,
  )
}

/** Puts a payment into the cash book that was written without it. */
export function useKasayaIsle(hesapId: string, hareketId: string) {
  const yap = useHareketIsi(hesapId, hareketId)
  return useHesapYazma(
    async (method: OdemeYolu) => ({
      hesap: await yap('kasa', { method }, ({ cash }) => cash?.method === method),
    }),
    `kasaya ${hareketId}`,
  )
}

/** What is done with a move only once. The account tells whether it has been. */
function useHareketIsi(hesapId: string, hareketId: string) {
  const { ad } = useDefter()
  const { api, isletmeId } = useKanal()
  return (is: 'iptal' | 'kasa', govde: object, yapildi: (hareket: VeresiyeHareketi) => boolean) => {
    const adres = yol`/shops/${isletmeId}/${ad}/${hesapId}/hareket/${hareketId}/${is}`
    // The second function looks for the effect on the move. If a cancellation went through and
    // only its answer was lost, the account just read serves as the answer; undefined says that
    // the effect isn't there.
    return birKez(
      () => api.post<VeresiyeHesabi>(adres, govde),
      async () => {
        const hesap = await api.get<VeresiyeHesabi>(yol`/shops/${isletmeId}/${ad}/${hesapId}`)
        const hareket = hesap.moves.find(({ id }) => id === hareketId)
        return hareket && yapildi(hareket) ? hesap : undefined
      },
    )
  }
}

/** Notes that the customer has been reminded. */
export function useHatirlatildi(hesapId: string) {
  // Unlike in `useHareketIsi`, `birKez` gets only the sending here and no look at the account.
  const gonder = useGonder()
  return useHesapYazma(
    async () => ({ hesap: await birKez(() => gonder(`/${hesapId}/hatirlat`, {})) }),
    null,
  )
}
