/*
 * Types into a `FilterEditBox` with the filter on and off, and checks that the text changes only
 * once the field is left.
 */
import { afterEach, expect, test, vi } from "vitest";
import { frames } from "#tests/finger";
import { FakeTextFields } from "#tests/text_fields";
import { app } from "#engine/scene/app";
import { Node } from "#engine/scene/node";
import { ClientConfig } from "../settings/client_config";
import { FilterEditBox } from "./filter_edit_box";
import { TextTools } from "../text/text_tools";

const fields = new FakeTextFields();

afterEach(() => {
  vi.restoreAllMocks();
  app.root.destroyAllChildren();
  frames(1);
});

test.each([
  [true, "a***c"],
  [false, "abadc"],
])("with the filter switched to %s the text becomes %j", (filter, text) => {
  // Mocked before the component is added, since `onLoad` reads the setting to decide whether to
  // listen at all.
  vi.spyOn(ClientConfig, "isOpenTxtFilter", "get").mockReturnValue(filter);
  vi.spyOn(TextTools, "fliterStr").mockImplementation((typed) => typed.replace("bad", "***"));
  const edit = app.root.addChild(new Node("edit")).addComponent(FilterEditBox);
  edit.focus();
  fields.type("abadc");
  expect(edit.text).toBe("abadc");
  fields.leave();
  expect(edit.text).toBe(text);
});
