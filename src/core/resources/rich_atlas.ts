import type { SpriteAtlas } from "#engine/assets/assets";
import { Component, component } from "#engine/scene/component";
import type { RichText } from "#engine/text/rich_text";
import { ResLoader } from "./res_loader";

/** Gives a text's atlas back when the text ends. */
@component("AtlasHold")
class AtlasHold extends Component {
  atlas: SpriteAtlas | null = null;
  /** How many texts were asked for. */
  orders = 0;

  override onDetach(): void {
    this.atlas?.decRef();
    this.atlas = null;
  }
}

/**
 * Shows a rich text with pictures of the atlas: empty until the atlas is there, however often it has to ask.
 * Without an atlas it shows at once. Of two calls for one label the later one counts.
 */
export function showWithAtlas(label: RichText, text: string, path?: string): void {
  const hold = label.node.getComponent(AtlasHold) ?? label.node.addComponent(AtlasHold);
  const order = ++hold.orders;
  label.text = path ? "" : text;
  if (!path) return;
  ResLoader.load(null, path, "atlas", (error, atlas) => {
    if (error) {
      console.error(`---- load text atlas error: ${error.message} ----`);
      return ResLoader.askAgain(label, null, path, "atlas", () => {
        if (hold.orders === order) showWithAtlas(label, text, path);
      });
    }
    if (!label.isValid || hold.orders !== order) return atlas.decRef();
    hold.atlas?.decRef();
    hold.atlas = atlas;
    label.atlas = atlas;
    label.text = text;
  });
}
