import { type IslemYonu, type TakasCifti, type TakasFarki, YON_ADI } from '@/domain'
import {
  KasaNotu,
  KasayaIsle,
  type ParaninGunu,
  SayimUyarisi,
  useKasaYolu,
} from '@/features/records'
import { useIsletme } from '@/session'
import { useGit } from '@/shell'
import { Dugme, Uyari } from '@/ui'

type Props = {
  takas: Pick<TakasCifti, 'saleDocId'>
  fark: TakasFarki
  /** What the cash book calls it. */
  swapId: string | undefined
  para: ParaninGunu | undefined
  /** It wasn't issued just now, so its money may have been entered already. */
  sonradan?: boolean
  /** As `KasayaIsle` has it. */
  bilir?: boolean
}

/** Posts the difference of a trade-in: of its papers' own amounts nothing changes hands. */
export function TakasKasasi({ takas, fark, swapId, para, sonradan, bilir }: Props) {
  const tur = fark.yon === 'musteri_oder' ? 'sale' : 'purchase'
  return swapId ? (
    <KasayaIsle
      bilir={bilir}
      elleKalir
      para={para}
      refId={swapId}
      satislar={[takas.saleDocId]}
      sonradan={sonradan}
      tur={tur}
      tutar={fark.tutarTry}
    />
  ) : (
    <ElleYaz para={para} sonradan={sonradan} tur={tur} />
  )
}

type ElleProps = Pick<Props, 'para' | 'sonradan'> & { tur: IslemYonu }

/** Without the trade-in's id the cash book takes the difference by hand. */
function ElleYaz({ para, sonradan, tur }: ElleProps) {
  const git = useGit()
  const sahip = useIsletme().role === 'owner'
  const yolu = useKasaYolu({ baskasiIslemisOlabilir: sonradan })
  const yon = tur === 'purchase' ? 'cikis' : 'giris'
  if (yolu !== 'simdi') {
    const nereden = `Kasa ekranından "${YON_ADI[yon]}" ile`
    return <KasaNotu nereden={nereden} testID="takas-kasasi" yolu={yolu} />
  }
  return (
    <>
      <Uyari
        // Not the difference: a deposit is in the cash book already.
        baslik={
          sonradan
            ? 'Takas farkı kasada görünmüyor'
            : `${tur === 'purchase' ? 'Ödediğinizi' : 'Aldığınızı'} kasaya elle yazın`
        }
        eylem={
          <Dugme
            baslik="Kasa hareketi ekle"
            kucuk
            onPress={() => git({ pathname: '/kasa/yeni', params: { yon } })}
            tur="ikincil"
          />
        }
        simge="turkishlirasign.circle"
        testID="takas-elle-yaz"
        ton="warning"
      >
        {`${
          sonradan
            ? 'Kasaya yazmadıysanız elle yazın; buradan işlenemiyor.'
            : 'Takas kesilirken bağlantı koptu; fark buradan kendiliğinden işlenemiyor.'
        } Takas iptal edilirse elle yazdığınızı da ${sahip ? 'kasadan iptal edin' : 'işletme sahibi kasadan iptal etsin'}.`}
      </Uyari>
      {para && <SayimUyarisi {...para} yon={yon} />}
    </>
  )
}
