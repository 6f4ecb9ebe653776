import { useLocalSearchParams, useRouter } from 'expo-router'
import { useState } from 'react'
import { fmtGb, type HafizaliModel } from '@/domain'
import { useMisafirModeller } from '@/features/market'
import { useOturum } from '@/session'
import { UyelikDaveti, useGit } from '@/shell'
import { Bekleme, Dugme, Sayfa, Uyari, useBildirimSozu } from '@/ui'
import { SecilenTelefon } from '../secim/SecilenTelefon'
import { TelefonBul } from '../secim/TelefonBul'
import { BilgiAlanlari } from './BilgiAlanlari'
import { useTelefonIslemleri } from './sorgular'
import type { TelefonFormu } from './telefonFormu'

type Yol = '/fiyatlar/telefonum' | '/telefonlar/telefonum' | '/hesabim/telefonlarim/ekle'

/** Puts a phone on the list of those that the user owns. */
export function TelefonEkle({ yol }: { yol: Yol }) {
  const { catalogId } = useLocalSearchParams<{ catalogId?: string }>()
  const { durum } = useOturum()
  if (durum === 'acik') return <EkleFormu catalogId={catalogId} key={catalogId} yol={yol} />
  return (
    <UyelikDaveti
      baslik="Telefonlarım"
      donus={{ pathname: yol, params: { catalogId } }}
      simge="iphone"
      testID="telefon-ekle-giris"
      neden="Üye olunca telefonunuzu ekler, bugünkü yaklaşık değerini görür, garantisi bitmeden hatırlatma alırsınız."
    />
  )
}

const BOS_FORM: TelefonFormu = { alis: '', fiyat: '', garanti: '' }

function EkleFormu({ catalogId, yol }: { catalogId: string | undefined; yol: Yol }) {
  const [secilen, setSecilen] = useState(catalogId)
  const [form, setForm] = useState(BOS_FORM)
  const katalog = useMisafirModeller()
  const { ekle } = useTelefonIslemleri()

  if (!katalog.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[katalog]} />
      </Sayfa>
    )
  }
  if (ekle.isSuccess) return <TelefonEklendi telefon={ekle.variables.telefon} yol={yol} />
  const telefon = katalog.data.items.find((aday) => aday.catalogId === secilen)
  if (!telefon) {
    return (
      <TelefonBul
        bosID="telefon-ara-bos"
        katalog={katalog.data}
        onek="telefon"
        sec={(bulunan) => setSecilen(bulunan.catalogId)}
      />
    )
  }
  return (
    <Sayfa>
      <SecilenTelefon
        baslik="Telefon"
        degistir={{
          baslik: 'Başka telefon',
          devreDisi: ekle.isPending,
          onPress: () => setSecilen(undefined),
        }}
        onek="telefon"
        telefon={telefon}
      />
      <BilgiAlanlari
        degistir={(degisen) => setForm((onceki) => ({ ...onceki, ...degisen }))}
        ekle={(bilgi) => ekle.mutate({ telefon, bilgi })}
        form={form}
        yazma={ekle}
      />
    </Sayfa>
  )
}

function TelefonEklendi({ telefon, yol }: { telefon: HafizaliModel; yol: Yol }) {
  const git = useGit()
  const router = useRouter()
  const { brand, model, storageGb } = telefon
  const eklendi = `${brand} ${model} ${fmtGb(storageGb)} Telefonlarım'da.`
  const soz = useBildirimSozu(
    `${eklendi} Değeri değişince ve garanti bitmeden bildirimle haber veririz.`,
    { duruyor: true, sozsuz: eklendi },
  )
  // Whoever came from the list goes back to it.
  const listeyeGit = yol === '/hesabim/telefonlarim/ekle' ? router.dismissTo : git
  return (
    <Sayfa>
      <Uyari baslik="Telefon eklendi" simge="iphone" testID="telefon-eklendi" ton="success">
        {soz}
      </Uyari>
      <Dugme
        baslik="Telefonlarım"
        onPress={() => listeyeGit('/hesabim/telefonlarim')}
        testID="telefon-listeye"
      />
    </Sayfa>
  )
}
