import { useState } from 'react'
import { auditRangeError, parseDateTr, tarihMaskesi, todayIstanbul, ymdTr } from '@/domain'
import { Alan, Dugme, FormHatasi, HataSatiri, Kart, Metin, Sayfa, YanYana } from '@/ui'
import { BelgeKapisi } from '../BelgeKapisi'
import { HazirCikti } from './HazirCikti'
import { useDenetim } from './useDenetim'

/** All documents of some days, for whoever examines the shop. */
export function BelgeDenetim() {
  return (
    <BelgeKapisi>
      <Denetim />
    </BelgeKapisi>
  )
}

function Denetim() {
  const bugun = todayIstanbul()
  const [tarihler, setTarihler] = useState({
    bas: ymdTr(`${bugun.slice(0, 7)}-01`),
    bit: ymdTr(bugun),
  })
  const { cikti, asama, engel } = useDenetim()

  const from = parseDateTr(tarihler.bas)
  const to = parseDateTr(tarihler.bit)
  const aralik = from && to ? { from, to } : null
  const hata = aralik
    ? auditRangeError(aralik.from, aralik.to, bugun)
    : 'Tarihleri gg.aa.yyyy biçiminde yazın.'

  const alan = (ad: keyof typeof tarihler) => ({
    accessibilityHint: hata ?? undefined,
    hatali: Boolean(hata),
    editable: !cikti.isPending,
    keyboardType: 'number-pad' as const,
    onChangeText: (yazilan: string) => {
      setTarihler((once) => ({ ...once, [ad]: tarihMaskesi(yazilan, once[ad]) }))
      cikti.reset()
    },
    placeholder: 'gg.aa.yyyy',
    testID: `denetim-${ad}`,
    value: tarihler[ad],
  })
  return (
    <Sayfa sorgu>
      <Kart>
        <Metin>
          Seçtiğiniz aralıktaki bütün alım ve satış belgeleri (iptaller dahil) tek PDF ve bir CSV
          dosyası olarak bu telefonda hazırlanır.
        </Metin>
        <YanYana>
          <Alan etiket="Başlangıç" {...alan('bas')} />
          <Alan etiket="Bitiş" {...alan('bit')} />
        </YanYana>
        {hata && <HataSatiri>{hata}</HataSatiri>}
        <Dugme
          baslik="Çıktıyı hazırla"
          devreDisi={Boolean(hata ?? engel)}
          mesgul={cikti.isPending}
          neden={hata ? undefined : engel}
          onPress={() => aralik && cikti.mutate(aralik)}
          simge="doc.on.doc"
          testID="denetim-hazirla"
          tur={cikti.data ? 'ikincil' : 'birincil'}
        />
        {asama && (
          <Metin testID="denetim-ilerleme" tur="dipnot">
            {`${asama}…`}
          </Metin>
        )}
        <FormHatasi hata={cikti.error} />
      </Kart>
      {cikti.data && <HazirCikti {...cikti.data} />}
      <Metin tur="dipnot">
        Saklama süresi dolan belgeler çıktıda yer almaz. Her çıktı kayda geçer.
      </Metin>
    </Sayfa>
  )
}
