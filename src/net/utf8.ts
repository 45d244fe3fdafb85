const fromCharCode = String.fromCharCode;
let units = new Uint16Array(256);

/**
 * The text whose UTF-8 bytes stand from `start` to `end`; fails on bytes that are no valid UTF-8. Mini-game platforms
 * lack TextDecoder, which is slower for the short texts of messages anyway.
 */
export function decodeUtf8(bytes: Uint8Array, start: number, end: number): string {
  let pos = start;
  while (pos < end && bytes[pos]! < 0x80) pos++;
  if (pos === end) return textOf(bytes, start, end);

  if (units.length < end - start) units = new Uint16Array(2 * (end - start));
  const out = units;
  let count = 0;
  pos = start;
  while (pos < end) {
    const lead = bytes[pos++]!;
    if (lead < 0x80) {
      out[count++] = lead;
      continue;
    }
    const more = lead > 0xef ? 3 : lead > 0xdf ? 2 : 1;
    if (lead < 0xc2 || lead > 0xf4 || pos + more > end) throw invalid(pos - start);
    let point = lead & (0x3f >> more);
    for (const last = pos + more; pos < last; pos++) {
      const byte = bytes[pos]!;
      if ((byte & 0xc0) !== 0x80) throw invalid(pos - start);
      point = (point << 6) | (byte & 63);
    }
    if (more < 3) {
      // Longer than need be, or half of a surrogate pair.
      if (more === 2 && (point < 0x800 || (point & 0xf800) === 0xd800)) throw invalid(pos - start);
      out[count++] = point;
    } else {
      if (point < 0x10000 || point > 0x10ffff) throw invalid(pos - start);
      out[count++] = 0xd7c0 + (point >> 10);
      out[count++] = 0xdc00 | (point & 0x3ff);
    }
  }
  return textOf(out, 0, count);
}

const invalid = (at: number): Error => new Error(`a text is no valid UTF-8 near its byte ${at}`);

/** Calls with a fixed number of arguments are several times faster than one call with a list. */
function textOf(from: Uint8Array | Uint16Array, start: number, end: number): string {
  const c = from as { [index: number]: number };
  let text = "";
  let i = start;
  for (; i + 8 <= end; i += 8) {
    text += fromCharCode(c[i]!, c[i + 1]!, c[i + 2]!, c[i + 3]!, c[i + 4]!, c[i + 5]!, c[i + 6]!, c[i + 7]!);
  }
  switch (end - i) {
    case 1:
      return text + fromCharCode(c[i]!);
    case 2:
      return text + fromCharCode(c[i]!, c[i + 1]!);
    case 3:
      return text + fromCharCode(c[i]!, c[i + 1]!, c[i + 2]!);
    case 4:
      return text + fromCharCode(c[i]!, c[i + 1]!, c[i + 2]!, c[i + 3]!);
    case 5:
      return text + fromCharCode(c[i]!, c[i + 1]!, c[i + 2]!, c[i + 3]!, c[i + 4]!);
    case 6:
      return text + fromCharCode(c[i]!, c[i + 1]!, c[i + 2]!, c[i + 3]!, c[i + 4]!, c[i + 5]!);
    case 7:
      return text + fromCharCode(c[i]!, c[i + 1]!, c[i + 2]!, c[i + 3]!, c[i + 4]!, c[i + 5]!, c[i + 6]!);
  }
  return text;
}
