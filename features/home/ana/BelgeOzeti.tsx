import { font } from '@/design'
import { type BelgeKullanimi, fmtAdet } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { useGit } from '@/shell'
import { Grup, Metin, Satir, useOkuma } from '@/ui'

/** How many documents the shop has issued this month. */
export function BelgeOzeti() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const git = useGit()
  const { data } = useOkuma({
    queryKey: ['shop', id, 'documents', 'usage'],
    queryFn: () => api.get<BelgeKullanimi>(yol`/shops/${id}/documents/usage`),
  })
  if (!data?.used) return null
  return (
    <Grup>
      <Satir
        baslik="Bu ay belge"
        onPress={() => git('/belgeler')}
        sag={
          <Metin sayi style={{ fontWeight: font.weight.bold }} testID="belge-sayi">
            {fmtAdet(data.used)}
          </Metin>
        }
        simge="doc.text"
        son
        testID="ana-belge"
        ton="blue"
      />
    </Grup>
  )
}
