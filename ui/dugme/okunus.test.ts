import { expect, it } from 'vitest'
import { okunus } from './okunus.ios'

const BASIT = { role: 'button', 'aria-selected': undefined, 'aria-valuetext': undefined }

it.each([
  [{ role: 'tab', 'aria-selected': true }, { 'aria-selected': true }],
  [{ role: 'radio', 'aria-checked': true }, { 'aria-selected': true }],
  [{ role: 'checkbox', 'aria-checked': false }, { 'aria-valuetext': 'işaretli değil' }],
  [{ role: 'button', 'aria-expanded': true }, { 'aria-valuetext': 'genişletilmiş' }],
  [{ role: 'button', 'aria-busy': true }, { 'aria-valuetext': 'meşgul' }],
  [{ role: 'link' }, { role: 'link' }],
  [
    { role: 'switch', 'aria-checked': true },
    { role: 'switch', 'aria-checked': true },
  ],
] as const)('tells an iPhone of %j: %j', (props, beklenen) => {
  expect(okunus(props)).toEqual({ ...BASIT, ...beklenen })
})
