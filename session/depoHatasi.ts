const METINLER = {
  oku: 'Telefonun güvenli belleği okunamadı. Yeniden deneyin; olmazsa telefonu kapatıp açın.',
  yaz: 'Telefona kaydedilemedi, belleği dolu olabilir. Telefonda yer açıp yeniden deneyin.',
} as const

/** The phone's secure store has failed. The message is for its user. */
export class DepoHatasi extends Error {
  override readonly name = 'DepoHatasi'

  constructor(readonly islem: keyof typeof METINLER) {
    super(METINLER[islem])
  }
}
