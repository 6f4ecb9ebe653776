import { useState } from 'react'
import { fmtAccount, fmtDate, fmtPhone, ROLE_LABEL } from '@/domain'
import { Bekleme, Bos, Dugme, FormHatasi, SatirGrubu, Sayfa, Uyari } from '@/ui'
import { DavetFormu } from './DavetFormu'
import { PersonelDuzenle } from './PersonelDuzenle'
import { type Davet, type IsletmeUyesi, useDavetGeriAl, useUyeler } from './sorgular'

/** Who works in the shop, and who has been asked to. */
export function AyarlarPersonel() {
  const uyeler = useUyeler()
  return (
    <Sayfa yenile={uyeler.refetch} yenileniyor={uyeler.isRefetching}>
      {uyeler.data ? <Ekip {...uyeler.data} /> : <Bekleme okumalar={[uyeler]} />}
    </Sayfa>
  )
}

function Ekip({ members, invites }: { members: IsletmeUyesi[]; invites: Davet[] }) {
  const [mesaj, setMesaj] = useState<string>()
  const [davetAcik, setDavetAcik] = useState(false)
  const personel = members.filter(({ role, active }) => role !== 'owner' && active)
  return (
    <>
      {mesaj && (
        <Uyari baslik={mesaj} simge="checkmark.seal" testID="personel-mesaj" ton="success" />
      )}
      {!personel.length && !invites.length && !davetAcik && (
        <Bos baslik="Personel yok" simge="person.2" testID="personel-bos">
          Personel telefon numarasıyla davet edilir; o numarayla giriş yapınca daveti görür.
        </Bos>
      )}
      <PersonelListesi personel={personel} soyle={setMesaj} />
      <Davetler davetler={invites} soyle={setMesaj} />
      {davetAcik ? (
        <DavetFormu
          gonderildi={(sonuc) => {
            setDavetAcik(false)
            setMesaj(sonuc)
          }}
          vazgec={() => setDavetAcik(false)}
        />
      ) : (
        <Dugme
          baslik="Personel davet et"
          onPress={() => {
            setDavetAcik(true)
            setMesaj(undefined)
          }}
          simge="plus"
          testID="personel-davet"
        />
      )}
    </>
  )
}

/** Shows what came of the owner's last step; without a text the old one goes away. */
type Soyle = (mesaj?: string) => void

function PersonelListesi({ personel, soyle }: { personel: IsletmeUyesi[]; soyle: Soyle }) {
  const [acikId, setAcikId] = useState<string>()
  const acikSira = personel.findIndex(({ userId }) => userId === acikId)
  const acikUye = personel[acikSira]
  const satirlar = personel.map((uye, sira) => ({
    acilir: uye === acikUye,
    alt: uyeOzeti(uye),
    baslik: uye.displayName || fmtAccount(uye),
    onPress: () => {
      setAcikId(uye === acikUye ? undefined : uye.userId)
      soyle()
    },
    simge: 'person.crop.circle' as const,
    testID: `personel-${sira}`,
  }))
  // The open member's panel parts the list.
  const ust = acikUye ? acikSira + 1 : personel.length
  return (
    <>
      <SatirGrubu baslik="Personel" satirlar={satirlar.slice(0, ust)} />
      {acikUye && (
        <PersonelDuzenle
          bitti={(sonuc) => {
            setAcikId(undefined)
            soyle(sonuc)
          }}
          key={acikUye.userId}
          uye={acikUye}
        />
      )}
      <SatirGrubu satirlar={satirlar.slice(ust)} />
    </>
  )
}

function uyeOzeti(uye: IsletmeUyesi): string {
  const { role, displayName, canReport } = uye
  return [ROLE_LABEL[role], displayName && fmtAccount(uye), canReport && 'bildirim açabilir']
    .filter(Boolean)
    .join(' · ')
}

function Davetler({ davetler, soyle }: { davetler: Davet[]; soyle: Soyle }) {
  const geriAlma = useDavetGeriAl()
  return (
    <>
      <SatirGrubu
        baslik="Bekleyen davetler"
        satirlar={davetler.map(({ id, phone, role, expiresAt }, sira) => ({
          alt: `${ROLE_LABEL[role]} · son gün ${fmtDate(expiresAt)}`,
          baslik: fmtPhone(phone),
          sag: (
            <Dugme
              baslik="Geri al"
              devreDisi={geriAlma.isPending}
              onPress={() => geriAlma.mutate(id, { onSuccess: () => soyle('Davet geri alındı') })}
              testID={`davet-geri-${sira}`}
              tur="sade"
            />
          ),
          simge: 'envelope',
        }))}
      />
      <FormHatasi hata={geriAlma.error} />
    </>
  )
}
