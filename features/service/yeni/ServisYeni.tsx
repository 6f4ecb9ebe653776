import { useLocalSearchParams } from 'expo-router'
import { useDeferredValue, useState } from 'react'
import { BelgeKapisi } from '@/features/documents'
import { useKur } from '@/features/market'
import { OncekiDeneme } from '@/features/records'
import { cevapsiz, useYarimIs } from '@/session'
import { useEkranRouter, useYarimAdi } from '@/shell'
import { Dugme, duyur, FormHatasi, Metin, Sayfa, Uyari, useCikisSorusu } from '@/ui'
import { SatisaBaglanamadi } from '../SatisaBaglanamadi'
import { CihazAyrintisi } from './CihazAyrintisi'
import { CihazinHali } from './CihazinHali'
import { GarantiDonusu, useGarantiDonusu } from './GarantiDonusu'
import { Notlar } from './Notlar'
import { TeslimAlinan } from './TeslimAlinan'
import { UcretVeSoz } from './UcretVeSoz'
import { useImeiGarantisi } from './useImeiGarantisi'
import { useImeiOkuma } from './useImeiOkuma'
import { useServisAcma } from './useServisAcma'
import { type ServisTaslagi, useFormda, useServisFormu } from './useServisFormu'
import { useServisKimligi, useServisKoruma } from './useServisKoruma'

/** Takes a phone in at the counter. What a queue needs stands on top; the rest may stay empty. */
export function ServisYeni() {
  // Above the gate, which may close for a moment: what was typed outlives that.
  const id = useServisKimligi()
  const acma = useServisAcma(id)
  const taslak = useServisFormu(acma.error)
  // The fields do so themselves, but go with the gate.
  const dolu = useFormda(taslak, () => !taslak.depo.bosMu())
  useYarimIs(dolu && !acma.isSuccess)
  useServisKoruma(id, taslak, acma.isIdle)
  return (
    <>
      <FormunAdi taslak={taslak} />
      <BelgeKapisi ne="servis" yeni>
        <TeslimFormu acma={acma} taslak={taslak} />
      </BelgeKapisi>
    </>
  )
}

/** Apart, or each key press would redraw the form. */
function FormunAdi({ taslak }: Pick<FormProps, 'taslak'>): null {
  useYarimAdi(
    'servis kaydı',
    useFormda(taslak, ({ ad }) => ad),
    useFormda(taslak, ({ cihaz }) => cihaz),
  )
  return null
}

type FormProps = { acma: ReturnType<typeof useServisAcma>; taslak: ServisTaslagi }

const SAKLANMADI = {
  baslik: 'Kayıt saklanmadı',
  metin: 'Çıkarsanız yazdıklarınız kaybolur.',
}

function TeslimFormu({ acma, taslak }: FormProps) {
  const router = useEkranRouter()
  const params = useLocalSearchParams<{ garanti?: string; imei?: string; imei2?: string }>()
  const [yeni] = useState(taslak.depo.bosMu)
  const garantiOf = useFormda(taslak, (form) => form.garantiOf) ?? params.garanti
  const eskiKayit = useGarantiDonusu(garantiOf, (bilinen) => {
    // Where it is linked already, what has come from there may have been changed since.
    if (!taslak.depo.oku().garantiOf) taslak.degistir({ ...bilinen, garantiOf })
  })
  const imeiOku = useImeiOkuma(taslak, yeni ? params : {})
  const { satis, ipucu } = useImeiGarantisi(taslak)
  const [satisaBagli, setSatisaBagli] = useState(true)
  const kur = useKur()
  // Drawing the rest takes a while, in which the first field can be typed into already.
  const devami = useDeferredValue(true, false)

  // A repair that this phone keeps is no error.
  const saklanmadi = cevapsiz(acma.error)
  useCikisSorusu(saklanmadi, SAKLANMADI)
  const listeyeDon = () => router.dismissTo('/servis')

  function kaydet() {
    const servis = taslak.denetle(kur.data ?? null)
    if (!servis) return
    acma.mutate(
      {
        form: servis,
        imei2: taslak.depo.oku().imei2,
        satisaBagla: satisaBagli,
      },
      {
        onSuccess: ({ id, durum, baglanmadi }) => {
          if (durum === 'onceki') return
          duyur(durum === 'acildi' ? 'Servis kaydı açıldı' : 'Kayıt bu telefonda bekliyor')
          if (durum === 'bekliyor') {
            if (!baglanmadi) listeyeDon()
            return
          }
          const yeni = { id, yeni: '1', ...(baglanmadi && { baglanmadi: '1' }) }
          router.replace({ pathname: '/servis/kayit', params: yeni })
        },
      },
    )
  }

  if (acma.data?.durum === 'onceki') return <OncekiKayit id={acma.data.id} />
  if (acma.data?.durum === 'bekliyor' && acma.data.baglanmadi) {
    return <BaglanmadanBekliyor tamam={listeyeDon} />
  }
  return (
    <Sayfa
      alt={
        <>
          {taslak.eksik && (
            <Uyari
              baslik="Eksik ya da hatalı alanları düzeltin"
              simge="exclamationmark.triangle"
              testID="servis-form-hata"
              ton="danger"
            />
          )}
          {saklanmadi ? (
            <Uyari
              baslik="Bu telefonda da saklanamadı"
              simge="exclamationmark.triangle"
              testID="servis-saklanmadi"
              ton="danger"
            >
              Sunucudan yanıt yok; telefonda yer kalmamış olabilir. Yer açıp yeniden kaydedin.
              Ekrandan çıkarsanız yazdıklarınız kaybolur.
            </Uyari>
          ) : (
            <FormHatasi hata={taslak.formHatasi} />
          )}
          <Dugme
            baslik={acma.isPending ? 'Kaydediliyor' : 'Kaydı aç'}
            yazma={acma}
            onPress={kaydet}
            testID="servis-kaydet"
          />
        </>
      }
    >
      {eskiKayit && <GarantiDonusu eskiKayit={eskiKayit} />}
      <Metin tur="dipnot">
        Müşteri bilgileri bu telefonda şifrelenir. SMS gönderirseniz numara ve metin sunucudan
        şifresiz geçer.
      </Metin>
      <TeslimAlinan taslak={taslak} tanidik={Boolean(eskiKayit)} />
      {devami && (
        <>
          <CihazAyrintisi
            imeiOku={imeiOku}
            satis={satis}
            satisaBagla={setSatisaBagli}
            satisaBagli={satisaBagli}
            satisIpucu={ipucu}
            taslak={taslak}
          />
          <CihazinHali taslak={taslak} />
          <UcretVeSoz kur={kur} taslak={taslak} />
          <Notlar taslak={taslak} />
        </>
      )}
    </Sayfa>
  )
}

/** Nobody sees the repair's own screen, which would tell of the missing link. */
function BaglanmadanBekliyor({ tamam }: { tamam: () => void }) {
  return (
    <Sayfa>
      <Uyari baslik="Kayıt bu telefonda bekliyor" simge="tray.and.arrow.up" ton="success">
        Bağlantı gelince gönderilecek.
      </Uyari>
      <SatisaBaglanamadi />
      <Dugme baslik="Tamam" onPress={tamam} testID="servis-bekliyor-tamam" />
    </Sayfa>
  )
}

function OncekiKayit({ id }: { id: string }) {
  const router = useEkranRouter()
  return (
    <OncekiDeneme
      ac={() => router.replace({ pathname: '/servis/kayit', params: { id } })}
      dugme="Kaydı aç"
      metin="Sonradan değiştirdikleriniz kaydedilmedi. Kaydı açıp kontrol edin; yanlışsa iptal edip yeniden açın."
      testID="servis-onceki"
    />
  )
}
