import { expect, it } from 'vitest'
import { renkBul, renkKelimesi } from './renkBul'
import { renkCevir } from './renkCevir'

it.each([
  ['Samsung Galaxy A56 128 GB Pembe Cep Telefonu', [], 'Pembe'],
  ['iPhone 16 Pro 256GB Titanyum Mavisi', ['Mavi', 'Titanyum Mavisi'], 'Titanyum Mavisi'],
  ['iPhone 17 Pro Deep Blue 256 GB', ['Gümüş', 'Koyu Mavi'], 'Koyu Mavi'],
  ['Xiaomi 15 (Mavi/Yeşil)', ['Mavi/Yeşil', 'Mavi'], 'Mavi/Yeşil'],
  ['Galaxy S25 128GB Mavisi', [], 'Mavisi'], // a size is no part of the colour
  ['Galaxy S25 BUZ MAVİSİ', [], 'Buz Mavisi'],
  ['Galaxy S25 KIRMIZI', [], 'Kırmızı'],
  ['Galaxy S25 icy PINK', [], 'Icy Pink'],
  ['Galaxy S25 Kozmik Koyu Mavi Rengi', [], 'Kozmik Koyu Mavi Rengi'],
  ['Galaxy S25 Koyu Gece Mavisi', [], 'Gece Mavisi'],
  ['iPhone 13 gece yarısı', [], 'Gece Yarısı'],
  ['Galaxy S25 Lila', ['Siyah', 'Açık Mor'], 'Açık Mor'],
  ['Galaxy S25 Lila', ['Siyah', 'Beyaz'], null],
  ['Galaxy S25 128 GB', ['Siyah'], null],
])('finds the colour of %j among %j: %j', (baslik, modelRenkleri, renk) => {
  expect(renkBul(baslik, modelRenkleri)).toBe(renk)
})

it('knows the words that colour names are made of', () => {
  const kelimeler = ['Siyah', 'MAVİSİ', 'koyu', 'Phantom', 'gece yarısı', 'Galaxy']
  expect(kelimeler.filter(renkKelimesi)).toEqual(kelimeler.slice(0, -1))
})

it.each([
  ['  Space   Gray ', 'Uzay Grisi'],
  ['Light Blue', 'Açık Mavi'],
  ['Titanium Black', 'Titanyum Siyah'],
  ['Phantom Black', 'Siyah'],
  ['Awesome Light Violet', 'Açık Mor'],
  ['Black Marble', 'Siyah'],
  [' Marble  X ', null],
  ['constructor', null],
])('turns %j into %j', (renk, turkcesi) => {
  const aynen = renk.trim().replace(/\s+/g, ' ')
  expect(renkCevir(renk)).toEqual({ ad: turkcesi ?? aynen, cevrildi: turkcesi !== null })
})
