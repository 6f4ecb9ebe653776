import { useQueryClient } from '@tanstack/react-query'
import { fmtAn, type Isletme, suAn, tablodan, taninan } from '@/domain'
import {
  BELGE_FORMLARI,
  type BekleyenFormu,
  type BekleyenOzet,
  bekleyenlerAnahtari,
  bekleyenSil,
  bekleyenSonu,
  isletmeKanali,
  useTumBekleyenler,
  useYolda,
} from '@/features/records'
import { eminMi } from '@/platform/soru'
import { useIsletme, useIsletmeBaglami, useOturum } from '@/session'
import { useGit } from '@/shell'
import { Grup, hataMetni, Satir, Uyari, useKonusuzIs } from '@/ui'
import { silinenServiseBak, YARIM_SERVIS } from './bekleyenServis'
import { useBekleyenServisGonderici } from './useBekleyenServisGonderici'

const GUN_MS = 86_400_000

/** Said in time, for nobody can send it any more afterwards. */
function silinecek(ozet: BekleyenOzet): string {
  const son = bekleyenSonu(ozet)
  return son - suAn() < 3 * GUN_MS ? ` · ${fmtAn(son)} silinir` : ''
}

/** What waits on this phone to be sent. Repairs go by themselves while this is on the screen. */
export function BekleyenKayitlar({ yalniz }: { yalniz?: 'servis' }) {
  const redler = useBekleyenServisGonderici()
  const secilen = useIsletme()
  const { sil, sonuc } = useSil()
  const kayitlar = useTumBekleyenler().filter(({ ozet }) =>
    yalniz ? taninan([yalniz, YARIM_SERVIS], ozet.tur) : ozet.tur !== 'satis',
  )
  const kesilenler = kayitlar.filter(({ ozet }) => ozet.kesildi)
  const bekleyenler = kayitlar.filter(({ ozet }) => !ozet.kesildi)
  return (
    <>
      {sonuc && sonuc !== 'silindi' && (
        <Uyari
          baslik={sonuc === 'gitmis' ? 'Kayıt gönderilmiş' : 'Kayıt silindi'}
          simge="exclamationmark.triangle"
          testID="bekleyen-gitmis"
          ton="warning"
        >
          {sonuc === 'gitmis'
            ? 'Sildiğiniz servis kaydı sunucuya ulaşmış ve açılmış. Gerekmiyorsa servis listesinden açıp iptal edin.'
            : 'Daha önce sunucuya ulaşmış olabilir; bağlantı gelince servis listesine bakın.'}
        </Uyari>
      )}
      {kesilenler.length > 0 && (
        <Grup baslik="Siz başka iş yaparken kesildi">
          {kesilenler.map(({ ozet, isletme }, sira) => (
            <KesilenSatiri
              baska={isletme.id === secilen.id ? null : isletme}
              key={ozet.id}
              ozet={ozet}
              son={sira === kesilenler.length - 1}
            />
          ))}
        </Grup>
      )}
      {bekleyenler.length > 0 && (
        <Grup
          baslik="Gönderilmeyi bekleyen"
          not="Bu telefonda şifreli duruyor, bir hafta içinde gönderilmezse silinir."
        >
          {bekleyenler.map(({ ozet, isletme }, sira) => {
            const baska = isletme.id === secilen.id ? null : isletme
            const satir = { baska, ozet, son: sira === bekleyenler.length - 1 }
            const silinir = () => sil({ ozet, isletmeId: isletme.id })
            if (ozet.tur === 'servis') {
              return <ServisSatiri {...satir} key={ozet.id} red={redler[ozet.id]} sil={silinir} />
            }
            const form =
              ozet.tur === YARIM_SERVIS
                ? SERVIS_FORMU
                : ozet.tur === 'belge' && ozet.alt && tablodan(BELGE_FORMLARI, ozet.alt, null)
            return form ? (
              <BelgeSatiri {...satir} form={form} key={ozet.id} />
            ) : (
              <AcilmayanSatiri {...satir} key={ozet.id} sil={silinir} />
            )
          })}
        </Grup>
      )}
    </>
  )
}

type SatirProps = {
  ozet: BekleyenOzet
  /** The shop that it waits for, where that isn't the chosen one. */
  baska: Isletme | null
  son: boolean
}

type ServisProps = SatirProps & {
  /** Why the server refuses it. */
  red: unknown
  sil: () => void
}

const nerede = (baska: Isletme | null) => (baska ? `${baska.name} · ` : '')

function ServisSatiri({ ozet, baska, red, sil, son }: ServisProps) {
  const bekler = useYolda(ozet.id) ? 'gönderiliyor' : 'bağlantı gelince gönderilecek'
  const durum = red ? hataMetni(red) : `${fmtAn(ozet.zaman)} · ${bekler}`
  return (
    <Satir
      alt={`${nerede(baska)}${durum}${silinecek(ozet)}`}
      baslik={`Servis · ${ozet.etiket}`}
      onPress={sil}
      simge="tray.and.arrow.up"
      son={son}
      testID="bekleyen-servis"
      yikici={Boolean(red)}
    />
  )
}

const SERVIS_FORMU = { ad: 'Servis kaydı', pathname: '/servis/yeni' } as const

type BelgeProps = SatirProps & {
  form: (typeof BELGE_FORMLARI)[BekleyenFormu] | typeof SERVIS_FORMU
}

function BelgeSatiri({ ozet, baska, form: { ad, pathname }, son }: BelgeProps) {
  const { id, etiket, zaman } = ozet
  const git = useGit()
  const { sec } = useIsletmeBaglami()
  const eksik = ozet.tur === YARIM_SERVIS ? 'kaydı' : 'kesmeyi'
  const tamamlayin = `${baska ? 'bu işletmeye geçip' : 'açıp'} ${eksik} tamamlayın`
  const yapilacak = useYolda(id) ? 'kesiliyor' : tamamlayin
  return (
    <Satir
      alt={`${nerede(baska)}${fmtAn(zaman)} · ${yapilacak}${silinecek(ozet)}`}
      baslik={`${ad} · ${etiket}`}
      onPress={() => (baska ? sec(baska.id) : git({ pathname, params: { bekleyen: id } }))}
      simge="tray.and.arrow.up"
      son={son}
      testID="bekleyen-belge"
    />
  )
}

/** A paper that nobody has seen yet since it stands: its PDF may be wanted, and its money isn't in the till. */
function KesilenSatiri({ ozet: { id, alt, etiket, kesildi }, baska, son }: SatirProps) {
  const git = useGit()
  const { sec } = useIsletmeBaglami()
  const form = alt && tablodan(BELGE_FORMLARI, alt, null)
  if (!form) return null
  const { ad, pathname } = form
  return (
    <Satir
      alt={`${nerede(baska)}${kesildi} · PDF ve kasa için açın`}
      baslik={`${ad} · ${etiket}`}
      onPress={() => (baska ? sec(baska.id) : git({ pathname, params: { bekleyen: id } }))}
      simge="checkmark.seal"
      son={son}
      testID="bekleyen-kesildi"
    />
  )
}

/** Damaged on the phone, or kept by another version of the app that knew more. */
function AcilmayanSatiri({ ozet, baska, sil, son }: Omit<ServisProps, 'red'>) {
  const neden =
    ozet.tur === 'bozuk'
      ? 'telefonda bozulmuş, açılamıyor; yeniden girin ve bunu silin'
      : 'uygulamanın başka bir sürümünden, burada açılamıyor; güncelleyin ya da silin'
  return (
    <Satir
      alt={`${nerede(baska)}${fmtAn(ozet.zaman)} · ${neden}${silinecek(ozet)}`}
      baslik={ozet.etiket ? `Kayıt · ${ozet.etiket}` : 'Açılamayan kayıt'}
      onPress={sil}
      simge="exclamationmark.triangle"
      son={son}
      testID="bekleyen-acilmayan"
      yikici
    />
  )
}

interface Silinecek {
  ozet: BekleyenOzet
  isletmeId: string
}

function useSil() {
  const { api, kullanici } = useOturum()
  const kullaniciId = kullanici?.id ?? ''
  const onbellek = useQueryClient()
  const { mutate, data } = useKonusuzIs(async ({ ozet: { id, tur }, isletmeId }: Silinecek) => {
    await bekleyenSil(kullaniciId, isletmeId, id)
    // The row goes at once, however long the server is asked.
    void onbellek.invalidateQueries({ queryKey: bekleyenlerAnahtari(kullaniciId) })
    if (tur !== 'servis') return 'silindi'
    return silinenServiseBak(isletmeKanali(api, kullaniciId, isletmeId), id)
  })
  return {
    sonuc: data,
    async sil(kayit: Silinecek) {
      const silinsin = await eminMi({
        baslik: 'Kayıt silinsin mi?',
        metin: 'Bu kayıt henüz gönderilmedi; silinirse geri gelmez.',
        eylem: 'Sil',
      })
      if (silinsin) mutate(kayit)
    },
  }
}
