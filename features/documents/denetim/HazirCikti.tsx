import { type Paylasilan, useDosyaPaylasimi } from '@/features/records'
import { Dugme, FormHatasi, Uyari } from '@/ui'
import type { DenetimCiktisi } from './denetimCiktisi'

/** The files of an export, to be shared. */
export function HazirCikti({ ad, pdfler, csv, sayi, eski, bozuk }: DenetimCiktisi) {
  const { paylas, mesgul, hata } = useDosyaPaylasimi((dosya: Paylasilan) => dosya)
  const bolunmus = pdfler.length > 1
  return (
    <>
      <Uyari
        baslik={`${sayi} belge hazır`}
        simge="checkmark.circle"
        testID="denetim-hazir"
        ton="success"
      >
        {bolunmus && `Belgeler çok olduğu için PDF ${pdfler.length} dosyaya bölündü. `}
        Dosyalar müşteri bilgisi içerir; yalnız yetkili kişiyle paylaşın.
      </Uyari>
      {eski > 0 && (
        <Uyari
          baslik={`${eski} belge çıktıya girmedi`}
          simge="lock"
          testID="denetim-eski"
          ton="warning"
        >
          Sıfırlanan eski kasa anahtarıyla şifreli oldukları için açılamadı. PDF'in ilk sayfasında
          da yazar.
        </Uyari>
      )}
      {bozuk.length > 0 && (
        <Uyari
          baslik={`${bozuk.length} belgenin içeriği bozuk`}
          simge="exclamationmark.triangle"
          testID="denetim-bozuk"
          ton="warning"
        >
          {`Açılamadığı için çıktıya girmedi: ${bozuk.join(', ')}. PDF'in ilk sayfasında da yazar.`}
        </Uyari>
      )}
      {pdfler.map((bayt, sira) => {
        const no = bolunmus ? `-${sira + 1}` : ''
        return (
          <Dugme
            baslik={bolunmus ? `PDF'i paylaş (${sira + 1}/${pdfler.length})` : "PDF'i paylaş"}
            key={no}
            mesgul={mesgul}
            onPress={() => paylas({ ad: `${ad}${no}.pdf`, bayt, mime: 'application/pdf' })}
            simge="square.and.arrow.up"
            testID={`denetim-pdf${no}`}
          />
        )
      })}
      <Dugme
        baslik="CSV'yi paylaş"
        mesgul={mesgul}
        onPress={() => paylas({ ad: `${ad}.csv`, bayt: csv, mime: 'text/csv' })}
        simge="tablecells"
        testID="denetim-csv"
        tur="ikincil"
      />
      <FormHatasi hata={hata} />
    </>
  )
}
