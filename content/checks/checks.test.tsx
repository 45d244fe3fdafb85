import { expect, test } from "vitest";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { Component, component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Toggle } from "#engine/input/toggle";
import type { Project } from "../checks";
import { prefab } from "../prefab";
import { checkBindings } from "./bindings";
import { checkPrefabs } from "./prefabs";

@component("CheckedView")
class CheckedView extends Component {
  @BindView(Button) btnOk!: Button;
  @BindView(Button) btnPlain!: Button;
  @BindView() inner!: Node;
  @BindView() item!: Node;
  title = "";
}

const project = (...prefabs: Project["prefabs"]): Project => ({
  prefabs,
  art: [],
  data: [],
  tables: [],
  schemas: {},
  texts: [],
  errors: [],
  code: new Map(),
});

test("a bound name needs its node outside of nested prefabs, with the component or a kind of it", () => {
  expect(Object.getPrototypeOf(Toggle)).toBe(Button);
  const item = prefab(
    "prefab/item",
    <node>
      <node name="inner" />
    </node>,
  );
  const view = prefab(
    "prefab/view",
    <node script={CheckedView.name}>
      <toggle name="btnOk" />
      <node name="btnPlain" />
      <nested of={item} name="item" />
    </node>,
  );
  expect(checkBindings(project(item, view)).map((message) => message.replace(/^.*?: /, ""))).toEqual([
    'the node "btnPlain" of "prefab/view" has no Button, which CheckedView binds: use the element for it',
    '"prefab/view" has no node "inner", which CheckedView binds: name a node so',
  ]);
});

test("prefabs that need each other and properties that no class has are found", () => {
  const a = prefab("prefab/a", <list w={9} h={9} cell="prefab/b" />);
  const b = prefab("prefab/b", <node script="CheckedView" props={{ title: "x", titel: "x", next: { $asset: "prefab:prefab/a" } }} />);
  const messages = checkPrefabs(project(a, b)).join("\n");
  expect(messages).toContain("prefab/a > prefab/b > prefab/a need each other");
  expect(messages).toContain('CheckedView of node "b" has no property "titel"');
  expect(messages).not.toContain('"title"');
});
