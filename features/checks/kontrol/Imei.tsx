import { bildirebilir } from '@/domain'
import { useIsletme } from '@/session'
import { useGit } from '@/shell'
import { SatirGrubu, Sayfa } from '@/ui'
import { Itiraz } from '../ag/Itiraz'
import { ImeiCheck } from './ImeiCheck'

/** A check outside any document, and the ways into the shops' network. */
export function Imei() {
  const git = useGit()
  const isletme = useIsletme()
  const dogrulandi = isletme.verification === 'verified'
  const izinli = bildirebilir(isletme)
  return (
    <Sayfa>
      <ImeiCheck
        baglam="manual"
        itiraz={(lookupId, imei) => <Itiraz imei={imei} key={lookupId} lookupId={lookupId} />}
        shopId={isletme.id}
      />
      <SatirGrubu
        baslik="Ağ"
        not={
          dogrulandi
            ? undefined
            : 'Ağdaki bildirimler ve bildirim açma, işletmeniz doğrulandıktan sonra açılır.'
        }
        satirlar={[
          {
            baslik: 'Ağdaki bildirimler',
            onPress: dogrulandi ? () => git('/imei/ag') : undefined,
            simge: 'list.bullet.rectangle',
            testID: 'git-ag',
            ton: 'indigo',
          },
          {
            alt: 'Açtığınız kayıp ve mağdur kayıtları',
            baslik: 'IMEI kayıtlarım',
            onPress: () => git('/imei/bildirimler'),
            simge: 'tray.full',
            testID: 'git-bildirimlerim',
            ton: 'orange',
          },
          {
            alt:
              dogrulandi && !izinli
                ? 'İşletme sahibi size bildirim izni vermedi.'
                : 'Kendi cihazınız ya da mağdur adına',
            baslik: 'Yeni bildirim',
            onPress: dogrulandi && izinli ? () => git('/imei/yeni') : undefined,
            simge: 'plus.circle',
            testID: 'git-yeni',
            ton: 'orange',
          },
        ]}
      />
    </Sayfa>
  )
}
