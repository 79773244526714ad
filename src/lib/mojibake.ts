const tellTales = /[ÃÂâéèåçæäöü\u0080-\u009f\u2018-\u201d\u2026\u2013\u2014]/
const chinese = /[\u3400-\u9fff\uf900-\ufaff]/

/** The characters that Windows-1252 has where Latin-1 has control codes. */
const windowsBytes = new Map(
  [...new TextDecoder('windows-1252').decode(Uint8Array.from({ length: 32 }, (_, index) => 0x80 + index))].map(
    (character, index) => [character, 0x80 + index],
  ),
)

/** Gives Chinese names back that reached the app as UTF-8 read byte by byte; any other value stays as it is. */
export function fixUtf8Mojibake<Value>(value: Value): Value | string {
  if (typeof value !== 'string' || !tellTales.test(value)) return value
  const bytes = [...value].map(character => windowsBytes.get(character) ?? character.codePointAt(0) ?? 0)
  if (bytes.some(byte => byte > 0xff)) return value
  try {
    const text = new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(bytes))
    return chinese.test(text) ? text : value
  } catch {
    return value
  }
}
