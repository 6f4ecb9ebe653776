import type { Egri } from '../model/egri'

const egri = (...paylar: readonly string[]): Egri =>
  paylar.map((factor, yil) => ({ months: 12 * yil, factor }))

/** The share of its launch value that a phone of each family still has, year by year. */
export const DEGER_EGRILERI: Readonly<Record<string, Egri>> = {
  iphone: egri('1', '0.74', '0.60', '0.49', '0.38', '0.29', '0.22', '0.17', '0.12', '0.09'),
  iphone_pro: egri('1', '0.78', '0.63', '0.50', '0.39', '0.29', '0.21', '0.16', '0.12', '0.09'),
  iphone_se: egri('1', '0.68', '0.53', '0.41', '0.31', '0.23', '0.17', '0.13', '0.10'),
  samsung_flagship: egri('1', '0.66', '0.48', '0.36', '0.27', '0.20', '0.15', '0.11', '0.08'),
  samsung_mid: egri('1', '0.68', '0.52', '0.40', '0.30', '0.22', '0.16', '0.11'),
  samsung_entry: egri('1', '0.66', '0.50', '0.38', '0.28', '0.20', '0.14'),
  xiaomi_flagship: egri('1', '0.60', '0.43', '0.31', '0.22', '0.16', '0.11'),
  xiaomi_mid: egri('1', '0.64', '0.47', '0.35', '0.26', '0.18', '0.12'),
  xiaomi_entry: egri('1', '0.62', '0.45', '0.33', '0.24', '0.16'),
  android_flagship: egri('1', '0.56', '0.39', '0.28', '0.20', '0.14'),
  android_mid: egri('1', '0.58', '0.41', '0.30', '0.21', '0.14'),
  android_entry: egri('1', '0.55', '0.38', '0.27', '0.18'),
}
