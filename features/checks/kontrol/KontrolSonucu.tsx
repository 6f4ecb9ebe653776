import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { font, space } from '@/design'
import {
  type AgUyarisi,
  EDEVLET_LABEL,
  EDEVLET_RESULTS,
  type ImeiCheckResult,
  OVERRIDE_CONFIRM,
} from '@/domain'
import { Alan, type DurumTonu, Grup, Kart, Metin, Onay, Satir, Uyari } from '@/ui'
import { EdevletSonucKutusu, edevletDisarida } from '../edevlet/EdevletSonucKutusu'
import { OzetSatiri } from './OzetSatiri'
import type { ImeiKontrolu } from './useImeiKontrol'

type Props = {
  sonuc: ImeiCheckResult
  kontrol: ImeiKontrolu
  onayIste: boolean
  itiraz?: (lookupId: string, imei: string) => ReactNode
  onEk: string
}

/** What is known of a phone, what isn't yet, and what its buyer still has to do. */
export function KontrolSonucu({ sonuc, kontrol, onayIste, itiraz, onEk }: Props) {
  const { lookup, edevlet, ozet, onay } = sonuc
  const ag = ozet.rows.find(({ key }) => key === 'network')?.value
  return (
    <>
      {ozet.alert && <AgNotu baslik={ag} testID={`${onEk}ag-uyari`} uyari={ozet.alert} />}
      <EdevletKontrolu kontrol={kontrol} onEk={onEk} sonuc={sonuc} />
      {edevlet?.result === 'other' && (
        <Kart>
          <Alan
            etiket="e-Devlet sonucu (açıklama)"
            hata={edevlet.note ? undefined : 'Açıklama zorunlu'}
            maxLength={500}
            multiline
            onChangeText={kontrol.notYaz}
            placeholder="Ekranda ne yazıyordu?"
            testID={`${onEk}edevlet-not`}
            value={kontrol.not}
          />
        </Kart>
      )}
      <View style={{ gap: space[2] }}>
        <Grup baslik="Sonuç">
          {ozet.rows.map((satir, sira) => (
            <OzetSatiri
              key={satir.key}
              satir={satir}
              son={sira === ozet.rows.length - 1}
              testID={`${onEk}kontrol-${satir.key}`}
            />
          ))}
        </Grup>
        {ozet.missing && (
          <Metin style={EKSIK} testID={`${onEk}kontrol-eksik`} tur="dipnot">
            {ozet.missing}
          </Metin>
        )}
      </View>
      {onayIste && ozet.needsConfirm && (
        <Grup>
          <Onay
            degistir={kontrol.onayla}
            eksik={!onay}
            etiket={OVERRIDE_CONFIRM}
            secili={onay}
            testID={`${onEk}uyari-onay`}
          />
        </Grup>
      )}
      {ozet.networkResult === 'match' && itiraz?.(lookup.lookupId, sonuc.imei1)}
    </>
  )
}

const EKSIK = { fontWeight: font.weight.semibold, paddingHorizontal: space[4] } as const

const UYARI_TONU: Record<AgUyarisi['tone'], DurumTonu> = {
  danger: 'danger',
  info: 'accent',
  ok: 'success',
  neutral: 'neutral',
}

type AgNotuProps = { baslik?: string; uyari: AgUyarisi; testID: string }

function AgNotu({ baslik, uyari, testID }: AgNotuProps) {
  return (
    <Uyari baslik={baslik} cevap simge={uyari.icon} testID={testID} ton={UYARI_TONU[uyari.tone]}>
      <Metin tur="ikincil">
        {uyari.parts.map(({ text, strong }) => (
          <Metin key={text} style={strong && { fontWeight: font.weight.semibold }} tur="ikincil">
            {text}
          </Metin>
        ))}
      </Metin>
    </Uyari>
  )
}

/** The register's answer, and which of the known results it is. */
function EdevletKontrolu({ sonuc, kontrol, onEk }: Pick<Props, 'sonuc' | 'kontrol' | 'onEk'>) {
  const [sayfaAcildi, setSayfaAcildi] = useState(false)
  const { imei1, edevlet } = sonuc
  return (
    <Grup
      baslik="e-Devlet kontrolü"
      not={
        sayfaAcildi
          ? 'IMEI panoya kopyalandı. Sayfada yapıştırın, sonucu aşağıdan seçin.'
          : "IMEI e-Devlet'e telefondan sorulur, şifre istenmez. İşaret e-Devlet yanıtına göre seçilir; doğru değilse değiştirin."
      }
    >
      <View style={{ padding: space[4] }}>
        <EdevletSonucKutusu imei={imei1} on={onEk} s={kontrol.edevlet} />
      </View>
      <Satir
        alt="Yedek yol: IMEI panoya kopyalanır"
        baslik="e-Devlet sayfasını aç"
        onPress={() => {
          setSayfaAcildi(true)
          void edevletDisarida(imei1)
        }}
        simge="safari"
        testID={`${onEk}edevlet-ac-sayfa`}
      />
      {EDEVLET_RESULTS.map((result, sira) => (
        <Satir
          baslik={EDEVLET_LABEL[result]}
          key={result}
          onPress={() => kontrol.edevletSec(result)}
          secili={edevlet?.result === result}
          son={sira === EDEVLET_RESULTS.length - 1}
          testID={`${onEk}edevlet-${result}`}
        />
      ))}
    </Grup>
  )
}
