import {
  type EldekilerYaniti,
  elindeMetni,
  fmtDate,
  fmtTry,
  fmtTryAralik,
  type SaleWarranty,
  type SatisGarantiYaniti,
  type StockInsightItem,
  satisGarantiGunAdi,
  stoktaBul,
  todayIstanbul,
} from '@/domain'
import { stoguAc } from '@/features/devices'
import { useKanal } from '@/features/records'
import { yol } from '@/session'
import { useAcikYol, useGit } from '@/shell'
import { SatirGrubu, useOkuma } from '@/ui'

const BASLIK = 'Bu dükkânda'

/** What the shop itself knows of the phone: whether it has it, and whether it sold it. */
export function DukkanGecmisi({ imei }: { imei: string }) {
  const git = useGit()
  const acikYol = useAcikYol()
  const [stok, belgeler] = [acikYol('/elimdeki-cihazlar'), acikYol('/belge/belge')]
  const gecmis = useGecmis(imei, { stok, belgeler })
  if (!stok && !belgeler) return null
  if (gecmis.data) {
    const { eldeki, garanti } = gecmis.data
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
            !garanti && {
              alt: [stok && 'stokta değil', belgeler && 'garantili satışı yok']
                .filter(Boolean)
                .join(', '),
              baslik: 'Bu dükkânda kaydı yok',
              simge: 'tray',
              testID: 'cihaz-gecmis-yok',
            },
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

function useGecmis(imei: string, { stok, belgeler }: { stok: boolean; belgeler: boolean }) {
  const { api, isletmeId, anahtarla } = useKanal()
  return useOkuma({
    queryKey: ['shop', isletmeId, 'okut', 'gecmis', imei, stok, belgeler],
    queryFn: async () => {
      const items = stok
        ? (await api.get<EldekilerYaniti>(yol`/shops/${isletmeId}/insights/stock`)).items
        : []
      const { eldeki, imeiBidx } = await anahtarla(async (anahtarlik) => {
        const indeks = anahtarlik.imeiIndeks(imei)
        const ilkiyle = items.find(({ imeiBidx }) => imeiBidx === indeks)
        // The server knows a phone by its first IMEI alone, but either may have been read.
        const okunan = { imei1: imei, imei2: null }
        const eldeki =
          ilkiyle ?? stoktaBul(await stoguAc(anahtarlik, isletmeId, items), okunan)?.s ?? null
        return { eldeki, imeiBidx: eldeki?.imeiBidx ?? indeks }
      })
      const garanti = belgeler
        ? await api.get<SatisGarantiYaniti>(yol`/shops/${isletmeId}/garanti/imei/${imeiBidx}`)
        : null
      return { eldeki, garanti: garanti?.warranty ?? null }
    },
    enabled: stok || belgeler,
  })
}
