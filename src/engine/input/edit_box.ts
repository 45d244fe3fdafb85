import { Component, component } from "../scene/component";
import type { Rect } from "../scene/geometry";
import { Label } from "../text/label";
import { input } from "./input";
import { Node, NodeEvent } from "../scene/node";
import { type Touch, TouchEvent } from "./touch";

/** Events on an edit box's node; each listener gets the edit box and may rewrite its `text`. */
export const EditEvent = {
  BEGAN: "editing-did-began",
  /** The player typed; setting `text` in code stays silent. */
  CHANGED: "text-changed",
  /** The player pressed the return key. */
  RETURN: "editing-return",
  ENDED: "editing-did-ended",
} as const;

export type EditMode = "any" | "number" | "password" | "multiline";

export interface TextFieldOptions {
  text: string;
  /** The whole edit box, in world space. */
  rect: Rect;
  /** Room left free beside the text. */
  padding: number;
  /** In characters; below 0 there is no limit. */
  maxLength: number;
  mode: EditMode;
  /** Letter height in design units. */
  size: number;
  /** "#rrggbb" */
  color: string;
  onChange(text: string): void;
  onReturn(): void;
  /** The field lost the focus by itself; not called after `close`. */
  onEnd(): void;
}

/** The host's text field while a player types into an edit box. */
export interface TextField {
  text: string;
  /** Follows the edit box, which may stand on a moving panel. */
  place(rect: Rect): void;
  close(): void;
}

/** Opens a real text field over the game, so that input methods, paste and phone keyboards work. */
export interface TextFieldHost {
  open(options: TextFieldOptions): TextField;
}

let host: TextFieldHost | null = null;

export function setTextFieldHost(next: TextFieldHost | null): void {
  host = next;
}

const MARGIN = 12;

/** One line of text, or several, that the player can change; forms and the chat use it. */
@component("EditBox")
export class EditBox extends Component {
  static copied = ["mode", "maxLength", "placeholder", "size", "color", "text"];

  private label!: Label;
  private field: TextField | null = null;
  private placed = "";
  private _text = "";
  private _placeholder = "";
  private _mode: EditMode = "any";
  private _maxLength = -1;

  get text(): string {
    return this._text;
  }
  set text(text: string) {
    const before = this._text;
    this._text = this.accept(String(text ?? ""));
    // The field may hold more: a word that is being composed.
    if (this.field && this._text !== before) this.field.text = this._text;
    this.show();
  }

  /** Shown faintly while the text is empty. */
  get placeholder(): string {
    return this._placeholder;
  }
  set placeholder(text: string) {
    this._placeholder = text;
    this.show();
  }

  /** Most characters the text may have; below 0 there is no limit. */
  get maxLength(): number {
    return this._maxLength;
  }
  set maxLength(length: number) {
    this._maxLength = length;
    this.text = this._text;
  }

  get mode(): EditMode {
    return this._mode;
  }
  set mode(mode: EditMode) {
    this._mode = mode;
    this.label.wrap = mode === "multiline";
    this.label.valign = mode === "multiline" ? "top" : "center";
    this.fit();
    this.show();
  }

  get size(): number {
    return this.label.size;
  }
  set size(size: number) {
    this.label.size = size;
  }

  get color(): string {
    return this.label.color;
  }
  set color(color: string) {
    this.label.color = color;
  }

  get editing(): boolean {
    return this.field !== null;
  }

  /** Takes the focus: the host's text field opens over the edit box. */
  focus(): void {
    if (this.field || !host || !this.enabledInHierarchy) return;
    const rect = this.node.worldRect;
    this.placed = JSON.stringify(rect);
    this.field = host.open({
      text: this._text,
      rect,
      padding: MARGIN,
      maxLength: this._maxLength,
      mode: this._mode,
      size: this.size,
      color: this.color,
      onChange: (text) => this.onTyped(text),
      onReturn: () => this.node.emit(EditEvent.RETURN, this),
      onEnd: () => this.end(),
    });
    this.show();
    this.node.emit(EditEvent.BEGAN, this);
  }

  /** Drops the focus and closes the keyboard. */
  blur(): void {
    this.field?.close();
    this.end();
  }

  override onAttach(): void {
    // A copy brings the text's node along.
    const node = this.node.childByName("text") ?? this.node.addChild(new Node("text"));
    this.label = node.getComponent(Label) ?? node.addComponent(Label);
    this.label.overflow = "clamp";
    this.label.align = "left";
    this.node.on(NodeEvent.SIZE_CHANGED, this.fit, this);
    this.fit();
  }

  override onEnable(): void {
    this.node.on(TouchEvent.START, this.onTouchStart, this);
    this.node.on(TouchEvent.END, this.onTouchEnd, this);
    this.fit();
  }

  override onDisable(): void {
    this.node.off(TouchEvent.START, this.onTouchStart, this);
    this.node.off(TouchEvent.END, this.onTouchEnd, this);
    this.blur();
  }

  override lateUpdate(): void {
    if (!this.field) return;
    const rect = this.node.worldRect;
    const placed = JSON.stringify(rect);
    if (placed === this.placed) return;
    this.placed = placed;
    this.field.place(rect);
  }

  private onTouchStart(touch: Touch): void {
    touch.stop();
  }

  private onTouchEnd(touch: Touch): void {
    touch.stop();
    this.focus();
  }

  private onTyped(typed: string): void {
    const text = this.accept(typed);
    if (text === this._text && text === typed) return;
    this._text = text;
    if (text !== typed) this.field!.text = text;
    this.node.emit(EditEvent.CHANGED, this);
  }

  private end(): void {
    if (!this.field) return;
    this.field = null;
    if (this._text) input.typingEnds();
    this.show();
    if (this.node.isValid) this.node.emit(EditEvent.ENDED, this);
  }

  private accept(text: string): string {
    // Input methods for Chinese also write wide figures.
    let kept = this._mode === "number" ? text.normalize("NFKC").replace(/[^0-9.-]/g, "") : text;
    if (this._mode !== "multiline") kept = kept.replace(/[\r\n]+/g, " ");
    // Never through a character that counts twice.
    return this._maxLength < 0 ? kept : kept.slice(0, this._maxLength).replace(/[\uD800-\uDBFF]$/, "");
  }

  private fit(): void {
    const { x, y, width, height } = this.node.box;
    const { node } = this.label;
    node.setSize(Math.max(0, width - 2 * MARGIN), Math.max(0, height - (this._mode === "multiline" ? 2 * MARGIN : 0)));
    node.setPosition(x + width / 2, y + height / 2);
  }

  private show(): void {
    const { label, _text: text } = this;
    const shown = this._mode === "password" ? "•".repeat(text.length) : text;
    label.text = this.field ? "" : shown || this._placeholder;
    label.alpha = shown ? 255 : 130;
  }
}
