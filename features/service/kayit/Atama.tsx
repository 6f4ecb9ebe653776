import { useState } from 'react'
import { atananMetni, kendiAtamam, type ServisKaydi, servisAcik } from '@/domain'
import { useKanal } from '@/features/records'
import { birKez, useOturum, yol } from '@/session'
import { Bekleme, Dugme, FormHatasi, Grup, Kart, Satir, useYazma } from '@/ui'
import { servisAnahtari, servisBul, useServisUyeleri, useYazilaniGoster } from '../sorgular'

type Props = { kayit: ServisKaydi; sahip: boolean }

/** Who has the phone on the bench. The owner gives it to anybody, others take it or give it back. */
export function Atama({ kayit, sahip }: Props) {
  const { status, technicianUserId: atanan } = kayit
  const kendisi = useOturum().kullanici?.id
  const uyeler = useServisUyeleri(sahip)
  const ata = useAta(kayit.id)
  const [acik, setAcik] = useState(false)
  const metin = atananMetni(atanan, kendisi, uyeler.etiket)
  const kapali = !servisAcik(status)
  const eylem = kapali || sahip ? null : kendiAtamam(atanan, kendisi)
  const secilir = sahip && !kapali
  return (
    <Grup baslik="Kimde" not="Atanan kişi müşteriye görünmez.">
      {secilir ? (
        <Satir
          acilir={acik}
          baslik={metin}
          onPress={() => setAcik(!acik)}
          simge="person.crop.circle"
          son={!acik}
          testID="servis-atanan"
        />
      ) : (
        <Satir baslik={metin} simge="person.crop.circle" son testID="servis-atanan-metin" />
      )}
      {secilir && acik && (
        <Uyeler
          atanan={atanan}
          mesgul={ata.isPending}
          sec={(userId) => ata.mutate(userId, { onSuccess: () => setAcik(false) })}
          uyeler={uyeler}
        />
      )}
      {!kapali && Boolean(eylem || ata.error) && (
        <Kart>
          <FormHatasi hata={ata.error} />
          {eylem && (
            <Dugme
              baslik={eylem === 'al' ? 'Kendime al' : 'Bırak'}
              mesgul={ata.isPending}
              onPress={() => ata.mutate(eylem === 'al' ? (kendisi ?? null) : null)}
              testID={`servis-${eylem}`}
              tur="ikincil"
            />
          )}
        </Kart>
      )}
    </Grup>
  )
}

type UyelerProps = {
  uyeler: ReturnType<typeof useServisUyeleri>
  atanan: string | null
  mesgul: boolean
  sec: (userId: string | null) => void
}

function Uyeler({ uyeler: { okuma, etkin, etiket }, atanan, mesgul, sec }: UyelerProps) {
  if (!okuma.data) return <Bekleme okumalar={[okuma]} />
  return (
    <>
      <Satir
        baslik="Atanmadı"
        devreDisi={mesgul}
        onPress={() => sec(null)}
        secili={atanan === null}
        son={!etkin.length}
        testID="servis-atanan-yok"
      />
      {etkin.map(({ userId, role }, sira) => (
        <Satir
          baslik={etiket(userId) ?? 'Üye'}
          devreDisi={mesgul}
          key={userId}
          onPress={() => sec(userId)}
          secili={atanan === userId}
          son={sira === etkin.length - 1}
          testID={`servis-atanan-${role}-${sira}`}
        />
      ))}
    </>
  )
}

function useAta(kayitId: string) {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const goster = useYazilaniGoster(kayitId)
  return useYazma(
    async (userId: string | null, surer) => {
      await birKez<unknown>(
        () => api.post(yol`/shops/${isletmeId}/servis/${kayitId}/atama`, { userId }),
        async () => {
          const simdiki = await servisBul(kanal, kayitId)
          return simdiki?.technicianUserId === userId ? simdiki : undefined
        },
        surer,
      )
      goster(() => ({ technicianUserId: userId }))
    },
    servisAnahtari(isletmeId),
    { gorunur: true, gosterir: true, konu: `atama ${kayitId}` },
  )
}
