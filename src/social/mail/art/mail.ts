/** Letters, their cards, and the words on the mailbox's tabs, plates and buttons. */
import { atlas, type Picture } from "#content/art/api";
import { lettering, panel, rect } from "#content/art/kit";
import { picture, shadow, vertical } from "#content/art/paint";
import { brown, cream } from "#content/art/palette";

/** White, to be tinted by its tab. */
const tab = (text: string): Picture => picture(160, 48, lettering(text, { x: 80, y: 34, size: 28, fill: "#ffffff", title: false }));
/**
 * Brown unless a colour is given; the plate for deleting takes cream instead.
 */
const caption = (text: string, fill = brown): Picture => picture(160, 48, lettering(text, { x: 80, y: 33, size: 30, fill, title: false }));
/**
 * Leaves out `title: false`, so unlike the tabs and captions it gets the default style of
 * `lettering`.
 */
const title = (text: string): Picture => picture(290, 60, lettering(text, { x: 145, y: 45, size: 44, fill: cream }));

/** An upright envelope with a red field for the name; the sheet sticks out of an opened one. */
function letter(opened: boolean): Picture {
  const edge = `stroke="#8a5a2c" stroke-width="2"`;
  // An opened envelope begins at 30 instead of 8, which leaves room above it for the sheet, and
  // its red is faded.
  const [top, red] = opened ? [30, "#a08a76"] : [8, "#b3261a"];
  // The sheet begins at y = 6 and the opened cover at 30, so about 24 of it stick out, slightly
  // tilted. The dashed upright strokes look like columns of writing.
  const sheet = `<g transform="rotate(7 48 40)">${rect({ x: 26, y: 6, w: 46, h: 60, r: 2 }, `fill="#fffaf0" ${edge}`)}<path d="M62 13 V34 M53 13 V34 M44 13 V26" stroke="#70594d" stroke-width="2.5" stroke-dasharray="6 2"/></g>`;
  // The height makes up for the top, so both envelopes end at 98: 8 + 90 and 30 + 68.
  const cover = rect(
    { x: 16, y: top, w: 64, h: 98 - top, r: 4 },
    `fill="${opened ? "#dccca8" : vertical("#fbeec8", "#e8c886")}" ${edge} filter="${shadow({ y: 2, blur: 1.5 })}"`,
  );
  // Starts 10 below the cover's top and ends at 88 in both states, 10 above its bottom.
  const field = rect({ x: 32, y: top + 10, w: 32, h: 78 - top, r: 2 }, `fill="#fff8e6" stroke="${red}" stroke-width="3"`);
  // The sheet comes first so that the cover hides its lower part. The baseline moves with the
  // field: 62 on a closed letter and 73 on an opened one, each 9 below the field's middle.
  return picture(96, 104, (opened ? sheet : "") + cover + field + lettering("信", { x: 48, y: 58 + top / 2, size: 27, fill: red }));
}

/**
 * The game picks pictures by these keys, as when the button of a claimed letter changes to
 * `txt_main_txt04`, so they can't be renamed here alone.
 */
export default [
  atlas("ui/mail/atlas/mail", {
    txt_main_txt01: tab("系统邮件"),
    txt_main_txt02: tab("日常邮件"),
    txt_main_txt03: tab("公告邮件"),
    txt_main_txt04: caption("删 除", cream),
    txt_main_txt05: caption("一键领取"),
    txt_main_txt06: caption("一键已读"),
    txt_main_txt07: title("系统邮件"),
    txt_main_txt08: caption("领 取"),
    txt_main_txt11: title("日常邮件"),
    txt_main_txt12: title("公告邮件"),
    bg_main_main01: panel("#fffaec", "#d98f22", { line: 2.5 }),
    bg_main_main02: panel("#eaddbf", "#c4ab7c"),
    img_main_read01: letter(true),
    img_main_unread01: letter(false),
  }),
];
