import { useState } from 'react'
import {
  fmtAccount,
  fmtDate,
  fmtPhone,
  type GidenDavet,
  type IsletmeUyesi,
  ROLE_LABEL,
  tablodan,
} from '@/domain'
import { useUyeler } from '@/features/records'
import {
  Bekleme,
  Bos,
  Dugme,
  FormHatasi,
  ListeSayfasi,
  Satir,
  SatirGrubu,
  Sayfa,
  Uyari,
} from '@/ui'
import { DavetFormu } from './DavetFormu'
import { PersonelDuzenle } from './PersonelDuzenle'
import { useDavetGeriAl, useUyeCikar } from './sorgular'

/** Who works in the shop, and who has been asked to. */
export function AyarlarPersonel() {
  const uyeler = useUyeler()
  const cikarma = useUyeCikar()
  const [mesaj, setMesaj] = useState<string>()
  const [acikId, setAcikId] = useState<string>()
  const [davetAcik, setDavetAcik] = useState(false)
  if (!uyeler.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[uyeler]} />
      </Sayfa>
    )
  }

  const { members, invites } = uyeler.data
  const personel = members.filter(({ role, active }) => role !== 'owner' && active)
  function ac(uye?: IsletmeUyesi, sonuc?: string) {
    setAcikId(uye?.userId)
    setMesaj(sonuc)
    cikarma.reset()
  }
  return (
    <ListeSayfasi
      anahtar={({ userId }) => userId}
      baslik={() => 'Personel'}
      bos={!invites.length && !davetAcik ? <PersonelYok /> : undefined}
      devam={
        <>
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
      }
      kayitlar={personel}
      okumalar={[uyeler]}
      satir={(uye, sira, son) => {
        const acik = uye.userId === acikId
        return (
          <>
            <Satir
              acilir={acik}
              alt={uyeOzeti(uye)}
              baslik={uye.displayName || fmtAccount(uye)}
              onPress={() => ac(acik ? undefined : uye)}
              simge="person.crop.circle"
              son={son || acik}
              testID={`personel-${sira}`}
            />
            {acik && (
              <PersonelDuzenle
                bitti={(sonuc) => ac(undefined, sonuc)}
                cikarma={cikarma}
                uye={uye}
              />
            )}
          </>
        )
      }}
    >
      {mesaj && (
        <Uyari baslik={mesaj} simge="checkmark.seal" testID="personel-mesaj" ton="success" />
      )}
    </ListeSayfasi>
  )
}

function PersonelYok() {
  return (
    <Bos baslik="Personel yok" simge="person.2" testID="personel-bos">
      Personel telefon numarasıyla davet edilir; o numarayla giriş yapınca daveti görür.
    </Bos>
  )
}

function uyeOzeti(uye: IsletmeUyesi): string {
  const { role, displayName, canReport } = uye
  return [
    tablodan(ROLE_LABEL, role, null),
    displayName && fmtAccount(uye),
    canReport && 'bildirim açabilir',
  ]
    .filter(Boolean)
    .join(' · ')
}

interface DavetlerProps {
  davetler: GidenDavet[]
  /** Shows what came of the owner's last step. */
  soyle: (mesaj: string) => void
}

function Davetler({ davetler, soyle }: DavetlerProps) {
  const geriAlma = useDavetGeriAl()
  return (
    <>
      <SatirGrubu
        baslik="Bekleyen davetler"
        satirlar={davetler.map((davet, sira) => ({
          alt: [tablodan(ROLE_LABEL, davet.role, null), `son gün ${fmtDate(davet.expiresAt)}`]
            .filter(Boolean)
            .join(' · '),
          baslik: fmtPhone(davet.phone),
          sag: (
            <Dugme
              baslik="Geri al"
              devreDisi={geriAlma.isPending}
              onPress={() =>
                geriAlma.mutate(davet, { onSuccess: () => soyle('Davet geri alındı') })
              }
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
