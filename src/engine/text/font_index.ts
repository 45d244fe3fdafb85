/** What the build and the client agree on about the slices of the fonts. */

/** The characters that may come late. In both fonts each is one size wide. */
export const HAN = { first: 0x4e00, last: 0x9fff };

/** A line of the fonts' index. */
export interface FontSlice {
  font: "text" | "title";
  file: string;
  /** Before which moment it is fetched ahead; without one only when a text needs it. */
  when?: "start" | "main" | "later";
  /** What it holds: these characters, or else the code points from the first to the last. */
  letters?: string;
  range?: [number, number];
}
