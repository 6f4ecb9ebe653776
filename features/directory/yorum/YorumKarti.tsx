import { useState } from 'react'
import { View } from 'react-native'
import {
  REVIEW_REPORT_LABELS,
  REVIEW_REPORT_REASONS,
  type ReviewReportReason,
} from '@/contract/metinler'
import { radius, space } from '@/design'
import { fmtDate, type YorumKaydi } from '@/domain'
import { useOturum } from '@/session'
import { Alan, Dugme, FormHatasi, Kart, Metin, Uyari, useTema, YanYana } from '@/ui'
import { useGiriseGit } from '../giris'
import { useYanitYaz, useYorumSikayeti } from './sorgular'
import { Yildizlar } from './Yildizlar'

interface Props {
  yerId: string
  yorum: YorumKaydi
  /** The user owns the place. */
  sahip: boolean
  /** The user has written it. */
  benim: boolean
}

/** One review. Owners answer it here, and everybody may object to it but its writer. */
export function YorumKarti({ yerId, yorum, sahip, benim }: Props) {
  const [acik, setAcik] = useState<'yanit' | 'sikayet'>()
  const [yanit, setYanit] = useState<string>()
  const sikayet = useYorumSikayeti(yorum.id)
  const giriseGit = useGiriseGit()
  const girisli = useOturum().durum === 'acik'
  const kapat = () => setAcik(undefined)
  return (
    <Kart testID={`yorum-${yorum.id}`}>
      <View style={UST}>
        <Yildizlar puan={yorum.rating} />
        <Metin tur="dipnot">
          {`${benim ? 'Sizin yorumunuz' : 'varnocu üyesi'} · ${fmtDate(yorum.createdAt)}`}
        </Metin>
      </View>
      {yorum.body && <Metin>{yorum.body}</Metin>}
      {acik === 'yanit' ? (
        <YanitFormu
          bitti={() => {
            setYanit(undefined)
            kapat()
          }}
          setYanit={setYanit}
          vazgec={kapat}
          silinir={Boolean(yorum.reply)}
          yanit={yanit ?? yorum.reply ?? ''}
          yerId={yerId}
          yorumId={yorum.id}
        />
      ) : (
        yorum.reply && <Yanit>{yorum.reply}</Yanit>
      )}
      {sikayet.isSuccess ? (
        <Uyari simge="checkmark.circle" testID="sikayet-alindi" ton="success">
          Teşekkürler, yorum incelemeye alındı.
        </Uyari>
      ) : (
        acik === 'sikayet' && <SikayetSecimi sikayet={sikayet} vazgec={kapat} />
      )}
      {!acik && !sikayet.isSuccess && (sahip || !benim) && (
        <View style={EYLEMLER}>
          {sahip && (
            <Dugme
              baslik={yorum.reply ? 'Yanıtı düzenle' : 'Yanıtla'}
              kucuk
              onPress={() => setAcik('yanit')}
              simge="arrowshape.turn.up.left"
              testID={`yanitla-${yorum.id}`}
              tur="sade"
            />
          )}
          {!benim && (
            <Dugme
              baslik="Şikâyet et"
              kucuk
              onPress={() => (girisli ? setAcik('sikayet') : giriseGit(yerId))}
              simge="flag"
              testID={`sikayet-${yorum.id}`}
              tur="sade"
            />
          )}
        </View>
      )}
    </Kart>
  )
}

function Yanit({ children }: { children: string }) {
  const { renk } = useTema()
  return (
    <View style={[YANIT, { backgroundColor: renk.surfaceAlt }]}>
      <Metin tur="dipnot">Dükkânın yanıtı</Metin>
      <Metin>{children}</Metin>
    </View>
  )
}

interface YanitFormuProps {
  yerId: string
  yorumId: string
  yanit: string
  /** There is an answer, which an empty text takes back. */
  silinir: boolean
  setYanit: (yanit: string) => void
  vazgec: () => void
  bitti: () => void
}

function YanitFormu(props: YanitFormuProps) {
  const { yerId, yorumId, yanit, silinir, setYanit, vazgec, bitti } = props
  const yazma = useYanitYaz(yerId, yorumId)
  return (
    <>
      <Alan
        autoFocus
        etiket="Yanıtınız"
        maxLength={1000}
        multiline
        onChangeText={setYanit}
        placeholder="Teşekkür edin ya da açıklayın"
        testID={`yanit-alan-${yorumId}`}
        value={yanit}
      />
      <FormHatasi hata={yazma.error} />
      <YanYana>
        <Dugme baslik="Vazgeç" devreDisi={yazma.isPending} onPress={vazgec} tur="sade" />
        <Dugme
          baslik="Yanıtla"
          devreDisi={!yanit.trim() && !silinir}
          yazma={yazma}
          onPress={() => yazma.mutate(yanit.trim() || null, { onSuccess: bitti })}
          testID={`yanit-gonder-${yorumId}`}
        />
      </YanYana>
    </>
  )
}

interface SikayetProps {
  sikayet: ReturnType<typeof useYorumSikayeti>
  vazgec: () => void
}

function SikayetSecimi({ sikayet, vazgec }: SikayetProps) {
  const neden = (id: ReviewReportReason) => ({
    baslik: REVIEW_REPORT_LABELS[id],
    mesgul: sikayet.isPending && sikayet.variables === id,
    onPress: () => sikayet.mutate(id),
    testID: `sikayet-${id}`,
  })
  return (
    <>
      <Metin tur="ikincil">Bu yorumda ne sorun var?</Metin>
      <View style={NEDENLER}>
        {REVIEW_REPORT_REASONS.map((id) => (
          <Dugme {...neden(id)} devreDisi={sikayet.isPending} key={id} kucuk tur="ikincil" />
        ))}
        <Dugme baslik="Vazgeç" devreDisi={sikayet.isPending} kucuk onPress={vazgec} tur="sade" />
      </View>
      <FormHatasi hata={sikayet.error} />
    </>
  )
}

const UST = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
} as const

const EYLEMLER = {
  columnGap: space[5],
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'flex-end',
} as const

const NEDENLER = {
  columnGap: space[3],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: space[2],
} as const

const YANIT = {
  borderRadius: radius.control,
  gap: 2,
  padding: space[3],
} as const
