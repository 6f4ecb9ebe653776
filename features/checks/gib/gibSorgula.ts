import {
  GIB_FORM_URL,
  type GibYaniti,
  gibFormOku,
  gibKodResmiUrl,
  gibYanitOku,
  iso88599,
} from '@/domain'
import { FORM_TURU, siteResmi, siteSayfasi } from '../siteIstegi'

/** The picture that guards the tax authority's form. */
interface GibKodu {
  /** The form's number, which goes back with the code. */
  imageId: string
  resim: string
}

const BASLIKLAR = { Referer: GIB_FORM_URL }

/** A known form gets a new picture; otherwise the form is opened first. */
export async function gibKoduAl(form: string | null, signal: AbortSignal): Promise<GibKodu> {
  const istek = { headers: BASLIKLAR, signal }
  const imageId = form ?? gibFormOku(iso88599(await siteSayfasi(GIB_FORM_URL, istek))).imageId
  return { imageId, resim: await siteResmi(gibKodResmiUrl(Date.now()), istek) }
}

export interface GibSonuc extends GibYaniti {
  /** The page as it came. */
  ham: string
}

export async function gibSorgula(govde: string): Promise<GibSonuc> {
  const sayfa = await siteSayfasi(GIB_FORM_URL, {
    method: 'POST',
    headers: { ...BASLIKLAR, 'Content-Type': FORM_TURU },
    body: govde,
    signal: new AbortController().signal,
  })
  const ham = iso88599(sayfa)
  return { ...gibYanitOku(ham), ham }
}
