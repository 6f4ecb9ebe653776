/** What a scan asks the map service for in each district, unless the operator has named something else. */
export const TARAMA_ARAMALARI: readonly string[] = [
  'varnocu',
  'cep telefonu tamiri',
  'cep telefonu mağazası',
  'cep telefonu aksesuarı',
]

interface OnerilenArama {
  term: string
  iyi?: true
  not: string
}

/** Further terms that the operator may choose from, and how they did. */
export const ONERILEN_ARAMALAR: readonly OnerilenArama[] = [
  { term: 'gsm', iyi: true, not: 'Denendi: en çok yeni dükkân (Doruk GSM, Ada GSM)' },
  { term: 'iletişim', iyi: true, not: 'Denendi: adında İletişim geçen dükkânlar' },
  { term: 'telefon teknik servis', iyi: true, not: 'Denendi: tamir servisleri' },
  { term: 'ikinci el cep telefonu', not: 'Denendi: katkısı az' },
  { term: 'telefon tamircisi', not: 'Denenmedi' },
  { term: 'telefon alım satım', not: 'Denenmedi' },
  { term: 'turkcell bayi', not: 'Denenmedi: operatör bayileri' },
  { term: 'vodafone bayi', not: 'Denenmedi: operatör bayileri' },
  { term: 'türk telekom bayi', not: 'Denenmedi: operatör bayileri' },
]
