import { z } from 'zod'
import { metin } from '@/contract'
import {
  AY_RE,
  ayBasi,
  ayKaydir,
  type HatAyi,
  type HatHedefleri,
  type HatKatalogu,
  type HatMutabakati,
  type HatPrimTablosu,
  type Kimlik,
} from '@/domain'
import { alanHatasi } from '../hata'
import type { Aile, IsletmeIstegi, Yollar } from '../yollar'
import { hatAyi } from './ay'
import { HEDEF_SEMASI, HedefGovdesi, hatHedefleri, hedefleriKopyala, hedefleriYaz } from './hedef'
import { HAT_KATALOG_SEMASI, HatKatalogGovdesi, hatKatalogu, hatKatalogYaz } from './katalog'
import {
  hatMutabakati,
  MUTABAKAT_SEMASI,
  mutabakatYaz,
  OdemeGovdesi,
  YatanGovdesi,
} from './mutabakat'
import {
  HAT_SATIS_SEMASI,
  HatSatisGovdesi,
  hatSat,
  kesintiYaz,
  satisIptalEt,
  sonSatilanlar,
} from './satis'
import {
  PRIM_SEMASI,
  PrimTablosuGovdesi,
  primTablosuKopyala,
  primTablosuOku,
  primTablosuYaz,
} from './tablo'

export { hatAyToplami } from './aylikPrim'
export { hatDoldur, hatOdemeleri } from './doldur'

/** SIM lines: members sell, and the owner says what it pays and settles with operators and staff. */
export const hatAilesi: Aile = {
  sema: [HAT_KATALOG_SEMASI, PRIM_SEMASI, HAT_SATIS_SEMASI, HEDEF_SEMASI, MUTABAKAT_SEMASI].join(
    '\n',
  ),
  yollar(yol) {
    satisYollari(yol)
    okumaYollari(yol)
    sahipYollari(yol)
  },
}

const SATAN = { modul: 'operator', izin: 'operator.sell' } as const
const SAHIP = { modul: 'operator', izin: 'operator.manage', sahip: true } as const

type Cagri = Pick<IsletmeIstegi, 'simdi' | 'yol'>

/** The month that a call is about. Targets are set a month ahead, and a phone's clock may be early. */
function ayOku({ simdi, yol: { month = '' } }: Cagri): string {
  if (!AY_RE.test(month) || month > ayKaydir(ayBasi(simdi), 1)) {
    throw alanHatasi('month', 'Ay geçersiz.')
  }
  return month
}

function satisYollari(yol: Yollar): void {
  yol.isletme('POST', '/operator/satis', { ...SATAN, govde: HatSatisGovdesi }, (istek): Kimlik => {
    const { db, simdi, isletmeId: shopId, kullaniciId: userId, govde } = istek
    return hatSat(db, { shopId, userId }, govde, simdi)
  })
  for (const [is, duzelt] of [
    ['kesinti', kesintiYaz],
    ['iptal', satisIptalEt],
  ] as const) {
    yol.isletme(
      'POST',
      `/operator/satis/:id/${is}`,
      { ...SAHIP, govde: z.object({ reason: metin(3, 200) }) },
      ({ db, simdi, isletmeId: shopId, yol, govde }): Kimlik => {
        const id = yol.id ?? ''
        duzelt(db, { shopId, id, ...govde }, simdi)
        return { id }
      },
    )
  }
}

function okumaYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/operator/katalog',
    SATAN,
    ({ db, simdi, isletmeId: shopId, kullaniciId: userId, rol }): HatKatalogu => ({
      ...hatKatalogu(db, shopId),
      recent: sonSatilanlar(db, { shopId, userId }, simdi),
      owner: rol === 'owner',
    }),
  )

  const bakis = (istek: IsletmeIstegi) => ({
    shopId: istek.isletmeId,
    ay: ayOku(istek),
    goren: istek.kullaniciId,
    sahip: istek.rol === 'owner',
  })
  yol.isletme(
    'GET',
    '/operator/ay/:month',
    SATAN,
    (istek): HatAyi => hatAyi(istek.db, bakis(istek)),
  )
  yol.isletme(
    'GET',
    '/operator/hedef/:month',
    SATAN,
    (istek): HatHedefleri => hatHedefleri(istek.db, bakis(istek)),
  )
  yol.isletme(
    'GET',
    '/operator/mutabakat/:month',
    SATAN,
    (istek): HatMutabakati => hatMutabakati(istek.db, bakis(istek)),
  )
}

function sahipYollari(yol: Yollar): void {
  yol.isletme(
    'POST',
    '/operator/katalog',
    { ...SAHIP, govde: HatKatalogGovdesi },
    (istek): Kimlik => hatKatalogYaz(istek.db, istek.isletmeId, istek.govde),
  )

  yol.isletme(
    'GET',
    '/operator/tablo/:month',
    SAHIP,
    (istek): HatPrimTablosu => primTablosuOku(istek.db, istek.isletmeId, ayOku(istek)),
  )
  yol.isletme(
    'PUT',
    '/operator/tablo/:month',
    { ...SAHIP, govde: PrimTablosuGovdesi },
    (istek): { rows: number; filled: number } =>
      primTablosuYaz(istek.db, istek.isletmeId, ayOku(istek), istek.govde.rows),
  )
  yol.isletme(
    'PUT',
    '/operator/hedef/:month',
    { ...SAHIP, govde: HedefGovdesi },
    (istek): { rows: number } =>
      hedefleriYaz(istek.db, istek.isletmeId, ayOku(istek), istek.govde.rows),
  )
  for (const [ne, kopyala] of [
    ['tablo', primTablosuKopyala],
    ['hedef', hedefleriKopyala],
  ] as const) {
    yol.isletme(
      'POST',
      `/operator/${ne}/:month/kopyala`,
      { ...SAHIP, govde: z.object({ from: z.string().regex(AY_RE) }) },
      (istek): { rows: number } =>
        kopyala(istek.db, istek.isletmeId, ayOku(istek), istek.govde.from),
    )
  }

  yol.isletme(
    'POST',
    '/operator/mutabakat/:month/yatan',
    { ...SAHIP, govde: YatanGovdesi },
    (istek): Kimlik => mutabakatYaz(istek.db, donem(istek), istek.govde, istek.simdi),
  )
  yol.isletme(
    'POST',
    '/operator/mutabakat/:month/odeme',
    { ...SAHIP, govde: OdemeGovdesi },
    (istek): Kimlik => mutabakatYaz(istek.db, donem(istek), istek.govde, istek.simdi),
  )
}

const donem = (istek: Cagri & Pick<IsletmeIstegi, 'isletmeId'>) => ({
  shopId: istek.isletmeId,
  ay: ayOku(istek),
})
