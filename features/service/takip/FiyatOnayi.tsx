import { View } from 'react-native'
import { font, space } from '@/design'
import { type FiyatTeklifi, fmtAn, fmtTry, tablodan } from '@/domain'
import { Dugme, FormHatasi, Grup, Metin, Satir, Uyari, Yukleniyor } from '@/ui'
import { useFiyatKarari, type useFiyatTeklifi } from './sorgular'

type Props = {
  ticketId: string
  /** The shop waits for an answer. */
  soruluyor: boolean
  teklif: ReturnType<typeof useFiyatTeklifi>
}

/** Asks the customer about the price; nothing while the shop doesn't. */
export function FiyatOnayi({ ticketId, soruluyor, teklif }: Props) {
  const karar = useFiyatKarari(ticketId)
  if (soruluyor && teklif.isLoading) return <Yukleniyor />
  const { quote = null, approval = null } = (soruluyor && teklif.data) || {}
  // The shop may have gone on while the customer was deciding. They should still read why it didn't count.
  if (!quote) return <FormHatasi hata={karar.error} />

  const { totalTry } = quote
  const gecerli = approval?.valid ? approval.decision : null
  const kararDugmesi = (decision: 'approved' | 'rejected', toplam: string) => ({
    mesgul: karar.isPending && karar.variables.decision === decision,
    onPress: () => karar.mutate({ decision, totalTry: toplam }),
  })
  return (
    <>
      <Teklif {...quote} />
      {approval && <Karar {...approval} />}
      {totalTry !== null && (
        <View style={{ gap: space[3] }}>
          <FormHatasi hata={karar.error} />
          {gecerli !== 'approved' && (
            <Dugme
              {...kararDugmesi('approved', totalTry)}
              baslik="Onaylıyorum"
              simge="checkmark"
              testID="onay-evet"
            />
          )}
          {gecerli !== 'rejected' && (
            <Dugme
              {...kararDugmesi('rejected', totalTry)}
              baslik="Onaylamıyorum"
              testID="onay-hayir"
              tur="ikincil"
            />
          )}
        </View>
      )}
    </>
  )
}

function Teklif({ items, source, totalTry }: NonNullable<FiyatTeklifi['quote']>) {
  return (
    <Grup
      baslik="Fiyat onayı"
      not={
        totalTry === null
          ? undefined
          : 'Onaylarsanız varnocu bu ücretle tamire devam eder. Kararınız varnocuya iletilir.'
      }
    >
      {items.map(({ label, qty, lineTry }, sira) => (
        <Satir
          baslik={qty > 1 ? `${label} × ${qty}` : label}
          // biome-ignore lint/suspicious/noArrayIndexKey: the same part may stand there twice, and has no id.
          key={sira}
          sag={<Metin sayi>{fmtTry(lineTry)}</Metin>}
        />
      ))}
      {source ? (
        <Satir
          baslik={source === 'items' ? 'Toplam' : 'Tahmini ücret'}
          sag={
            <Metin sayi style={{ fontWeight: font.weight.semibold }} testID="onay-toplam">
              {fmtTry(totalTry)}
            </Metin>
          }
          son
        />
      ) : (
        <Satir
          alt="Varnocuyla görüşün."
          baslik="Ücret henüz yazılmadı"
          son
          testID="onay-tutar-yok"
        />
      )}
    </Grup>
  )
}

function Karar({ valid, decision, totalTry, at }: NonNullable<FiyatTeklifi['approval']>) {
  if (!valid) {
    return (
      <Uyari simge="exclamationmark.circle" testID="onay-yeniden">
        Ücret ya da teklif değişti; güncel tutarı görüp yeniden karar verin.
      </Uyari>
    )
  }
  const { ad, ...gorunum } = tablodan(KARARLAR, decision, { ad: 'Kararınız iletildi' })
  return (
    <Uyari {...gorunum} testID="onay-karar">
      {`${ad}: ${fmtTry(totalTry)} · ${fmtAn(at)}`}
    </Uyari>
  )
}

const KARARLAR = {
  approved: { ad: 'Onayladınız', simge: 'checkmark.seal', ton: 'success' },
  rejected: { ad: 'Onaylamadınız', simge: 'xmark.circle', ton: 'warning' },
} as const
