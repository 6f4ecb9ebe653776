import { AG_CANLILIK, type AgNabzi, canlilikDegeri } from '@/domain'
import { isletmeAnahtari, useIsletme, useOturum, yol } from '@/session'
import { Bekleme, Metin, SatirGrubu, Sayfa, useOkuma } from '@/ui'

/** How lively the shops' IMEI network is in the shop's province. */
export function BolgeDurumu() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const nabiz = useOkuma({
    queryKey: [...isletmeAnahtari(id), 'network', 'pulse'],
    queryFn: () => api.get<AgNabzi>(yol`/shops/${id}/network/pulse`),
  })
  return (
    <Sayfa okumalar={[nabiz]}>
      {nabiz.data ? <Nabiz {...nabiz.data} /> : <Bekleme okumalar={[nabiz]} />}
    </Sayfa>
  )
}

function Nabiz(nabiz: AgNabzi) {
  const not = AG_CANLILIK.not(nabiz.threshold)
  return (
    <SatirGrubu
      baslik={AG_CANLILIK.baslik(nabiz.city)}
      not={nabiz.members === null ? `${AG_CANLILIK.davet} ${not}` : not}
      satirlar={AG_CANLILIK.olcu.map(({ anahtar, etiket }) => ({
        baslik: etiket,
        sag: (
          <Metin sayi testID={`canlilik-${anahtar}`} tur="baslik">
            {canlilikDegeri(nabiz[anahtar])}
          </Metin>
        ),
      }))}
      testID="ag-canlilik"
    />
  )
}
