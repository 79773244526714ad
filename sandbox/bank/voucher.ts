/*
 * Builds a one-page PDF as a string, object by object, noting where each begins for the table at
 * the end.
 */
import type { ServedFile } from '../frame/index.ts'

/** The simplest typeface of the format knows no other letters. */
const plain = (text: string) => text.replace(/[^ -~]/g, '?').replace(/[\\()]/g, '\\$&')

/** A page with a heading and lines beneath, as a PDF document. */
export function writePdf(heading: string, lines: string[]): ServedFile {
  const rest = lines.map(line => `0 -24 Td (${plain(line)}) Tj`)
  // Positions are relative to the line before: the heading stands at 760, the first line at 760 -
  // 16 - 24 = 720, and the next at 696.
  const text = ['BT /F1 20 Tf 56 760 Td', `(${plain(heading)}) Tj`, '/F1 12 Tf 0 -16 Td', ...rest, 'ET'].join('\n')
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ]
  let content = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    // Offsets count bytes. The length of the string serves because plain leaves nothing beyond
    // ASCII.
    const place = content.length
    content += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  // Has to be worked out before the table is appended, as the length at this point is where the
  // table starts.
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${content.length}\n%%EOF\n`
  content += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}${end}`
  return { type: 'application/pdf', content }
}
