// One look for single documents, batches and the audit report, in colours that a printer without
// colours tells apart as well. Phones print with other margins than browsers, so nothing here counts on
// the width or height of a sheet.

export const BELGE_STILI = `
@page { size: A4; margin: 10mm 11mm }
* { box-sizing: border-box; margin: 0 }
body {
  font: 9pt/1.35 system-ui, "Helvetica Neue", Arial, sans-serif;
  color: #000; overflow-wrap: anywhere; font-variant-numeric: tabular-nums;
  -webkit-print-color-adjust: exact; print-color-adjust: exact;
}
article { break-after: page }
article:last-of-type { break-after: auto }
section, .bilgi tr { break-inside: avoid }

header { display: flex; justify-content: space-between; gap: 16px; font-size: 8.5pt;
  padding-bottom: 6px; border-bottom: 1px solid #000 }
header b { font-size: 10.5pt }
.cizimler { position: absolute; width: 0; height: 0 }
header svg { flex: none; width: 120px; height: 40px }

h1 { font-size: 12.5pt; margin-top: 10px; break-after: avoid }
h2 { font-size: 8.5pt; text-transform: uppercase; margin: 9px 0 2px; break-after: avoid }
.iki-uc { display: flex; justify-content: space-between; gap: 16px }
.iki-uc span:last-child { flex: none }
.kunye { margin-top: 2px }
.iptal { border: 2px solid #c00; color: #c00; font-weight: bold; padding: 5px 8px; margin-top: 8px }

table { width: 100%; border-collapse: collapse }
th, td { padding: 0; text-align: left; vertical-align: top }
.bilgi { table-layout: fixed }
.bilgi td, .satir i { white-space: pre-line }
.bilgi th { width: 30%; font-weight: normal; color: #444 }
.bilgi th, .bilgi td { padding: 2px 6px 2px 0; border-bottom: 1px solid #ccc }
.yan-yana { display: flex; gap: 16px }
.yan-yana .bilgi { flex: 1; align-self: flex-start }
.yan-yana .bilgi th { width: 40% }
.bedel { font-size: 12pt }

.liste { table-layout: fixed; margin-top: 4px }
.liste th { font-weight: normal }
.liste th span { font-weight: bold }
.liste h2 { margin: 0 0 4px }
.liste thead { display: table-header-group }
.satir { display: grid; gap: 7px; font-size: 8.5pt; line-height: 1.25; padding: 3px 4px;
  border-bottom: 1px solid #ccc; break-inside: avoid }
.liste thead .satir { background: #e8e8e8; border-bottom-color: #000 }
.cihazlar .satir { grid-template-columns: 2ch 6fr 15ch 9fr 8fr 13ch }
.belgeler .satir { grid-template-columns: 3fr 10ch 5ch 5fr 5fr 13ch 6ch }
.cihazlar span:first-child, .satir span:nth-child(6) { text-align: right }
.toplam { font-size: 8.5pt; font-weight: bold; border-top: 1px solid #000; padding: 3px 4px }

.not { font-size: 7.5pt; margin-top: 6px }
.metinler { display: flex; flex-wrap: wrap; gap: 6px 16px; font-size: 7.5pt }
.metinler div { flex: 1 0 40%; display: flex; gap: 8px }
.metinler svg { flex: none; width: 40px; height: 40px }
code { font: 6.5pt monospace; word-break: break-all }

.imzalar { display: flex; gap: 16px; margin-top: 10px }
.imzalar div { flex: 1; min-height: 74px; border: 1px solid #000; padding: 4px 6px;
  display: flex; flex-direction: column; justify-content: space-between }
.imzalar img { max-height: 50px; max-width: 100%; align-self: flex-start }
`
