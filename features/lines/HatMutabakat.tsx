import { useState } from 'react'
import type { HatMutabakati, OperatorMutabakati, PersonelMutabakati } from '@/domain'
import { AySecici, Bekleme, Bos, Grup, Metin, Sayfa, Uyari, useAyParametresi } from '@/ui'
import { MutabakatKalemi } from './MutabakatKalemi'
import { saticiAdi } from './satis'
import { useHatMutabakati } from './sorgular'

/** What the operators owe for a month and what came in, and the same for each member's share. */
export function HatMutabakat() {
  const [ay, setAy] = useState(useAyParametresi())
  const [acik, setAcik] = useState<string>()
  const [mesaj, setMesaj] = useState<string>()
  const okuma = useHatMutabakati(ay)

  /** Only one card's form is open at a time. */
  function formAc(kalem?: string, sonuc?: string) {
    setAcik(kalem)
    setMesaj(sonuc)
  }
  return (
    <Sayfa okumalar={[okuma]}>
      <AySecici
        ay={ay}
        setAy={(secilen) => {
          formAc()
          setAy(secilen)
        }}
      />
      {okuma.data ? (
        <>
          <Metin tur="ikincil">
            {okuma.data.owner
              ? 'Operatörün yatırdığı prim ve personele ödenen pay. Kayıt değişmez; yanlışsa düzeltme girin.'
              : 'Bu ay hak ettiğiniz pay ve size yapılan ödemeler.'}
          </Metin>
          {mesaj && (
            <Uyari simge="checkmark.seal" testID="mu-mesaj" ton="success">
              {mesaj}
            </Uyari>
          )}
          <Kalemler acik={acik} ay={ay} formAc={formAc} veri={okuma.data} />
        </>
      ) : (
        <Bekleme okumalar={[okuma]} />
      )}
    </Sayfa>
  )
}

interface Props {
  ay: string
  veri: HatMutabakati
  /** The id of the card whose form is open. */
  acik: string | undefined
  formAc: (kalem?: string, mesaj?: string) => void
}

function Kalemler({ ay, veri: { owner, operators = [], staff }, acik, formAc }: Props) {
  const ortak = (id: string, sira: number, adet: number) => ({
    acik: acik === id,
    ay,
    formAc: () => formAc(id),
    formKapat: (mesaj?: string) => formAc(undefined, mesaj),
    son: sira === adet - 1,
  })
  const operatorKalemi = (operator: OperatorMutabakati, sira: number) => {
    const { operatorId, name, expected, received, unpriced, entries } = operator
    return (
      <MutabakatKalemi
        {...ortak(operatorId, sira, operators.length)}
        ad={name}
        beklenen={expected}
        duzenlenir
        gelen={received}
        key={operatorId}
        kayitlar={entries}
        taraf={{ operatorId }}
        testID={`mu-op-${sira}`}
        tutarsiz={unpriced}
      />
    )
  }
  const personelKalemi = (uye: PersonelMutabakati, sira: number) => (
    <MutabakatKalemi
      {...ortak(uye.userId, sira, staff.length)}
      ad={owner ? saticiAdi(uye) : 'Siz'}
      beklenen={uye.earned}
      duzenlenir={owner}
      gelen={uye.paid}
      key={uye.userId}
      kayitlar={uye.entries}
      taraf={{ userId: uye.userId }}
      testID={`mu-uye-${sira}`}
    />
  )
  return (
    <>
      {owner &&
        (operators.length ? (
          <Grup baslik="Operatörler">{operators.map(operatorKalemi)}</Grup>
        ) : (
          <Bos baslik="Açık operatör yok" simge="simcard">
            Prim tablosundan operatör ekleyin.
          </Bos>
        ))}
      {staff.length ? (
        <Grup baslik={owner ? 'Personel payı' : 'Payınız'}>{staff.map(personelKalemi)}</Grup>
      ) : (
        <Bos baslik="Bu ay pay yok" simge="person.2" testID="mu-personel-bos" />
      )}
    </>
  )
}
