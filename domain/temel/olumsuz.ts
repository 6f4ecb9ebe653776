const OLUMSUZ =
  /\b(?:yok(?:tur)?|hayir|degil(?:dir)?|ret|olumsuz|idi)\b|\w(?:m[ae](?:d[iu]|m[iu]s(?:t[iu]r)?|z|y[ae]n|m[ae]kt[ae](?:d[iu]r)?)|m[iu]yor|l[iu]yd[iu])\b|\w{3}(?<!ucret|kesinti|kablo)s[iu]z(?:d[iu]r)?\b/

/** What official pages deny of themselves. */
const SAYFA_NOTU = /\b(?:yerine gec|sonuc dogur|islemlerde kullanila|nitelig\w+ tasi)m[ae]z\b/g

/** Whether folded words deny something, or tell what is no longer: "kullanılamaz", "izinsiz", "kayıtlıydı". */
export function olumsuzMu(yazi: string): boolean {
  return OLUMSUZ.test(yazi.replace(SAYFA_NOTU, ' '))
}
