import { describe, expect, it } from 'vitest'
import { csvSatirlari } from './csv'
import {
  listeTl,
  modelAdi,
  type TavsiyeSatiri,
  tabanListesiOku,
  tavsiyeListesiYaz,
} from './tavsiyeDosyasi'

const DOSYA = [
  'Marka,Model,Hafıza (GB),Pil sağlığı %,Ekran (10 üz.),Kasa (10 üz.),Değişen parça,Arıza,Kutu,Fatura,Garanti,Garanti kalan ay,Kayıt durumu,Alış tavsiye ₺,Satış tavsiye ₺,Kaynak',
  'Apple,iPhone 13,128,88,9,9,Yok,Yok,Var,Var,Yok,0,e-Devlet kayıtlı,19500,21000,liste',
  'Apple,iPhone 13 Pro Max,1024,100,10,8,Ekran + Pil,Face ID,Var,Yok,Türkiye,7,e-Devlet kayıtlı,"31.499,50","1.034.999,05",tahmin',
  'Samsung,"Galaxy ""S"" 23; 5G, çift hat",256,,0,10,Arka cam + Kamera + Şarj + Kasa,Kamera,Yok,Var,İthalatçı,24,e-Devlet kayıtlı,900,"999,99",liste',
  '"Yerli\r\nÜretim",Şık Ğ2,64,,8,9,Yok,Yok,Yok,Yok,Dükkan,1,e-Devlet kayıtlı,1000,1001,tahmin',
  '',
].join('\r\n')

it('writes a list back as it was read, byte for byte', () => {
  const kaynaklar = csvSatirlari(DOSYA).map((hucreler) => hucreler.at(-1))
  const { satirlar } = tabanListesiOku(DOSYA)
  const yazilacak = satirlar.map((satir) => ({
    ...satir,
    kaynak: kaynaklar[satir.satir - 1] as TavsiyeSatiri['kaynak'],
  }))
  expect(tavsiyeListesiYaz(yazilacak)).toBe(DOSYA)
})

it('reads a list the same however a program saved it', () => {
  const liste = 'Marka,Model,Hafıza,Alış,Satış\r\nApple,13,128,19500,21000\r\n'
  const baskaProgram = `\uFEFF${liste.replaceAll(',', ';').replaceAll('\r\n', '\n').trimEnd()}`
  expect(tabanListesiOku(liste).satirlar).toHaveLength(1)
  expect(tabanListesiOku(baskaProgram)).toEqual(tabanListesiOku(liste))
})

it('keeps one standard row for each phone, and tells why it left out the others', () => {
  const csv = `Marka;Model;Hafıza;Ekran;Değişen;Arıza;Kutu;Fatura;Garanti;Kayıt;Alış;Satış
Apple;13 pro;128 GB;;;;var;VAR;;;19.500;21.000 TL

Apple;IPHONE 13 PRO;128;8;yok;Yok;Var;Var;yok;kayıtlı;18000;20000
Apple;13 pro;1 TB;;;Face ID;Var;Var;;;25000;27000
Apple;13 pro;256;7;;;Var;Var;;;20000;22000
Apple;;128;;;;Var;Var;;;20000;22000
Apple;14;;;;;Var;Var;;;20000;22000
Redmi;Note 12;8/256;;;;Var;Var;;;5000;6000
Apple;14;128;;;;Var;Var;;;;22000
Apple;14;128;;;;Var;Var;;;20.000;20000
Apple;14;128;;;;Var;Var;;;20000;sorunuz
Apple;14;128;;;;Var;Var;;Pasaport kayıtlı;20000;22000
Apple;14;128;;;;Var;Var;;e-Devlet: Kayıtsız;20000;22000
Apple;14;128;;;;Var;Var;;kayıt yok;20000;22000
Apple;14;128;;ekran + Anakart;;Var;Var;;;20000;22000
Apple;14;128;;;Islanmış;Var;Var;;;20000;22000
Apple;14;128;"8,5";;;Var;Var;;;20000;22000
Apple;14;128;;;;Var;Var;Ömür boyu;;20000;22000`
  const { tabanlar, satirlar, atlanan } = tabanListesiOku(csv)

  expect(tabanlar).toEqual([
    {
      satir: 2,
      brand: 'Apple',
      model: 'iPhone 13 Pro',
      storageGb: 128,
      buyTry: '19500.00',
      sellTry: '21000.00',
      condition: {
        batteryHealth: null,
        screenScore: 9,
        bodyScore: 9,
        warrantyType: 'none',
        warrantyMonthsLeft: 0,
        registration: 'import_registered',
        hasBox: true,
        hasInvoice: true,
        replacedParts: [],
        faceIdOk: true,
        cameraOk: true,
      },
    },
  ])
  expect(satirlar.map(({ satir, storageGb }) => [satir, storageGb])).toEqual([
    [2, 128],
    [4, 128],
    [5, 1024],
    [6, 256],
  ])
  expect(atlanan.map(({ satir, model, sebep, detay }) => [satir, model, sebep, detay])).toEqual([
    [4, 'iPhone 13 PRO 128', 'tekrar', undefined],
    [5, 'iPhone 13 Pro 1024', 'standart_degil', undefined],
    [6, 'iPhone 13 Pro 256', 'standart_degil', undefined],
    [7, '128', 'bos', undefined],
    [8, 'iPhone 14', 'bos', undefined],
    [9, 'Note 12', 'bilinmeyen_deger', '8/256'],
    [10, 'iPhone 14 128', 'fiyat_yok', undefined],
    [11, 'iPhone 14 128', 'fiyat_hatali', undefined],
    [12, 'iPhone 14 128', 'fiyat_hatali', undefined],
    [13, 'iPhone 14 128', 'yurt_disi', undefined],
    [14, 'iPhone 14 128', 'yurt_disi', undefined],
    [15, 'iPhone 14 128', 'bilinmeyen_deger', 'kayıt yok'],
    [16, 'iPhone 14 128', 'bilinmeyen_deger', 'anakart'],
    [17, 'iPhone 14 128', 'bilinmeyen_deger', 'Islanmış'],
    [18, 'iPhone 14 128', 'bilinmeyen_deger', 'ekran/kasa'],
    [19, 'iPhone 14 128', 'bilinmeyen_deger', 'Ömür boyu'],
  ])
})

it('finds nothing in an empty file', () => {
  expect(tabanListesiOku('')).toEqual({ tabanlar: [], satirlar: [], atlanan: [] })
})

describe('amounts', () => {
  it.each([
    ['12.500', '12500.00'],
    ['1,012,500', '1012500.00'],
    ['12.500,50 TL', '12500.50'],
    ['₺ 12,500.5', '12500.50'],
    ['12.5', '12.50'],
    ['12.500,500', null],
    ['0', null],
    ['-5', null],
  ])('%s is %s', (yazilan, tutar) => expect(listeTl(yazilan)).toBe(tutar))
})

describe('model names', () => {
  it.each([
    ['APPLE', ' 13  PRO max', 'iPhone 13 Pro Max'],
    ['Apple', 'Se 2022', 'iPhone SE 2022'],
    ['Apple', 'İPHONE 13 pro max', 'iPhone 13 pro max'],
    ['Samsung', 'a54 pro', 'a54 pro'],
  ])('%s %s is %s', (marka, model, ad) => expect(modelAdi(marka, model)).toBe(ad))
})
