import type { Mask } from "#engine/drawing/mask";
import type { List } from "#engine/lists/list";
import type { ScrollView } from "#engine/lists/scroll_view";
import type { Rect } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import type { TextLayout } from "#engine/text/text_layout";

/** A text that the player can see; all rectangles are in world space. */
export interface ShownText {
  id: string;
  /** The names from its view down to its node. */
  path: string;
  /** As it is read, without its tags. */
  text: string;
  /** Its place in the order of drawing. */
  order: number;
  /** What the letters of each line cover. */
  lines: Rect[];
  /** The colours of its letters with the boxes that they fill; `edge` is their outline's. */
  inks: { rect: Rect; color: string; edge?: string; alpha: number }[];
  /** What cuts it: masks around it, and its own box when it is clamped. Along an axis that scrolls, a cut is meant. */
  cuts: { by: string; rect: Rect; scrollsX?: boolean; scrollsY?: boolean }[];
  /** It flies, fades or is turned, so its place says nothing. */
  loose: boolean;
}

/** What is on the screen above the dark plane of the newest dialog, as plain data. */
export interface Screen {
  width: number;
  height: number;
  texts: ShownText[];
  /** Pictures that are large enough to hide what was drawn before them. */
  panels: { order: number; rect: Rect; moves: boolean }[];
  /** Pictures that were asked for and are not there. */
  missing: string[];
  /** Links that nothing on their node follows. */
  deadLinks: string[];
  /** Rows of tabs that don't have room for all of them. */
  shortTabBars: string[];
  /** The names of all prefabs that are shown. */
  prefabs: string[];
}

/** The members that tell the components apart; the page's classes can't be imported here. */
interface Drawn {
  enabled: boolean;
  layout?: TextLayout;
  align?: "left" | "center" | "right";
  valign?: "top" | "center" | "bottom";
  overflow?: string;
  frame?: { texture: { destroyed: boolean } } | null;
  fillRange?: number;
  src?: string;
  handlers?: object;
}

/** Describes what is shown below the root. Sent to the page as text, so it uses nothing from outside. */
export function describeScreen(root: Node, tweened: unknown[]): Screen {
  const { width, height } = root;
  const screen: Screen = { width, height, texts: [], panels: [], missing: [], deadLinks: [], shortTabBars: [], prefabs: [] };
  const share = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 };
  const prefabs = new Set<string>();
  let order = 0;

  const inWorld = (node: Node, { x, y, width, height }: Rect): Rect => {
    const [a, b] = [node.toWorld({ x, y }), node.toWorld({ x: x + width, y: y + height })];
    return { x: Math.min(a.x, b.x), y: Math.min(a.y, b.y), width: Math.abs(a.x - b.x), height: Math.abs(a.y - b.y) };
  };

  const linesOf = (node: Node, { layout, align = "left", valign = "top" }: Drawn, alpha: number): Pick<ShownText, "lines" | "inks"> => {
    const { box } = node;
    let top = box.y + box.height - (box.height - layout!.height) * share[valign];
    const inks: ShownText["inks"] = [];
    const lines = layout!.lines.flatMap(({ pieces, width: whole, height }) => {
      // Blanks may hang over the edge.
      const width = pieces.at(-1)?.text.endsWith(" ") ? Math.min(whole, box.width) : whole;
      top -= height;
      if (!pieces.some(({ text }) => text.trim())) return [];
      const left = box.x + (box.width - width) * share[align];
      const stretch = (x: number, width: number, size: number): Rect =>
        inWorld(node, { x: left + x, y: top + height / 2 - size * 0.4, width, height: size * 0.8 });
      for (const { piece, text, x, width } of pieces) {
        const { size, color, outlineColor, outlineWidth } = piece.style;
        if (text.trim()) inks.push({ rect: stretch(x, width, size), color, edge: outlineWidth >= 1 ? outlineColor : undefined, alpha });
      }
      return [stretch(0, width, Math.max(...pieces.map(({ piece }) => piece.style.size)))];
    });
    return { lines, inks };
  };

  const visit = (
    node: Node,
    above: { names: string[]; cuts: ShownText["cuts"]; floats: boolean; moves: boolean; opacity: number },
  ): void => {
    const opacity = (above.opacity * node.opacity) / 255;
    if (!node.activeInHierarchy || !node.view.renderable || opacity < 0.2 || !node.scaleX || !node.scaleY) return;
    const isLayer = node.parent?.name === "Canvas" && !node.prefab;
    // Toasts and changes of power lie over everything on purpose.
    const floats = above.floats || (isLayer && ["tips", "force"].includes(node.name));
    if (node.name === "touchMask") Object.assign(screen, { texts: [], panels: [] });
    const names = isLayer || !node.parent ? [] : [...above.names, node.name];
    const path = names.join("/");
    const moves = above.moves || node.angle !== 0 || tweened.includes(node);
    prefabs.add(node.prefab);
    order++;

    for (const drawn of node.components as unknown as Drawn[]) {
      if (!drawn.enabled) continue;
      if (drawn.layout?.lines) {
        const pieces = drawn.layout.lines.flatMap((line) => line.pieces);
        if (pieces.some(({ piece }) => (piece as { frame?: unknown }).frame === null))
          screen.missing.push(`${path}: a picture in the text`);
        const dead = pieces.find(({ piece }) => {
          const { link } = piece as { link?: { handler: string } };
          return link && !Object.hasOwn(drawn.handlers ?? {}, link.handler);
        });
        if (dead) screen.deadLinks.push(`"${dead.text}" (${path})`);
        const text = pieces.map((piece) => piece.text).join("");
        const boxed = drawn.overflow === "clamp" || (drawn.overflow === "shrink" && node.width > 0 && node.height > 0);
        const cuts = boxed ? [...above.cuts, { by: "its own box", rect: node.worldRect }] : above.cuts;
        if (text.trim())
          screen.texts.push({ id: node.uuid, path, text, order, ...linesOf(node, drawn, opacity), cuts, loose: floats || moves });
      } else if (drawn.fillRange !== undefined) {
        if (drawn.frame ? drawn.frame.texture.destroyed : drawn.src) screen.missing.push(`${path}: "${drawn.src ?? "its frame"}"`);
        const rect = node.worldRect;
        if (drawn.frame && rect.width >= 100 && rect.height >= 24) screen.panels.push({ order, rect, moves });
      }
    }

    const bar = node.components.find((c) => "cellAt" in c) as List | undefined;
    // Half a unit is lost when the tabs share the width.
    if (bar && !bar.elastic && bar.maxScrollX > 1 && bar.cells[0]?.name === "tab") screen.shortTabBars.push(`${bar.count} tabs (${path})`);

    const mask = node.components.find((c) => "inverted" in c && c.enabled) as Mask | undefined;
    let { cuts } = above;
    if (mask && !mask.inverted) {
      const scroll = [node, node.parent!].flatMap((n) => n.components).find((c) => "maxScrollX" in c) as ScrollView | undefined;
      const [scrollsX, scrollsY] = [!!scroll?.horizontal && scroll.maxScrollX > 0, !!scroll?.vertical && scroll.maxScrollY > 0];
      cuts = [...cuts, { by: `"${node.name}"`, rect: node.worldRect, scrollsX, scrollsY }];
    }
    for (const child of node.children) visit(child, { names, cuts, floats, moves, opacity });
  };

  visit(root, { names: [], cuts: [], floats: false, moves: false, opacity: 1 });
  screen.prefabs = [...prefabs];
  return screen;
}
