export * from './markaLogolari'
export * from './telefonSecimi'
