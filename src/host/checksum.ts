const TABLE = Uint32Array.from({ length: 256 }, (_, byte) => {
  let rest = byte;
  for (let bit = 0; bit < 8; bit++) rest = (rest >>> 1) ^ (rest & 1 ? 0xedb88320 : 0);
  return rest;
});

/** The CRC-32 of a file, piece by piece: `before` is that of the pieces so far. Pages without https can't ask the browser for a hash. */
export function checksum(piece: Uint8Array, before = 0): number {
  let sum = ~before;
  for (let i = 0; i < piece.length; i++) sum = TABLE[(sum ^ piece[i]!) & 255]! ^ (sum >>> 8);
  return ~sum >>> 0;
}
