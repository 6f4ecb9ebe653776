import { View } from 'react-native'
import { space } from '@/design'
import {
  haberOnerisi,
  servisHatirlatmaMetni,
  servisPaylasMetni,
  servisTakipAdresi,
  type TeslimHatirlatmasi,
  teslimHatirlatma,
} from '@/domain'
import { cevapsiz, useIsletme, useOturum, yol } from '@/session'
import { Dugme, FormHatasi, Grup, Kart, Metin, Uyari, useKonusuzIs } from '@/ui'
import { type AcilanServis, smsAnahtari } from '../../sorgular'
import { MetinPaylas } from './MetinPaylas'
import { mesajNumarasi } from './numara'

type Props = {
  kayit: AcilanServis
  simdi: number
  /** The repair has just been opened. */
  yeni: boolean
}

/** Tells the customer where the repair stands, and where to follow it. */
export function TakipBaglantisi({ kayit, simdi, yeni }: Props) {
  const { code, status, links, ic } = kayit
  const { name: shopName } = useIsletme()
  const { numara, neden } = mesajNumarasi(ic)
  const sms = useTakipSms(kayit.id)
  const hatirlatma = teslimHatirlatma(kayit, simdi)
  const haber = hatirlatma ? null : haberOnerisi(status, links.length)
  const adres = servisTakipAdresi(code)
  return (
    <Grup
      baslik={
        hatirlatma
          ? 'Teslim alınmadı: hatırlatın'
          : haber
            ? 'Müşteriye haber verin'
            : 'Müşteriye takip bağlantısı'
      }
      not={`Müşteri uygulama indirmeden ${adres.replace(/^https?:\/\//, '')} adresinden durumu izler.`}
    >
      <Kart testID="takip-baglantisi">
        {hatirlatma && <Hatirlatma {...hatirlatma} />}
        {haber && (
          <View style={{ gap: space[1] }} testID="servis-haber">
            <Metin tur="baslik">{haber.baslik}</Metin>
            <Metin tur="dipnot">{haber.aciklama}</Metin>
          </View>
        )}
        {sms.isSuccess && (
          <Uyari
            baslik="SMS gönderildi"
            simge="checkmark.seal"
            testID="takip-sms-gitti"
            ton="success"
          />
        )}
        <Dugme
          baslik={sms.isPending ? 'Gönderiliyor' : sms.isSuccess ? 'SMS gönderildi' : 'SMS gönder'}
          devreDisi={!numara || sms.isSuccess}
          mesgul={sms.isPending}
          onPress={() => numara && sms.mutate(numara)}
          simge="message.fill"
          testID="takip-sms"
          tur={yeni || haber || hatirlatma ? 'birincil' : 'ikincil'}
        />
        <MetinPaylas
          metin={
            hatirlatma
              ? servisHatirlatmaMetni({ shopName, code, gun: hatirlatma.gun })
              : servisPaylasMetni({ shopName, code, status })
          }
          testID="takip-paylas"
        />
        {neden && (
          <Metin testID="takip-sms-durum" tur="dipnot">
            {neden}
          </Metin>
        )}
        <FormHatasi hata={sms.error} />
        {cevapsiz(sms.error) && (
          <Metin testID="takip-sms-belirsiz" tur="dipnot">
            SMS gitmiş olabilir; yeniden gönderirseniz müşteri ikinci kez alır.
          </Metin>
        )}
      </Kart>
    </Grup>
  )
}

function Hatirlatma({ baslik, aciklama, not }: TeslimHatirlatmasi) {
  return (
    <View style={{ gap: space[1] }} testID="servis-hatirlatma">
      <Metin tur="baslik">{baslik}</Metin>
      <Metin tur="dipnot">{aciklama}</Metin>
      {not && (
        <Uyari simge="exclamationmark.triangle" testID="servis-bekleme-notu" ton="warning">
          {not}
        </Uyari>
      )}
    </View>
  )
}

function useTakipSms(kayitId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useKonusuzIs(
    (phone: string) => api.post(yol`/shops/${id}/servis/${kayitId}/sms`, { phone }),
    smsAnahtari(id),
  )
}
