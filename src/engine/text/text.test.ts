/*
 * Checks text from markup to pixels: labels and rich texts are built in the live scene, the
 * parser, layout and painter also on their own. Sizes and line counts are read straight after a
 * property is set, since setters lay text out at once, while tints and counts of painted texts are
 * read only after a step of the app. Scene and text resolution are shared between tests, so the
 * tree is emptied after each one.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { memoryAtlas } from "#tests/asset_files";
import { createPaper } from "../drawing/canvas";
import { app } from "../scene/app";
import { Label } from "./label";
import { Node } from "../scene/node";
import { build } from "../scene/prefab";
import { RichText } from "./rich_text";
import { escapeRichText, parseRichText } from "./rich_text_markup";
import { layoutText, type TextStyle } from "./text_layout";
import { paintLines } from "./text_paint";
import { paintedTexts, setTextResolution } from "./text_texture";
import { Touch, TouchEvent } from "../input/touch";

afterEach(() => {
  app.root.destroyAllChildren();
  app.step(0);
});

/**
 * Extra props go to the Label as the prefab states them. Without w and h the node takes its size
 * from the text.
 */
function label(props: Record<string, unknown>, size: { w?: number; h?: number } = {}): Label {
  const node = build({ name: "label", ...size, comps: [{ type: "Label", ...props }] });
  app.root.addChild(node);
  return node.getComponent(Label)!;
}

describe("labels", () => {
  test("the node has the text's size right after the text is set", () => {
    // Two square letters of 30 make 60, and one line is 30 * 1.3 = 39 high.
    const one = label({ text: "天下", size: 30 });
    expect([one.node.width, one.node.height]).toEqual([60, 39]);
    one.text = "天下大势\n合";
    expect([one.node.width, one.node.height, one.lineCount]).toEqual([120, 78, 2]);
    // Zero is falsy but still a text; only null and undefined become empty.
    one.text = 0;
    expect(one.text).toBe("0");
  });

  test("a box that the prefab gives holds although the text is named first", () => {
    const text = "周末七国分争，并入于秦；及秦灭之后";
    const wrapped = label({ text, size: 20, overflow: "height" }, { w: 100, h: 20 });
    // Seventeen letters of 20 go five to a line of 100, which gives four lines of 26, so 104
    // replaces the height of 20.
    expect([wrapped.node.width, wrapped.node.height]).toEqual([100, 104]);
    // A new width on the node alone must lay the text out again: ten letters, then seven.
    wrapped.node.width = 200;
    expect(wrapped.lineCount).toBe(2);
    const shrunk = label({ text, size: 20, overflow: "shrink" }, { w: 200, h: 30 });
    expect(shrunk.textWidth).toBeLessThanOrEqual(200.5);
    expect(shrunk.textWidth).toBeGreaterThan(180);
    // Shrinking changes what is drawn, not the size property, which still reads 20.
    expect([shrunk.node.width, shrunk.size]).toEqual([200, 20]);
  });

  test.each([
    ["合久必分，分久必合", 4, ["合久必", "分，分久", "必合"]],
    ["他说“好”了", 3, ["他说", "“好”", "了"]],
    ["Lv.99 attack up", 4, ["Lv.99 ", "attack ", "up"]],
    ["abcdefghijklmnop", 4, ["abcdefg", "hijklmn", "op"]],
    ["获得金\u2060钱\u2060*\u20608", 4, ["获得", "金钱*8"]],
  ])("%s breaks where readers expect it", (text, characters, lines) => {
    // Two spare pixels keep rounding from deciding a break. With 82, the comma would come fifth
    // but may not start a line, so 分 moves down with it.
    const shown = label({ text, size: 20, overflow: "height" }, { w: characters * 20 + 2 });
    const { layout } = shown as unknown as { layout: { lines: { pieces: { text: string }[] }[] } };
    expect(layout.lines.map((line) => line.pieces.map((p) => p.text).join(""))).toEqual(lines);
  });

  test("a countdown's last letters stand still while its digits change", () => {
    const end = (text: string) => {
      const { context } = createPaper(400, 60);
      const style = { font: "text", size: 30, color: "#000", outlineColor: "#000", outlineWidth: 0, spacing: 0 } as TextStyle;
      const { lines, width } = layoutText([{ text, style }]);
      paintLines(context, lines, "left", width);
      const { data } = context.getImageData(0, 0, 400, 60);
      // Column of the rightmost pixel more than half opaque, relative to the measured width. It
      // stays equal only if letters are painted where their advances put them.
      return Math.max(...Array.from({ length: 400 * 60 }, (_, i) => (data[i * 4 + 3]! > 128 ? i % 400 : 0))) - Math.round(width);
    };
    expect([end("11:11:11后结束"), end("1天 11:11后结束")]).toEqual([end("20:00:00后结束"), end("2天 20:00后结束")]);
  });

  test.each([
    ["没发的", "#503020", 0x503020],
    ["没发的😂", "#503020", 0xffffff],
    ["🇨🇳", "#503020", 0xffffff],
  ])("%s in the colour %s is tinted with %d: emoji keep their own colours", (text, color, tint) => {
    // At resolution 0 no text counts as ready to paint.
    setTextResolution(1);
    const shown = label({ text, color });
    app.step(0);
    expect((shown as unknown as { picture: { tint: number } }).picture.tint).toBe(tint);
  });

  test("equal texts are painted once, hidden ones not at all, and none stays when nobody shows it", () => {
    setTextResolution(1);
    // Only differences from this count are compared, so texts painted earlier don't matter.
    const before = paintedTexts().shown;
    const same = [1, 2, 3].map(() => label({ text: "同", size: 22 }));
    label({ text: "藏", size: 22 }).node.active = false;
    app.step(0);
    expect(paintedTexts().shown - before).toBe(1);
    same[0]!.text = "异";
    same[1]!.color = "#ff0000";
    app.step(0);
    // Red and white 同 still share one painting, because colour is a tint; only 异 adds another.
    expect(paintedTexts().shown - before).toBe(2);
    app.root.destroyAllChildren();
    app.step(0);
    expect(paintedTexts().shown).toBe(before);
    setTextResolution(0);
  });
});

describe("rich text", () => {
  // Closing u takes it out from under the still open b, so y stays bold. The stray closing color
  // tag has no opening one and vanishes, whereas an unknown tag remains text.
  test.each([
    ["<color=#f00>a<size=30>b</size></color>c", ["a|#f00", "b|#f00|30", "c"]],
    ["<outline color=#231f13 width=3><img src='gold'/>5</outline></color>起", ["img gold|#231f13|3", "5|#231f13|3", "起"]],
    ["<u><b>x</u>y", ["x|u|b", "y|b"]],
    ["a  <br/>b<br>\nc", ["a  \nb\n\nc"]],
    ["1 < 2 <3 </foo>", ["1 < 2 <3 </foo>"]],
    [`<on click="go" param='a:1,2'>走</on><color=#0f0 click=go param=b/c>跑</color>`, ["走|go(a:1,2)", "跑|#0f0|go(b/c)"]],
    [escapeRichText(`<color=#f00>"我" & '你'</color>`), [`<color=#f00>"我" & '你'</color>`]],
  ])("%s", (source, expected) => {
    // Each part becomes one string; filter drops the styles that are not set.
    const shown = parseRichText(source).map(({ text, style: s, image }) =>
      [
        image ? `img ${image.name}` : text,
        s.color,
        s.size,
        s.outlineColor,
        s.outlineWidth,
        s.underline && "u",
        s.bold && "b",
        s.link && `${s.link.handler}(${s.link.param})`,
      ]
        .filter(Boolean)
        .join("|"),
    );
    expect(shown).toEqual(expected);
  });

  function rich(props: Partial<RichText>): RichText {
    const node = new Node("rich");
    app.root.addChild(node);
    return Object.assign(node.addComponent(RichText), { size: 20, ...props });
  }

  test("size, lines and widest line are known at once, pictures included", () => {
    const atlas = memoryAtlas(["gold"], [60, 40]);
    const text = rich({ atlas, lineHeight: 30, text: "花费<img src='gold'/>一\n二<img src='none'/>" });
    // The 60 by 40 picture fits the line height of 30 and becomes 45 wide, beside three letters of
    // 20. The unknown picture doesn't widen the second line beyond the first.
    expect([text.textWidth, text.textHeight, text.lineCount]).toEqual([60 + 45, 60, 2]);
    text.maxWidth = 50;
    // Within 50 the first line splits into 花费, the picture and 一; with 二 that makes four lines of
    // 30.
    expect([text.node.width, text.node.height, text.lineCount]).toEqual([50, 120, 4]);
  });

  test("a touch on a link calls its handler and nothing that isn't registered", () => {
    const text = rich({ text: "看<u click=onClicked param=uid:7>前往</u><u click=constructor>恶</u>" });
    text.node.setPosition(300, 300);
    const onClicked = vi.fn();
    text.handlers.onClicked = onClicked;
    // Four letters of 20 centred on 300 start at 260, so taps at 10, 30, 50 and 70 hit one letter
    // each. Only the middle two belong to the registered link; constructor is a name that plain
    // objects inherit, not a registered handler.
    const tap = (x: number) => text.node.emit(TouchEvent.END, new Touch(0, { x: 300 - 40 + x, y: 300 }));
    for (const x of [10, 30, 50, 70]) tap(x);
    expect(onClicked.mock.calls.map((call) => call[1])).toEqual(["uid:7", "uid:7"]);
  });
});
