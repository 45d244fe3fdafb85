import { afterEach, expect, test, vi } from "vitest";
import { frames, tap } from "#tests/finger";
import { FakeTextFields } from "#tests/text_fields";
import { app } from "../scene/app";
import { EditBox, EditEvent } from "./edit_box";
import { Label } from "../text/label";
import { build, clone } from "../scene/prefab";

const fields = new FakeTextFields();

function makeBox(props: Record<string, unknown> = {}): EditBox {
  const node = build({ name: "edit", w: 300, h: 60, x: 300, y: 300, comps: [{ type: "EditBox", placeholder: "name", ...props }] });
  app.root.addChild(node);
  return node.getComponent(EditBox)!;
}
const shown = (edit: EditBox) => edit.node.getComponentInChildren(Label)!.text;

afterEach(() => {
  app.root.destroyAllChildren();
  frames(1);
});

test("typing goes through the host's field, and handlers may rewrite the text", () => {
  const edit = makeBox({ maxLength: 6 });
  const changed = vi.fn();
  edit.node.on(EditEvent.CHANGED, changed);
  edit.node.on(EditEvent.ENDED, () => {
    edit.text = edit.text.replace("bad", "***");
  });
  expect(shown(edit)).toBe("name");
  tap(edit.node);
  expect([edit.editing, fields.open, shown(edit)]).toEqual([true, true, ""]);
  fields.type("abadcdef");
  expect([edit.text, fields.text]).toEqual(["abadcd", "abadcd"]);
  expect(changed).toHaveBeenCalledExactlyOnceWith(edit);
  fields.leave();
  expect([edit.editing, edit.text, shown(edit)]).toEqual([false, "a***cd", "a***cd"]);
});

test.each([
  ["number", "1a2-", "12-", "12-"],
  ["number", "队伍编号：１２3", "123", "123"],
  ["password", "geheim", "geheim", "••••••"],
  ["any", "a\nb", "a b", "a b"],
  ["multiline", "a\nb", "a\nb", "a\nb"],
])("mode %s takes %j", (mode, typed, kept, seen) => {
  const edit = makeBox({ mode });
  edit.focus();
  fields.type(typed);
  edit.blur();
  expect([edit.text, shown(edit), fields.open]).toEqual([kept, seen, false]);
});

test("a word that is being composed stays when the screen is filled with the same text again, and goes for another one", () => {
  const edit = makeBox({ text: "三日" });
  edit.focus();
  fields.compose("三日yi'cao");
  edit.text = "三日";
  expect(fields.text).toBe("三日yi'cao");
  edit.text = "五日";
  expect(fields.text).toBe("五日");
});

test("ends once, also when its screen goes away, and copies with one text", () => {
  const edit = makeBox({ text: "abc" });
  const ended = vi.fn();
  edit.node.on(EditEvent.ENDED, ended);
  edit.focus();
  edit.blur();
  edit.blur();
  expect(ended).toHaveBeenCalledOnce();
  const copy = clone(edit.node);
  expect([copy.children.length, copy.getComponent(EditBox)!.text]).toEqual([1, "abc"]);
  edit.focus();
  edit.node.destroy();
  frames(1);
  expect(fields.open).toBe(false);
  copy.destroy();
});
