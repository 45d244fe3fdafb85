/** A link: the name of a registered handler and the text it gets. */
export interface RichLink {
  handler: string;
  param: string;
}

/** What the tags around a stretch of text say; what they don't mention is the label's own. */
export interface RichStyle {
  color?: string;
  size?: number;
  outlineColor?: string;
  outlineWidth?: number;
  underline?: true;
  bold?: true;
  italic?: true;
  link?: RichLink;
}

export interface RichImage {
  /** Frame of the atlas. */
  name: string;
  width?: number;
  height?: number;
}

/** A stretch of one style: text, in which "\n" breaks the line, or an inline picture. */
export interface RichPart {
  text: string;
  style: RichStyle;
  image?: RichImage;
}

const TAG = /<(\/?)(color|size|outline|img|on|br|u|b|i)(?=[\s=/>])((?:"[^"]*"|'[^']*'|[^<>"'])*)>/gi;
const ATTRIBUTE = /([a-z]*)\s*=\s*("[^"]*"|'[^']*'|[^\s"']+?(?=\s|\/?\s*$))/gi;
const ENTITY = /&(lt|gt|amp|quot|apos);/g;
const entities: Record<string, string> = { lt: "<", gt: ">", amp: "&", quot: '"', apos: "'" };

const unescape = (text: string): string => text.replace(ENTITY, (_, name: string) => entities[name]!);

/** Makes a text harmless that players wrote: it shows as typed, whatever tags it holds. */
export function escapeRichText(text: string): string {
  return text.replace(/[<>&"']/g, (c) => `&${Object.keys(entities).find((name) => entities[name] === c)!};`);
}

/** The attributes of a tag; what stands right after the tag's name ("<color=#fff>") has the empty name. */
function attributesOf(text: string): Record<string, string> {
  const found: Record<string, string> = {};
  for (const [, name, value] of text.matchAll(ATTRIBUTE)) found[name!.toLowerCase()] = unescape(value!.replace(/^(["'])(.*)\1$/s, "$2"));
  return found;
}

function number(text: string | undefined): number | undefined {
  const value = Number.parseFloat(text ?? "");
  return value > 0 ? value : undefined;
}

/** What a tag adds to the style around it; any tag may be a link. */
function styleOf(tag: string, attributes: Record<string, string>): RichStyle {
  const style: RichStyle = {};
  const own = attributes[""];
  if (tag === "color") style.color = own ?? attributes.value;
  if (tag === "size") style.size = number(own ?? attributes.value);
  if (tag === "outline") {
    style.outlineColor = attributes.color ?? own ?? "#000000";
    style.outlineWidth = number(attributes.width) ?? 1;
  }
  if (tag === "u") style.underline = true;
  if (tag === "b") style.bold = true;
  if (tag === "i") style.italic = true;
  if (attributes.click) style.link = { handler: attributes.click, param: attributes.param ?? "" };
  for (const key of Object.keys(style) as (keyof RichStyle)[]) if (style[key] === undefined) delete style[key];
  return style;
}

/**
 * Reads rich text: color, size, outline, u, b, i, on and img tags, nested as one likes; br and line breaks. Blanks stay.
 * A closing tag without an opening one is ignored, and so is a missing one at the end; any other "<" is text.
 */
export function parseRichText(source: string): RichPart[] {
  const parts: RichPart[] = [];
  const open: { tag: string; style: RichStyle }[] = [];
  let style: RichStyle = {};
  const add = (text: string, image?: RichImage) => {
    const last = parts.at(-1);
    if (!text && !image) return;
    if (last && !image && !last.image && last.style === style) last.text += text;
    else parts.push(image ? { text, style, image } : { text, style });
  };
  const merge = () => {
    style = Object.assign({}, ...open.map((o) => o.style)) as RichStyle;
  };
  let at = 0;
  for (const match of source.matchAll(TAG)) {
    add(unescape(source.slice(at, match.index)));
    at = match.index + match[0].length;
    const tag = match[2]!.toLowerCase();
    const rest = match[3]!;
    if (tag === "br") add("\n");
    else if (match[1]) {
      const opened = open.findLastIndex((o) => o.tag === tag);
      if (opened < 0) continue;
      open.splice(opened, 1);
      merge();
    } else if (tag === "img") {
      const attributes = attributesOf(rest);
      const name = attributes.src ?? attributes[""];
      const around = style;
      if (attributes.click) style = { ...style, ...styleOf(tag, attributes) };
      if (name) add("", { name, width: number(attributes.width), height: number(attributes.height) });
      style = around;
    } else if (!rest.endsWith("/")) {
      open.push({ tag, style: styleOf(tag, attributesOf(rest)) });
      merge();
    }
  }
  add(unescape(source.slice(at)));
  return parts;
}
