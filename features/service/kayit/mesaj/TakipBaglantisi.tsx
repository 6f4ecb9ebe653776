import { View } from 'react-native'
import { space } from '@/design'
import {
  fmtAn,
  haberOnerisi,
  musteriKarari,
  servisDurumAdi,
  servisSmsMetni,
  servisTakipAdresi,
  type TeslimHatirlatmasi,
  teslimHatirlatma,
} from '@/domain'
import { ApiHatasi, cevapsiz, useIsletme, useOturum, yol } from '@/session'
import { Dugme, FormHatasi, Grup, Kart, Metin, Uyari, useYazma } from '@/ui'
import { type AcilanServis, smsAnahtari, useKayitTazele } from '../../sorgular'
import { MetinPaylas } from './MetinPaylas'
import { mesajNumarasi } from './numara'
import { useTakipSmsleri } from './sorgular'
import { takipSmsiYaz } from './takipSmsleri'

type Props = {
  kayit: AcilanServis
  simdi: number
  /** The repair has just been opened. */
  yeni: boolean
}

/** Tells the customer where the repair stands, and where to follow it. */
export function TakipBaglantisi({ kayit, simdi, yeni }: Props) {
  const { code, status, links, ic, approval, events } = kayit
  const { name: shopName } = useIsletme()
  const { numara, neden } = mesajNumarasi(ic)
  const sms = useTakipSms(kayit)
  // Another status is another message, also when the repair has come back to the one it had.
  const simdiGitti = sms.data === events.length
  const onceki = useTakipSmsleri(kayit.id).data?.find(
    ({ olay, belirsiz }) => olay === events.length && !belirsiz,
  )
  const gitti = simdiGitti || onceki !== undefined
  const hata = sms.variables?.olay === events.length || arada(sms.error) ? sms.error : null
  const kararVerildi = musteriKarari(status, approval) !== null
  const hatirlatma = teslimHatirlatma(kayit, simdi)
  const haber = hatirlatma ? null : haberOnerisi(status, links.length, approval)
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
        {gitti && (
          <Uyari
            baslik={onceki ? `SMS gönderildi · ${fmtAn(onceki.an)}` : 'SMS gönderildi'}
            simge="checkmark.seal"
            testID="takip-sms-gitti"
            ton="success"
          >
            {servisSmsMetni({ status, code, shopName })}
          </Uyari>
        )}
        <Dugme
          baslik={
            sms.isPending
              ? 'Gönderiliyor'
              : simdiGitti
                ? 'SMS gönderildi'
                : gitti
                  ? 'Yeniden SMS gönder'
                  : 'SMS gönder'
          }
          devreDisi={!numara || simdiGitti || kararVerildi}
          mesgul={sms.isPending}
          onPress={() => numara && sms.mutate({ phone: numara, olay: events.length })}
          simge="message.fill"
          testID="takip-sms"
          tur={hatirlatma || (!gitti && (yeni || haber)) ? 'birincil' : 'ikincil'}
        />
        <MetinPaylas kayit={kayit} testID="takip-paylas" />
        {(neden || kararVerildi) && (
          <Metin testID="takip-sms-durum" tur="dipnot">
            {neden ??
              'SMS müşteriden yeniden onay ister; o kararını verdi. Önce durumu değiştirin.'}
          </Metin>
        )}
        <FormHatasi hata={hata} />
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

const ARADA_DEGISTI = 'kayit_degisti'

/** Unlike what is saved, a message that is sent once more arrives twice: nobody is offered to just try again. */
const BELIRSIZ =
  'Yanıt gelmedi; SMS gitmiş olabilir. Yeniden gönderirseniz müşteri ikinci kez alır.'

const arada = (hata: unknown) => hata instanceof ApiHatasi && hata.kod === ARADA_DEGISTI

interface TakipSmsi {
  phone: string
  /** How often the repair's status had changed when this was pressed. */
  olay: number
}

/**
 * The server tells the customer the status that holds then: it has to be the one that the user has seen. `data` is how
 * often that had changed.
 */
function useTakipSms({ id: kayitId, status: gorulen }: AcilanServis) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const tazele = useKayitTazele(kayitId)
  return useYazma(
    async ({ phone }: TakipSmsi) => {
      const { status, events } = await tazele()
      const olay = events.length
      if (status !== gorulen) {
        throw new ApiHatasi(
          409,
          ARADA_DEGISTI,
          `Kayıt bu arada “${servisDurumAdi(status)}” yapıldı; SMS gönderilmedi. Gerekiyorsa yeniden gönderin.`,
        )
      }
      try {
        await api.post(yol`/shops/${id}/servis/${kayitId}/sms`, { phone })
      } catch (hata) {
        if (!cevapsiz(hata)) throw hata
        await takipSmsiYaz({ kayitId, olay, belirsiz: true }).catch(() => {})
        throw new ApiHatasi(409, 'sms_belirsiz', BELIRSIZ)
      }
      // Who opens the repair again, later or on this phone's next start, doesn't send it a second time.
      await takipSmsiYaz({ kayitId, olay, belirsiz: false }).catch(() => {})
      return olay
    },
    smsAnahtari(id),
    { konu: `takip sms ${kayitId}` },
  )
}
