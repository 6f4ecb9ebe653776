import {
  type CihazImeileri,
  type EldekilerYaniti,
  elindeMetni,
  fmtDate,
  fmtTry,
  fmtTryAralik,
  gecmisYokMetni,
  type SaleWarranty,
  type StockInsightItem,
  satisGarantiGunAdi,
  stoktaBul,
  todayIstanbul,
} from '@/domain'
import { stoguAc } from '@/features/devices'
import { satisGarantisiBul, useKanal } from '@/features/records'
import { yol } from '@/session'
import { useAcikYol, useGit } from '@/shell'
import { SatirGrubu, useOkuma } from '@/ui'

const BASLIK = 'Bu dükkânda'

/** What the shop itself knows of the phone: whether it has it, and whether it sold it. */
export function DukkanGecmisi(imeiler: CihazImeileri) {
  const git = useGit()
  const acikYol = useAcikYol()
  const [stok, belgeler] = [acikYol('/elimdeki-cihazlar'), acikYol('/belge/belge')]
  const gecmis = useGecmis(imeiler, { stok, belgeler })
  if (!stok && !belgeler) return null
  if (gecmis.data) {
    const { eldeki, garanti, kapaliVar } = gecmis.data
    return (
      <SatirGrubu
        baslik={BASLIK}
        satirlar={[
          eldeki !== null && {
            ...eldekiSatiri(eldeki),
            onPress: () => git('/elimdeki-cihazlar'),
          },
          garanti !== null && {
            ...garantiSatiri(garanti),
            onPress: () => git({ pathname: '/belge/belge', params: { id: garanti.docId } }),
          },
          !eldeki &&
            !garanti &&
            (kapaliVar
              ? {
                  alt: 'Sıfırlanan kasa anahtarıyla şifrelenen kayıtlar açılmıyor; garanti için satış belgesine bakın',
                  baslik: 'Dükkân geçmişine bakılamadı',
                  simge: 'lock',
                  testID: 'cihaz-gecmis-kapali',
                }
              : {
                  ...gecmisYokMetni({
                    stok,
                    garantiler: belgeler,
                    ikiImei: imeiler.imei2 !== null,
                  }),
                  simge: 'tray',
                  testID: 'cihaz-gecmis-yok',
                }),
        ]}
      />
    )
  }
  return gecmis.isError && !gecmis.isFetching ? (
    <SatirGrubu
      baslik={BASLIK}
      not="Müşteri ve cihaz kayıtları şifreli; bu telefon yetkili olunca ya da bağlantı gelince görünür."
      satirlar={[
        {
          alt: 'Yeniden denemek için dokunun',
          baslik: 'Dükkân geçmişine bakılamadı',
          onPress: () => void gecmis.refetch(),
          simge: 'lock',
          testID: 'cihaz-gecmis-hata',
        },
      ]}
    />
  ) : (
    <SatirGrubu
      baslik={BASLIK}
      satirlar={[
        {
          baslik: 'Dükkân kayıtlarına bakılıyor',
          simge: 'clock',
          testID: 'cihaz-gecmis-bekle',
        },
      ]}
    />
  )
}

function eldekiSatiri(cihaz: StockInsightItem) {
  const { purchasePriceTry, suggestedMinTry, suggestedMaxTry, purchaseDocNo } = cihaz
  return {
    alt: [
      purchasePriceTry ? `Alış ${fmtTry(purchasePriceTry)}` : 'Elle eklendi',
      suggestedMinTry &&
        suggestedMaxTry &&
        `önerilen satış ${fmtTryAralik(suggestedMinTry, suggestedMaxTry)}`,
      purchaseDocNo && `belge ${purchaseDocNo}`,
    ]
      .filter(Boolean)
      .join(' · '),
    baslik: elindeMetni(cihaz, todayIstanbul()),
    simge: 'iphone',
    testID: 'cihaz-gecmis-stok',
    ton: 'blue',
  } as const
}

function garantiSatiri({ docNo, days, endsOn, active, canceled }: SaleWarranty) {
  const bitis = active ? `${fmtDate(endsOn)} tarihine kadar` : `${fmtDate(endsOn)} tarihinde bitti`
  return {
    alt: [
      `Belge ${docNo}`,
      // The warranty of a cancelled sale has no end that could lie ahead.
      [`dükkân garantisi ${satisGarantiGunAdi(days)}`, !canceled && bitis]
        .filter(Boolean)
        .join(', '),
    ].join(' · '),
    baslik: `Bu cihazı siz sattınız${canceled ? ' (belge iptal)' : ''}`,
    simge: 'checkmark.shield',
    testID: 'cihaz-gecmis-garanti',
    ton: 'green',
  } as const
}

function useGecmis(
  imeiler: CihazImeileri,
  { stok, belgeler }: { stok: boolean; belgeler: boolean },
) {
  const { api, isletmeId, anahtarla } = useKanal()
  const { imei1, imei2 } = imeiler
  return useOkuma({
    queryKey: ['shop', isletmeId, 'okut', 'gecmis', imei1, imei2, stok, belgeler],
    queryFn: async () => {
      const items = stok
        ? (await api.get<EldekilerYaniti>(yol`/shops/${isletmeId}/insights/stock`)).items
        : []
      const { eldeki, indeksler, sifirlandi, kapaliVar } = await anahtarla(async (anahtarlik) => {
        const indeksler = [imei1, imei2].flatMap((imei) =>
          imei ? anahtarlik.imeiIndeks(imei) : [],
        )
        const { sifirlandi } = anahtarlik
        const ilkiyle = items.find(({ imeiBidx }) => indeksler.includes(imeiBidx))
        // The server knows a phone by its first IMEI alone, but either may have been read.
        const eldekiler = ilkiyle ? [] : await stoguAc(anahtarlik, isletmeId, items)
        return {
          eldeki: ilkiyle ?? stoktaBul(eldekiler, imeiler)?.s ?? null,
          indeksler,
          sifirlandi,
          kapaliVar: sifirlandi !== null && eldekiler.some(({ c }) => c === null),
        }
      })
      const satis = belgeler
        ? await satisGarantisiBul(
            { api, isletmeId },
            eldeki ? [eldeki.imeiBidx, ...indeksler] : indeksler,
            sifirlandi,
          )
        : null
      return {
        eldeki,
        garanti: satis?.warranty ?? null,
        /** Since a key reset something that may be of this phone can't be opened or found. */
        kapaliVar: kapaliVar || satis?.eskisiVar === true,
      }
    },
    enabled: stok || belgeler,
  })
}
