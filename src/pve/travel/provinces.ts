export const MAP = { width: 596, height: 820 };

/** The provinces by their ids from 1, and where they lie, from the map's upper left corner. */
export const PROVINCES = [
  ["凉州", 76, 170],
  ["并州", 250, 122],
  ["幽州", 470, 70],
  ["冀州", 376, 178],
  ["青州", 506, 236],
  ["兖州", 372, 306],
  ["司隶", 214, 288],
  ["徐州", 492, 378],
  ["豫州", 336, 432],
  ["益州", 84, 516],
  ["荆州", 264, 578],
  ["杨州", 452, 578],
  ["交州", 232, 732],
] as const;
