import { ROLE_LABEL, type VerilenRol } from '@/domain'
import { AcKapa, Grup, Satir, SatirGrubu } from '@/ui'
import type { UyeYetkisi } from './sorgular'

// What the owner decides about a member: their role, and the one right that is given apart from it.

const ROLLER: readonly VerilenRol[] = ['staff', 'technician']

type RolProps = { deger: UyeYetkisi['role']; degistir: (rol: VerilenRol) => void }

export function RolSecimi({ deger, degistir }: RolProps) {
  return (
    <SatirGrubu
      baslik="Rol"
      satirlar={ROLLER.map((rol) => ({
        baslik: ROLE_LABEL[rol],
        onPress: () => degistir(rol),
        secili: rol === deger,
        testID: `rol-${rol}`,
      }))}
    />
  )
}

const BILDIRIM_ETIKETI = 'IMEI bildirimi açabilir'

type BildirimProps = { acik: boolean; degistir: (acik: boolean) => void }

export function BildirimYetkisi({ acik, degistir }: BildirimProps) {
  return (
    <Grup not="Kayıp/çalıntı bildirimi açma ayrı yetkidir; her bildirim incelenir.">
      <Satir
        baslik={BILDIRIM_ETIKETI}
        sag={
          <AcKapa
            acik={acik}
            degistir={degistir}
            etiket={BILDIRIM_ETIKETI}
            testID="personel-bildirim"
          />
        }
        son
      />
    </Grup>
  )
}
