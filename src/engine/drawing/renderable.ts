import { parseColor } from "../scene/color";
import { Component, nameOfComponent } from "../scene/component";
import { type Material, materialByName, PLAIN } from "./material";
import { Picture, type PictureOwner } from "./picture";
import { packEffect } from "./picture_pipe";

/** What sprites and labels share: a colour with its alpha, the grey look and a material. */
export abstract class Renderable extends Component implements PictureOwner {
  static copied = ["color", "alpha", "gray", "material", "materialValue", "enabled"];

  protected readonly picture = new Picture(this);
  /** Text is laid onto whole pixels, so that it stays sharp. */
  protected wholePixels = false;
  private _color = "#ffffff";
  private _alpha = 255;
  private _gray = false;
  private _material = PLAIN;
  private _value = 0;

  abstract shapePicture(picture: Picture): void;

  override onAttach(): void {
    if (this.node._skin) throw new Error(`"${this.node.name}" draws something already: put the ${nameOfComponent(this)} on a child node`);
    this.node._setSkin(this.picture);
  }

  override onDetach(): void {
    // An ended node destroys all it draws by itself.
    if (!this.node.isValid) return;
    this.node._setSkin(null);
    this.node._setTintAlpha(1);
    this.picture.destroy();
  }

  override get enabled(): boolean {
    return super.enabled;
  }
  override set enabled(value: boolean) {
    super.enabled = value;
    this.picture.hidden = !value;
  }

  /** "#rrggbb", multiplied with the picture; an alpha in the text ("#rrggbbaa") is taken over too. */
  get color(): string {
    return this._color;
  }
  set color(color: string) {
    const parsed = parseColor(color);
    if (!parsed) throw new Error(`"${color}" is no colour for "${this.node.name}": write #rrggbb`);
    if (parsed.alpha !== undefined) this.alpha = parsed.alpha;
    if (parsed.text === this._color) return;
    this._color = parsed.text;
    this.applyColor(parsed.value);
  }
  protected applyColor(value: number): void {
    this.picture.tint = value;
  }

  /** 0 to 255; the alpha of the colour, which fades the node's children too. */
  get alpha(): number {
    return this._alpha;
  }
  set alpha(alpha: number) {
    if (alpha === this._alpha) return;
    this._alpha = Math.max(0, Math.min(255, alpha));
    this.node._setTintAlpha(this._alpha / 255);
  }

  /** Drawn without colour; costs nothing. */
  get gray(): boolean {
    return this._gray;
  }
  set gray(gray: boolean) {
    if (gray === this._gray) return;
    this._gray = gray;
    this.applyEffect();
  }

  /** The effect in use, one of material.ts; prefabs name it. */
  get material(): Material {
    return this._material;
  }
  set material(material: Material | string) {
    this._material = typeof material === "string" ? materialByName(material) : material;
    this.applyEffect();
  }

  /** The strength of the material for this picture alone, 0 to 1. */
  get materialValue(): number {
    return this._value;
  }
  set materialValue(value: number) {
    if (value === this._value) return;
    this._value = value;
    this.applyEffect();
  }

  protected applyEffect(): void {
    this.picture.setEffect(packEffect(this.wholePixels, this._gray, this._material.code, this._value));
  }
}
