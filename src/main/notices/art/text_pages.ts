/** The agreements as the rows of the text view. */
import { images, type Picture } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { picture } from "#content/art/paint";
import agreements from "#core/art/agreements";

const pages = (folder: string): Picture[] =>
  agreements.flatMap((source) => (source.kind === "image" && source.path.includes(folder) ? [source.picture] : []));

/** Several pictures below each other. */
function column(parts: readonly Picture[]): Picture {
  let height = 0;
  const svg = parts.map((part) => {
    const place = `<g transform="translate(0 ${height})">${part.svg}</g>`;
    height += part.height;
    return place;
  });
  return { width: parts[0]!.width, height, svg: svg.join("") };
}

/** The text view has a fixed number of rows: the last one takes what is left over. */
function rows(prefix: string, count: number, list: readonly Picture[], end: Picture): Record<string, Picture> {
  const fitting = list.length < count ? [...list, end] : [...list.slice(0, count - 1), column(list.slice(count - 1))];
  return Object.fromEntries(fitting.map((page, i) => [`${prefix}${i + 1}`, page]));
}

const end = picture(600, 60, lettering("以上为全部内容", { x: 300, y: 38, size: 22, fill: "#665a50", title: false }));

export default images("ui/textImg", {
  ...rows("img_agreement", 13, pages("/protocol/"), end),
  ...rows("img_privacy", 14, pages("/private/"), end),
});
