import type { Picture } from "#content/art/api";
import { picture } from "#content/art/paint";
import { gold } from "#content/art/palette";

/** A scene for the paper of a dialog: round corners and a gold edge. A place goes to `land`: it must not share a group with shadows. */
export function framed(w: number, h: number, scene: string, land = ""): Picture {
  const edge = `x="2" y="2" width="${w - 4}" height="${h - 4}" rx="10"`;
  return picture(
    w,
    h,
    `<clipPath id="scene"><rect ${edge}/></clipPath><g clip-path="url(#scene)">${land}</g><g clip-path="url(#scene)">${scene}</g><rect ${edge} fill="none" stroke="${gold[2]}" stroke-width="4"/>`,
  );
}
