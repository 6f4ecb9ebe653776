import { useState } from 'react'
import { fmtTry, type KasaKategorisi, type SabitGider, sabitGiderKategorileri } from '@/domain'
import { Bekleme, Bos, Dugme, duyur, Grup, Satir, Sayfa, useBildirimSozu } from '@/ui'
import { SabitGiderFormu } from './SabitGiderFormu'
import { SabitGiderListesi } from './SabitGiderListesi'
import {
  type SabitGiderler,
  useKasaGunu,
  useKasaKatalog,
  useSabitGider,
  useSabitGiderYaz,
} from './sorgular'

/** The shop's fixed monthly expenses: what is due, and what each of them is. */
export function KasaSabit() {
  const katalog = useKasaKatalog()
  const giderler = useSabitGider()
  const bugunku = useKasaGunu(katalog.data?.today ?? '', false, Boolean(katalog.data))

  if (katalog.data && !katalog.data.owner) {
    return (
      <Sayfa>
        <Bos baslik="Sabit giderleri işletme sahibi görür" simge="lock" testID="sabit-yetki-yok" />
      </Sayfa>
    )
  }
  return (
    <Sayfa okumalar={[katalog, giderler, bugunku]}>
      {katalog.data && giderler.data ? (
        <Giderler
          giderler={giderler.data}
          kasaKapali={bugunku.data?.closed ?? false}
          kategoriler={katalog.data.categories}
        />
      ) : (
        <Bekleme okumalar={[katalog, giderler]} />
      )}
    </Sayfa>
  )
}

interface GiderlerProps {
  giderler: SabitGiderler
  kategoriler: readonly KasaKategorisi[]
  kasaKapali: boolean
}

function Giderler({ giderler: { items, ozet }, kategoriler, kasaKapali }: GiderlerProps) {
  const [duzenlenenId, setDuzenlenenId] = useState<string>()
  // A form that is done with makes way for a fresh one.
  const [formSirasi, setFormSirasi] = useState(0)
  const acma = useSabitGiderYaz('ac')
  const soz = useBildirimSozu(tanitim('hatırlatılır'), { sozsuz: tanitim('ana sayfada görünür') })

  function formAc(gider?: SabitGider) {
    setDuzenlenenId(gider?.id)
    setFormSirasi((sira) => sira + 1)
  }
  const kapatilanlar = items.filter(({ active }) => !active)
  return (
    <>
      {ozet.satirlar.length ? (
        <SabitGiderListesi duzenle={formAc} kasaKapali={kasaKapali} ozet={ozet} />
      ) : (
        <Bos baslik="Sabit gider yok" simge="clock" testID="sabit-bos">
          {soz}
        </Bos>
      )}
      <SabitGiderFormu
        acmaHatasi={acma.error}
        bitti={() => formAc()}
        gider={items.find(({ id }) => id === duzenlenenId)}
        kategoriler={sabitGiderKategorileri(kategoriler, items)}
        key={formSirasi}
      />
      {kapatilanlar.length > 0 && (
        <Grup baslik="Kapatılanlar">
          {kapatilanlar.map((gider, sira) => (
            <Satir
              alt={fmtTry(gider.amountTry)}
              baslik={gider.name}
              key={gider.id}
              sag={
                <Dugme
                  baslik="Yeniden aç"
                  devreDisi={acma.isPending}
                  onPress={() =>
                    acma.mutate(
                      { giderId: gider.id, degisen: { active: true } },
                      {
                        onSuccess: () => duyur(`${gider.name} yeniden açıldı`),
                      },
                    )
                  }
                  testID={`sabit-ac-${gider.name}`}
                  tur="sade"
                />
              }
              son={sira === kapatilanlar.length - 1}
            />
          ))}
        </Grup>
      )}
    </>
  )
}

const tanitim = (gunuGelince: string) =>
  `Kira, maaş, fatura gibi her ay gelen giderleri ekleyin. Kasaya kendiliğinden yazılmaz: günü gelince ${gunuGelince}, ödediğinizde "Kasaya yaz" dersiniz.`
