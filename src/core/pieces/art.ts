/** Short names for what every layout refers to: pictures of the kit and the colours of texts. */

/** A frame of the kit: buttons, plates, frames, bars, marks. */
export const kit = (name: string): string => `common/atlas/common:${name}`;

/** A cream symbol, by its word in `core/art/icons.ts`: `symbol("gift")`. */
export const symbol = (name: string): string => `common/atlas/icons:icon_${name}`;

/** Text on paper, and on dark. */
export const ink = {
  title: "#80462b",
  body: "#6a5448",
  chosen: "#a03604",
  plain: "#665a50",
  button: "#5a2d12",
  good: "#2c611c",
  bad: "#b3261a",
  light: "#ffe9c0",
  quiet: "#cdb38a",
  gold: "#ffe7b0",
  outline: "#2a1710",
} as const;

/** The `comps` of a title or close button of one's own making: they give way to those of a dialog above. */
export const heading = [{ type: "Heading" }];
