import { type QueryKey, useQueryClient } from '@tanstack/react-query'
import { useSegments } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { type BildirimVerisi, bildirimDegisenleri, bildirimHedefi, bildirimVerisi } from '@/domain'
import { bekleyenDokunus } from '@/platform/bekleyenDokunus'
import {
  type Bildirim,
  dokunulanDinle,
  gelenDinle,
  jetonDinle,
  sonDokunulan,
} from '@/platform/bildirim'
import { durumDinle } from '@/platform/uygulamaDurumu'
import {
  isletmeAnahtari,
  isletmelerAnahtari,
  jetonuKaydet,
  useIsletmeBaglami,
  useOturum,
  yol,
} from '@/session'
import {
  type UzakHedef,
  useGit,
  useKokeGit,
  useSekmelereIn,
  ustuBirakilir,
  uzakHedefDinle,
} from '../gezinti'
import type { Hedef } from '../rotalar'
import type { Bolum } from './bolum'
import { KURULMA_MS } from './kurulma'
import { OkunanBant } from './OkunanBant'

interface Props {
  bolum: Bolum
  /** The navigator of this part, and of the chosen shop, is there. */
  kurulu: boolean
}

/** Registers the phone for pushes, and opens the screen of a tapped notification. */
export function PushDinleyici(props: Props) {
  const { kullanici } = useOturum()
  if (!kullanici) return null
  return (
    <>
      <JetonKaydi key={kullanici.id} />
      <UzakHedefAcici {...props} />
    </>
  )
}

/** Once per signed-in user and run, as soon as the phone allows it, and on every new token. */
function JetonKaydi() {
  const { api } = useOturum()
  useEffect(() => {
    let kaydedildi = false
    const kaydet = () =>
      jetonuKaydet(api)
        .then((oldu) => {
          kaydedildi ||= oldu
        })
        .catch(() => {})
    kaydet()
    const birakilacaklar = [
      // The permission may have been given in the phone's settings meanwhile.
      durumDinle((durum) => {
        if (durum === 'active' && !kaydedildi) kaydet()
      }),
      jetonDinle((jeton) => jetonuKaydet(api, jeton).catch(() => {})),
    ]
    return () => {
      for (const birak of birakilacaklar) birak()
    }
  }, [api])
  return null
}

const DAGILMA_MS = 5000

// The phone keeps the last tap, and it must not open again after the next sign-in.
let sonAcilan: string | null = null

/** Opens what a notification leads to, and what a question over another part of the app has asked for. */
function UzakHedefAcici({ bolum, kurulu }: Props) {
  const { api } = useOturum()
  const { isletmeler, isletme, sec, gorunumSec } = useIsletmeBaglami()
  const onbellek = useQueryClient()
  const git = useGit()
  const kokeGit = useKokeGit()
  const sekmelereIn = useSekmelereIn()
  const [acilacak, setAcilacak] = useState<UzakHedef | null>(null)
  const [gecilen, setGecilen] = useState<string>()

  /** What the news has changed may be on screen just now. */
  function tazele(bildirim: BildirimVerisi) {
    const { shop, kind } = bildirim
    const degisenler = bildirimDegisenleri(bildirim)
    const anahtarlar: QueryKey[] = shop
      ? [['notifications'], ...degisenler].map((degisen) => [...isletmeAnahtari(shop), ...degisen])
      : [...degisenler]
    if (kind.startsWith('shop.')) anahtarlar.push(isletmelerAnahtari)
    for (const queryKey of anahtarlar) void onbellek.invalidateQueries({ queryKey })
  }

  /** The shop or the customer's part; false where the user would rather finish what is open. */
  async function kismaGec(shop: string | undefined): Promise<boolean> {
    if (shop && (!(await sec(shop)) || !(await ustuBirakilir('/')))) return false
    if (isletme && shop && isletme.id !== shop) setGecilen(shop)
    return (await gorunumSec(!shop)) && ustuBirakilir('/bul')
  }

  const ac = useEffectEvent(async ({ kimlik, veri }: Bildirim) => {
    const bildirim = bildirimVerisi(veri)
    // Without the list nobody knows yet whether the shop is theirs: the tap waits for it.
    if (!bildirim || kimlik === sonAcilan || (bildirim.shop && !isletmeler)) return
    sonAcilan = kimlik
    const { id, kind, shop, payload } = bildirim
    if (shop && !isletmeler?.some((benim) => benim.id === shop)) return
    if (!(await kismaGec(shop))) return
    if (shop) {
      // The server doesn't know the reminders that the app makes itself.
      if (!kind.startsWith('yerel.')) {
        api
          .post(yol`/shops/${shop}/notifications/read`, { ids: [id] })
          // It may have been counted as unread meanwhile.
          .then(() => tazele(bildirim))
          .catch(() => {})
      }
    }
    tazele(bildirim)
    setAcilacak({ isletmeId: shop, hedef: bildirimHedefi(kind, payload) })
  })

  const uzagiAc = useEffectEvent(async (hedef: UzakHedef) => {
    if (await kismaGec(hedef.isletmeId)) setAcilacak(hedef)
  })

  const geldi = useEffectEvent(({ veri }: Bildirim) => {
    const bildirim = bildirimVerisi(veri)
    if (!bildirim) return
    // The evening's summary reaches all phones at once. They needn't all ask at once.
    const bekleme = bildirimDegisenleri(bildirim).length ? 0 : Math.random() * DAGILMA_MS
    setTimeout(() => tazele(bildirim), bekleme)
  })

  useEffect(() => {
    const dokunulanBirak = dokunulanDinle((bildirim) => ac(bildirim))
    const gelenBirak = gelenDinle((bildirim) => geldi(bildirim))
    const uzakBirak = uzakHedefDinle((hedef) => void uzagiAc(hedef))
    return () => {
      dokunulanBirak()
      gelenBirak()
      uzakBirak()
    }
  }, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: a tap may have waited for the list.
  useEffect(() => {
    const son = sonDokunulan()
    if (son) ac(son)
    else void bekleyenDokunus().then((bekleyen) => bekleyen && ac(bekleyen))
  }, [isletmeler])

  // The screen belongs to a shop or to the customer's part, which may first have to be built.
  const yerinde = acilacak?.isletmeId
    ? bolum === 'isletme' && isletme?.id === acilacak.isletmeId
    : bolum === 'misafir'
  const hedefeGit = useEffectEvent((hedef: Hedef) => {
    // Home is there already; a second one would only be in the way.
    if (hedef.pathname === '/') kokeGit('/')
    else git(hedef)
  })
  const [grup] = useSegments() as string[]
  useEffect(() => {
    if (!acilacak || !yerinde) return
    // Above an account's or a guest's screen the shop would get a second set of tabs.
    const sekmelerde = grup === (acilacak.isletmeId ? '(sekmeler)' : '(misafir)')
    if (!kurulu || !sekmelerde) return sekmelereIn(acilacak.isletmeId ? '/' : '/bul')
    const bekle = setTimeout(() => {
      setAcilacak(null)
      hedefeGit(acilacak.hedef)
    }, KURULMA_MS)
    return () => clearTimeout(bekle)
  }, [acilacak, yerinde, kurulu, grup, sekmelereIn])

  // The next sale or expense would go into the wrong shop's books.
  return (
    isletme &&
    isletme.id === gecilen && (
      <OkunanBant
        baslik={`Şimdi açık işletme: ${isletme.name}`}
        key={gecilen}
        metin="Yeni kayıtlarınız bu işletmeye yazılır."
        simge="building.2"
        testID="isletme-degisti"
      />
    )
  )
}
