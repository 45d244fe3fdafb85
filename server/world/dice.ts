/** Chance that is the same at every start: the same seeds give the same throws, each a whole number from 0 to just below `sides`. */
export function dice(...seeds: (number | string)[]): (sides: number) => number {
  let state = 0;
  const stir = (more: number): number => (state = (Math.imul(state ^ (state >>> 15) ^ more, 2246822519) + 0x9e3779b9) >>> 0);
  for (const char of seeds.join("/")) stir(char.codePointAt(0)!);
  return (sides) => Math.floor((stir(0) / 2 ** 32) * sides);
}
