import { app } from "#engine/scene/app";
import { hasLetters } from "#engine/text/font_slices";
import type { TextField, TextFieldHost, TextFieldOptions } from "#engine/input/edit_box";
import type { Rect } from "#engine/scene/geometry";

/** Lays a text field of the page over the canvas, which shows the whole visible area of the game. */
export function browserTextFields(canvas: HTMLCanvasElement, page: Document = document): TextFieldHost {
  return { open: (options) => new PageTextField(canvas, page, options) };
}

/** The code of each key that an input method takes for itself. */
const COMPOSING = 229;
/**
 * The smallest letters, in pixels of the page, into which iPhones don't zoom when one types. The game's own page forbids that,
 * a portal's page around it may not, and would stay zoomed; so smaller letters are these, shrunk.
 */
const UNZOOMED = 16;

class PageTextField implements TextField {
  private readonly element: HTMLInputElement | HTMLTextAreaElement;
  private composing = false;
  private open = true;
  private rect: Rect;

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly page: Document,
    private readonly options: TextFieldOptions,
  ) {
    const { mode, maxLength, text, color } = options;
    const element = page.createElement(mode === "multiline" ? "textarea" : "input");
    this.element = element;
    this.rect = options.rect;
    if (mode !== "multiline") (element as HTMLInputElement).type = mode === "password" ? "password" : "text";
    if (mode === "number") element.inputMode = "decimal";
    // Of what is pasted into a number's field, only the figures count; the edit box picks them.
    else if (maxLength >= 0) element.maxLength = maxLength;
    element.value = text;
    element.autocomplete = "off";
    element.spellcheck = false;
    // Phones would begin a gift code with a capital letter, and mend its "faults".
    element.autocapitalize = "off";
    element.setAttribute("autocorrect", "off");
    Object.assign(element.style, {
      position: "fixed",
      boxSizing: "border-box",
      margin: "0",
      border: "0",
      outline: "none",
      resize: "none",
      background: "transparent",
      // Else phones that darken every page turn dark letters light, and nobody can read them on the game's light fields. The
      // page itself stays as it is: the windows that a portal lays over the game would turn white, or their letters.
      colorScheme: "dark",
      // Nor may a computer's contrast theme make them white.
      forcedColorAdjust: "none",
      color,
      fontFamily: '"Noto Serif SC", serif',
      fontWeight: "600",
      zIndex: "10",
    });
    element.addEventListener("compositionstart", () => {
      this.composing = true;
    });
    element.addEventListener("compositionend", () => this.finishWord());
    element.addEventListener("input", () => this.changed());
    // Some phones' keyboards leave the last word unfinished when their return key is pressed.
    element.addEventListener("beforeinput", (event) => {
      if (this.composing && mode !== "multiline" && (event as InputEvent).inputType === "insertLineBreak") this.onReturn();
    });
    // Whoever looks something up in another window types on when he is back.
    element.addEventListener("blur", () => page.activeElement !== element && this.end());
    element.addEventListener("keydown", (event) => this.onKey(event as KeyboardEvent));
    // The canvas may keep the browser from moving the focus by itself.
    page.addEventListener("pointerdown", this.onPointerDown, true);
    // The stage has heard it before, and fitted the canvas.
    addEventListener("resize", this.onResize);
    page.body.append(element);
    this.place(options.rect);
    element.focus();
    element.setSelectionRange(text.length, text.length);
  }

  get text(): string {
    return this.element.value;
  }
  set text(text: string) {
    this.element.value = text;
  }

  place(rect: Rect): void {
    this.rect = rect;
    const bounds = this.canvas.getBoundingClientRect();
    const pageScale = bounds.width / app.visibleWidth;
    const shrunk = Math.min(1, (this.options.size * pageScale) / UNZOOMED);
    const scale = pageScale / shrunk;
    Object.assign(this.element.style, {
      left: `${bounds.left + rect.x * pageScale}px`,
      top: `${bounds.top + (app.visibleHeight - rect.y - rect.height) * pageScale}px`,
      transform: `scale(${shrunk})`,
      transformOrigin: "0 0",
      width: `${rect.width * scale}px`,
      height: `${rect.height * scale}px`,
      padding: `${this.options.mode === "multiline" ? this.options.padding * scale : 0}px ${this.options.padding * scale}px`,
      fontSize: `${this.options.size * scale}px`,
    });
  }

  close(): void {
    if (!this.open) return;
    this.open = false;
    this.page.removeEventListener("pointerdown", this.onPointerDown, true);
    removeEventListener("resize", this.onResize);
    this.element.remove();
  }

  /** What an input method is still composing is not text yet. */
  private changed(): void {
    // Fetches what the game's font lacks of them; the page shows it by itself.
    hasLetters(this.element.value, "text");
    if (this.open && !this.composing) this.options.onChange(this.element.value);
  }

  private finishWord(): void {
    this.composing = false;
    this.changed();
  }

  private end(): void {
    if (!this.open) return;
    this.finishWord();
    this.close();
    this.options.onEnd();
  }

  private onReturn(): void {
    this.finishWord();
    this.options.onReturn();
    this.end();
  }

  private onKey(event: KeyboardEvent): void {
    // The game has keys of its own.
    event.stopPropagation();
    // Safari has ended the composing before it tells of the key that did it; only that key's code still says so.
    if (event.isComposing || event.keyCode === COMPOSING || event.repeat) return;
    if (event.key === "Enter" && this.options.mode !== "multiline") this.onReturn();
    else if (event.key === "Escape") this.end();
  }

  private readonly onResize = (): void => this.place(this.rect);

  private readonly onPointerDown = (event: Event): void => {
    if (event.target !== this.element) this.end();
  };
}
